/*
 * Runs a particle emitter from plain data: records of floats in `state` are simulated and then
 * condensed into `drawn` and `tints` for the renderer. A path loads the data, setting the data
 * sizes the lists and loads the picture, and `reset` starts the clock. An update shifts the old
 * particles against the node's own movement, ages and moves them, adds new ones and writes out the
 * lists. `count` ties this together: the entries below it are the live ones, packed without gaps.
 */
import { assets, type Frame } from '../assets/Assets';
import { Drawable } from '../core/Component';
import type { Vec2 } from '../core/Vec2';
import { host } from '../host';
import type { ParticleData, Spread } from './ParticleData';

/** free: particles stay in the world when the node moves; relative: in its parent; grouped: they go with the node */
export type PositionType = 'free' | 'relative' | 'grouped';

const TYPES: readonly PositionType[] = ['free', 'relative', 'grouped'];

/** values of a particle in `state` */
const P = { x: 0, y: 1, vx: 2, vy: 3, age: 4, life: 5, size: 6, endSize: 7, turn: 8, spin: 9, tint: 10, count: 11 };

/**
 * Makes and moves particles. "finished" on the node once the last one is gone. The renderer draws the first `count`
 * entries of the lists, around the node's anchor point.
 */
export class Particles extends Drawable {
  readonly drawKind = 'particles';
  /** takes the node out of its parent when everything is over */
  autoRemove = false;
  autoplay = true;

  count = 0;
  picture: Frame | null = null;
  /** x, y, size, turn in degrees, alpha 0–1 of each particle */
  drawn = new Float32Array(0);
  /** 0xrrggbb */
  tints = new Uint32Array(0);

  private _path = '';
  private _data: ParticleData | null = null;
  private _positionType: PositionType = 'free';
  /**
   * `P.count` floats for each of `max` particles: particle i begins at i * 12, and whatever lies
   * from `count` on is left over from dead ones.
   */
  private state = new Float32Array(0);
  private running = false;
  private emitted = 0;
  private time = 0;
  /**
   * the node's place at the last step: in the world when free, otherwise in the space of its
   * parent
   */
  private readonly origin: Vec2 = { x: 0, y: 0 };

  /** path of the data */
  get path(): string {
    return this._path;
  }
  set path(path: string) {
    if (this._path === path) return;
    this._path = path;
    if (!path) return;
    assets.load(path, 'particle', (error, data: ParticleData) => {
      // The path may have changed during loading; a late answer must not replace the newer data.
      if (this._path !== path) return;
      if (error) host.warn(`particles "${path}" are missing: ${error.message}`);
      else this.data = data;
    });
  }

  get data(): ParticleData | null {
    return this._data;
  }
  /**
   * The lists are made anew for the new `max`, so `count` has to fall to 0 with them. Without
   * autoplay, an emitter that was reset before its data came is still running and begins with the
   * next update.
   */
  set data(data: ParticleData | null) {
    this._data = data;
    this.picture = null;
    this.count = 0;
    const max = data?.max ?? 0;
    this.state = new Float32Array(max * P.count);
    this.drawn = new Float32Array(max * 5);
    this.tints = new Uint32Array(max);
    if (data) {
      assets.load(data.frame, 'frame', (error, frame: Frame) => {
        if (this._data !== data) return;
        if (error) host.warn(`picture "${data.frame}" is missing: ${error.message}`);
        else this.picture = frame;
        this.redraw();
      });
    }
    if (this._live && this.autoplay) this.reset();
  }

  get positionType(): PositionType {
    return this._positionType;
  }
  /** also by number: 0, 1, 2 */
  set positionType(value: PositionType | number) {
    this._positionType = typeof value === 'number' ? (TYPES[value] ?? 'free') : value;
  }

  /** whether new particles come or old ones are still seen */
  get active(): boolean {
    return this.running || this.count > 0;
  }

  override onEnable(): void {
    if (this.autoplay) this.reset();
  }

  /** starts from the beginning */
  reset(): void {
    this.count = 0;
    this.emitted = 0;
    this.time = 0;
    this.running = true;
    this.readOrigin(this.origin);
    this.redraw();
  }

  /** no new particles; those that fly end their lives */
  stop(): void {
    this.running = false;
  }

  /**
   * Old particles move before new ones are added, so a newborn is first written at age 0, in the
   * place where it began. Once nothing runs or lives, "finished" goes out a single time, because
   * later updates return at the top until a reset.
   */
  override update(dt: number): void {
    const data = this._data;
    if (!data || !this.active) return;
    this.stayBehind();
    this.move(data, dt);
    if (this.running) this.emit(data, dt);
    this.write(data);
    this.redraw();
    if (this.active) return;
    this.node.emit('finished', this);
    if (this.autoRemove) this.node.removeFromParent();
  }

  override copyFrom(source: Particles): void {
    this.enabled = source.enabled;
    this.autoRemove = source.autoRemove;
    this.autoplay = source.autoplay;
    this._positionType = source._positionType;
    this._path = source._path;
    // The setter gives the copy lists of its own. The path above is set past its setter, so
    // nothing is loaded a second time.
    this.data = source._data;
  }

  /**
   * Compares how many should have come by now with how many did. At a rate of 30 and steps of 1/60
   * s, the first step is due 0.5 and makes one at once. Without a rate all `max` are due in the
   * first step, and with no duration either, the emitter stops right after it.
   */
  private emit(data: ParticleData, dt: number): void {
    this.time += dt;
    const due = data.rate === undefined ? data.max : this.time * data.rate;
    while (this.emitted < due) {
      this.emitted++;
      // A particle that finds no room still counts as emitted; it is dropped, not made up for
      // later in a burst.
      if (this.count < data.max) this.add(data);
    }
    const duration = data.duration ?? (data.rate === undefined ? 0 : Infinity);
    if (this.time >= duration) this.running = false;
  }

  /**
   * Writes the record just past the live ones; the caller has made sure that there is room.
   */
  private add(data: ParticleData): void {
    const { state } = this;
    const at = this.count * P.count;
    const angle = (pick(data.angle ?? [0, 360]) * Math.PI) / 180;
    const speed = pick(data.speed ?? 0);
    // While the picture is still loading its width is unknown, and 16 stands in for it.
    const size = pick(data.size ?? this.picture?.width ?? 16);
    state[at + P.x] = (host.random() * 2 - 1) * (data.area?.[0] ?? 0);
    state[at + P.y] = (host.random() * 2 - 1) * (data.area?.[1] ?? 0);
    state[at + P.vx] = Math.cos(angle) * speed;
    state[at + P.vy] = Math.sin(angle) * speed;
    state[at + P.age] = 0;
    // keeps the division by the life in `write` away from zero
    state[at + P.life] = Math.max(0.01, pick(data.life));
    state[at + P.size] = size;
    state[at + P.endSize] = data.endSize === undefined ? size : pick(data.endSize);
    state[at + P.turn] = pick(data.turn ?? 0);
    state[at + P.spin] = pick(data.spin ?? 0);
    const { colors } = data;
    // A 32-bit float holds whole numbers up to 2^24 exactly, so a 0xrrggbb colour survives in
    // `state`. An empty list gives white, like none.
    state[at + P.tint] = colors?.length ? colors[Math.floor(host.random() * colors.length)] : 0xffffff;
    this.count++;
  }

  private move(data: ParticleData, dt: number): void {
    const { state } = this;
    // The exponential makes the loss independent of the frame rate: a drag of 1 leaves about 37%
    // of the speed after one second, in however many steps.
    const keep = Math.exp(-(data.drag ?? 0) * dt);
    const gravityX = (data.gravity?.[0] ?? 0) * dt;
    const gravityY = (data.gravity?.[1] ?? 0) * dt;
    for (let i = 0; i < this.count; i++) {
      const at = i * P.count;
      state[at + P.age] += dt;
      if (state[at + P.age] >= state[at + P.life]) {
        // the last one takes the place
        this.count--;
        state.copyWithin(at, this.count * P.count, (this.count + 1) * P.count);
        // The particle moved in here has not been aged yet, so this index is visited again. With 3
        // alive and the first one dying, entry 2 lands in place 0 and `count` is 2.
        i--;
        continue;
      }
      state[at + P.vx] = state[at + P.vx] * keep + gravityX;
      state[at + P.vy] = state[at + P.vy] * keep + gravityY;
      state[at + P.x] += state[at + P.vx] * dt;
      state[at + P.y] += state[at + P.vy] * dt;
      state[at + P.turn] += state[at + P.spin] * dt;
    }
  }

  private write(data: ParticleData): void {
    const { state, drawn, tints } = this;
    const opacity = (data.opacity ?? 255) / 255;
    const endOpacity = (data.endOpacity ?? 0) / 255;
    const fadeIn = data.fadeIn ?? 0;
    for (let i = 0; i < this.count; i++) {
      const at = i * P.count;
      const to = i * 5;
      const share = state[at + P.age] / state[at + P.life];
      drawn[to] = state[at + P.x];
      drawn[to + 1] = state[at + P.y];
      drawn[to + 2] = state[at + P.size] + (state[at + P.endSize] - state[at + P.size]) * share;
      drawn[to + 3] = state[at + P.turn];
      // With opacity 255, end opacity 0 and a fade-in of 0.2, a share of 0.1 gives 0.9 * 0.5 =
      // 0.45. A fade-in of 0 never reaches the division.
      drawn[to + 4] = (opacity + (endOpacity - opacity) * share) * (share < fadeIn ? share / fadeIn : 1);
      tints[i] = state[at + P.tint];
    }
  }

  /** moves the particles back by as much as the node has moved since the last step */
  private stayBehind(): void {
    if (this._positionType === 'grouped') return;
    const { node, origin } = this;
    // Where the old place lies in the node's present space: after a move of 10 to the right,
    // unturned and unscaled, it is at x = -10, and that is added to the particles. `enter` gets a
    // copy, so `origin` itself stays untouched.
    const before = this._positionType === 'free' ? node.toLocal(origin.x, origin.y) : node.enter({ ...origin });
    if (before.x !== 0 || before.y !== 0) {
      for (let i = 0; i < this.count; i++) {
        this.state[i * P.count + P.x] += before.x;
        this.state[i * P.count + P.y] += before.y;
      }
    }
    this.readOrigin(origin);
  }

  private readOrigin(out: Vec2): void {
    if (this._positionType === 'free') this.node.toWorld(0, 0, out);
    else {
      out.x = this.node.x;
      out.y = this.node.y;
    }
  }
}

/**
 * A range of 10 to 20 with a random value of 0.25 gives 12.5. A plain number uses up no random
 * value.
 */
function pick(spread: Spread): number {
  return typeof spread === 'number' ? spread : spread[0] + (spread[1] - spread[0]) * host.random();
}
