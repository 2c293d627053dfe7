/*
 * Measures how fast mgrGame finds ways through the city and how good they are. The bench draws
 * random pairs of open places that have a way between them and times each; judge then walks the
 * same pairs again and lets Ground tell how far a way cuts into obstacles and how long the
 * shortest would be. The pairs come from a seeded generator, so runs on the same map can be
 * compared.
 */
import { assets } from '../../src/engine';
import { useBuiltContent } from '../../src/engine/test/builtContent';
import type { MeshPoint } from '../../src/game/MeshPathFind/MeshEdge';
import type { MeshPolygon } from '../../src/game/MeshPathFind/MeshPolygon';
import { mgrGame } from '../../src/game/manager/mgrGame';
import type { Bench } from './bench';
import { Ground } from './Ground';

const PAIRS = 500;

function load(path: string): Promise<void> {
  return new Promise((resolve, reject) =>
    assets.load(path, 'json', (error) => (error ? reject(new Error(`${path}: ${error.message}`)) : resolve())),
  );
}

/** the same numbers in every run */
function chance(seed: number): () => number {
  let state = seed;
  return () => {
    // The product stays below 2^53 and is therefore exact. A seed of 0 would give nothing but
    // zeros.
    state = (state * 48271) % 0x7fffffff;
    return state / 0x7fffffff;
  };
}

const lengthOf = (path: readonly MeshPoint[]) =>
  path.reduce((sum, { x, y }, i) => (i ? sum + Math.hypot(x - path[i - 1].x, y - path[i - 1].y) : 0), 0);

function timeOf([from, to]: [MeshPoint, MeshPoint]): number {
  const started = performance.now();
  mgrGame.findPath(from, to);
  return performance.now() - started;
}

/** ways between random places of the streets */
const bench: Bench = async () => {
  await useBuiltContent();
  await load('cfg/buildingAndNpcData');
  await load('cfg/navigationMeshData');
  mgrGame.initEditorDatas();
  // The set keeps a polygon that is listed in several cells only once.
  const polygons = [...new Set([...mgrGame.mapedPolygons.values()].flatMap((row) => [...row.values()].flat()))];
  const random = chance(7);
  const place = (): MeshPoint => {
    for (;;) {
      // The origin lies in the middle: a width of 1000 gives -500 to 500.
      const x = (random() - 0.5) * mgrGame.mapWidth;
      const y = (random() - 0.5) * mgrGame.mapHeight;
      // A point outside all polygons gives undefined and is drawn again, just like one on an
      // obstacle.
      if (mgrGame.findPolygon({ x, y })?.bObstacle === false) return { x, y };
    }
  };
  const pairs: [MeshPoint, MeshPoint][] = [];
  while (pairs.length < PAIRS) {
    const pair: [MeshPoint, MeshPoint] = [place(), place()];
    // closed courtyards have no way out
    if (mgrGame.findPath(...pair).length) pairs.push(pair);
  }
  // the better of two: the machine has other work too
  const times = pairs.map((pair) => Math.min(timeOf(pair), timeOf(pair)));
  // Sorting puts the median at 250 and the slowest at 499.
  times.sort((a, b) => a - b);
  return [
    { name: 'a way across the city, median', value: times[PAIRS / 2], unit: 'ms', limit: 1 },
    { name: '… the slowest of 500', value: times[PAIRS - 1], unit: 'ms', limit: 5 },
    ...judge(pairs, polygons),
  ];
};

function judge(pairs: [MeshPoint, MeshPoint][], polygons: MeshPolygon[]) {
  const ground = new Ground(polygons);
  let crossing = 0;
  let deepest = 0;
  let walked = 0;
  let shortest = 0;
  for (const [from, to] of pairs) {
    const path = mgrGame.findPath(from, to);
    // slice(1) shifts the list by one, so path[i] is the point before and each pair is one stretch
    // of the way. A path of a single point has no stretch and doesn't count as crossing.
    const depth = Math.max(...path.slice(1).map((point, i) => ground.blocked(path[i], point)));
    if (depth > 0) crossing++;
    deepest = Math.max(deepest, depth);
    walked += lengthOf(path);
    shortest += ground.shortest(from, to);
  }
  // The surplus comes from the totals: 1050 walked where 1000 would do is 5 %, and long ways weigh
  // more.
  return [
    {
      name: '… ways through an obstacle',
      value: crossing,
      unit: 'of 500',
      limit: 0,
      note: `up to ${deepest.toFixed(0)} px`,
    },
    { name: '… longer than the shortest way there is', value: (walked / shortest - 1) * 100, unit: '%' },
  ];
}

export default bench;
