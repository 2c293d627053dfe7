/*
 * Builds heads, hats, glasses and faces as separate pieces that fit on top of each other. The
 * shapes of a head icon are divided by fill colour: `head` keeps those outside `FEATURES`, while
 * `original` picks out those inside it as eyes and mouth, from which the moods are made. Two
 * scales are in use: icon shapes and moods are in units of the icon and go through `onNeck`,
 * whereas hats, earrings and glasses are already measured from the neck and must be added
 * afterwards. The player's brows belong to his face instead of his head.
 */
import { circle, ellipse, hasIcon, iconPaths, path, type Recolour, rect, shade, stroke } from '../draw';
import type { Part } from './bodyParts';
import { SKIN, TAN } from './bodyParts';
import type { Hat, Look } from './Look';

/** Heads are icons taken apart: without eyes and mouth, so that faces can change. All are drawn around the neck. */

const FEATURES = new Set(['#990838', '#990839', '#fff', '#7d4533', '#000']);

const tanned: Recolour = { [SKIN]: TAN, '#f4c6ad': '#d99f7b', '#e5af93': '#cb8c68', '#f1b99b': '#cb8c68' };

/** 32 × 32 units of an icon, as they stand on the neck */
const onNeck = (inner: string) => `<g transform="translate(-32 -59) scale(2)">${inner}</g>`;

/**
 * Replaces in a single pass, so a new colour is never itself replaced. Only six-digit colours are
 * found, and the lookup is case-sensitive: keys have to be written as in the icon.
 */
const paint = (svg: string, colours: Recolour) =>
  svg.replace(/#[0-9a-f]{6}\b/gi, (colour) => colours[colour] ?? colour);

const isChild = (look: Look) => look.head === 'girl' || look.head === 'boy';
/**
 * "woman" contains "man", so this is the word to test for; whatever is neither child nor woman
 * counts as a man.
 */
const isWoman = (look: Look) => /woman/.test(look.head);

function coloursOf(look: Look): Recolour {
  const hair: Recolour = look.hair ? { '#212121': look.hair, '#433d3d': shade(look.hair, 1.08) } : {};
  // Later entries win: the look's own colours override those for hair, and both override the tan.
  return { ...(look.tan ? tanned : {}), ...hair, ...look.recolour };
}

function headPaths(look: Look): { fill: string; svg: string }[] {
  const name = `${look.head}-light`;
  // Stops at a misspelt head here, before its shapes are asked for.
  if (!hasIcon(name)) throw new Error(`there is no head "${look.head}"`);
  return iconPaths(name);
}

const hats: Record<Hat, (colour: string) => string> = {
  cap: (c) =>
    path('M-24-41Q-23-62 0-62Q23-62 24-41z', c) +
    path('M10-60Q23-56 24-41h-11z', shade(c, 0.86)) +
    rect(-30, -44, 42, 7, 3.5, shade(c, 0.78)) +
    circle(0, -62, 3, shade(c, 0.78)),
  hard: (c) =>
    path('M-26-39Q-25-63 0-63Q25-63 26-39z', c) +
    rect(-31, -42, 62, 7, 3.5, shade(c, 0.86)) +
    rect(-5, -65, 10, 22, 4, shade(c, 1.35)),
  peaked: (c) =>
    path('M-28-50Q0-68 28-50L24-39H-24z', c) +
    rect(-24, -43, 48, 6, 1, '#ffd54a') +
    path('M-20-37Q0-30 20-37z', '#2a2440') +
    circle(0, -48, 4, '#ffd54a'),
  straw: (c) =>
    ellipse(0, -40, 37, 8, shade(c, 0.88)) +
    path('M-20-42Q-19-63 0-63Q19-63 20-42z', c) +
    rect(-20, -46, 40, 6, 1, '#f8312f'),
  beret: (c) =>
    ellipse(2, -52, 27, 10, c) + circle(4, -62, 2.6, c) + path('M10-61q18 3 19 9q-6 9-19 9.6z', shade(c, 0.86)),
  wool: (c) =>
    path('M-25-38Q-25-62 0-62Q25-62 25-38z', c) +
    rect(-27, -44, 54, 9, 4.5, shade(c, 0.84)) +
    circle(0, -63, 6, shade(c, 1.3)),
  cook: (c) =>
    circle(-13, -56, 12, c) +
    circle(13, -56, 12, shade(c, 0.94)) +
    circle(0, -62, 13, c) +
    rect(-19, -52, 38, 14, 4, shade(c, 0.97)),
};

export const hat = ([kind, colour]: NonNullable<Look['hat']>): string => hats[kind](colour);

/** Head without a face; brows too are left out when `plain` is set. */
export function head(look: Look, plain = false): Part {
  // Must use the same set as `original`, or a feature would be drawn twice or not at all.
  const paths = headPaths(look).filter(({ fill }) => !FEATURES.has(fill));
  // brows are the last shape in the colour of the hair, except where curls lie over everything
  const brows = plain && !look.head.includes('curly') ? paths.findLastIndex(({ fill }) => fill === '#212121') : -1;
  // Without brows to remove the index is -1 and everything stays. The first shape stays in any
  // case: if it is the only one in the hair colour, it is not the brows.
  const shapes = paths.filter((_, i) => i !== brows || i === 0).map(({ svg }) => svg);
  let svg = onNeck(paint(shapes.join(''), coloursOf(look)));
  // Added after painting and scaling, so the look's recolouring doesn't touch hat or earrings.
  if (look.hat) svg += hat(look.hat);
  if (look.earrings) svg += circle(-23, -16, 3, '#ffd54a') + circle(23, -16, 3, '#ffd54a');
  return { svg, left: -42, top: -72, width: 84, height: 78 };
}

/** Moods that every face can show. */
export const MOODS = ['plain', 'blink', 'happy', 'sad', 'shock', 'angry', 'talk'] as const;
export type Mood = (typeof MOODS)[number];

export type FaceKind = 'man' | 'woman' | 'child';

export const faceKind = (look: Look): FaceKind => (isChild(look) ? 'child' : isWoman(look) ? 'woman' : 'man');

const mouthColour = '#990838';

/** eyes and mouth of the icons, as they are */
function original(kind: FaceKind): { eyes: string; mouth: string } {
  const paths = iconPaths(`${kind === 'child' ? 'boy' : kind}-light`).filter(({ fill }) => FEATURES.has(fill));
  // Both mouth reds begin with #99; the other feature colours belong to the eyes.
  const isMouth = ({ fill }: { fill: string }) => fill.startsWith('#99');
  const join = (list: { svg: string }[]) => list.map(({ svg }) => svg).join('');
  return { eyes: join(paths.filter((p) => !isMouth(p))), mouth: join(paths.filter(isMouth)) };
}

/**
 * y is the straight upper edge of the mouth, which is 3.6 deep; the lighter shape lies at its
 * bottom.
 */
const smileOpen = (y: number) =>
  path(`M12.4 ${y}h7.2a3.6 3.6 0 0 1-7.2 0z`, mouthColour) +
  path(`M14 ${y + 2.6}a2.6 1.6 0 0 1 4 0a3.6 3.6 0 0 1-4 0z`, '#f47c86');

/** Eyes and mouth of a mood in icon units. */
function features(kind: FaceKind, mood: Mood): string {
  const { eyes, mouth } = original(kind);
  // Height of the eyes, to which the moods add their offsets. A child's eyes are lower and its
  // mouth is higher: closed eyes sit at 18 instead of 16.9, a talking mouth at 22.9 instead of
  // 23.3.
  const y = kind === 'child' ? 18 : 16.9;
  const line = (d: string, width = 1) => stroke(d, '#4a2a20', width);
  const lashes = kind === 'woman' ? line(`M9 ${y + 0.5}l-1-.7M23 ${y + 0.5}l1-.7`, 0.7) : '';
  const shut = line(`M9.2 ${y}q2.4 1.9 4.8 0M18 ${y}q2.4 1.9 4.8 0`) + lashes;
  const mouthY = kind === 'child' ? 22.9 : 23.3;
  // There is no default, so a mood added to `MOODS` needs a case here. Moods that keep the icon's
  // eyes or mouth reuse `eyes` and `mouth` and draw only the rest.
  switch (mood) {
    case 'plain':
      return eyes + mouth;
    case 'blink':
      return shut + mouth;
    case 'happy':
      return (
        line(`M9 ${y + 0.9}q2.5-3.4 5 0M18 ${y + 0.9}q2.5-3.4 5 0`, 1.1) +
        smileOpen(mouthY - 0.3) +
        ellipse(8.6, y + 3.6, 1.9, 1.1, '#ff8f8f', 'opacity=".55"') +
        ellipse(23.4, y + 3.6, 1.9, 1.1, '#ff8f8f', 'opacity=".55"')
      );
    case 'sad':
      return (
        eyes +
        line(`M9.4 ${y - 2.2}l4-1.4M22.6 ${y - 2.2}l-4-1.4`, 0.9) +
        stroke(`M13.2 ${mouthY + 1.7}q2.8-2.6 5.6 0`, mouthColour, 1.2) +
        path(`M9.6 ${y + 2.2}q-1.7 2.5 0 3.2q1.7-.7 0-3.2z`, '#59c3f5')
      );
    case 'shock':
      return (
        [11.5, 20.5].map((x) => circle(x, y - 0.3, 2.9, '#fff') + circle(x, y - 0.3, 1.1, '#3a2018')).join('') +
        ellipse(16, mouthY + 1.2, 1.7, 2.2, mouthColour)
      );
    case 'angry':
      return (
        eyes +
        line(`M9 ${y - 2.4}l5 2.3M23 ${y - 2.4}l-5 2.3`, 1.3) +
        stroke(`M13.4 ${mouthY + 1.2}q2.6-1.6 5.2 0`, mouthColour, 1.2)
      );
    case 'talk':
      return eyes + path(`M13.2 ${mouthY}h5.6a2.8 2.5 0 0 1-5.6 0z`, mouthColour);
  }
}

/**
 * In icon units this box runs from 6 to 26 across and from 11.5 to 28.5 down; features drawn for a
 * new mood should stay inside it.
 */
const facePart = (svg: string): Part => ({ svg: onNeck(svg), left: -20, top: -36, width: 40, height: 34 });

export const face = (kind: FaceKind, mood: Mood): Part => facePart(features(kind, mood));

/**
 * Measured from the neck, not in icon units: putting this through `onNeck` would double and shift
 * it.
 */
export const glasses = (kind: NonNullable<Look['glasses']>): string =>
  kind === 'dark'
    ? stroke('M-14-26h11M3-26h11', '#241f30', 9) + stroke('M-4-27h8', '#241f30', 3)
    : circle(-9, -25, 7, '#fff', 'fill-opacity=".25" stroke="#5b3320" stroke-width="2"') +
      circle(9, -25, 7, '#fff', 'fill-opacity=".25" stroke="#5b3320" stroke-width="2"') +
      stroke('M-2-26h4M-16-26l-5-2M16-26l5-2', '#5b3320', 2);

/** The player's faces: with brows, since his hair can change. */
export function playerFace(style: 1 | 2 | 3 | 4, hair: string): Part {
  // Takes the last shape of the man's icon as the brows. Only `head` of this look is read, so its
  // other fields can be blank.
  const brows = paint(headPaths({ head: 'man', top: '', bottom: '', card: '' }).at(-1)?.svg ?? '', { '#212121': hair });
  const blush =
    ellipse(8.9, 20.4, 1.9, 1.1, '#ff8f8f', 'opacity=".55"') +
    ellipse(23.1, 20.4, 1.9, 1.1, '#ff8f8f', 'opacity=".55"');
  const { eyes, mouth } = original('man');
  // All four variants are built and one is picked. Styles 1 and 3 are equal up to here; 4 adds a
  // shape in the colour of the hair, so it changes along with it.
  const look = {
    1: eyes + mouth,
    2: eyes + smileOpen(22.8) + blush,
    3: eyes + mouth,
    4: eyes + mouth + path('M11.4 23q2-2.3 4.6-1q2.6-1.3 4.6 1q-2.4 1.1-4.6 0q-2.2 1.1-4.6 0z', hair),
  }[style];
  const part = facePart(brows + look);
  // The glasses of style 3 have to wait until `facePart` has scaled the rest.
  return style === 3 ? { ...part, svg: part.svg + glasses('round') } : part;
}

/** in the dark glasses that somebody has lent him */
export function playerInShades(hair: string): Part {
  const part = playerFace(1, hair);
  return { ...part, svg: part.svg + glasses('dark') };
}

/** brows for the moods of the player */
export function playerMood(mood: Mood, hair: string): Part {
  const brows = paint(headPaths({ head: 'man', top: '', bottom: '', card: '' }).at(-1)?.svg ?? '', { '#212121': hair });
  // Shock lifts the brows by 1.4 icon units, which are 2.8 on the finished head. Anger leaves them
  // out, because `features` draws its own slanted lines there.
  const raised = mood === 'shock' ? `<g transform="translate(0 -1.4)">${brows}</g>` : mood === 'angry' ? '' : brows;
  return facePart(raised + features('man', mood));
}
