/*
 * Paints the dark far bank as one wide picture, and beside it the small things that change the
 * scene: a lit window, its reflection, a glow and the player from behind. Houses and panes come
 * from the tables in nightBank, whose x counts from the middle and whose y counts upwards, so each
 * use here adds half the width and subtracts from QUAY.
 */
import { SCREEN } from '../../screen';
import { chance, circle, ellipse, group, path, rect } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { drawPerson } from '../people/drawPerson';
import { PLAYER_SKINS } from '../people/looks';
import { HOUSES, WINDOWS } from './nightBank';

/** The other bank in a night without a moon. Its windows light up while somebody tells. */

const WIDTH = SCREEN.width;
/** of the quay; the houses stand on it, the river lies below */
const QUAY = 202;
const HEIGHT = 400;
const ROOF = '#1d172b';

const far = (() => {
  const next = chance(11);
  let svg = '';
  // The header has no step because it depends on the width drawn inside; the last line of the body
  // moves x on and leaves a gap of at least 3.
  for (let x = -14; x < WIDTH; ) {
    const width = 40 + next() * 34;
    const height = 96 + next() * 92;
    svg += rect(x, QUAY - height, width, height, 3, '#0e0b17');
    x += width + 3 + next() * 8;
  }
  return svg;
})();

const near = HOUSES.map(([left, width, height, roof]) => {
  const x = left + WIDTH / 2;
  const y = QUAY - height;
  // All three roofs are built for each house and its own is then picked by name, so a new kind of
  // roof needs an entry here.
  const top = {
    gable: path(`M${x - 7} ${y + 2}L${x + width / 2} ${y - 30}L${x + width + 7} ${y + 2}z`, ROOF),
    flat: rect(x - 4, y - 7, width + 8, 9, 3, ROOF),
    pole: rect(x + width / 2 - 2, y - 22, 4, 24, 1, ROOF) + rect(x - 3, y - 4, width + 6, 7, 2, ROOF),
  };
  return rect(x, y, width, height, 2, '#171222') + top[roof];
}).join('');

/**
 * From the middle of a pane to its upper left corner, half of 12 × 15. The lit pane in the
 * 'window' picture has the same size and lies around 34, 34, so that picture, centred on a pane,
 * covers it exactly.
 */
const panes = WINDOWS.map(({ x, y }) => rect(x + WIDTH / 2 - 6, QUAY - y - 7.5, 12, 15, 2, '#221b32')).join('');

const river =
  '<defs><linearGradient id="river" x2="0" y2="1"><stop offset="0" stop-color="#0c0a16"/><stop offset="1" stop-color="#000"/></linearGradient></defs>' +
  rect(0, QUAY, WIDTH, 7, 0, '#241c33') +
  rect(0, QUAY + 7, WIDTH, HEIGHT - QUAY - 7, 0, 'url(#river)');

const glow = (id: string, strength: number) =>
  `<defs><radialGradient id="${id}"><stop offset="0" stop-color="#ffdd86" stop-opacity="${strength}"/><stop offset=".4" stop-color="#ffb54d" stop-opacity="${strength / 3}"/><stop offset="1" stop-color="#ffb54d" stop-opacity="0"/></radialGradient></defs>`;

const reflection = [0, 1, 2]
  .map((i) => rect(5 - i * 1.5, i * 11 + 1, 10 + i * 3, 3.4, 1.7, '#ffe09a', `opacity="${0.5 - i * 0.14}"`))
  .join('');

/** from behind: the hair covers the face */
const player = group(
  24,
  42,
  drawPerson(PLAYER_SKINS.normal, { armL: 16, armR: -18 }) +
    ellipse(0, -89, 23.5, 23, '#4a2f22') +
    rect(-12, -72, 24, 9, 4, '#4a2f22'),
  0.4,
);

const picture = picturesIn('2d/ui/narration', 'narration');

const pictures: Picture[] = [
  { ...picture('bank', WIDTH, HEIGHT, far + near + panes + river), scale: 1 },
  picture(
    'window',
    68,
    68,
    glow('light', 0.5) +
      circle(34, 34, 34, 'url(#light)') +
      rect(28, 26.5, 12, 15, 2, '#ffe09a') +
      rect(33.3, 26.5, 1.4, 15, 0, '#8a5a20', 'opacity=".6"'),
  ),
  picture('reflection', 20, 28, reflection),
  picture('glow', 80, 80, glow('word', 0.42) + circle(40, 40, 40, 'url(#word)')),
  picture('player', 48, 46, player),
];
export default pictures;
