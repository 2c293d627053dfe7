import { expect, test } from 'vitest';
import { PEOPLE } from '../content/cast';
import { type City, city } from './rig/city';
import { quietDay } from './rig/records';

/** talks to somebody where they are now, gives that answer, and waits for the screen behind it */
async function ask(game: City, name: string, answer: string, view: string): Promise<void> {
  const tag = PEOPLE.find((person) => person.name === name)?.tag;
  const actors = [...Object.values(game.world.dynamicActors), ...Object.values(game.world.staticActors)];
  const actor = actors.find((one) => one.name === tag);
  if (!actor) throw new Error(`${name} is nowhere`);
  game.world.transmitToPos(actor.x + 40, actor.y - 10);
  await game.tapText(name);
  await game.until(() => {
    const next = game.shown('CC_buttonContinue');
    if (next) game.stage.tapNode(next);
    return game.stage.findText(answer);
  }, `the answer "${answer}"`);
  await game.tapText(answer);
  await game.until(() => game.shown(view), view);
}

test('the board games and the choir are found in talks, and take their time', async () => {
  const game = await city({ record: quietDay(12) });
  const { mgrSpecialEvent } = await import('../src/game/manager/mgrSpecialEvent');
  mgrSpecialEvent.showEvent = () => {};
  await ask(game, '陈棋王', '解一局残棋', 'vChineseChessDialog');
  await game.tap('CC_LRT_buttonClose');
  await game.until(() => !game.shown('vChineseChessDialog'));

  await ask(game, '小凯', '下一盘五子棋', 'vGoBangDialog');
  const before = game.mgrGameTimer.getTodayTime();
  await game.tap('CC_LRT_buttonClose');
  await game.until(() => !game.shown('vGoBangDialog'));
  expect(game.mgrGameTimer.getTodayTime()).toBeGreaterThanOrEqual(before + 20 * 60);

  await ask(game, '梅老师', '跟着合唱团唱一段', 'vChorusGameDialog');
});
