import type { ClipData, ClipKey, ClipTracks } from '../../src/engine/animation/ClipData';
import { FAR_LAMPS } from '../city/farBank';
import { HIS_WAY, PASSER_BY } from '../city/ferry';

/** The ferry, and its evening. The names of the nodes are those of city/ferry.ts. */

const LIGHT_UP = 0.7;

/** a lamp of the other side and its light on the water */
function lamp(i: number, at: number): Record<string, ClipTracks> {
  const glow = (start: number): ClipTracks => ({
    opacity: [
      [0, 0],
      [start, 0],
      [start + LIGHT_UP, 255],
    ],
  });
  return { [`lamp${i}`]: glow(at), [`light${i}`]: glow(at + LIGHT_UP / 2) };
}

/** there and back again for ever, as slow as the water */
const sway = (seconds: number, from: number, to: number): ClipKey[] => [
  [0, from, 'sineInOut'],
  [seconds / 2, to, 'sineInOut'],
  [seconds, from],
];
const floating = (seconds: number): ClipData => ({
  duration: seconds,
  loop: true,
  nodes: { '': { angle: sway(seconds, -5, 5), scaleX: sway(seconds, 1, 0.94) } },
});

export default {
  'game/city/ferry/rock': {
    duration: 3.6,
    loop: true,
    nodes: { '': { angle: sway(3.6, -0.5, 0.5), y: sway(3.6, 0, 2) } },
  },
  'game/city/ferry/float1': floating(2.2),
  'game/city/ferry/float2': floating(2.7),
  'game/city/ferry/float3': floating(3.1),

  // what a scene asks of the ferry: by day 老七 passes by, and some are aboard already
  'game/city/ferry/wait': {
    duration: 4,
    nodes: {
      passing: {
        y: [
          [0, PASSER_BY.y + HIS_WAY],
          [3.6, PASSER_BY.y],
        ],
        active: [
          [0, true],
          [3.6, false],
        ],
      },
      standing: {
        active: [
          [0, false],
          [3.6, true],
        ],
      },
      // he must be seen
      eye: { x: [[0, -150]] },
      ...Object.fromEntries(['role', 'NPCJiangNan', 'NPCQiShiYu'].map((who) => [who, { active: [[0, false]] }])),
    },
  },
  // at night he is at the helm
  'game/city/ferry/board': { duration: 0, nodes: { helmsman: { opacity: [[0, 255]] }, plank: { opacity: [[0, 0]] } } },
  'game/city/ferry/firstLamp': { duration: 2, nodes: lamp(0, 0) },
  // as far as the rope lets it
  'game/city/ferry/pull': {
    duration: 1.2,
    nodes: {
      way: {
        x: [
          [0, 0, 'quadIn'],
          [0.8, 34, 'quadOut'],
          [1, 28, 'quadOut'],
          [1.2, 31],
        ],
      },
      // the camera stays
      eye: {
        x: [
          [0, -14, 'quadIn'],
          [0.8, -48, 'quadOut'],
          [1, -42, 'quadOut'],
          [1.2, -45],
        ],
      },
      rope: {
        scaleX: [
          [0, 0.9, 'quadIn'],
          [0.8, 1.43, 'quadOut'],
          [1, 1.34, 'quadOut'],
          [1.2, 1.38],
        ],
        angle: [
          [0, 12],
          [0.8, 7],
        ],
      },
    },
  },
  'game/city/ferry/sail': {
    duration: 15,
    nodes: {
      way: {
        x: [
          [0, 31, 'sineIn'],
          [5, 130],
          [15, 424],
        ],
        y: [
          [0, 0, 'sineIn'],
          [6, -110],
          [15, -339],
        ],
      },
      rope: {
        angle: [
          [0, 7, 'quadIn'],
          [0.4, 80],
        ],
        opacity: [
          [0.3, 255],
          [0.5, 0],
        ],
      },
      // the camera draws back, until both banks are in view
      eye: {
        x: [
          [0, -45, 'sineInOut'],
          [10, -95],
        ],
        y: [
          [0, 47, 'sineInOut'],
          [10, -170],
        ],
        scale: [
          [0, 0.73, 'sineInOut'],
          [10, 0.42],
        ],
      },
      ...Object.assign({}, ...FAR_LAMPS.map((_, i) => (i ? lamp(i, 1.3 + i * LIGHT_UP) : {}))),
    },
  },
} satisfies Record<string, ClipData>;
