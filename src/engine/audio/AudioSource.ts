import { Component } from '../core/Component';
import { host } from '../host';
import type { AudioClip } from './AudioClip';
import { audio, type Voice } from './AudioOutput';

/** Plays one clip at a time. "soundended" on the node when it came to its end by itself. */
export class AudioSource extends Component {
  clip: AudioClip | null = null;
  loop = false;
  private _speed = 1;
  private _volume = 1;
  private voice: Voice | null = null;
  private startedAt = 0;

  /** 0 to 1 */
  get volume(): number {
    return this._volume;
  }
  set volume(value: number) {
    this._volume = Math.max(0, Math.min(1, value));
    this.voice?.setVolume(this._volume);
  }

  /** twice as fast is an octave higher */
  get speed(): number {
    return this._speed;
  }
  set speed(value: number) {
    this._speed = value;
    this.voice?.setSpeed(value);
  }

  /** sets the volume within some seconds */
  fadeTo(volume: number, seconds: number): void {
    this._volume = volume;
    this.voice?.setVolume(volume, seconds);
  }

  get playing(): boolean {
    return this.voice !== null;
  }

  /** the second of the clip that is heard now */
  get position(): number {
    const seconds = this.clip?.seconds ?? 0;
    return this.playing && seconds > 0 ? (host.uptime() - this.startedAt) % seconds : 0;
  }

  /** plays from the beginning, or from a second of the clip; a piece that follows another comes up slowly */
  play(from = 0, fadeIn = 0): void {
    this.stop();
    if (!this.clip) return;
    const ended = () => {
      if (this.voice !== voice) return;
      this.voice = null;
      this.node?.emit('soundended', this);
    };
    const voice = audio.output.play(this.clip, this.loop, fadeIn ? 0 : this._volume, ended, from, this._speed);
    if (fadeIn) voice.setVolume(this._volume, fadeIn);
    this.voice = voice;
    this.startedAt = host.uptime() - from;
  }

  /** goes quietly; the source is free for another clip at once */
  fadeOut(seconds: number): void {
    const { voice } = this;
    this.voice = null;
    voice?.setVolume(0, seconds);
    if (voice) host.setTimeout(() => voice.stop(), seconds * 1000);
  }

  stop(): void {
    this.voice?.stop();
    this.voice = null;
  }

  override onDestroy(): void {
    this.stop();
  }
}
