import type { AttachmentData, SkeletonData } from '../../../src/engine/skeleton/SkeletonData';
import { piecePath } from '../../art/people/figure';
import { HATS } from '../../art/people/looks';
import { emotes, figureSkeleton } from './figure';
import { attach } from './people';

/** Skeletons that show only a part of the player's figure, or let him carry something. */

const figure = figureSkeleton();
/** the bones alone: eyes and mouth stay as chosen */
const bones = (name: string) => ({ ...figure.animations[name], slots: undefined });

/** one slot of the figure, with everything that fits into it */
function layer(slot: string, attachments: Record<string, AttachmentData>, first: string): SkeletonData {
  const skin = { [slot]: attachments };
  return {
    width: figure.width,
    height: figure.height,
    bones: figure.bones,
    slots: [{ name: slot, bone: 'tou', attachment: first }],
    skins: { default: skin, normal: skin },
    animations: { idle: bones('idle'), walk: bones('walk'), run: bones('run') },
  };
}

export const moods = layer('biaoqing', emotes(figure.skins.default.wuguan.wuguan1), 'default');

export const hair = layer('toufa', figure.skins.default.toufa, 'toufa1');

export const hats = layer(
  'maozi',
  Object.fromEntries(
    Object.keys(HATS).map((name) => [
      name,
      attach(piecePath('hat', name), { left: -42, top: -72, width: 84, height: 50, svg: '' }),
    ]),
  ),
  'cap',
);

/** the figure with something under the arm; pictures of things stand on their lower edge */
export function carrying(frame: string): SkeletonData {
  const slots = [...figure.slots, { name: 'daoju', bone: 'shou_zuo', attachment: 'daoju' }];
  const normal = { ...figure.skins.normal, daoju: { daoju: { frame, x: -4, y: -36, width: 36, height: 36 } } };
  return { ...figure, slots, skins: { ...figure.skins, normal } };
}
