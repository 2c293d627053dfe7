import type { Bench } from './bench';
import { openScene } from './page';

interface Run {
  /** the game's own work */
  script: number;
  /** handing the picture to the renderer */
  drawing: number;
  rate: number;
  /** a frame with all its drawing, waited for */
  whole: number;
  actors: number;
}

const bench: Bench = async ({ sources }) => {
  const { day, night } = await openScene<{ day: Run; night: Run }>(sources, 'bench-city&size=576x1024');
  return [
    {
      name: 'The whole city by day, script',
      value: day.script + day.drawing,
      unit: 'ms a frame',
      limit: 4,
      note: `${day.actors} actors`,
    },
    // the screen gives 60; a late frame now and then is the machine's
    { name: '… frames a second, drawn in software', value: day.rate, unit: 'fps', limit: 59, least: true },
    { name: '… one frame with all its drawing', value: day.whole, unit: 'ms' },
    { name: '… at night in the rain, script', value: night.script + night.drawing, unit: 'ms a frame', limit: 4 },
    { name: '… at night in the rain, frames a second', value: night.rate, unit: 'fps', limit: 50, least: true },
    { name: '… at night in the rain, one frame with all its drawing', value: night.whole, unit: 'ms' },
  ];
};

export default bench;
