/*
 * Adds one tone to the mix, sample by sample, so that tones can be laid over one another. A wave
 * table or a random generator gives the raw sample, which then passes the low-pass and the
 * envelope and goes to both buffers. Pitch, colour and filter are worked out once a block, the
 * envelope at each sample. `toneLength` also tells the caller how long an effect's buffer must be.
 */
import { frequencyOf } from './notes';
import type { Tone } from './SoundScore';
import { TABLE_SIZE, waveTable } from './waves';

/** What the tones are written into. Music wraps round, so that the end rings on over the beginning. */
export interface Mix {
  dry: Float32Array;
  /**
   * What the echoes are made from; it must be as long as `dry`, as one index serves both.
   */
  room: Float32Array;
  wraps: boolean;
  sampleRate: number;
}

/** Samples between two looks at what changes slowly: filter and pitch. */
const BLOCK = 32;
/**
 * A fading tone stops early below this strength. Seven releases leave about 0.0009 of full
 * strength, which is still above it.
 */
const SILENT = 0.0004;
const HISS_CUTOFF = 6000;
/** A tone that is let go is gone after this many times of its release. */
const RELEASES = 7;

export function toneLength({ attack = 0.003, release = 0.05, for: held }: Tone): number {
  return Math.max(held, attack) + release * RELEASES;
}

export function playTone(mix: Mix, tone: Tone): void {
  const { dry, room: roomBus, wraps, sampleRate } = mix;
  const { gain = 1, attack = 0.003, decay = 0, sustain = 0, release = 0.05, room = 0.15 } = tone;
  const { fm, vibrato, slide, wave = 'sine' } = tone;
  const size = TABLE_SIZE;
  // Works as a remainder only because the table size is a power of two; it also brings negative
  // positions into range.
  const mask = size - 1;
  const hiss = wave === 'hiss';
  // open hiss would get sharper with every better sample rate
  const { cutoff = hiss ? HISS_CUTOFF : 0, cutoffTo = cutoff } = tone;
  const from = frequencyOf(tone.pitch ?? 440);
  const to = tone.to ?? from;
  // Chosen for the higher end of a glide, so that its overtones still fit there.
  const table = hiss || wave === 'noise' ? null : waveTable(wave, Math.max(from, to), sampleRate);
  const sine = waveTable('sine', 1, sampleRate);

  const begin = Math.round((tone.at ?? 0) * sampleRate);
  const held = Math.max(1, Math.round(tone.for * sampleRate));
  const whole = Math.round(toneLength(tone) * sampleRate);
  const total = wraps ? whole : Math.min(whole, dry.length - begin);
  const rise = 1 / Math.max(1, attack * sampleRate);
  const fade = decay ? Math.exp(-1 / (decay * sampleRate)) : 1;
  const letGo = Math.exp(-1 / (release * sampleRate));

  let index = begin % dry.length;
  // Made from the tone's place and length, so the same score gives the same noise. The last bit is
  // set because the shifts below could never leave 0.
  let seed = ((begin * 31 + held) & 0x7fffffff) | 1;
  let lastRandom = 0;
  let phase = 0;
  let modPhase = 0;
  let step = 0;
  let depth = 0;
  let strength = 0;
  let low = 0;
  let lower = 0;
  let filter = 1;
  let rising = true;

  for (let start = 0; start < total; start += BLOCK) {
    const time = start / sampleRate;
    const part = Math.min(1, start / held);
    if (table) {
      // Halfway from 200 to 800 Hz this gives 400, equal steps to the ear, not 500.
      let frequency = from === to ? from : from * (to / from) ** part;
      let semitones = 0;
      if (vibrato) semitones += Math.sin(2 * Math.PI * vibrato[0] * time) * vibrato[1] * Math.min(1, time * 3);
      // After `slide[1]` seconds about 2% of the offset is left.
      if (slide) semitones += slide[0] * Math.exp((-4 * time) / slide[1]);
      if (semitones) frequency *= 2 ** (semitones / 12);
      step = (frequency / sampleRate) * size;
      if (fm) depth = fm[1] * Math.exp(-time / fm[2]) * (size / (2 * Math.PI));
    }
    if (cutoff) filter = 1 - Math.exp((-2 * Math.PI * (cutoff + (cutoffTo - cutoff) * part)) / sampleRate);
    const modStep = fm ? step * fm[0] : 0;

    const end = Math.min(total, start + BLOCK);
    for (let i = start; i < end; i++) {
      // Let go during the attack, the tone fades from the strength it has reached.
      if (i >= held) strength *= letGo;
      else if (rising) {
        strength += rise;
        if (strength >= 1) {
          strength = 1;
          rising = false;
        }
      } else strength = sustain + (strength - sustain) * fade;

      let sample: number;
      if (table) {
        sample = table[(phase + sine[modPhase & mask] * depth) & mask];
        phase += step;
        if (phase >= size) phase -= size;
        modPhase += modStep;
        // The ratio can make this step longer than the table, so one subtraction might not be
        // enough.
        if (modPhase >= size) modPhase %= size;
      } else {
        seed ^= seed << 13;
        seed ^= seed >>> 17;
        seed ^= seed << 5;
        const random = seed / 2147483648;
        // The difference between neighbours weakens the low part; half of it stays within -1 to 1.
        sample = hiss ? (random - lastRandom) * 0.5 : random;
        lastRandom = random;
      }
      if (cutoff) {
        low += (sample - low) * filter;
        lower += (low - lower) * filter;
        sample = lower;
      }
      sample *= strength * gain;
      dry[index] += sample;
      roomBus[index] += sample * room;
      if (++index === dry.length) index = 0;
    }
    // Without the check for `rising`, a slow attack would be cut off while it is still faint.
    if (!rising && strength < SILENT) break;
  }
}
