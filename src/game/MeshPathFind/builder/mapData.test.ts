/*
 * Checks how names on the map are split into name and number, and what that does to the placement
 * file and to the outlines for the mesh. A fake host collects the errors, so a case can tell a
 * quiet fallback from a complaint.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeHost } from '../../../engine/test/FakeHost';
import { getNameId, LAYERS, type MapElement, type MapSource, ringsOf, toMapData } from './mapData';

let fake: FakeHost;
beforeEach(() => {
  fake = new FakeHost().install();
});

/**
 * With these anchors the rectangle starts 50 left of x and exactly at y, which the expected xMin
 * values rest on.
 */
const element = (name: string, x = 0, y = 0, more: Partial<MapElement> = {}): MapElement => ({
  name,
  x,
  y,
  width: 100,
  height: 40,
  anchorX: 0.5,
  anchorY: 0,
  ...more,
});

const white = { x: 255, y: 255, z: 255, w: 255 };
/**
 * The given layers are spread last and so replace the empty ones.
 */
const source = (layers: Partial<MapSource>): MapSource => ({
  root: { width: 16000, height: 7000 },
  map: { width: 2965, height: 3200 },
  light: { albedoColor: white, colors: [white], time: [12] },
  buildings: [],
  decorate: [],
  interactive: [],
  npc: [],
  pathPoints: [],
  background: [],
  puddles: [],
  noParking: [],
  ...layers,
});

describe('names on the map', () => {
  // parseInt stops at the first character that isn't a digit, so "12b" still gives 12. A second
  // underscore or a part without a number keeps the whole text as the name, with number 0 and one
  // error.
  it.each([
    ['DoorLight', 'DoorLight', 0, false],
    ['DoorLight_4', 'DoorLight', 4, false],
    ['Tree_12b', 'Tree', 12, false],
    ['Big_Tree_4', 'Big_Tree_4', 0, true],
    ['Tree_big', 'Tree_big', 0, true],
  ])('%s is %s number %i', (text, name, id, complains) => {
    expect(getNameId(text)).toEqual({ name, id });
    expect(fake.errors()).toHaveLength(complains ? 1 : 0);
  });
});

describe('the placement file', () => {
  it('keeps placements by name and number, and the later of two with the same', () => {
    const map = toMapData(
      source({
        decorate: [
          element('AreaPark_1', 50, 0),
          element('AreaPark_2', 500, 20, { anchorX: 0 }),
          element('Lamp', 1),
          element('Lamp', 2),
        ],
        puddles: [element('Small_3', 7, 8), element('Large_3', 9, 10)],
        pathPoints: [element('Point_of_view', 3, 4)],
      }),
    );
    expect(Object.keys(map.decorateDatas.AreaPark)).toEqual(['1', '2']);
    // Areas are kept by name without number, so the second park replaces the first. Its anchorX of
    // 0 leaves x at 500.
    expect(map.areaDatas).toEqual({ AreaPark: { x: 500, y: 20, width: 100, height: 40 } });
    // Both lamps have number 0 and the later one stays: xMin is 2 - 0.5 * 100 = -48.
    expect(map.decorateDatas.Lamp).toEqual({ 0: { x: 2, y: 0, xMin: -48, yMin: 0, width: 100, height: 40, id: 0 } });
    // Puddles are kept by number alone, so Large_3 replaces Small_3 despite its other name.
    expect(map.waterPuddleDatas).toEqual({ 3: { x: 9, y: 10, id: 3 } });
    // names of path points are never split
    expect(map.pathPointDatas).toEqual({ Point_of_view: { x: 3, y: 4 } });
    // Splitting Point_of_view would have left an error here, as it has more than one underscore.
    expect(fake.errors()).toEqual([]);
  });

  it('gives the mesh the outlines in their places, without those that walkers ignore', () => {
    const collider = [
      { x: -5, y: 0 },
      { x: 5, y: 0 },
      { x: 0, y: 8 },
    ];
    const layers = source({
      buildings: [element('Stall_2', 100, 50, { collider })],
      decorate: [element('Lamp_1', 0, 0, { collider }), element('Flag')],
    });
    // Gets the label of the layer, not its key, and the name without its number: Lamp_1 is asked
    // for as Lamp.
    const isNoPath = (layer: string, name: string) => layer === LAYERS.decorate && name === 'Lamp';
    // The stall's outline is moved by (100, 50), so (-5, 0) becomes (95, 50). Flag has no collider
    // and leaves no ring.
    expect(ringsOf(layers, isNoPath)).toEqual([
      [
        { x: 95, y: 50 },
        { x: 105, y: 50 },
        { x: 100, y: 58 },
      ],
    ]);
  });
});
