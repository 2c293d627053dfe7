/*
 * Builds a score of 96 beats on the melodies and chords of HOME, slower and with one verse less
 * than the hub's. Most voices come from players, but the bird is defined here and spread in beside
 * them. Its calls start at odd places such as 5 and 29, apart from the sections of 32 beats that
 * the other tracks follow.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';
import { HOME } from './home';

const { verse, bridge, tune, bridgeTune } = HOME;
/**
 * Verse at 0, bridge at 32, verse at 64. A track that enters at 32 must be given only bridge and
 * verse, as strings and bass are; with the whole string it would run to 128, past the end.
 */
const whole = `${verse} ${bridge} ${verse}`;

/** 清晨: the same tune before the first coffee. */
const morning: SoundScore = {
  tempo: 82,
  beats: 96,
  level: 0.42,
  roomSize: 1.4,
  instruments: {
    ...players('musicBox', 'flute', 'guitar', 'strings', 'bass', 'shaker'),
    bird: { gain: 0.02, attack: 0.015, decay: 0.05, release: 0.03, slide: [-5, 0.05], room: 0.8 },
  },
  tracks: [
    {
      play: 'guitar',
      notes: pick(whole, '1/.5 3/.5*0.7 2/.5*0.8 3/.5*0.7 4/.5 3/.5*0.7 2/.5*0.8 3/.5*0.7', 52),
      gain: 0.5,
    },
    { play: 'musicBox', notes: tune, gain: 1.1 },
    { play: 'flute', notes: bridgeTune, from: 32, gain: 0.8 },
    { play: 'strings', notes: strum(`${bridge} ${verse}`, 'x/4', 52), from: 32, gain: 0.7 },
    { play: 'flute', notes: tune, from: 64, gain: 0.6 },
    { play: 'musicBox', notes: pick(verse, '3/1 4/1 5/2', 67), from: 64, gain: 0.5 },
    { play: 'bass', notes: bass(`${bridge} ${verse}`, 'r/2 5/1*0.7 r/1*0.7'), from: 32, gain: 0.8 },
    { play: 'bird', steps: 'x.x..x..........', pitch: 2350, from: 5, times: 1 },
    { play: 'bird', steps: 'xx..x.x.........', pitch: 2650, from: 29, times: 1 },
    { play: 'bird', steps: 'x.x..x..........', pitch: 2500, from: 62, times: 1 },
    { play: 'bird', steps: 'x..xx...........', pitch: 2350, from: 91, times: 1 },
    { play: 'shaker', steps: 'o.o.o.o.', from: 64, times: 16, gain: 0.6 },
  ],
};

export default { 'sound/music/morning': morning };
