/*
 * Checks the life of an actor with a small subclass, Lamp, that counts what is done to it: start,
 * updates in time slices, drawing from a template, and destruction. The last test turns to
 * buildings made from their placement on the map. Each test opens a world of its own, and actors
 * come from make, since only that runs the start steps after the fields of the subclass are set.
 */
import { expect, it } from 'vitest';
import { BoxCollider, RigidBody } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { openTestWorld, putTemplate, type TestWorld } from '../../test/openTestWorld';
import { Actor } from './Actor';
import { ACTOR_RES_TYPE, ActorResNode } from './ActorResNode';
import { BuildingBase } from './BuildingBase';

class Lamp extends Actor {
  /**
   * If the start steps ran inside the base constructor, this initial 0 would overwrite the 7 from
   * loadBaseData.
   */
  lit = 0;
  steps: number[] = [];
  lazy = 0;
  installed = 0;
  override loadBaseData(): void {
    this.lit = 7;
    MsgHandler.registerListeners(this, {
      SWITCH: () => {
        this.lit++;
      },
    });
  }
  override onDrawn(): void {
    this.installed++;
  }
  override update(dt: number): void {
    this.steps.push(dt);
  }
  override updateLazy(): void {
    this.lazy++;
  }
}

const lampIn = ({ node }: TestWorld, id = 0) => Lamp.make('Lamp', id, node);

it('keeps what its start steps stored, and its names', () => {
  const world = openTestWorld();
  expect([lampIn(world).lit, lampIn(world).interactiveName, lampIn(world, 3).interactiveName]).toEqual([
    7,
    'Lamp',
    'Lamp_3',
  ]);
});

it('covers an area with room above and below, worked out only after a change', () => {
  const lamp = lampIn(openTestWorld());
  lamp.position = { x: 100, y: 200 };
  lamp.setAnchorPoint(0.5, 0);
  lamp.setContentSize(72, 115);
  // Half the width lies left of x, so 100 - 36 = 64. Below and above there are 50 extra each: y is
  // 200 - 50 = 150 and the height 115 + 100 = 215.
  expect(lamp.runTimeRect).toEqual({ x: 64, y: 150, width: 72, height: 215 });
  lamp.opacity = 300;
  expect([lamp.opacity, lamp.isRectChanged]).toEqual([255, false]);
  lamp.opacity = -5;
  lamp.x = 110;
  // The move only marks the area as changed. The rect read here is still the old one with 64, not
  // 74, because runTimeRect has not been asked again.
  expect([lamp.opacity, lamp.isRectChanged, lamp.rect.x]).toEqual([0, true, 64]);
});

it('is stepped by the time since its own last update; slow work comes in its slice, also when slices were skipped', () => {
  const lamp = lampIn(openTestWorld());
  const own = 1 << (lamp.uuid % 20);
  const others = ~own & 0xfffff;
  // The second call brings the lamp's own slice but the same time, so it is refused and the slow
  // work stays undone.
  expect([lamp.tryUpdate(120, others, 20), lamp.tryUpdate(120, own, 20), lamp.lazy]).toEqual([true, false, 0]);
  expect([lamp.tryUpdateLazy(120.5, others, 20), lamp.tryUpdateLazy(121, own | others, 20)]).toEqual([false, true]);
  // The refused call at 120.5 left the last update at 120, so the step at 121 is a full 1 and no
  // time is lost.
  expect([lamp.steps, lamp.lazy]).toEqual([[120, 1], 1]);
});

it('is drawn from a template while it is active, and loads it once', () => {
  const world = openTestWorld();
  const use = { RigidBody: { fixedRotation: true }, BoxCollider: { size: { width: 8, height: 4 }, tag: 5 } };
  putTemplate('game/prefabs/Lamp', { name: 'Lamp', width: 30, height: 60, use });
  const lamp = lampIn(world);
  lamp.position = { x: 5, y: 6 };
  const kept = lamp.position;
  lamp.active = false;
  lamp.tryLoadRes();
  lamp.tryLoadRes();
  const node = lamp.resNode as ActorResNode;
  expect([node.parent, node.isLoaded()]).toEqual([null, false]);
  // The node joins the world with the first true; switching off and on again neither loads nor
  // installs it a second time.
  for (const active of [true, false, true, true]) lamp.active = active;
  expect([node.parent, node.isLoaded(), lamp.installed, node.childCount]).toEqual([world.node, true, 1, 1]);
  expect([lamp.width, lamp.height, node.activeInTree]).toEqual([30, 60, true]);
  // the body moves the actor, not only its picture
  expect(node.getComponent(RigidBody)?.fixedRotation).toBe(true);
  expect(node.getComponent(BoxCollider)).toMatchObject({ tag: 5, size: { width: 8, height: 4 } });
  expect(node.renderNode.components).toEqual([]);
  node.x = 50;
  expect([lamp.x, lamp.position === kept, kept.x]).toEqual([50, true, 50]);
});

it('is gone at once when it is destroyed: no drawing, no messages, no late resource', () => {
  const world = openTestWorld();
  const lamp = lampIn(world);
  lamp.actorResData = { path: '', type: ACTOR_RES_TYPE.node };
  lamp.tryLoadRes();
  const node = lamp.resNode;
  lamp.destory();
  MsgHandler.sendMsg('SWITCH');
  // The lamp would be at 8 if its listener had outlived it.
  expect([node?.isValid, lamp.isVailed(), lamp.lit, world.node.childCount]).toEqual([false, false, 7, 0]);
  const late = new ActorResNode(lamp);
  lamp.setResNode(late);
  expect(late.isValid).toBe(false);
});

it('stays undrawn when its template does not exist, and says so once', () => {
  const world = openTestWorld();
  const lamp = Lamp.make('Ghost', 0, world.node);
  lamp.tryLoadRes();
  for (const active of [false, true]) lamp.active = active;
  world.stage.run(1);
  expect([lamp.resNode?.isLoaded(), lamp.installed]).toEqual([false, 0]);
  expect(world.stage.host.errors()).toEqual([`"Ghost" can't be drawn: there is no template "game/prefabs/Ghost"`]);
});

it('makes buildings by the name of their placement and leaves unknown ones out', () => {
  const place = { x: 3000, y: 0, xMin: 2953.5, yMin: -129, width: 93, height: 129, id: 2 };
  const { node, stage } = openTestWorld({ buildingDatas: { Kiosk: { 2: place } } });
  class Kiosk extends BuildingBase {}
  BuildingBase.registerNpcLogicEntity('Kiosk', Kiosk);
  const kiosk = BuildingBase.getNpcLogicEntity('Kiosk', 2, node);
  // The anchor follows from the placement: (3000 - 2953.5) / 93 = 0.5 across and (0 + 129) / 129 =
  // 1 upwards.
  expect([kiosk?.x, kiosk?.anchorX, kiosk?.anchorY, kiosk?.width]).toEqual([3000, 0.5, 1, 93]);
  expect(BuildingBase.getNpcLogicEntity('Castle', 1, node)).toBeUndefined();
  // The two failures differ: Castle has no registered class, while Kiosk has one but no place with
  // id 9 on the map.
  BuildingBase.getNpcLogicEntity('Kiosk', 9, node);
  expect(stage.host.errors()).toEqual(['getNpcLogicEntity:Castle', 'the map has no place for "Kiosk" 9']);
});
