/*
 * Sets `culled` on the objects under a lens by comparing their measured boxes with the area the
 * screen covers. The screen's corners are carried through the lens into one view rectangle, and a
 * recursive walk tests the visible children against it, stepping inside spacious containers with
 * the view converted to their space. Measured boxes are cached on the objects between looks. Nodes
 * count y upwards and these boxes count it downwards, hence the sign changes wherever a point
 * passes between them.
 */
import type { Container } from 'pixi.js';
import type { SceneNode } from '../core/SceneNode';
import { NodeObject } from './NodeObject';
import { Quad } from './Shape';

/** y down, in the space of whoever it was measured for */
export interface Reach {
  minX: number;
  minY: number;
  maxX: number;
  maxY: number;
}

/** what moves inside an object may leave its measured reach by this much */
const SLACK = 96;
/** measured again after so many looks */
const KEEP = 60;

/**
 * Takes everything that a camera doesn't see out of the drawing. Objects are judged whole: the direct children of the
 * lens node, and those of large containers among them.
 */
export function cullThroughLens(object: NodeObject): void {
  const { lensed: layer, source } = object;
  const { stage, lens } = source;
  if (!layer || !stage || !lens) return;
  const view: Reach = { minX: Infinity, minY: Infinity, maxX: -Infinity, maxY: -Infinity };
  // The two bits of `corner` pick width and height: 0 is (0, 0), 1 is (width, 0), 2 is (0,
  // height), 3 is both.
  for (let corner = 0; corner < 4; corner++) {
    const p = source.screenToLocal(corner & 1 ? stage.width : 0, corner & 2 ? stage.height : 0);
    source.throughLens(p);
    include(view, p.x, -p.y);
  }
  cull(layer, view);
}

function cull(parent: Container, view: Reach): void {
  const { children } = parent;
  for (let i = 0; i < children.length; i++) {
    const object = children[i];
    if (!(object instanceof NodeObject) || !object.visible) continue;
    const { source } = object;
    // The mark stays once set. The container itself must be shown, or its children would vanish
    // with it whatever their own test says.
    if (object.spacious || isSpacious(object, view)) {
      object.spacious = true;
      show(object, true);
      cull(object, intoNode(source, view));
      continue;
    }
    const { minX, minY, maxX, maxY } = reachOf(object);
    const x = source.x;
    const y = -source.y;
    // A negative scale swaps the edges, so they are sorted before comparing: x 100, reach -50 to
    // 50 and scaleX -2 give a = 200 and b = 0.
    if (source.angle === 0 && source.skewX === 0) {
      const a = x + minX * source.scaleX;
      const b = x + maxX * source.scaleX;
      const c = y + minY * source.scaleY;
      const d = y + maxY * source.scaleY;
      const seen =
        (a < b ? a : b) - SLACK < view.maxX &&
        (a < b ? b : a) + SLACK > view.minX &&
        (c < d ? c : d) - SLACK < view.maxY &&
        (c < d ? d : c) + SLACK > view.minY;
      show(object, seen);
    } else {
      // A turned box stays inside a circle; 1.42 is just above the square root of 2, for the
      // corner of a square. Reach -30 to 50 by -20 to 40 gives 71, and at scale 2 a radius of 142
      // + 96 = 238.
      const far = Math.max(-minX, maxX, -minY, maxY) * 1.42;
      const radius = far * Math.max(Math.abs(source.scaleX), Math.abs(source.scaleY)) + SLACK;
      const seen = x - radius < view.maxX && x + radius > view.minX && y - radius < view.maxY && y + radius > view.minY;
      show(object, seen);
    }
  }
}

function show(object: NodeObject, seen: boolean): void {
  // `culled` is the opposite of `seen`, so inequality means nothing changed. `freshen` therefore
  // runs only when an object comes back into view.
  if (object.culled !== seen) return;
  object.culled = !seen;
  if (seen) object.freshen();
}

/** layers that hold a whole world are judged by their children */
function isSpacious(object: NodeObject, view: Reach): boolean {
  // An object that already has a reach isn't tested for size again, so this costs one measurement
  // and not one at every look.
  if (object.source.childCount < 2 || object.reach) return false;
  const { minX, minY, maxX, maxY } = reachOf(object);
  return maxX - minX > (view.maxX - view.minX) * 1.5 || maxY - minY > (view.maxY - view.minY) * 1.5;
}

function reachOf(object: NodeObject): Reach {
  if (object.reach && object.reachLooks++ < KEEP) return object.reach;
  object.reachLooks = 0;
  object.reach = measure(object);
  return object.reach;
}

function measure(object: NodeObject): Reach {
  const { source: node } = object;
  const left = -node.anchorX * node.width;
  const top = -(1 - node.anchorY) * node.height;
  const reach: Reach = { minX: left, minY: top, maxX: left + node.width, maxY: top + node.height };
  for (const shape of object.shapes) {
    if (shape instanceof Quad) {
      include(reach, shape.bounds.minX, shape.bounds.minY);
      include(reach, shape.bounds.maxX, shape.bounds.maxY);
    } else {
      // `attributeSize` counts the corners in use; the array behind it may be longer and hold
      // stale ones.
      const { positions, attributeSize } = shape;
      for (let i = 0; i < attributeSize; i++) include(reach, positions[i * 2], positions[i * 2 + 1]);
    }
  }
  for (const child of object.children) {
    if (!(child instanceof NodeObject)) continue;
    const inner = measure(child);
    // All four corners are needed, since a turned child's extremes may come from any of them.
    for (let corner = 0; corner < 4; corner++) {
      const p = child.source.leave({
        x: corner & 1 ? inner.maxX : inner.minX,
        y: -(corner & 2 ? inner.maxY : inner.minY),
      });
      include(reach, p.x, -p.y);
    }
  }
  return reach;
}

/**
 * The result is the upright box around the converted corners. For a turned node it is larger than
 * the true view, so it errs towards showing.
 */
function intoNode(node: SceneNode, view: Reach): Reach {
  const inner: Reach = { minX: Infinity, minY: Infinity, maxX: -Infinity, maxY: -Infinity };
  for (let corner = 0; corner < 4; corner++) {
    const p = node.enter({ x: corner & 1 ? view.maxX : view.minX, y: -(corner & 2 ? view.maxY : view.minY) });
    include(inner, p.x, -p.y);
  }
  return inner;
}

/**
 * Separate tests, not else-branches: the first point put into an infinite, empty box must set both
 * minimum and maximum.
 */
function include(reach: Reach, x: number, y: number): void {
  if (x < reach.minX) reach.minX = x;
  if (x > reach.maxX) reach.maxX = x;
  if (y < reach.minY) reach.minY = y;
  if (y > reach.maxY) reach.maxY = y;
}
