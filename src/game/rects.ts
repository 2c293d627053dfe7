import type { Rect, Vec2 } from '../engine';

/** rectangles of the world: x and y are the lower left corner */

export const overlaps = (a: Rect, b: Rect): boolean =>
  a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;

/** whether the second rectangle lies in the first, edges included */
export const encloses = (a: Rect, b: Rect): boolean =>
  b.x >= a.x && b.y >= a.y && b.x + b.width <= a.x + a.width && b.y + b.height <= a.y + a.height;

/** whether a point lies in the rectangle, or no further outside than the margin */
export const holds = (rect: Rect, { x, y }: Vec2, margin = 0): boolean =>
  x >= rect.x - margin &&
  x <= rect.x + rect.width + margin &&
  y >= rect.y - margin &&
  y <= rect.y + rect.height + margin;

/** makes `out` the rectangle around a point */
export function surround(out: Rect, x: number, y: number, width: number, height: number): void {
  out.x = x - width / 2;
  out.y = y - height / 2;
  out.width = width;
  out.height = height;
}

/** the middle of a view that stays within its bounds; where they are too narrow, it keeps to their upper end */
export function keepWithin(value: number, start: number, length: number, view: number): number {
  return Math.min(Math.max(value, start + view / 2), start + length - view / 2);
}
