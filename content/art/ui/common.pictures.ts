/*
 * Draws the money sign and two advert marks. Unlike pictures made by picturesIn, these carry their
 * full path as name and go straight into the ui atlas.
 */
import { circle, path, rect } from '../draw';
import type { Picture } from '../Picture';
import { accents } from '../palette';

/** Pictures that code asks for by name. */

function picture(name: string, width: number, height: number, svg: string, slices?: Picture['slices']): Picture {
  return { path: name, width, height, svg, atlas: 'ui', slices };
}

/**
 * All parts scale with r. The rim lies r * 0.1 lower: the front coin ends at 16 + 1.25 + 12.5 =
 * 29.75, just inside the height of 30.
 */
const coin = (x: number, y: number, r: number) =>
  circle(x, y + r * 0.1, r, '#c77a05') +
  circle(x, y, r, '#ffb91f') +
  circle(x, y, r * 0.76, '#ffd95a') +
  rect(x - r * 0.2, y - r * 0.42, r * 0.4, r * 0.84, r * 0.13, '#e88f0c');

/** advert mark: a screen with a play sign */
const screen = (colour: string, face: string) =>
  rect(0, 0, 34, 26, 7, colour) + rect(3, 3, 28, 20, 4, face) + path('M13 7.5v11l9-5.5z', colour);

const pictures: Picture[] = [
  picture('2d/ui/_common/money', 38, 30, coin(24, 13, 12) + coin(13, 16, 12.5)),
  picture('2d/ui/ad/a01', 34, 26, screen('#fff', accents.purple.lip)),
  picture('2d/ui/ad/a03', 34, 26, screen('#ffe27a', '#7a4200')),
];
export default pictures;
