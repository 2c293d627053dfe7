import type { SceneNode, TouchPhase } from '../../engine';
import type { SceneTouch } from '../component/EventTouchEx';
import '../component/EventTouchEx';

export type TouchCallback = (touch: SceneTouch) => void;

const NAMES = {
  touchstart: 'began',
  touchmove: 'moved',
  touchend: 'ended',
  touchcancel: 'cancelled',
} as const;

/** 44 pixels on a phone that is 390 wide: what a thumb hits without looking */
export const LEAST_TOUCH = 65;

/** Follows one finger on a node, or all of them, and keeps the touches from the nodes around it. */
export class TouchTracking {
  private touchId: number | null = null;

  constructor(
    private readonly node: SceneNode,
    private readonly callback: TouchCallback,
    private readonly multi = false,
  ) {
    if (!multi) node.leastTouch = LEAST_TOUCH;
    for (const type of Object.keys(NAMES)) node.on(type, this.follow, this);
  }

  end(): void {
    for (const type of Object.keys(NAMES)) this.node.off(type, this.follow, this);
    this.touchId = null;
  }

  private follow(touch: SceneTouch): void {
    const type = touch.type as TouchPhase;
    if (type === 'touchstart') {
      if (!this.multi && this.touchId !== null) return;
      this.touchId = touch.id;
      touch.stopPropagation();
    } else if (!this.multi && touch.id !== this.touchId) return;
    if (type === 'touchend' || type === 'touchcancel') this.touchId = null;
    touch.name = NAMES[type];
    touch.bBegin = type === 'touchstart';
    touch.bMove = type === 'touchmove';
    touch.bEnded = type === 'touchend';
    touch.bCancled = type === 'touchcancel';
    this.callback(touch);
  }
}
