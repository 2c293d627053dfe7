import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { LOOKS, type STRANGER_LOOKS } from '../art/people/looks';
import type { FreeSpine } from '../cast';
import { carrying, hair, hats, moods } from './rig/layers';
import { personSkeleton, SLOTS } from './rig/people';

type Stranger = keyof typeof STRANGER_LOOKS;

/**
 * Faces in the crowd: the head of one stranger on the clothes of another, so that they need no pictures of their own.
 * Hands and legs are drawn with the clothes, so both have the same skin.
 */
const CROWD: Partial<Record<FreeSpine, [head: Stranger, clothes: Stranger]>> = {
  npc_39: ['npc_24', 'npc_17'],
  npc_40: ['npc_37', 'npc_16'],
  npc_41: ['npc_38', 'npc_31'],
  npc_42: ['npc_32', 'npc_19'],
  npc_43: ['npc_23', 'father'],
  npc_44: ['npc_17', 'npc_24'],
  npc_45: ['father', 'npc_38'],
  npc_46: ['npc_36', 'mother'],
  npc_47: ['npc_31', 'npc_35'],
  npc_48: ['npc_16', 'npc_37'],
  npc_49: ['npc_19', 'npc_32'],
  npc_50: ['npc_35', 'npc_31'],
  npc_51: ['mother', 'npc_36'],
  npc_30: ['npc_34', 'npc_33'],
  npc01: ['npc_16', 'npc_31'],
  npc02: ['npc_24', 'npc_32'],
  npc03: ['npc_31', 'npc_16'],
  npc04: ['npc_36', 'npc_24'],
  npc05: ['npc_38', 'npc_23'],
  npc06: ['npc_32', 'npc_24'],
  npc07: ['npc_37', 'npc_38'],
  npc08: ['mother', 'npc_17'],
  npc09: ['npc_23', 'npc_16'],
  npc10: ['npc_17', 'npc_19'],
  npc11: ['baoan', 'npc_20'],
  npc12: ['npc_31', 'npc_38'],
  npc13: ['npc_19', 'npc_17'],
  npc14: ['father', 'npc_31'],
  npc15: ['npc_35', 'npc_37'],
  // at the wheel, and before the rickshaw
  npc_25: ['npc_35', 'npc_38'],
  npc_26: ['npc_32', 'npc_17'],
  npc_27: ['npc_23', 'npc_31'],
  npc_28: ['npc_19', 'npc_24'],
  npc_29: ['npc_16', 'npc_35'],
  chefu: ['npc_35', 'father'],
  // for whoever comes next; who gets a name, and a look of their own, leaves this list
  npc16: ['npc_31', 'father'],
  npc17: ['npc_24', 'npc_19'],
  npc18: ['npc_38', 'npc_16'],
  npc19: ['npc_36', 'npc_17'],
  npc20: ['npc_23', 'npc_38'],
  npc_01_thief: ['npc_31', 'npc_23'],
  npc_02_thief: ['npc_16', 'father'],
  npc_03_thief: ['npc_35', 'npc_16'],
  npc_04_thief: ['npc_37', 'npc_35'],
  npc_05_thief: ['father', 'npc_23'],
  npc_06_thief: ['npc_38', 'father'],
  anmoshou: ['mother', 'npc_24'],
  anmoshou_black: ['npc_20', 'baoan'],
  hubing: ['npc_31', 'npc_37'],
  partner_01: ['npc_37', 'father'],
  ranfashi: ['npc_17', 'npc_32'],
};

const skeletons: Record<string, SkeletonData> = {
  '2d/spine/zhujue_biaoqing': moods,
  '2d/spine/zhujue_lifa': hair,
  '2d/spine/zhujue_maozi': hats,
  '2d/spine/zhujue_banjia': carrying('2d/thing/manghe'),
  '2d/spine/zhujue_banyun': carrying('2d/thing/manghe'),
  '2d/spine/zhujue_futou': carrying('2d/thing/saw'),
};

for (const [id, [head, clothes]] of Object.entries(CROWD)) {
  // somebody with a look of their own by now
  if (LOOKS[id]) continue;
  const body = personSkeleton(clothes, LOOKS[clothes]);
  const face = personSkeleton(head, LOOKS[head]).skins.normal;
  const { toufa, wuguan, biaoqing, yanjing } = face;
  const { daoju: _prop, yanjing: _glasses, ...worn } = body.skins.normal;
  const normal: SkeletonData['skins'][string] = { ...worn, toufa, wuguan, biaoqing, ...(yanjing && { yanjing }) };
  skeletons[`2d/spine/${id}`] = { ...body, slots: SLOTS.filter(({ name }) => normal[name]), skins: { normal } };
}

export default skeletons;
