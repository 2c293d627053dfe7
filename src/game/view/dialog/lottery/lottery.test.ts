/*
 * Plays the ticket kiosk, the six-row scratch ticket and the evil eye on a test stage, and checks
 * gold, clock, tips and layout. Tickets are either built by hand and given straight to the scratch
 * dialog, so that their sums are known, or bought at the kiosk, where they are found by price.
 * Gestures only start things: the stage must run on before animations, payouts and dialogs are
 * due. Gold and dialogs live in shared managers, so tests that count gold set it first, and open
 * dialogs are destroyed after each test.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { SceneNode } from '../../../../engine';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrAd } from '../../../manager/host/mgrAd';
import type { Lottery2Info, Lottery2Result } from '../../../manager/lottery/lotteryDraws';
import { mgrLottery } from '../../../manager/lottery/mgrLottery';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrEvilEye } from '../../../manager/mgrEvilEye';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrPlayer } from '../../../manager/mgrPlayer';
import { registerComponents } from '../../../registerComponents';
import { luckTables } from '../../../test/luckTables';
import { startTestGame } from '../../../test/startTestGame';
import type { vLottery2Dialog } from './vLottery2Dialog';
import type { vLotterySelectDialog } from './vLotterySelectDialog';

let stage: TestStage;
let tips: string[];

beforeAll(() =>
  loadTemplates('dialog/vLotterySelectDialog', 'dialog/vLottery2Dialog', 'dialog/vEvilEffDialog', 'node/vEvilEyeEff'),
);
beforeEach(() => {
  vi.restoreAllMocks();
  // The game is started before the amounts below are set, since those belong to the running game.
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { time: 30000 } } });
  // videos may be had
  for (const item of [13, 14, 15]) mgrPlayer._setItemAmount(item, 1);
  stage = openTestScreen();
  registerComponents();
  tips = [];
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
});
afterEach(() => {
  // Destroying comes first, so that an error raised while dialogs close is caught by the check as
  // well.
  DialogBase.destroyAll();
  expect(stage.host.errors()).toEqual([]);
});

const own = (gold: number) => mgrBag.addItemAmount(2, gold - mgrBag.getItemAmount(2), '');
const gold = () => mgrBag.getItemAmount(2);

/**
 * The default pattern ids follow bWin: three alike for a winning row, three different ones
 * otherwise. Passing ids by hand is how a row gets the star, 9999.
 */
const cell = (amount: number, bWin = false, bGold = false, ids = bWin ? [1, 1, 1] : [1, 2, 3]): Lottery2Info => ({
  patternIds: ids,
  amount,
  bWin,
  bGold,
});
/**
 * The total is not worked out from the rows; the caller has to pass a realAmount that agrees with
 * them.
 */
const ticket = (realAmount: number, ...lottery2Infos: Lottery2Info[]): Lottery2Result => ({
  lottery2Infos,
  realAmount,
  bShowNum3: false,
});

/**
 * Opens a ticket with a fixed result, past the kiosk, so nothing is paid for it.
 */
function scratch(lottteryResult: Lottery2Result): vLottery2Dialog {
  const dialog = mgrDirector.openDialog<vLottery2Dialog>('vLottery2Dialog', { lottteryResult, ticketId: 1 });
  stage.run(0.5);
  return dialog;
}

/** to and fro along a row of the foil */
function rub(row: number): void {
  // Rows lie 72 apart and count from 0: row 0 is rubbed at 680, row 5 at 320.
  const y = 512 + 168 - 72 * row;
  stage.drag(40, y, 536, y, 30);
}

test('a ticket pays what its rows show, once, when the last crumb is gone', () => {
  own(0);
  // The golden win counts double: 2 * 300 + 100 = 700. The sums of the rows that don't win add
  // nothing.
  const dialog = scratch(ticket(700, cell(50), cell(300, true, true), cell(100, true), cell(800), cell(50), cell(50)));
  expect(dialog.buttonClose.node.active).toBe(false);
  // Row 4 is left out. Both winning rows are open by then, so the total already reads 700, yet
  // nothing is paid while foil remains.
  for (const row of [3, 1, 2, 0, 5]) rub(row);
  stage.run(2);
  expect([dialog.labelRaward.text, dialog.curBonus, gold(), dialog.bFinish]).toEqual(['700', 700, 0, false]);
  rub(4);
  stage.run(0.5);
  // Finished and paid are two moments: the gold arrives only later, within the next run of the
  // stage.
  expect([dialog.bFinish, gold()]).toEqual([true, 0]);
  stage.run(1);
  expect([gold(), mgrGameTimer.getTodayTime(), tips]).toEqual([700, 30300, ['恭喜中奖700元', '消耗时间5分钟']]);
  // Rubbing a finished ticket must not pay it a second time.
  rub(0);
  stage.run(2);
  expect(gold()).toBe(700);
  stage.tapText('关 闭');
  stage.run(0.5);
  expect(DialogBase.hasDialogExists()).toBe(false);
});

test('a blank costs its five minutes, and a star gathers every sum', () => {
  own(0);
  const blank = scratch(ticket(0, ...Array(6).fill(cell(100))));
  for (let row = 0; row < 6; row++) rub(row);
  stage.run(2);
  expect([gold(), mgrGameTimer.getTodayTime(), tips[0]]).toEqual([0, 30300, '可惜,没中到奖,下次运气应该会很好']);
  // The first ticket is closed before the next one opens, so that only the starred one is on the
  // stage.
  blank.closeDialog(true);

  const starred = {
    ...ticket(1000, cell(100, false, false, [1, 9999, 3]), cell(200, true), ...Array(4).fill(cell(175))),
  };
  const dialog = scratch({ ...starred, bShowNum3: true });
  for (let row = 0; row < 6; row++) rub(row);
  stage.run(5);
  expect(dialog.starIndex).toBe(0);
  expect([gold(), dialog.labelRaward.text, dialog.nodeAllRewardTag.active]).toEqual([1000, '1000', true]);
  // The starred row gathers 100 + 4 * 175 = 800. The 200 of the row that wins by itself is not in
  // it, and a gathered row is left showing 0.
  expect(stage.texts(dialog.node01)).toContain('800');
  expect(stage.texts(dialog.node03)).toContain('0');
});

test.each([
  ['the longest', 13222100],
  ['the greatest that can be won', 180000000],
])('the stamp of the star covers no sum, and none leaves its field: %s', (_name, sum) => {
  // Five rows of 1000 and a starred row of sum - 5000 give the whole sum again, so the gathered
  // figure is as wide as the total.
  const [starred, other] = [cell(sum - 5000, false, false, [1, 2, 9999]), cell(1000)];
  const dialog = scratch({ ...ticket(sum, starred, ...Array(5).fill(other)), bShowNum3: true });
  for (let row = 0; row < 6; row++) rub(row);
  stage.run(5);
  const { node01, labelRaward, nodeAllRewardTag, nodeTicket } = dialog;
  // World x of a node's left (0) or right (1) edge, whatever its anchor: with anchor 0.5 and width
  // 100 the local x is -50 or 50.
  const edge = (node: SceneNode, side: number) => node.toWorld((side - node.anchorX) * node.width, 0).x;
  const all = node01.find('spriteMoney/labelMoney')!;
  // From left to right the order must be sum, stamp, end of the row, with no overlap.
  expect(edge(all, 1)).toBeLessThan(edge(nodeAllRewardTag, 0));
  expect(edge(nodeAllRewardTag, 1)).toBeLessThan(edge(node01, 1));
  expect(labelRaward.text).toBe(String(sum));
  // the ticket's rim is 30 wide
  expect(edge(labelRaward.node, 1)).toBeLessThan(edge(nodeTicket, 1) - 30);
});

test('a finger that comes back elsewhere uncovers the way between, but draws a stroke of its own', () => {
  const { nodeScratch: foil } = scratch(ticket(0, ...Array(6).fill(cell(50))));
  const { x, y } = stage.centreOf(foil.node);
  const hidden = foil.hidePoints.size;
  stage.tap(x - 200, y);
  // The first tap uncovers no counted point. The second, 400 further on, takes away 6, so the way
  // between the two taps is counted too.
  expect(foil.hidePoints.size).toBe(hidden);
  stage.tap(x + 200, y);
  expect(hidden - foil.hidePoints.size).toBe(6);
});

const openKiosk = () => {
  const dialog = mgrDirector.openDialog<vLotterySelectDialog>('vLotterySelectDialog');
  stage.run(1);
  return dialog;
};
/**
 * Compares whole texts, so 100 doesn't match a ticket of 1000. Gives undefined when no slot has
 * that price, in spite of the cast.
 */
const slotOf = (price: string, dialog: vLotterySelectDialog) =>
  [1, 2, 3, 4, 5, 6, 7, 8, 9].find((slot) =>
    stage.texts((dialog as any)[`button${slot}`].node).includes(price),
  ) as number;

test('the kiosk sells a ticket for its price, and refuses without taking anything', () => {
  own(500);
  const kiosk = openKiosk();
  const dear = slotOf('1000', kiosk);
  // A ticket of 1000 need not be on offer; then the tap is skipped and the check below holds
  // without it.
  if (dear) stage.tapNode((kiosk as any)[`button${dear}`].node);
  expect([gold(), mgrLottery.getTodayTickets()[dear]?.bUsed ?? false]).toEqual([500, false]);
  const cheap = slotOf('100', kiosk);
  stage.tapNode((kiosk as any)[`button${cheap}`].node);
  stage.run(0.5);
  expect([gold(), Object.keys(DialogBase.CUR_VIEWS)]).toEqual([400, ['vLotterySelectDialog', 'vLottery2Dialog']]);
  expect((kiosk as any)[`button${cheap}`].node.active).toBe(false);
});

test('a finger that goes on tapping sees the tickets that it asked for, and lifts none', () => {
  const kiosk = mgrDirector.openDialog<vLotterySelectDialog>('vLotterySelectDialog');
  stage.run(1);
  const left = mgrLottery.getRestRefreshCount();
  const { x, y } = stage.centreOf(kiosk.buttonRefresh.node);
  // Five taps, 0.4 apart, may use up only one refresh.
  for (let taps = 0; taps < 5; taps++) {
    stage.tap(x, y);
    stage.run(0.4);
  }
  expect(mgrLottery.getRestRefreshCount()).toBe(left - 1);
  const at = stage.centreOf(kiosk.button5.node);
  kiosk.closeDialog(true);
  // the answer that opens the kiosk may lie where a ticket hangs
  stage.tap(at.x, at.y);
  const { node } = mgrDirector.openDialog<vLotterySelectDialog>('vLotterySelectDialog').button5;
  // Holds a finger on the ticket and reads its scale before letting go. Cancelling instead of
  // ending the touch keeps the press from buying the ticket.
  const press = () => {
    stage.run(0.5);
    stage.touches.start(1, at.x, at.y);
    stage.run(0.3);
    const { scale } = node;
    stage.touches.cancel(1);
    return scale;
  };
  // The first press begins 0.5 after the kiosk opens and must not lift the ticket; the second
  // begins at 1.8 and must.
  expect(press()).toBe(1);
  stage.run(0.5);
  expect(press()).toBeGreaterThan(1);
});

test('two tickets cost a video, and only the success of that video opens them', () => {
  own(500);
  // The video is only asked for and never reports back, so the success below has to be given by
  // hand.
  const asked = vi.spyOn(mgrAd, 'triggerAdEvent').mockImplementation(() => {});
  const kiosk = openKiosk();
  const slot = kiosk.adDoubleIndex;
  stage.tapNode((kiosk as any)[`button${slot}`].node);
  expect([asked.mock.calls, gold()]).toEqual([[['video_lottery_double', { index: slot }, true]], 500]);
  expect(mgrLottery.getTodayTickets()[slot].bUsed).toBe(false);
  const success = { adEventId: 'video_lottery_double', userData: { index: slot } };
  // Success is reported twice, but the count of two dialogs, kiosk and ticket, shows that the
  // second report opens nothing more.
  for (let i = 0; i < 2; i++) (kiosk as any).onAdSuccess(success);
  stage.run(0.5);
  expect([mgrLottery.getTodayTickets()[slot].bUsed, gold(), DialogBase.GLOBAL_DIALOG_COUNT]).toEqual([true, 500, 2]);
  stage.host.logs.length = 0;
});

test('the page of the eye closes wherever a tall phone is tapped', () => {
  // Replaces the stage of beforeEach with a taller one, so the components are registered again.
  // The two taps lie near its opposite ends.
  stage = openTestScreen(576, 1246);
  registerComponents();
  for (const y of [150, 1230]) {
    mgrDirector.openDialog('vEvilEffDialog');
    stage.run(0.5);
    stage.tap(40, y);
    stage.run(0.5);
    expect(DialogBase.hasDialogExists()).toBe(false);
  }
});

test('the evil eye opens after its lids have parted, and shows every return', () => {
  vi.spyOn(mgrEvilEye, 'isFound').mockReturnValue(true);
  const kiosk = openKiosk();
  // Picks out texts that end in a percent sign or contain the word for unknown; either counts as a
  // shown return.
  const rates = () => stage.texts(kiosk.nodeResource ?? undefined).filter((text) => /%$|未知/.test(text));
  expect(rates()).toEqual([]);
  stage.tapNode(kiosk.nodeEvilEyeBtns.getChildByName('buttonEvilEye') as SceneNode);
  stage.run(1);
  // After 1 the eye is not yet in use, after 1.5 it is: the use begins only when the animation is
  // over. One use is then gone, and nine returns appear, one for each slot.
  expect(mgrEvilEye.isUsingEvilEye()).toBe(false);
  stage.run(0.5);
  expect([mgrEvilEye.isUsingEvilEye(), mgrEvilEye.getRestUseCount(), rates().length]).toEqual([
    true,
    mgrEvilEye.getMaxUseCount() - 1,
    9,
  ]);
  expect(stage.texts()).toContain(String(mgrEvilEye.getEvilEyeDuration()));
  // Moves the eye's own time on directly instead of running the stage for so long; the returns are
  // then hidden again.
  mgrEvilEye.updateEvilEye(31);
  stage.run(0.1);
  expect(rates()).toEqual([]);
});
