/*
 * Builds a score of 120 beats in three-four time with its own chords and melodies. The chords are
 * written bare and get their length from waltz before strum, bass and pick turn them into notes.
 * Patterns must add up to three beats as well, such as 2 + 1 for the bass.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';

/**
 * Appends :3 to each run of characters that is neither space nor bar line, so 'D Bm7 |' becomes
 * 'D:3 Bm7:3 |'. Give it bare chords only: 'C:2' would become 'C:2:3'.
 */
const waltz = (chords: string) => chords.replace(/[^\s|]+/g, '$&:3');
const verse = waltz('D Bm7 G A7 | D F#m7 G A7 | D Bm7 G A7 | G A7 D D');
const bridge = waltz('G F#m7 Em7 D | G F#m7 Em7 A7');
/**
 * 48 + 24 + 48 beats, which is why the bridge tracks start at 48 and the second verse at 72.
 */
const whole = `${verse} ${bridge} ${verse}`;

const tune = `F#5/2 A5/1 | B5/2 A5/1 | G5/1 F#5/1 D5/1 | E5/3 | F#5/2 D5/1 | C#5/1 E5/1 A5/1 | B4/1 D5/1 G5/1 | E5/2 C#5/1
  | F#5/2 A5/1 | B5/1 A5/1 F#5/1 | G5/2 B5/1 | A5/3 | B5/1 A5/1 G5/1 | E5/1 F#5/1 G5/1 | F#5/1 E5/1 D5/1 | D5/2 _/1`;
const bridgeTune =
  'B4/2 D5/1 | C#5/2 A4/1 | G4/1 B4/1 E5/1 | D5/3 | B4/1 D5/1 G5/1 | F#5/2 C#5/1 | E5/1 D5/1 B4/1 | C#5/3';

/** 慢慢流: a waltz for those who look at the water. */
const river: SoundScore = {
  tempo: 98,
  beats: 120,
  level: 0.38,
  roomSize: 1.5,
  instruments: players('flute', 'musicBox', 'guitar', 'strings', 'bass', 'shaker', 'river'),
  tracks: [
    { play: 'river', notes: 'C4/12 C4/12', times: 5 },
    { play: 'guitar', notes: pick(whole, '1/.5 2/.5*0.7 3/.5*0.8 4/.5*0.8 3/.5*0.7 2/.5*0.6', 50), gain: 0.6 },
    { play: 'bass', notes: bass(whole, 'r/2 5/1*0.5'), gain: 0.9 },
    { play: 'flute', notes: tune, gain: 0.85 },
    { play: 'musicBox', notes: bridgeTune, from: 48, gain: 1 },
    { play: 'strings', notes: strum(`${bridge} ${verse}`, 'x/3', 50), from: 48, gain: 0.7 },
    { play: 'flute', notes: tune, from: 72, gain: 0.7 },
    { play: 'musicBox', notes: pick(verse, '_/1 4/1 5/1', 62), from: 72, gain: 0.45 },
    { play: 'shaker', steps: '..o.o.', step: 0.5, from: 48, times: 24, gain: 0.65 },
  ],
};

export default { 'sound/music/river': river };
