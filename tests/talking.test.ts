import { expect, test } from 'vitest';
import { city } from './rig/city';
import { choose, visit } from './rig/people';
import { quietDay } from './rig/records';

test('a tap anywhere shows the last line, and only the next one ends the talk', async () => {
  const game = await city({ record: quietDay(10) });
  await visit(game, ['NPCJiangJiang', '罗大姐']);
  await choose(game, '最近生意怎么样？');
  await game.tap('CC_buttonContinue');
  const button = await game.until(() => game.stage.findText('送他一个方的'), 'the last answer');
  const { x, y } = game.stage.centreOf(button);
  await game.tapText('送他一个方的');
  const thanks = '罗大姐：哈哈哈哈！你这孩子，有前途！';
  await game.until(() => game.stage.texts().some((text) => text.startsWith('罗大姐：哈哈')), 'the last line');
  expect(game.stage.findText(thanks)).toBeNull();
  // where the answer was there is nothing now
  game.stage.tap(x, y);
  await game.run(0.2);
  game.stage.tap(x, y);
  await game.run(0.5);
  expect(game.stage.findText(thanks)).not.toBeNull();
  game.stage.tap(x, y);
  await game.run(0.5);
  expect(game.shown('vStoryDialog')).toBeNull();
});

test('a call ends with a tap beside the phone', async () => {
  const game = await city({ record: quietDay(10) });
  const { GameProxy } = await import('../src/game/game/GameProxy');
  for (const place of [
    { x: 8, y: 8 },
    { x: 288, y: 900 },
    { x: 288, y: 400 },
  ]) {
    GameProxy.playChat(1);
    await game.until(() => game.stage.findText('不好意思，打错了。'), 'the last words');
    game.stage.tap(place.x, place.y);
    await game.run(0.6);
    expect(game.shown('vChatDialog')).not.toBeNull();
    game.stage.tap(place.x, place.y);
    await game.run(0.5);
    expect(game.shown('vChatDialog')).toBeNull();
  }
});
