import { expect, test } from 'vitest';
import { city } from './rig/city';

const XIAOYU = 4;
const read = (chatId: number) => ({ chatId, time: 0, bRead: true });

/** the sixth morning, before anybody rings: the fish girl is a contact, and all that she had to say before is said */
const record = {
  mgrGameTimer: {
    curRecord: {
      day: 5,
      time: 27000,
      guide: { completedGuideIds: [101, 102] },
      mgrPlot: { npcInfos: { [XIAOYU]: { bUnlocked: true, historyChat: [401, 410, 412, 414].map(read) } } },
    },
  },
};

type Game = Awaited<ReturnType<typeof city>>;

async function openChat(game: Game): Promise<void> {
  await game.tap('CC_LRB_buttonPhone');
  await game.tap('CC_buttonItem');
  await game.tapText('江小渔');
}

test('a conversation of ten messages on the phone, with the page closed in its middle', async () => {
  const game = await city({ record });
  await openChat(game);
  const said = (of: Game) => (text: string) => of.until(() => of.stage.texts().includes(text), text);
  await said(game)('鱼问你！陆地上最近怎么样！');
  await game.tapText('堵车');
  await said(game)('它们也是！早高峰！');
  await said(game)('一条大的横在桥洞底下，不肯让。');
  expect(game.stage.texts()).toContain('正在输入中');

  const again = await game.reload();
  const { plotChats } = await import('../src/game/manager/plotChats');
  await openChat(again);
  await said(again)('它说它在等人。');
  // the answer given before the reload stands there still
  expect(again.stage.texts()).toContain('堵车。从桥头堵到桥尾。');
  await again.tapText('按喇叭');
  await said(again)('后面的都在鼓掌。有一条在鼓尾巴。');
  await again.tapText('替我问好');
  await said(again)('问了。它们问你：几点下班？');
  const conversation = plotChats.getHistoryChats(XIAOYU).map(({ chatId }) => chatId);
  expect(conversation.slice(-10)).toEqual([11600, 11601, 11603, 11604, 11605, 11607, 11609, 11610, 11611, 11612]);
  await again.run(1);
  expect([plotChats.getNpcMessageAmount(XIAOYU), again.shown('CC_nodeButtonOptions')]).toEqual([0, null]);
  await again.tap('CC_buttonCloseMain');
  await again.until(() => !again.shown('vPhoneDialog'));
});
