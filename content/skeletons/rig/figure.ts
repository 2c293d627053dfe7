/*
 * Puts together the player's skeleton from picture paths, the boxes of the drawn parts and the
 * joints and slots that everybody shares. What stays the same in all clothes goes into the skin
 * "default", and each outfit adds a skin with nothing but limbs and trunk. The animations join the
 * common moves with those of the player alone.
 */
import type { AttachmentData, SkeletonData } from '../../../src/engine/skeleton/SkeletonData';
import { arm, cloak, leg, torso } from '../../art/people/bodyParts';
import { piecePath } from '../../art/people/figure';
import { head, playerFace } from '../../art/people/heads';
import { PLAYER_CLOTHES, PLAYER_HAIR, PLAYER_HAIRS, PLAYER_SKINS } from '../../art/people/looks';
import { COMMON, PLAYER_ONLY } from './moves';
import { attach, BONES, limbs, moods, SHARED, SLOTS } from './people';

const STYLES = [1, 2, 3, 4] as const;

/** faces that the player can put on for a while */
export const emotes = (face: AttachmentData): Record<string, AttachmentData> => ({
  default: face,
  happy: { ...face, frame: piecePath('face', 'player-happy') },
  cool: { ...face, frame: piecePath('face', 'player-cool') },
  sleepy: { ...face, frame: piecePath('face', 'player-blink') },
  shy: { ...face, frame: piecePath('face', 'wuguan2') },
});

/** The player's figure: clothes are skins, hair ("toufa") and face ("wuguan") are chosen one by one. */
export function figureSkeleton(): SkeletonData {
  const hairs: Record<string, AttachmentData> = {};
  for (const [name, look] of Object.entries(PLAYER_HAIRS)) {
    // Only the box of the drawn head is used here: attach() takes its four numbers, and the
    // picture itself is found by its path.
    hairs[name] = attach(piecePath('hair', name), head({ ...look, top: '', bottom: '', card: '' }, true));
  }
  const faces = Object.fromEntries(
    STYLES.map((style) => [
      `wuguan${style}`,
      attach(piecePath('face', `wuguan${style}`), playerFace(style, PLAYER_HAIR)),
    ]),
  );
  const skins: SkeletonData['skins'] = {
    default: {
      ...SHARED,
      toufa: hairs,
      pifeng: { pifeng1: attach(piecePath('cloak', 'pifeng1'), cloak()) },
      wuguan: { ...faces, ...emotes(faces.wuguan1) },
      biaoqing: moods((mood) => piecePath('face', `player-${mood}`)),
    },
  };
  // An outfit with the name of a skin replaces it, since the clothes are spread last. One of the
  // two tables has to hold "normal", which is read below.
  for (const [skin, look] of Object.entries({ ...PLAYER_SKINS, ...PLAYER_CLOTHES })) {
    skins[skin] = limbs(skin, { leg: leg(look), arm: arm(look), body: torso(look) });
  }
  // The same object under a second name, so a change to one shows in both.
  skins.cloth9601 = skins.normal;
  // SLOTS would start these two with attachments called "toufa" and "wuguan", which the player's
  // skin does not have.
  const first: Record<string, string> = { toufa: 'toufa1', wuguan: 'wuguan1' };
  return {
    width: 72,
    height: 115,
    bones: BONES,
    slots: SLOTS.filter(({ name }) => skins.default[name] || skins.normal[name]).map((slot) =>
      first[slot.name] ? { ...slot, attachment: first[slot.name] } : slot,
    ),
    skins,
    animations: { ...COMMON, ...PLAYER_ONLY },
  };
}
