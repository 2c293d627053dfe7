/*
 * Plays chains of tasks from talk to talk in a whole city and checks the task states, the bag and
 * the gold at the links. Each test starts a city from a prepared record, goes to people, picks
 * answers by their text on the screen and waits until the outcome can be seen. The managers are
 * imported within the tests, after the city has started, and not at the top.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';
import { answer, putAway, visit } from './rig/people';
import { chain, greatDay, quietDay } from './rig/records';

const GOLD = 2;
const SKATER = ['NPCHunHun', '小凯'] as const;
const CHESS_KING = ['NPCJiaYiFang', '陈棋王'] as const;
const METAL = '103';

test('a lost chess piece: it begins when its owner has told of it, opens a promise on the way, and outlives a reload', async () => {
  let game = await city({ record: quietDay(10) });
  const states = async (...ids: number[]) => {
    // The import is made at each call, so that after a reload the states come from the manager
    // that is current then, not from one kept from before.
    const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
    return ids.map((id) => mgrPlot.getTaskState(id));
  };
  const [locked, executing, rewarded] = [1, 2, 4];
  expect(await states(301, 351)).toEqual([locked, locked]);
  await visit(game, CHESS_KING);
  // The visit alone opens nothing. The task stays locked until both answers have been given.
  expect(await states(301)).toEqual([locked]);
  await answer(game, '您在找什么？', '我帮您留意');
  expect(await states(301)).toEqual([executing]);
  await game.until(() => game.stage.findText('问问滑滑板的小凯'), 'the task in the bar');

  await visit(game, SKATER);
  await answer(game, '你的轮子上有字', '帮你找个新的', '拉钩');
  await game.until(() => game.stage.findText('把棋子还给陈棋王'), 'the next task in the bar');
  // One talk pays 301 and opens two tasks at once: 302, the next step, and 351, the promise made
  // on the way.
  expect(await states(301, 302, 351)).toEqual([rewarded, executing, executing]);

  game = await game.reload();
  expect(await states(301, 302, 351)).toEqual([rewarded, executing, executing]);
  // Both later sums are measured from this amount, taken after the reload: 80 come with the first
  // reward, and another 50 make the 130 at the end.
  const gold = game.mgrBag.getItemAmount(GOLD);
  await visit(game, CHESS_KING);
  await answer(game, '您的“车”找到了', '它去旅行了');
  await game.until(() => game.mgrBag.getItemAmount(GOLD) === gold + 80, 'the reward');

  const { mgrTask } = await import('../src/game/manager/mgrTask');
  // Three reports of one piece each, as if the metal were picked up piece by piece.
  for (let i = 0; i < 3; i++) mgrTask.commitData('MSG_TAKE_APPOINT_GARBAGE', 1, METAL);
  await visit(game, SKATER);
  await answer(game, '你的新轮子');
  expect([await states(302, 351), game.mgrBag.getItemAmount(GOLD)]).toEqual([[rewarded, rewarded], gold + 130]);
});

test('fifty days of calls end at a door on the third floor', async () => {
  const record = greatDay(20, { 2731: chain(2733), 1521: chain(1524) });
  const game = await city({ record });
  const { mgrGame } = await import('../src/game/manager/mgrGame');
  const door = mgrGame.getPathPointData('BuildingRiverApartment');
  game.world.transmitToPos(door.x, door.y);
  await game.tapText('河景公寓');
  // Taps "continue" whenever it is there until the wanted answer stands on the screen, and then
  // picks that answer. The texts therefore have to be given in the order of the talk.
  const hear = async (text: string) => {
    await game.until(
      () => {
        const next = game.shown('CC_buttonContinue');
        if (next) game.stage.tapNode(next);
        return game.stage.findText(text);
      },
      text,
      15,
    );
    await game.tapText(text);
  };
  await hear('面好了！');
  await hear('那它要坨了');
  // nobody sees his face before the door is open
  await hear('把面举高');
  await game.until(() => game.shown('vNpcDebutDialog'), 'his card');
  await game.tap('CC_buttonClose');
  await game.until(() => !game.shown('vNpcDebutDialog'), 'the open door');
  for (const text of ['您比电话里矮', '您还记得？', '您还点了大碗', '在您手里', '先欠着', '明天见']) await hear(text);
  await game.until(() => game.shown('vMemoryNormalDialog'), 'the memory');
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  await game.until(() => mgrPlot.getTaskState(1524) === 4, 'the reward');

  // the story ends in bed, also for those who go there without a thought, and only once
  const narration = () => !!game.shown('vBlackDescDialog');
  // Taps the memory if it is up and tells whether its dialog has gone. Since until calls this
  // again and again, a tap that comes too early is simply repeated.
  const closeMemory = () => {
    const memory = game.shown('CC_nodeTouch');
    if (memory) game.stage.tapNode(memory);
    return !game.shown('vMemoryNormalDialog');
  };
  await game.until(closeMemory, 'the city');
  // The hour is a decimal: 21.9 is 21:54.
  game.skipTo(21.9);
  await game.until(narration, 'the last words');
  await game.tap('CC_buttonClose');
  await game.tap('CC_buttonOk');
  await game.until(() => game.mgrGameTimer.getCurDayIndex() === 52, 'the morning');
  await game.tapText('端进来');
  await game.tapText('确定');
  const [noodles, glasses] = [1006, 9702];
  await game.until(() => [noodles, glasses].every((id) => game.mgrBag.getItemAmount(id)), 'what he returns');
  game.skipTo(21.9);
  // Either outcome ends the wait, the words coming again or the next day beginning. Without that,
  // missing words could just be late ones.
  await game.until(() => narration() || game.mgrGameTimer.getCurDayIndex() === 53, 'the next night');
  expect(narration()).toBe(false);
});

test('steps may come in another order than their numbers, and older saves go on from where they are', async () => {
  // The series begun by 1521 stands at 1523 and has to go on to 1522 and then to 1524, so the next
  // step cannot be found by adding one to the number.
  const taskInfos = { 1521: { curTaskId: 1523, taskStartTime: 1, sortOrder: 0 } };
  const record = quietDay(20, { mgrPlot: { taskInfos } });
  // the scallion used to come before the pot
  Object.assign(record.mgrGameTimer.curRecord.mgrTask, { rewardedBaseTaskIds: [4521, 4522] });
  const game = await city({ record });
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  await visit(game, ['NPCQiGai', '老七']);
  await answer(game, '借您的锅', '我没看见');
  await game.until(() => mgrPlot.getTaskState(1522) === 2, 'the way to the scallion');
  await visit(game, ['NPCHeiMao', '周大海']);
  await answer(game, '借根葱', '算我欠您的');
  await game.until(() => mgrPlot.getTaskState(1524) === 2, 'the way upstairs');
});

test('a bill is paid in the talk about it, which goes on until the papers are in order', async () => {
  const taskInfos = { 3121: { curTaskId: 3121, taskStartTime: 1, sortOrder: 0 } };
  const game = await city({ record: quietDay(10, { mgrPlot: { taskInfos } }) });
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  await visit(game, ['NPCDoctorQi', '温医生']);
  await answer(game, '补交挂号费，5 块', '五块', '我没吃');
  await game.until(() => mgrPlot.getTaskState(3122) === 2, 'the next task');
  // The purse holds 60 at the start: 5 for the bill leave 55 here, and two coffees at 6 leave 48
  // in the next test.
  expect(game.mgrBag.getItemAmount(GOLD)).toBe(55);
});

test('what somebody longs for is bought next door, taken once, and paid with a thing', async () => {
  const game = await city({ record: quietDay(10) });
  const { mgrBag } = await import('../src/game/manager/mgrBag');
  const [coffee, racket] = [1012, 1119];
  const held = () => [coffee, racket, GOLD].map((id) => mgrBag.getItemAmount(id));
  const banker = ['NPCYinHangRen', '方敬明'] as const;
  // Two cups are bought and one is given away. As the other is still in the bag, the offer at the
  // end cannot be missing merely for want of coffee.
  for (let cups = 0; cups < 2; cups++) {
    game.world.transmitToFunc('BuildingBank');
    // The name of the bank is looked for only in a try in which putAway has reported success.
    await game.until(() => putAway(game) && game.stage.findText('河畔银行'), 'the cash machine');
    await game.tapText('河畔银行');
    await answer(game, '取点热的', '热咖啡，6 块');
  }
  expect(held()).toEqual([2, 0, 48]);
  await visit(game, banker);
  await answer(game, '您的咖啡', '路上喝了');
  expect(held()).toEqual([1, 1, 48]);
  await visit(game, banker);
  // Seeing another of his answers proves that the talk is open. Only then does the absence of the
  // coffee mean anything.
  await game.until(() => game.stage.findText('怎么才能有钱？'), 'what he offers');
  expect(game.stage.findText('您的咖啡')).toBeFalsy();
});
