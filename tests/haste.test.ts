/*
 * Taps one fixed point at four different rhythms and checks how far the game lets itself be
 * carried. Each test opens its own city, measures a button's centre once, and hands that point to
 * hurry, which keeps tapping there whatever has appeared under it since. The result is read either
 * from the seconds hurry returns or from the state of the game afterwards.
 */
import { expect, test } from 'vitest';
import { type City, city } from './rig/city';
import { purse, quietDay } from './rig/records';

/** What becomes of a finger that goes on tapping one place. */

const PAUSES = [0.15, 0.25, 0.4, 0.6];
const open = () => city({ record: quietDay(14, { day: 12, ...purse(20000) }) });

/** taps there until something is so, for so many seconds at most */
async function hurry(game: City, { x, y }: { x: number; y: number }, pause: number, done: () => unknown, most: number) {
  let seconds = 0;
  // The condition is looked at before each tap, so nothing is tapped if it already holds, and 0
  // comes back. Seconds are the sum of the pauses; when the condition never comes true the result
  // is at least the limit, which is how the callers notice.
  for (; seconds < most && !done(); seconds += pause) {
    game.stage.tap(x, y);
    await game.run(pause);
  }
  return seconds;
}

test.each(PAUSES)('every %s s: the last debt call goes on, and the map opens behind the tasks', async (pause) => {
  const game = await open();
  const { GameProxy } = await import('../src/game/game/GameProxy');
  GameProxy.playChat(3001);
  const lowest = await game.until(() => game.shown('CC_buttonOption1'));
  const called = await hurry(game, game.stage.centreOf(lowest), pause, () => !game.shown('vChatDialog'), 20);
  // Running out of time would return 20 or more and fail here.
  expect(called).toBeLessThan(9);

  await game.tap('CC_LRT_buttonTask');
  const close = await game.until(() => game.shown('vTaskDialog')?.findDeep('CC_buttonClose'));
  await game.run(1);
  const opened = await hurry(game, game.stage.centreOf(close), pause, () => game.shown('vSmallMapDialog'), 5);
  // the second of two quick taps on the cross means nothing more
  expect(opened).toBeGreaterThan(0.99);
  expect(opened).toBeLessThan(2);
});

test.each(PAUSES)('every %s s: the day does not end through the words of the bed', async (pause) => {
  const game = await open();
  const { world, stage, mgrGameTimer } = game;
  const home = async () => {
    world.transmitToFunc('posContainerDoor');
    const bed = Object.values(world.staticActors).find(({ name }) => name === 'Bed1')!;
    world.transmitToPos(bed.x, bed.y - 20);
    await game.tapText('小床');
  };
  await home();
  // The first visit only measures where the two buttons lie, then declines, so that the second
  // visit starts with the hour unchanged.
  const answer = stage.centreOf(await game.until(() => stage.findText('结束今天')));
  await game.tapText('结束今天');
  const question = stage.centreOf(await game.until(() => stage.findText('结束'), 'the question'));
  // both lie there, one after the other
  const ends = { x: question.x, y: (answer.y + question.y) / 2 };
  await game.tapText('继续游戏');
  await game.until(() => !game.shown('vPromptDialog') && !game.shown('vStoryDialog'));
  await home();
  await hurry(game, ends, pause, () => mgrGameTimer.getHour() > 16, 8);
  // Still the hour of the record, with the question open: the taps got through the words but did
  // not confirm.
  expect([Math.floor(mgrGameTimer.getHour()), Boolean(game.shown('vPromptDialog'))]).toEqual([14, true]);
  await game.run(1);
  // After a second's rest one tap on the very same point does end the day, which proves that the
  // point lay on the button all along.
  stage.tap(ends.x, ends.y);
  await game.until(() => mgrGameTimer.getHour() > 16, 'the evening');
});

test.each(PAUSES)('every %s s: the figure goes where the chosen advice leads, and nowhere else', async (pause) => {
  const game = await open();
  const { MsgHandler } = await import('../src/zbframework/manager/MsgHandler');
  const { MESSAGE } = await import('../src/game/MESSAGE');
  const orders: unknown[] = [];
  MsgHandler.registerListeners(game.stage.root, { [MESSAGE.MSG_MOVE_TO_POS]: (order: unknown) => orders.push(order) });
  await game.tap('CC_buttonShowTaget');
  await game.run(1);
  const first = game.stage.centreOf(game.shown('CC_buttonTargetAdvice1')!);
  // The condition never holds, so this is a fixed stretch: two taps at 0.6, three at 0.4, four at
  // 0.25. However many there are, one order may come out.
  await hurry(game, first, pause, () => false, 0.9);
  expect(orders).toHaveLength(1);
});
