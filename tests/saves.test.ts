/*
 * Opens the city on damaged, outdated or unusual records and checks what the player gets: a
 * running game, a return to the morning, or a message with the unreadable text kept aside. Each
 * test builds a record and hands it to city, which returns the opened game to be played on and
 * questioned. For damaged records confirms answers the message while the game is still opening,
 * and kept then collects the texts that were put aside. Days in a record count from 0, so a saved
 * 8 is read back as 9.
 */
import { expect, test } from 'vitest';
import type { TestStage } from '../src/engine/test/TestStage';
import { type City, city } from './rig/city';
import { purse, quietDay } from './rig/records';

/** the day record of a game that has been played for a while */
const dayRecord = { day: 8, time: 40000, mgrBag: { itemData_general: { 2: [{ amount: 900 }] } } };
/**
 * Turning this object into a number or a text throws a TypeError instead of giving NaN, as neither
 * method can be called. It is plain data and survives JSON, so a saved record can really contain
 * it.
 */
const NO_NUMBER = { toString: null, valueOf: null };
const NO_CONTENT = 99999;

test.each<[string, object, object?]>([
  ['a driver at a stop that the round has lost', { drivingCarNpcInfos: drivers({ state: 1, index: 99 }) }],
  ['a driver who does what nobody knows', { drivingCarNpcInfos: drivers({ state: 77, index: -1, x: null }) }],
  ['a figure beyond the edge of the city', { rolePos: { x: 9000, y: 9000 } }],
  ['a figure that stands nowhere', { rolePos: { x: null, y: 'x' } }],
  ['a figure in things that are gone', { headwearId: NO_CONTENT, vehicleId: NO_CONTENT, cloakId: NO_CONTENT }],
  [
    'people and litter that are gone',
    { npcPoss: { NPCNobody: { 3: { x: 1, y: 1, state: 9 } }, role: 4 }, pedestrainInfos: { [NO_CONTENT]: 5 } },
    {
      mgrGarbage: { garbages: { 4: { uuid: 4, id: NO_CONTENT, x: 0, y: 0 } } },
      mgrBuff: { buffs: { [NO_CONTENT]: {} } },
    },
  ],
])('%s: the city opens, and the figure is there', async (_name, mgrGame, managers = {}) => {
  const curRecord = { ...dayRecord, ...managers, mgrGame };
  const game = await city({ record: { mgrGameTimer: { curRecord } } });
  await game.run(2);
  expect(game.mgrGameTimer.getCurDayIndex()).toBe(9);
  const { role } = game.world;
  const { x, y } = game.stage.centreOf(role!.resNode!);
  // If no polygon is found this is undefined, which fails as well: the figure has to stand on
  // known ground that is no obstacle.
  expect(game.mgrGame.findPolygon(role!)?.bObstacle).toBe(false);
  expect([x > 0 && x < 576, y > 0 && y < 1024]).toEqual([true, true]);
  expect(game.stage.findText('打工人')).not.toBeNull();
});

/**
 * A function declaration, because the table above calls it before this point is reached; a const
 * could not be used there yet. info is spread last, so a case may replace the place too: x: null
 * wins over 100.
 */
function drivers(info: object): object {
  const all = Array.from({ length: 20 }, (_, roleId) => [roleId, { roleId, x: 100, y: 100, ...info }]);
  return Object.fromEntries(all);
}

test('numbers that are none cost only themselves', async () => {
  const record = {
    __age__: '5',
    player: { recoverCostTimes: Object.fromEntries(Array.from({ length: 200 }, (_, id) => [id, NO_NUMBER])) },
    mgrGameTimer: { curRecord: { ...dayRecord, day: 9, time: NO_NUMBER, gameRestartCount: NO_NUMBER } },
  };
  const game = await city({ record });
  expect([game.mgrGameTimer.getCurDayIndex(), game.mgrBag.getItemAmount(2)]).toEqual([10, 900]);
  game.mgrBag.addItemAmount(2, 1, '');
  await game.run(1);
  // The age was saved as the text '5'. Adding to a text appends digits, '5' + 1 being '51', so a
  // small number here shows that it was made a number before it was counted on.
  expect(game.record().__age__).toBeLessThan(5000);
  expect(game.record().mgrGameTimer.curRecord.time).toBeGreaterThan(0);
});

/** reads what the game says of the record, and goes on */
const confirms = (text: string) => (stage: TestStage) =>
  void stage.root.on('beforedraw', () => {
    // The button is looked up only when the expected text is on the stage, so a 确定 belonging to
    // another message is left alone. It happens at a draw because the test gets no game to tap in
    // until city has returned.
    const answer = stage.findText(text) && stage.findText('确定');
    if (answer) stage.tapNode(answer);
  });
/** texts that lie beside the record */
const kept = (game: City) =>
  [...game.host.storage.entries].flatMap(([key, text]) => (/_damaged/.test(key) ? text : []));

test('a record that breaks off is still there when the new life has been played and the page opened again', async () => {
  const record = JSON.stringify({ mgrGameTimer: { curRecord: dayRecord } }).slice(0, -20);
  const game = await city({ record, before: confirms('本地存档已损坏，无法读取，\n只能重新开始游戏') });
  game.mgrBag.addItemAmount(2, 50, '');
  await game.run(1);
  const gold = game.mgrBag.getItemAmount(2);
  // Nothing taps a message away this time: the new life has saved a readable record, so the game
  // has to open without one.
  const back = await game.reload({ before: () => {} });
  // Exactly one text is kept, equal to the broken record: the second opening has neither dropped
  // it nor added another.
  expect([back.mgrBag.getItemAmount(2), kept(back)]).toEqual([gold, [record]]);
});

test.each<[string, unknown]>([
  ['a day that tells nothing any more', 'x'],
  ['a day without its bag', { day: 8, time: 40000 }],
  ['a day whose bag holds no money', { ...dayRecord, mgrBag: { itemData_general: { 51: [{ amount: 1 }] } } }],
  ['a day whose tasks are lost', { ...dayRecord, mgrBag: { itemData_general: { 2: [{}] } }, mgrTask: null }],
])('%s goes back to its morning, and the player hears of it', async (_name, curRecord) => {
  // The morning holds day 8 and 900 gold. None of the four broken days has an amount of gold to
  // offer, so 9 and 900 below can be traced to this record.
  const dayStartRecord = { ...dayRecord, time: 24000, mgrTask: {} };
  const record = { mgrGameTimer: { curRecord, dayStartRecord } };
  const game = await city({
    record,
    allowed: [/could not be loaded/],
    // the title waits until the player has read it
    before: confirms('今天的存档已损坏，已回到今天早晨'),
  });
  expect([game.mgrGameTimer.getCurDayIndex(), game.mgrBag.getItemAmount(2)]).toEqual([9, 900]);
  expect(kept(game)).toEqual([JSON.stringify(record)]);
});

// In neither case can the morning help: on the first day it is empty, in the other it has lost its
// bag as well.
test.each<[string, object, object]>([
  ['on the first day', { time: 40000, mgrBag: { itemData_general: 'x' } }, {}],
  ['with the morning', { ...dayRecord, mgrBag: 'x' }, { ...dayRecord, mgrBag: 'x' }],
])(
  'a bag that is lost %s is kept as it was found, and the player hears of it',
  async (_when, curRecord, dayStartRecord) => {
    const record = { mgrGameTimer: { curRecord, dayStartRecord } };
    const game = await city({ record, before: confirms('存档的一部分已损坏，\n包里的东西没能找回来') });
    // With no amount in either record the gold falls back to 60, while the whole record is put
    // aside exactly as it was found.
    expect([game.mgrBag.getItemAmount(2), kept(game)]).toEqual([60, [JSON.stringify(record)]]);
  },
);

test('a stone whose cut can no longer be read lies under the saw with another, and is sold', async () => {
  const mgrCutStone = { sawnStone: { itemId: 501, price: 900, cuts: [{}] }, todayStones: { 0: {} }, lastResetDay: 9 };
  // quietDay uses day twice: it replaces the record's own day and also sets the time of the last
  // event, so both stay on the same day.
  const game = await city({ record: quietDay(10, { day: 8, ...purse(900), mgrCutStone }) });
  await game.tapText('直接卖出');
  await game.until(() => !game.shown('vStoneCutDialog'), 'the street');
  expect(game.mgrBag.getItemAmount(2)).toBeGreaterThan(900);
  // The other stone is an empty entry in todayStones; it must not keep the shop from opening and
  // closing.
  game.mgrDirector.openDialog('vStoneBuyDialog');
  await game.tap('CC_LRT_buttonClose');
});

test('a clock that was ahead closes nothing: the day can still be begun anew for a video', async () => {
  // In seconds, hence the division. A waiting time counted from this moment would not be over for
  // a year, and the button would stay shut that long.
  const aYearAhead = Date.UTC(2027, 0, 5) / 1000;
  const game = await city({
    record: {
      ad: { lastFinishedTimes: { video_restart_today: aYearAhead } },
      mgrGameTimer: { curRecord: { ...dayRecord, gameRestartTodayCount: 3 }, dayStartRecord: dayRecord },
    },
  });
  game.mgrGameTimer.gameFailed(1);
  await game.tap('CC_buttonResetToday');
  // The record starts with 3, so 4 shows that the day was really begun anew.
  await game.until(() => game.mgrGameTimer.getGameRestartTodayCount() === 4, 'the same morning');
});

test.each([
  ['a save from before his things were numbered anew', 0],
  ['a save of today', 1],
])('what 阿树 has told and traded stays so in %s', async (_name, moved) => {
  const his = [20553, 20554, 20555, 20556, 20557, 20558, 20559, 20561, 20563, 20565].map((id) => id + moved);
  // The third and eighth of the list: 20555 and 20561 under the old numbers, 20556 and 20562 under
  // today's. They leave baseTaskInfos and stand only as finished and as rewarded.
  const [, , heard, , , , , traded] = his;
  const baseTaskInfos = Object.fromEntries(his.map((id) => [id, {}]));
  for (const id of [heard, traded]) delete baseTaskInfos[id];
  const tasks = { baseTaskInfos, finishedBaseTaskIds: [heard], rewardedBaseTaskIds: [traded] };
  await city({ record: { mgrGameTimer: { curRecord: { ...dayRecord, mgrTask: tasks } } } });
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  const stateOf = (id: number) => mgrTask.getBaseTaskState(id);
  // Asked under today's numbers in both cases. 20556 is the finished one (3), 20562 the rewarded
  // one (4), and those still in baseTaskInfos give 2. 20561 gives 1, since nothing in the list
  // leads there: 20560 is missing from it.
  expect([20555, 20556, 20557, 20561, 20562, 20564, 20566].map(stateOf)).toEqual([2, 3, 2, 1, 4, 2, 2]);
});

test.each([
  ['nobody has joined it', [], true],
  ['somebody has joined it before it was offered only once', [{ chatId: 9001, time: 1, bRead: true }], false],
])('the group of the neighbours is offered where %s', async (_name, historyChat, bOffered) => {
  // The group is unlocked in both cases, so only the message in its history can tell that somebody
  // has joined.
  const mgrPlot = { groupChatInfos: { 1: { bUnlocked: true, historyChat } } };
  await city({ record: quietDay(10, { ...purse(60), mgrPlot }) });
  const { cfg } = await import('../src/cfg');
  const { isOffered } = await import('../src/game/manager/isOffered');
  const invitation = Object.values(cfg.get_fix_NPC_option_db_map()).find(({ name }) => name === '加入邻居群');
  expect(isOffered('NPCGuiFuRen', invitation!.id)).toBe(bOffered);
});

test('whoever has spent everything stays where they are: an empty purse is no lost bag', async () => {
  const game = await city({ record: quietDay(10, purse(500)) });
  game.mgrGameTimer.tryOpenNewDay();
  game.mgrBag.pay(500, '');
  game.skipTo(15);
  await game.run(1);
  const back = await game.reload();
  // An amount of 0 must be told apart from a missing one; a bag taken for lost would cost the
  // player the hours up to 15.
  expect([back.mgrBag.getItemAmount(2), Math.floor(back.mgrGameTimer.getTodayTime() / 3600)]).toEqual([0, 15]);
});
