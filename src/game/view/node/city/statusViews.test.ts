/*
 * Checks the title bar and the two buff views against a small set of tables on a test stage. Each
 * test starts from a fresh game and a loaded player record, adds its views to the root and moves
 * time by hand: stage.run drives loops and updates, while mgrGameTimer sets the clock that buffs
 * run on.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { mgrShop } from '../../../manager/host/mgrShop';
import { mgrBuff } from '../../../manager/mgrBuff';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrPlayer } from '../../../manager/mgrPlayer';
import { startTestGame } from '../../../test/startTestGame';
import { vGlobalBuff } from './vGlobalBuff';
import { vGlobalBuffDetails } from './vGlobalBuffDetails';
import { vTitleBar } from './vTitleBar';

/**
 * The duration counts in hours, as 3 shows up as 03:00; -1 makes a buff that lasts all day.
 */
const buff = (id: number, duration: number) => ({
  [id]: {
    id,
    type: 1,
    addtionType: 1,
    addtionValue: 0,
    duration,
    dayDuration: 0,
    name: `buff${id}`,
    desc: '快',
    icon: '',
  },
});
/**
 * Item 2 is gold and item 4 energy: 3 of at most 5 at the start, with one more after every 300
 * seconds.
 */
const tables = {
  item_template_db: { 2: { id: 2, defaultAmount: 12345 }, 4: { id: 4, defaultAmount: 3 } },
  item_recover_db: { 4: { id: 4, mode: 1, maxAmount: 5, recoverTime: 300, recoverAmount: 1 } },
  buff_db: { ...buff(1, 3), ...buff(2, -1) },
};

let stage: TestStage;

beforeAll(() => loadTemplates('node/vTitleBar', 'node/vGlobalBuff', 'node/vGlobalBuffDetails'));
beforeEach(() => {
  vi.restoreAllMocks();
  startTestGame(tables);
  stage = openTestScreen();
  mgrPlayer.loadRecord();
});
// Views left under the root would go on into the next test.
afterEach(() => mgrDirector.getRoot().removeAllChildren());

test('the title bar follows the store and counts down to the next energy', () => {
  // Only gold can be supplied, so the energy button has to be hidden.
  vi.spyOn(mgrShop, 'canSupplyItem').mockImplementation((itemId) => itemId === 2);
  const bar = new vTitleBar({ bHideDiamond: true });
  mgrDirector.getRoot().addChild(bar);
  expect([bar.labelAmountGold.text, bar.labelAmountEnergy.text]).toEqual(['1.2万', '3/5']);
  expect([bar.buttonGold.node.active, bar.buttonEnergy.node.active]).toEqual([true, false]);
  // The hidden diamond part takes no room: energy follows gold directly, one width and the spacing
  // of 15 further on.
  expect(bar.nodeEnergy.x - bar.nodeGold.x).toBe(bar.nodeGold.width + 15);
  expect([bar.nodeGold.y, bar.nodeEnergy.y]).toEqual([0, 0]);
  // Just over a second lets the one-second loop fire once, and 300 - 1 = 299 seconds read 04:59.
  stage.run(1.05);
  expect(bar.labelCountDownEnergy.text).toBe('04:59');
  // 3 + 2 = 5 reaches the maximum, so nothing is left to count down and the next tick hides the
  // label.
  mgrPlayer.addItemAmount(4, 2, '');
  mgrPlayer.refreshRecoverItem();
  expect(bar.labelAmountEnergy.text).toBe('5/5');
  stage.run(1);
  expect(bar.labelCountDownEnergy.node.active).toBe(false);
});

test('a buff shows how much of its time is left', () => {
  mgrGameTimer.setDayAndTime(2, 36000);
  mgrBuff.addBuff(1);
  mgrBuff.addBuff(2);
  const icon = new vGlobalBuff();
  const details = new vGlobalBuffDetails();
  mgrDirector.getRoot().addChild(icon);
  mgrDirector.getRoot().addChild(details);
  details.fillData(1);
  expect([details.labelName.text, details.labelTime.text]).toEqual(['buff1', '03:00']);
  // 5400 seconds are 1.5 of the 3 hours: 01:30 remains and the progress is 1 - 1.5 / 3 = 0.5.
  mgrGameTimer.setDayAndTime(2, 36000 + 5400);
  // The details follow the clock in their own update, whereas the icon has to be filled again.
  stage.run(0.1);
  icon.fillData(1);
  expect([details.labelTime.text, icon.progressBarBuff.progress]).toEqual(['01:30', 0.5]);
  details.fillData(2);
  expect(details.labelTime.text).toBe('全天');
  expect(details.nodeBg.width).toBeGreaterThanOrEqual(196);
});
