import { circle, ellipse, group, icon, rect, shade } from '../draw';
import type { Picture } from '../Picture';
import { drawBust, drawHead } from './drawPerson';
import type { Look } from './Look';
import { PLAYER_SKINS, STORY_LOOKS, STRANGER_LOOKS } from './looks';
import { SPEAKING_STRANGERS, SPEAKING_THINGS } from './speakers';

/** People on plates: "2d/head/" + skeleton id for lists and chats, "2d/painting/" + id for stories and calls. */

const story: Record<string, Look> = { zhujue: PLAYER_SKINS.normal, ...(STORY_LOOKS as Record<string, Look>) };
/** those without a name who write or call */
const { father, mother, npc_31, npc_32, npc_34, npc_36 }: Record<string, Look> = STRANGER_LOOKS;
const faces: Record<string, Look> = { ...story, father, mother, npc_31, npc_32, npc_34, npc_36 };

function plate(
  path: string,
  width: number,
  height: number,
  radius: number,
  inner: string,
  card: string,
  atlas: string,
): Picture {
  const clip = `<clipPath id="plate">${rect(0, 0, width, height, radius, '#fff')}</clipPath>`;
  return {
    path,
    width,
    height,
    svg: `${clip}<g clip-path="url(#plate)">${rect(0, 0, width, height, 0, card)}${inner}</g>`,
    atlas,
  };
}

/** in front of two soft discs */
const painting = (who: string, inner: string, card: string): Picture =>
  plate(
    `2d/painting/${who}`,
    118,
    148,
    21,
    circle(22, 32, 40, shade(card, 1.35)) + circle(106, 126, 48, shade(card, 0.93)) + inner,
    card,
    'portraits',
  );

const portrait = (who: string, look: Look): Picture => ({
  ...painting(who, group(59, 206, drawBust(look), 1.62), look.card),
  // also shown large, when somebody calls or falls in love
  scale: 3,
});

/** pictures that people of the phone's groups, and a group, have chosen instead of a face */
const EMBLEMS = [
  ['door', 'door', '#cfe0f7'],
  ['soup', 'bowl-with-spoon', '#ffe9b0'],
  ['secret', 'shushing-face', '#d3f1dc'],
] as const;

/** a thing that speaks and is no icon: the glass eye squints, as a black line in a red marble */
const marble =
  circle(59, 74, 36, '#8f1f38') +
  circle(59, 73, 33, '#e8503f') +
  circle(59, 73, 22, '#f7803f', 'opacity=".7"') +
  ellipse(59, 73, 5, 27, '#3a1046') +
  ellipse(45, 57, 9, 6, '#fff', 'opacity=".85" transform="rotate(-35 45 57)"') +
  circle(74, 90, 3.5, '#fff', 'opacity=".6"');
const drawingOf = (name: string) => (name === 'marble' ? marble : icon(name, 21, 36, 76));

const pictures: Picture[] = [
  ...Object.entries(faces).map(([who, look]) =>
    plate(`2d/head/${who}`, 72, 72, 15, group(36, 69, drawHead(look), 1.08), look.card, 'heads'),
  ),
  ...EMBLEMS.map(([name, what, card]) => plate(`2d/head/${name}`, 72, 72, 15, icon(what, 12, 12, 48), card, 'heads')),
  ...Object.entries({ ...story, father, mother }).map(([who, look]) => portrait(who, look)),
  ...Object.values(SPEAKING_STRANGERS).map(({ id, look }) => portrait(id, look)),
  ...Object.values(SPEAKING_THINGS).map((thing) =>
    painting(thing.icon, ellipse(59, 114, 32, 7, '#5b3320', 'opacity=".15"') + drawingOf(thing.icon), thing.card),
  ),
];
export default pictures;
