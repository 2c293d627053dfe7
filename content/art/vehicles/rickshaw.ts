import { circle, ellipse, group, path, range, rect, shade, stroke } from '../draw';

/** A rickshaw to the right, in layers around its passenger; the origin is on the road below the axle. */

const LACQUER = '#d9423a';
const HOOD = '#1e9c8a';
const WOOD = '#a9653f';
const GOLD = '#ffd54a';

const hoodEdge = 'M-66-106Q-84-176-28-198Q26-212 62-172';

export const back =
  ellipse(62, 1, 128, 10, '#2b2a3a', 'opacity=".26"') +
  // the far wheel and the far shaft
  circle(14, -42, 37, 'none', 'stroke="#3a2b35" stroke-width="6"') +
  stroke('M20-54L192-43', shade(WOOD, 0.7), 7) +
  // inside of the hood, and the seat
  path(`${hoodEdge}Q20-176 6-84H-38z`, '#7b3038') +
  path('M-28-196Q-8-150-18-86H-38Q-36-150-28-196z', '#6a2830') +
  rect(-44, -122, 24, 60, 10, '#ffc62e') +
  rect(-44, -74, 78, 22, 8, '#f0a92a');

/** a string of beads below the hood's edge */
const beads = range(8).map((i) => {
  const share = i / 7;
  const y = -186 - Math.sin(share * 2.6) * 9 + share * share * 30;
  return circle(-18 + share * 76, y, 5.4, i % 2 ? GOLD : '#fff7e6');
});

export const front =
  // the hood from outside, folded behind the seat
  path('M-38-86L-66-106Q-84-176-28-198Q-40-150-30-92z', HOOD) +
  path('M-38-86L-66-106Q-74-140-66-164Q-56-120-38-86z', shade(HOOD, 0.86)) +
  stroke('M-34-90Q-56-140-50-184', shade(HOOD, 1.25), 3) +
  stroke(hoodEdge, HOOD, 12) +
  stroke('M-58-150Q-50-186-22-195Q26-206 56-172', shade(HOOD, 1.3), 3) +
  beads.join('') +
  // the tub
  path('M-58-96Q-24-104 14-88Q30-80 33-64Q36-54 50-54H84V-42H-14Q-52-44-58-96z', LACQUER) +
  path('M33-64Q36-54 50-54H84V-42H20Q30-48 33-64z', shade(LACQUER, 0.82)) +
  stroke('M-56-94Q-24-102 13-86Q28-78 31-63Q34-53 50-52H82', GOLD, 4.5) +
  // the near shaft
  stroke('M26-46L194-37', WOOD, 8) +
  stroke('M30-48L190-39', shade(WOOD, 1.3), 2.5) +
  stroke('M176-38L194-37', '#4a2a1c', 9) +
  circle(60, -44, 5, GOLD);

export const wheel =
  range(10)
    .map((i) => group(44, 44, stroke('M0 0V-36', '#e8a13a', 3), 1, i * 36))
    .join('') +
  circle(44, 44, 39, 'none', 'stroke="#2b2438" stroke-width="8"') +
  circle(44, 44, 34, 'none', `stroke="${LACQUER}" stroke-width="4"`) +
  circle(44, 44, 9, GOLD) +
  circle(44, 44, 4, '#b5761a');

/** without anybody in it */
export const parked = back + group(-44, -87, wheel) + front;
