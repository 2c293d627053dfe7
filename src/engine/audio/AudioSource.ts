import { Component } from '../core/Component';
import type { AudioClip } from './AudioClip';
import { audio, type Voice } from './AudioOutput';

/** Plays one clip at a time. "soundended" on the node when it came to its end by itself. */
export class AudioSource extends Component {
  clip: AudioClip | null = null;
  loop = false;
  private _volume = 1;
  private voice: Voice | null = null;

  /** 0 to 1 */
  get volume(): number {
    return this._volume;
  }
  set volume(value: number) {
    this._volume = Math.max(0, Math.min(1, value));
    this.voice?.setVolume(this._volume);
  }

  get playing(): boolean {
    return this.voice !== null;
  }

  /** plays from the beginning */
  play(): void {
    this.stop();
    if (!this.clip) return;
    const voice = audio.output.play(this.clip, this.loop, this._volume, () => {
      if (this.voice !== voice) return;
      this.voice = null;
      this.node?.emit('soundended', this);
    });
    this.voice = voice;
  }

  stop(): void {
    this.voice?.stop();
    this.voice = null;
  }

  override onDestroy(): void {
    this.stop();
  }
}
