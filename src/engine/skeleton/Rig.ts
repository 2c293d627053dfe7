/*
 * Turns skeleton data into a form that is quick to pose: names become indices, setup values one
 * flat array, and keys tracks. Rig.of shares one rig for each data object, and `animation` builds
 * its tracks at the first request and keeps them, so later changes to the data don't reach them.
 * valueAt reads a track at a given time; the skeleton combines the result with the setup pose.
 */
import type { AttachmentData, Ease, Key, SkeletonData } from './SkeletonData';

/** Values of a bone in the order in which poses keep them. */
export const BONE = { x: 0, y: 1, angle: 2, scaleX: 3, scaleY: 4, size: 5 } as const;

export interface Track {
  /** index into the pose */
  at: number;
  /**
   * times, values and eases run in parallel, times rising; an ease shapes the way from its key to
   * the next
   */
  times: number[];
  values: number[];
  eases: Ease[];
  /**
   * true: the value multiplies the setup value, false: it is added
   */
  scales: boolean;
}

export interface SlotTrack {
  slot: number;
  opacity: Track | null;
  /**
   * a name holds from its time until the next entry; null asks for an empty slot
   */
  attachments: [time: number, name: string | null][];
}

export interface RigAnimation {
  name: string;
  duration: number;
  tracks: Track[];
  slotTracks: SlotTrack[];
  events: [time: number, name: string][];
}

/** Skeleton data prepared for playing; made once for all actors that share them. */
export class Rig {
  readonly bones: readonly string[];
  readonly parents: Int16Array;
  readonly setup: Float32Array;
  readonly slots: readonly string[];
  readonly slotBones: Int16Array;
  readonly slotAttachments: readonly (string | null)[];
  private readonly animations = new Map<string, RigAnimation>();

  private constructor(readonly data: SkeletonData) {
    this.bones = data.bones.map((bone) => bone.name);
    // −1 marks a root. The skeleton computes matrices in this order, so a parent has to stand
    // before its children.
    this.parents = new Int16Array(data.bones.map((bone) => (bone.parent ? this.bones.indexOf(bone.parent) : -1)));
    // five numbers a bone: the angle of bone 2 is at 2 · 5 + 2 = 12
    this.setup = new Float32Array(data.bones.length * BONE.size);
    data.bones.forEach((bone, i) => {
      this.setup.set([bone.x ?? 0, bone.y ?? 0, bone.angle ?? 0, bone.scaleX ?? 1, bone.scaleY ?? 1], i * BONE.size);
    });
    this.slots = data.slots.map((slot) => slot.name);
    // a slot with an unknown bone hangs on bone 0
    this.slotBones = new Int16Array(data.slots.map((slot) => Math.max(0, this.bones.indexOf(slot.bone))));
    this.slotAttachments = data.slots.map((slot) => slot.attachment ?? null);
  }

  static of(data: SkeletonData): Rig {
    let rig = rigs.get(data);
    if (!rig) {
      rig = new Rig(data);
      rigs.set(data, rig);
    }
    return rig;
  }

  animation(name: string): RigAnimation | null {
    const known = this.animations.get(name);
    if (known) return known;
    // inherited names such as "constructor" are no animations
    if (!Object.hasOwn(this.data.animations, name)) return null;
    const source = this.data.animations[name];
    const tracks: Track[] = [];
    for (const bone in source.bones) {
      const index = this.bones.indexOf(bone);
      if (index < 0) continue;
      const keys = source.bones[bone];
      for (const value of ['x', 'y', 'angle', 'scaleX', 'scaleY'] as const) {
        const list = keys[value];
        if (list?.length) tracks.push(trackOf(list, index * BONE.size + BONE[value], value.startsWith('scale')));
      }
    }
    const slotTracks: SlotTrack[] = [];
    for (const name in source.slots) {
      const slot = this.slots.indexOf(name);
      const { opacity, attachment } = source.slots[name];
      if (slot < 0) continue;
      slotTracks.push({
        slot,
        opacity: opacity?.length ? trackOf(opacity, slot, false) : null,
        attachments: attachment ?? [],
      });
    }
    const animation = { name, duration: source.duration, tracks, slotTracks, events: source.events ?? [] };
    this.animations.set(name, animation);
    return animation;
  }

  /** the picture that an attachment name means in a slot: the last skin that knows it wins, then any other skin */
  attachment(slot: string, name: string, skins: readonly string[]): AttachmentData | null {
    const all = this.data.skins;
    for (let i = skins.length - 1; i >= 0; i--) {
      const found = all[skins[i]]?.[slot]?.[name];
      if (found) return found;
    }
    // the default skin is asked before the others; meeting it again among the keys changes nothing
    for (const skin of ['default', ...Object.keys(all)]) {
      const found = all[skin]?.[slot]?.[name];
      if (found) return found;
    }
    return null;
  }
}

const rigs = new WeakMap<SkeletonData, Rig>();

/**
 * splits the keys into parallel lists; a key without an ease gets "sine"
 */
function trackOf(keys: Key[], at: number, scales: boolean): Track {
  return {
    at,
    times: keys.map((key) => key[0]),
    values: keys.map((key) => key[1]),
    eases: keys.map((key) => key[2] ?? 'sine'),
    scales,
  };
}

/**
 * Needs at least one key. Before the first and after the last key their values hold.
 */
export function valueAt(track: Track, time: number): number {
  const { times, values } = track;
  const last = times.length - 1;
  if (time <= times[0]) return values[0];
  if (time >= times[last]) return values[last];
  let next = 1;
  // The checks above guarantee a later key, so the loop ends. It stops at a key strictly after
  // `time`, which keeps the divisor above 0.
  while (times[next] <= time) next++;
  const from = next - 1;
  let share = (time - times[from]) / (times[next] - times[from]);
  // "linear" leaves the share as it is; halfway, "in" gives 0.25, "out" 0.75 and "sine" 0.5
  switch (track.eases[from]) {
    case 'step':
      share = 0;
      break;
    case 'sine':
      share = 0.5 - Math.cos(share * Math.PI) / 2;
      break;
    case 'in':
      share *= share;
      break;
    case 'out':
      share *= 2 - share;
      break;
  }
  return values[from] + (values[next] - values[from]) * share;
}
