/*
 * Builds a city from a record without a browser, steps its clock and checks where people are and
 * whom a tap or a guided walk reaches. Most cases jump to an hour, run the world for a moment and
 * compare rounded positions with named path points. Others put the player beside somebody and send
 * touches to the stage, with the story dialog as the sign that a talk has begun. The last case
 * needs no city and compares the content tables with each other.
 */
import { expect, test, vi } from 'vitest';
import { type City, city } from './rig/city';
import { quietDay } from './rig/records';

const person = (game: City, tag: string) => game.world.allNpcs[tag][0];
/**
 * Rounded, so that fractions left over from walking don't spoil a comparison with a path point.
 */
const place = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)];
const point = (game: City, name: string) => place(game.mgrGame.getPathPointData(name));

test('people follow their hours, and are at home again afterwards', async () => {
  const game = await city({ record: quietDay(11.5) });
  const manager = person(game, 'NPCYinHangRen');
  const home = place(manager);
  const seen: number[][] = [];
  // One hour for each stage of his day: at 12.2 he is at the tavern point, at 13.6 back home, at
  // 18.1 at the evening point.
  for (const hour of [12.2, 13.6, 18.1]) {
    game.skipTo(hour);
    await game.run(1);
    seen.push(place(manager));
  }
  expect(seen).toEqual([point(game, 'PerformJiuGuan3'), home, point(game, 'PerformCiShanHui13')]);
  // whoever has a task with him is led to his side where he claps, not to his empty bank
  const { leadTo } = await import('../src/game/hud/leadTo');
  const { MsgHandler } = await import('../src/zbframework/manager/MsgHandler');
  const { MESSAGE } = await import('../src/game/MESSAGE');
  const goals: number[][] = [];
  // Collects the goals that are sent out. The comparison below is with a list of one, so a second
  // message would fail as well.
  MsgHandler.registerListeners({}, { [MESSAGE.MSG_MOVE_TO_POS]: (goal: any) => goals.push(place(goal)) });
  leadTo('NPCYinHangRen');
  const [x, y] = point(game, 'PerformCiShanHui13');
  // The goal is beside him, 66 to the right and 14 down, not the spot on which he stands.
  expect(goals).toEqual([[x + 66, y - 14]]);
  // The reload happens in the evening, and he must be put back at his evening place rather than at
  // home.
  const later = await game.reload();
  await later.run(1);
  expect(place(person(later, 'NPCYinHangRen'))).toEqual(point(later, 'PerformCiShanHui13'));
  later.mgrGameTimer.tryOpenNewDay();
  await later.run(1);
  expect(place(person(later, 'NPCYinHangRen'))).toEqual(home);
});

test('who is led to somebody beside them begins to talk', async () => {
  const game = await city({ record: quietDay(10) });
  const { leadTo } = await import('../src/game/hud/leadTo');
  const { x, y } = person(game, 'NPCYinHangRen');
  game.world.transmitToPos(x - 50, y - 20);
  await game.run(1);
  leadTo('NPCYinHangRen');
  await game.run(1);
  expect(game.shown('vStoryDialog')).not.toBeNull();
});

test('a tap on somebody begins their talk, and one beside them or at their feet does nothing', async () => {
  const game = await city({ record: quietDay(10) });
  const manager = person(game, 'NPCYinHangRen');
  game.world.transmitToPos(manager.x - 70, manager.y - 30);
  // The tap is worth testing only once his name plate can be touched, which takes some time after
  // the jump.
  await game.until(() => game.canTouchPlate('方敬明'), 'his name');
  const tapAt = async (dx: number, dy: number) => {
    const feet = game.stage.centreOf(manager.resNode!);
    game.stage.tap(feet.x + dx, feet.y + dy);
    await game.run(1);
    return game.shown('vStoryDialog') !== null;
  };
  // The misses go first, since a talk once begun would keep the dialog on show and spoil them. The
  // offsets are compared along with the result so that a failure names its point.
  for (const [dx, dy] of [
    [48, 50],
    [-48, 50],
    [0, 10],
  ])
    expect([dx, dy, await tapAt(dx, dy)]).toEqual([dx, dy, false]);
  // Between the misses at the sides and the one at the feet lies his body, and this point is on
  // it.
  expect(await tapAt(20, 35)).toBe(true);
});

test.each([
  ['steers from', 20],
  ['rests', 0],
])('while one thumb %s where somebody stands, the other can tap their name', async (_, way) => {
  const game = await city({ record: quietDay(10) });
  const manager = person(game, 'NPCYinHangRen');
  game.world.transmitToPos(manager.x, manager.y + 95);
  await game.until(() => game.canTouchPlate('方敬明'), 'his name');
  const { x, y } = game.stage.centreOf(manager.resNode!);
  const { touches } = game.stage;
  // The first finger goes down on his body and is never lifted, so the tap on the name comes from
  // a second one. With a way of 20 it moves right and back to its start; with 0 it doesn't move at
  // all.
  touches.start(1, x, y + 40);
  if (way) touches.move(1, x + way, y + 40);
  await game.run(0.1);
  if (way) touches.move(1, x, y + 40);
  await game.tapText('方敬明');
  await game.until(() => game.shown('vStoryDialog'), 'the talk', 2);
});

test('of two who stand side by side a tap means the nearer one, wherever their plates have gone', async () => {
  const game = await city({ record: quietDay(10) });
  const [singer, fisher] = ['ChangGe', 'NPCQiGai'].map(
    (tag) => game.world.allInteractiveDecorates.find(({ name }) => name === tag)!,
  );
  const { x, y } = singer;
  game.world.transmitToPos(x - 40, y - 30);
  // Puts the second person 44 to the right of the first, which makes 22 the middle between them.
  fisher.position = { x: x + 44, y };
  const names = [singer, fisher].map(({ feedback }) => feedback!.npcName);
  await game.until(() => names.every((name) => game.canTouchPlate(name)), 'both names');
  const asked: string[] = [];
  // The talk is replaced by a note of who was asked, so no dialog opens over the second tap.
  for (const one of [singer, fisher])
    vi.spyOn(one, 'startInteractive').mockImplementation(() => void asked.push(one.feedback!.npcName));
  // 16 is nearer to the first, and 28 is only 16 away from the second, so each is asked once and
  // in this order.
  for (const dx of [16, 28]) {
    const feet = game.stage.centreOf(singer.resNode!);
    game.stage.tap(feet.x + dx, feet.y + 45);
    await game.run(1);
  }
  expect(asked).toEqual(names);
});

test('who leaves while one is on the way is found where they went', async () => {
  const game = await city({ record: quietDay(12.1) });
  const { leadTo } = await import('../src/game/hud/leadTo');
  const { mgrGame, world } = game;
  const role = world.role!;
  // Looks up where he is at each call, so the player must have stopped near his present place, not
  // near the one he had when the walk began.
  const isBeside = () => {
    const { x, y } = person(game, 'NPCYinHangRen');
    return !role.bOnTheWay && Math.hypot(role.x - x, role.y - y) < 90;
  };
  // he is at lunch, and has left when the figure comes through the door
  world.transmitToFunc('posZhaoDeYi2');
  leadTo('NPCYinHangRen');
  // The clock jumps while the loading dialog of the door is up, so he changes places in the middle
  // of the way.
  await game.until(() => game.shown('vCurrencyLoadingDialog'), 'the door');
  game.skipTo(13.6);
  await game.until(isBeside, 'the way to the bank');
  expect(mgrGame.getCurInArea(role)?.name).toBe('AreaCity');
  // in the evening he goes to the square before anybody is at the bank
  world.transmitToFunc('posTask2');
  leadTo('NPCYinHangRen');
  await game.run(0.5);
  // Half a second of walking has passed, so the goal already chosen is the bank that he now
  // leaves.
  game.skipTo(18.1);
  await game.until(isBeside, 'the way to the square');
});

test('a car leaves at its hour, its driver runs an errand and rests again at the end of the round', async () => {
  const game = await city({ record: quietDay(6.9) });
  const { DRIVING_CAR_NPC_STATE: STATE } = await import('../src/game/manager/world/WorldRecord');
  const { cfg } = await import('../src/cfg');
  const id = 1;
  const state = () => game.mgrGame.getDrivingCarNpcInfo(id)?.state;
  // The fourth entry of the second path point is the name of the place where the errand is run.
  const [, , , goal] = cfg.get_driven_car_npc_db(id)!.pathPoints[1];
  const [x, y] = point(game, goal);
  // cars are only driven where somebody looks
  game.world.transmitToPos(x, y - 60);
  await game.run(1);
  expect(state()).toBe(STATE.REST);
  // Just past the hour of leaving: at 6.9 he still rested. The states are then awaited in the
  // order errand, ticket, driving, rest.
  game.skipTo(7.02);
  const driver = Object.values(game.world.dynamicActors).find(({ name }) => name === 'DriverRed')!;
  await game.until(() => state() === STATE.STATING, 'the errand', 90);
  expect(place(driver)).toEqual([x, y]);
  // somebody has found him parked badly
  (driver as any).car.database.setData('bPostTicket', true);
  (driver as any).carData.receivePunishRatio = 1;
  await game.until(() => state() === STATE.DEAL_PUNISH, 'the ticket', 90);
  await game.until(() => state() === STATE.DRIVING, 'the way on', 90);
  // He is driving again by now, so the jump in time must not cut his round short: rest is still
  // reached by waiting.
  game.skipTo(7.6);
  await game.until(() => state() === STATE.REST, 'the end of the round', 200);
});

test('the doctor runs to the figure, gives her medicine once and is gone', async () => {
  const game = await city({ record: quietDay(10) });
  const { MsgHandler } = await import('../src/zbframework/manager/MsgHandler');
  const { MESSAGE } = await import('../src/game/MESSAGE');
  const role = game.world.role!;
  game.world.transmitToFunc('BuildingClinic');
  let gifts = 0;
  // Counts the doses, to tell one gift from several.
  MsgHandler.registerListeners({}, { [MESSAGE.MSG_EAT_SOMETHING]: () => gifts++ });
  await game.run(1);
  MsgHandler.sendMsg('MSG_START_FIRST_AD');
  // Looked up without running the world first, so the message itself must already have put him
  // there. The reference is kept because the world's own maps lose him later.
  const doctor = Object.values(game.world.dynamicActors).find(({ name }) => name === '急救医生')!;
  const start = Math.hypot(doctor.x - role.x, doctor.y - role.y);
  // He has to start far off; otherwise being near at the end would prove no run.
  expect(start).toBeGreaterThan(500);
  await game.until(() => gifts > 0, 'the medicine');
  expect(Math.hypot(doctor.x - role.x, doctor.y - role.y)).toBeLessThan(70);
  // the world forgets him one frame after he has left
  await game.until(() => !game.world.actorsMap[doctor.uuid], 'the farewell');
  // Checked again after the farewell, so a second dose on his way out would show.
  expect([gifts, doctor.isVailed()]).toEqual([1, false]);
});

test('nobody stands where the player appears, at whatever hour', async () => {
  const { PATH_POINTS } = await import('../content/city/pathPoints');
  const { RESIDENTS } = await import('../content/cast');
  const { DOORS } = await import('../content/city/doors');
  const { default: homes } = await import('../content/tables/live_pos_db');
  const beds = Object.values(homes).map(({ wayPoint }) => wayPoint);
  // The places where a player can appear: the start, the far side of each door, and the way point
  // of each home.
  const arrivals = ['role', ...DOORS.map(({ pathPoint }) => pathPoint), ...beds] as const;
  const crowded = arrivals.flatMap((name) => {
    const { x, y } = PATH_POINTS[name as keyof typeof PATH_POINTS];
    // A resident's own stand counts together with every place in their day, so no hour has to be
    // played through.
    const places = RESIDENTS.map(({ name: who, stands, day = [] }) => ({
      who,
      all: [stands, ...day.map(([, at]) => PATH_POINTS[at])],
    }));
    // Nearer than 60 counts as crowded. The list names the arrival and the resident, so a failure
    // tells which pair to move apart.
    return places
      .filter(({ all }) => all.some((at) => Math.hypot(at.x - x, at.y - y) < 60))
      .map(({ who }) => `${name}: ${who}`);
  });
  expect(crowded).toEqual([]);
});
