import { host } from '../host';
import type { AudioClip } from './AudioClip';

/** One sound that is being played. */
export interface Voice {
  /** at once, or within some seconds */
  setVolume(volume: number, seconds?: number): void;
  setSpeed(speed: number): void;
  stop(): void;
}

/** Whatever makes sounds heard. */
export interface AudioOutput {
  /** `from` is the second of the clip to begin with; twice the `speed` is an octave higher */
  play(clip: AudioClip, loop: boolean, volume: number, onEnd: () => void, from?: number, speed?: number): Voice;
  /** makes a clip ready, so that it begins in the frame that plays it */
  prepare(clip: AudioClip, loop: boolean, ready?: () => void): void;
}

/** No sound, but the time that it would take: for tests and machines that can't play. */
class Silence implements AudioOutput {
  play(clip: AudioClip, loop: boolean, _volume: number, onEnd: () => void, _from = 0, speed = 1): Voice {
    const timer = loop ? 0 : host.setTimeout(onEnd, Math.max(0.1, clip.seconds / speed) * 1000);
    return {
      setVolume: () => {},
      setSpeed: () => {},
      stop: () => {
        if (!loop) host.clearTimeout(timer);
      },
    };
  }

  prepare(_clip: AudioClip, _loop: boolean, ready?: () => void): void {
    ready?.();
  }
}

export const silence: AudioOutput = new Silence();

/** The page puts its own output here. */
export const audio: { output: AudioOutput } = { output: silence };
