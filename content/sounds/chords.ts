/** Turns a row of chords into the parts that accompany a tune. "G Em7:2 D/F#:2" holds G for four beats, the others for two. */

const LETTERS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
const NAMES = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];
const KINDS: Record<string, number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  '6': [0, 4, 7, 9],
  '7': [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  m9: [0, 3, 10, 14],
  maj9: [0, 4, 11, 14],
  '9': [0, 4, 10, 14],
  add9: [0, 4, 7, 14],
  sus4: [0, 5, 7],
  m7b5: [0, 3, 6, 10],
  dim: [0, 3, 6, 9],
};

interface Chord {
  bass: number;
  fifth: number;
  /** as heard from below, close to the chord before */
  notes: number[];
  beats: number;
}

function classOf(note: string): number {
  const sharp = note[1] === '#' ? 1 : note[1] === 'b' ? 11 : 0;
  return (LETTERS[note[0]] + sharp) % 12;
}

function nameOf(key: number): string {
  return NAMES[key % 12] + (Math.floor(key / 12) - 1);
}

/** Keys 0 to 127; middle C is 60. */
function readChords(progression: string, lowest: number): Chord[] {
  return progression
    .split(/[\s|]+/)
    .filter(Boolean)
    .map((word) => {
      const found = /^([A-G][#b]?)([^/:]*)(?:\/([A-G][#b]?))?(?::([\d.]+))?$/.exec(word);
      const kind = found && KINDS[found[2]];
      if (!found || !kind) throw new Error(`Unreadable chord: ${word}`);
      const root = classOf(found[1]);
      // close to its major seventh the ground note grates: the bass plays it
      const heard = kind.includes(11) ? kind.slice(1) : kind;
      const notes = heard
        .map((interval) => lowest + ((root + interval - lowest + 1200) % 12))
        .sort((one, other) => one - other);
      return {
        bass: found[3] ? classOf(found[3]) : root,
        fifth: (root + (kind.includes(6) ? 6 : 7)) % 12,
        notes,
        beats: Number(found[4] ?? 4),
      };
    });
}

/** Plays the pattern over each chord, cut off where the chord changes. */
function fill(chords: Chord[], pattern: string, notesFor: (chord: Chord, sign: string) => string): string {
  const steps = pattern.split(/\s+/).map((word) => {
    const found = /^(\w)\/([\d.]+)(\*[\d.]+)?$/.exec(word);
    if (!found) throw new Error(`Unreadable step: ${word}`);
    return { sign: found[1], length: Number(found[2]), strength: found[3] ?? '' };
  });
  const words: string[] = [];
  for (const chord of chords) {
    let at = 0;
    for (let i = 0; at < chord.beats; i++) {
      const { sign, strength, length } = steps[i % steps.length];
      const fits = Math.min(length, chord.beats - at);
      words.push(`${sign === '_' ? '_' : notesFor(chord, sign)}/${fits}${strength}`);
      at += fits;
    }
  }
  return words.join(' ');
}

/** Whole chords in the rhythm of the pattern: "_/1 x/1". */
export function strum(progression: string, pattern: string, lowest = 55): string {
  return fill(readChords(progression, lowest), pattern, (chord) => chord.notes.map(nameOf).join('+'));
}

/** Single notes of the chord, counted from below: "1/.5 3/.5 2/.5"; above the last it goes on an octave higher. */
export function pick(progression: string, pattern: string, lowest = 55): string {
  return fill(readChords(progression, lowest), pattern, ({ notes }, sign) => {
    const index = Number(sign) - 1;
    return nameOf(notes[index % notes.length] + 12 * Math.floor(index / notes.length));
  });
}

/** "r" the ground note, "5" the fifth, "8" the octave. */
export function bass(progression: string, pattern: string): string {
  return fill(readChords(progression, 55), pattern, (chord, sign) => {
    const ground = 36 + ((chord.bass - 36 + 1200) % 12);
    if (sign === '8') return nameOf(ground + 12);
    if (sign === '5') return nameOf(ground + ((chord.fifth - ground + 1200) % 12));
    return nameOf(ground);
  });
}
