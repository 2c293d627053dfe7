/*
 * Checks the synthesizer by measuring finished samples: upward zero crossings give the pitch, the
 * root mean square gives the loudness. Scores go through `renderSound` as a whole, while the note
 * notation is also read directly. Positions in the samples count at 8000 a second, so 800 of them
 * are 0.1 s.
 */
import { expect, test } from 'vitest';
import { renderSound, type SoundScore } from './synth';
import { frequencyOf, readTrack } from './synth/notes';

const RATE = 8000;

function loudness(samples: Float32Array, from = 0, to = samples.length): number {
  let sum = 0;
  for (let i = from; i < to; i++) sum += samples[i] * samples[i];
  return Math.sqrt(sum / (to - from));
}

/** How often the wave swings in a second. */
function pitchOf(samples: Float32Array, from: number, to: number): number {
  let swings = 0;
  // A plain wave crosses zero upwards once in each swing; for noise the count only tells how
  // bright it is.
  for (let i = from + 1; i < to; i++) if (samples[i - 1] < 0 && samples[i] >= 0) swings++;
  return (swings * RATE) / (to - from);
}

test('an effect has its pitch, its level and no silent end', () => {
  const samples = renderSound({ tones: [{ for: 0.5, pitch: 'A4', release: 0.02 }], roomSize: 0, level: 0.3 }, RATE);
  // 400 to 3600 is 0.4 s, so one swing more or less moves the result by 2.5 Hz; the matcher allows
  // 5.
  expect(pitchOf(samples, 400, 3600)).toBeCloseTo(440, -1);
  expect(Math.max(...samples)).toBeCloseTo(0.3, 1);
  expect(samples.length / RATE).toBeGreaterThan(0.5);
  expect(samples.length / RATE).toBeLessThan(0.7);
});

test('a low-pass and a glide change the tone as told', () => {
  const tone = { for: 0.4, wave: 'noise' as const };
  const score = (cutoff: number): SoundScore => ({ tones: [{ ...tone, cutoff }], roomSize: 0 });
  const swings = (cutoff: number) => pitchOf(renderSound(score(cutoff), RATE), 0, 3000);
  expect(swings(300)).toBeLessThan(swings(2500) / 2);

  const glide = renderSound({ tones: [{ for: 1, pitch: 200, to: 800 }], roomSize: 0 }, RATE);
  // The glide goes by ratio, 200 * 4 ** part: about 230 Hz after the first tenth, and near 696 Hz
  // where the last one begins.
  expect(pitchOf(glide, 0, 800)).toBeLessThan(260);
  expect(pitchOf(glide, 7200, 8000)).toBeGreaterThan(700);
});

test('music lasts exactly its beats, and its end rings on over its beginning', () => {
  const score: SoundScore = {
    tempo: 120,
    beats: 4,
    instruments: { bell: { release: 0.3 } },
    tracks: [{ play: 'bell', notes: '_/3 C5/1' }],
  };
  const samples = renderSound(score, RATE);
  expect(samples).toHaveLength(2 * RATE);
  // The bell is struck at beat 3, which is 1.5 s, and its release runs past the end at 2 s, so the
  // first samples hold its tail.
  expect(loudness(samples, 0, 800)).toBeGreaterThan(0.05);
  expect(loudness(samples, 8000, 11000)).toBeLessThan(loudness(samples, 0, 800) / 4);
  expect(Math.abs(samples[0] - samples[samples.length - 1])).toBeLessThan(0.25);
  expect(renderSound(score, RATE)).toEqual(samples);
});

test('notes are read as written', () => {
  expect(frequencyOf('A4')).toBe(440);
  expect(frequencyOf('Bb3')).toBeCloseTo(frequencyOf('A#3'));
  expect(frequencyOf('C5') / frequencyOf('C4')).toBeCloseTo(2);
  expect(() => frequencyOf('H4')).toThrow('H4');

  const { notes, beats } = readTrack({ play: '', notes: 'C4+E4/2*0.5 | _ G4/.5' });
  // The rest keeps the chord's length of 2, so G4 begins at beat 4; the strength 0.5 is not kept.
  expect(beats).toBe(4.5);
  expect(notes.map(({ at, length, strength, pitch }) => [at, length, strength, pitch])).toEqual([
    [0, 2, 0.5, 'C4'],
    [0, 2, 0.5, 'E4'],
    [4, 0.5, 1, 'G4'],
  ]);
  expect(readTrack({ play: '', steps: 'x..o' }).notes.map((note) => note.at)).toEqual([0, 0.75]);
  expect(() => renderSound({ tracks: [{ play: 'harp', notes: 'C4' }] }, RATE)).toThrow('harp');
});
