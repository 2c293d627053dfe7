/** Noise is dull like wind, hiss bright like a shaker. */
export type Wave = 'sine' | 'triangle' | 'square' | 'saw' | 'noise' | 'hiss';

/** How a tone sounds. All times in seconds. */
export interface Instrument {
  /** 'sine' when left out */
  wave?: Wave;
  gain?: number;
  attack?: number;
  /** how fast it fades towards `sustain` while it is held; 0 when left out: it stays at full strength */
  decay?: number;
  sustain?: number;
  /** how fast it fades when it is let go */
  release?: number;
  /** colours the tone like a bell or an electric piano: frequency ratio, depth, seconds in which the colour fades */
  fm?: [ratio: number, depth: number, fade: number];
  vibrato?: [hz: number, semitones: number];
  /** begins this far off and slides to its pitch: drums fall, voices scoop up */
  slide?: [semitones: number, seconds: number];
  /** low-pass in Hz, and where it has moved to at the end of the tone */
  cutoff?: number;
  cutoffTo?: number;
  /** part of the tone that goes into the room, 0 to 1 */
  room?: number;
}

/** A single tone of an effect. */
export interface Tone extends Instrument {
  at?: number;
  /** seconds until it is let go */
  for: number;
  /** note ("C5", "F#4") or Hz; noise needs none */
  pitch?: string | number;
  /** Hz to which it glides */
  to?: number;
}

/** A part of a piece of music. */
export interface Track {
  /** name of an instrument of the score */
  play: string;
  /**
   * "C4 E4/2 _ G4+B4/1*0.6": pitch or chord, "/" length in beats (kept for the next), "*" strength, "_" a rest;
   * "|" only helps the eye.
   */
  notes?: string;
  /** "x..o": one sign for each step, x strong, o soft, "." none */
  steps?: string;
  /** beats of a step, a quarter when left out */
  step?: number;
  /** pitch of the steps, for drums */
  pitch?: string | number;
  /** beat on which it begins */
  from?: number;
  /** how often it is played */
  times?: number;
  gain?: number;
}

/** Everything needed to make a sound: a few tones for an effect, or tracks for music. */
export interface SoundScore {
  tones?: Tone[];
  /** beats a minute */
  tempo?: number;
  /** length of the music in beats; it can be repeated without a seam */
  beats?: number;
  /** delays every second eighth, 0 to 0.33 */
  swing?: number;
  instruments?: Record<string, Instrument>;
  tracks?: Track[];
  /** seconds that the room sounds on; 1 when left out */
  roomSize?: number;
  /** highest level, 0 to 1; 0.5 when left out */
  level?: number;
}
