import { circle, icon, path, type Recolour, rect, shade, stroke } from '../draw';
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
    const [from, recolour] = typeof row === 'string' ? [row, undefined] : row;
    return ui(`${folder}/${name}`, size, size, icon(from, 0, 0, size, recolour), atlas);
  });

// ---- buffs, weather, buttons of the game screen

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

const weather = icons('2d/ui/weather', 36, {
  sunny: 'sun',
  fine: 'sun-behind-small-cloud',
  overcast: 'cloud',
  lightRain: 'sun-behind-rain-cloud',
  rain: 'cloud-with-rain',
  storm: 'cloud-with-lightning-and-rain',
  snow: 'cloud-with-snow',
  fog: 'fog',
  wind: 'wind-face',
});

const buttons = icons('2d/ui/icon', 56, {
  setting: 'gear',
  phone: 'mobile-phone',
  bag: 'backpack',
  love: 'love-letter',
  task: 'clipboard',
  target: 'bullseye',
  map: 'world-map',
  search: 'magnifying-glass-tilted-left',
  share: 'megaphone',
  record: 'movie-camera',
  cloud: 'floppy-disk',
  sound: 'speaker-high-volume',
  mute: 'muted-speaker',
  restart: 'counterclockwise-arrows-button',
  gift: 'wrapped-gift',
  trophy: 'trophy',
  bell: 'bell',
  talk: 'speech-balloon',
  call: 'telephone-receiver',
  fishing: 'fishing-pole',
  hook: 'hook',
  bait: 'worm',
  fish: 'fish',
  bicycle: 'bicycle',
  clinic: 'hospital',
  bank: 'bank',
  house: 'house-with-garden',
  moon: 'crescent-moon',
  heart: 'beating-heart',
  stone: 'gem-stone',
  shop: 'shopping-cart',
  work: 'briefcase',
  escape: 'door',
  help: 'red-question-mark',
  news: 'newspaper',
  luck: 'four-leaf-clover',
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

// ---- phone

const app = (name: string, from: string, [upper, lower]: [string, string], dark: string): Picture[] =>
  [upper, dark].map((colour, i) =>
    ui(
      `2d/ui/phone/${name}${i + 1}`,
      88,
      92,
      rect(0, 4, 88, 88, 24, shade(i ? dark : lower, 0.86)) +
        rect(0, 0, 88, 88, 24, colour) +
        rect(5, 4, 78, 32, 18, '#fff', 'opacity=".22"') +
        icon(from, 16, 15, 56),
      'phone',
    ),
  );

/** wallpaper for the whole screen of the phone */
const wallpaper = (index: number, sky: [string, string], hill: [string, string], water: string): Picture => ({
  ...ui(
    `2d/ui/phone/wall${index}`,
    464,
    924,
    `<defs><linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient><clipPath id="screen">${rect(0, 0, 464, 924, 40, '#fff')}</clipPath></defs><g clip-path="url(#screen)">` +
      rect(0, 0, 464, 924, 0, 'url(#sky)') +
      circle(340, 250, 64, index === 1 ? '#fff0b0' : '#ffe49a') +
      path('M0 640Q140 520 270 610T464 580V924H0z', hill[0]) +
      path('M0 720Q150 640 300 700T464 690V924H0z', hill[1]) +
      rect(0, 770, 464, 154, 0, water) +
      stroke('M40 810q16-12 32 0t32 0M250 840q16-12 32 0t32 0M120 880q16-12 32 0t32 0', '#fff', 5, 'opacity=".45"') +
      '</g>',
    `phone/wall${index}`,
  ),
  // soft hills need few pixels
  scale: 1.25,
});

const phone: Picture[] = [
  ...app('music', 'musical-note', ['#ff8fb0', '#ff6d9a'], '#7a3a5c'),
  ...app('map', 'world-map', ['#7fd0f5', '#2fabf0'], '#2a5f86'),
  ...app('shop', 'shopping-bags', ['#ffb060', '#ff9430'], '#8a4f24'),
  ...app('news', 'newspaper', ['#f3e6cc', '#dcc7a0'], '#6b5b4a'),
  ...app('bank', 'money-with-wings', ['#ffd95a', '#ffc62e'], '#7a5f1c'),
  ...app('photo', 'camera', ['#c5a4f7', '#9a6ae6'], '#4f3a86'),
  wallpaper(1, ['#7fd0f5', '#e6f6ea'], ['#8fd07a', '#7cc466'], '#4fb9ec'),
  wallpaper(2, ['#2a3470', '#6b5aa0'], ['#2f4a66', '#263c58'], '#24345c'),
  // other phones show the caller on a plain screen
  ui('2d/ui/mobile/bgMi', 108, 108, rect(0, 0, 108, 108, 40, '#2f3a5c'), 'phone', [42, 42, 42, 42]),
];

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
  const colour = Object.values(accents)[i % Object.values(accents).length];
  const tile = rect(0, 0, 96, 96, 22, colour.lip) + rect(0, 0, 96, 90, 22, colour.fill);
  return ui(`_zbsdk_ui/game${String(i + 1).padStart(2, '0')}`, 96, 96, tile + icon(name, 16, 13, 64), 'adverts');
});

const pictures: Picture[] = [
  ...samples,
  ...otherGames,
  ...buffs,
  ...weather,
  ...buttons,
  toDesktop,
  ...phone,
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
