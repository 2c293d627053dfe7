/*
 * Builds the far river bank once, when the module loads, as a single picture with a few waving
 * figures on top. All places are written in plan coordinates and shifted by FAR_CORNER only when
 * they are used. FAR_LAMPS serves twice: here it sets the unlit lamp posts, and ferry.ts hangs the
 * halos and reflections over the same spots, so moving a lamp here moves its light too.
 */
import { farBank } from '../art/city/farBank';
import { Sketch } from '../art/city/Sketch';
import { group } from '../art/draw';
import { FAR_CORNER, FAR_SIZE } from './plan';
import { type Spot, spread, type Thing } from './Thing';
import { STREET_KINDS } from './things';

/** The other side of the river. Nobody sees it before the ferry sails, and nobody walks there: it is one picture. */

const STANDING: Spot[] = [
  ['Willow', [3196, 1364], [3500, 1650], [3470, 2420], [3520, 3260]],
  ['TreeBlossom', [3470, 420], [3860, 2260], [3850, 1010]],
  ['TreeDark', [3620, 300], [3262, 1470], [3480, 1440], [3620, 2290], [3880, 1600], [3700, 3360]],
  ['TreeGreen', [3330, 1300], [3640, 1960], [3560, 2700], [3870, 2640], [3500, 60]],
  ['TreeLight', [3500, 1120], [3470, 2010], [3500, 900], [3880, 1960], [3840, 3080], [3530, 3560]],
  ['Pine', [3360, 1120], [3600, 1640], [3520, 2930], [3430, 800], [3900, 1300], [3720, 3640], [3640, 3120]],
  ['CottageRed', [3420, 1250], [3680, 2130], [3730, 3240]],
  ['CottageBlue', [3640, 1420], [3660, 2490]],
  ['CottageGreen', [3690, 1790], [3700, 2860], [3700, 620]],
];

/** In the order in which they come on; the first has waited for thirty-eight years. Each shines on the water before it. */
export const FAR_LAMPS: { foot: [x: number, y: number]; water: [x: number, y: number] }[] = [
  { foot: [3112, 1424], water: [3034, 1478] },
  { foot: [3300, 1520], water: [3216, 1590] },
  { foot: [3448, 1700], water: [3356, 1770] },
  { foot: [3466, 1900], water: [3380, 1960] },
  { foot: [3450, 2120], water: [3370, 2180] },
  { foot: [3436, 2330], water: [3352, 2390] },
  { foot: [3440, 2560], water: [3352, 2620] },
  { foot: [3470, 2790], water: [3376, 2850] },
  { foot: [3330, 1180], water: [3196, 1100] },
  { foot: [3352, 960], water: [3238, 930] },
  { foot: [3530, 3040], water: [3410, 3090] },
];

/**
 * Each key is also the end of the skeleton's path.
 */
const WAVING = { npc_33: [3520, 1900], npc_36: [3490, 2090], npc_37: [3540, 2060], npc_38: [3496, 1996] };

/**
 * Things are drawn from the smallest y to the largest, so nearer ones cover those behind: the
 * green tree at 3330, 1300 comes after the red cottage at 3420, 1250.
 */
function landscape(): Sketch {
  const sketch = new Sketch().add(group(-FAR_CORNER.x, -FAR_CORNER.y, farBank()));
  const things: Spot[] = [...STANDING, ['StreetLamp', ...FAR_LAMPS.map(({ foot }) => foot)]];
  for (const { thing, x, y } of spread(things, { x: -FAR_CORNER.x, y: -FAR_CORNER.y }).sort((a, b) => a.y - b.y)) {
    // A kind without a sketch adds nothing, but a name that STREET_KINDS lacks throws while
    // loading.
    const drawing = STREET_KINDS[thing].sketch ?? new Sketch();
    // the lamps stay dark until the ferry comes
    if (thing === 'StreetLamp') sketch.add(group(x, y, drawing.svg));
    else sketch.place(x, y, drawing);
  }
  return sketch;
}

/**
 * The anchor puts the upper left corner at the placement. Nodes count y upwards, so a figure 100
 * below that corner gets y -100.
 */
export const FAR_BANK: Thing = {
  sketch: landscape(),
  size: FAR_SIZE,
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
