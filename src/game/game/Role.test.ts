/*
 * Drives a real Role through a small test world and checks what shows on the outside: place,
 * animation, drawn parts, stored data and bubbles. The setup builds the world from the tables and
 * the map below, loads the figure and runs it briefly so that it is drawn. A test then gives
 * orders by message or by call, lets time pass with play and looks at the result. Conditions such
 * as a cut-scene, rain or the hour come from spies on the managers. The clock moves only inside
 * play, so the order of commands and play calls is part of what is tested.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import skeletons from '../../../content/skeletons/people.skeletons';
import { assets, BoxCollider, SceneNode, type Vec2 } from '../../engine';
import type { TestStage } from '../../engine/test/TestStage';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { GameController } from '../component/GameController';
import { MESSAGE } from '../MESSAGE';
import { mgrBag } from '../manager/mgrBag';
import { mgrBuff } from '../manager/mgrBuff';
import { mgrEmote } from '../manager/mgrEmote';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrWeather } from '../manager/mgrWeather';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { CLOAK_ID, HEADWEAR_ID, VEHICLE_ID } from '../manager/world/Outfit';
import { registerComponents } from '../registerComponents';
import { openTestWorld } from '../test/openTestWorld';
import { Role } from './Role';

/**
 * Just the rows that the tests reach. The speed of 200 is the base of the distances and speeds
 * expected below, and the two remarks differ in whether their place is near the figure.
 */
const tables = {
  state_animation_db: { 1: { id: 1, healthState: 'PERFECT', fullState: 'PERFECT', moveSpeed: 200 } },
  role_move_anim_db: { run: { id: 'run', playRatioEverHundred: 0.5 } },
  item_template_db: {
    4100: { id: 4100, icon: '2d/item/skateboard', flag: 3 },
    9510: { id: 9510, icon: '2d/item/hard-hat', flag: 3 },
  },
  emote_db: { 9701: { id: 9701, attName: 'happy' } },
  role_skin_db: { 1: { id: 1, skinName: 'cloth1' } },
  role_face_db: { 1: { id: 1, attachment: 'wuguan1' } },
  role_conversation_db: {
    1: { id: 1, npcName: '', conversationNpcName: 'bank', condition: '', content: '钱真多' },
    2: { id: 2, npcName: '', conversationNpcName: 'river', condition: '', content: '水真清' },
  },
};
/**
 * From its start at x = 100 the figure is 50 away from the bank and 800 from the river, so only
 * the bank is worth a remark. The area ends at x = 2000, which puts 2500 off the map.
 */
const map = {
  pathPointDatas: { role: { x: 100, y: 50 }, stagePoint: { x: 300, y: 50 } },
  areaDatas: { AreaCity: { x: -2000, y: -2000, width: 4000, height: 4000 } },
  decorateInteractive: { bank: { 0: { x: 150, y: 50, id: 0 } }, river: { 0: { x: 900, y: 50, id: 0 } } },
};

let stage: TestStage;
let role: Role;
let world: SceneNode;
let shown: string[];
/**
 * Runs on from one play call to the next within a test, and starts at 0 again for another.
 */
let time = 0;

beforeEach(async () => {
  const opened = openTestWorld(map, tables);
  ({ stage, shown, node: world } = opened);
  registerComponents();
  // The prefab and the skeleton have to be in place before tryLoadRes asks for them; without the
  // spine, update and updateLazy of the role return at once.
  assets.put('game/role', 'template', (await import('../../../content/prefabs/game/role')).default);
  assets.put('2d/spine/zhujue', 'skeleton', skeletons['2d/spine/zhujue']);
  // Ways are straight lines from start to goal, so the time that a walk takes follows from
  // distance and speed alone.
  vi.spyOn(mgrGame, 'findPath').mockImplementation((from, to) => [{ ...from }, to]);
  time = 0;
  role = Role.make('role', 0, world);
  (GameController.ins as GameController).role = role;
  role.tryLoadRes();
  play(0.1);
  // Drops what was shown during the start. The array is emptied and not replaced, because the
  // world goes on writing to this one.
  shown.length = 0;
});

/** runs the game as the world does: frame by frame, slow work every twentieth frame */
function play(seconds: number): void {
  // The small limit swallows the rounding error of repeated subtraction: 0.1 s is six frames, and
  // a tiny remainder must not add a seventh.
  for (let left = seconds; left > 1e-6; left -= 1 / 60) {
    time += 1 / 60;
    stage.run(1 / 60);
    role.tryUpdate(time, 0xfffff, 20);
  }
}

const at = () => [Math.round(role.x), Math.round(role.y)];
const animation = () => role.spine?.animation;

it('starts at its path point, and later where it was saved', () => {
  expect(at()).toEqual([100, 50]);
  role.position = { x: 7, y: 8 };
  // Gives the slow update a chance to store the new place, which the second role then reads while
  // it loads its base data.
  play(0.1);
  const next = Role.make('role', 0, world);
  expect(next.position).toEqual({ x: 7, y: 8 });
  // a place that has left the map since
  mgrGame.setRolePos({ x: 2500, y: 8 });
  // The saved place is no ground, so loadBaseData falls back to the path point "role".
  expect(Role.make('role', 0, world).position).toEqual({ x: 100, y: 50 });
});

it('runs by the joystick, faces its way, stops softly and slides along walls', () => {
  const wall = new SceneNode('wall');
  wall.setSize(40, 600);
  // The wall is 40 wide around x = 260, so its left face stands at 240.
  wall.setPosition(260, 50);
  wall.addComponent(BoxCollider);
  world.addChild(wall);
  MsgHandler.sendMsg('MSG_MAIN_ROLE_MOVE', { x: 1, y: 0 });
  play(0.5);
  expect([animation(), role.bLeft(), role.spine?.timeScale]).toEqual(['run', false, 1]);
  // 200 a second, a little less at the start
  expect(role.x).toBeGreaterThan(180);
  // Half a second at 200 would lead from 100 to 200. The soft start costs about 200 / 25 = 8 of
  // that, as 1e-11 per second is a decay rate of about 25.
  expect(role.x).toBeLessThan(200);
  MsgHandler.sendMsg('MSG_MAIN_ROLE_MOVE', { x: Math.SQRT1_2, y: Math.SQRT1_2 });
  play(1);
  // 17 is the distance from the figure's middle to its edge: it is stopped at 223, touching the
  // face at 240.
  expect(Math.round(role.x + 17)).toBe(240);
  // The wall takes the sideways half of the push only. Upwards about 141 a second remain, which
  // leads from 50 to well over 170.
  expect(role.y).toBeGreaterThan(170);
  MsgHandler.sendMsg('MSG_MAIN_ROLE_MOVE_END');
  play(0.2);
  // After 0.2 s about 0.6 % of the speed is left, less than 1 of 141, so the rounded place no
  // longer changes.
  const rest = at();
  play(0.5);
  expect([at(), animation()]).toEqual([rest, 'idle']);
});

it('runs by the keys, whatever is held beside them', () => {
  const direction = () => {
    // The 9 stands for a missing direction: no key can produce it, so a lost moveDir cannot pass
    // for a real one.
    const { x, y } = role.database.getData<Vec2>('moveDir') ?? { x: 9, y: 9 };
    return [x, y].map((value) => Math.round(value * 100) / 100);
  };
  // A held key reports itself again and again. The set keeps one "w", and up with left gives (-1,
  // 1) divided by the root of 2, about 0.71 each.
  for (const key of ['w', 'a', 'w', 'w']) MsgHandler.sendMsg('MSG_ON_KEY_DOWN', key);
  expect(direction()).toEqual([-0.71, 0.71]);
  // The key went down as "a" and comes up with a modifier in its name; unless that is stripped,
  // the figure would go on to the left.
  MsgHandler.sendMsg('MSG_ON_KEY_UP', 'ctrl_a');
  expect(direction()).toEqual([0, 1]);
  MsgHandler.sendMsg('MSG_ON_KEY_UP', 'w');
  expect(role.database.getData('moveDir')).toBeNull();
});

it('gives up a walk for good when it is asked to take something, and tells both ends properly', () => {
  const [arrived, taken] = [vi.fn(), vi.fn()];
  role.move2Pos({ x: 400, y: 50 }, arrived);
  play(0.5);
  const there = at();
  expect(there[0]).toBeGreaterThan(190);
  role.take(taken);
  play(1.2);
  // Taking is still under way after 1.2 s and over by 1.5 s. The place stays the same throughout,
  // so the walk has ended and not merely paused.
  expect([taken.mock.calls.length, animation(), at()]).toEqual([0, 'baoan_laji', there]);
  play(0.3);
  // The callback of the walk stays silent, as the goal was never reached, while that of the taking
  // comes exactly once.
  expect([taken.mock.calls.length, arrived.mock.calls.length, animation(), at()]).toEqual([1, 0, 'idle', there]);
});

it('walks by itself only when nobody steers it', () => {
  MsgHandler.sendMsg('MSG_MAIN_ROLE_MOVE', { x: -1, y: 0 });
  play(0.2);
  role.move2Pos({ x: 400, y: 50 });
  play(0.2);
  // The goal is stored, but a push goes first: bOnTheWay is false as long as moveDir is set. On
  // release the figure turns round and sets out.
  expect([role.bOnTheWay, role.bLeft()]).toEqual([false, true]);
  MsgHandler.sendMsg('MSG_MAIN_ROLE_MOVE_END');
  play(0.2);
  expect([role.bOnTheWay, role.bLeft()]).toEqual([true, false]);
});

it('runs after whoever leaves, but not once it has been sent elsewhere', () => {
  vi.spyOn(mgrNpc, 'getNpcIdByNpcTag').mockReturnValue(1);
  // The person now belongs at stagePoint, x = 300, while the order below still names 150 as her
  // place.
  vi.spyOn(mgrNpc, 'getNpcTaskPos').mockReturnValue('stagePoint');
  const litter = { x: 0, y: 50 };
  const isSentTo = () => role.database.getData<Vec2>('target');
  const follow = () =>
    MsgHandler.sendMsg(MESSAGE.MSG_MOVE_TO_POS, { x: 150, y: 50, goal: { x: 150, y: 50, who: 'her' } });
  follow();
  role.updateLazy();
  // A goal beyond 200 can come only from her new place, not from the 150 of the order.
  expect(isSentTo()?.x).toBeGreaterThan(200);
  follow();
  // move2Pos forgets the errand, so the next slow update has nobody to run after and must leave
  // this goal alone.
  role.move2Pos(litter);
  role.updateLazy();
  expect(isSentTo()).toEqual(litter);
});

it('eats as often as it is asked to, each time to the end', () => {
  const eaten = vi.fn();
  // Four seconds are enough for a meal, so a missing call means that its end was not noticed and
  // not that time ran out.
  for (let i = 0; i < 3; i++) {
    role.use(eaten);
    play(4);
  }
  expect([eaten.mock.calls.length, animation(), role.database.getData('bUse')]).toEqual([3, 'idle', false]);
  // a cut-scene comes in between, and afterwards the figure goes on as it was
  role.use();
  play(0.2);
  const performing = vi.spyOn(mgrPerform, 'isPerforming').mockReturnValue(true);
  play(4);
  // Asked for during the cut-scene and eaten after it. The interrupted meal had no callback, so
  // the count goes from 3 to 4.
  role.use(eaten);
  performing.mockReturnValue(false);
  play(4);
  expect([eaten.mock.calls.length, animation()]).toEqual([4, 'idle']);
  // whoever hears of the end may ask for more at once
  role.use(() => role.use(eaten));
  // Time for two meals, the second being ordered from within the end of the first; only that one
  // is counted.
  play(8);
  expect(eaten).toHaveBeenCalledTimes(5);
  // the meal that a cut-scene has stopped must not end the next one
  role.use();
  play(0.2);
  performing.mockReturnValue(true);
  play(0.2);
  // The new meal has to wait for the end of the cut-scene: the count stays at 5 while it runs and
  // becomes 6 after it.
  role.use(eaten);
  play(4);
  expect(eaten).toHaveBeenCalledTimes(5);
  performing.mockReturnValue(false);
  play(4);
  expect(eaten).toHaveBeenCalledTimes(6);
});

it('plays its part in a cut-scene and stands afterwards where it stood before', () => {
  const performing = vi.spyOn(mgrPerform, 'isPerforming').mockReturnValue(true);
  play(0.1);
  role.executingBehavior = { behaviorData: {}, executed: false };
  // The speed is given as text, and moveSpeed turns it into a number.
  role.database.setData('tempMoveSpeed', '400');
  role.database.setData('targetPoint', 'stagePoint');
  play(0.4);
  // 0.4 s at 400 make at most 160 of the 200 to stagePoint, so the order is still open.
  expect([role.executingBehavior.executed, role.moveSpeed]).toEqual([false, 400]);
  role.database.setData('bFadeOut', true);
  play(0.7);
  expect([at(), role.executingBehavior.executed, role.opacity]).toEqual([[300, 50], true, 0]);
  // closing the game now must not leave the figure on the stage
  expect(mgrGame.getRolePos()).toEqual({ x: 100, y: 50 });
  // the scene is cut short in the middle of an order
  role.database.setData('bFadeOut', true);
  performing.mockReturnValue(false);
  play(0.1);
  // Place, visibility and speed all return: the 400 of the scene gives way to the usual 200.
  expect([at(), role.opacity, role.moveSpeed]).toEqual([[100, 50], 255, 200]);
  performing.mockReturnValue(true);
  play(0.6);
  // The order to fade out that was left over must not take effect in the next cut-scene.
  expect(role.opacity).toBe(255);
});

it('does nothing in a cut-scene of others', () => {
  MsgHandler.sendMsg('MSG_MAIN_ROLE_MOVE', { x: 1, y: 0 });
  play(0.2);
  // True when asked without a name and false for a named figure: a cut-scene is running, and this
  // role has no part in it.
  vi.spyOn(mgrPerform, 'isPerforming').mockImplementation((name) => !name);
  play(0.2);
  const rest = at();
  play(0.5);
  expect(at()).toEqual(rest);
});

it('is as fast as its buffs make it, and slow in company', () => {
  // Mask 6 has bits 1 and 2 set, one for each of the two kinds of speed buff. Any other mask
  // yields 0, so a wrong choice shows at once: 200 * 1.2 = 240.
  vi.spyOn(mgrBuff, 'calcBuffValue').mockImplementation((value, mask) => (mask === 6 ? value * 1.2 : 0));
  expect(role.moveSpeed).toBe(240);
  vi.spyOn(mgrFollow, 'isInFollow').mockReturnValue(true);
  // In company the fixed slow speed counts, and the buff is not applied to it.
  expect(role.moveSpeed).toBe(100);
});

it('says what comes to its mind about what is near', () => {
  const said = () => shown.filter((line) => line.startsWith('showBubble'));
  vi.spyOn(mgrGuide, 'isGuideCompleted').mockReturnValue(true);
  role.leftTipDuration = 0;
  play(20);
  // One remark in 20 s, since the next is due 60 s later. 130 is the height over the head.
  expect(said()).toEqual(['showBubble role, 钱真多, normal, 2, 0, 130, true']);
  // This text does not wait for the interval between remarks, so 2 s are enough.
  MsgHandler.sendMsg(MESSAGE.MSG_PEDESTRAIN_WARN_FIRST_FAIL, '哎呀');
  play(2);
  expect([said().length, said()[1]]).toEqual([2, 'showBubble role, 哎呀, normal, 2, 0, 130, true']);
});

it('shows the hat that it wears, for as long as the bag holds it', () => {
  const worn = () => [role.parts?.hat?.frame, mgrGame.getCurHeadwearId()];
  const held = vi.spyOn(mgrBag, 'getItemAmount').mockReturnValue(1);
  mgrGame.setHeadwearId(HEADWEAR_ID.HAT3);
  play(0.1);
  expect(worn()).toEqual(['2d/item/hard-hat', HEADWEAR_ID.HAT3]);
  held.mockReturnValue(0);
  play(0.1);
  // Losing the hat also resets the stored id, and not just the picture.
  expect(worn()).toEqual(['', HEADWEAR_ID.NONE]);
});

it('is seen in the clothes, the cloak and the mood that it puts on, and on what it rides', () => {
  const pieces = ['cloth9605/body', 'cloak/pifeng1', 'face/player-happy'].map((piece) => `2d/people/${piece}`);
  // Frames without a texture will do: the test recognises them by their path among the pictures of
  // the skeleton.
  for (const path of pieces) assets.put(path, 'frame', { path, texture: null, width: 20, height: 20, entry: null });
  const seen = () => {
    play(0.1);
    role.spine?.refresh();
    // Filtering the list of pieces keeps its order, whatever the order of drawing.
    return pieces.filter((path) => role.spine?.pictures.some((picture) => picture?.path === path));
  };
  expect([seen(), role.parts?.ride?.frame]).toEqual([[], '']);
  mgrGame.setClothId(9605);
  mgrGame.setCloakId(CLOAK_ID.pifeng1);
  mgrEmote.setEmoteId(9701);
  mgrGame.setVehicleId(VEHICLE_ID.HUABAN);
  expect([seen(), role.parts?.ride?.frame]).toEqual([pieces, '2d/item/skateboard']);
  mgrGame.setClothId(0);
  mgrGame.setCloakId(0);
  mgrEmote.setEmoteId(0);
  mgrGame.setVehicleId(0);
  expect([seen(), role.parts?.ride?.frame]).toEqual([[], '']);
});

it('trails flames behind the cart of planks, which grow as it goes on and die when it stops', () => {
  const flames = () => {
    play(0.05);
    const { zaijuBackSkeleton: layer, zaijuBackFire: fire } = role.parts!;
    // The number of the flame that is lit, or -1 when the layer behind the figure is hidden.
    return layer?.node.active ? fire?.children.map(({ active }) => active).indexOf(true) : -1;
  };
  const ride = (id: number) => {
    mgrGame.setVehicleId(id);
    role.OnMsgMainRoleMove({ x: 1, y: 0 });
    const seen = [flames()];
    play(1);
    seen.push(flames());
    role.OnMsgMainRoleMoveEnd();
    play(0.1);
    return [...seen, flames()];
  };
  // The cart starts with flame 0, has reached flame 3 after a second and shows none once it
  // stands. The other vehicle never lights one.
  expect([ride(VEHICLE_ID.YGBC), ride(VEHICLE_ID.MOTO)]).toEqual([
    [0, 3, -1],
    [-1, -1, -1],
  ]);
});

it('keeps a vehicle drawn behind and before it for as long as it rides', () => {
  const drawn = () => {
    play(0.1);
    return [role.parts?.zaijuBackSkeleton, role.parts?.zaijuFrontSkeleton].map((layer) => layer?.node.active);
  };
  const ride = (behind: string, before: string) => {
    role.setZaijuAnim(behind, before);
    return drawn();
  };
  // Each call sets both layers anew, so an empty name hides what an earlier call had shown.
  expect([ride('run', ''), ride('run', 'run'), ride('', 'run'), ride('', '')]).toEqual([
    [true, false],
    [true, true],
    [false, true],
    [false, false],
  ]);
});

it('wears its torch, whose beam is seen at night, and opens its umbrella in the rain', () => {
  const { parts } = role;
  const lit = () => [parts?.flashLight?.active, parts?.spotLight?.node.active, parts?.spotLight?.dir.x];
  // faces left
  expect(lit()).toEqual([false, false, -1]);
  mgrGame.setHeadwearId(HEADWEAR_ID.FLASHLIGHT);
  const hour = vi.spyOn(mgrGameTimer, 'getHour').mockReturnValue(12);
  play(0.1);
  // By day the lamp is on the head without a beam; at 19.5 the same headwear lights up.
  expect(lit().slice(0, 2)).toEqual([true, false]);
  hour.mockReturnValue(19.5);
  role.forward(1);
  play(0.1);
  expect(lit()).toEqual([true, true, 1]);
  // the beam is not mirrored with the head that it hangs on
  const beam = parts?.spotLight?.node as SceneNode;
  // The figure faces right with a scale of -1. A step along the beam's own x axis must still lead
  // to the right in the world.
  expect(beam.toWorld(1, 0).x).toBeGreaterThan(beam.toWorld(0, 0).x);
  vi.spyOn(mgrWeather, 'isRain').mockReturnValue(true);
  // Only type 2 is answered, with 4, and that opens the first umbrella and leaves the other
  // closed.
  vi.spyOn(mgrBuff, 'getBuffsByType').mockImplementation((type) => (type === 2 ? [4] : []));
  play(0.1);
  expect([parts?.umbrella?.active, parts?.umbrella101?.active]).toEqual([true, false]);
});
