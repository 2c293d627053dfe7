import { assets, type Frame } from '../assets/Assets';
import { Drawable } from '../core/Component';
import { SceneNode } from '../core/SceneNode';
import { host } from '../host';
import { BONE, Rig, type RigAnimation, valueAt } from './Rig';
import type { AttachmentData, SkeletonData } from './SkeletonData';

const RAD = Math.PI / 180;

/** Names of the nodes that follow the bones; templates may bring them, with children of their own. */
const ATTACHED_ROOT = 'ATTACHED_NODE_TREE';
const ATTACHED_PREFIX = 'ATTACHED_NODE:';

/**
 * Plays a cut-out figure. The node's anchor point is the figure's origin. The pose is worked out only when somebody
 * looks: the renderer for figures in view, or nodes that hang on bones.
 * Events on the node: "animationend" (name) after every round, "skeletonevent" (name of the event).
 */
export class Skeleton extends Drawable {
  readonly drawKind = 'skeleton';
  /** speed of everything that is played */
  timeScale = 1;
  /** seconds of the cross-fade between two animations that have no time of their own */
  mixTime = 0.12;
  /** the pictures' colours are already multiplied by their alpha */
  premultipliedAlpha = false;

  private _path = '';
  private _data: SkeletonData | null = null;
  private rig: Rig | null = null;

  private _animation = '';
  private _loop = true;
  private clip: RigAnimation | null = null;
  private time = 0;
  /** events up to this time have been told, −1: none */
  private told = -1;
  /** the end was reached and nothing comes after it */
  private held = false;
  /** nothing moves, not even a cross-fade */
  private resting = true;
  private onEnd: (() => void) | null = null;
  private request = 0;
  private fade = 0;
  private fadeTime = 0;
  private mixes: Record<string, number> = {};

  private _skins: string[] = ['normal'];
  private chosen: Record<string, string | AttachmentData | null> = {};
  private followers: { bone: number; node: SceneNode }[] | null = null;

  private pose = new Float32Array(0);
  private fadingPose = new Float32Array(0);
  private boneMatrices = new Float32Array(0);
  private posed = false;
  private dressed = false;
  private shown: (AttachmentData | null)[] = [];
  private shownNames: (string | null)[] = [];
  private offsets = new Float32Array(0);
  private wanted: (string | null)[] = [];
  private slotsMoved = false;

  // ---- what the renderer reads, one entry a slot, in drawing order; call `refresh` first

  /** null: nothing to draw in this slot */
  pictures: (Frame | null)[] = [];
  /** a, b, c, d, x, y from the picture's middle to the node's anchor point, y up */
  matrices = new Float32Array(0);
  /** width and height */
  sizes = new Float32Array(0);
  /** 0 to 1 */
  alphas = new Float32Array(0);
  /** 0xrrggbb */
  tints = new Uint32Array(0);

  /** path of the data; they may arrive later, everything asked for meanwhile is kept */
  get path(): string {
    return this._path;
  }
  set path(path: string) {
    if (this._path === path) return;
    this._path = path;
    if (!path) {
      this.data = null;
      return;
    }
    assets.load(path, 'skeleton', (error, data: SkeletonData) => {
      if (this._path !== path) return;
      if (error) host.warn(`skeleton "${path}" is missing: ${error.message}`);
      else this.data = data;
    });
  }

  get data(): SkeletonData | null {
    return this._data;
  }
  set data(data: SkeletonData | null) {
    if (this._data === data) return;
    this._data = data;
    this.setUp();
  }

  /** name of the present animation, also after its end */
  get animation(): string {
    return this._animation;
  }
  set animation(name: string) {
    this.play(name, this._loop);
  }
  get loop(): boolean {
    return this._loop;
  }
  set loop(value: boolean) {
    if (this._loop === value) return;
    this._loop = value;
    if (!value || !this.held) return;
    this.held = false;
    this.resting = false;
  }
  /** how far the present animation has come, 0 to 1 */
  get progress(): number {
    return this.clip?.duration ? this.time / this.clip.duration : 0;
  }
  set progress(share: number) {
    if (!this.clip) return;
    this.time = share * this.clip.duration;
    this.told = this.time;
    this.changed();
  }
  /** a one-shot has reached its end and holds its last frame */
  get finished(): boolean {
    return this.held;
  }

  /**
   * Plays an animation, for ever unless told otherwise. `onEnd` belongs to this request: it runs once, at the first
   * end, and never when something else is played before. Asking for the running animation changes nothing but that.
   */
  play(name: string, loop = true, onEnd?: () => void, restart = false): void {
    const running = name === this._animation && !this.held && !restart && !(this.resting && this.rig);
    this.onEnd = onEnd ?? null;
    this._loop = loop;
    this.request++;
    if (running) return;
    if (this.rig) this.startFade(this._animation, name);
    this._animation = name;
    this.held = false;
    this.resting = false;
    this.time = 0;
    this.told = -1;
    if (!this.rig) return;
    this.clip = this.rig.animation(name);
    if (!this.clip && name) host.warn(`skeleton "${this._path || this.node.name}" has no animation "${name}"`);
    this.changed();
  }

  /** stands still in the present pose */
  stop(): void {
    this.request++;
    this.onEnd = null;
    this.resting = true;
  }

  /** seconds of the cross-fade from one animation to another */
  setMix(from: string, to: string, seconds: number): void {
    this.mixes[`${from}>${to}`] = seconds;
  }

  get skin(): string {
    return this._skins[0] ?? '';
  }
  set skin(name: string) {
    this.setSkin(name);
  }
  /** Dresses the figure. Of several skins the later ones cover the earlier, for example clothes over a body. */
  setSkin(...names: string[]): void {
    this._skins = names;
    this.undress();
  }

  /** Shows another attachment in a slot, whatever the animation says; null empties it, undefined gives it back. */
  setAttachment(slot: string, attachment: string | AttachmentData | null | undefined): void {
    if (attachment === undefined) delete this.chosen[slot];
    else this.chosen[slot] = attachment;
    this.undress();
  }

  /** gives back every slot that `setAttachment` has changed */
  clearAttachments(): void {
    this.chosen = {};
    this.undress();
  }

  /** the node that follows a bone; made when it isn't there yet */
  attachedNode(bone: string): SceneNode | null {
    const index = this.rig?.bones.indexOf(bone) ?? -1;
    if (!this.rig || index < 0) return null;
    const parent = this.rig.parents[index];
    const holder = parent < 0 ? this.attachedRoot() : this.attachedNode(this.rig.bones[parent]);
    if (!holder) return null;
    let node = holder.getChildByName(ATTACHED_PREFIX + bone);
    if (!node) {
      node = new SceneNode(ATTACHED_PREFIX + bone);
      holder.addChild(node);
    }
    this.followers ??= [];
    if (!this.followers.some((follower) => follower.node === node)) {
      this.followers.push({ bone: index, node });
      this.posed = false;
      this.refresh();
    }
    return node;
  }

  override onLoad(): void {
    this.adoptAttached();
  }

  override update(dt: number): void {
    if (this.resting || !this.rig) return;
    const step = dt * this.timeScale;
    if (step === 0) return;
    if (this.fade > 0) this.fade = Math.max(0, this.fade - step);
    this.changed();
    this.advance(step);
    if (this.followers?.length) this.refresh();
  }

  /** brings pose, pictures and attached nodes up to date */
  refresh(): void {
    const { rig } = this;
    if (!rig || this.posed) return;
    this.posed = true;
    this.poseBones(rig);
    this.poseSlots(rig);
    this.placeSlots(rig);
    this.moveFollowers();
  }

  override copyFrom(source: Skeleton): void {
    this.enabled = source.enabled;
    this.timeScale = source.timeScale;
    this.mixTime = source.mixTime;
    this.premultipliedAlpha = source.premultipliedAlpha;
    this.mixes = { ...source.mixes };
    this._skins = [...source._skins];
    this.chosen = { ...source.chosen };
    if (source._data) {
      this._path = source._path;
      this.data = source._data;
    } else this.path = source._path;
    if (source._animation) this.play(source._animation, source._loop);
  }

  // ---- time

  private advance(step: number): void {
    const { clip, request } = this;
    const duration = clip?.duration ?? 0;
    const now = this.time + step;
    const ended = now >= duration;
    const again = this._loop && duration > 0;
    this.time = !ended ? now : again ? now % duration : duration;
    if (clip?.events.length) {
      this.raiseEvents(clip, ended ? duration : now);
      if (ended && again && request === this.request) {
        this.told = -1;
        this.raiseEvents(clip, this.time);
      }
      // an event may have led to another animation
      if (request !== this.request) return;
    }
    // a fade still under way goes on to its end
    if (ended && !again) this.resting = this.fade <= 0;
    if (!ended || this.held) return;
    this.held = !again;
    const { onEnd } = this;
    this.onEnd = null;
    this.node.emit('animationend', this._animation);
    try {
      onEnd?.();
    } catch (error) {
      host.error(`the end of animation "${this._animation}" failed:`, error);
    }
  }

  private raiseEvents(clip: RigAnimation, until: number): void {
    const { told, request } = this;
    this.told = until;
    for (const [time, name] of clip.events) {
      if (time > told && time <= until && request === this.request) this.node.emit('skeletonevent', name);
    }
  }

  private startFade(from: string, to: string): void {
    const seconds = this.mixes[`${from}>${to}`] ?? this.mixTime;
    this.fade = 0;
    if (!from || seconds <= 0 || !this.clip) return;
    // fades from the pose as it stands, even in the middle of another fade
    this.refresh();
    this.fadingPose.set(this.pose);
    this.fade = seconds;
    this.fadeTime = seconds;
  }

  // ---- data

  private setUp(): void {
    const data = this._data;
    this.rig = data ? Rig.of(data) : null;
    this.followers = null;
    this.clip = null;
    this.fade = 0;
    const slots = data?.slots.length ?? 0;
    const bones = data?.bones.length ?? 0;
    this.pose = new Float32Array(bones * BONE.size);
    this.fadingPose = new Float32Array(bones * BONE.size);
    this.boneMatrices = new Float32Array(bones * 6);
    this.pictures = new Array(slots).fill(null);
    this.shown = new Array(slots).fill(null);
    this.shownNames = new Array(slots).fill(null);
    this.matrices = new Float32Array(slots * 6);
    this.offsets = new Float32Array(slots * 6);
    this.sizes = new Float32Array(slots * 2);
    this.alphas = new Float32Array(slots).fill(1);
    this.tints = new Uint32Array(slots).fill(0xffffff);
    if (data && this.node && this.node.width === 0 && this.node.height === 0) {
      this.node.setSize(data.width, data.height);
      this.node.setAnchor(0.5, 0);
    }
    if (this.rig && this._animation) {
      this.time = 0;
      this.told = -1;
      this.held = false;
      this.resting = false;
      this.clip = this.rig.animation(this._animation);
    }
    this.undress();
    if (this.node) this.adoptAttached();
  }

  private changed(): void {
    this.posed = false;
    this.redraw();
  }

  private undress(): void {
    this.dressed = false;
    this.changed();
  }

  // ---- pose

  private poseBones(rig: Rig): void {
    const { pose, clip } = this;
    pose.set(rig.setup);
    if (clip) {
      for (const track of clip.tracks) {
        const value = valueAt(track, this.time);
        if (track.scales) pose[track.at] *= value;
        else pose[track.at] += value;
      }
    }
    if (this.fade > 0) this.blend(1 - this.fade / this.fadeTime);
    const { parents } = rig;
    const m = this.boneMatrices;
    for (let i = 0; i < parents.length; i++) {
      const p = i * BONE.size;
      const angle = pose[p + BONE.angle] * RAD;
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      const a = cos * pose[p + BONE.scaleX];
      const b = sin * pose[p + BONE.scaleX];
      const c = -sin * pose[p + BONE.scaleY];
      const d = cos * pose[p + BONE.scaleY];
      const x = pose[p + BONE.x];
      const y = pose[p + BONE.y];
      const at = i * 6;
      if (parents[i] < 0) write(m, at, a, b, c, d, x, y);
      else multiply(m, parents[i] * 6, a, b, c, d, x, y, m, at);
    }
  }

  private blend(weight: number): void {
    const { pose, fadingPose } = this;
    for (let i = 0; i < pose.length; i++) {
      let difference = pose[i] - fadingPose[i];
      // angles take the short way round
      if (i % BONE.size === BONE.angle) difference -= Math.round(difference / 360) * 360;
      pose[i] = fadingPose[i] + difference * weight;
    }
  }

  private poseSlots(rig: Rig): void {
    const { clip } = this;
    if (!this.dressed) {
      this.dressed = true;
      this.alphas.fill(1);
      for (let slot = 0; slot < rig.slots.length; slot++) this.dress(rig, slot, rig.slotAttachments[slot], true);
    }
    if (!clip?.slotTracks.length && !this.slotsMoved) return;
    this.slotsMoved = false;
    // what the last animation did to its slots ends with it
    this.alphas.fill(1);
    for (let slot = 0; slot < rig.slots.length; slot++) this.wanted[slot] = rig.slotAttachments[slot];
    for (const track of clip?.slotTracks ?? []) {
      this.slotsMoved = true;
      if (track.opacity) this.alphas[track.slot] = valueAt(track.opacity, this.time) / 255;
      for (const [time, name] of track.attachments) if (time <= this.time) this.wanted[track.slot] = name;
    }
    for (let slot = 0; slot < rig.slots.length; slot++) this.dress(rig, slot, this.wanted[slot], false);
  }

  private dress(rig: Rig, slot: number, name: string | null, force: boolean): void {
    if (!force && this.shownNames[slot] === name) return;
    this.shownNames[slot] = name;
    const slotName = rig.slots[slot];
    const chosen = this.chosen[slotName];
    let data: AttachmentData | null = null;
    if (chosen === undefined) data = name === null ? null : rig.attachment(slotName, name, this._skins);
    else if (typeof chosen === 'string') data = rig.attachment(slotName, chosen, this._skins);
    else data = chosen;
    this.shown[slot] = data;
    this.tints[slot] = data?.tint ?? 0xffffff;
    this.pictures[slot] = null;
    if (!data) return;
    const angle = (data.angle ?? 0) * RAD;
    const scaleX = data.scaleX ?? 1;
    const scaleY = data.scaleY ?? 1;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    write(this.offsets, slot * 6, cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, data.x ?? 0, data.y ?? 0);
    const picture = assets.peek<Frame>(data.frame, 'frame');
    if (picture) this.showPicture(slot, data, picture);
    else this.fetchPicture(slot, data);
  }

  private showPicture(slot: number, data: AttachmentData, picture: Frame): void {
    this.pictures[slot] = picture;
    this.sizes[slot * 2] = data.width ?? picture.width;
    this.sizes[slot * 2 + 1] = data.height ?? picture.height;
  }

  private fetchPicture(slot: number, data: AttachmentData): void {
    assets.load(data.frame, 'frame', (error, picture: Frame) => {
      if (this.shown[slot] !== data) return;
      if (error) host.warn(`picture "${data.frame}" is missing: ${error.message}`);
      else this.showPicture(slot, data, picture);
      this.redraw();
    });
  }

  private placeSlots(rig: Rig): void {
    const { offsets, shown, matrices, boneMatrices } = this;
    for (let slot = 0; slot < shown.length; slot++) {
      if (!shown[slot]) continue;
      const o = slot * 6;
      multiply(
        boneMatrices,
        rig.slotBones[slot] * 6,
        offsets[o],
        offsets[o + 1],
        offsets[o + 2],
        offsets[o + 3],
        offsets[o + 4],
        offsets[o + 5],
        matrices,
        o,
      );
    }
  }

  // ---- nodes on bones

  private attachedRoot(): SceneNode {
    const known = this.node.getChildByName(ATTACHED_ROOT);
    if (known) return known;
    const root = new SceneNode(ATTACHED_ROOT);
    this.node.addChild(root);
    return root;
  }

  /** takes over the nodes that a template has hung on bones */
  private adoptAttached(): void {
    const root = this.node.getChildByName(ATTACHED_ROOT);
    if (!root || !this.rig) return;
    const names: string[] = [];
    root.walk((node) => {
      if (node.name.startsWith(ATTACHED_PREFIX)) names.push(node.name.slice(ATTACHED_PREFIX.length));
    });
    for (const name of names) this.attachedNode(name);
  }

  private moveFollowers(): void {
    if (!this.followers) return;
    const { pose } = this;
    for (const { bone, node } of this.followers) {
      const p = bone * BONE.size;
      node.setPosition(pose[p + BONE.x], pose[p + BONE.y]);
      node.angle = pose[p + BONE.angle];
      node.scaleX = pose[p + BONE.scaleX];
      node.scaleY = pose[p + BONE.scaleY];
    }
  }
}

function write(m: Float32Array, at: number, a: number, b: number, c: number, d: number, x: number, y: number): void {
  m[at] = a;
  m[at + 1] = b;
  m[at + 2] = c;
  m[at + 3] = d;
  m[at + 4] = x;
  m[at + 5] = y;
}

/** out = parent · (a b c d x y) */
function multiply(
  parents: Float32Array,
  p: number,
  a: number,
  b: number,
  c: number,
  d: number,
  x: number,
  y: number,
  out: Float32Array,
  at: number,
): void {
  const pa = parents[p];
  const pb = parents[p + 1];
  const pc = parents[p + 2];
  const pd = parents[p + 3];
  out[at] = pa * a + pc * b;
  out[at + 1] = pb * a + pd * b;
  out[at + 2] = pa * c + pc * d;
  out[at + 3] = pb * c + pd * d;
  out[at + 4] = pa * x + pc * y + parents[p + 4];
  out[at + 5] = pb * x + pd * y + parents[p + 5];
}
