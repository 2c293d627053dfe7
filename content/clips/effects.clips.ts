/*
 * Describes short movements as lists of keys, each a time in seconds, a value and sometimes an
 * easing. `film` wraps the tracks of clips that move a single node; the bite and the crow move
 * several and write their nodes out. The clips that loop hide the jump back to their start: a
 * track ends on its first value, makes a full turn of 360 degrees, or jumps while opacity is 0. A
 * new loop has to do one of these, or it will be seen to jerk.
 */
import type { ClipData, ClipKey, ClipTracks } from '../../src/engine/animation/ClipData';

/** Movements that many small effects share. */

const film = (duration: number, tracks: ClipTracks, loop = false): ClipData => ({
  duration,
  loop,
  nodes: { '': tracks },
});

/**
 * Full until `from`, gone at `to`; the times have to rise, so 0 < from < to. Each caller passes
 * the clip's own duration as `to`: ringOnce lasts 0.7 and uses fadeOut(0.2, 0.7). When a duration
 * changes, this second number has to follow, or the ring vanishes early or is cut off while still
 * visible.
 */
const fadeOut = (from: number, to: number): ClipKey[] => [
  [0, 255],
  [from, 255],
  [to, 0],
];

/**
 * Times within a clip depend on each other. In `pop` the rise waits until the scale has reached 1
 * at 0.3, and in `shout` the text is hidden at first, while it is three times its size. The crow's
 * generated tracks have to fill its 5 seconds: 21 keys at steps of 0.25 end at 20 * 0.25 = 5, and
 * 41 at steps of 0.125 end at 40 * 0.125 = 5. Both counts are odd, so the last key has an even
 * index and body and wing end as they began. The wing beats twice as fast as the body bobs, and
 * the negative scale turns it over.
 */
const clips: Record<string, ClipData> = {
  '2d/clip/pulse': film(
    0.9,
    {
      scale: [
        [0, 1, 'sineInOut'],
        [0.45, 1.1, 'sineInOut'],
        [0.9, 1],
      ],
    },
    true,
  ),
  '2d/clip/spin': film(
    6,
    {
      angle: [
        [0, 0],
        [6, -360],
      ],
    },
    true,
  ),
  '2d/clip/spinFast': film(
    1.4,
    {
      angle: [
        [0, 0],
        [1.4, -360],
      ],
    },
    true,
  ),
  '2d/clip/swing': film(
    0.8,
    {
      angle: [
        [0, -10, 'sineInOut'],
        [0.4, 10, 'sineInOut'],
        [0.8, -10],
      ],
    },
    true,
  ),
  '2d/clip/blink': film(
    1,
    {
      opacity: [
        [0, 255, 'sineInOut'],
        [0.5, 90, 'sineInOut'],
        [1, 255],
      ],
    },
    true,
  ),
  '2d/clip/flicker': film(
    0.5,
    {
      scaleY: [
        [0, 1],
        [0.12, 1.12],
        [0.25, 0.96],
        [0.38, 1.08],
        [0.5, 1],
      ],
      scaleX: [
        [0, 1],
        [0.12, 0.95],
        [0.25, 1.04],
        [0.38, 0.97],
        [0.5, 1],
      ],
    },
    true,
  ),
  '2d/clip/point': film(
    0.8,
    {
      y: [
        [0, 0, 'sineInOut'],
        [0.4, -12, 'sineInOut'],
        [0.8, 0],
      ],
    },
    true,
  ),
  '2d/clip/ringOnce': film(0.7, {
    scale: [
      [0, 0.2, 'quadOut'],
      [0.7, 1.1],
    ],
    opacity: fadeOut(0.2, 0.7),
  }),
  '2d/clip/ring': film(
    1.1,
    {
      scale: [
        [0, 0.25, 'quadOut'],
        [1.1, 1.15],
      ],
      opacity: fadeOut(0.3, 1.1),
    },
    true,
  ),
  '2d/clip/bigRing': film(
    0.6,
    {
      scale: [
        [0, 0.5, 'quadOut'],
        [0.6, 1.7],
      ],
      opacity: fadeOut(0.2, 0.6),
    },
    true,
  ),
  '2d/clip/float': film(
    2.4,
    {
      scale: [
        [0, 0.92, 'sineInOut'],
        [1.2, 1.06, 'sineInOut'],
        [2.4, 0.92],
      ],
      opacity: [
        [0, 190, 'sineInOut'],
        [1.2, 255, 'sineInOut'],
        [2.4, 190],
      ],
    },
    true,
  ),
  '2d/clip/click': film(0.35, {
    scale: [
      [0, 0.3, 'quadOut'],
      [0.35, 1],
    ],
    opacity: fadeOut(0.1, 0.35),
  }),
  '2d/clip/puff': film(0.6, {
    scale: [
      [0, 0.3, 'quadOut'],
      [0.6, 1.1],
    ],
    y: [
      [0, 0, 'quadOut'],
      [0.6, 22],
    ],
    opacity: [
      [0, 230],
      [0.2, 230],
      [0.6, 0],
    ],
  }),
  '2d/clip/shout': film(1.2, {
    scale: [
      [0, 3, 'quadIn'],
      [0.2, 1, 'sineOut'],
      [0.3, 1.12, 'sineInOut'],
      [0.42, 1],
      [1.2, 1],
    ],
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.95, 255],
      [1.2, 0],
    ],
  }),
  '2d/clip/pop': film(1, {
    scale: [
      [0, 0, 'backOut'],
      [0.3, 1],
      [1, 1],
    ],
    y: [
      [0, 0],
      [0.3, 0, 'sineOut'],
      [1, 26],
    ],
    opacity: [
      [0, 255],
      [0.7, 255],
      [1, 0],
    ],
  }),
  '2d/clip/rush': film(
    0.4,
    {
      x: [
        [0, 60],
        [0.4, -60],
      ],
      opacity: [
        [0, 0],
        [0.1, 200],
        [0.4, 0],
      ],
    },
    true,
  ),
  // something pulls the float under, again and again
  '2d/clip/bite': {
    duration: 0.6,
    loop: true,
    nodes: {
      ring: {
        scale: [
          [0, 0.6, 'quadOut'],
          [0.6, 2.2],
        ],
        opacity: fadeOut(0.25, 0.6),
      },
      float: {
        y: [
          [0, 16, 'quadIn'],
          [0.15, -8, 'quadOut'],
          [0.3, 10, 'quadIn'],
          [0.42, -8, 'quadOut'],
          [0.6, 16],
        ],
        angle: [
          [0, -14],
          [0.3, 18],
          [0.6, -14],
        ],
      },
      sign: {
        scale: [
          [0, 1, 'sineInOut'],
          [0.15, 1.25, 'sineInOut'],
          [0.3, 1, 'sineInOut'],
          [0.45, 1.25, 'sineInOut'],
          [0.6, 1],
        ],
      },
    },
  },
  '2d/clip/crow': {
    duration: 5,
    nodes: {
      '': {
        x: [
          [0, 260],
          [5, -260],
        ],
        opacity: [
          [0, 0],
          [0.3, 255],
          [4.6, 255],
          [5, 0],
        ],
      },
      crow: {
        y: Array.from({ length: 21 }, (_, i): ClipKey => [i * 0.25, i % 2 ? 5 : 0, 'sineInOut']),
      },
      wing: {
        scaleY: Array.from({ length: 41 }, (_, i): ClipKey => [i * 0.125, i % 2 ? -0.7 : 1, 'sineInOut']),
      },
      dots: {
        opacity: [
          [0, 0],
          [0.8, 0],
          [1.1, 255],
        ],
      },
    },
  },
};
export default clips;
