/*
 * Builds a score of 96 beats on chords and melodies of its own, one verse played three times. The
 * music box has the tune in the first and last round and the whistle takes the lower melody
 * between them. The cricket's 11 rounds of 8 beats start at 3 and end at 91; a twelfth would pass
 * the end.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';

const verse = 'Gmaj7 Em7 Cmaj9 D6 | Gmaj7 Bm7 Cmaj9 D:2 D7:2';
const whole = `${verse} ${verse} ${verse}`;

const tune = `D5/2 B4/1 A4/1 | G4/3 _/1 | E5/2 D5/1 B4/1 | A4/3 _/1
  | D5/2 G5/1 F#5/1 | D5/3 _/1 | E5/1 D5/1 B4/1 G4/1 | A4/2 F#4/2`;
/**
 * Eight bars of four beats, as long as the tune, so it fills the middle round from 32 to 64
 * exactly.
 */
const lower = `B4/2 D5/2 | G4/3 _/1 | G4/2 E4/1 D4/1 | F#4/3 _/1 | B4/2 D5/2 | A4/3 _/1 | G4/2 B4/2 | A4/3 _/1`;

/** 晚风: one window after the other goes dark. */
const night: SoundScore = {
  tempo: 62,
  beats: 96,
  level: 0.385,
  roomSize: 2,
  instruments: players('musicBox', 'whistle', 'guitar', 'piano', 'strings', 'bass', 'river', 'cricket'),
  tracks: [
    { play: 'river', notes: 'C4/8', times: 12, gain: 0.7 },
    { play: 'strings', notes: strum(whole, 'x/4', 54), gain: 0.9 },
    { play: 'bass', notes: bass(whole, 'r/4'), gain: 0.42 },
    { play: 'musicBox', notes: tune, gain: 1.4 },
    { play: 'guitar', notes: pick(verse, '1/1 2/1*0.7 3/1*0.8 2/1*0.6', 52), from: 32, gain: 0.6 },
    { play: 'whistle', notes: lower, from: 32, gain: 0.7 },
    { play: 'piano', notes: pick(verse, '1/.5 2/.5 3/.5 4/.5 5/2', 55), from: 64, gain: 0.5 },
    { play: 'musicBox', notes: tune, from: 64, gain: 1.1 },
    { play: 'cricket', steps: 'xx.xx...........................', pitch: 2900, from: 3, times: 11 },
  ],
};

export default { 'sound/music/night': night };
