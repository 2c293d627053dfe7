import { path, rect } from '../draw';
import type { Picture } from '../Picture';
import { CITY_SCALE } from './Sketch';

const GLASS = '#ffdd86';

/** What shines behind the panes of a window at night, stretched to the window's size. */
function lit(name: string, svg: string): Picture {
  return { path: `game/city/_lit/${name}`, width: 44, height: 48, svg, atlas: 'city', scale: CITY_SCALE };
}

/** the beam of a torch to the right, 26 degrees to either side: bright at the lamp, soft at its edges */
const BEAM: Picture = {
  path: 'game/city/_lit/beam',
  width: 128,
  height: 124,
  svg:
    '<defs><radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="62" r="128"><stop offset="0" stop-color="#fff"/><stop offset=".5" stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>' +
    [1, 0.82, 0.6]
      .map((share) => path(`M0 62L128 ${62 - 62 * share}V${62 + 62 * share}z`, 'url(#beam)', 'opacity=".45"'))
      .join(''),
  atlas: 'city',
  scale: CITY_SCALE,
};

export default [
  BEAM,
  lit('one', rect(0, 0, 44, 48, 0, GLASS)),
  lit('two', rect(0, 0, 20, 48, 0, GLASS) + rect(24, 0, 20, 48, 0, GLASS)),
  lit('four', [0, 24].map((x) => rect(x, 0, 20, 22, 0, GLASS) + rect(x, 26, 20, 22, 0, GLASS)).join('')),
];
