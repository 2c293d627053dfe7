/*
 * Turns written music into numbers: pitch names into Hz, the text of a track into notes placed in
 * beats, and beats into seconds. Reading a track leaves pitches as they are written, so a wrong
 * name fails only when `frequencyOf` gets it. Tempo and swing come in last, in `secondsAt`.
 */
import type { SoundScore, Track } from './SoundScore';

const SEMITONES: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** "A4" is 440 Hz. */
export function frequencyOf(pitch: string | number): number {
  if (typeof pitch === 'number') return pitch;
  const found = /^([A-G])([#b]?)(-?\d)$/.exec(pitch);
  if (!found) throw new Error(`No such note: ${pitch}`);
  const [, letter, sign, octave] = found;
  // Semitones above C0: A4 is 9 + 48 = 57, the reference below; C4 is 48 and gives 440 * 2 ** (-9
  // / 12), about 261.6 Hz.
  const semitone = SEMITONES[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + Number(octave) * 12;
  return 440 * 2 ** ((semitone - 57) / 12);
}

export interface Note {
  /** in beats */
  at: number;
  length: number;
  strength: number;
  pitch: string | number;
}

/** One round of a track, and how many beats it takes. */
export function readTrack(track: Track): { notes: Note[]; beats: number } {
  return track.steps ? readSteps(track) : readNotes(track.notes ?? '');
}

function readSteps({ steps = '', step = 0.25, pitch = 110 }: Track): { notes: Note[]; beats: number } {
  // Other signs are dropped before counting, so spaces or bars between groups of steps take no
  // time.
  const signs = [...steps].filter((sign) => 'xo.'.includes(sign));
  const notes = signs.flatMap((sign, index) =>
    sign === '.' ? [] : [{ at: index * step, length: step, strength: sign === 'x' ? 1 : 0.5, pitch }],
  );
  return { notes, beats: signs.length * step };
}

function readNotes(text: string): { notes: Note[]; beats: number } {
  const notes: Note[] = [];
  let at = 0;
  let length = 1;
  for (const word of text.split(/[\s|]+/)) {
    if (!word) continue;
    const found = /^([^/*]+)(?:\/([\d.]+))?(?:\*([\d.]+))?$/.exec(word);
    if (!found) throw new Error(`Unreadable note: ${word}`);
    if (found[2]) length = Number(found[2]);
    const strength = found[3] ? Number(found[3]) : 1;
    if (found[1] !== '_') for (const pitch of found[1].split('+')) notes.push({ at, length, strength, pitch });
    at += length;
  }
  return { notes, beats: at };
}

/** Seconds from the beginning; swing lets every second eighth come late. */
export function secondsAt(beat: number, score: SoundScore): number {
  // With swing 0.2 at tempo 120, beat 1.5 counts as 1.6 and sounds at 0.8 s instead of 0.75. The
  // tolerance absorbs rounding in summed lengths.
  const late = score.swing && Math.abs((beat % 1) - 0.5) < 0.01 ? score.swing / 2 : 0;
  return ((beat + late) * 60) / (score.tempo ?? 100);
}
