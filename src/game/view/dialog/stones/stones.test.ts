/*
 * Plays the stone stall and the stone saw on a test stage, from buying through cutting to selling.
 * Each test starts with 5000 gold and a freshly filled stall, and offer puts a stone with known
 * cuts in its first place, so that prices can be checked exactly. Tips are collected instead of
 * shown, and the variable videos decides whether an ad is available. After each test the dialogs
 * are destroyed and the host must have logged no errors.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrCutStone } from '../../../manager/mgrCutStone';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { registerComponents } from '../../../registerComponents';
import { luckTables } from '../../../test/luckTables';
import { startTestGame } from '../../../test/startTestGame';
import type { vStoneBuyDialog } from './vStoneBuyDialog';
import type { vStoneCutDialog } from './vStoneCutDialog';

let stage: TestStage;
let tips: string[];
let videos: boolean;

beforeAll(() => loadTemplates('dialog/vStoneBuyDialog', 'dialog/vStoneCutDialog'));
beforeEach(() => {
  vi.restoreAllMocks();
  // 30000 seconds is 8:20 in the morning, well before the stall stops selling.
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { time: 30000 } } });
  stage = openTestScreen();
  registerComponents();
  tips = [];
  videos = false;
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
  // The function reads videos at each call, so a test can still switch it on after this set-up.
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockImplementation(() => videos);
  own(5000);
  mgrCutStone.updateStoneInfo();
});
afterEach(() => {
  // Destroyed before the check, so that errors raised while closing are found as well.
  DialogBase.destroyAll();
  expect(stage.host.errors()).toEqual([]);
});

/**
 * Sets the gold to an exact amount by adding the difference: with 5000 in the bag, own(999) adds
 * -4001.
 */
const own = (gold: number) => mgrBag.addItemAmount(2, gold - mgrBag.getItemAmount(2), '');
const gold = () => mgrBag.getItemAmount(2);
const result = (materialId: number, price: number) => ({ materialId, price });

/** a stone for 1000 with known cuts in the first place */
function offer(first = 900, second = 2000, third = 300): void {
  const resultInfo = { 1: result(1, first), 2: result(4, second), 3: result(0, third) };
  // Writes into the object that the manager hands out, so it has to come after updateStoneInfo.
  // Only place 0 is replaced; the other stones stay.
  Object.assign(mgrCutStone.getDailyStoneInfo(), { 0: { itemId: 501, num: 1, price: 1000, resultInfo } });
}

function openStall(): vStoneBuyDialog {
  const dialog = mgrDirector.openDialog<vStoneBuyDialog>('vStoneBuyDialog');
  stage.run(0.5);
  return dialog;
}

function buyFirst(): vStoneCutDialog {
  const stall = openStall();
  stage.tapNode(stall.stoneNodes[0]);
  stage.tapText('购买并开启');
  stage.run(0.5);
  return DialogBase.CUR_VIEWS.vStoneCutDialog as vStoneCutDialog;
}

test('a bought stone shows what was in it all along, and is sold for its last value', () => {
  offer();
  const saw = buyFirst();
  // 5000 less the price of 1000 leaves 4000. The stone is in the bag, and the saw starts from what
  // was paid.
  expect([gold(), mgrBag.getItemAmount(501), saw.prePrice]).toEqual([4000, 1, 1000]);
  // Measured once, so that the later taps hit the same spot even when the button is gone.
  const { x, y } = stage.centreOf(saw.buttonCut.node);
  // a finger that stays where it is must never sell
  const cut = () => {
    stage.tap(x, y);
    stage.tap(x, y);
    stage.run(1.6);
    return [saw.materialId, saw.curPrice, saw.cutCount];
  };
  expect(cut()).toEqual([1, 900, 1]);
  // The first finished cut takes the stone out of the bag; from then on it exists only in this
  // dialog.
  expect(mgrBag.getItemAmount(501)).toBe(0);
  expect(cut()).toEqual([4, 2000, 2]);
  expect(stage.texts()).toContain('2000');
  expect(cut()).toEqual([0, 300, 3]);
  stage.tap(x, y);
  // After the third cut the button is gone, and a further tap on its place has sold nothing.
  expect([saw.buttonCut.node.active, gold()]).toEqual([false, 4000]);
  stage.tapText('直接卖出');
  stage.run(0.5);
  // The last value of 300 is paid, not the best one of 2000. The sale takes 20 minutes, or 1200
  // seconds: 30000 becomes 31200.
  expect([gold(), mgrGameTimer.getTodayTime()]).toEqual([4300, 31200]);
  expect(tips).toEqual(['购买成功!', '卖出成功!消耗20分钟']);
  expect(Object.keys(DialogBase.CUR_VIEWS)).toEqual(['vStoneBuyDialog']);
  // its place in the stall stays empty
  expect([mgrCutStone.buyStone(0), gold(), mgrBag.getItemAmount(501)]).toEqual([undefined, 4300, 0]);
});

test('closing before the saw is through leaves the stone whole', () => {
  offer();
  const saw = buyFirst();
  stage.tapNode(saw.buttonCut.node);
  // Half a second is too short for the saw. The 2 seconds after closing show that the cut is not
  // made up for later.
  stage.run(0.5);
  stage.tapNode(saw.buttonClose.node);
  stage.run(2);
  expect([mgrBag.getItemAmount(501), gold(), saw.isValid]).toEqual([1, 4000, false]);
});

test('a cut stone is sold when its owner leaves, once, and a late video pays nothing more', () => {
  videos = true;
  offer();
  const saw = buyFirst();
  stage.tapNode(saw.buttonCut.node);
  stage.run(1.5);
  // Called directly, as if the ad had just ended; the cast reaches past the declared type of the
  // dialog.
  const success = (adEventId: string) => (saw as any).onAdSuccess({ adEventId });
  success('video_free_evil_eye');
  // The success of another ad event must not sell the stone.
  expect(gold()).toBe(4000);
  success('video_sell_stone_double');
  // Twice the value of 900 on top of 4000 makes 5800; the second call below adds nothing.
  expect([gold(), tips.at(-1)]).toEqual([5800, '双倍卖出成功!']);
  success('video_sell_stone_double');
  expect([gold(), saw.isValid]).toEqual([5800, false]);
});

test('a stone from the bag is worth its buy-back price, and its cuts are drawn now', () => {
  mgrBag.addItemAmount(501, 1, '');
  const open = (price?: number) => {
    const saw = mgrDirector.openDialog<vStoneCutDialog>('vStoneCutDialog', { itemId: 501, price });
    stage.run(0.5);
    return saw;
  };
  const unknown = open();
  const [low, high] = luckTables.stone_db[501].originPrice;
  // Without a given price, the middle of the stone's original price range is used.
  expect(unknown.prePrice).toBe((low + high) / 2);
  unknown.closeDialog();
  const saw = open(420);
  stage.tapNode(saw.buttonCut.node);
  stage.run(1.5);
  // The first cut is drawn at random, so only the range for the material that came up can be
  // checked.
  const [least, greatest] = mgrCutStone.getStonePrice(501, saw.materialId)?.price1 ?? [0, 0];
  expect(saw.prePrice).toBe(420);
  expect(saw.curPrice).toBeGreaterThanOrEqual(least);
  expect(saw.curPrice).toBeLessThanOrEqual(greatest);
});

test('the stall refuses late and poor customers, and three times offers other stones', () => {
  offer();
  const stall = openStall();
  // One gold less than the price of 1000.
  own(999);
  stage.tapNode(stall.stoneNodes[0]);
  stage.tapText('购买并开启');
  // One second past 21:00. The gold is filled up again next, so that the hour alone is the reason
  // for the refusal.
  mgrGameTimer.setData('time', 21 * 3600 + 1);
  own(5000);
  stage.tapText('购买并开启');
  expect([tips, gold()]).toEqual([['余额不足!', '太晚了,已经9点了,明天再来买石头吧!'], 5000]);
  // The best cut is worth 2000 against a price of 1000, a gain of 100 percent.
  expect(mgrCutStone.calcHighestReturnRate(0)).toBe(100);
  for (let i = 0; i < 4; i++) {
    // The label counts down 3, 2, 1, 0. The fourth tap finds nothing left and brings the tip
    // instead.
    stage.tapText(`换一批(${Math.max(0, 3 - i)})`);
    stage.run(1);
  }
  expect(tips.at(-1)).toBe('剩余刷新次数不足！');
  expect(Object.values(mgrCutStone.getDailyStoneInfo())).toHaveLength(5);
  expect(stall.selectIndex).toBe(0);
});

test('a finger in a hurry makes one cut, sees the stones that it asked for, and finds the way out of two screens', () => {
  const hurry = ({ node }: vStoneCutDialog['buttonCut'], taps: number) => {
    // The place is taken before the first tap, because that tap may remove the button.
    const { x, y } = stage.centreOf(node);
    for (let i = 0; i < taps; i++) {
      stage.tap(x, y);
      stage.run(0.4);
    }
  };
  offer();
  // The first tap closes the saw, and the second, on the same spot, closes the stall behind it.
  hurry(buyFirst().buttonClose, 2);
  expect(DialogBase.hasDialogExists()).toBe(false);
  offer();
  const saw = buyFirst();
  hurry(saw.buttonCut, 5);
  // Five taps 0.4 seconds apart must count as one cut, or a hurried finger would spoil a good
  // stone.
  expect(saw.cutCount).toBe(1);
  DialogBase.destroyAll();
  hurry(openStall().buttonRefresh, 4);
  // Four quick taps use up one refresh, so 3 becomes 2.
  expect(mgrCutStone.getRestRefreshCount()).toBe(2);
});
