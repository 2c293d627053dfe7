import { RigidBody, type SceneNode, type Vec2 } from '../../../engine';

/** up and down a piece is reached from a little further away */
const REACH_Y = 10;

/** whether a place lies in an area around a centre, widened by a margin to the sides */
export function isWithin(place: Vec2, centre: Vec2, area: { width: number; height: number }, margin: number): boolean {
  return (
    Math.abs(place.x - centre.x) <= area.width / 2 + margin && Math.abs(place.y - centre.y) <= area.height / 2 + REACH_Y
  );
}

/** lets the figure run into a piece, or through it */
export function switchBody(node: SceneNode | null, isOn: boolean): void {
  if (!node) return;
  const body = node.getComponent(RigidBody) ?? (isOn ? node.addComponent(RigidBody, { type: 'static' }) : null);
  if (body) body.enabled = isOn;
  node.active = isOn;
}
