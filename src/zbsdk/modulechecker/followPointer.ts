import type { SceneNode, SceneTouch } from '../../engine';
import { type PanelTouch, TOUCH_NAMES, wayOf } from './PanelDrawing';

const CLICK_RANGE = 20;

/** A second engine's way: only its own click is a tap, and the innermost node that hears it takes it. */
export function followPointer(node: SceneNode, callback: (event: PanelTouch) => void): void {
  let bPressed = false;
  const listener = (touch: SceneTouch) => {
    const name = TOUCH_NAMES[touch.type];
    if (name === 'began') bPressed = true;
    if (!bPressed) return;
    if (name === 'ended' || name === 'cancelled') bPressed = false;
    const isClick = node.isValid && name === 'ended' && !touch.panelClicked && wayOf(touch) < CLICK_RANGE;
    if (isClick) touch.panelClicked = true;
    callback({ name, touch, isClick });
  };
  for (const type of Object.keys(TOUCH_NAMES)) node.on(type, listener);
}
