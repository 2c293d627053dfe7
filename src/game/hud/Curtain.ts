import { assets, call, delay, fadeTo, type SceneNode, sequence } from '../../engine';
import { LONGEST_WAIT } from '../../zbframework/view/showComplete';

const FALL = 1.5;
const DARK = 1;

/** Black over the city while a cut-scene changes its place. It rises on a picture that is complete. */
export class Curtain {
  /** seconds since it could have risen */
  private late: number | null = null;

  constructor(private readonly node: SceneNode) {}

  fall(): void {
    this.begin(0);
    const wait = call(() => {
      this.late = 0;
    });
    this.node.run(sequence(fadeTo(FALL, 255), delay(DARK), wait));
  }

  /** dark at once, until somebody lets it rise */
  stay(): void {
    this.begin(255);
  }

  rise(): void {
    this.late = null;
    this.node.active = false;
  }

  /** Whether the scene has to wait for what will be seen. */
  waits(dt: number): boolean {
    if (this.late === null) return false;
    this.late += dt;
    if (!assets.complete && this.late < LONGEST_WAIT) return true;
    this.rise();
    return false;
  }

  private begin(opacity: number): void {
    this.late = null;
    this.node.stopActions();
    this.node.opacity = opacity;
    this.node.active = true;
  }
}
