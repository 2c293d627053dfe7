import type { SoundScore } from './synth';

/** A sound that can be played: made from a score in the page, or a file of its own. */
export class AudioClip {
  /** length, once it is known */
  seconds = 0;

  constructor(
    readonly path: string,
    readonly content: { score: SoundScore } | { file: ArrayBuffer },
  ) {}
}
