import { rect } from '../draw';
import type { Picture } from '../Picture';

const GLASS = '#ffdd86';

/** What shines behind the panes of a window at night, stretched to the window's size. */
function lit(name: string, svg: string): Picture {
  return { path: `game/city/_lit/${name}`, width: 44, height: 48, svg, atlas: 'city' };
}

export default [
  lit('one', rect(0, 0, 44, 48, 0, GLASS)),
  lit('two', rect(0, 0, 20, 48, 0, GLASS) + rect(24, 0, 20, 48, 0, GLASS)),
  lit('four', [0, 24].map((x) => rect(x, 0, 20, 22, 0, GLASS) + rect(x, 26, 20, 22, 0, GLASS)).join('')),
];
