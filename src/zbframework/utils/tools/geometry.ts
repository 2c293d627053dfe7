/** Plane geometry for paths, maps, lights and boards. Results come in the object handed in, where there is one. */

export interface Point {
  x: number;
  y: number;
}
export interface Point3 extends Point {
  z?: number;
}
export interface LineEquation {
  a: number;
  b: number;
  c: number;
}

const EPSILON = 1 / (2 ** 53 - 1);
/** crossings this near to an end of a line don't count */
const END_RANGE = 0.01;

/** overwritten by the functions that say so: copy what you keep */
export const tempVec2: Point = { x: 0, y: 0 };

export function distanceSQ(x1: number, y1: number, x2 = 0, y2 = 0): number {
  return (x1 - x2) ** 2 + (y1 - y2) ** 2;
}
export function distance(x1: number, y1: number, x2 = 0, y2 = 0): number {
  return Math.sqrt(distanceSQ(x1, y1, x2, y2));
}
export function pDistanceSQ(p1: Point, p2: Point): number {
  return distanceSQ(p1.x, p1.y, p2.x, p2.y);
}
export function pDistance(p1: Point, p2: Point): number {
  return Math.sqrt(pDistanceSQ(p1, p2));
}

export function approximation(a: number, b: number): boolean {
  return Math.abs(a - b) <= EPSILON;
}
export function approximationZero(a: number): boolean {
  return Math.abs(a) <= EPSILON;
}
export function equal(a: number, b: number, tolerance: number): boolean {
  return Math.abs(a - b) < tolerance;
}

export function calc2OrderDermination(a: number, b: number, c: number, d: number): number {
  return a * d - c * b;
}

/** a1·x + b1·y = c1 and a2·x + b2·y = c2; false and (0, 0) when there is no single answer */
export function soluteBinaryLinerEquationGroup(
  a1: number,
  b1: number,
  c1: number,
  a2: number,
  b2: number,
  c2: number,
  out: Point,
): boolean {
  const d = a1 * b2 - a2 * b1;
  const solved = !approximationZero(d);
  out.x = solved ? (c1 * b2 - c2 * b1) / d : 0;
  out.y = solved ? (a1 * c2 - a2 * c1) / d : 0;
  return solved;
}

/** the line through two points as [a, b, c] with a·x + b·y = c */
export function calcLineEquation(p1: Point, p2: Point): [number, number, number] {
  if (p1.x === p2.x) return [1, 0, p1.x];
  if (p1.y === p2.y) return [0, 1, p1.y];
  const dx = p2.x - p1.x;
  const dy = p2.y - p1.y;
  return [-dy, dx, dx * p1.y - dy * p1.x];
}

function crossing(p1: Point, p2: Point, p3: Point, p4: Point): boolean {
  return soluteBinaryLinerEquationGroup(...calcLineEquation(p1, p2), ...calcLineEquation(p3, p4), tempVec2);
}

/** where two lines cross, in `tempVec2`; (0, 0) for parallel ones */
export function calcIntersectPointForLine(p1: Point, p2: Point, p3: Point, p4: Point): Point {
  crossing(p1, p2, p3, p4);
  return tempVec2;
}

/** a copy of the last crossing */
export function getTempIntersectPoint(): Point {
  return { ...tempVec2 };
}

/** Whether two segments cross between their ends. Overwrites `tempVec2`. */
export function isLineIntersect(p1: Point, p2: Point, p3: Point, p4: Point): boolean {
  if (!crossing(p1, p2, p3, p4)) return false;
  const { x, y } = tempVec2;
  for (const end of [p1, p2, p3, p4]) {
    if (Math.abs(x - end.x) <= END_RANGE && Math.abs(y - end.y) <= END_RANGE) return false;
  }
  return isBetween(p1, p2) && isBetween(p3, p4);

  function isBetween(from: Point, to: Point): boolean {
    return from.x !== to.x ? (x - from.x) * (x - to.x) < 0 : (y - from.y) * (y - to.y) < 0;
  }
}

/** the line through two points as a·x + b·y = c, with c 0 only for lines through the origin; uses `tempVec2` */
export function soluteStraightLineEquation(p1: Point, p2: Point, out: LineEquation): void {
  if (!approximationZero(p1.x * p2.y - p2.x * p1.y)) {
    soluteBinaryLinerEquationGroup(p1.x, p1.y, 1, p2.x, p2.y, 1, tempVec2);
    Object.assign(out, { a: tempVec2.x, b: tempVec2.y, c: 1 });
    return;
  }
  const { x, y } = p1.x === 0 && p1.y === 0 ? p2 : p1;
  if (approximationZero(x)) Object.assign(out, { a: 1, b: 0, c: 0 });
  else if (approximationZero(y)) Object.assign(out, { a: 0, b: 1, c: 0 });
  else Object.assign(out, { a: y / x, b: -1, c: 0 });
}

/** rows (a, b, c), (d, e, f), (g, h, i) */
export function solute3rdOrderDeterminant(
  a: number,
  b: number,
  c: number,
  d: number,
  e: number,
  f: number,
  g: number,
  h: number,
  i: number,
): number {
  return a * (e * i - f * h) - b * (d * i - f * g) + c * (d * h - e * g);
}

/** three equations a·x + b·y + c·z = d; a third one of zeros becomes x + y + z = 1 */
export function solute3eleEquation(
  a1: number,
  b1: number,
  c1: number,
  d1: number,
  a2: number,
  b2: number,
  c2: number,
  d2: number,
  a3: number,
  b3: number,
  c3: number,
  d3: number,
  out: { x: number; y: number; z: number },
): void {
  const [a, b, c, d] = a3 === 0 && b3 === 0 && c3 === 0 ? [1, 1, 1, 1] : [a3, b3, c3, d3];
  const whole = solute3rdOrderDeterminant(a1, b1, c1, a2, b2, c2, a, b, c);
  out.x = solute3rdOrderDeterminant(d1, b1, c1, d2, b2, c2, d, b, c) / whole;
  out.y = solute3rdOrderDeterminant(a1, d1, c1, a2, d2, c2, a, d, c) / whole;
  out.z = solute3rdOrderDeterminant(a1, b1, d1, a2, b2, d2, a, b, d) / whole;
}

/** weights x, y, z of three points that make up a fourth */
export function soluteWeightByPos123(
  p1: Point3,
  p2: Point3,
  p3: Point3,
  p: Point3,
  out: { x: number; y: number; z: number },
): void {
  const [z1, z2, z3, z] = [p1, p2, p3, p].map((point) => point.z ?? 0);
  solute3eleEquation(p1.x, p2.x, p3.x, p.x, p1.y, p2.y, p3.y, p.y, z1, z2, z3, z, out);
}

const cross = (a: Point, b: Point, c: Point) => (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);

/** whether c lies to the left of the way from a to b */
export function isLeft(a: Point, b: Point, c: Point): boolean {
  return cross(a, b, c) > 1e-7;
}
export function isRight(a: Point, b: Point, c: Point): boolean {
  return cross(a, b, c) < -1e-7;
}

/** between two angles in degrees, the short way round */
export function lerpAngle(from: number, to: number, t: number): number {
  const span = Math.abs(to - from);
  const gap = 360 - span;
  if (span < gap) return from + (to - from) * t;
  return to < from ? from + gap * t : from - gap * t;
}

/** a point of the curve from p0 to p2 that bends towards p1 */
export function bezierLerp(p0: Point, p1: Point, p2: Point, t: number, out: Point): Point {
  const mix = (a: number, b: number) => a + (b - a) * t;
  out.x = mix(mix(p0.x, p1.x), mix(p1.x, p2.x));
  out.y = mix(mix(p0.y, p1.y), mix(p1.y, p2.y));
  return out;
}

/** the angle whose cosine is x / r, negative below the axis; holds v.x within r */
export function calcRadian(v: Point, r: number): number {
  v.x = Math.min(r, Math.max(-r, v.x));
  const angle = Math.acos(v.x / r);
  return v.y < 0 ? -angle : angle;
}
