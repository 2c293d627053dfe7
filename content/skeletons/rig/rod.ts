import type { AttachmentData, BoneData, Key, SkeletonData } from '../../../src/engine/skeleton/SkeletonData';
import { film, type Pose, REST } from './film';
import { FISHING } from './moves';
import { BONES } from './people';

/** The fishing rod: a figure of its own that moves with the player's left hand. */

export const ROD_PIECE = 22;
export const LINE_PIECE = 14;

/** angle of the rod from upright to the left, its bend from piece to piece, length of the line, its swing to the left */
type RodPose = [lean: number, bend: number, line: number, swing?: number];

/** one for each frame of the same name in FISHING */
const POSES: Record<string, RodPose[]> = {
  diaoyu_idle_01: [
    [24, 2, 0.36, -2],
    [28, 2, 0.36, 3],
    [24, 2, 0.36, -2],
  ],
  diaoyu_idle_02: [
    [50, 3, 0.94],
    [48, 3, 0.97],
    [50, 3, 0.94],
  ],
  diaoyu_idle_03: [
    [22, 17, 0.8, 10],
    [18, 19, 0.8, 4],
    [26, 16, 0.8, 14],
    [22, 17, 0.8, 10],
  ],
  diaoyu_pao: [
    [24, 2, 0.36],
    [-64, -5, 0.36, -50],
    [74, 5, 0.7, 60],
    [50, 3, 0.94],
  ],
  diaoyu_la: [
    [50, 3, 0.94],
    [56, 4, 0.94],
    [22, 17, 0.8, 10],
  ],
  diaoyu_shou01: [
    [50, 3, 0.94],
    [8, 5, 0.6, -14],
    [14, 2, 0.42, 10],
    [24, 2, 0.36],
  ],
  diaoyu_shou02: [
    [22, 17, 0.8, 10],
    [-34, -6, 0.5, -60],
    [6, 3, 0.4, 24],
    [24, 2, 0.36],
  ],
  diaoyu_shou03: [
    [22, 17, 0.8, 10],
    [16, 9, 0.56, -18],
    [20, 8, 0.5, 12],
    [18, 9, 0.5, -8],
    [20, 8, 0.5],
  ],
};

const rodBones = ['yugan', 'yugan2', 'yugan3', 'yugan4', 'yugan5'];
const lineBones = ['yuxian', ...Array.from({ length: 9 }, (_, i) => `yuxian${i + 2}`)];

/** hand, rod, line and float hang on each other in one long row */
function chain(): BoneData[] {
  const bones = ['root', 'bone', 'shenti', 'shou_zuo'].map(
    (name) => BONES.find((bone) => bone.name === name) as BoneData,
  );
  let parent = 'shou_zuo';
  for (const name of rodBones) {
    bones.push({ name, parent, y: parent === 'shou_zuo' ? -27 : ROD_PIECE });
    parent = name;
  }
  for (const name of lineBones) {
    bones.push({ name, parent, y: parent === 'yugan5' ? ROD_PIECE : LINE_PIECE });
    parent = name;
  }
  return [...bones, { name: 'qiu', parent, y: LINE_PIECE }];
}

const round = (value: number) => Math.round(value * 1000) / 1000;

function animation(name: string) {
  const { frames } = FISHING[name];
  const made = film(frames);
  const bones = made.bones ?? {};
  // the rod needs no head, feet or second arm
  for (const bone of Object.keys(bones)) if (!['bone', 'shenti', 'shou_zuo'].includes(bone)) delete bones[bone];
  const track = (value: (pose: Pose, rod: RodPose) => number): Key[] =>
    frames.map(([time, pose, ease], i): Key => {
      const moved = round(value(pose, POSES[name][i]));
      return ease ? [time, moved, ease] : [time, moved];
    });
  // angles of the figure are counted clockwise
  const hand = ({ torso = 0, armL = REST.armL }: Pose) => -(torso + armL);
  bones.yugan = { angle: track((pose, [lean]) => lean - hand(pose)) };
  for (const bone of rodBones.slice(1)) bones[bone] = { angle: track((_, [, bend]) => bend) };
  bones.yuxian = {
    angle: track((_, [lean, bend, , swing = 0]) => 180 - swing - lean - 4 * bend),
    scaleY: track((_, [, , line]) => line),
  };
  bones.qiu = {
    angle: track((_, [, , , swing = 0]) => 180 + swing),
    scaleY: track((_, [, , line]) => 1 / line),
  };
  return { ...made, bones };
}

/** skins of the rods, as the table of rods names them */
export const RODS: Record<string, { pole: string; grip: string; line: string }> = {
  normal: { pole: '#b5803c', grip: '#6d4534', line: '#ffffff' },
  yugan1: { pole: '#b5a03c', grip: '#6b5a1c', line: '#ffffff' },
  yugan2: { pole: '#3f8fd0', grip: '#24344d', line: '#ffffff' },
  yugan3: { pole: '#e2582c', grip: '#3a2a26', line: '#ffffff' },
  yugan4: { pole: '#8a62c9', grip: '#ffc62e', line: '#ffffff' },
};

export function rodSkeleton(): SkeletonData {
  const skins: SkeletonData['skins'] = {
    default: {
      ...Object.fromEntries(
        lineBones.map((bone) => [
          bone,
          { [bone]: { frame: '2d/people/rod/line', y: LINE_PIECE / 2 } as AttachmentData },
        ]),
      ),
      qiu: { qiu: { frame: '2d/people/rod/float' } },
    },
  };
  for (const skin in RODS)
    skins[skin] = Object.fromEntries(
      rodBones.map((bone, i) => [bone, { [bone]: { frame: `2d/people/rod/${skin}-${i + 1}`, y: ROD_PIECE / 2 } }]),
    );
  return {
    width: 72,
    height: 115,
    bones: chain(),
    slots: [...lineBones, ...rodBones, 'qiu'].map((bone) => ({ name: bone, bone, attachment: bone })),
    skins,
    animations: Object.fromEntries(Object.keys(FISHING).map((name) => [name, animation(name)])),
  };
}
