/*
 * Tests the tools for developers on a test stage: the dialog that forces lottery results, the
 * overlay that lists statistics, and the flipping of captured pixels. Each test starts a new game
 * with the luck tables and registers the two views, whose templates are loaded once beforehand.
 * The views are then driven as a tester would, by taps on their texts or by messages, and read
 * back through their labels.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import type { Label } from '../../engine';
import type { TestStage } from '../../engine/test/TestStage';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../zbframework/test/openTestScreen';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { registerView } from '../../zbframework/view/viewClasses';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrLottery } from '../manager/lottery/mgrLottery';
import { mgrDebug } from '../manager/mgrDebug';
import { registerComponents } from '../registerComponents';
import { luckTables } from '../test/luckTables';
import { startTestGame } from '../test/startTestGame';
import { filpYImage } from './savePicture';
import { vDebugLotteryInfoDialog } from './view/vDebugLotteryInfoDialog';
import { vStatisticsInfo } from './view/vStatisticsInfo';

let stage: TestStage;
beforeAll(() => loadTemplates('dialog/vDebugLotteryInfoDialog', 'dialog/vLottery2Dialog', 'node/vStatisticsInfo'));
beforeEach(() => {
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { day: 3, time: 30000 } } });
  stage = openTestScreen();
  registerComponents();
  registerView('vDebugLotteryInfoDialog', vDebugLotteryInfoDialog);
  registerView('vStatisticsInfo', vStatisticsInfo);
});
afterEach(() => {
  // The views are destroyed before the errors are read, so a fault during their destruction fails
  // the test too.
  DialogBase.destroyAll();
  expect(stage.host.errors()).toEqual([]);
});

const tap = (text: string) => {
  stage.tapText(text);
  stage.run(0.5);
};

test('a ticket comes out as the tester wants it, until it is closed', () => {
  // The tallies count draws by prize and add up to the ten thousand in the text: 2 + 3 + 9995.
  // Number-like keys are walked in ascending order, so 0 is listed before 50 although it is
  // written after it.
  const tallies = { showNum3Info: { 700: 2 }, notShowNum3Info: { 50: 3, 0: 9995 } };
  const dialog = mgrDirector.openDialog<vDebugLotteryInfoDialog>('vDebugLotteryInfoDialog', {
    lotteryType: 2,
    ...tallies,
  });
  stage.run(0.5);
  expect(dialog.label3Desc.text).toBe('查看一万次彩票2.0相关信息:\n出现星星奖金次数统计:\n\t\t奖金700出现2次\n');
  expect(dialog.label4Desc.text).toBe('未出现星星奖金次数统计:\n\t\t奖金0出现9995次\n\t\t奖金50出现3次\n');
  // The last button is tapped twice, on and off again, which is why the text ends with 未开启.
  for (const text of ['3', '出现', '最大奖金', '最大奖金']) tap(text);
  expect(dialog.labelDesc2.text).toBe('已选择中奖局数:3\n星星:出现\n是否开启最大奖金:未开启');

  tap('测试开启');
  expect(mgrLottery.bDebug).toBe(true);
  // One draw could have three wins and a star by chance; twenty in a row show that the choice is
  // forced.
  const results = Array.from({ length: 20 }, () => mgrLottery.tryStartLottery2(1));
  const wins = results.map(({ lottery2Infos, bShowNum3 }) => [
    lottery2Infos.filter(({ bWin }) => bWin).length,
    bShowNum3,
  ]);
  expect(wins).toEqual(results.map(() => [3, true]));
  // Closing the ticket ends the forcing, so the next ticket is drawn normally.
  DialogBase.CUR_VIEWS.vLottery2Dialog.closeDialog(true);
  expect(mgrLottery.bDebug).toBe(false);
  tap('正常开启');
  expect([mgrLottery.bDebug, !!DialogBase.CUR_VIEWS.vLottery2Dialog]).toEqual([false, true]);
});

test('the overlay of the statistics is there once, and keeps the last eight lines', async () => {
  const overlays = () => mgrDirector.getRoot().children.filter((child) => child instanceof vStatisticsInfo);
  const show = async (state: number) => {
    MsgHandler.sendMsg('MSG_SHOW_POINT_DEBUG_INFO', { state });
    // The overlay does not appear within the message itself; a timer lets promises already under
    // way finish first.
    await new Promise((resolve) => setTimeout(resolve));
  };
  mgrDebug.onLoad();
  await show(1);
  await show(1);
  expect(overlays()).toHaveLength(1);
  const overlay = overlays()[0] as vStatisticsInfo;
  const lines = (label: Label) => label.text.split('\n');

  // Nine views for eight lines: the first drops out, and the numbers go on counting instead of
  // starting again at 1.
  for (let i = 1; i <= 9; i++) MsgHandler.sendMsg('MSG_DIALOG_ONLOAD', { viewName: `vView${i}` });
  expect(lines(overlay.labelViewName)).toEqual([2, 3, 4, 5, 6, 7, 8, 9].map((i) => `${i}-vView${i}`));
  expect(lines(overlay.labelCurrViewPoints).filter(Boolean)).toEqual([
    '当前界面打点',
    'video',
    'int',
    'banner',
    'button',
  ]);
  MsgHandler.sendMsg('MSG_WARP_SCENE_COMPLETED', { viewName: 'vBagDialog' });
  expect(lines(overlay.labelCurrViewPoints)).toContain('banner_vBagDialog');
  mgrSdk.statisOnStageStart('day', '1');
  mgrSdk.statisOnStageEnd('day', 1, '');
  // The fourth value, 10000, is told with a minus sign, the third, 0, not at all.
  MsgHandler.sendMsg('MSG_STATIS_ITEM', ['coinChange', '3', '0', '10000', '253', '0']);
  MsgHandler.sendMsg('MSG_VIDEO_AD_EVENT_START', {});
  const { labelTriggerPointTimeStart, labelTriggerPointTimeOver, labelTriggerPointItem, labelTriggerVideoAd } = overlay;
  const told = [labelTriggerPointTimeStart, labelTriggerPointTimeOver, labelTriggerPointItem, labelTriggerVideoAd];
  expect(told.map(({ text }) => text)).toEqual(['1-day', '1-day', '1-3 -10000 253', '']);

  await show(0);
  // Switching off what is already off must do nothing; an error from it would be caught after the
  // test.
  await show(0);
  expect(overlays()).toEqual([]);
});

test('a captured picture is turned upside down, line by line', () => {
  // Two pixels of four bytes make a line of 8 bytes, and three such lines make the picture.
  const line = (value: number) => Array(8).fill(value);
  const pixels = new Uint8Array([...line(1), ...line(2), ...line(3)]);
  expect([...filpYImage(pixels, 2, 3)]).toEqual([...line(3), ...line(2), ...line(1)]);
  // The source keeps its first line, so the flipped picture is a new array.
  expect(pixels[0]).toBe(1);
});
