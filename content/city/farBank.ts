import { farBank } from '../art/city/farBank';
import { Sketch } from '../art/city/Sketch';
import { group } from '../art/draw';
import { type Point, type Spot, spread, type Thing } from './Thing';
import { STREET_KINDS } from './things';

/** The other side of the river. Nobody sees it before the ferry sails, and nobody walks there: it is one picture. */

/** on the plan, where the picture begins: right of all that the player can walk to */
export const FAR_CORNER: Point = { x: 2960, y: 0 };

const STANDING: Spot[] = [
  ['Willow', [3196, 1364], [3500, 1650], [3470, 2420]],
  ['TreeBlossom', [3470, 420]],
  ['TreeDark', [3620, 300], [3262, 1470], [3480, 1440], [3620, 2290]],
  ['TreeGreen', [3330, 1300], [3640, 1960], [3560, 2700]],
  ['TreeLight', [3500, 1120], [3470, 2010], [3500, 900]],
  ['Pine', [3360, 1120], [3600, 1640], [3520, 2930], [3430, 800]],
  ['CottageRed', [3420, 1250], [3680, 2130]],
  ['CottageBlue', [3640, 1420], [3660, 2490]],
  ['CottageGreen', [3690, 1790], [3700, 2860], [3700, 620]],
];

/** in the order in which they come on; the first has waited for thirty-eight years */
export const FAR_LAMPS: [x: number, y: number][] = [
  [3112, 1424],
  [3300, 1520],
  [3448, 1700],
  [3466, 1900],
  [3450, 2120],
  [3436, 2330],
  [3440, 2560],
  [3470, 2790],
  [3330, 1180],
  [3352, 960],
];

const WAVING = { npc_33: [3520, 1900], npc_36: [3490, 2090], npc_37: [3540, 2060], npc_38: [3496, 1996] };

function landscape(): Sketch {
  const sketch = new Sketch().add(group(-FAR_CORNER.x, -FAR_CORNER.y, farBank()));
  const things: Spot[] = [...STANDING, ['StreetLamp', ...FAR_LAMPS]];
  for (const { thing, x, y } of spread(things, { x: -FAR_CORNER.x, y: -FAR_CORNER.y }).sort((a, b) => a.y - b.y)) {
    const drawing = STREET_KINDS[thing].sketch ?? new Sketch();
    // the lamps stay dark until the ferry comes
    if (thing === 'StreetLamp') sketch.add(group(x, y, drawing.svg));
    else sketch.place(x, y, drawing);
  }
  return sketch;
}

export const FAR_BANK: Thing = {
  sketch: landscape(),
  size: { width: 860, height: 3400 },
  anchor: { x: 0, y: 1 },
  nodes: Object.fromEntries(
    Object.entries(WAVING).map(([who, [x, y]]) => [
      who,
      { path: `2d/spine/${who}`, animation: 'wave', x: x - FAR_CORNER.x, y: FAR_CORNER.y - y },
    ]),
  ),
  atlas: 'farBank',
  scale: 0.5,
};
