/*
 * Builds a score of 128 beats from the chords and melodies of HOME. The chord strings pass through
 * strum, bass and pick to become notes, while the melodies are played as written. Tracks meet only
 * through their from beats, which fall on multiples of 32, so the bridge melody at 64 lies over
 * the bridge chords.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';
import { HOME } from './home';

const { verse, bridge, tune, bridgeTune } = HOME;
/**
 * Four sections of 32 beats fill the 128 of the score: a bare chord counts four beats, one marked
 * :2 counts two.
 */
const whole = `${verse} ${verse} ${bridge} ${verse}`;

/** 河畔小日子: a whistle, a ukulele, and the day is good. */
const hub: SoundScore = {
  tempo: 96,
  beats: 128,
  level: 0.4,
  instruments: players('whistle', 'flute', 'ukulele', 'marimba', 'strings', 'bass', 'shaker', 'block', 'musicBox'),
  tracks: [
    { play: 'ukulele', notes: strum(whole, 'x/1 x/.5*0.5 x/.5*0.7 _/.5 x/.5*0.6 x/1*0.8', 62), gain: 0.5 },
    { play: 'bass', notes: bass(whole, 'r/1.5 r/.5*0.6 5/1 r/1*0.7') },
    { play: 'whistle', notes: tune },
    { play: 'whistle', notes: tune, from: 32, gain: 0.85 },
    { play: 'marimba', notes: pick(verse, '3/.5 2/.5 4/.5 2/.5 3/.5 2/.5 4/1', 60), from: 32, gain: 0.4 },
    { play: 'flute', notes: bridgeTune, from: 64 },
    { play: 'strings', notes: strum(bridge, 'x/4', 52), from: 64, gain: 0.8 },
    { play: 'whistle', notes: tune, from: 96 },
    { play: 'musicBox', notes: pick(verse, '1/1 3/1 2/1 4/1', 72), from: 96, gain: 0.35 },
    { play: 'shaker', steps: 'x.o.x.oox.o.x.o.', from: 32, times: 24 },
    { play: 'block', steps: '....x.......x.o.', pitch: 620, from: 64, times: 16, gain: 0.5 },
  ],
};

export default { 'sound/music/hub': hub };
