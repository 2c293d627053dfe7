/*
 * Plays a stretch of the game, lets the page go in the middle of something slow, and checks what
 * the next page or the store makes of it. A test starts a city from a quietDay record and reaches
 * the moment through the screen or a manager. Then it either reloads and goes on with the city
 * that reload returns, or calls leave, which reads the store while the same city keeps running.
 * After a reload the managers are imported anew instead of being kept from the page before.
 */
import { expect, test } from 'vitest';
import { type City, city } from './rig/city';
import { answer, ask, type Person, putAway, visit } from './rig/people';
import { fond, purse, quietDay } from './rig/records';

/** What takes its time outside of talks: whoever closes the page in its middle loses no half of it, and gains none. */

const SINGER = 1;
const HERSELF: Person = ['NPCWuChuMan', '苏晚晴'];
const CHECKER: Person = ['NPCYanShuai', '赵安'];
const FRUIT = 5024;
const PAPER = 102;

/** what the store holds when the page goes away in this very moment */
function leave(game: City): any {
  // The event has to come before the reading, or the record could be older than this moment. The
  // city is not taken down by it, so a test may play on afterwards.
  game.stage.root.emit('hidden');
  return game.record().mgrGameTimer.curRecord;
}

test('a phone that rings out of the blue rings again until somebody has heard the caller out', async () => {
  const kettles = 179;
  const game = await city({ record: quietDay(18, { day: 33, ...purse(60) }, kettles) });
  const { cfg } = await import('../src/cfg');
  Object.assign(cfg.get_special_event_db(kettles)!, { condition: '', at: undefined });
  await game.until(() => game.shown('vMobileDialog'), 'a call');
  await game.answerCall();
  // One line is tapped and the call is left there, so it is still open when the page goes.
  await game.tapText('先听一会儿');
  const back = await game.reload();
  await back.until(() => back.shown('vMobileDialog'), 'the same call', 10);
  await back.answerCall();
  await answer(back, '先听一会儿');
  const later = await back.reload();
  // As long as the second page was given to ring, so the silence is not a matter of looking too
  // early.
  await later.run(10);
  expect(later.shown('vMobileDialog')).toBeNull();
});

test('what is left of a shift at the scanner waits for whoever was called away, with the pay so far', async () => {
  const game = await city({ record: quietDay(12, purse(60)) });
  await ask(game, CHECKER, '帮忙看安检机', 'vPackageCheckDialog');
  await game.tap('CC_buttonYes');
  // Reads the shift through beginShift, which has to hand back the one under way: the calls before
  // and after the reload must give equal numbers. The view is checked first, so that they belong
  // to a shift on the screen.
  const rest = async (from: City) => {
    const { mgrPackageCheck } = await import('../src/game/manager/mgrPackageCheck');
    expect(from.shown('vPackageCheckDialog')).not.toBeNull();
    return mgrPackageCheck.beginShift();
  };
  const { left, wages, fine } = await rest(game);
  const back = await game.reload();
  await back.until(() => back.shown('vPackageCheckDialog'), 'the belt');
  expect(await rest(back)).toEqual({ left, wages, fine });
  await back.tap('CC_buttonYes');
  const now = await rest(back);
  // Two bags have been judged, one on each page, and whether rightly or not is left open: a bag
  // brings either 15 in wages or 3 in fines. Wages 30 and fine 0 give 2 + 0, wages 15 and fine 3
  // give 1 + 1, wages 0 and fine 6 give 0 + 2.
  expect([now.left, now.wages / 15 + now.fine / 3]).toEqual([left - 1, 2]);
  // With one bag of each sort this is 60 + 15 - 3 = 72; pay handed out again by the reload would
  // break the sum.
  expect(back.mgrBag.getItemAmount(2)).toBe(60 + now.wages - now.fine);
});

test('what falls from a tree lands without the player, and the day is stored again', async () => {
  const game = await city({ record: quietDay(7) });
  const { mgrTrees } = await import('../src/game/manager/mgrTrees');
  const tree = Object.values(game.world.allBuildings.InteractiveTree1)[0];
  game.world.transmitToPos(tree.x + 60, tree.y - 30);
  mgrTrees.debugDropItemId = 1;
  // Shaking may take several tries. After 30 without a drop the loop simply ends, and the look
  // into the store below fails instead.
  for (let i = 0; i < 30 && !tree.resNode?.getChildByName('drop'); i++) {
    await game.run(0.8);
    await game.tapText('摇晃');
  }
  game.world.transmitToPos(tree.x + 3000, tree.y);
  await game.run(2);
  const { mgrGarbage, mgrGame } = leave(game);
  expect(Object.values<any>(mgrGarbage.garbages).map(({ itemId }) => itemId)).toContain(FRUIT);
  // The role was 60 from the tree and went 3000 away, so anything beyond 1000 proves that the
  // record was written after she had left.
  expect(mgrGame.rolePos.x).toBeGreaterThan(tree.x + 1000);
});

test('who hides stays where she is, and the time that is left stays as well', async () => {
  const game = await city({ record: quietDay(10, { day: 4, ...purse(60), ...fond(2, 40) }) });
  const { mgrLove } = await import('../src/game/manager/mgrLove');
  // she waits to be asked
  mgrLove.isCanNpcTriggerAccidentEvent = () => false;
  await visit(game, HERSELF);
  await answer(game, '玩捉迷藏');
  const { mgrHideAndSeek } = await import('../src/game/manager/mgrHideAndSeek');
  await game.run(5);
  const [place, left] = [mgrHideAndSeek.getHidePosId(), mgrHideAndSeek.getRestTime()!];
  const back = await game.reload();
  const { mgrHideAndSeek: again } = await import('../src/game/manager/mgrHideAndSeek');
  expect([again.getNpcId(), again.getHidePosId()]).toEqual([SINGER, place]);
  // The clock may run on during the reload, so the time may shrink but not grow.
  expect(again.getRestTime()).toBeLessThanOrEqual(left);
  await visit(back, HERSELF);
  await answer(back, '找到你啦！');
  const { mgrNpc } = await import('../src/game/manager/mgrNpc');
  // Being found ends the game and adds 6 to the 40 of the record.
  expect([again.isInHideGame(), mgrNpc.getFavorability(SINGER)]).toEqual([false, 46]);
});

test('a message is stored with what it brings, and a find with the task that counts it', async () => {
  const game = await city({ record: quietDay(10, { day: 2, ...purse(60), ...fond(2, 40) }, 1) });
  const { cfg } = await import('../src/cfg');
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  const { mgrGarbage } = await import('../src/game/manager/mgrGarbage');
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  const give = (id: number) => cfg.get_fix_NPC_option_db(id)?.type === 18;
  // Takes the first message whose option is of type 18; the table must hold one, and the first
  // value of that option's param is the id of the present.
  const message = Object.values(cfg.get_plot_chat_db_map()).find(({ effectOptionId }) => give(effectOptionId))!;
  const [[present]] = cfg.get_fix_NPC_option_db(message.effectOptionId)!.param;
  mgrPlot.addNewChat(message.npcId, message.id);
  const written = leave(game);
  const chat: { chatId: number }[] = written.mgrPlot.npcInfos[message.npcId].historyChat;
  // Compares two yes-or-no answers: present and message may both be in the store or both be
  // absent, but one without the other fails. An item that was never stored counts as absent.
  expect(Boolean(written.mgrBag.itemData_general[Number(present)]?.[0].amount)).toBe(
    chat.some(({ chatId }) => chatId === message.id),
  );

  await game.until(() => putAway(game), 'the end of the present');
  // something happens to whoever picks this up
  cfg.get_special_event_db(1)!.condition = '';
  const counted = 3101;
  // The task is opened before the paper lies there, so that its progress starts ahead of the find
  // and one piece makes it 1.
  mgrTask.openBaseTask(counted);
  const { x, y } = game.world.role!.position;
  mgrGarbage.addGarbage(x + 40, y, PAPER, 1);
  await game.tapText('废纸团');
  await game.until(() => game.shown('vPromptDialog'));
  const found = leave(game);
  expect([found.mgrBag.itemData_general[PAPER][0].amount, found.mgrTask.baseTaskInfos[counted].curProgress]).toEqual([
    1, 1,
  ]);
});
