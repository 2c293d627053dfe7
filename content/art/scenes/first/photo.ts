import { ellipse, group, path } from '../../draw';
import { arm, leg, torso } from '../../people/bodyParts';
import { drawHead } from '../../people/drawPerson';
import type { Mood } from '../../people/heads';
import type { Look } from '../../people/Look';

/** What the photographs of the player's old life have in common. */

export const WIDTH = 460;
export const HEIGHT = 592;

export interface Photo {
  svg: string;
  /** what leaves the picture over its edge */
  over?: string;
}

let clips = 0;

/** shows `inner` only within the shape */
export function clip(shape: string, inner: string): string {
  const id = `within${++clips}`;
  return `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${inner}</g>`;
}

type Stop = [offset: number, colour: string, opacity?: number];

const stopsOf = (stops: Stop[]) =>
  stops
    .map(
      ([offset, colour, opacity = 1]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('');

export const defs = (...parts: string[]) => `<defs>${parts.join('')}</defs>`;
/** from top to bottom, unless `more` says otherwise */
export const linear = (id: string, stops: Stop[], more = 'x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${more}>${stopsOf(stops)}</linearGradient>`;
export const radial = (id: string, stops: Stop[]) => `<radialGradient id="${id}">${stopsOf(stops)}</radialGradient>`;

interface Pose {
  mood?: Mood;
  /** degrees clockwise */
  armL?: number;
  armR?: number;
  legL?: number;
  legR?: number;
  nod?: number;
  /** how far they have sunk */
  drop?: number;
  /** the right arm lies before the body */
  front?: boolean;
  legs?: boolean;
  shadow?: boolean;
}

/** Somebody whose limbs all turn; origin at the feet. */
export function figure(look: Look, pose: Pose = {}): string {
  const { mood = 'plain', armL = 10, armR = -10, legL = 0, legR = 0, nod = 0, drop = 0 } = pose;
  const { front = false, legs = true, shadow = true } = pose;
  const right = group(18, -57, arm(look).svg, 1, armR);
  const body =
    (front ? '' : right) +
    group(0, -28, torso(look).svg) +
    group(0, -62, drawHead(look, mood), 1, nod) +
    (front ? right : '') +
    group(-18, -57, arm(look).svg, 1, armL);
  const stand = legs ? group(8.5, -29, leg(look).svg, 1, legR) + group(-8.5, -29, leg(look).svg, 1, legL) : '';
  const ground = shadow && legs ? ellipse(4, 1, 28, 7.5, '#3a2a1a', 'opacity=".2"') : '';
  return ground + group(0, drop, stand + body);
}

export function star(x: number, y: number, r: number, colour: string): string {
  const inner = r * 0.3;
  const points = Array.from({ length: 8 }, (_, i) => {
    const angle = (i * Math.PI) / 4;
    const reach = i % 2 ? inner : r;
    return `${(x + Math.sin(angle) * reach).toFixed(1)} ${(y - Math.cos(angle) * reach).toFixed(1)}`;
  });
  return path(`M${points.join('L')}z`, colour);
}
