/*
 * Compares the counts that a scene page reports before and after its run and turns each difference
 * into a figure. Nodes, textures and listeners may not grow at all, while memory has 2 MB of room.
 */
import type { Bench } from './bench';
import { openScene } from './page';

interface Counts {
  nodes: number;
  textures: number;
  listeners: number;
  megabytes: number;
}

const bench: Bench = async ({ sources }) => {
  // The first flag gives scripts a gc function, the second makes the page's memory numbers precise
  // instead of rounded.
  const { screens, before, after } = await openScene<{ screens: number; before: Counts; after: Counts }>(
    sources,
    'bench-screens',
    { flags: ['--js-flags=--expose-gc', '--enable-precise-memory-info'], allowed: [/./] },
  );
  return [
    {
      name: 'ten minutes of opening and closing screens: nodes',
      value: after.nodes - before.nodes,
      unit: 'more',
      limit: 0,
      note: `${screens} different screens`,
    },
    { name: '… textures', value: after.textures - before.textures, unit: 'more', limit: 0 },
    { name: '… listeners', value: after.listeners - before.listeners, unit: 'more', limit: 0 },
    { name: '… memory', value: after.megabytes - before.megabytes, unit: 'MB more', limit: 2 },
  ];
};

export default bench;
