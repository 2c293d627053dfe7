/*
 * Opens the scene bench-actors and turns what it measured by day and by night into six lines of
 * the bench. Only script time and frame rate by day have a limit; the rest are just reported.
 */
import type { Bench } from './bench';
import { openScene } from './page';

/**
 * passed on unconverted, so the scene has to give milliseconds, and frames a second for the rate
 */
interface Run {
  script: number;
  rate: number;
  /** a frame with all its drawing */
  whole: number;
}

const bench: Bench = async ({ sources }) => {
  const { day, night } = await openScene<{ day: Run; night: Run }>(sources, 'bench-actors');
  return [
    { name: '300 actors of ten parts in a 4,096 pixel city, script', value: day.script, unit: 'ms a frame', limit: 2 },
    // the screen gives 60; a late frame now and then is the machine's
    { name: '… frames a second, drawn in software', value: day.rate, unit: 'fps', limit: 59, least: true },
    { name: '… one frame with all its drawing', value: day.whole, unit: 'ms' },
    { name: '… at night with 32 lamps, script', value: night.script, unit: 'ms a frame' },
    { name: '… at night, frames a second', value: night.rate, unit: 'fps' },
    { name: '… at night, one frame with all its drawing', value: night.whole, unit: 'ms' },
  ];
};

export default bench;
