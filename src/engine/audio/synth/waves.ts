/*
 * Builds one period of each tonal wave by adding up sines, and keeps the tables for later tones.
 * Callers share the kept arrays, so they must only read them.
 */
import type { Wave } from './SoundScore';

export const TABLE_SIZE = 2048;

export type TonalWave = Exclude<Wave, 'noise' | 'hiss'>;

/** Strength of the n-th overtone. */
const overtones: Record<TonalWave, (n: number) => number> = {
  sine: (n) => (n === 1 ? 1 : 0),
  triangle: (n) => (n % 2 ? (n % 4 === 1 ? 0.81 : -0.81) / (n * n) : 0),
  square: (n) => (n % 2 ? 1 / n : 0),
  saw: (n) => 0.6 / n,
};

const made = new Map<string, Float32Array>();

/** One swing of a wave, with no overtone above half the sample rate: that would whistle. */
export function waveTable(wave: TonalWave, frequency: number, sampleRate: number): Float32Array {
  const room = Math.max(1, Math.floor(sampleRate / 2 / frequency));
  // Rounded down to a power of two, so that nearby pitches share a table: 440 Hz at a rate of 8000
  // has room for 9 overtones and gets 8.
  const count = wave === 'sine' ? 1 : Math.min(64, 2 ** Math.floor(Math.log2(room)));
  const key = wave + count;
  let table = made.get(key);
  if (!table) {
    table = new Float32Array(TABLE_SIZE);
    for (let n = 1; n <= count; n++) {
      const strength = overtones[wave](n);
      if (!strength) continue;
      for (let i = 0; i < TABLE_SIZE; i++) table[i] += strength * Math.sin((2 * Math.PI * n * i) / TABLE_SIZE);
    }
    made.set(key, table);
  }
  return table;
}
