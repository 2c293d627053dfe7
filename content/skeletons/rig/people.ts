/*
 * Builds the skeleton of a person from a look: the pieces drawn for it are hung as pictures on
 * joints that are the same for everybody. Slot names tie it all together, since they are also the
 * keys of the skins and of the animations' slot tracks. The player's figure is built from the same
 * joints, slots and helpers.
 */
import type { AttachmentData, BoneData, SkeletonData, SlotData } from '../../../src/engine/skeleton/SkeletonData';
import type { Part } from '../../art/people/bodyParts';
import { facePath, piecePath, piecesOf } from '../../art/people/figure';
import { MOODS } from '../../art/people/heads';
import type { Look } from '../../art/people/Look';
import { REST } from './film';
import { COMMON } from './moves';

/** Joints of everybody, 120 high, origin at the feet. Looked up by name: head "tou", shadow "yz", hand "shou_zuo". */
export const BONES: BoneData[] = [
  { name: 'root' },
  { name: 'yz', parent: 'root' },
  { name: 'bone', parent: 'root' },
  { name: 'shenti', parent: 'bone', y: 28 },
  { name: 'tou', parent: 'shenti', y: 34 },
  { name: 'shou_zuo', parent: 'shenti', x: -18, y: 29, angle: -REST.armL },
  { name: 'shou_you', parent: 'shenti', x: 18, y: 29, angle: -REST.armR },
  { name: 'jiao_zuo', parent: 'bone', x: -8.5, y: 29 },
  { name: 'jiao_you', parent: 'bone', x: 8.5, y: 29 },
  // rise beside a sleeper's head
  { name: 'z1', parent: 'root' },
  { name: 'z2', parent: 'root' },
];

/**
 * A slot that is not shown starts empty, until something puts an attachment into it.
 */
const slot = (name: string, bone: string, shown = true): SlotData =>
  shown ? { name, bone, attachment: name } : { name, bone };

/**
 * The order is that of drawing, from back to front: the right arm lies behind the trunk, the left
 * one before it, and glasses stay on top of a changed mood. Users filter this list and so keep the
 * order.
 */
export const SLOTS: SlotData[] = [
  slot('yz', 'yz'),
  slot('pifeng', 'shenti', false),
  slot('jiao_you', 'jiao_you'),
  slot('jiao_zuo', 'jiao_zuo'),
  slot('shou_you', 'shou_you'),
  slot('shenti', 'shenti'),
  slot('toufa', 'tou'),
  slot('wuguan', 'tou'),
  slot('biaoqing', 'tou', false),
  slot('yanjing', 'tou'),
  slot('shiwu', 'tou', false),
  slot('shou_zuo', 'shou_zuo'),
  slot('daoju', 'shou_zuo'),
  slot('z1', 'z1', false),
  slot('z2', 'z2', false),
];

/** the limbs that lie farther away are a little darker */
const FAR = 0xe2e0ea;

/**
 * Parts are measured from their joint with y downwards, attachments by their centre with y
 * upwards. The box of FACE, top −36 and height 34, gives y = −(−36 + 17) = 19, and left −20 with
 * width 40 gives x = 0.
 */
export function attach(frame: string, { left, top, width, height }: Part, tint?: number): AttachmentData {
  const data: AttachmentData = { frame, x: left + width / 2, y: -(top + height / 2) };
  return tint === undefined ? data : { ...data, tint };
}

/**
 * By slot, then by the name of the attachment.
 */
type Attachments = Record<string, Record<string, AttachmentData>>;

const FACE = { left: -20, top: -36, width: 40, height: 34, svg: '' };

export const SHARED: Attachments = {
  yz: { yz: { frame: '2d/people/shadow', x: 3, y: -1 } },
  z1: { z: { frame: '2d/people/z' } },
  z2: { z: { frame: '2d/people/z' } },
  shiwu: { shiwu: { frame: '2d/people/food', x: 0, y: 10 } },
};

/** moods of a face by the paths of their pictures */
export const moods = (path: (mood: string) => string): Record<string, AttachmentData> =>
  Object.fromEntries(MOODS.map((mood) => [mood, attach(path(mood), FACE)]));

/**
 * Left and right share one picture, the right one tinted. `leg`, `arm` and `body` must all be
 * there, as attach() fails on a missing part.
 */
export function limbs(who: string, pieces: Record<string, Part>): Attachments {
  const at = (piece: string) => piecePath(who, piece);
  return {
    jiao_zuo: { jiao_zuo: attach(at('leg'), pieces.leg) },
    jiao_you: { jiao_you: attach(at('leg'), pieces.leg, FAR) },
    shou_zuo: { shou_zuo: attach(at('arm'), pieces.arm) },
    shou_you: { shou_you: attach(at('arm'), pieces.arm, FAR) },
    shenti: { shenti: attach(at('body'), pieces.body) },
  };
}

/** The skeleton of one person with the skin "normal". */
export function personSkeleton(who: string, look: Look): SkeletonData {
  const pieces = piecesOf(look);
  const faces = moods((mood) => facePath(look, mood));
  const { size = 1 } = look;
  // The resting face is the mood "plain", so MOODS has to contain it.
  const normal: Attachments = {
    ...SHARED,
    ...limbs(who, pieces),
    toufa: { toufa: attach(piecePath(who, 'head'), pieces.head) },
    wuguan: { wuguan: faces.plain },
    biaoqing: faces,
  };
  // Without glasses or prop the key stays out, and the filter below then drops the slot.
  if (pieces.glasses) normal.yanjing = { yanjing: attach(piecePath(who, 'glasses'), pieces.glasses) };
  if (pieces.prop) normal.daoju = { daoju: attach(piecePath(who, 'prop'), pieces.prop) };
  // Size sits on the root, which film() never moves, so no animation undoes it and the shadow
  // grows along. The root must stay first in BONES, because slice(1) cuts it off.
  return {
    width: 72,
    height: 115,
    bones: size === 1 ? BONES : [{ name: 'root', scaleX: size, scaleY: size }, ...BONES.slice(1)],
    slots: SLOTS.filter(({ name }) => normal[name]),
    skins: { normal },
    animations: COMMON,
  };
}
