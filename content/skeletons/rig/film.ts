import type { BoneTracks, Ease, Key, SkeletonAnimation, SlotTracks } from '../../../src/engine/skeleton/SkeletonData';

/**
 * A pose of the figure. Angles as seen on the page, in degrees clockwise: an arm at 90 points to the left, at −90 to the
 * right. What a pose leaves out stands as it does at rest.
 */
export interface Pose {
  armL?: number;
  armR?: number;
  legL?: number;
  legR?: number;
  torso?: number;
  head?: number;
  /** the whole figure */
  turn?: number;
  x?: number;
  /** upwards */
  y?: number;
  headX?: number;
  headY?: number;
  /** breathing: 1 is the natural height of the trunk */
  stretch?: number;
  /** the figure squeezed or drawn out from the feet */
  squash?: number;
  /** width of the shadow */
  shadow?: number;
  shadowX?: number;
}

export type Frame = [time: number, pose: Pose, ease?: Ease];

export const REST = { armL: 10, armR: -10 };

/** bone and value that a part of the pose moves; angles turn the other way in the engine */
const CHANNELS: Record<keyof Pose, [bone: string, value: keyof BoneTracks, rest: number, factor: number]> = {
  armL: ['shou_zuo', 'angle', REST.armL, -1],
  armR: ['shou_you', 'angle', REST.armR, -1],
  legL: ['jiao_zuo', 'angle', 0, -1],
  legR: ['jiao_you', 'angle', 0, -1],
  torso: ['shenti', 'angle', 0, -1],
  head: ['tou', 'angle', 0, -1],
  turn: ['bone', 'angle', 0, -1],
  x: ['bone', 'x', 0, 1],
  y: ['bone', 'y', 0, 1],
  headX: ['tou', 'x', 0, 1],
  headY: ['tou', 'y', 0, 1],
  stretch: ['shenti', 'scaleY', 1, 1],
  squash: ['bone', 'scaleY', 1, 1],
  shadow: ['yz', 'scaleX', 1, 1],
  shadowX: ['yz', 'x', 0, 1],
};

const round = (value: number) => Math.round(value * 100) / 100;

/** Key frames of all bones that the poses move. The last frame gives the length. */
export function film(
  frames: Frame[],
  slots: Record<string, SlotTracks> = {},
  events?: SkeletonAnimation['events'],
): SkeletonAnimation {
  const bones: Record<string, BoneTracks> = {};
  for (const name of Object.keys(CHANNELS) as (keyof Pose)[]) {
    const [bone, value, rest, factor] = CHANNELS[name];
    const keys = frames.map(([time, pose, ease]): Key => {
      const amount = pose[name] ?? rest;
      const moved = value.startsWith('scale') ? amount / rest : (amount - rest) * factor;
      return ease ? [round(time), round(moved), ease] : [round(time), round(moved)];
    });
    const still = value.startsWith('scale') ? 1 : 0;
    if (keys.every((key) => key[1] === still)) continue;
    bones[bone] ??= {};
    // a value that never changes needs one key
    bones[bone][value] = keys.every((key) => key[1] === keys[0][1]) ? [keys[0]] : keys;
  }
  const animation: SkeletonAnimation = { duration: round(frames[frames.length - 1][0]), bones };
  if (Object.keys(slots).length) animation.slots = slots;
  if (events) animation.events = events;
  return animation;
}

type MoodKey = [time: number, mood: string | null];

/** Shows other eyes and another mouth for a while; null gives the face back. */
export function mood(...keys: MoodKey[]): Record<string, SlotTracks> {
  return {
    biaoqing: { attachment: keys.map(([time, name]) => [time, name]) },
    wuguan: { opacity: keys.map(([time, name]) => [time, name ? 0 : 255, 'step']) },
  };
}

/** every `gap` seconds between two moods, as when speaking */
export function speaking(from: number, to: number, gap = 0.14): MoodKey[] {
  const keys: MoodKey[] = [];
  for (let time = from, i = 0; time < to; time += gap, i++) keys.push([round(time), i % 2 ? null : 'talk']);
  keys.push([round(to), null]);
  return keys;
}
