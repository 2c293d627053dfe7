import { assets, type SceneNode } from '../../engine';
import { LONGEST_WAIT } from '../../zbframework/view/showComplete';

/** seconds until all is dark, and until the scene behind has been set */
const FALL = 1.5;
const DARK = 2.5;

/**
 * Black over the city while a cut-scene changes its place. It keeps time with the scene, also where frames are slow, and
 * rises on a picture that is complete.
 */
export class Curtain {
  /** seconds since it began to fall; null while nothing happens */
  private time: number | null = null;

  constructor(private readonly node: SceneNode) {}

  fall(): void {
    this.time = 0;
    this.node.opacity = 0;
    this.node.active = true;
  }

  /** dark at once, until somebody lets it rise */
  stay(): void {
    this.time = null;
    this.node.opacity = 255;
    this.node.active = true;
  }

  rise(): void {
    this.time = null;
    this.node.active = false;
  }

  /** Whether the scene has to wait for what will be seen. */
  update(dt: number): boolean {
    if (this.time === null) return false;
    this.time += dt;
    this.node.opacity = 255 * Math.min(1, this.time / FALL);
    if (this.time < DARK) return false;
    if (!assets.complete && this.time < DARK + LONGEST_WAIT) return true;
    this.rise();
    return false;
  }
}
