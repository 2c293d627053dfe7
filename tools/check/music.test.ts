/*
 * Checks the scores of the music folder for notes that clash and for even loudness. The scores are
 * gathered once and rendered or read anew in each test. Clashes are sought within one piece, while
 * loudness is compared across all of them, so a single odd piece fails the test for the whole set.
 */
import { expect, test } from 'vitest';
import { renderSound, type SoundScore } from '../../src/engine/audio/synth';
import { frequencyOf, readTrack } from '../../src/engine/audio/synth/notes';
import { levelOnPhone } from './phoneSpeaker';

const files = import.meta.glob<Record<string, SoundScore>>('../../content/sounds/music/*.sounds.ts', {
  eager: true,
  import: 'default',
});
const pieces = Object.values(files).flatMap((scores) => Object.entries(scores));
/** loudness needs no treble */
const RATE = 8000;
/** beats that two notes may grate in passing */
const PASSING = 0.9;
const NO_PITCH = ['kick', 'brush', 'shaker', 'block', 'river', 'cricket', 'bird'];

function heldNotes({ tracks = [] }: SoundScore) {
  return tracks
    .filter(({ play }) => !NO_PITCH.includes(play))
    .flatMap((track) =>
      readTrack(track).notes.map(({ at, length, pitch }) => {
        const begin = (track.from ?? 0) + at;
        const name = `${track.play} ${pitch} at ${begin}`;
        // Keys count semitones, so that only their differences matter: 440 Hz gives 105 and 880 Hz
        // gives 117, an octave of twelve.
        return { name, begin, end: begin + length, key: Math.round(12 * Math.log2(frequencyOf(pitch))) };
      }),
    );
}

test.each(pieces)('%s: no two players hold notes that grate', (_name, score) => {
  const notes = heldNotes(score);
  // Notes from beat 0 to 2 and from 1 to 3 share one beat, more than PASSING, and grate if they
  // lie 1 or 13 semitones apart.
  const grating = notes.flatMap((one, i) =>
    notes
      .slice(i + 1)
      .filter(({ key }) => [1, 13].includes(Math.abs(one.key - key)))
      .filter(({ begin, end }) => Math.min(end, one.end) - Math.max(begin, one.begin) > PASSING)
      .map((other) => `${one.name}, ${other.name}`),
  );
  // Without enough notes the next line would hold for want of anything to compare.
  expect(notes.length).toBeGreaterThan(100);
  expect(grating).toEqual([]);
});

test('all pieces are equally loud', () => {
  const loudness = pieces.map(([, score]) => {
    const samples = renderSound(score, RATE);
    return Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length);
  });
  expect(Math.max(...loudness) / Math.min(...loudness)).toBeLessThan(1.2);
  // a phone leaves out the low notes: no piece may live from them alone
  const onPhones = pieces.map(([, score]) => levelOnPhone(renderSound(score, RATE), RATE));
  // These are decibels and are subtracted, where the plain averages above are divided.
  expect(Math.max(...onPhones) - Math.min(...onPhones)).toBeLessThan(3.5);
});
