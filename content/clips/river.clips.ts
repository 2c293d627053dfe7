import type { ClipData } from '../../src/engine/animation/ClipData';
import { downRiver, GANGWAY, PIERS } from '../city/plan';

/** light on the water comes and goes; several of these with other beginnings look like chance */
function shimmer(duration: number, shown: number): ClipData {
  return {
    duration,
    loop: true,
    nodes: {
      '': {
        opacity: [
          [0, 0],
          [shown, 0],
          [shown + 0.7, 210, 'sineInOut'],
          [shown + 1.5, 0, 'sineInOut'],
          [duration, 0],
        ],
        scaleX: [
          [0, 0.7],
          [shown, 0.7],
          [shown + 1.5, 1.1],
          [duration, 1.1],
        ],
      },
    },
  };
}

/** down the river and back, between two places on the plan */
function voyage(duration: number, from: number, to: number): ClipData {
  return {
    duration,
    loop: true,
    nodes: {
      '': {
        y: [
          [0, downRiver(from), 'sineOut'],
          [duration / 2, downRiver(to), 'sineIn'],
          [duration, downRiver(from)],
        ],
      },
    },
  };
}

/** The river is as wide as a pier and a cast: whoever floats stays between two piers, and away from the ferry's berth. */
const [UPPER, MIDDLE, LOWER] = PIERS.map(({ y }) => y);
const BERTH = GANGWAY + 360;

export default {
  'game/city/shimmer1': shimmer(4.1, 0.3),
  'game/city/shimmer2': shimmer(5.3, 2.1),
  'game/city/shimmer3': shimmer(6.7, 3.9),
  'game/city/sailboat': voyage(60, UPPER + 230, MIDDLE - 480),
  'game/city/motorboat': voyage(42, BERTH, LOWER - 160),
  'game/city/ducks': voyage(70, MIDDLE - 340, MIDDLE - 110),
};
