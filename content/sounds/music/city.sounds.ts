/*
 * Writes the city's music as a score of 160 beats in five sections of 32. The chords are spelt
 * once, and `strum`, `pick` and `bass` derive the accompaniment from them, while the melodies are
 * written out by hand. Tracks enter by `from` at 32, 64, 96 or 128, so a section that changed its
 * length would push the chords out of step with the tunes.
 */
import type { SoundScore } from '../../../src/engine/audio/synth';
import { players } from '../band';
import { bass, pick, strum } from '../chords';

/**
 * 32 beats: seven chords of four beats and two of two.
 */
const verse = 'C Am7 Dm7 G7 | C Am7 Dm7:2 G7:2 C';
const bridge = 'F G Em7 Am7 | F G C Dm7:2 G7:2';
const rest = 'Fmaj7 Em7 Dm7 Cmaj7 | Fmaj7 Em7 Dm7 G7';
/**
 * The verse stands at 0, 32 and 96, the bridge at 64 and the rest at 128.
 */
const whole = `${verse} ${verse} ${bridge} ${verse} ${rest}`;

/**
 * As long as the verse, and played each time it comes round: by marimba, then clarinet, then
 * guitar with a quiet marimba.
 */
const tune = `E5/.5 G5/.5 A5/1 G5/.5 E5/.5 D5/1 | C5/.5 D5/.5 E5/1 A4/2 | D5/.5 E5/.5 F5/1 E5/.5 D5/.5 C5/1 | D5/2 B4/1 G4/1
  | E5/.5 G5/.5 A5/1 G5/.5 E5/.5 D5/1 | C5/.5 E5/.5 A5/1 G5/2 | F5/.5 E5/.5 D5/1 B4/.5 C5/.5 D5/1 | C5/3 _/1`;
const bridgeTune = `A5/1 A5/.5 G5/.5 F5/1 A5/1 | G5/1.5 F5/.5 D5/2 | G5/1 G5/.5 E5/.5 D5/1 G5/1 | E5/3 _/1
  | F5/.5 G5/.5 A5/1 A5/.5 G5/.5 F5/1 | D5/1 G5/1 F5/1 D5/1 | E5/1.5 D5/.5 C5/1 E5/1 | D5/1 F5/1 D5/1 B4/1`;
/** slowly, above the tune's third time */
const above = `C6/3 B5/1 | A5/3 G5/1 | A5/3 F5/1 | G5/3 _/1 | C6/3 D6/1 | E6/2 C6/2 | A5/2 B5/2 | C6/3 _/1`;
/**
 * The gaps are meant: in the first bar the marimba rests for two beats, and there the clarinet
 * answers with E5 and C5.
 */
const calls =
  'A4/1 C5/1 _/2 | G4/1 B4/1 _/2 | F4/1 A4/1 C5/2 | E5/2 _/2 | A5/.5 G5/.5 E5/1 _/2 | G5/.5 E5/.5 D5/1 _/2 | F5/1 E5/1 D5/1 C5/1 | B4/2 _/2';

/** 晴天街: shop doors open, somebody carries a watermelon home. */
const city: SoundScore = {
  tempo: 106,
  beats: 160,
  swing: 0.14,
  level: 0.42,
  instruments: players(
    'marimba',
    'clarinet',
    'flute',
    'whistle',
    'ukulele',
    'guitar',
    'bass',
    'kick',
    'brush',
    'shaker',
  ),
  tracks: [
    { play: 'ukulele', notes: strum(whole, '_/1 x/.5 _/.5 _/1 x/.5*0.8 x/.5*0.5', 62), gain: 0.38 },
    { play: 'bass', notes: bass(whole, 'r/1 _/1 5/1 _/.5 r/.5*0.6') },
    { play: 'marimba', notes: tune, gain: 0.8 },
    { play: 'clarinet', notes: tune, from: 32 },
    { play: 'marimba', notes: pick(verse, '_/1 3/.5 4/.5 _/1 4/.5 3/.5', 60), from: 32, gain: 0.4 },
    { play: 'flute', notes: bridgeTune, from: 64, gain: 0.8 },
    { play: 'guitar', notes: pick(bridge, '1/.5 2/.5 3/.5 2/.5', 55), from: 64, gain: 0.35 },
    { play: 'guitar', notes: tune, from: 96, gain: 1.1 },
    { play: 'marimba', notes: tune, from: 96, gain: 0.35 },
    { play: 'whistle', notes: above, from: 96, gain: 0.4 },
    { play: 'marimba', notes: calls, from: 128, gain: 0.7 },
    {
      play: 'clarinet',
      notes: '_/2 E5/1 C5/1 | _/2 D5/1 B4/1 | _/4 | _/2 G4/1 B4/1 | _/4 | _/4 | _/4 | _/2 G4/2',
      from: 128,
      gain: 0.6,
    },
    { play: 'kick', steps: 'x.......x.......', pitch: 52, from: 32, times: 24, gain: 0.6 },
    { play: 'brush', steps: '....x.......x..o', from: 32, times: 24, gain: 0.7 },
    { play: 'shaker', steps: 'o.x.o.x.', times: 80, gain: 0.7 },
  ],
};

export default { 'sound/music/city': city };
