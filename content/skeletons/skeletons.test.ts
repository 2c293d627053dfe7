/*
 * Checks the skeletons as data, without drawing anything. All skeletons are merged into one table
 * by path and all picture paths into one set; the first test holds every skeleton against that set
 * and against its own bones and slots. The others look at particular figures: passers-by who must
 * differ, the angler and his rod, and the names the main figure must offer.
 */
import { expect, test } from 'vitest';
import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import effects from '../art/effects/effects.pictures';
import { LOOKS } from '../art/people/looks';
import people from '../art/people/people.pictures';
import rods from '../art/people/rod.pictures';
import things from '../art/things/things.pictures';
import pedestrainDb from '../tables/pedestrain_db';
import crowd from './crowd.skeletons';
import persons from './people.skeletons';
import objects from './things.skeletons';

/**
 * Where two sources use the same path, the later one wins.
 */
const skeletons: Record<string, SkeletonData> = { ...persons, ...crowd, ...objects };
const pictures = new Set([...effects, ...people, ...rods, ...things].map(({ path }) => path));

test('every skeleton finds its pictures, bones and slots', () => {
  // Collected and compared once at the end, so that one run lists every fault and not just the
  // first.
  const faults: string[] = [];
  for (const [path, { bones, slots, skins, animations }] of Object.entries(skeletons)) {
    const boneNames = bones.map(({ name }) => name);
    const slotNames = slots.map(({ name }) => name);
    // One skin that has the attachment is enough; it need not be in all of them.
    const known = (slot: string, attachment: string) => Object.values(skins).some((skin) => skin[slot]?.[attachment]);
    const need = (found: unknown, what: string) => {
      if (!found) faults.push(`${path}: ${what}`);
    };
    // Searches only the bones before this one, so a parent must be listed ahead of its children.
    for (const [i, { name, parent }] of bones.entries())
      need(!parent || boneNames.slice(0, i).includes(parent), `parent of ${name}`);
    for (const { name, bone, attachment } of slots) {
      need(boneNames.includes(bone), `bone of slot ${name}`);
      // A slot may start empty, like `light` in the present.
      need(!attachment || known(name, attachment), `attachment ${attachment}`);
    }
    for (const skin of Object.values(skins))
      for (const attachments of Object.values(skin))
        for (const { frame } of Object.values(attachments)) need(pictures.has(frame), `picture ${frame}`);
    for (const [name, animation] of Object.entries(animations)) {
      for (const bone in animation.bones) need(boneNames.includes(bone), `${name} moves bone ${bone}`);
      // A null key hides the slot and needs no picture; keys for a slot that this skeleton lacks
      // are passed over.
      for (const slot in animation.slots)
        for (const [, attachment] of animation.slots[slot].attachment ?? [])
          need(!slotNames.includes(slot) || !attachment || known(slot, attachment), `${name} shows ${attachment}`);
    }
  }
  expect(faults).toEqual([]);
});

test('whoever walks the streets has hands of the face’s colour, and meets nobody who looks the same', () => {
  // The third part of the path names the look. A look without `tan` counts as false, so missing
  // and false agree.
  const skinOf = (frame: string) => LOOKS[frame.split('/')[2]].tan ?? false;
  const seen = Object.values(pedestrainDb).map(({ spineId }) => {
    const { toufa, shou_zuo, shenti } = skeletons[`2d/spine/${spineId}`].skins.normal;
    const [head, hand, body] = [toufa.toufa, shou_zuo.shou_zuo, shenti.shenti].map(({ frame }) => frame);
    expect(skinOf(hand), spineId).toBe(skinOf(head));
    // Hair and body together make the look; two people may share one of them, but not both.
    return `${head} ${body}`;
  });
  expect(new Set(seen).size).toBe(seen.length);
});

test('rod and figure keep time with each other', () => {
  const figure = skeletons['2d/spine/zhujue'].animations;
  const rod = skeletons['2d/spine/diaoyu'].animations;
  // Runs over the rod's animations, so the figure may have more, but must have each of these. The
  // hand's tracks must be equal key by key, or the rod would leave the hand.
  for (const name in rod) {
    expect(rod[name].duration).toBe(figure[name].duration);
    expect(rod[name].bones?.shou_zuo).toEqual(figure[name].bones?.shou_zuo);
  }
});

test('the figure has what the game asks it for', () => {
  const { bones, slots, skins, animations } = skeletons['2d/spine/zhujue'];
  const names = 'root yz bone shenti tou'.split(' ');
  // `arrayContaining` allows further names and any order.
  expect(bones.map(({ name }) => name)).toEqual(expect.arrayContaining(names));
  expect(slots.map(({ name }) => name)).toEqual(expect.arrayContaining(['toufa', 'wuguan']));
  expect(Object.keys(skins)).toEqual(expect.arrayContaining(['normal', 'normal2', 'normal3']));
  const moves = 'idle run walk baoan_laji ty_eat ty_sleep sing ty_idle ty_idle02 ty_tf_idle ty_bk_idle happy sad';
  const fishing = 'idle_01 idle_02 idle_03 pao la shou01 shou02 shou03'.split(' ').map((name) => `diaoyu_${name}`);
  expect(Object.keys(animations)).toEqual(expect.arrayContaining([...moves.split(' '), ...fishing]));
});
