/*
 * Puts people and path points on a small map and checks which of them lostPlaces reports, first
 * from the outlines alone and then with the finished mesh. The second run also finds places that
 * are free themselves but cut off from the start.
 */
import { expect, it } from 'vitest';
import { lostPlaces } from './lostPlaces';
import { makeMesh } from './MeshMaker';
import { type MapElement, type MapSource, ringsOf } from './mapData';

const point = (name: string, x: number, y: number): MapElement => ({
  ...{ name, x, y },
  ...{ width: 0, height: 0, anchorX: 0.5, anchorY: 0.5 },
});
/**
 * x, y is the lower left corner here. The size goes into the collider alone; the element's own
 * width and height stay 0.
 */
const block = (name: string, x: number, y: number, width: number, height: number): MapElement => ({
  ...point(name, x, y),
  collider: [
    { x: 0, y: 0 },
    { x: width, y: 0 },
    { x: width, y: height },
    { x: 0, y: height },
  ],
});

it('names who stands inside something or is shut in, and takes rooms for granted', () => {
  // Streets span x -500 to 500, and rooms lie left of that. The wall fills y 100 to 140 from x
  // -500 to the right edge at 1500, so posYard at y 300 is cut off from role at the origin.
  const source = {
    root: { width: 3000, height: 1000 },
    map: { width: 1000, height: 1000 },
    // a wall from edge to edge cuts the street in two; beyond the street lies a room
    buildings: [
      block('Wall', -500, 100, 2000, 40),
      block('House', 100, -300, 200, 200),
      block('Rooms', -540, -500, 40, 1000),
    ],
    decorate: [block('Awning', -300, -300, 200, 100)],
    interactive: [],
    npc: [point('role', 0, 0), point('Baker', 150, -200), point('Clerk', -1000, 0)],
    pathPoints: [point('posYard', 0, 300), point('posAwning', -250, -250), point('posStreet', 50, -50)],
  } as unknown as MapSource;
  const isNoPath = (_layer: string, name: string) => name === 'Awning';
  const told = (ground?: Parameters<typeof lostPlaces>[2]) =>
    lostPlaces(source, isNoPath, ground).map(({ name, under }) => [name, under?.name]);
  // posYard stands under nothing, so without the mesh it goes unnoticed.
  expect(told()).toEqual([['Baker', 'House']]);
  const mesh = makeMesh({ ...source.root, rings: ringsOf(source, isNoPath) });
  // Path points are told before people. Clerk at x -1000 is left out although no way leads there:
  // left of -500, free ground is enough.
  expect(told(mesh)).toEqual([
    ['posYard', undefined],
    ['Baker', 'House'],
  ]);
});
