import { host } from '../../../engine/host';
import type { MeshPoint } from '../MeshEdge';

/** Something that stands on the map under its name, or under name and number: "DoorLight_4". */
export interface MapElement extends MeshPoint {
  name: string;
  width: number;
  height: number;
  anchorX: number;
  anchorY: number;
  /** outline of what nobody can walk through, measured from x, y */
  collider?: readonly MeshPoint[];
}

interface Colour {
  x: number;
  y: number;
  z: number;
  w: number;
}

export const LAYERS = {
  buildings: 'buildings-建筑层',
  decorate: 'decorate_装饰层',
  interactive: 'decorate_interactive_装饰交互层',
  npc: 'npc-npc层',
  pathPoints: 'path_points-寻路点',
  background: 'background-背景层',
  puddles: 'WaterPoints_雨水生成点',
  noParking: '违停区域',
} as const;

export type MapLayer = keyof typeof LAYERS;

/** All that the map tools know of the world; y up, its middle at the origin. */
export interface MapSource extends Record<MapLayer, readonly MapElement[]> {
  /** the world with its rooms */
  root: { width: number; height: number };
  /** the streets */
  map: { width: number; height: number };
  light: { albedoColor: Colour; colors: Colour[]; time: number[] };
}

/** "Name_12" is the name and its number; a name alone has the number 0. */
export function getNameId(name: string): { name: string; id: number } {
  if (!name.includes('_')) return { name, id: 0 };
  const parts = name.split('_');
  const id = Number.parseInt(parts[1], 10);
  if (parts.length === 2 && !Number.isNaN(id)) return { name: parts[0], id };
  host.error(`命名错误: ${name}, 下划线用于分割name和id`);
  return { name, id: 0 };
}

/** What stands in the way, with its outline. */
export interface Solid {
  layer: MapLayer;
  name: string;
  ring: MeshPoint[];
}

/** `isNoPath` names those that walkers ignore */
export function solidsOf(source: MapSource, isNoPath: (layer: string, name: string) => boolean): Solid[] {
  const layers: MapLayer[] = ['buildings', 'decorate', 'interactive'];
  return layers.flatMap((layer) =>
    source[layer].flatMap(({ name, x, y, collider }) =>
      collider && !isNoPath(LAYERS[layer], getNameId(name).name)
        ? [{ layer, name, ring: collider.map((point) => ({ x: x + point.x, y: y + point.y })) }]
        : [],
    ),
  );
}

export const ringsOf = (...solid: Parameters<typeof solidsOf>): MeshPoint[][] =>
  solidsOf(...solid).map(({ ring }) => ring);

/** The placement file of the game, in its fixed order. */
export function toMapData(source: MapSource) {
  const { root, map, light } = source;
  return {
    rootWidth: root.width,
    rootHeight: root.height,
    mapWidth: map.width,
    mapHeight: map.height,
    buildingDatas: byNameAndId(source.buildings, placementOf),
    npcDatas: byNameAndId(source.npc, pointOf),
    pathPointDatas: Object.fromEntries(source.pathPoints.map(({ name, x, y }) => [name, { x, y }])),
    lightSyParam: { albedoColor: light.albedoColor, colors: light.colors, time: light.time },
    waterPuddleDatas: Object.fromEntries(
      source.puddles.map((element) => {
        const { id } = getNameId(element.name);
        return [id, pointOf(element, id)];
      }),
    ),
    decorateDatas: byNameAndId(source.decorate, placementOf),
    decorateInteractive: byNameAndId(source.interactive, placementOf),
    noParkingRects: source.noParking.map(rectOf),
    effectDatas: byNameAndId(source.background, placementOf),
    areaDatas: Object.fromEntries(
      source.decorate
        .map((element) => ({ element, name: getNameId(element.name).name }))
        .filter(({ name }) => name.includes('Area'))
        .map(({ element, name }) => [name, rectOf(element)]),
    ),
  };
}

export type MapData = ReturnType<typeof toMapData>;

function byNameAndId<T>(elements: readonly MapElement[], make: (element: MapElement, id: number) => T) {
  const found: Record<string, Record<string, T>> = {};
  for (const element of elements) {
    const { name, id } = getNameId(element.name);
    found[name] ??= {};
    found[name][id] = make(element, id);
  }
  return found;
}

function rectOf({ x, y, width, height, anchorX, anchorY }: MapElement) {
  return { x: x - anchorX * width, y: y - anchorY * height, width, height };
}

function placementOf(element: MapElement, id: number) {
  const { x, y, width, height } = element;
  const { x: xMin, y: yMin } = rectOf(element);
  return { x, y, xMin, yMin, width, height, id };
}

function pointOf({ x, y }: MeshPoint, id: number) {
  return { x, y, id };
}
