import { SCREEN } from '../screen';
import { group, path, rect } from './draw';

/** height in which a background is drawn; what shows above and below it only on tall phones is plain */
export const SCENE = { width: SCREEN.width, height: 1152 };

/** Pixels for each unit of a picture as large as the screen: it stays below the 2,048 that every device can draw. */
export const SCREEN_SCALE = 1.375;

/** Goes on above and below a background in the colours of its edges. */
export function fillScreen(scene: string, above: string, below: string): string {
  const edge = (SCREEN.height - SCENE.height) / 2;
  return (
    rect(0, 0, SCREEN.width, edge + 1, 0, above) +
    rect(0, SCREEN.height - edge - 1, SCREEN.width, edge + 1, 0, below) +
    group(0, edge, scene)
  );
}

/** of a summer sky; the origin is in the middle of its lower edge */
export const cloud = path('M-70 0a26 26 0 0 1 10-50a40 40 0 0 1 74-12a32 32 0 0 1 54 26a20 20 0 0 1 0 36z', '#fff');
