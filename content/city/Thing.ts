import type { NodeProps } from '../../src/engine/template/elements';
import type { Sketch } from '../art/city/Sketch';

export interface Point {
  x: number;
  y: number;
}

/**
 * A kind of thing that can stand in the city; its name is that of its template. Measures are those of its drawing: the
 * origin in the middle of the base line, y down.
 */
export interface Thing {
  sketch?: Sketch;
  /** a cut-out figure instead of a picture */
  skeleton?: string;
  /** what the figure runs into and walkers go around */
  solid?: Point[];
  /** size of things without a picture */
  size?: { width: number; height: number };
  /** 0 to 1, from the lower left corner, for things without a picture */
  anchor?: Point;
  /** pictures that are loaded together, 'city' when left out */
  atlas?: string;
  /** a short film that it plays all the time */
  clip?: string;
  /** pixels of the picture per unit */
  scale?: number;
  /** children with pictures of their own, around the same origin */
  parts?: Record<string, Sketch>;
  /** further children, y up; one with a frame shows that picture, one with a path is a figure */
  nodes?: Record<string, NodeProps & { frame?: string; path?: string; animation?: string }>;
}

/** One thing in its place, measured from the upper left corner of the plan. */
export interface Placement extends Point {
  thing: string;
  /** number of the placement; things of one name count from 1 when left out, a single one is 0 */
  id?: number;
  /** for areas and other things whose size differs from place to place */
  size?: { width: number; height: number };
}

/** a thing and all its places */
export type Spot = [thing: string, ...places: [x: number, y: number][]];

/** one placement for each place, which are measured from `corner` */
export function spread(spots: readonly Spot[], corner: Point = { x: 0, y: 0 }): Placement[] {
  return spots.flatMap(([thing, ...places]) => places.map(([x, y]) => ({ thing, x: corner.x + x, y: corner.y + y })));
}

/** the foot of something upright: a strip on both sides of the base line's middle */
export function foot(width: number, depth: number, below = 0): Point[] {
  return box(-width / 2, -depth, width / 2, below);
}

export function box(left: number, top: number, right: number, bottom: number): Point[] {
  return [
    { x: left, y: top },
    { x: right, y: top },
    { x: right, y: bottom },
    { x: left, y: bottom },
  ];
}

interface Colour {
  x: number;
  y: number;
  z: number;
  w: number;
}

/** All that the builder needs to know of the city. Places are measured from the upper left corner of the plan. */
export interface City {
  root: { width: number; height: number };
  map: { width: number; height: number };
  toWorld(x: number, y: number): Point;
  light: { albedoColor: Colour; colors: Colour[]; time: number[] };
  things: Record<string, Thing>;
  decorations: Placement[];
  /** what one can talk to or use */
  talks: Placement[];
  /** door lights, fishing spots, trees to shake */
  buildings: Placement[];
  effects: Placement[];
  people: Record<string, Point>;
  pathPoints: Record<string, Point>;
  puddles: Point[];
  noParking: { x: number; y: number; width: number; height: number }[];
}
