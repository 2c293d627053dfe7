import { expect, it } from 'vitest';
import skeletons from '../../../content/skeletons/people.skeletons';
import { assets, instantiate, type Spec } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { registerComponents } from '../registerComponents';
import { openTestWorld } from '../test/openTestWorld';
import { GameController } from './GameController';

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

it('leaves nobody behind, however often the city is entered', async () => {
  const { stage } = openTestWorld(map, tables);
  registerComponents();
  assets.put('2d/spine/zhujue', 'skeleton', skeletons['2d/spine/zhujue']);
  for (const name of ['world', 'role']) {
    const { default: template } = await import(`../../../content/prefabs/game/${name}.tsx`);
    assets.put(`game/${name}`, 'template', typeof template === 'function' ? template({}) : template);
  }
  const counts: number[][] = [];
  for (let i = 0; i < 100; i++) {
    const view = instantiate(assets.peek<Spec>('game/world', 'template') as Spec);
    stage.canvas.addChild(view);
    const world = view.getComponentInChildren(GameController) as GameController;
    world.tryStart();
    for (let frame = 0; frame < 3; frame++) {
      world.tryUpdate(1 / 60);
      world.tryLateUpdate();
    }
    expect(world.role?.isVailed()).toBe(true);
    view.destroy();
    MsgHandler.sendMsg('ANYBODY');
    counts.push([MsgHandler.ownerCount, stage.host.timerCount, stage.canvas.childCount]);
  }
  expect(counts[99]).toEqual(counts[0]);
});
