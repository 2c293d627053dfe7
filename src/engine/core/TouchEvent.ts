import type { SceneNode } from './SceneNode';
import type { Vec2 } from './Vec2';

export type TouchPhase = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/**
 * One finger on the screen, from its start to its end; every phase hands out the same object. Locations are design
 * units from the lower left corner of the scene. Users may add fields of their own.
 */
export class SceneTouch {
  readonly id: number;
  readonly startLocation: Vec2;
  location: Vec2;
  previousLocation: Vec2;
  type: TouchPhase = 'touchstart';
  /** the node that took the start */
  target: SceneNode | null = null;
  /** the node whose listener runs now */
  currentTarget: SceneNode | null = null;
  /** mouse button, 0 for fingers */
  button = 0;
  stopped = false;
  passed = false;
  /** the finger taps nothing any more: what it meant lies under something else or has gone, or it steers */
  spent = false;
  /** free for those who follow the touch */
  [extra: string]: unknown;

  constructor(id: number, x: number, y: number) {
    this.id = id;
    this.startLocation = { x, y };
    this.location = { x, y };
    this.previousLocation = { x, y };
  }

  get delta(): Vec2 {
    return { x: this.location.x - this.previousLocation.x, y: this.location.y - this.previousLocation.y };
  }

  /** nobody after the present listener hears of this phase */
  stopPropagation(): void {
    this.stopped = true;
  }

  /** only during the start: the node below the present one gets the touch too */
  passOn(): void {
    this.passed = true;
  }

  /** where the touch is, measured from the node's anchor point, as the node is seen on the screen */
  locationIn(node: SceneNode, out?: Vec2): Vec2 {
    return node.screenToLocal(this.location.x, this.location.y, out);
  }
}
