/*
 * Reads three runs from one scene and asks for at least 59 frames a second in each. The times for
 * script and drawing only go into the note.
 */
import type { Bench } from './bench';
import { openScene } from './page';

interface Run {
  rate: number;
  /** the game's own work in a frame */
  script: number;
  /** a frame with all its drawing, waited for */
  whole: number;
}

const bench: Bench = async ({ sources }) => {
  const runs = await openScene<Record<'scratch' | 'shake' | 'bid', Run>>(sources, 'bench-luck&size=576x1024');
  // The keys must match those the scene reports, or a figure goes without its name.
  const names = { scratch: 'A finger scratches', shake: 'The drum turns', bid: 'Townsfolk bid' };
  return Object.entries(runs).flatMap(([key, { rate, script, whole }]) => {
    const name = names[key as keyof typeof names];
    const note = `script ${script.toFixed(1)} ms, all drawing ${whole.toFixed(1)} ms a frame`;
    return [{ name: `${name}, drawn in software`, value: rate, unit: 'fps', limit: 59, least: true, note }];
  });
};

export default bench;
