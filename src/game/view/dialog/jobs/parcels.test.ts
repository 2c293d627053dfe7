/*
 * Plays shifts of the parcel check on a test stage, with the real speed and base tables, a mocked
 * hour and a spy in place of task reports. Shifts are stepped by hand, in small steps where an
 * answer must hit a passing parcel, and then judged by wages, fines, gold in the bag, open views
 * and the number of finish reports. Further tests swap the loader functions of `assets` to make
 * pictures late or refused, and put the originals back afterwards.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import configs from '../../../../../content/tables/package_check_base_config_db';
import speeds from '../../../../../content/tables/package_check_speed_db';
import { assets, Sprite } from '../../../../engine';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrPackageCheck } from '../../../manager/mgrPackageCheck';
import { mgrRecord } from '../../../manager/mgrRecord';
import { mgrTask } from '../../../manager/mgrTask';
import { registerComponents } from '../../../registerComponents';
import { startTestGame } from '../../../test/startTestGame';
import { vPackageCheckDialog } from './vPackageCheckDialog';
import { vPackageCheckExplainDialog } from './vPackageCheckExplainDialog';
import { vPackageCheckResultDialog } from './vPackageCheckResultDialog';

const GOLD = 2;
let stage: TestStage;
let commit: ReturnType<typeof vi.spyOn>;

beforeAll(() =>
  loadTemplates('dialog/vPackageCheckDialog', 'dialog/vPackageCheckResultDialog', 'dialog/vPackageCheckExplainDialog'),
);
beforeEach(() => {
  startTestGame({
    item_template_db: { 2: { id: 2, flag: 1 } },
    package_check_base_config_db: configs,
    package_check_speed_db: speeds,
  });
  stage = openTestScreen();
  registerComponents();
  registerView('vPackageCheckDialog', vPackageCheckDialog);
  registerView('vPackageCheckResultDialog', vPackageCheckResultDialog);
  registerView('vPackageCheckExplainDialog', vPackageCheckExplainDialog);
  // The empty implementation keeps reports from reaching the task manager, while the spy still
  // records them for `reports`.
  commit = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => {});
  // Nine o'clock lets a shift begin; the evening test mocks the same method again with 20.
  vi.spyOn(mgrGameTimer, 'getHour').mockReturnValue(9);
});
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

function open(): vPackageCheckDialog {
  const dialog = mgrDirector.openDialog<vPackageCheckDialog>('vPackageCheckDialog');
  stage.run(0.5);
  return dialog;
}
/**
 * The first argument of commitData is the message name, so calls made for other messages are not
 * counted.
 */
const reports = () => commit.mock.calls.filter(([name]: unknown[]) => name === 'MSG_FINISH_PACKAGE_CHECK').length;
const shown = () => Object.keys(DialogBase.CUR_VIEWS);

test('the belt gets faster, whatever the order of its table', () => {
  // The times sit on both sides of the steps: 1 still gives 0 and 1.0001 gives 100, so a step's
  // upper bound belongs to the slower speed. Past 36 the speed stays at 450.
  const times = [0, 1, 1.0001, 10, 10.01, 36, 36.01, 1000];
  expect(times.map((time) => mgrPackageCheck.getSpeed(time))).toEqual([0, 0, 100, 140, 190, 440, 450, 450]);
});

test('every parcel of a shift is right, wrong or missed once, and paid at once', () => {
  const dialog = open();
  // Parcels still to come plus those already on the belt make up the whole shift. This has to be
  // read before the loop, since both numbers change as parcels go by.
  const count = dialog.restPackageNum + dialog.packages.length;
  expect(count).toBeGreaterThanOrEqual(18);
  expect(count).toBeLessThanOrEqual(24);
  // rights, a mistake and a missed one, by turns
  for (let i = 0; dialog.isValid && !shown().includes('vPackageCheckResultDialog'); i++) {
    // Stops a shift that never ends: 2000 steps of 0.05 are 100 seconds of stage time.
    expect(i).toBeLessThan(2000);
    const next = dialog.packages.find(({ node }) => Math.abs(node.y - dialog.nodeCheckArea.y) < 100);
    // The remainder chooses the behaviour. At 0 the answer is right, since a bad parcel is stopped
    // and a good one let through; at 1 it is the reverse; at 2 nothing is tapped and the parcel
    // goes by unanswered.
    const turn = dialog.restPackageNum % 3;
    if (next && turn !== 2) stage.tapText(next.bBad === (turn === 0) ? '拦截' : '放行');
    stage.run(0.05);
  }
  const { wages, fine } = dialog;
  // A right answer earns 15, while a wrong or missed parcel costs 3. With 8 right out of 24, wages
  // are 120 and the fine is 48, and 8 + 16 gives the count back. A parcel counted twice or not at
  // all would break the sum.
  expect(wages / 15 + fine / 3).toBe(count);
  expect(wages).toBeGreaterThan(0);
  expect(fine).toBeGreaterThan(0);
  // The gold is compared before the result dialog is confirmed, so payment can't depend on that
  // tap.
  expect([mgrBag.getItemAmount(GOLD), reports()]).toEqual([wages - fine, 1]);
  stage.run(2);
  expect(stage.texts()).toEqual(expect.arrayContaining([String(wages), String(fine), String(wages - fine)]));
  stage.tapText('确定');
  stage.run(1);
  expect(shown()).toEqual([]);
});

test.each([
  ['放行', 'trolleyGreen'],
  ['拦截', 'trolleyRed'],
])('%s: the parcel lands on the %s', (answer, trolley) => {
  const dialog = open();
  const [parcel] = dialog.packages;
  // Keeps answering until the parcel has left the belt's list; its node lives on for the flight to
  // the trolley.
  while (dialog.packages.includes(parcel)) {
    if (dialog.nodeBtns.active) stage.tapText(answer);
    stage.run(0.05);
  }
  // a moment before it is gone
  stage.run(0.43);
  const { x, y } = parcel.node.toWorld(0, 0);
  // Both trolleys are measured in world coordinates, and the list must hold exactly one. Landing
  // between them or at the wrong one therefore fails as well.
  const reached = [dialog.nodeTrolleyNo, dialog.nodeTrolleyYes].filter((node) => {
    const place = node.toWorld(0, 0);
    return Math.hypot(place.x - x, place.y - y) < 60;
  });
  expect(reached.map((node) => node.getComponent(Sprite)?.frame)).toEqual([`2d/ui/parcels/${trolley}`]);
});

test('a shift stands still while the player is asked, and may be left with its account', () => {
  const dialog = open();
  stage.run(2);
  stage.tapNode(dialog.buttonClose.node);
  // Read while the question is open; one second later the value must be the same, and it may grow
  // again after the refusal.
  const time = dialog.gamePassTime;
  stage.run(1);
  expect(dialog.gamePassTime).toBe(time);
  stage.tapText('取消');
  stage.run(1);
  expect(dialog.gamePassTime).toBeGreaterThan(time);
  stage.tapNode(dialog.buttonClose.node);
  stage.run(0.5);
  stage.tapText('确定');
  stage.run(1);
  // Leaving early leads to the result dialog but sends no finish report, unlike the evening ending
  // below.
  expect([shown().includes('vPackageCheckResultDialog'), reports()]).toEqual([true, 0]);
});

test('nobody is fined for parcels whose pictures are still on their way, and whoever waits may leave', async () => {
  // Kept by hand because these members are assigned directly, which vi.restoreAllMocks does not
  // undo.
  const { list, loadPage, stalled } = assets;
  const arrive: (() => void)[] = [];
  const frames = { '2d/ui/parcels/belt': { p: 0, r: [0, 0, 9, 9] as [number, number, number, number] } };
  assets.list = { pages: [{ url: 'parcels', scale: 1 }], frames, files: {} };
  // Each page load stays pending until the test calls its entry in `arrive`.
  assets.loadPage = () => new Promise((resolve) => arrive.push(() => resolve({})));
  assets.stalled = () => true;
  let dialog = open();
  // Forty seconds go past the last speed step at 36, and still no parcel may have appeared or been
  // fined.
  stage.run(40);
  expect([dialog.isResourceLoaded(), dialog.packages.length, dialog.fine]).toEqual([true, 0, 0]);
  expect(DialogBase.isTimeLapse()).toBe(false);
  stage.tapNode(dialog.buttonClose.node);
  stage.run(0.5);
  stage.tapText('确定');
  stage.run(5);
  stage.tapText('确定');
  stage.run(1);
  expect(shown()).toEqual([]);

  dialog = open();
  stage.run(5);
  // Answering the very first request, made for the dialog already closed, is enough for the second
  // one to begin.
  arrive[0]();
  // Lets the promise callbacks run. The stage clock does not drive them, so stage.run alone would
  // not deliver the page.
  await new Promise((resolve) => setTimeout(resolve));
  stage.run(2);
  expect([dialog.packages.length, DialogBase.isTimeLapse()]).toEqual([1, true]);
  Object.assign(assets, { list, loadPage, stalled });
});

/** begins a shift on a page that doesn't get this picture any more */
async function openWithout(name: string): Promise<vPackageCheckDialog> {
  const path = `2d/ui/parcels/${name}`;
  // Drops a copy loaded by an earlier test, which would otherwise hide the refusal.
  assets.unload(path, 'frame');
  // the first page has come before
  const pages = ['there', 'refused'].map((url) => ({ url, scale: 1 }));
  // The frame points at page index 1, the refused one.
  assets.list = { pages, frames: { [path]: { p: 1, r: [0, 0, 9, 9] } }, files: {} };
  assets.loadPage = () => Promise.reject(new Error('404'));
  const dialog = open();
  await new Promise((resolve) => setTimeout(resolve));
  stage.run(2);
  return dialog;
}

describe('when pictures are refused', () => {
  // Read while the tests are being collected, before one of them has replaced a loader, so these
  // are the originals.
  const { list, loadPage } = assets;
  afterEach(() => void Object.assign(assets, { list, loadPage }));

  test.each(['belt', 'parcel3'])('no shift begins without its %s, and nobody is fined', async (name) => {
    const dialog = await openWithout(name);
    stage.run(36);
    expect(dialog.packages).toEqual([]);
    // One confirmation is enough to get out, with no gold won or lost and no shift left open.
    stage.tapText('确定');
    stage.run(1);
    expect([shown(), mgrBag.getItemAmount(GOLD), mgrPackageCheck.isShiftLeft()]).toEqual([[], 0, false]);
  });

  test('a shift goes on without its background', async () => {
    expect((await openWithout('hall')).packages).toHaveLength(1);
  });

  test('what is left of an earlier shift waits for the next page', async () => {
    // Puts a half-done shift straight into the saved data; loadRecord then makes the manager take
    // it up. After the failed opening, beginShift must still hand back the 9 parcels.
    mgrGameTimer.setData('mgrPackageCheck', { shift: { left: 9, wages: 45, fine: 3 } });
    mgrPackageCheck.loadRecord();
    await openWithout('belt');
    stage.tapText('确定');
    stage.run(1);
    expect([shown(), mgrPackageCheck.beginShift().left]).toEqual([[], 9]);
  });
});

test('in the evening the shift ends at once, and counts', () => {
  vi.spyOn(mgrGameTimer, 'getHour').mockReturnValue(20);
  open();
  stage.run(1);
  expect(stage.texts()).toContain('已经太晚了，明天早上吧。');
  stage.tapText('确定');
  stage.run(1);
  // An ending forced by the late hour counts as finished, hence one report.
  expect([shown().includes('vPackageCheckResultDialog'), reports()]).toEqual([true, 1]);
});

test('the rules have three pages and are noted as seen once', () => {
  // The spy has no replacement, so the record still works while calls are counted. Two full
  // readings must ask for one flush, which shows that the second is not noted again.
  const flush = vi.spyOn(mgrRecord, '_requestFlush');
  // Keeps just the texts of the paging and work buttons, in the order they are shown.
  const buttons = () => stage.texts().filter((text) => /页|工作/.test(text));
  for (const [context, last] of [
    [{}, '继续工作'],
    [{ bFirst: true }, '开始工作'],
  ] as const) {
    mgrDirector.openDialog('vPackageCheckExplainDialog', context);
    stage.run(0.5);
    expect(buttons()).toEqual(['下一页']);
    stage.tapText('下一页');
    expect(buttons()).toEqual(['上一页', '下一页']);
    stage.tapText('下一页');
    expect(buttons()).toEqual(['上一页', last]);
    stage.tapText(last);
    stage.run(1);
  }
  expect([flush.mock.calls.length, mgrPackageCheck.isShowedExplain(), shown()]).toEqual([1, true, []]);
});
