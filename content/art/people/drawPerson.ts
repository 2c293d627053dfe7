import { group } from '../draw';
import { arm, leg, prop, torso } from './bodyParts';
import { face, faceKind, glasses, head, type Mood, playerFace, playerMood } from './heads';
import type { Look } from './Look';
import { PLAYER_HAIR, PLAYER_SKINS } from './looks';

export interface Stance {
  mood?: Mood;
  /** degrees clockwise: an arm at 90 points to the left */
  armL?: number;
  armR?: number;
  /** without what they carry */
  bare?: boolean;
  /** degrees by which the head leans to the right */
  tilt?: number;
  /** both arms before the body: at the face, on a table */
  front?: boolean;
}

/** head with its face; origin at the neck */
export function drawHead(look: Look, mood: Mood = 'plain'): string {
  const player = Object.values(PLAYER_SKINS).includes(look);
  const own = mood === 'plain' ? playerFace(1, PLAYER_HAIR) : playerMood(mood, PLAYER_HAIR);
  const features = player ? own : face(faceKind(look), mood);
  return head(look, player).svg + features.svg + (look.glasses ? glasses(look.glasses) : '');
}

/** from the hips up; origin at the feet */
export function drawBust(look: Look, stance: Stance = {}): string {
  const { mood, armL = 10, armR = -10, bare = true, tilt = 0, front } = stance;
  const limb = arm(look).svg;
  const carried = !bare && look.prop ? prop(look.prop).svg : '';
  const right = group(18, -57, limb, 1, armR);
  return (
    (front ? '' : right) +
    group(0, -28, torso(look).svg) +
    group(0, -62, drawHead(look, mood), 1, tilt) +
    (front ? right : '') +
    group(-18, -57, limb + carried, 1, armL)
  );
}

/** somebody who stands still in a picture; origin at the feet */
export function drawPerson(look: Look, stance: Stance = {}): string {
  const limb = leg(look).svg;
  return group(8.5, -29, limb) + group(-8.5, -29, limb) + drawBust(look, { bare: false, ...stance });
}
