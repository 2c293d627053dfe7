import { assets } from '../assets/Assets';
import { Component } from '../core/Component';
import { host } from '../host';
import { type ClipData, framesClip } from './ClipData';
import { ClipPlayer } from './playClip';

export type AnimationEvent = 'play' | 'stop' | 'pause' | 'resume' | 'lastframe' | 'finished';

/**
 * Plays a clip, or a row of pictures, on its node. Tells of itself by "animation" on the node, with an AnimationEvent:
 * "lastframe" after every round, "finished" after the last.
 */
export class FrameAnimation extends Component {
  /** path of a clip */
  clip = '';
  /** pictures for the node's sprite, instead of a clip */
  frames: string[] = [];
  fps = 12;
  /** left out: as the clip says; rows of pictures repeat */
  loop: boolean | undefined = undefined;
  speed = 1;
  /** plays whenever the node appears */
  autoplay = true;
  private player: ClipPlayer | null = null;
  private time = 0;
  private wanted = false;
  private _paused = false;

  get playing(): boolean {
    return this.wanted && !this._paused;
  }
  get paused(): boolean {
    return this._paused;
  }

  override onEnable(): void {
    if (this.autoplay) this.play();
  }

  /** plays from the beginning; a clip that is still loading begins as soon as it is there */
  play(): void {
    this.wanted = true;
    this._paused = false;
    this.time = 0;
    if (this.player) this.begin();
    else if (this.frames.length) this.use(framesClip(this.frames, this.fps, true));
    else if (this.clip) {
      const path = this.clip;
      assets.load(path, 'clip', (error, clip: ClipData) => {
        if (error) host.warn(`clip "${path}" is missing: ${error.message}`);
        else if (this.isValid && !this.player && this.clip === path) this.use(clip);
      });
    }
  }

  stop(): void {
    if (!this.wanted) return;
    this.wanted = false;
    this.tell('stop');
  }

  pause(): void {
    if (!this.playing) return;
    this._paused = true;
    this.tell('pause');
  }

  resume(): void {
    if (!this._paused) return;
    this._paused = false;
    this.tell('resume');
  }

  /** takes another clip or other pictures at the next `play` */
  reset(): void {
    this.player = null;
    this.wanted = false;
  }

  override update(dt: number): void {
    const { player } = this;
    if (!player || !this.playing) return;
    const { duration } = player.clip;
    this.time += dt * this.speed;
    if (this.time < duration) {
      player.show(this.time);
      return;
    }
    const again = this.loop ?? player.clip.loop ?? false;
    if (again && duration > 0) this.time %= duration;
    else this.wanted = false;
    player.show(this.wanted ? this.time : duration);
    const finished = !this.wanted;
    this.tell('lastframe');
    if (finished && !this.wanted) this.tell('finished');
  }

  private use(clip: ClipData): void {
    this.player = new ClipPlayer(clip, this.node);
    if (this.wanted) this.begin();
  }

  private begin(): void {
    this.player?.show(0);
    this.tell('play');
  }

  private tell(event: AnimationEvent): void {
    this.node.emit('animation', event, this);
  }

  override copyFrom(source: FrameAnimation): void {
    for (const key of ['clip', 'fps', 'loop', 'speed', 'autoplay', 'enabled'] as const) {
      (this as Record<string, unknown>)[key] = source[key];
    }
    this.frames = [...source.frames];
  }
}
