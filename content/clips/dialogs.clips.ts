/*
 * Opening makes a dialog fully visible at 0.15 seconds, while its scale still springs from 0.8 to
 * 1 until 0.25; closing shrinks it to 0.85 and fades it out, both over the same 0.18 seconds.
 */
import type { ClipData } from '../../src/engine/animation/ClipData';

/** How dialogs come and go. */
const clips: Record<string, ClipData> = {
  '2d/animation/defaultDialogOpen': {
    duration: 0.25,
    nodes: {
      '': {
        scale: [
          [0, 0.8, 'backOut'],
          [0.25, 1],
        ],
        opacity: [
          [0, 0, 'sineOut'],
          [0.15, 255],
        ],
      },
    },
  },
  '2d/animation/defaultDialogClose': {
    duration: 0.18,
    nodes: {
      '': {
        scale: [
          [0, 1, 'backIn'],
          [0.18, 0.85],
        ],
        opacity: [
          [0, 255, 'sineIn'],
          [0.18, 0],
        ],
      },
    },
  },
};
export default clips;
