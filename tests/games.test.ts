/*
 * Opens three games through talks in the city, closing each of the first two before the next talk,
 * and checks the time that one of them takes.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';
import { ask } from './rig/people';
import { quietDay } from './rig/records';

test('the board games and the choir are found in talks, and take their time', async () => {
  const game = await city({ record: quietDay(12) });
  const { mgrSpecialEvent } = await import('../src/game/manager/mgrSpecialEvent');
  // Replaced by a function that does nothing, so that no special event comes between the talks.
  mgrSpecialEvent.showEvent = () => {};
  await ask(game, ['NPCJiaYiFang', '陈棋王'], '解一局残棋', 'vChineseChessDialog');
  await game.tap('CC_LRT_buttonClose');
  await game.until(() => !game.shown('vChineseChessDialog'));

  await ask(game, ['NPCHunHun', '小凯'], '下一盘五子棋', 'vGoBangDialog');
  const before = game.mgrGameTimer.getTodayTime();
  await game.tap('CC_LRT_buttonClose');
  await game.until(() => !game.shown('vGoBangDialog'));
  // Twenty minutes are 1200 seconds, counted from a moment when the board is already open.
  expect(game.mgrGameTimer.getTodayTime()).toBeGreaterThanOrEqual(before + 20 * 60);

  await ask(game, ['ChangGe', '梅老师'], '跟着合唱团唱一段', 'vChorusGameDialog');
});
