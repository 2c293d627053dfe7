import { arm, leg, type Part, prop, torso } from './bodyParts';
import { faceKind, glasses, head } from './heads';
import type { Look } from './Look';

/** The pieces of one person that are only theirs. Faces are shared, by kind and mood. */
export function piecesOf(look: Look): Record<string, Part> {
  const pieces: Record<string, Part> = { leg: leg(look), arm: arm(look), body: torso(look), head: head(look) };
  if (look.glasses) pieces.glasses = { svg: glasses(look.glasses), left: -26, top: -36, width: 52, height: 20 };
  if (look.prop) pieces.prop = prop(look.prop);
  return pieces;
}

export const facePath = (look: Look, mood: string) => `2d/people/face/${faceKind(look)}-${mood}`;
export const piecePath = (who: string, piece: string) => `2d/people/${who}/${piece}`;
