/*
 * Checks the renaming twice: on a few made-up rows, where each rule shows in one text, and on the
 * real tables and screens, where no word of the lottery may remain. Both first rename with the
 * lottery allowed and expect no change, then close it and rename again.
 */
import { expect, it } from 'vitest';
import type { TableName } from '../../../content/schema';
import { inBoxes } from '../../../content/talks/inBoxes';
import { cfg } from '../../cfg';
import { assets } from '../../engine';
import { loadTemplates } from '../../zbframework/test/openTestScreen';
import { mgrCop } from '../manager/host/mgrCop';
import { startTestGame } from '../test/startTestGame';
import { renameLottery } from './renameLottery';

it('calls tickets treasure boxes, and what one does with them opening, only where no lottery may be', () => {
  startTestGame({
    item_template_db: { 5018: { id: 5018, name: '刮刮乐' } },
    plot_main_task_db: { 1: { title: '刮刮乐刮刮', desc: '买刮刮乐，刮三次', tip: '刮一刮' } },
    story_db: { 1: { conversation: '刮刮乐？刮！', textOptions: ['来张刮刮乐', '不刮'], textOptionTitles: [] } },
  });
  const texts = () => [
    cfg.get_item_template_db(5018)?.name,
    cfg.get_plot_main_task_db(1),
    cfg.get_story_db(1)?.conversation,
    cfg.get_story_db(1)?.textOptions,
  ];
  renameLottery();
  expect(texts()[0]).toBe('刮刮乐');
  mgrCop.onReceiveSdkCop('{"b_close_lottery":1}');
  renameLottery();
  mgrCop.onReceiveSdkCop('');
  // The title keeps its other 刮, as only some columns have the verb replaced. The tip is such a
  // column, but it doesn't name the ticket and so stays as it is.
  expect(texts()).toMatchObject([
    '幸运宝箱',
    { title: '幸运宝箱刮刮', desc: '买幸运宝箱，打开三次', tip: '刮一刮' },
    '幸运宝箱？刮！',
    ['来张幸运宝箱', '不刮'],
  ]);
});

const modules = import.meta.glob('../../../content/tables/*.ts', { eager: true, import: 'default' });
/**
 * The table's name is the file's name without folder and without the three characters of ".ts".
 */
const tables = Object.entries(modules).map(([file, table]) => [file.slice(file.lastIndexOf('/') + 1, -3), table]);
const SCREENS = ['dialog/vLotterySelectDialog', 'dialog/vLottery2Dialog', 'dialog/vAdLuckyEvent3Dialog'];

it('leaves nobody who speaks of lottery tickets, whoever wrote it, and the ferry its own', async () => {
  // Renaming changes rows in place; the copy keeps the imported tables as they were written.
  startTestGame(structuredClone(Object.fromEntries(tables)));
  await loadTemplates(...SCREENS);
  const specs = () => SCREENS.map((view) => assets.peek(`view/${view}`, 'template'));
  const said = () => JSON.stringify([tables.map(([name]) => cfg.getDb(name as TableName)), specs()]);
  const before = said();
  // whoever rewords a text finds its phrase here
  const written = JSON.stringify([tables.filter(([name]) => name !== 'lottery_base_config_db'), specs()]);
  const phrases = inBoxes.map(([phrase]) => phrase);
  // A phrase that occurs nowhere any more would replace nothing without anyone noticing. The
  // phrases form one pattern unescaped, so they must not contain signs with a meaning there.
  const found = new Set(written.match(new RegExp(phrases.join('|'), 'g')));
  expect(phrases.filter((phrase) => !found.has(phrase))).toEqual([]);
  renameLottery();
  expect(said()).toBe(before);
  mgrCop.onReceiveSdkCop('{"b_close_lottery":1}');
  renameLottery();
  // Screens are reworded in a callback of the loader, so the test lets pending work finish before
  // it reads them.
  await new Promise((resolve) => setTimeout(resolve));
  mgrCop.onReceiveSdkCop('');
  const texts = said().match(/"[^"]*\p{Script=Han}[^"]*"/gu) ?? [];
  expect(texts.filter((text) => /彩票|刮|中奖|大奖|中了奖/.test(text))).toEqual([]);
  // 韩伯 sells both
  expect(texts).toContain('"没开的宝箱，每一只都可能是宝贝。打开了，就只是一只空箱子了。"');
  // An old ticket that has nothing to do with the lottery must keep its word.
  expect(texts).toContain('"抽屉最底下压着一叠旧票，颜色像泡淡了的茶。"');
});
