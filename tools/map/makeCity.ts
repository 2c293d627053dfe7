/*
 * Turns the description of the city into pictures, templates, map data and outlines of solid
 * things. First every thing is drawn and measured, since placements take their size and anchor
 * from those measures. Then the placements are turned into the map tools' source, and what was
 * placed by hand is worked in. Map data and outlines are both derived from that finished source,
 * so they agree with each other and with what the editor starts from.
 */
import { CITY_SCALE } from '../../content/art/city/Sketch';
import { group } from '../../content/art/draw';
import type { Picture } from '../../content/art/Picture';
import type { City, Placement, Point, Thing } from '../../content/city/Thing';
import type { MapNoPathElementRow } from '../../content/schema/world';
import type { Spec } from '../../src/engine/jsx-runtime';
import {
  LAYERS,
  type MapData,
  type MapElement,
  type MapSource,
  ringsOf,
  toMapData,
} from '../../src/game/MeshPathFind/builder/mapData';
import { type PlacementRecord, placeByHand } from '../../src/game/MeshPathFind/builder/placements';
import type { Edges } from '../content/renderPicture';
import { measure } from './measure';
import { type Measures, measuresOf, templateOf } from './templates';

export interface BuiltCity {
  pictures: Picture[];
  /** template path → template */
  templates: Record<string, Spec>;
  map: MapData;
  /** what the map editor begins with */
  source: MapSource;
  /** outlines of everything solid, in the world's own measure */
  rings: Point[][];
}

/** names what walkers go through */
export const ignoring = (walkedThrough: readonly MapNoPathElementRow[]) => (layer: string, name: string) =>
  walkedThrough.some(({ rootName, elementName }) => rootName === layer && elementName === name);

/**
 * What `addThing` fills as it goes from thing to thing.
 */
type Drawn = Pick<BuiltCity, 'pictures' | 'templates'>;

/** Pictures, templates and placements of everything that stands in the city. */
export async function makeCity(
  city: City,
  walkedThrough: readonly MapNoPathElementRow[],
  byHand: readonly PlacementRecord[] = [],
): Promise<BuiltCity> {
  const built: Drawn = { pictures: [], templates: {} };
  const sizes: Record<string, Measures> = {};
  for (const [name, thing] of Object.entries(city.things)) {
    try {
      sizes[name] = await addThing(built, name, thing);
    } catch (error) {
      // Errors from drawing or measuring don't say which thing they concern.
      throw new Error(`${name}: ${(error as Error).message}`);
    }
  }
  const source = placeByHand(sourceOf(city, sizes), byHand, ({ name, parentNodeName, prefabName, x, y }) => {
    // People are mere points, even if a record gives them a prefab; so is anything without one.
    const bThing = prefabName && parentNodeName !== LAYERS.npc;
    if (bThing && !sizes[prefabName]) throw new Error(`${name}, placed by hand: the city has no thing "${prefabName}"`);
    // Name and place come last, so that they win over whatever the measures bring along.
    return { ...(bThing ? elementOf(city, sizes, prefabName) : POINT), name, x, y };
  });
  return { ...built, map: toMapData(source), source, rings: ringsOf(source, ignoring(walkedThrough)) };
}

async function addThing(built: Drawn, name: string, thing: Thing): Promise<Measures> {
  const draw = async (path: string, svg: string, { atlas = 'city', scale = CITY_SCALE }: Thing) => {
    // A sketch is drawn around its foot, so its edges may be negative. With left -30, top -80,
    // right 30 and bottom 5 the picture is 60 by 85, and the drawing is moved by (30, 80) to start
    // at its corner.
    const reach = await measure(svg);
    const { left, top, right, bottom } = reach;
    built.pictures.push({
      path,
      width: right - left,
      height: bottom - top,
      svg: group(-left, -top, svg),
      atlas,
      scale,
    });
    return reach;
  };
  // Stays null for a thing with a size of its own, and for one without a sketch; `measuresOf` has
  // to cope with both.
  let reach: Edges | null = null;
  // A given size is taken as it is: the drawing is neither measured nor moved, and the city's
  // usual scale isn't applied.
  if (thing.sketch && thing.size) {
    const { size, atlas = 'city', scale } = thing;
    const picture = { path: `game/city/${name}`, ...size, svg: thing.sketch.svg, atlas };
    built.pictures.push(scale ? { ...picture, scale } : picture);
  } else if (thing.sketch) reach = await draw(`game/city/${name}`, thing.sketch.svg, thing);
  // Parts get pictures of their own below the path of the thing, and the template needs the
  // measures of all of them.
  const parts: Record<string, Measures> = {};
  for (const [part, sketch] of Object.entries(thing.parts ?? {}))
    parts[part] = measuresOf(thing, await draw(`game/city/${name}/${part}`, sketch.svg, thing));
  const measures = measuresOf(thing, reach);
  built.templates[`game/prefabs/${name}`] = templateOf(name, thing, measures, parts);
  return measures;
}

/**
 * Spread into elements that have a place but no extent.
 */
const POINT = { width: 0, height: 0, anchorX: 0.5, anchorY: 0.5 };

/** a thing's measures and outline, wherever it stands */
function elementOf(city: City, sizes: Record<string, Measures>, name: string) {
  const measures = sizes[name];
  if (!measures) throw new Error(`the city has no thing "${name}"`);
  const { solid } = city.things[name];
  // Outlines are drawn with y down, the world has y up: (10, -5) becomes (10, 5).
  return { ...measures, ...(solid ? { collider: solid.map(({ x, y }) => ({ x, y: -y })) } : {}) };
}

/** the map tools' own view of the city: y up, the origin in the middle */
function sourceOf(city: City, sizes: Record<string, Measures>): MapSource {
  const place = (placements: readonly Placement[]): MapElement[] => {
    const counts = new Map<string, number>();
    // Counted within this one list, so numbers start anew in each layer.
    const total = (thing: string) => placements.filter((other) => other.thing === thing).length;
    return placements.map(({ thing: name, x, y, id, size }) => {
      const element = elementOf(city, sizes, name);
      const count = (counts.get(name) ?? 0) + 1;
      counts.set(name, count);
      // A thing that stands once keeps its bare name; three of a kind become _1, _2 and _3. An id
      // takes the place of the number, yet the count goes on: after a first one with id 7 comes
      // _2.
      const number = id ?? (total(name) > 1 ? count : 0);
      // The order matters: a placement's own size replaces the measured one.
      return { ...element, ...size, ...city.toWorld(x, y), name: number ? `${name}_${number}` : name };
    });
  };
  const points = (named: Record<string, { x: number; y: number }>): MapElement[] =>
    Object.entries(named).map(([name, { x, y }]) => ({
      name,
      ...city.toWorld(x, y),
      ...POINT,
    }));
  // Puddles and no-parking areas are numbered from 1 in the order of their lists. An area is given
  // by its upper left corner, while its anchor here is the lower left one: y 10 with height 40 is
  // placed at 50 before the change to world coordinates.
  return {
    root: city.root,
    map: city.map,
    light: city.light,
    buildings: place(city.buildings),
    decorate: place(city.decorations),
    interactive: place(city.talks),
    background: place(city.effects),
    npc: points(city.people),
    pathPoints: points(city.pathPoints),
    puddles: points(Object.fromEntries(city.puddles.map((point, i) => [`WaterPuddle_${i + 1}`, point]))),
    noParking: city.noParking.map(({ x, y, width, height }, i) => ({
      ...city.toWorld(x, y + height),
      name: `NoParking_${i + 1}`,
      width,
      height,
      anchorX: 0,
      anchorY: 0,
    })),
  };
}
