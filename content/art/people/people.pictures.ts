/*
 * Turns the drawn parts of people into a flat list of pictures for one atlas. The drawing
 * functions return a part with its box, and cutOut moves that box to the picture's corner and
 * gives it a path. The lists are built once, when the module loads, and joined at the end. Shadow,
 * food and z are drawn from 0,0 already and skip cutOut.
 */
import { ellipse, icon } from '../draw';
import { lettering } from '../lettering';
import type { Picture } from '../Picture';
import { arm, cloak, leg, type Part, torso } from './bodyParts';
import { piecePath, piecesOf } from './figure';
import { face, hat, head, MOODS, playerFace, playerInShades, playerMood } from './heads';
import { HATS, LOOKS, PLAYER_CLOTHES, PLAYER_HAIR, PLAYER_HAIRS, PLAYER_SKINS } from './looks';

/** All pieces of all people, cut out for their skeletons. */

function cutOut(path: string, part: Part): Picture {
  // Parts are drawn around an origin of their own, so left and top may be negative: a hat's -42
  // and -72 become translate(42 72), without which its left half would lie outside of the picture.
  const { left, top, width, height, svg } = part;
  return { path, width, height, svg: `<g transform="translate(${-left} ${-top})">${svg}</g>`, atlas: 'people' };
}

const others = Object.entries(LOOKS).flatMap(([who, look]) =>
  Object.entries(piecesOf(look)).map(([piece, part]) => cutOut(piecePath(who, piece), part)),
);

const faces = (['man', 'woman', 'child'] as const).flatMap((kind) =>
  MOODS.map((mood) => cutOut(`2d/people/face/${kind}-${mood}`, face(kind, mood))),
);

/**
 * Clothes are spread after skins, so a name found in both is drawn once, with the look from the
 * clothes.
 */
const player = [
  ...Object.entries({ ...PLAYER_SKINS, ...PLAYER_CLOTHES }).flatMap(([skin, look]) => [
    cutOut(piecePath(skin, 'leg'), leg(look)),
    cutOut(piecePath(skin, 'arm'), arm(look)),
    cutOut(piecePath(skin, 'body'), torso(look)),
  ]),
  ...Object.entries(PLAYER_HAIRS).map(([hair, look]) =>
    cutOut(piecePath('hair', hair), head({ ...look, top: '', bottom: '', card: '' }, true)),
  ),
  ...([1, 2, 3, 4] as const).map((style) =>
    cutOut(piecePath('face', `wuguan${style}`), playerFace(style, PLAYER_HAIR)),
  ),
  ...MOODS.map((mood) => cutOut(piecePath('face', `player-${mood}`), playerMood(mood, PLAYER_HAIR))),
  cutOut(piecePath('face', 'player-cool'), playerInShades(PLAYER_HAIR)),
  cutOut(piecePath('cloak', 'pifeng1'), cloak()),
];

/**
 * Every hat shares one box, x from -42 to 42 and y from -72 to -22, and has to fit into it.
 */
const hats = Object.entries(HATS).map(([name, worn]) =>
  cutOut(piecePath('hat', name), { svg: hat(worn), left: -42, top: -72, width: 84, height: 50 }),
);

const extras: Picture[] = [
  {
    path: '2d/people/shadow',
    width: 64,
    height: 20,
    svg: ellipse(32, 10, 30, 8.4, '#3a2a1a', 'opacity=".2"'),
    atlas: 'people',
  },
  { path: '2d/people/food', width: 24, height: 24, svg: icon('rice-ball', 0, 0, 24), atlas: 'people' },
  {
    path: '2d/people/z',
    width: 24,
    height: 26,
    svg: lettering('Z', 12, 13, { size: 22, fill: '#6b8fd6', align: 'center' }),
    atlas: 'people',
  },
];

const pictures: Picture[] = [...player, ...faces, ...others, ...hats, ...extras];
export default pictures;
