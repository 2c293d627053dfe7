import type { Drawable } from '../core/Component';
import { host } from '../host';
import type { NodeObject } from './NodeObject';

/**
 * Turns the state of a drawable into shapes of its node's twin, beginning at the place `at` of the list, and returns
 * the place after the last one.
 */
export type Painter<T extends Drawable = any> = (drawable: T, object: NodeObject, at: number) => number;

const painters = new Map<string, Painter>();
/** what can't be drawn is told once, not in every frame */
const failed = new WeakSet<Drawable>();

export function registerPainter<T extends Drawable>(kind: string, painter: Painter<T>): void {
  painters.set(kind, painter);
}

export function paint(drawable: Drawable, object: NodeObject, at: number): number {
  const painter = painters.get(drawable.drawKind);
  if (!painter) return at;
  try {
    return painter(drawable, object, at);
  } catch (error) {
    if (!failed.has(drawable)) host.error(`drawing "${drawable.node.name}" failed:`, error);
    failed.add(drawable);
    return at;
  }
}
