/*
 * Paints the loading screen as SVG text and exports it as a list of pictures. The landscape is one
 * string laid down from back to front, sky first and waves last, since SVG paints later shapes
 * over earlier ones. The numbers that close `track`, `fill` and `note` reach at least as far as
 * their rounded corners: 17 of 17, 12 of 12 and 26 of 24.
 */
import { SCREEN } from '../../screen';
import { circle, group, path, rect, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { cloud, fillScreen, SCENE } from '../screen';

/** What one sees while the game loads: little to download, for it comes before everything else. */

const { width: WIDTH, height: HEIGHT } = SCENE;
/**
 * Sky and hills end at this height and the water begins, so the whole scene moves with it.
 */
const SHORE = 820;

/**
 * Multiplying and taking the remainder scatters the waves while each build gives the same picture:
 * wave 4 has x = 844 % 740 = 104 and y = 860 + 332 % 280 = 912.
 */
const waves = Array.from({ length: 16 }, (_, i) => {
  const x = (i * 211) % 740;
  const y = SHORE + 40 + ((i * 83) % 280);
  return stroke(`M${x} ${y}q11-8 22 0t22 0`, '#a5e2fa', 4);
}).join('');

const background =
  '<defs><linearGradient id="dawn" x2="0" y2="1"><stop offset="0" stop-color="#5cc3f2"/><stop offset=".6" stop-color="#c9ecf6"/><stop offset="1" stop-color="#ffe6b8"/></linearGradient></defs>' +
  rect(0, 0, WIDTH, SHORE, 0, 'url(#dawn)') +
  circle(560, 640, 74, '#fff0b0') +
  group(190, 190, cloud, 0.9, 0, 'opacity=".85"') +
  group(600, 130, cloud, 0.6, 0, 'opacity=".7"') +
  group(640, 520, cloud, 0.7, 0, 'opacity=".7"') +
  path(`M0 700Q170 610 380 690T768 660V${SHORE}H0z`, '#9ad57c') +
  path(`M0 750Q240 690 470 750T768 730V${SHORE}H0z`, '#7cc466') +
  rect(0, SHORE - 14, WIDTH, 14, 0, '#dcc7a2') +
  rect(0, SHORE, WIDTH, HEIGHT - SHORE, 0, '#4fb9ec') +
  rect(0, SHORE, WIDTH, 9, 0, '#3c9fd3') +
  waves;

const part = picturesIn('2d/ui/loading', 'loading');

/**
 * The background spreads `part` first, so that its own `atlas` and `scale` win over what `part`
 * may have set.
 */
const pictures: Picture[] = [
  {
    ...part('bg', SCREEN.width, SCREEN.height, fillScreen(background, '#5cc3f2', '#4fb9ec')),
    atlas: 'loadingBackground',
    scale: 1,
  },
  part(
    'moon',
    148,
    148,
    circle(74, 74, 74, '#fff0bd') +
      [
        [48, 52, 13],
        [96, 84, 17],
        [62, 104, 8],
      ]
        .map(([x, y, r]) => circle(x, y, r, '#f1d99a'))
        .join(''),
  ),
  part('track', 40, 34, rect(0, 0, 40, 34, 17, '#1f6f9e') + rect(3, 3, 34, 28, 14, '#2a86ba'), [17, 0, 17, 0]),
  part(
    'fill',
    30,
    24,
    rect(0, 0, 30, 24, 12, '#ff9430') + rect(6, 3, 18, 8, 4, '#fff', 'opacity=".4"'),
    [12, 0, 12, 0],
  ),
  part('note', 60, 60, rect(0, 0, 60, 60, 24, '#1779bd', 'opacity=".72"'), [26, 26, 26, 26]),
];
export default pictures;
