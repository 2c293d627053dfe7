/*
 * Builds skeletons as plain data: bones that move, slots that hang on them, and skins that give
 * each slot its picture. Simple objects all come from `thingSkeleton`, which joins one picture and
 * a shadow with the ready-made moves for their kind. The present, the hand and the eyelids have
 * parts that move separately, so they are written out with animations of their own. Keys are time,
 * value and sometimes an ease, which shapes the way to the next key.
 */
import type { Key, SkeletonAnimation, SkeletonData } from '../../../src/engine/skeleton/SkeletonData';
import type { Thing } from './thingList';

/**
 * Moves the one bone named `bone`, so the result fits any skeleton that has a bone of that name.
 * The caller must end its tracks at `duration`; the moves built here also end on the value they
 * began with, so they can repeat without a jerk.
 */
const bone = (duration: number, tracks: NonNullable<SkeletonAnimation['bones']>[string]): SkeletonAnimation => ({
  duration,
  bones: { bone: tracks },
});

/**
 * Grows 3 percent taller while it gets 1 percent narrower, so it seems to stretch and not to
 * swell. The bone sits on the ground and the picture above it, which keeps the foot in place.
 */
const breathe: SkeletonAnimation = bone(2, {
  scaleY: [
    [0, 1],
    [1, 1.03],
    [2, 1],
  ],
  scaleX: [
    [0, 1],
    [1, 0.99],
    [2, 1],
  ],
});

/**
 * One round is two hops, leaning to one side and then to the other. `hops(0.5, 4, 3)` is 4 high at
 * 0.125 and 0.375, touches the ground at 0.25 with the tilt at 3, and is back at -3 at 0.5. Rising
 * with 'out' and falling with 'in' slows it near the top, like something thrown.
 */
const hops = (seconds: number, height: number, tilt: number): SkeletonAnimation =>
  bone(seconds, {
    y: [
      [0, 0, 'out'],
      [seconds / 4, height, 'in'],
      [seconds / 2, 0, 'out'],
      [(seconds * 3) / 4, height, 'in'],
      [seconds, 0],
    ],
    angle: [
      [0, -tilt],
      [seconds / 2, tilt],
      [seconds, -tilt],
    ],
  });

/**
 * Starts at -8 and not upright, because the last key has to meet the first when the move repeats.
 */
const wobble = bone(0.8, {
  angle: [
    [0, -8],
    [0.4, 8],
    [0.8, -8],
  ],
});
/**
 * The stretch peaks at 0.15, before the top of the jump at 0.25, and on the ground the picture is
 * squashed to 0.92. Serves as `happy` for animals and as `open` for things.
 */
const jump = bone(0.5, {
  y: [
    [0, 0, 'out'],
    [0.25, 16, 'in'],
    [0.5, 0],
  ],
  scaleY: [
    [0, 0.92],
    [0.15, 1.06],
    [0.5, 0.92],
  ],
});
/**
 * Five shakes a second, 1.2 to either side: an engine running on the spot.
 */
const shiver = bone(0.2, {
  x: [
    [0, -1.2],
    [0.1, 1.2],
    [0.2, -1.2],
  ],
});

/**
 * Objects of one kind share these very animation objects, so a change to one at run time would
 * show in all of them. The inner type accepts any name: `MOVES.thing.walk` compiles but is
 * undefined. `idle` and `mov_1` exist for every kind, though `mov_1` is a jump, a shiver or a
 * wobble. `pa02` swings 12 degrees about 90, which stands the animal on end.
 */
const MOVES: Record<Thing['kind'], Record<string, SkeletonAnimation>> = {
  animal: {
    idle: breathe,
    walk: hops(0.5, 4, 3),
    run: hops(0.34, 8, 6),
    happy: jump,
    sad: bone(2, {
      scaleY: [
        [0, 0.92],
        [1, 0.88],
        [2, 0.92],
      ],
    }),
    /** climbs down a trunk */
    pa02: bone(0.4, {
      angle: [
        [0, 78],
        [0.2, 102],
        [0.4, 78],
      ],
    }),
    mov_1: jump,
  },
  vehicle: { idle: breathe, walk: hops(0.3, 1.5, 0.6), run: hops(0.2, 2, 0.8), mov_1: shiver },
  thing: { idle: breathe, open: jump, mov_1: wobble },
};

/**
 * Offers the same slots under two skin names, so either name finds the pictures. Both point to one
 * object, not to copies.
 */
const skin = (slots: SkeletonData['skins'][string]) => ({ normal: slots, default: slots });

/** One picture that stands on the ground. */
export function thingSkeleton(id: string, { size, kind }: Thing): SkeletonData {
  // The shadow hangs on the root and not on `bone`, so it stays on the ground while the picture
  // hops. It is stretched in width alone: size 76 leaves it as drawn, 130 makes it 1.71 times as
  // wide. The picture is raised by 47 percent of its size, for example 47 at size 100, a little
  // less than half so that it sinks slightly into the shadow.
  return {
    width: size,
    height: size,
    bones: [{ name: 'root' }, { name: 'yz', parent: 'root', scaleX: size / 76 }, { name: 'bone', parent: 'root' }],
    slots: [
      { name: 'yz', bone: 'yz', attachment: 'yz' },
      { name: 'bone', bone: 'bone', attachment: 'bone' },
    ],
    skins: skin({
      yz: { yz: { frame: '2d/thing/shadow', x: 2, y: 1 } },
      bone: { bone: { frame: `2d/thing/${id}`, y: size / 2 - size * 0.03 } },
    }),
    animations: MOVES[kind],
  };
}

/** A present: its lid jumps off when it opens. */
export const box: SkeletonData = {
  width: 72,
  height: 70,
  bones: [
    { name: 'root' },
    { name: 'yz', parent: 'root' },
    { name: 'bone', parent: 'root' },
    { name: 'lid', parent: 'bone', y: 40 },
  ],
  slots: [
    { name: 'yz', bone: 'yz', attachment: 'yz' },
    { name: 'bone', bone: 'bone', attachment: 'bone' },
    { name: 'light', bone: 'bone' },
    { name: 'lid', bone: 'lid', attachment: 'lid' },
  ],
  skins: skin({
    yz: { yz: { frame: '2d/thing/shadow', x: 3, y: 1 } },
    bone: { bone: { frame: '2d/thing/boxBase', y: 22 } },
    light: { light: { frame: '2d/effect/light', y: 46 } },
    lid: { lid: { frame: '2d/thing/boxLid', y: 14 } },
  }),
  animations: {
    idle: {
      duration: 1.6,
      bones: {
        lid: {
          angle: [
            [0, 0],
            [0.2, 3],
            [0.4, -3],
            [0.6, 0],
            [1.6, 0],
          ],
        },
      },
    },
    open: {
      duration: 0.8,
      bones: {
        bone: {
          scaleY: [
            [0, 1],
            [0.15, 0.86],
            [0.3, 1.06],
            [0.45, 1],
          ],
        },
        lid: {
          y: [
            [0, 0],
            [0.15, -4, 'out'],
            [0.45, 58, 'in'],
            [0.8, -32],
          ],
          x: [
            [0, 0],
            [0.15, 0, 'linear'],
            [0.8, 58],
          ],
          angle: [
            [0, 0],
            [0.15, 0, 'linear'],
            [0.8, -150],
          ],
        },
      },
      slots: {
        light: {
          attachment: [
            [0, null],
            [0.2, 'light'],
          ],
          opacity: [
            [0, 0],
            [0.2, 0],
            [0.4, 255],
            [0.8, 160],
          ],
        },
      },
    },
  },
};

/** The pointing hand: its finger touches the origin. */
export const hand: SkeletonData = {
  width: 84,
  height: 84,
  bones: [{ name: 'root' }, { name: 'ring', parent: 'root' }, { name: 'hand', parent: 'root' }],
  slots: [
    { name: 'ring', bone: 'ring', attachment: 'ring' },
    { name: 'hand', bone: 'hand', attachment: 'hand' },
  ],
  skins: skin({
    ring: { ring: { frame: '2d/effect/ringFull' } },
    hand: { hand: { frame: '2d/thing/hand', x: 28, y: -52 } },
  }),
  animations: {
    mov_1: {
      duration: 1,
      bones: {
        hand: {
          x: [
            [0, 14],
            [0.35, 0],
            [0.5, 0],
            [1, 14],
          ],
          y: [
            [0, -14],
            [0.35, 0],
            [0.5, 0],
            [1, -14],
          ],
          scaleX: [
            [0, 1],
            [0.35, 0.94],
            [0.5, 0.94],
            [1, 1],
          ],
          scaleY: [
            [0, 1],
            [0.35, 0.94],
            [0.5, 0.94],
            [1, 1],
          ],
        },
        ring: {
          scaleX: [
            [0, 0.2],
            [0.35, 0.2, 'out'],
            [0.85, 1],
          ],
          scaleY: [
            [0, 0.2],
            [0.35, 0.2, 'out'],
            [0.85, 1],
          ],
        },
      },
      slots: {
        ring: {
          opacity: [
            [0, 0, 'step'],
            [0.35, 255],
            [0.85, 0],
          ],
        },
      },
    },
  },
};

/** how far the lids are open over time: two tired blinks, then awake */
const gap: Key[] = [
  [0, 0],
  [0.7, 150],
  [1.1, 20],
  [1.4, 20],
  [2.1, 330],
  [2.4, 120],
  [2.7, 180, 'in'],
  [3.5, 1000],
];

/** one blink, as on every other morning */
const quickGap: Key[] = [
  [0, 0],
  [0.4, 0],
  [0.7, 190],
  [0.9, 90],
  [1.4, 1000],
];

/**
 * The lower lid mirrors the upper: `[2.7, 180, 'in']` becomes `[2.7, -180, 'in']`, with the same
 * time and ease, so the two part evenly. A key without an ease stays a pair instead of gaining an
 * undefined third part. The last value, 1000, is well over half the height of 1300 and takes the
 * lids off the screen. `duration` in `eyes` repeats the time of the last key, so change both
 * together.
 */
const lids = (keys: Key[]) => ({
  upper: { y: keys },
  lower: { y: keys.map(([time, value, ease]): Key => (ease ? [time, -value, ease] : [time, -value])) },
});

/** Two eyelids over the whole screen, which open slowly. */
export const eyes: SkeletonData = {
  width: 800,
  height: 1300,
  bones: [{ name: 'root' }, { name: 'upper', parent: 'root' }, { name: 'lower', parent: 'root' }],
  slots: [
    { name: 'upper', bone: 'upper', attachment: 'lid' },
    { name: 'lower', bone: 'lower', attachment: 'lid' },
  ],
  skins: skin({
    upper: { lid: { frame: '2d/thing/lid', y: 440, width: 1200, height: 1000 } },
    lower: { lid: { frame: '2d/thing/lid', y: -440, width: 1200, height: 1000, scaleY: -1 } },
  }),
  animations: {
    idle: { duration: 3.5, bones: lids(gap) },
    morning: { duration: 1.4, bones: lids(quickGap) },
  },
};
