import { LAYERS, type MapElement, type MapLayer, type MapSource } from './mapData';

/** Where something was put by hand; each is a file of its own, which counts more than the plan of the city. */
export interface PlacementRecord {
  name: string;
  parentNodeName: string;
  /** template of the thing, '' for mere points */
  prefabName: string;
  x: number;
  y: number;
}

/** the layers in the order of their numbers, which begin the names of the files */
export const nodePaNames: readonly string[] = [
  LAYERS.background,
  LAYERS.noParking,
  LAYERS.puddles,
  LAYERS.buildings,
  LAYERS.decorate,
  LAYERS.interactive,
  LAYERS.npc,
  LAYERS.pathPoints,
];

/** layers whose elements are made from templates */
const THINGS: readonly string[] = [
  LAYERS.background,
  LAYERS.buildings,
  LAYERS.decorate,
  LAYERS.interactive,
  LAYERS.npc,
];

export function recordOf(layer: string, { name, x, y }: Pick<MapElement, 'name' | 'x' | 'y'>): PlacementRecord {
  const prefabName = THINGS.includes(layer) ? name.split('_')[0] : '';
  return { name, parentNodeName: layer, prefabName, x: Math.round(x), y: Math.round(y) };
}

export function recordFile({ parentNodeName, name }: PlacementRecord): string {
  return `resources/cfg/prefabJsons/${nodePaNames.indexOf(parentNodeName) + 1}_${name}.json`;
}

/** records hold whole numbers: what lies nearer stands where it should */
export const isElsewhere = (element: { x: number; y: number }, { x, y }: PlacementRecord) =>
  Math.abs(element.x - x) > 0.5 || Math.abs(element.y - y) > 0.5;

/** Moves what has a record, and adds what only the records know. */
export function placeByHand(
  source: MapSource,
  records: readonly PlacementRecord[],
  make: (record: PlacementRecord) => MapElement,
): MapSource {
  const placed = { ...source };
  for (const record of records) {
    const layer = (Object.keys(LAYERS) as MapLayer[]).find((key) => LAYERS[key] === record.parentNodeName);
    if (!layer) throw new Error(`${record.name}: there is no layer "${record.parentNodeName}"`);
    const elements = placed[layer];
    const { x, y } = record;
    if (!elements.some(({ name }) => name === record.name)) placed[layer] = [...elements, make(record)];
    else
      placed[layer] = elements.map((element) =>
        element.name === record.name && isElsewhere(element, record) ? { ...element, x, y } : element,
      );
  }
  return placed;
}
