/*
 * Runs the real city on a test stage, with small tables and a map in which everything stands at
 * one place near the origin. loadWorld puts the templates into the assets, enterWorld builds a
 * city from them and starts it, and live drives it frame by frame as the game scene would. The
 * tests then look at what stays behind after leaving, who gets into the city, and when somebody
 * counts as speaking.
 */
import { expect, it, vi } from 'vitest';
import skeletons from '../../../content/skeletons/people.skeletons';
import { assets, instantiate, type Spec } from '../../engine';
import type { TestStage } from '../../engine/test/TestStage';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { BuildingBase } from '../game/framework/BuildingBase';
import { NPCBase } from '../game/framework/NPCBase';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { registerComponents } from '../registerComponents';
import { openTestWorld } from '../test/openTestWorld';
import { GameController } from './GameController';

/**
 * Serves as path point, building and person alike, so all of them stand close to the figure and
 * come into view at once.
 */
const place = { x: 0, y: 0, xMin: -40, yMin: 0, width: 80, height: 60, id: 1 };
const map = {
  mapWidth: 2000,
  mapHeight: 2000,
  buildingDatas: { DoorLight: { 1: place } },
  decorateInteractive: { Kiosk: { 1: place } },
  npcDatas: { role: { 0: place }, NPCMrSan: { 0: place } },
  pathPointDatas: { role: place },
};
const tables = { state_animation_db: { 1: { id: 1, healthState: 'PERFECT', fullState: 'PERFECT', moveSpeed: 200 } } };

async function loadWorld(): Promise<void> {
  registerComponents();
  assets.put('2d/spine/zhujue', 'skeleton', skeletons['2d/spine/zhujue']);
  for (const name of ['world', 'role']) {
    const { default: template } = await import(`../../../content/prefabs/game/${name}.tsx`);
    // A template may be a function of its props; it is then called with none, so that the assets
    // hold a finished spec either way.
    assets.put(`game/${name}`, 'template', typeof template === 'function' ? template({}) : template);
  }
}

/**
 * Needs loadWorld first, as the template is taken from the assets without a check. tryStart is
 * called by hand here, and it already runs one update of its own.
 */
function enterWorld(stage: TestStage): GameController {
  const view = instantiate(assets.peek<Spec>('game/world', 'template') as Spec);
  stage.canvas.addChild(view);
  const world = view.getComponentInChildren(GameController) as GameController;
  world.tryStart();
  return world;
}

/**
 * The late update comes second because it places the overlay and the camera by where everybody has
 * moved to.
 */
function live(world: GameController, frames: number): void {
  for (let frame = 0; frame < frames; frame++) {
    world.tryUpdate(1 / 60);
    world.tryLateUpdate();
  }
}

it('leaves nobody behind, however often the city is entered', async () => {
  const { stage } = openTestWorld(map, tables);
  await loadWorld();
  const counts: number[][] = [];
  for (let i = 0; i < 100; i++) {
    const world = enterWorld(stage);
    live(world, 3);
    expect(world.role?.isVailed()).toBe(true);
    // Destroying the view takes the world's node with it, and the world's onDestroy then has to
    // destroy every actor and the figure.
    world.node.parent?.destroy();
    MsgHandler.sendMsg('ANYBODY');
    counts.push([MsgHandler.ownerCount, stage.host.timerCount, stage.canvas.childCount]);
  }
  // The last round is compared with the first and not with zero: what is set up once and stays is
  // fine, what grows with each visit is not.
  expect(counts[99]).toEqual(counts[0]);
});

it('lets whoever has a class live in the city, and leaves out those without one', async () => {
  let updates = 0;
  class Well extends BuildingBase {
    override updateLazy(): void {
      updates++;
    }
  }
  class Guest extends NPCBase {}
  const stop = ['role', 'false', 0, '', 0];
  // Ruin and NPCNobody are on the map but get no class below, while Well and NPCGuest do.
  const { stage } = openTestWorld(
    {
      ...map,
      buildingDatas: { Well: { 1: place }, Ruin: { 1: place } },
      npcDatas: { ...map.npcDatas, NPCGuest: { 0: place }, NPCNobody: { 0: place } },
    },
    {
      ...tables,
      item_template_db: { 101: { id: 101, icon: 'bottle' } },
      plot_npc_db: { 11: { id: 11, npcTag: 'NPCMrSan' } },
      pedestrain_db: { 5: { id: 5, spineId: 'npc_1', pathPoints: ['role'], npcTag: '' } },
      driven_car_npc_db: { 7: { id: 7, name: 'Driver', carPrefab: 'car', pathPoints: [stop, stop], hours: [8] } },
    },
  );
  await loadWorld();
  // The classes have to be known before enterWorld, since tryStart builds the whole city at once.
  BuildingBase.registerNpcLogicEntity('Well', Well);
  NPCBase.registerNpcLogicEntity('NPCGuest', Guest);
  const performers = vi.spyOn(mgrPerform, 'registerPerform');
  const lasting = { qualityGuaranteeHour: -1, disappearDayIndex: 0, bTemp: false };
  const lying = (uuid: number) => ({ uuid, x: 10, y: 20, itemId: 101, amount: 1, ...lasting });
  mgrGarbage.garbages = { 3: lying(3) };
  const world = enterWorld(stage);
  const named = (name: string) => Object.values(world.actorsMap).find((actor) => actor.name === name);

  expect(world.allBuildings).toEqual({ Well: { 1: expect.any(Well) } });
  expect(Object.keys(world.allNpcs)).toEqual(['NPCMrSan', 'NPCGuest']);
  expect(performers.mock.calls.map(([{ name }]) => name)).toEqual(['role', 'NPCMrSan', 'NPCGuest']);
  // The figure is kept in world.role and not in actorsMap, which is why the world updates and
  // destroys it separately.
  expect(named('role')).toBeUndefined();
  expect(world.pedestrains.map(({ id }) => id)).toEqual([5]);
  // A missing actor counts as 0 and breaks the row, so this checks both that all five exist and
  // that they were created one right after the other.
  const order = ['npc_1', 'Driver_车', 'Driver', 'Fish', 'garbage_3'].map((name) => named(name)?.uuid ?? 0);
  expect(order).toEqual(order.map((_, i) => order[0] + i));
  const faults = stage.host.errors();
  // Each name without a class is reported exactly once, and the rest of the city is built all the
  // same.
  for (const name of ['Ruin', 'NPCNobody']) expect(faults.filter((line) => line.includes(name))).toHaveLength(1);

  // The message carries just the number, so the record has to be in mgrGarbage before it is sent.
  mgrGarbage.garbages[4] = lying(4);
  MsgHandler.sendMsg('MSG_NEW_GARBAGE', 4);
  // One second of world time; far actors are updated in slices over several frames, so a single
  // frame might not reach everybody.
  live(world, 60);
  expect(updates).toBeGreaterThan(1);
  expect([named('garbage_3')?.position, named('garbage_4')?.active]).toEqual([{ x: 10, y: 20 }, true]);
  expect(world.getAllActiveGarbage().map(({ name }) => name)).toEqual(['garbage_3', 'garbage_4']);
  // No message goes out this time: the pieces have to leave the city by themselves during the next
  // second.
  mgrGarbage.garbages = {};
  live(world, 60);
  expect([named('garbage_3'), named('garbage_4')]).toEqual([undefined, undefined]);
});

it('leaves a breath between two sentences of a walk, or of a film, to those who have spoken', async () => {
  const { stage } = openTestWorld(map, tables);
  await loadWorld();
  const world = enterWorld(stage);
  expect(world.bSpeaking).toBe(false);
  // Both spies exist from the start but pass calls through until their turn comes. Restoring each
  // one at the end of its round makes sure that the next is the only reason for `bSpeaking`, with
  // no bubble up.
  for (const talk of [vi.spyOn(mgrFollow, 'isInFollow'), vi.spyOn(mgrPerform, 'isPerforming')]) {
    talk.mockReturnValue(true);
    expect(world.bSpeaking).toBe(true);
    talk.mockRestore();
  }
  expect(world.bSpeaking).toBe(false);
});
