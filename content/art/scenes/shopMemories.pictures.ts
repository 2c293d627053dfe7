/*
 * Draws four more memories on the shared postcard: an evening in the noodle shop, its sign, a
 * channel with flowers, and the bus at night. Each scene is a string of SVG made at the postcard's
 * size, and card then gives it the edge, the clip and the name. Order does the work of depth: the
 * table is painted after the people and hides the lower part of their busts, and the bowl comes
 * after the table.
 */
import { circle, ellipse, group, icon, path, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import type { Picture } from '../Picture';
import { drawBust, drawPerson } from '../people/drawPerson';
import { LOOKS, PLAYER_SKINS } from '../people/looks';
import { bus, card, HEIGHT, hills, sky, stars, WIDTH } from './postcard';

/** What one remembers of the noodle shop, and of the night on the bus. */

const cook = PLAYER_SKINS.normal;
/**
 * Takes the look without its prop: the rest goes into a new object, and the entry in LOOKS keeps
 * its prop.
 */
const { prop: _, ...guest } = LOOKS.npc_01;

/**
 * Hangs from the upper edge of the card, so only x is free. The cord ends at 36, 2 below the top
 * of the shade, which covers its end and leaves no gap.
 */
const lamp = (x: number) =>
  stroke(`M${x} 0V36`, '#2b1a16', 4) +
  path(`M${x - 34} 68Q${x - 30} 34 ${x} 34Q${x + 30} 34 ${x + 34} 68z`, '#f0603a') +
  circle(x, 70, 11, '#fff6c8');

/** one guest, one bowl, and chairs that are already up */
const later =
  rect(0, 0, WIDTH, HEIGHT, 0, '#4a302c') +
  `<defs><radialGradient id="warm"><stop offset="0" stop-color="#ffe3a0" stop-opacity=".8"/><stop offset="1" stop-color="#ffe3a0" stop-opacity="0"/></radialGradient></defs>` +
  circle(300, 110, 210, 'url(#warm)') +
  lamp(300) +
  rect(34, 120, 92, 9, 3, '#6b4636') +
  [46, 104].map((x) => stroke(`M${x} 120V66`, '#6b4636', 8)).join('') +
  rect(40, 84, 72, 8, 3, '#6b4636') +
  group(352, 292, drawBust(guest, { mood: 'plain', armL: 40, armR: -20 }), 1.45) +
  group(176, 288, drawBust(cook, { mood: 'happy', armL: 0, armR: -60 }), 1.3) +
  rect(-10, 236, 500, 80, 0, '#a9653f') +
  rect(-10, 236, 500, 9, 0, '#c98f57') +
  ellipse(270, 278, 56, 9, '#4a2a1c', 'opacity=".4"') +
  icon('steaming-bowl', 224, 186, 92);

/** a board over the door; its one letter leans away from the steam */
const sign =
  sky('#ffd59a', '#fff1cf') +
  rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
  rect(40, 96, 400, 220, 0, '#c98f57') +
  rect(40, 96, 400, 12, 0, '#a9653f') +
  rect(66, 176, 110, 140, 4, '#7a4a30') +
  rect(76, 186, 90, 60, 3, '#ffe3a0') +
  rect(214, 190, 190, 70, 4, '#7a4a30') +
  rect(222, 198, 174, 54, 2, '#ffe3a0') +
  rect(150, 30, 180, 118, 12, '#8c3a24') +
  rect(158, 38, 164, 102, 8, '#f0603a') +
  `<g transform="rotate(-13 240 89)">${lettering('面', 240, 89, { size: 84, fill: '#fff6e0', align: 'center' })}</g>` +
  [350, 372].map((x, i) => stroke(`M${x} ${150 - i * 16}q-12 -18 0 -36t0 -36`, '#fffdf7', 6, 'opacity=".8"')).join('') +
  group(424, 296, drawPerson(cook, { mood: 'happy', armR: -140 }), 1.0);

/** water runs from the flowers on one side to the steps on the other */
const flowers =
  sky('#a9def2', '#fdf3d6') +
  rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
  rect(0, 40, 176, 176, 0, '#bfe0b4') +
  path('M0 72H188V92Q170 106 152 92Q134 106 116 92Q98 106 80 92Q62 106 44 92Q26 106 0 92z', '#3f9c58') +
  ['potted-plant', 'tulip', 'sunflower', 'rose']
    .map((name, i) => icon(name, 6 + i * 42, 156 + (i % 2) * 8, 52))
    .join('') +
  rect(330, 40, 160, 176, 0, '#c98f57') +
  rect(362, 96, 84, 120, 4, '#7a4a30') +
  rect(336, 208, 144, 14, 2, '#e8d9c0') +
  rect(318, 222, 162, 16, 2, '#d9c6a6') +
  rect(0, 216, 318, 90, 0, '#b9b3ad') +
  rect(300, 238, 180, 70, 0, '#b9b3ad') +
  path('M70 216Q110 246 190 238T330 232L346 244Q250 262 180 262T48 216z', '#6cc4ee') +
  stroke('M96 226Q130 246 200 246T320 238', '#dff4ff', 3) +
  icon('droplet', 226, 214, 20);

/** one window with light, and three bridges behind it */
const driver =
  sky('#141c40', '#5b5f9a') +
  rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
  stars(40, WIDTH, 150) +
  hills(WIDTH, 190, '#26345c', '#2f3f6c') +
  rect(0, 214, WIDTH, 90, 0, '#2f5f8f') +
  [0, 160, 320].map((x) => path(`M${x} 240V196H${x + 160}V240Q${x + 80} 172 ${x} 240z`, '#3a4263')).join('') +
  rect(0, 188, WIDTH, 12, 0, '#56629a') +
  group(240, 72, bus(150)) +
  [40, 110, 180].map((x) => stroke(`M${x} 262h40`, '#ffe9b0', 3, 'opacity=".5"')).join('');

/**
 * The name becomes part of the path under 2d/ui/memory, a folder shared with the cards of
 * memories.pictures.ts, so it must not repeat one of theirs, such as 'ticket' or 'arrival'. In the
 * driver's card each bridge is 160 wide and its arch peaks at 206, halfway between 240 and 172;
 * the bus is drawn after the deck and so stands in front of it.
 */
const pictures: Picture[] = [
  card('later', later),
  card('sign', sign),
  card('flowers', flowers),
  card('driver', driver),
];
export default pictures;
