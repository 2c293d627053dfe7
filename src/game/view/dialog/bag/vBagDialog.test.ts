/*
 * Opens the bag dialog on a test stage and works it with taps, drags and stage time, then reads
 * what its cells, labels and panels show. Before each test a new game starts with the item tables
 * below, and goods are put in through mgrBag before the dialog opens, because the dialog reads the
 * bag while it loads. The helpers turn the scene into plain lists of ids and amounts, or ask the
 * dialog for its options. Other managers are spied on where a choice leads out of the bag.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { GameProxy } from '../../../game/GameProxy';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrEmote } from '../../../manager/mgrEmote';
import { mgrGame } from '../../../manager/mgrGame';
import { mgrLove } from '../../../manager/mgrLove';
import { mgrNpc } from '../../../manager/mgrNpc';
import { startTestGame } from '../../../test/startTestGame';
import { vBagItem } from '../../node/bag/vBagItem';
import { vBagDialog } from './vBagDialog';

/**
 * Returns an object with one computed key, so that several rows can be spread into one table;
 * fields in more win over the defaults.
 */
const item = (id: number, more: object) => ({
  [id]: {
    id,
    name: `item${id}`,
    desc: '',
    quality: 0,
    flag: 3,
    useTypes: [],
    wearingType: 0,
    defaultAmount: 0,
    ...more,
  },
});
/**
 * Item 21 carries use type 9, which the dialog has no action for, and item 2 is the currency whose
 * 12345 shows up in the gold label.
 */
const tables = {
  item_template_db: {
    ...item(2, { flag: 1, defaultAmount: 12345 }),
    ...item(20, { useTypes: [5] }),
    ...item(21, { useTypes: [1, 3, 5, 9], desc: '沉甸甸的石头' }),
    ...item(22, { flag: 5 }),
    ...item(30, { wearingType: 1 }),
    ...item(31, { wearingType: 6 }),
    ...item(32, { wearingType: 6 }),
  },
  supermarket_sell_db: {},
};

let stage: TestStage;

beforeAll(() => loadTemplates('dialog/vBagDialog', 'node/vBagItem'));
beforeEach(() => {
  // Spies of the test before are dropped first, so that the new game and dialog start with the
  // real methods.
  vi.restoreAllMocks();
  startTestGame(tables);
  stage = openTestScreen();
  registerView('vBagDialog', vBagDialog);
  registerView('vBagItem', vBagItem);
});
afterEach(() => mgrDirector.removeCurScene());

function open(context = {}): vBagDialog {
  const dialog = mgrDirector.openDialog<vBagDialog>('vBagDialog', context);
  stage.run(0.4);
  return dialog;
}

const cellsOf = (dialog: vBagDialog): vBagItem[] => {
  const cells: vBagItem[] = [];
  dialog.nodeItems.walk((node) => void (node instanceof vBagItem && cells.push(node)));
  return cells;
};
const held = (dialog: vBagDialog) =>
  cellsOf(dialog)
    .filter((cell) => cell.item.itemId)
    .map((cell) => [cell.item.itemId, cell.labelAmount.text]);
/**
 * Asks for the options anew instead of reading the buttons, since a third option could not be seen
 * on the two of them.
 */
const options = (dialog: vBagDialog) => dialog.getOptions(dialog.curSelectItemId).map(({ name }) => name);

test('an empty bag shows empty cells that do nothing', () => {
  const dialog = open();
  expect(cellsOf(dialog)).toHaveLength(25);
  expect(dialog.labelGoldAmount.text).toBe('1.2万');
  stage.tapNode(cellsOf(dialog)[0]);
  expect([dialog.nodeInfo.active, dialog.nodeOptions.active]).toEqual([false, false]);
});

test('goods of one kind and age share a cell; what is owed hides what is there', () => {
  // The first two lots differ in the last argument alone and merge into 1 + 1 = 2; the third has
  // age 4 and keeps its own cell. Item 20 ends at -3 + 2 = -1, so its lot of 2 stays hidden.
  mgrBag.addItemAmount(22, 1, '', false, 0, 3, 7, null, 5);
  mgrBag.addItemAmount(22, 1, '', false, 0, 3, 7, null, 6);
  mgrBag.addItemAmount(22, 4, '', false, 0, 4, 7, null, 6);
  mgrBag.addItemAmount(20, -3, '');
  mgrBag.addItemAmount(20, 2, '', false, 9);
  expect(held(open())).toEqual([
    [22, '2'],
    [22, '4'],
  ]);
});

test('an arrow says that there are more things below, until the last row is seen', () => {
  // 27 ages make 27 cells, which at five to a row need a sixth row below the frame.
  for (let age = 0; age < 27; age++) mgrBag.addItemAmount(22, 1, '', false, 0, age, 7);
  const dialog = open();
  expect(dialog.nodeMore.active).toBe(true);
  const { x, y } = stage.centreOf(dialog.nodeItems);
  stage.drag(x, y, x, y + 300);
  stage.run(1);
  expect(dialog.nodeMore.active).toBe(false);
});

test('the last one used takes its options along and leaves its name', () => {
  mgrBag.addItemAmount(20, 2, '');
  const dialog = open();
  stage.tapNode(cellsOf(dialog)[0]);
  expect(cellsOf(dialog)[0].nodeSelect2.active).toBe(true);
  expect([dialog.labelName.text, dialog.labelDesc.text]).toEqual(['item20', '暂未配置']);
  expect(dialog.nodeMore.active).toBe(false);
  const tip = vi.spyOn(mgrTip, 'showMsgTip');
  stage.tapText('使用');
  expect(held(dialog)).toEqual([[20, '1']]);
  // The phrase after the name is drawn at random, so only the name and one more character are
  // matched.
  expect(tip.mock.lastCall?.[0]).toMatch(/^item20./);
  stage.tapText('使用');
  expect([held(dialog), dialog.nodeOptions.active, dialog.nodeInfo.active]).toEqual([[], false, true]);
});

test('a third option finds no button', () => {
  mgrBag.addItemAmount(21, 3, '');
  const dialog = open();
  registerView('vStoneCutDialog', DialogBase);
  // Replaced after the bag is open: from here on a dialog is asked for, but none is opened.
  const cut = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
  stage.tapNode(cellsOf(dialog)[0]);
  expect(options(dialog)).toEqual(['切石头', '扔全部', '使用']);
  // 104 * 3 + 30: the width counts the third option as well.
  expect(dialog.nodeOptions.width).toBe(342);
  stage.tapText('切石头');
  expect(cut).toHaveBeenCalledWith('vStoneCutDialog', {
    itemId: 21,
    price: undefined,
    fOnDialogClose: expect.any(Function),
  });
  stage.tapText('扔全部');
  expect(mgrBag.getItemAmount(21)).toBe(0);
});

test('wearing closes the bag and is turned round the next time', () => {
  for (const id of [30, 31, 32]) mgrBag.addItemAmount(id, 1, '');
  let dialog = open();
  stage.tapNode(cellsOf(dialog)[0]);
  stage.tapText('穿戴');
  expect([DialogBase.hasDialogExists(), mgrGame.getCurHeadwearId()]).toEqual([false, 30]);
  dialog = open();
  // Reads the dialog variable at the time of the call, so it works on the bag that was opened
  // last.
  const optionsOf = (index: number) => {
    stage.tapNode(cellsOf(dialog)[index]);
    return options(dialog);
  };
  expect([optionsOf(0), optionsOf(1)]).toEqual([['脱下'], ['更换']]);
  // With emote 31 on, its own cell offers only the way back, while the cell of item 32 offers
  // both.
  mgrEmote.setEmoteId(31);
  expect([optionsOf(1), optionsOf(2)]).toEqual([['还原'], ['还原', '更换']]);
});

test('as a gift only what she likes can be chosen', () => {
  for (const id of [20, 22]) mgrBag.addItemAmount(id, 1, '');
  vi.spyOn(mgrLove, 'isGiftCanSend').mockImplementation((_npcId, itemId) => itemId === 22);
  vi.spyOn(mgrLove, 'sendNpcGift').mockReturnValue({ nextStoryId: 8, favorabilityValue: 5, bHappy: true });
  const start = vi.spyOn(mgrLove, 'startLoveEvent');
  const like = vi.spyOn(mgrNpc, 'addFavorability');
  // The story ends at once, so that what follows it can be checked right after the tap.
  const story = vi.spyOn(GameProxy, 'playStory').mockImplementation((_id, _content, _options, end) => {
    end?.(1);
    return null;
  });
  const send = vi.spyOn(MsgHandler, 'sendMsg');
  const dialog = open({ loverNpcId: 7 });
  stage.tapNode(cellsOf(dialog)[0]);
  expect([dialog.nodeInfo.active, cellsOf(dialog)[0].spriteIcon.node.color]).toEqual([false, 0x3c3c3c]);
  stage.tapNode(cellsOf(dialog)[1]);
  stage.tapText('赠送给她');
  expect(DialogBase.hasDialogExists()).toBe(false);
  expect(story.mock.calls[0][0]).toBe(8);
  expect([like.mock.calls, start.mock.calls]).toEqual([[[7, 5]], [[7, 3]]]);
  expect(send).toHaveBeenCalledWith('MSG_NPC_PLAY_ANIM', { npcId: 7, anim: 'happy' });
});
