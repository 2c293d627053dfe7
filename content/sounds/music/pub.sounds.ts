/*
 * Builds a swung score of 128 beats with its own chords and three melodies. Bass and guitar follow
 * the whole chord string, while clarinet and piano share the foreground: clarinet first, piano at
 * 32, clarinet again for the bridge at 64 and for the free part at 96. Once the clarinet is back,
 * the piano turns to chords, taken from the section that sounds at that moment.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';

const verse = 'Gm7 C7 Fmaj7 Dm7 | Gm7 C7 F6 D7';
const bridge = 'Bbmaj7 C7 Am7 Dm7 | Bbmaj7 C7 F6 D7';
/**
 * Each part has eight chords of four beats, so the four parts last 128. Verse and bridge both end
 * on D7, which leads back to the Gm7 of a verse.
 */
const whole = `${verse} ${verse} ${bridge} ${verse}`;

/**
 * The F# in the last bar is the third of D7; a changed last chord needs another note here.
 */
const tune = `D5/1 Bb4/.5 D5/.5 F5/1 D5/1 | E5/1 C5/.5 E5/.5 G5/1 E5/1 | A5/1.5 G5/.5 F5/1 E5/1 | F5/2 D5/1 _/1
  | Bb5/1 A5/.5 G5/.5 F5/1 D5/1 | E5/1 G5/.5 E5/.5 Bb4/1 C5/1 | A4/1 C5/1 E5/1 F5/1 | F#5/2 D5/1 _/1`;
/**
 * Must stay at 32 beats like the bridge; the last bar is one beat of F# and three of rest.
 */
const bridgeTune = `D5/.5 F5/.5 A5/1 F5/2 | E5/.5 G5/.5 Bb5/1 G5/2 | C5/.5 E5/.5 G5/1 E5/1 C5/1 | D5/1 F5/1 A5/2
  | Bb5/1 A5/.5 F5/.5 D5/2 | G5/1 E5/.5 C5/.5 Bb4/2 | A4/1 C5/1 F5/2 | F#5/1 _/3`;
/** after midnight nobody asks for the tune */
const freely = `_/.5 D5/.5 F5/.5 G5/.5 Bb5/1 G5/1 | E5/.5 G5/.5 Bb5/1 G5/.5 E5/.5 C5/1 | A5/1 C6/.5 A5/.5 E5/1 C5/1 | F5/.5 E5/.5 D5/1 A4/2
  | Bb4/.5 D5/.5 F5/.5 A5/.5 G5/2 | E5/1 G5/.5 Bb5/.5 A5/.5 G5/.5 E5/1 | F5/1 A5/.5 C6/.5 D6/1 C6/1 | A5/1 F#5/1 D5/1 _/1`;

/** 老树酒馆: the clarinet player works here on Tuesdays, and stays all week. */
const pub: SoundScore = {
  tempo: 116,
  beats: 128,
  swing: 0.3,
  level: 0.42,
  instruments: players('clarinet', 'piano', 'guitar', 'marimba', 'bass', 'kick', 'brush', 'shaker'),
  tracks: [
    { play: 'bass', notes: bass(whole, 'r/1 5/1*0.8 8/1*0.8 5/1*0.8'), gain: 0.9 },
    { play: 'guitar', notes: strum(whole, '_/1 x/.5 _/.5 _/1 x/.5 _/.5', 53), gain: 0.22 },
    { play: 'clarinet', notes: tune },
    { play: 'piano', notes: tune, from: 32, gain: 0.9 },
    { play: 'marimba', notes: pick(verse, '_/2 4/.5 3/.5 2/1', 60), from: 32, gain: 0.35 },
    { play: 'clarinet', notes: bridgeTune, from: 64 },
    { play: 'piano', notes: strum(bridge, '_/1.5 x/.5 _/1 x/1*0.7', 57), from: 64, gain: 0.4 },
    { play: 'clarinet', notes: freely, from: 96, gain: 0.9 },
    { play: 'piano', notes: strum(verse, '_/1.5 x/.5 _/1 x/1*0.7', 57), from: 96, gain: 0.4 },
    { play: 'brush', steps: '..x...x.', step: 0.5, times: 32, gain: 0.6 },
    { play: 'shaker', steps: 'x.xox.xo', step: 0.5, times: 32, gain: 0.8 },
    { play: 'kick', steps: 'x...x...', step: 0.5, pitch: 52, times: 32, gain: 0.35 },
  ],
};

export default { 'sound/music/pub': pub };
