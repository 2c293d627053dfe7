import { host } from '../host';
import type { AudioClip } from './AudioClip';
import { type AudioOutput, silence, type Voice } from './AudioOutput';
import { SoundMaker } from './SoundMaker';

const SAMPLE_RATE = 32000;
/** Samples copied at once, and the milliseconds between: a whole piece of music would stop the picture. */
const PORTION = 48_000;
const BREATH = 12;
/** longer clips are music: their samples are forgotten when it stops */
const MUSIC_SECONDS = 15;
/** fading this fast is not heard, but a hard cut clicks */
const FADE = 0.015;
const GESTURES = ['pointerdown', 'pointerup', 'touchend', 'keydown'];

/**
 * The browser's sound. It may only begin with a touch or a key: music asked for earlier then starts, effects asked for
 * earlier are over by then.
 */
export class WebAudio implements AudioOutput {
  private context: AudioContext | null = null;
  private failed = false;
  private warm = false;
  /** a finger or a key has allowed sound */
  private awake = false;
  private hidden = false;
  private readonly effectMaker = new SoundMaker();
  /** a minute of music takes its time: no click should wait for it */
  private readonly musicMaker = new SoundMaker();
  private readonly buffers = new Map<AudioClip, Promise<AudioBuffer>>();
  private waiting: (() => void)[] = [];
  /** music that is ready and has not been heard yet */
  private next: AudioClip | null = null;

  constructor() {
    for (const gesture of GESTURES) window.addEventListener(gesture, () => this.wake(), { capture: true });
  }

  /** silent while the page is hidden */
  setHidden(hidden: boolean): void {
    this.hidden = hidden;
    if (hidden) this.context?.suspend().catch(() => {});
    else this.context?.resume().catch(() => {});
  }

  /** also before the first touch, whose answer should be heard at once */
  prepare(clip: AudioClip, loop: boolean, ready = () => {}): void {
    this.warmUp();
    if (loop && this.next && this.next !== clip) this.buffers.delete(this.next);
    if (loop) this.next = clip;
    this.bufferOf(clip, loop).then(ready, ready);
  }

  play(clip: AudioClip, loop: boolean, volume: number, onEnd: () => void, from = 0, speed = 1): Voice {
    if (this.failed) return silence.play(clip, loop, volume, onEnd, from, speed);
    if (this.next === clip) this.next = null;
    const voice = new WebVoice(loop, volume, from, speed, onEnd, () => this.forget(clip));
    const begin = () => {
      const { context } = this;
      if (!context || voice.stopped) return;
      this.bufferOf(clip, loop).then(
        (buffer) => voice.begin(context, buffer),
        (error) => {
          host.warn(`sound "${clip.path}" can't be played:`, error);
          voice.finish();
        },
      );
    };
    if (this.awake) begin();
    else if (loop) this.waiting.push(begin);
    else host.setTimeout(() => voice.finish(), 0);
    return voice;
  }

  /** A browser that has played nothing yet takes long to begin: asked for its devices, it gets ready before the touch. */
  private warmUp(): void {
    if (this.warm) return;
    this.warm = true;
    navigator.mediaDevices?.enumerateDevices().then(
      () => this.open(),
      () => {},
    );
  }

  private open(): void {
    if (this.context || this.failed) return;
    try {
      this.context = new AudioContext({ latencyHint: 'interactive' });
    } catch (error) {
      this.failed = true;
      host.warn('this device plays no sound:', error);
    }
  }

  private wake(): void {
    if (this.hidden) return;
    this.open();
    this.awake = true;
    const { waiting } = this;
    this.waiting = [];
    for (const begin of waiting) begin();
    // phones put it to sleep by themselves, for example after a call
    if (this.context && this.context.state !== 'running') this.context.resume().catch(() => {});
  }

  private bufferOf(clip: AudioClip, loop: boolean): Promise<AudioBuffer> {
    let buffer = this.buffers.get(clip);
    if (!buffer) {
      buffer = this.decode(clip, loop).then((ready) => {
        clip.seconds = ready.duration;
        return ready;
      });
      this.buffers.set(clip, buffer);
      buffer.catch(() => this.buffers.delete(clip));
    }
    return buffer;
  }

  private async decode({ content }: AudioClip, loop: boolean): Promise<AudioBuffer> {
    // decoding takes the data away: keep the file for the next time
    if ('file' in content) {
      const context = this.context ?? new OfflineAudioContext(1, 1, SAMPLE_RATE);
      return context.decodeAudioData(content.file.slice(0));
    }
    const samples = await (loop ? this.musicMaker : this.effectMaker).make(content.score, SAMPLE_RATE);
    const buffer = new AudioBuffer({ length: samples.length, sampleRate: SAMPLE_RATE });
    for (let at = 0; at < samples.length; at += PORTION) {
      if (at) await new Promise<void>((resolve) => host.setTimeout(resolve, BREATH));
      buffer.copyToChannel(samples.subarray(at, at + PORTION) as Float32Array<ArrayBuffer>, 0, at);
    }
    return buffer;
  }

  private forget(clip: AudioClip): void {
    if (clip.seconds > MUSIC_SECONDS) this.buffers.delete(clip);
  }
}

class WebVoice implements Voice {
  stopped = false;
  private source: AudioBufferSourceNode | null = null;
  private gain: GainNode | null = null;
  /** seconds in which it comes up */
  private rise = 0;

  constructor(
    private readonly loop: boolean,
    private volume: number,
    private readonly from: number,
    private speed: number,
    private readonly onEnd: () => void,
    private readonly release: () => void,
  ) {}

  begin(context: AudioContext, buffer: AudioBuffer): void {
    if (this.stopped) return;
    const source = context.createBufferSource();
    const gain = context.createGain();
    source.buffer = buffer;
    source.loop = this.loop;
    source.playbackRate.value = this.speed;
    gain.gain.value = this.rise ? 0 : this.volume;
    source.connect(gain).connect(context.destination);
    source.onended = () => this.finish();
    source.start(0, this.from % buffer.duration);
    this.source = source;
    this.gain = gain;
    if (this.rise) this.setVolume(this.volume, this.rise);
  }

  setVolume(volume: number, seconds = 0): void {
    this.volume = volume;
    if (!this.gain) this.rise = seconds;
    // a third of the time leaves a twentieth of the difference at its end
    this.gain?.gain.setTargetAtTime(volume, this.gain.context.currentTime, Math.max(FADE, seconds / 3));
  }

  setSpeed(speed: number): void {
    this.speed = speed;
    if (this.source) this.source.playbackRate.value = speed;
  }

  stop(): void {
    if (this.stopped) return;
    this.stopped = true;
    const { source, gain } = this;
    if (source && gain) {
      gain.gain.setTargetAtTime(0, gain.context.currentTime, FADE);
      source.stop(gain.context.currentTime + FADE * 6);
    }
    this.release();
  }

  /** came to its end by itself */
  finish(): void {
    this.gain?.disconnect();
    if (this.stopped) return;
    this.stopped = true;
    this.release();
    this.onEnd();
  }
}
