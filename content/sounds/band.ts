/*
 * Holds the settings of the synthesiser's instruments in one table and hands out the part of it
 * that a piece needs. `satisfies` checks each entry against `Instrument` but keeps the exact
 * names, which `BandMember` then takes from the table. A score calls `players` with the names its
 * tracks use and carries just those instruments along.
 */
import type { Instrument } from '../../src/engine/audio/synth';

/** The instruments of the city. Everything is soft: the music plays for hours. */
export const band = {
  flute: {
    wave: 'triangle',
    gain: 0.34,
    attack: 0.045,
    decay: 0.9,
    sustain: 0.7,
    release: 0.09,
    vibrato: [5, 0.14],
    slide: [-0.5, 0.05],
    cutoff: 2600,
    room: 0.4,
  },
  whistle: {
    gain: 0.3,
    attack: 0.04,
    decay: 1,
    sustain: 0.75,
    release: 0.08,
    vibrato: [5.4, 0.2],
    slide: [-0.8, 0.06],
    room: 0.45,
  },
  clarinet: {
    wave: 'square',
    gain: 0.2,
    attack: 0.03,
    decay: 0.8,
    sustain: 0.7,
    release: 0.06,
    vibrato: [4.6, 0.1],
    cutoff: 1500,
    cutoffTo: 1100,
    room: 0.3,
  },
  piano: { gain: 0.26, attack: 0.004, decay: 0.8, release: 0.14, fm: [1, 1.1, 0.35], room: 0.25 },
  marimba: { gain: 0.4, attack: 0.002, decay: 0.22, release: 0.1, fm: [4, 0.5, 0.03], room: 0.25 },
  musicBox: { gain: 0.22, attack: 0.002, decay: 0.6, release: 0.35, fm: [3.98, 0.45, 0.12], room: 0.5 },
  guitar: { wave: 'saw', gain: 0.3, attack: 0.003, decay: 0.42, release: 0.12, cutoff: 2200, cutoffTo: 700, room: 0.2 },
  ukulele: {
    wave: 'triangle',
    gain: 0.4,
    attack: 0.003,
    decay: 0.2,
    release: 0.06,
    fm: [2, 0.5, 0.06],
    cutoff: 4000,
    room: 0.2,
  },
  strings: { wave: 'saw', gain: 0.1, attack: 0.5, release: 0.5, vibrato: [4.2, 0.07], cutoff: 850, room: 0.5 },
  // a phone plays only its overtones
  bass: {
    wave: 'saw',
    gain: 0.46,
    attack: 0.006,
    decay: 0.7,
    sustain: 0.25,
    release: 0.06,
    cutoff: 620,
    room: 0.04,
  },
  kick: { gain: 0.7, attack: 0.002, decay: 0.1, release: 0.04, slide: [22, 0.05], room: 0.05 },
  brush: { wave: 'noise', gain: 0.5, attack: 0.006, decay: 0.06, release: 0.03, cutoff: 4200, room: 0.2 },
  shaker: { wave: 'hiss', gain: 0.6, attack: 0.012, decay: 0.03, release: 0.015, room: 0.12 },
  block: { gain: 0.32, attack: 0.001, decay: 0.035, release: 0.02, fm: [2.4, 0.8, 0.02], room: 0.3 },
  river: { wave: 'noise', gain: 0.05, attack: 1.6, release: 0.7, cutoff: 420, cutoffTo: 800, room: 0.3 },
  cricket: { gain: 0.012, attack: 0.01, decay: 0.03, release: 0.02, vibrato: [38, 0.5], room: 0.5 },
} satisfies Record<string, Instrument>;

/**
 * Grows with the table: a new instrument can be named at once, and a misspelt one does not
 * compile. If `band` were annotated as a `Record<string, Instrument>`, this would be plain string
 * and catch nothing.
 */
export type BandMember = keyof typeof band;

/** Only those who play travel with the score. */
export function players(...names: BandMember[]): Record<string, Instrument> {
  // The values are the entries of `band` themselves, not copies, so a change made through one
  // score would reach the others. A name given twice counts once, and no names give an empty
  // object.
  return Object.fromEntries(names.map((name) => [name, band[name]]));
}
