import type { ClipData } from '../../src/engine/animation/ClipData';
import { MAP } from '../city/plan';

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

/** from beyond the edge of the map to the berth of the ferry and back, and again after a while */
function voyage(duration: number, from: number, to: number): ClipData {
  return {
    duration,
    loop: true,
    nodes: {
      '': {
        y: [
          [0, from, 'sineOut'],
          [duration / 2, to, 'sineIn'],
          [duration, from],
        ],
      },
    },
  };
}
const FROM_ABOVE = 160;
const FROM_BELOW = -MAP.height - 160;

export default {
  'game/city/shimmer1': shimmer(4.1, 0.3),
  'game/city/shimmer2': shimmer(5.3, 2.1),
  'game/city/shimmer3': shimmer(6.7, 3.9),
  'game/city/sailboat': voyage(190, FROM_ABOVE, -1240),
  'game/city/motorboat': voyage(90, FROM_BELOW, -2500),
  'game/city/ducks': voyage(380, FROM_BELOW, -2300),
};
