import { SceneTouch } from '../../engine';

/** a finger that stays this near to its start has tapped */
const CLICK_RANGE = 20;

declare module '../../engine/core/TouchEvent' {
  interface SceneTouch {
    /** phase of the touch, for handlers that follow it through `Tools.registerTouchHandler` or a button */
    name: 'began' | 'moved' | 'ended' | 'cancelled';
    bBegin: boolean;
    bMove: boolean;
    bEnded: boolean;
    bCancled: boolean;
    /** whether the finger has just left the screen near to where it came down */
    isClick(): boolean;
  }
}

SceneTouch.prototype.isClick = function (this: SceneTouch): boolean {
  if (this.name !== 'ended' && this.name !== 'cancelled') return false;
  if (this.spent) return false;
  // a button that was hidden under the finger has not been tapped
  if (!this.currentTarget?.activeInTree) return false;
  const dx = this.location.x - this.startLocation.x;
  const dy = this.location.y - this.startLocation.y;
  return dx * dx + dy * dy <= CLICK_RANGE * CLICK_RANGE;
};

export type { SceneTouch };
