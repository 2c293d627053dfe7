import type { Vec2 } from '../engine';

/** the one that lies nearest to a point */
export function nearest<Thing extends Vec2>(things: readonly Thing[], { x, y }: Vec2): Thing | undefined {
  const far = (thing: Thing) => Math.hypot(thing.x - x, thing.y - y);
  return [...things].sort((a, b) => far(a) - far(b))[0];
}
