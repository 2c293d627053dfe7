import { expect, test } from 'vitest';
import type { SceneNode } from '../src/engine';
import { type City, city } from './rig/city';

const SINGER = 1;
const SINGER_TAG = 'NPCWuChuMan';
const MUSIC_BOX = 2058;
const NOON = 43200;
const DONE = 3;

const numbers = (from: number, count: number) => Array.from({ length: count }, (_, i) => from + i);

/** nobody else wants anything: the tutorial is over, callers have called and the glass eye has spoken */
const free = {
  guide: { completedGuideIds: numbers(101, 20) },
  mgrTask: {
    finishedBaseTaskIds: numbers(2201, 3),
    mainTaskInfos: Object.fromEntries(numbers(1001, 3).map((taskId) => [taskId, { taskId, state: DONE, dayIndex: 1 }])),
  },
};

/** the fifth day with somebody who has grown fond of the player */
const friends = () => ({
  mgrGameTimer: {
    curRecord: {
      ...free,
      day: 4,
      time: NOON,
      mgrBag: { itemData_general: { 2: [{ amount: 500 }], [MUSIC_BOX]: [{ amount: 1 }] } },
      mgrNpc: { npcInfos: { [SINGER]: { stage: 2, stageStartDay: { 2: 2 }, bDebuted: true, favorability: 20 } } },
      mgrPlot: { npcInfos: { [SINGER]: { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] } } },
    },
  },
});

const managers = async () => ({
  ...(await import('../src/game/manager/mgrFollow')),
  ...(await import('../src/game/manager/mgrHideAndSeek')),
  ...(await import('../src/game/manager/mgrLove')),
  ...(await import('../src/game/manager/mgrNpc')),
});

/** goes where she is now, and greets her */
async function visit(game: City): Promise<void> {
  const actors = [...Object.values(game.world.dynamicActors), ...Object.values(game.world.staticActors)];
  const { x, y } = actors.find(({ name }) => name === SINGER_TAG)!;
  game.world.transmitToPos(x - 40, y - 30);
  await game.tapText('苏晚晴');
  await game.until(() => game.shown('vStoryDialog'), 'her greeting');
}

/** hears people out and gives these answers */
async function answer(game: City, ...answers: string[]): Promise<void> {
  for (const text of answers) {
    const heard = () => {
      const next = game.shown('CC_buttonContinue');
      if (next) game.stage.tapNode(next);
      return game.stage.findText(text);
    };
    await game.until(heard, `the answer "${text}"`);
    await game.tapText(text);
  }
}

const silence = (game: City) =>
  game.until(() => {
    const next = game.shown('CC_buttonContinue');
    if (next) game.stage.tapNode(next);
    return !game.shown('vStoryDialog');
  }, 'the end of the talk');

/** tries one thing after the other: only what she likes can be given */
async function choosePresent(game: City): Promise<void> {
  const things: SceneNode[] = [];
  game.stage.root.walk((node) => {
    if (node.name === 'CC_buttonItem' && node.activeInTree) things.push(node);
  });
  for (const thing of things) {
    game.stage.tapNode(thing);
    await game.run(0.1);
    if (game.stage.findText('赠送给她')) return;
  }
}

test('a new friend has a card, then a page in the love book', async () => {
  const game = await city({ record: { mgrGameTimer: { curRecord: { ...free, day: 1, time: NOON } } } });
  const { mgrNpc } = await managers();
  expect(game.shown('CC_LLB_buttonLove')).toBeNull();
  await visit(game);
  await answer(game, '很好听', '收 起');
  await game.until(() => !game.shown('vNpcDebutDialog'));
  await answer(game, '加个好友');
  await silence(game);
  expect([mgrNpc.isShowedIntroduction(SINGER), mgrNpc.getFavorability(SINGER)]).toEqual([true, 3]);
  await game.tap('CC_LLB_buttonLove');
  await game.tap('CC_buttonDetail');
  await game.tapText('互动信息');
  expect(game.stage.texts().join()).toContain('已经认识了1天');
});

test('a day each for a walk, a game lost and won, a gift, and a memory', async () => {
  const game = await city({ record: friends() });
  const { mgrFollow, mgrHideAndSeek, mgrLove, mgrNpc } = await managers();
  const tomorrow = () => game.mgrGameTimer.setDayAndTime(game.mgrGameTimer.getCurDayIndex() + 1, NOON);
  const fondness = () => mgrNpc.getFavorability(SINGER);

  await visit(game);
  await answer(game, '一起走走');
  await game.until(() => mgrFollow.isInFollow());
  await game.until(() => !mgrFollow.isInFollow(), 'the end of the walk');
  expect([fondness(), mgrLove.isCanTriggerLoveEvent(SINGER)]).toEqual([28, false]);

  for (const bFound of [false, true]) {
    tomorrow();
    await visit(game);
    await answer(game, '玩捉迷藏');
    await game.until(() => mgrHideAndSeek.isInHideGame());
    await game.run(2);
    if (bFound) {
      await visit(game);
      await answer(game, '找到你啦！');
    } else mgrHideAndSeek.tryOverGame(140);
    await game.until(() => !mgrHideAndSeek.isInHideGame(), 'the end of the game');
    expect(fondness()).toBe(bFound ? 36 : 28);
  }

  tomorrow();
  await visit(game);
  await answer(game, '送她礼物');
  await game.until(() => game.shown('vBagDialog'));
  await choosePresent(game);
  await game.tapText('赠送给她');
  await silence(game);
  expect([fondness(), game.mgrBag.getItemAmount(MUSIC_BOX)]).toEqual([46, 0]);

  await visit(game);
  await answer(game, '她好像有话要说', '随时陪你', '记在心里');
  await silence(game);
  expect(mgrNpc.getNpcStage(SINGER)).toBe(3);
  await game.tap('CC_LLB_buttonLove');
  await game.tap('CC_buttonDetail');
  await game.tap('CC_buttonMemory');
  expect(game.stage.texts().join()).toContain('第一排');
});
