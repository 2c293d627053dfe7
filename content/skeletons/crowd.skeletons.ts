import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { LOOKS } from '../art/people/looks';
import type { SpineId } from '../schema/ids';
import { carrying, hair, hats, moods } from './rig/layers';
import { personSkeleton, SLOTS } from './rig/people';

/** Faces in the crowd: heads of some strangers on the clothes of others, so that they need no pictures of their own. */
const crowd = `
  npc01 npc02 npc03 npc04 npc05 npc06 npc07 npc08 npc09 npc10 npc11 npc12 npc13 npc14 npc15 npc16 npc17 npc18 npc19
  npc20 npc_25 npc_26 npc_27 npc_28 npc_29 npc_30 npc_39 npc_40 npc_41 npc_42 npc_43 npc_44 npc_45 npc_46 npc_47 npc_48
  npc_49 npc_50 npc_51 npc_01_thief npc_02_thief npc_03_thief npc_04_thief npc_05_thief npc_06_thief anmoshou_black
  anmoshou chefu hubing partner_01 ranfashi`
  .trim()
  .split(/\s+/) as SpineId[];

const HEADS = 'npc_31 npc_24 npc_16 npc_32 npc_37 npc_17 npc_20 npc_19 npc_35 npc_38 npc_23 npc_36 npc_18'.split(' ');
const CLOTHES = 'npc_20 npc_16 npc_31 father npc_17 npc_35 npc_24 npc_38 baoan npc_37 npc_32'.split(' ');

const skeletons: Record<string, SkeletonData> = {
  '2d/spine/zhujue_biaoqing': moods,
  '2d/spine/zhujue_lifa': hair,
  '2d/spine/zhujue_maozi': hats,
  '2d/spine/zhujue_banjia': carrying('2d/thing/manghe'),
  '2d/spine/zhujue_banyun': carrying('2d/thing/manghe'),
  '2d/spine/zhujue_futou': carrying('2d/thing/saw'),
};

crowd.forEach((id, i) => {
  // somebody with a look of their own by now
  if (LOOKS[id]) return;
  const head = HEADS[i % HEADS.length];
  let clothes = CLOTHES[i % CLOTHES.length];
  if (clothes === head) clothes = 'father';
  const body = personSkeleton(clothes, LOOKS[clothes]);
  const face = personSkeleton(head, LOOKS[head]).skins.normal;
  const { toufa, wuguan, biaoqing, yanjing } = face;
  const { daoju: _prop, yanjing: _glasses, ...worn } = body.skins.normal;
  const normal: SkeletonData['skins'][string] = { ...worn, toufa, wuguan, biaoqing, ...(yanjing && { yanjing }) };
  skeletons[`2d/spine/${id}`] = { ...body, slots: SLOTS.filter(({ name }) => normal[name]), skins: { normal } };
});

export default skeletons;
