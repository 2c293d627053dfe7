import { expect, test } from 'vitest';
import type { SceneNode } from '../src/engine';
import { type City, city } from './rig/city';
import { quietDay } from './rig/records';

const SINGER = 1;
const SINGER_TAG = 'NPCWuChuMan';
const HONEY = 1041;
const NOON = 43200;

/** A day in the city on which nobody else wants anything. */
async function begin(curRecord: object): Promise<City> {
  const game = await city({ record: quietDay(7, curRecord) });
  const { cfg } = await import('../src/cfg');
  const { mgrSpecialEvent } = await import('../src/game/manager/mgrSpecialEvent');
  const { DialogBase } = await import('../src/zbframework/view/DialogBase');
  for (const table of ['main_task_db', 'evil_eye_task_db', 'task_trigger_condition_db'] as const) {
    const rows = cfg.getDb(table) as Record<string, unknown>;
    for (const id of Object.keys(rows)) delete rows[id];
  }
  mgrSpecialEvent.showEvent = () => {};
  for (const dialog of DialogBase.openDialogs) dialog.closeDialog(true);
  return game;
}

/** the fifth day with somebody who has grown fond of the player */
const friends = () => ({
  day: 4,
  mgrBag: { itemData_general: { 2: [{ amount: 500 }], [HONEY]: [{ amount: 1 }] } },
  mgrNpc: { npcInfos: { [SINGER]: { stage: 2, stageStartDay: { 2: 2 }, bDebuted: true, favorability: 30 } } },
  mgrPlot: { npcInfos: { [SINGER]: { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] } } },
});

const managers = async () => ({
  ...(await import('../src/game/manager/mgrFollow')),
  ...(await import('../src/game/manager/mgrHideAndSeek')),
  ...(await import('../src/game/manager/mgrLove')),
  ...(await import('../src/game/manager/mgrNpc')),
});

/** goes where she is now */
function approach(game: City): void {
  const actors = [...Object.values(game.world.dynamicActors), ...Object.values(game.world.staticActors)];
  const { x, y } = actors.find(({ name }) => name === SINGER_TAG)!;
  game.world.transmitToPos(x - 40, y - 30);
}

async function visit(game: City): Promise<void> {
  // she may just be on her way
  const near = () => {
    approach(game);
    return game.stage.findText('苏晚晴');
  };
  await game.until(near, 'her name over her head');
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
  const game = await begin({ day: 1 });
  const { mgrNpc } = await managers();
  expect(game.shown('CC_LLB_buttonLove')).toBeNull();
  await visit(game);
  await answer(game, '很好听', '收 起');
  await game.until(() => !game.shown('vNpcDebutDialog'));
  await answer(game, '加个好友');
  await silence(game);
  expect([mgrNpc.isShowedIntroduction(SINGER), mgrNpc.getFavorability(SINGER)]).toEqual([true, 3]);
  // the first day counts as soon as some time has passed
  await game.run(1);
  await game.tap('CC_LLB_buttonLove');
  await game.tap('CC_buttonDetail');
  await game.tapText('互动信息');
  expect(game.stage.texts().join()).toContain('已经认识了1天');
});

test('who meets her by chance gets words or a present, and says goodbye', async () => {
  const game = await begin(friends());
  const { mgrAccident } = await import('../src/game/manager/mgrAccident');
  const { mgrLove } = await managers();
  approach(game);
  await game.until(() => mgrAccident.isInAccident(), 'a chance meeting');
  await game.until(() => game.stage.findText('苏晚晴'));
  await game.run(15);
  await game.tapText('苏晚晴');
  await answer(game, '明天见');
  await silence(game);
  expect([mgrAccident.isInAccident(), mgrLove.isCanNpcTriggerAccidentEvent(SINGER)]).toEqual([false, false]);
});

test('a day each for a walk, a game lost and won, a gift, and a memory', async () => {
  const game = await begin(friends());
  const { mgrFollow, mgrHideAndSeek, mgrLove, mgrNpc } = await managers();
  // a chance meeting would take the day's talk
  mgrLove.triggerAccidentEvent = () => undefined;
  const tomorrow = () => game.mgrGameTimer.setDayAndTime(game.mgrGameTimer.getCurDayIndex() + 1, NOON);
  const fondness = () => mgrNpc.getFavorability(SINGER);

  await visit(game);
  await answer(game, '一起走走');
  await game.until(() => mgrFollow.isInFollow());
  await game.until(() => !mgrFollow.isInFollow(), 'the end of the walk');
  expect([fondness(), mgrLove.isCanTriggerLoveEvent(SINGER)]).toEqual([35, false]);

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
    expect(fondness()).toBe(bFound ? 41 : 35);
  }

  tomorrow();
  await visit(game);
  await answer(game, '送她礼物');
  await game.until(() => game.shown('vBagDialog'));
  await choosePresent(game);
  await game.tapText('赠送给她');
  await silence(game);
  expect([fondness(), game.mgrBag.getItemAmount(HONEY)]).toEqual([44, 0]);

  await visit(game);
  await answer(game, '她好像有话要说', '随时陪你', '记在心里');
  await silence(game);
  expect(mgrNpc.getNpcStage(SINGER)).toBe(3);
  await game.tap('CC_LLB_buttonLove');
  await game.tap('CC_buttonDetail');
  await game.tap('CC_buttonMemory');
  expect(game.stage.texts().join()).toContain('第一排');
});
