import { SCREEN } from '../screen';
import { group, rect } from './draw';

/** height in which a background is drawn; what shows above and below it only on tall phones is plain */
export const SCENE = { width: SCREEN.width, height: 1152 };

/** Goes on above and below a background in the colours of its edges. */
export function fillScreen(scene: string, above: string, below: string): string {
  const edge = (SCREEN.height - SCENE.height) / 2;
  return (
    rect(0, 0, SCREEN.width, edge + 1, 0, above) +
    rect(0, SCREEN.height - edge - 1, SCREEN.width, edge + 1, 0, below) +
    group(0, edge, scene)
  );
}
