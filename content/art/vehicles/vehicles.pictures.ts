/*
 * Draws street vehicles as SVG strings, each registered through `vehicle` with a name, a width and
 * a height. Side views and upright views both come from FLEET, so a new entry there gets its side
 * picture without a change here. In each drawing what comes first lies underneath, which is why
 * shadows open the string.
 */
import { circle, ellipse, group, icon, path, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { BELOW, FLEET, heightOf, LENGTH, UNIT, WHEEL } from './fleet';

/** Cars from the side, from behind and from the front. Wheels are pictures of their own, since they turn. */
const vehicle = picturesIn('2d/vehicle', 'vehicles');

/**
 * The icon is moved up by `top` units to cut the empty space above the vehicle. A colour replaces
 * only the icon's red #f8312f; without one the icon keeps its own colours.
 */
const sides = Object.entries(FLEET).map(([name, one]) => {
  const height = heightOf(one);
  return vehicle(
    name,
    LENGTH,
    height + BELOW,
    ellipse(LENGTH / 2, height - 2, 76, 9, '#2b2a3a', 'opacity=".26"') +
      icon(one.icon, 0, -one.top * UNIT, LENGTH, one.colour ? { '#f8312f': one.colour } : undefined),
  );
});

/**
 * Drawn around the middle of the base line, y down, then moved by 56, 120 into the 112 by 132
 * picture: the shadow, from -54 to 54, lands at 2 to 110.
 */
function upright(colour: string, back: boolean): string {
  const dark = '#2b2738';
  const body =
    ellipse(0, -2, 54, 12, '#2b2a3a', 'opacity=".26"') +
    rect(-42, -22, 19, 24, 6, dark) +
    rect(23, -22, 19, 24, 6, dark) +
    path('M-40-74Q-38-114-26-118H26Q38-114 40-74z', shade(colour, 0.93)) +
    path('M-31-74Q-30-104-22-108H22Q30-104 31-74z', '#8fd6fb') +
    path('M-31-80L-12-108h10L-28-74h-3z', '#d4f1ff') +
    rect(-48, -78, 96, 64, 16, colour) +
    rect(30, -76, 18, 60, 12, shade(colour, 0.86));
  const face = back
    ? rect(-45, -64, 17, 15, 5, '#c4202c') +
      rect(28, -64, 17, 15, 5, '#c4202c') +
      rect(-20, -46, 40, 15, 3, '#f2f5f8') +
      lettering('68·A', 0, -38.5, { size: 10, fill: '#3a4b6b', align: 'center' })
    : circle(-34, -56, 9.5, '#fff6d0') +
      circle(34, -56, 9.5, '#fff6d0') +
      rect(-20, -62, 40, 13, 6, '#3a3548') +
      rect(-16, -36, 32, 10, 2, '#f2f5f8');
  // The bumper comes last and covers the lower edge of the front plate.
  return group(56, 120, body + face + rect(-46, -28, 92, 13, 6, '#c9d0d8'));
}

/**
 * Without a colour only the taxi gets a back and a front, in the fallback yellow.
 */
const ends = Object.entries(FLEET)
  .filter(([, one]) => one.colour || one.icon === 'taxi')
  .flatMap(([name, one]) => [
    vehicle(`${name}Back`, 112, 132, upright(one.colour ?? '#f9c23c', true)),
    vehicle(`${name}Front`, 112, 132, upright(one.colour ?? '#f9c23c', false)),
  ]);

/**
 * Five spokes, 360 / 5 = 72 degrees apart, turned around the wheel's centre at 18, 18.
 */
const spokes = [0, 72, 144, 216, 288]
  .map((angle) => `<g transform="rotate(${angle} 18 18)">${stroke('M18 18V11.5', '#8c94a8', 3)}</g>`)
  .join('');

const pictures: Picture[] = [
  ...sides,
  // stand about, but never drive
  ...ends.map((picture) => ({ ...picture, atlas: 'vehicleEnds' })),
  vehicle(
    'wheel',
    WHEEL,
    WHEEL,
    circle(18, 18, 17.5, '#2b2438') + circle(18, 18, 9.5, '#e6e6e6') + spokes + circle(18, 18, 3, '#636b80'),
  ),
  // flutters under the wiper
  vehicle(
    'ticket',
    26,
    34,
    rect(1, 1, 24, 32, 3, '#fffdf7', 'stroke="#d68c0a" stroke-width="2"') +
      rect(1, 1, 24, 9, 3, '#f4524a') +
      stroke('M6 16h14M6 21h14M6 26h9', '#bfa07c', 2),
  ),
  vehicle('bicycle', 92, 66, ellipse(46, 60, 42, 6, '#2b2a3a', 'opacity=".24"') + icon('bicycle', 0, -18, 92)),
  vehicle('scooter', 96, 84, ellipse(48, 77, 44, 7, '#2b2a3a', 'opacity=".24"') + icon('motor-scooter', 0, -9, 96)),
];
export default pictures;
