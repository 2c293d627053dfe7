/*
 * Holds the engine's frame times, first in each pair, against a second number from the same scene:
 * moving nodes may take 1.3 times bare PixiJS, still ones 0.1 ms more than theirs.
 */
import type { Bench } from './bench';
import { openScene } from './page';

const bench: Bench = async ({ sources }) => {
  const { moving, still } = await openScene<{ moving: [number, number]; still: [number, number] }>(
    sources,
    'bench-nodes',
  );
  return [
    {
      name: '5,000 nodes all changing',
      value: moving[0],
      unit: 'ms a frame',
      note: `bare PixiJS ${moving[1].toFixed(2)}`,
    },
    { name: '… compared with bare PixiJS', value: moving[0] / moving[1], unit: 'times', limit: 1.3 },
    { name: '5,000 nodes, nothing changed', value: still[0], unit: 'ms a frame', limit: still[1] + 0.1 },
  ];
};

export default bench;
