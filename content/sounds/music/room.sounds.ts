/*
 * Builds a lightly swung score of 96 beats in three sections, with its own chords and melodies.
 * Piano, bass, kick and brush run through, and the melody moves from the marimba in the first
 * section to the music box in the second. The last section has strings and a picked piano over the
 * rest chords.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';

const verse = 'Fmaj7 Em7b5:2 A7:2 Dm9 Cm7:2 F7:2 | Bbmaj7 Am7:2 D7:2 Gm7 C9';
const rest = 'Bbmaj7 Am7 Gm7 Fmaj7 | Bbmaj7 Am7:2 D7:2 Gm7 C9';
const whole = `${verse} ${verse} ${rest}`;

/**
 * Follows the chords within the bar: in the second, D and Bb belong to Em7b5 and the C# to A7.
 * Change the two together.
 */
const tune = `A4/1.5 C5/.5 E5/2 | D5/1 Bb4/1 C#5/2 | D5/1.5 F5/.5 E5/1 A4/1 | G4/1 Bb4/1 A4/2
  | D5/1.5 F5/.5 A5/2 | G5/1 E5/1 F#5/2 | Bb4/1 D5/1 A5/1 G5/1 | E5/1 D5/1 C5/2`;
/**
 * The empty bars count too: with them it lasts 32 beats and ends where the tune begins.
 */
const answer = `_/2 C5/.5 A4/.5 E4/1 | _/4 | _/2 F5/.5 E5/.5 C5/1 | _/4 | _/2 A4/.5 D5/.5 F5/1 | _/4 | D5/1 Bb4/1 G4/2 | _/4`;

/** 小屋: a kettle, a lamp, nothing to do. */
const room: SoundScore = {
  tempo: 74,
  beats: 96,
  swing: 0.2,
  level: 0.4,
  roomSize: 1.2,
  instruments: players('piano', 'musicBox', 'marimba', 'strings', 'bass', 'kick', 'brush', 'shaker'),
  tracks: [
    { play: 'piano', notes: strum(whole, 'x/1.5 x/.5*0.5 _/1 x/1*0.6', 53), gain: 0.55 },
    { play: 'bass', notes: bass(whole, 'r/1.5 _/.5 5/1*0.7 r/1*0.6'), gain: 0.5 },
    { play: 'marimba', notes: answer, gain: 0.95 },
    { play: 'musicBox', notes: tune, from: 32, gain: 1.2 },
    { play: 'strings', notes: strum(rest, 'x/4', 53), from: 64, gain: 0.6 },
    { play: 'piano', notes: pick(rest, '_/1 4/.5 5/.5 6/2*0.8', 60), from: 64, gain: 0.7 },
    { play: 'kick', steps: 'x.....o.x.......', pitch: 50, times: 24, gain: 0.3 },
    { play: 'brush', steps: '....x.......x...', times: 24, gain: 0.3 },
    { play: 'shaker', steps: 'o.o.o.o.', from: 32, times: 32, gain: 0.5 },
  ],
};

export default { 'sound/music/room': room };
