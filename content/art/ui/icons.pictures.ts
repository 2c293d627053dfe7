/*
 * Draws the small signs: buffs, buttons of the game screen, cards that tell where else to find the
 * game, panels and sample adverts. Everything ends in ui, which takes a full path as name and an
 * atlas, ui unless another is given; phone, findme and adverts are kept apart from it. Tables that
 * map a name to an icon go through icons, while findMe, step and sdk add their own folder. All
 * groups meet in one list at the end.
 */
import { circle, icon, type Recolour, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import type { Picture } from '../Picture';
import { accents, frameDark, paper } from '../palette';

/** Small signs of the screens, most of them icons of the set. */

function ui(
  name: string,
  width: number,
  height: number,
  svg: string,
  atlas = 'ui',
  slices?: Picture['slices'],
): Picture {
  return { path: name, width, height, svg, atlas, slices };
}

/** rows of icons, all of one size */
const icons = (
  folder: string,
  size: number,
  rows: Record<string, string | [icon: string, recolour: Recolour]>,
  atlas?: string,
) =>
  Object.entries(rows).map(([name, row]) => {
    // A row is either an icon alone or an icon with its colours to exchange; both become a pair
    // here.
    const [from, recolour] = typeof row === 'string' ? [row, undefined] : row;
    // Without an atlas undefined is passed on, and the default of ui then puts the picture into
    // the ui atlas.
    return ui(`${folder}/${name}`, size, size, icon(from, 0, 0, size, recolour), atlas);
  });

// ---- buffs, buttons of the game screen

const buffs = icons('2d/bufficon', 36, {
  speed: 'running-shoe',
  slow: 'snail',
  drink: 'tropical-drink',
  umbrella: 'umbrella-with-rain-drops',
  lucky: 'four-leaf-clover',
  income: 'money-bag',
  tired: 'yawning-face',
  excited: 'star-struck',
});

/**
 * The key becomes the file name and the value picks the drawing: cloud gives 2d/ui/icon/cloud,
 * drawn as a floppy disk. Change the value for another look; a new key changes the path.
 */
const buttons = icons('2d/ui/icon', 56, {
  setting: 'gear',
  phone: 'mobile-phone',
  bag: 'backpack',
  love: 'love-letter',
  task: 'clipboard',
  target: 'bullseye',
  search: 'magnifying-glass-tilted-left',
  share: 'megaphone',
  record: 'movie-camera',
  cloud: 'floppy-disk',
  mute: 'muted-speaker',
  gift: 'wrapped-gift',
  trophy: 'trophy',
  hook: 'hook',
  bait: 'worm',
  clinic: 'hospital',
  bank: 'bank',
  house: 'house-with-garden',
  heart: 'beating-heart',
  shop: 'shopping-cart',
  work: 'briefcase',
  escape: 'door',
  help: 'red-question-mark',
});

/** a phone, and an arrow that leads onto its screen */
const toDesktop = ui(
  '2d/ui/icon/desktop',
  56,
  56,
  rect(13, 3, 30, 50, 7, '#4b3a63') +
    rect(17, 9, 22, 36, 3, '#bfe6ff') +
    circle(28, 49, 2, '#fff') +
    stroke('M28 13v20m-8-8l8 9l8-9', accents.orange.lip, 6),
);

/** other phones show the caller on a plain screen */
const plainPhone = ui('2d/ui/mobile/bgMi', 108, 108, rect(0, 0, 108, 108, 40, '#2f3a5c'), 'phone', [42, 42, 42, 42]);

// ---- other platforms, panels of the SDK

const findMe = (name: string, from: string, colour: string): Picture =>
  ui(
    `2d/ui/findme/${name}`,
    320,
    200,
    rect(0, 6, 320, 194, 26, shade(colour, 0.78)) +
      rect(0, 0, 320, 194, 26, colour) +
      rect(14, 14, 292, 166, 18, paper) +
      icon(from, 30, 44, 104) +
      lettering('在这里找到我', 146, 76, { size: 25, fill: frameDark }) +
      stroke('M150 118h120', '#f0d3a0', 12) +
      stroke('M150 144h80', '#f0d3a0', 12),
    'findme',
  );

/** what to do there, step by step */
const step = (name: string, from: string, colour: string): Picture =>
  ui(`2d/ui/findme/${name}`, 64, 64, circle(32, 32, 32, colour) + icon(from, 12, 12, 40), 'findme');

const sdk = (name: string, width: number, height: number, svg: string, slices?: Picture['slices']): Picture =>
  ui(`_zbsdk_ui/${name}`, width, height, svg, 'ui', slices);

/**
 * The inner corners of bg_01 have a radius of 14, the outer 18 less the border of 4, so the border
 * keeps its width around the bend. In btn_01 the face ends 5 above the lip, and the lower border
 * of 18 holds that step and the corners.
 */
const panels: Picture[] = [
  sdk('white_dot', 8, 8, rect(0, 0, 8, 8, 0, '#fff')),
  sdk('bg_01', 60, 60, rect(0, 0, 60, 60, 18, '#e79b4a') + rect(4, 4, 52, 52, 14, paper), [20, 20, 20, 20]),
  sdk(
    'btn_01',
    48,
    48,
    rect(0, 0, 48, 48, 14, accents.orange.lip) + rect(0, 0, 48, 43, 14, accents.orange.fill),
    [16, 16, 16, 18],
  ),
  sdk(
    'native_adv_close',
    34,
    34,
    circle(17, 17, 17, '#000', 'opacity=".45"') + stroke('M11 11l12 12m0-12l-12 12', '#fff', 3.4),
  ),
  sdk(
    'native_adv_tag',
    44,
    24,
    rect(0, 0, 44, 24, 6, '#000', 'opacity=".45"') +
      lettering('广告', 22, 12, { size: 15, fill: '#fff', align: 'center' }),
  ),
];

/** adverts that show how real ones would look; loaded with the first of them */
const samples: Picture[] = [
  ui(
    '_zbsdk_ui/sample_icon',
    96,
    96,
    rect(0, 0, 96, 96, 22, accents.orange.fill) + icon('fishing-pole', 16, 16, 64),
    'adverts',
  ),
  ui(
    '_zbsdk_ui/sample_picture',
    480,
    270,
    rect(0, 0, 480, 270, 0, '#9fdcf5') +
      circle(392, 66, 34, '#fff3b8') +
      rect(0, 168, 480, 102, 0, '#3f9fc4') +
      stroke('M30 200h90M330 196h110', '#bfe9f7', 6) +
      icon('sailboat', 60, 92, 104) +
      icon('fishing-pole', 320, 96, 96) +
      lettering('今天也去河边', 240, 236, { size: 34, fill: '#fff', align: 'center' }),
    'adverts',
  ),
];

/** other games, as the list of a channel would show them */
const otherGames = [
  'cherries',
  'soccer-ball',
  'rocket',
  'teddy-bear',
  'puzzle-piece',
  'racing-car',
  'cat-face',
  'chess-pawn',
  'wrapped-gift',
  'tropical-fish',
].map((name, i) => {
  // The remainder starts the accents again when there are more games than colours. The colour
  // hangs on the position in both lists, so a new order in either recolours tiles.
  const colour = Object.values(accents)[i % Object.values(accents).length];
  // The face is 6 shorter than the tile, which leaves the lip visible below. The icon is centred
  // on the face and not on the tile: 13 + 64 + 13 = 90.
  const tile = rect(0, 0, 96, 96, 22, colour.lip) + rect(0, 0, 96, 90, 22, colour.fill);
  // Numbers start at 1 and have two digits: the first is game01, the tenth game10. Inserting a
  // name in the middle gives all later icons another number.
  return ui(`_zbsdk_ui/game${String(i + 1).padStart(2, '0')}`, 96, 96, tile + icon(name, 16, 13, 64), 'adverts');
});

/**
 * Helpers that return one picture stand here as they are, and those that return lists are spread.
 */
const pictures: Picture[] = [
  ...samples,
  ...otherGames,
  ...buffs,
  ...buttons,
  toDesktop,
  plainPhone,
  findMe('toutiao', 'newspaper', accents.red.fill),
  findMe('douyin', 'musical-notes', '#4b4b63'),
  findMe('weixin', 'speech-balloon', accents.green.fill),
  step('search', 'magnifying-glass-tilted-left', accents.blue.fill),
  step('play', 'video-game', accents.orange.fill),
  step('keep', 'star', accents.purple.fill),
  step('share', 'love-letter', accents.green.fill),
  ...panels,
];
export default pictures;
