import { jsx, type Spec } from '../../../src/engine/jsx-runtime';
import fish from '../../tables/fish_db';

/** What hangs on the hook: the picture of the catch, its mouth at the float. */
const SIZE = 110;

const templates: Record<string, Spec> = {};
for (const { id, fishPrefab, icon, bFish } of Object.values(fish)) {
  templates[fishPrefab] = jsx('node', {
    name: `fish${id}`,
    children: jsx('sprite', {
      frame: icon,
      width: SIZE,
      height: SIZE,
      y: -SIZE / 2 - 4,
      // fish look to the left and are pulled up by the mouth
      angle: bFish ? -90 : 0,
    }),
  });
}
export default templates;
