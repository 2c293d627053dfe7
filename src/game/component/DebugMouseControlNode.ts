import { SceneNode, type SceneTouch } from '../../engine';

const MIDDLE = 1;
const RIGHT = 2;
/** the mouse is heard wherever it is */
const EVERYWHERE = 1e5;
/** pixels upwards that double the size */
const DOUBLING = 200;

/** Holds what a developer wants to see from all sides: the right mouse button moves it, the middle one zooms. */
export class DebugMouseControlNode extends SceneNode {
  override readonly anyButton = true;

  constructor() {
    super('mouseControl');
    this.setSize(EVERYWHERE, EVERYWHERE);
    this.on('touchstart', (touch: SceneTouch) => touch.button === 0 && touch.passOn());
    this.on('touchmove', this.steer, this);
  }

  private steer({ button, delta }: SceneTouch): void {
    if (button === RIGHT) this.setPosition(this.x + delta.x, this.y + delta.y);
    else if (button === MIDDLE) this.scale *= 2 ** (delta.y / DOUBLING);
  }
}
