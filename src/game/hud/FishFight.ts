import { animate, ease, repeatForever, sequence } from '../../engine';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import type { vGameScene } from '../view/scene/vGameScene';

const CLOSE_UP = 1.16;
/** seconds in which the camera comes near, and goes back */
const APPROACH = 0.5;
const RADIUS = 42;
const SPLASH_EVERY = 0.35;
const SPLASH = 336;
const PULL = 340;
/** so many fights and taps does it take to learn it */
const LESSONS = 2;
const TAPS = 10;
/** below this share the ring trembles */
const DANGER = 0.25;
/** share from which on the ring has a colour */
const COLOURS: [from: number, colour: number][] = [
  [0.6, 0x36c26b],
  [0.3, 0xffc62e],
  [0, 0xf4524a],
];

/** What one sees of the fight: the ring that empties, the shadow under the float, the water, the camera. */
export class FishFight {
  private time = 0;
  private splash = 0;
  private last = 0;
  private lessons = 0;
  /** in this fight */
  private taps = 0;

  constructor(private readonly scene: vGameScene) {}

  /** how much of the ring is full; null: nobody fights */
  update(dt: number, progress: number | null): void {
    this.zoom(dt, progress === null ? 1 : CLOSE_UP);
    if (progress === null) {
      if (this.last) this.end();
      return;
    }
    if (!this.last) this.begin();
    this.time += dt;
    this.turnRing(progress);
    this.moveFish(progress);
    this.splash -= dt;
    if (this.splash <= 0) this.splashUp();
    if (this.last && progress > this.last) this.answerTap(progress);
    this.last = progress;
  }

  private begin(): void {
    this.taps = 0;
    this.pointAt(this.lessons < LESSONS);
  }

  private end(): void {
    this.last = 0;
    this.lessons++;
    this.pointAt(false);
  }

  /** a hand shows what to do */
  private pointAt(bShown: boolean): void {
    const finger = this.scene.buttonRetractRod.node.getChildByName('finger');
    if (!finger || finger.active === bShown) return;
    finger.active = bShown;
    finger.stopActions();
    finger.scale = 1;
    if (bShown) finger.run(repeatForever(sequence(animate(0.1, { scale: 0.84 }), animate(0.14, { scale: 1 }))));
  }

  private zoom(dt: number, wanted: number): void {
    const { camera } = this.scene;
    const step = ((CLOSE_UP - 1) / APPROACH) * dt;
    const left = wanted - camera.zoom;
    camera.zoom = Math.abs(left) <= step ? wanted : camera.zoom + Math.sign(left) * step;
  }

  private turnRing(progress: number): void {
    const { spriteFishProgress: arc, nodeFishProgress: ring } = this.scene;
    arc.fillRange = progress;
    arc.node.color = COLOURS.find(([from]) => progress >= from)?.[1] ?? 0xffffff;
    const angle = progress * Math.PI * 2;
    const tremor = progress < DANGER ? 3 * Math.sin(this.time * 60) : 0;
    ring.getChildByName('end')?.setPosition(RADIUS * Math.sin(angle), RADIUS * Math.cos(angle));
    ring.x += tremor;
  }

  /** it swings around the float, and comes nearer the more it loses */
  private moveFish(progress: number): void {
    const shadow = this.scene.nodeFishProgress.getChildByName('shadow');
    if (!shadow) return;
    shadow.angle = -130 + 14 * Math.sin((this.time / 0.7) * Math.PI * 2);
    shadow.scale = 0.9 + 0.35 * progress;
  }

  private splashUp(): void {
    this.splash = SPLASH_EVERY;
    mgrSound.play(SPLASH);
    const crown = this.scene.nodeFishProgress.getChildByName('crown');
    if (!crown) return;
    crown.stopActions();
    crown.scale = 0.6;
    crown.opacity = 255;
    crown.run(animate(SPLASH_EVERY, { scale: 1.15, opacity: 0 }, ease.quadOut));
  }

  private answerTap(progress: number): void {
    mgrSound.stop(PULL);
    mgrSound.play(PULL, Math.floor(progress * 10));
    this.taps++;
    if (this.taps === TAPS) this.pointAt(false);
    const pulse = this.scene.buttonRetractRod.node.getChildByName('pulse');
    if (!pulse) return;
    pulse.stopActions();
    pulse.scale = 1;
    pulse.opacity = 255;
    pulse.run(animate(0.25, { scale: 1.45, opacity: 0 }));
  }
}
