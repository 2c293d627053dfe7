/*
 * Runs the dialogs for saved records and for received or spoiled goods on a test stage, with small
 * tables and a game that begins on a stored day 3. Tips and scene changes are replaced by spies,
 * so the tests read from the calls what the player would have been told and where the game would
 * have gone. The record tests pass copies through the real mgrGameTimer and compare day and money
 * afterwards; the item tests look at the nodes and texts on the stage.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { LongTextRsa } from '../../../../zbframework/utils/LongTextRsa';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { startTestGame } from '../../../test/startTestGame';
import { vBagItem } from '../../node/bag/vBagItem';
import { vGetItem10Dialog } from '../bag/vGetItem10Dialog';
import { vGoodsOverdueDialog } from '../bag/vGoodsOverdueDialog';
import { vCloudStorageSelectDialog } from './vCloudStorageSelectDialog';
import { vRecordEncryptShowDialog } from './vRecordEncryptShowDialog';
import { vRecordShowDialog } from './vRecordShowDialog';

const tables = {
  item_template_db: {
    2: { id: 2, defaultAmount: 100 },
    8: { id: 8, name: '鱼', icon: 'fish', quality: 1, defaultAmount: 0 },
  },
};

let stage: TestStage;

beforeAll(() =>
  loadTemplates(
    ...['CloudStorageSelect', 'GetItem10', 'GoodsOverdue', 'RecordShow', 'RecordEncryptShow'].map(
      (name) => `dialog/v${name}Dialog`,
    ),
    'node/vBagItem',
  ),
);
beforeEach(() => {
  // Clears away the spies of the test before, ahead of the new ones set below.
  vi.restoreAllMocks();
  startTestGame(tables, { mgrGameTimer: { curRecord: { day: 3, time: 40000 } } });
  stage = openTestScreen();
  const views = [vBagItem, vCloudStorageSelectDialog, vGetItem10Dialog, vGoodsOverdueDialog, vRecordShowDialog];
  for (const view of [...views, vRecordEncryptShowDialog]) registerView(view.name, view);
  vi.spyOn(mgrTip, 'showMsgTip').mockReturnValue();
  // Loading a record would otherwise change the scene; as a spy it leaves the dialog open, so that
  // one test can load several times.
  vi.spyOn(mgrDirector, 'warpSceneWithEffect').mockReturnValue();
});
afterEach(() => mgrDirector.removeCurScene());

/**
 * Builds the least that the choice dialog reads: a day and the stacks of item 2. An amount of 0
 * becomes an empty slot without an amount, as a bag may hold.
 */
const recordOf = (day: number, ...amounts: number[]) => ({
  mgrGameTimer: {
    curRecord: { day, mgrBag: { itemData_general: { 2: amounts.map((amount) => (amount ? { amount } : {})) } } },
  },
});

test('the choice between two records warns of what would be lost', () => {
  // The prompt only records its arguments; no choice is made until the test calls the confirming
  // callback itself.
  const prompt = vi.spyOn(mgrTip, 'alertPrompt2').mockReturnValue(undefined as never);
  const chosen = { fOnSelectCloud: vi.fn(), fOnSelectLocal: vi.fn() };
  const context = { cloudData: recordOf(2, 10.5, 0, 4), localData: recordOf(5, 900), ...chosen };
  const dialog = mgrDirector.openDialog<vCloudStorageSelectDialog>('vCloudStorageSelectDialog', context);
  stage.run(0.3);
  // The cloud's stacks add up to 10.5 + 0 + 4 = 14.5, shown as 14; the empty slot counts as
  // nothing.
  expect([dialog.labelDayCloud.text, dialog.labelMoneyCloud.text, dialog.labelMoneyLocal.text]).toEqual([
    '2',
    '14',
    '900',
  ]);
  stage.tapText('使用云存档');
  // The local record leads in days, 5 to 2, and in money, 900 to 14.5, so choosing the cloud
  // brings both warnings before the general one.
  expect(prompt.mock.lastCall?.[1].split('\n')).toEqual([
    '【本地存档】的存活天数更靠前, 请确认后选择!',
    '【本地存档】的拥有更多的金钱, 请确认后选择!',
    '*选择【云存档】后, 【本地存档】将被覆盖, 不能找回, 请谨慎选择!!!',
  ]);
  stage.tapText('使用本地存档');
  // The cloud leads in nothing, so only the general warning is left.
  expect(prompt.mock.lastCall?.[1]).toBe('*选择【本地存档】后, 【云存档】将被覆盖, 不能找回, 请谨慎选择!!!');
  // The sixth argument is the callback for consent. The first prompt was never answered, so only
  // the local choice may have been reported.
  prompt.mock.lastCall?.[5]?.();
  expect([chosen.fOnSelectCloud.mock.calls.length, chosen.fOnSelectLocal.mock.calls.length]).toEqual([0, 1]);
});

test('a foreign copy shows as empty', () => {
  const chosen = { fOnSelectCloud: vi.fn(), fOnSelectLocal: vi.fn() };
  // One copy has a day but no bag, the other has a number where an object belongs. Both count as
  // empty as a whole, so even the day 9 is not shown.
  const context = { ...chosen, cloudData: { mgrGameTimer: { curRecord: { day: 9 } } }, localData: { mgrGameTimer: 5 } };
  const dialog = mgrDirector.openDialog<vCloudStorageSelectDialog>('vCloudStorageSelectDialog', context);
  expect([dialog.labelDayCloud.text, dialog.labelDayLocal.text]).toEqual(['0', '0']);
});

test('the viewer loads a pasted record, plain or with its key, and says when it cannot', async () => {
  mgrBag.addItemAmount(2, 11, '');
  // Taken after the gain of 11, so the text holds 111 of item 2, which a fresh game with its 100
  // does not.
  const text = mgrGameTimer.outputCurRecord();
  mgrChannel._isSupportClipboardData = true;
  const dialog = mgrDirector.openDialog<vRecordShowDialog>('vRecordShowDialog');
  stage.run(0.3);
  expect(dialog.editboxCurrent.text).toBe(text);
  // Starting afresh makes sure that the values checked later come from the loaded text and not
  // from the running game.
  mgrGameTimer.reStart();
  const load = (record: string) => {
    // The record arrives as the clipboard's answer, the way the dialog receives it, before the
    // button loads it.
    MsgHandler.sendMsg('MSG_SDK_GET_CLIPBOARD_DATA_RESULT', { bSuccessful: true, clipboardData: record });
    stage.tapNode(dialog.nodeResource!.findDeep('CC_buttonLoading')!);
  };
  load('nonsense');
  expect(mgrTip.showMsgTip).toHaveBeenCalledWith('加载存档数据失败!');
  expect(mgrDirector.warpSceneWithEffect).not.toHaveBeenCalled();
  load(text);
  // The stored day 3 is given as 4 by getCurDayIndex, and the money is 100 + 11.
  expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(2)]).toEqual([4, 111]);
  expect(mgrDirector.warpSceneWithEffect).toHaveBeenCalledWith('vGameScene');

  mgrGameTimer.reStart();
  const rsa = new LongTextRsa({ default_key_size: '1024' });
  const encrypted = rsa.encryptUnicodeLong(text) as string;
  dialog.editboxPrivateKey.text = rsa.getPrivateKey();
  load(encrypted);
  // Loading with a key finishes later than the tap, unlike the plain text above, so the result is
  // waited for.
  await vi.waitFor(() => expect(mgrGameTimer.getCurDayIndex()).toBe(4));
  // Each half fails by itself: a text that was never encrypted with a good key, then a good text
  // with a useless key.
  for (const [record, key] of [
    ['no record at all', rsa.getPrivateKey()],
    [encrypted, 'no key at all'],
  ]) {
    // Without this the tip from the first round would satisfy the wait of the second.
    vi.mocked(mgrTip.showMsgTip).mockClear();
    dialog.editboxPrivateKey.text = key;
    load(record);
    await vi.waitFor(() => expect(mgrTip.showMsgTip).toHaveBeenCalledWith('解密失败!'));
  }
});

test('the other viewer shows only what its makers can read', async () => {
  const dialog = mgrDirector.openDialog<vRecordEncryptShowDialog>('vRecordEncryptShowDialog');
  await vi.waitFor(() => expect(dialog.editboxTodayStart.text).not.toBe(''));
  // A block of 1024-bit RSA is 128 bytes, of which PKCS#1 padding takes at least 11, leaving 117
  // for text. A record of 300 characters needs 3 blocks and comes out as 384 bytes.
  const blocks = Math.ceil(mgrGameTimer.outputCurRecord().length / 117);
  expect(atob(dialog.editboxCurrent.text)).toHaveLength(blocks * 128);
});

test('several received items pop up one by one, then the button comes', () => {
  const itemInfos: [itemId: number, amount: number][] = [
    [2, 5],
    [8, 1],
    [8, 2],
  ];
  const dialog = mgrDirector.openDialog<vGetItem10Dialog>('vGetItem10Dialog', { itemInfos, bImmediately: true });
  const slots = dialog.nodeLayout.children;
  // Early enough to catch the order: the first slot has grown past half its size, while the third
  // still waits at 0.1 and the button is hidden.
  stage.run(0.15);
  expect(slots.filter(({ active }) => active)).toHaveLength(3);
  expect([slots[0].scale > 0.5, slots[2].scale, dialog.buttonSure.node.active]).toEqual([true, 0.1, false]);
  stage.run(0.8);
  expect(dialog.buttonSure.node.opacity).toBeGreaterThan(200);
  expect(stage.texts(dialog)).toEqual(expect.arrayContaining(['x5', 'x1', 'x2']));
  stage.tapNode(dialog.buttonSure.node);
  stage.run(0.5);
  expect(dialog.isValid).toBe(false);
});

// None, one and thirteen: the button must come even when there is no item whose pop could bring
// it, and also after a long row.
test.each([0, 1, 13])('the dialog for %i received items can be closed', (count) => {
  const itemInfos = Array(count).fill([8, 1]);
  const dialog = mgrDirector.openDialog<vGetItem10Dialog>('vGetItem10Dialog', { itemInfos, bImmediately: true });
  stage.run(2);
  stage.tapNode(dialog.buttonSure.node);
  stage.run(0.5);
  expect(dialog.isValid).toBe(false);
});

test('spoiled goods are listed with their whole amount', () => {
  const lot = { price: 0, dateOfManufacture: 1, quatilyGuaranteeDuration: 1, durability: null, weight: null };
  // Two lots of the same item, 2 and 3, must appear as one entry with 5.
  const overdueItems = {
    8: [
      { ...lot, amount: 2 },
      { ...lot, amount: 3 },
    ],
  };
  mgrDirector.openDialog('vGoodsOverdueDialog', { overdueItems });
  stage.run(0.3);
  expect(stage.texts()).toContain('5');
  stage.tapText('知道了');
  stage.run(0.5);
  // No scene lies beneath, so an empty stage shows that the dialog has gone.
  expect(stage.texts()).toEqual([]);
});
