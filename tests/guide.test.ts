import { expect, test } from 'vitest';
import { city } from './rig/city';

const GUIDE_VIEW = 'vGuideView';
const MORNING = 24000;

test('a newcomer learns to walk by walking; the tutorial is over then, also after a reload', async () => {
  const game = await city({ newcomer: true });
  const { mgrGuide } = await import('../src/game/manager/mgrGuide');
  const { role } = game.world;
  await game.until(() => game.shown('CC_nodeDark'));
  expect(game.stage.texts().join()).toContain('按住摇杆');
  // nothing is lost while one reads
  await game.run(5);
  expect([game.mgrGameTimer.getTodayTime(), !!game.shown('CC_LRB_buttonBag')]).toEqual([MORNING, false]);
  const { x } = role!;
  await game.steer(1, 0, 1);
  expect(role!.x).toBeGreaterThan(x + 30);
  await game.until(() => !game.shown(GUIDE_VIEW));
  expect(mgrGuide.isGuideCompleted(101)).toBe(true);
  await game.run(3);
  expect(game.mgrGameTimer.getTodayTime()).toBeGreaterThan(MORNING);
  expect(game.shown('CC_LRB_buttonBag')).toBeTruthy();
  const again = await game.reload();
  await again.run(1);
  expect(again.shown(GUIDE_VIEW)).toBeNull();
});

test('who leaves the tutorial loses nothing: neither now nor when the game is opened again', async () => {
  const game = await city({ newcomer: true });
  const corner = await game.until(() => game.shown('CC_nodeLeftBottom'));
  for (let i = 0; i < 20; i++) {
    game.stage.tapNode(corner);
    await game.run(0.1);
  }
  await game.tap('CC_button2');
  await game.until(() => !game.shown(GUIDE_VIEW) && game.shown('CC_LRB_buttonBag'));
  game.skipTo(15);
  await game.steer(1, 0, 1);
  const state = ({ mgrGameTimer, mgrGame }: typeof game) => [
    mgrGameTimer.getCurDayIndex(),
    Math.floor(mgrGameTimer.getTodayTime() / 3600),
    Math.round(mgrGame.getRolePos().x),
  ];
  const before = state(game);
  expect(before.slice(0, 2)).toEqual([1, 15]);
  const again = await game.reload();
  // the tutorial is offered once more, where the player stands
  await again.until(() => again.shown(GUIDE_VIEW));
  expect(state(again)).toEqual(before);
});

test('a record from before the tutorial: day 20 stays day 20', async () => {
  const curRecord = { day: 19, time: 27000 };
  const game = await city({ record: { mgrGameTimer: { curRecord } }, newcomer: true });
  await game.until(() => game.shown(GUIDE_VIEW));
  await game.steer(0, 1, 0.5);
  await game.until(() => game.shown('CC_LRB_buttonBag'));
  expect([game.mgrGameTimer.getCurDayIndex(), game.mgrGameTimer.getTodayTime() >= 27000]).toEqual([20, true]);
});
