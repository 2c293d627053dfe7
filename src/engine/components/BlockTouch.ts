/*
 * Stops touch events at the node while the component is enabled; `off` gets the same function and
 * owner as `on`, so that it removes just these listeners.
 */
import { Component } from '../core/Component';
import type { SceneTouch } from '../core/TouchEvent';

/** Swallows every touch in the node's box. */
export class BlockTouch extends Component {
  override onEnable(): void {
    for (const type of TYPES) this.node.on(type, swallow, this);
  }

  override onDisable(): void {
    for (const type of TYPES) this.node.off(type, swallow, this);
  }
}

const TYPES = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

function swallow(touch: SceneTouch): void {
  touch.stopPropagation();
}
