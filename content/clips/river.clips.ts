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

/** along the whole river, and again after a while */
function voyage(duration: number, from: number, to: number): ClipData {
  return {
    duration,
    loop: true,
    nodes: {
      '': {
        y: [
          [0, from],
          [duration, to],
        ],
      },
    },
  };
}

export default {
  'game/city/shimmer1': shimmer(4.1, 0.3),
  'game/city/shimmer2': shimmer(5.3, 2.1),
  'game/city/shimmer3': shimmer(6.7, 3.9),
  'game/city/sailboat': voyage(230, 160, -MAP.height - 160),
  'game/city/motorboat': voyage(90, -MAP.height - 160, 160),
  'game/city/ducks': voyage(420, -MAP.height - 60, 60),
};
