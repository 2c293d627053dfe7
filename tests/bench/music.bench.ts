import hub from '../../content/sounds/music/hub.sounds';
import { renderSound } from '../../src/engine/audio/synth';
import type { Bench } from './bench';

const SAMPLE_RATE = 32000;

/** Music is made on the player's device: a phone ten times slower still has it within some seconds. */
const bench: Bench = async () => {
  const make = () => {
    const start = performance.now();
    const samples = renderSound(hub['sound/music/hub'], SAMPLE_RATE);
    return samples.length / SAMPLE_RATE / ((performance.now() - start) / 1000);
  };
  make();
  return [{ name: 'making music', value: make(), unit: 'seconds of music a second', limit: 50, least: true }];
};

export default bench;
