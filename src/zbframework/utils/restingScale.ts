import type { SceneNode, Vec2 } from '../../engine';

const known = new WeakMap<SceneNode, Vec2>();

/**
 * The size to which a node returns after movements that change it. It is the one that the node had when the first of
 * them began: any later one may begin in the middle of another, or where that was stopped.
 */
export function restingScale(node: SceneNode): Readonly<Vec2> {
  let scale = known.get(node);
  if (!scale) {
    scale = { x: node.scaleX, y: node.scaleY };
    known.set(node, scale);
  }
  return scale;
}
