import type { SceneNode } from '../../../engine';
import { type TouchCallback, TouchTracking } from '../TouchTracking';

const tracked = new WeakMap<SceneNode, TouchTracking>();

/** Calls back for every phase of a touch on the node; registering again replaces the callback. */
export function registerTouchHandler(node: SceneNode, callback: TouchCallback, multi = false): void {
  tracked.get(node)?.end();
  tracked.set(node, new TouchTracking(node, callback, multi));
}

export function unregisterTouchHandler(node: SceneNode): void {
  tracked.get(node)?.end();
  tracked.delete(node);
}
