import type { WebGLRenderer } from 'pixi.js';

/** milliseconds for which something that nobody draws stays in the graphics memory */
const KEEP = 180_000;
/** between two looks for it */
const EVERY = 30_000;
/** a longer pause between two frames: the player was away */
const AWAY = 5000;

/**
 * Gives up the graphics memory of what nobody has drawn for a while. PixiJS would do so at the end of any drawing, even
 * of the small ones before the scene, and the first of them after the player's return would throw away the whole city.
 * The scene's own drawing has just touched all that is seen. What was seen shortly before the player left stays as well.
 */
export class Clearing {
  private drawnAt = performance.now();
  private clearedAt = this.drawnAt;
  /** milliseconds, absences left out */
  private played = 0;
  /** the player's last ones; each counts until they have played for `KEEP` after it */
  private absences: { length: number; until: number }[] = [];

  constructor(private readonly renderer: Pick<WebGLRenderer, 'gc' | 'runners'>) {
    renderer.runners.postrender.remove(renderer.gc);
  }

  sceneDrawn(): void {
    const { gc } = this.renderer;
    const now = performance.now();
    const pause = now - this.drawnAt;
    this.drawnAt = now;
    if (pause > AWAY) this.absences.push({ length: pause, until: this.played + KEEP });
    else this.played += pause;
    if (now - this.clearedAt < EVERY) return;
    this.clearedAt = now;
    this.absences = this.absences.filter(({ until }) => until > this.played);
    gc.maxUnusedTime = this.absences.reduce((sum, { length }) => sum + length, KEEP);
    gc.run();
  }
}
