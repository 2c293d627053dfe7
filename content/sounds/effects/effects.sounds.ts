/*
 * Describes the short sounds of the game as scores for the synthesiser, keyed by path. A few
 * half-finished tones, such as `bell` and `wood`, hold the character of a sound; each effect
 * spreads one into its tones and adds pitch, start and length, and whatever is written after the
 * spread wins. `run` and `ratchet` lay out rows of tones, `effect` wraps them into a pair of path
 * and score, and the export turns the pairs into one object.
 */
import type { SoundScore, Tone } from '../../../src/engine/audio/synth';

/**
 * Sets neither pitch nor length, which come from the caller. Most callers also replace `decay`:
 * 0.12 for a message, 0.5 for the door bell.
 */
const bell = { decay: 0.25, release: 0.12, fm: [3.98, 0.5, 0.08], room: 0.35 } satisfies Partial<Tone>;
/**
 * The dry click behind buttons, chess pieces, hammer and reel; its decay of 0.04 is over almost at
 * once.
 */
const wood = { attack: 0.001, decay: 0.04, release: 0.03, fm: [2.4, 0.7, 0.02], room: 0.2 } satisfies Partial<Tone>;
/**
 * Used at low pitches, from 85 to 180. Each effect that has it also has a higher tone, so that
 * something is left on a loudspeaker without bass.
 */
const thud = { attack: 0.002, decay: 0.07, release: 0.04, slide: [16, 0.04], room: 0.1 } satisfies Partial<Tone>;
/**
 * Noise has no pitch, so the callers shape it by `cutoff` instead. `satisfies` keeps 'noise' as
 * that exact word; a plain constant would widen it to string, which is why the mapped tones
 * further down write `as const`.
 */
const splash = { wave: 'noise', attack: 0.01, decay: 0.16, release: 0.12, room: 0.3 } satisfies Partial<Tone>;

/** for what goes on: repeated after as many seconds without a gap, and without a room that rings on */
const repeated = (seconds: number): SoundScore => ({ tempo: 60, beats: seconds, roomSize: 0 });
/**
 * Both the length of the belt's tones and the length of its round, so the end of one round meets
 * the start of the next.
 */
const BELT = 2.6;
/**
 * Short attack and release keep the seam between two rounds brief without a hard click.
 */
const running = { for: BELT, attack: 0.01, release: 0.01 } satisfies Partial<Tone>;

/** Notes one after the other. */
function run(pitches: string, gap: number, sound: Partial<Tone>, length = gap * 1.5): Tone[] {
  // Without a `length` each note lasts half a gap longer than the gap and so runs into the next:
  // 'G5 C6' with 0.08 starts at 0 and 0.08, and each note lasts 0.12. `sound` is spread first, so
  // its own start, length or pitch would be overwritten. The pitches must be parted by exactly one
  // space, as two would yield an empty pitch.
  return pitches.split(' ').map((pitch, index) => ({ ...sound, at: index * gap, for: length, pitch }));
}

/**
 * `more` comes last and replaces the defaults: `task` keeps room 0.35 and level 0.4, `heart` sets
 * 1 and 0.3. The declared return type makes this a pair, which `Object.fromEntries` needs.
 */
function effect(name: string, tones: Tone[], more: SoundScore = {}): [string, SoundScore] {
  return [`sound/effect/${name}`, { tones, roomSize: 0.35, level: 0.4, ...more }];
}

/** the reel, by the clicks that it turns */
function ratchet(clicks: number): Tone[] {
  // Each click is 14 higher than the one before, so the reel seems to tighten. Eleven clicks end
  // at 0.55 with pitch 920, three end at 0.11 with 808.
  return Array.from({ length: clicks }, (_, i) => ({
    ...wood,
    at: i * 0.055,
    for: 0.02,
    pitch: 780 + i * 14,
    gain: 0.6,
  }));
}

/** The notes of the chorus, from low to high. */
const SCALE = ['C5', 'D5', 'E5', 'G5', 'A5', 'C6', 'D6', 'E6'];
/** on a phone, which plays high notes better */
const EQUALLY_LOUD = [0.3, 0.27, 0.25, 0.22, 0.21, 0.21, 0.2, 0.2];
/**
 * Sings the chorus notes and the wrong note. `SCALE` and `EQUALLY_LOUD` are matched by position,
 * so they must stay equally long: `note1` is C5 at 0.3, `note8` is E6 at 0.2. A pitch without a
 * partner would pass an undefined level over the default. In `wrongNote` two voices a semitone
 * apart slide down together and stay a semitone apart, which keeps it harsh.
 */
const voice = {
  wave: 'triangle',
  attack: 0.03,
  decay: 0.5,
  sustain: 0.7,
  release: 0.12,
  vibrato: [5.2, 0.18],
  slide: [-1, 0.06],
  cutoff: 3600,
  room: 0.5,
} satisfies Partial<Tone>;

/**
 * A name used twice would keep its last score. What sounds random is computed, so it is the same
 * every time: the balls take pitches 480, 577, 674, 511 and so on from a remainder. In `applause`
 * the remainder scatters 90 claps, and the power 1.3 draws them towards the start, so the clapping
 * thins out before 1.9. The repeated sounds end inside their round: the last scratch starts at
 * 0.45 and lasts 0.08, within 0.56.
 */
export default Object.fromEntries([
  // the interface
  effect(
    'click',
    [
      { ...wood, for: 0.03, pitch: 660 },
      { ...wood, at: 0.012, for: 0.03, pitch: 880, gain: 0.4 },
    ],
    { level: 0.26 },
  ),
  effect('open', [{ for: 0.09, pitch: 520, to: 780, decay: 0.08, room: 0.2 }], { level: 0.22 }),
  effect('close', [{ for: 0.08, pitch: 740, to: 500, decay: 0.07, room: 0.2 }], { level: 0.2 }),
  effect('ok', run('G5 C6', 0.08, bell), { level: 0.22 }),
  effect('wrong', run('C5 B4', 0.11, { wave: 'triangle', decay: 0.12, cutoff: 2800, room: 0.2 }), { level: 0.34 }),
  effect('words', run('G5 E5 A5', 0.07, { ...wood, gain: 0.8 }, 0.03), { level: 0.12 }),
  effect('tip', [{ ...bell, for: 0.08, pitch: 'E5' }], { level: 0.24 }),

  // what one gets
  effect('coin', run('A5 E6', 0.07, { ...bell, decay: 0.16 }, 0.12), { level: 0.32 }),
  effect('coins', run('A5 E6 D6 E6 G6', 0.055, { ...bell, decay: 0.14 }, 0.1), { level: 0.32 }),
  effect('gotItem', run('C5 E5 G5 C6', 0.075, { ...bell, decay: 0.3 }, 0.16), { level: 0.4 }),
  effect(
    'levelUp',
    [
      ...run('G4 C5 E5 G5', 0.1, { ...bell, decay: 0.35 }, 0.2),
      ...['C5', 'E5', 'G5', 'C6'].map((pitch) => ({ ...bell, at: 0.42, for: 0.5, pitch, decay: 0.5, gain: 0.6 })),
    ],
    { level: 0.46 },
  ),
  effect('task', run('E5 G5 A5 D6', 0.09, { ...bell, decay: 0.3 }, 0.2)),
  effect(
    'heart',
    run('G5 D6 E6', 0.11, { attack: 0.02, decay: 0.35, release: 0.2, vibrato: [6, 0.2], room: 0.6 }, 0.3),
    {
      roomSize: 1,
      level: 0.3,
    },
  ),
  effect('lose', run('G5 F5 D5 B4', 0.17, { wave: 'triangle', decay: 0.25, cutoff: 2400, room: 0.4 }, 0.22)),

  // the phone
  effect('message', run('D6 A5', 0.09, { ...bell, decay: 0.12 }, 0.08), { level: 0.28 }),
  effect(
    'ring',
    [0, 0.5, 1.6, 2.1].flatMap((start) =>
      run('E5 G5 B5 G5', 0.1, { ...bell, decay: 0.16, room: 0.2 }, 0.09).map((tone) => ({
        ...tone,
        at: start + (tone.at ?? 0),
      })),
    ),
    { level: 0.36 },
  ),

  // in the street
  effect(
    'take',
    [
      { ...thud, for: 0.05, pitch: 180, gain: 0.6 },
      { for: 0.08, at: 0.03, pitch: 520, to: 940, decay: 0.08 },
    ],
    { level: 0.32 },
  ),
  effect(
    'eat',
    [0, 0.16, 0.34].map((at) => ({ wave: 'noise' as const, at, for: 0.04, decay: 0.03, cutoff: 1900, release: 0.02 })),
  ),
  effect('door', [
    { wave: 'noise', for: 0.09, attack: 0.03, cutoff: 700, gain: 0.5 },
    { ...thud, at: 0.12, for: 0.1, pitch: 95 },
    // the latch: the only part that a phone can play
    { ...wood, for: 0.03, pitch: 1250, gain: 0.8 },
    { ...wood, at: 0.12, for: 0.05, pitch: 720 },
  ]),
  effect('doorBell', run('E5 C5', 0.28, { ...bell, decay: 0.5 }, 0.4), { roomSize: 0.8, level: 0.3 }),
  effect('step', [{ wave: 'noise', for: 0.03, decay: 0.02, cutoff: 2200, release: 0.015 }], { level: 0.15 }),
  effect(
    'leaves',
    [0, 0.09, 0.2, 0.33].map((at) => ({
      wave: 'noise' as const,
      at,
      for: 0.07,
      attack: 0.03,
      decay: 0.05,
      cutoff: 3000,
      room: 0.2,
    })),
    {
      level: 0.26,
    },
  ),
  effect(
    'horn',
    [
      { wave: 'square', for: 0.22, pitch: 'F4', cutoff: 1100, gain: 0.6 },
      { wave: 'square', for: 0.22, pitch: 'A4', cutoff: 1100, gain: 0.5 },
    ],
    {
      level: 0.3,
    },
  ),
  effect('bicycle', run('A6 A6', 0.13, { ...bell, decay: 0.2, cutoff: 3800 }, 0.1), { level: 0.22 }),
  effect(
    'cat',
    [
      {
        wave: 'saw',
        for: 0.42,
        attack: 0.07,
        pitch: 560,
        to: 390,
        cutoff: 1500,
        vibrato: [7, 0.3],
        decay: 0.4,
        sustain: 0.4,
      },
    ],
    {
      level: 0.26,
    },
  ),
  effect('box', [
    { ...thud, for: 0.08, pitch: 120, gain: 0.6 },
    { ...wood, at: 0.08, for: 0.05, pitch: 560 },
    { ...wood, at: 0.15, for: 0.05, pitch: 780 },
  ]),
  effect(
    'camera',
    [
      { wave: 'noise', for: 0.02, decay: 0.015, cutoff: 3000 },
      { ...wood, at: 0.06, for: 0.03, pitch: 500 },
    ],
    { level: 0.3 },
  ),

  // games
  effect('chessTake', [
    { ...wood, for: 0.05, pitch: 560 },
    { ...wood, at: 0.045, for: 0.05, pitch: 980, gain: 0.9 },
    { ...thud, at: 0.045, for: 0.08, pitch: 110, gain: 0.5 },
  ]),
  effect('chessMove', [{ ...wood, for: 0.05, pitch: 640 }], { level: 0.3 }),
  effect(
    'scratch',
    [0, 0.11, 0.23, 0.33, 0.45].map((at) => ({
      wave: 'noise' as const,
      at,
      for: 0.08,
      attack: 0.02,
      release: 0.01,
      cutoff: 2400,
      cutoffTo: 1500,
    })),
    { ...repeated(0.56), level: 0.2 },
  ),
  effect(
    'balls',
    [0, 0.08, 0.15, 0.26, 0.33, 0.44, 0.55, 0.62].map((at, index) => ({
      ...wood,
      at,
      for: 0.03,
      pitch: 480 + ((index * 97) % 260),
      release: 0.012,
    })),
    { ...repeated(0.73), level: 0.17 },
  ),
  effect('hammer', [
    { ...wood, for: 0.05, pitch: 840, decay: 0.07 },
    { ...wood, for: 0.06, pitch: 520, decay: 0.07 },
    { ...thud, for: 0.1, pitch: 85, gain: 0.5 },
  ]),
  effect(
    'saw',
    [
      { wave: 'noise', for: 0.8, attack: 0.1, cutoff: 900, cutoffTo: 1900, release: 0.03 },
      { wave: 'saw', for: 0.8, attack: 0.1, pitch: 420, to: 600, cutoff: 1800, release: 0.03, gain: 0.3 },
    ],
    {
      level: 0.26,
      roomSize: 0,
    },
  ),
  effect('scanner', [{ for: 0.09, pitch: 1150, attack: 0.005, gain: 0.6 }], { level: 0.2 }),
  effect('alarm', run('A4 E4 A4 E4', 0.14, { wave: 'square', cutoff: 1200, decay: 0.3 }, 0.12), { level: 0.26 }),
  effect(
    'hit',
    [
      { ...thud, for: 0.09, pitch: 120, gain: 0.6 },
      { ...wood, for: 0.05, pitch: 760 },
      { wave: 'noise', for: 0.05, decay: 0.04, cutoff: 2600 },
    ],
    { level: 0.5 },
  ),
  effect('bid', run('C5 F5', 0.07, wood, 0.05), { level: 0.34 }),
  effect(
    'belt',
    [
      { ...running, wave: 'triangle', pitch: 75, cutoff: 420 },
      // what a phone's loudspeaker can tell of it
      { ...running, wave: 'triangle', pitch: 600, gain: 0.7 },
      { ...running, wave: 'noise', cutoff: 1400, gain: 0.5 },
    ],
    { ...repeated(BELT), level: 0.16 },
  ),
  // many hands, none of them in time
  effect(
    'applause',
    Array.from({ length: 90 }, (_, i) => ({
      wave: 'noise' as const,
      at: ((i * 0.618) % 1) ** 1.3 * 1.9,
      for: 0.02,
      attack: 0.001,
      decay: 0.025,
      release: 0.03,
      cutoff: 1500 + ((i * 37) % 11) * 160,
      gain: 0.5 + ((i * 7) % 5) * 0.1,
      room: 0.4,
    })),
    { level: 0.3 },
  ),

  // fishing
  effect('reel', ratchet(11), { level: 0.26 }),
  effect('pull', ratchet(3), { level: 0.26 }),
  effect(
    'splash',
    [
      { ...splash, for: 0.08, cutoff: 3200, cutoffTo: 1200 },
      { for: 0.1, at: 0.05, pitch: 400, to: 690, decay: 0.07, gain: 0.4 },
    ],
    { level: 0.28 },
  ),
  effect(
    'bite',
    [
      { for: 0.06, pitch: 360, to: 620, decay: 0.05 },
      { for: 0.06, at: 0.14, pitch: 380, to: 680, decay: 0.05 },
    ],
    { level: 0.36 },
  ),
  effect(
    'emptyRod',
    [
      { ...splash, for: 0.06, cutoff: 1500, gain: 0.6 },
      ...run('E5 Eb5 D5', 0.2, { wave: 'triangle', decay: 0.16, cutoff: 2200, room: 0.3 }).map((tone) => ({
        ...tone,
        at: 0.2 + (tone.at ?? 0),
      })),
    ],
    {
      level: 0.34,
    },
  ),
  effect(
    'cast',
    [
      { wave: 'noise', for: 0.26, attack: 0.12, cutoff: 700, cutoffTo: 2600, release: 0.05, gain: 0.6 },
      { ...splash, at: 0.48, for: 0.05, cutoff: 1900 },
    ],
    { level: 0.28 },
  ),

  // the chorus
  ...SCALE.map((pitch, index) =>
    effect(`note${index + 1}`, [{ ...voice, for: 0.42, pitch }], { roomSize: 0.8, level: EQUALLY_LOUD[index] }),
  ),
  effect(
    'wrongNote',
    [
      { ...voice, for: 0.3, pitch: 'Eb5', to: 554, gain: 0.6 },
      { ...voice, for: 0.3, pitch: 'D5', to: 523, gain: 0.6 },
    ],
    { level: 0.32 },
  ),
]);
