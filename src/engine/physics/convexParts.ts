/*
 * Turns an outline of either winding into convex pieces. Doubled corners go first, then the
 * winding is set right, and an outline that is convex by then stays in one piece. Others are cut
 * into triangles, which are joined again while the result stays convex. The pieces share the
 * outline's corner objects, and the joining relies on that: it finds common edges by identity.
 */
import type { Vec2 } from '../core/Vec2';

/**
 * Above 0 when a, b, c turn left with y up, 0 on one line: (0,0), (1,0), (1,1) gives 1.
 */
const cross = (a: Vec2, b: Vec2, c: Vec2) => (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);

function signedArea(points: readonly Vec2[]): number {
  let sum = 0;
  points.forEach((p, i) => {
    const q = points[(i + 1) % points.length];
    sum += p.x * q.y - q.x * p.y;
  });
  return sum / 2;
}

/** Cuts an outline into convex pieces, corners counter-clockwise. Convex outlines stay whole. */
export function convexParts(outline: readonly Vec2[]): Vec2[][] {
  const points = outline.filter((p, i) => {
    const next = outline[(i + 1) % outline.length];
    return p.x !== next.x || p.y !== next.y;
  });
  if (points.length < 3) return [];
  // The filter made a new array, so the caller's outline keeps its order.
  if (signedArea(points) < 0) points.reverse();
  if (isConvex(points)) return [points];
  return merge(triangles(points));
}

function isConvex(points: readonly Vec2[]): boolean {
  const { length } = points;
  return points.every((p, i) => cross(p, points[(i + 1) % length], points[(i + 2) % length]) >= -1e-6);
}

/** cuts off one ear after another */
function triangles(points: readonly Vec2[]): Vec2[][] {
  const rest = [...points];
  const found: Vec2[][] = [];
  while (rest.length > 3) {
    const ear = rest.findIndex((b, i) => {
      const a = rest[(i + rest.length - 1) % rest.length];
      const c = rest[(i + 1) % rest.length];
      if (cross(a, b, c) <= 0) return false;
      return !rest.some((p) => p !== a && p !== b && p !== c && inTriangle(p, a, b, c));
    });
    // an outline that crosses itself has no ears left: keep what was found
    if (ear < 0) return found;
    const { length } = rest;
    found.push([rest[(ear + length - 1) % length], rest[ear], rest[(ear + 1) % length]]);
    rest.splice(ear, 1);
  }
  found.push(rest);
  return found;
}

function inTriangle(p: Vec2, a: Vec2, b: Vec2, c: Vec2): boolean {
  return cross(a, b, p) >= 0 && cross(b, c, p) >= 0 && cross(c, a, p) >= 0;
}

/** joins neighbours as long as the result stays convex: fewer inner edges to stumble over */
function merge(parts: Vec2[][]): Vec2[][] {
  for (let i = 0; i < parts.length; i++) {
    for (let k = i + 1; k < parts.length; k++) {
      const joined = join(parts[i], parts[k]);
      if (!joined) continue;
      parts[i] = joined;
      parts.splice(k, 1);
      // The grown piece may fit parts it was refused before, so all after it are tried again.
      k = i;
    }
  }
  return parts;
}

function join(a: Vec2[], b: Vec2[]): Vec2[] | null {
  for (let i = 0; i < a.length; i++) {
    const from = a[i];
    const to = a[(i + 1) % a.length];
    const k = b.indexOf(to);
    // Counter-clockwise pieces run along a shared edge in opposite directions: A B C and A C D
    // meet at C to A and give A B C D.
    if (k < 0 || b[(k + 1) % b.length] !== from) continue;
    const joined = [...a.slice(0, i + 1)];
    for (let step = 2; step < b.length; step++) joined.push(b[(k + step) % b.length]);
    joined.push(...a.slice(i + 1));
    return isConvex(joined) ? joined : null;
  }
  return null;
}
