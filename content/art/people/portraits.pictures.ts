import { circle, group, rect, shade } from '../draw';
import type { Picture } from '../Picture';
import { drawBust, drawHead } from './drawPerson';
import type { Look } from './Look';
import { PLAYER_SKINS, STORY_LOOKS, STRANGER_LOOKS } from './looks';

/** People on plates: "2d/head/" + skeleton id for lists and chats, "2d/painting/" + id for stories and calls. */

const story: Record<string, Look> = { zhujue: PLAYER_SKINS.normal, ...(STORY_LOOKS as Record<string, Look>) };
const everyone: Record<string, Look> = { ...story, ...STRANGER_LOOKS };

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

/** the shoulders in front of two soft discs */
const portrait = (who: string, look: Look): Picture => ({
  ...plate(
    `2d/painting/${who}`,
    118,
    148,
    21,
    circle(22, 32, 40, shade(look.card, 1.35)) +
      circle(106, 126, 48, shade(look.card, 0.93)) +
      group(59, 206, drawBust(look), 1.62),
    look.card,
    'portraits',
  ),
  // also shown large, when somebody calls or falls in love
  scale: 3,
});

const pictures: Picture[] = [
  ...Object.entries(everyone).map(([who, look]) =>
    plate(`2d/head/${who}`, 72, 72, 15, group(36, 69, drawHead(look), 1.08), look.card, 'heads'),
  ),
  ...Object.entries(story).map(([who, look]) => portrait(who, look)),
];
export default pictures;
