/*
 * Opens each result dialog on a stage with a hand-stepped clock and checks how it takes taps.
 * Every case opens the same view three times: to find where the answer button will be, to hammer
 * on that spot, and to tap twice with pauses. The tables are chosen so that each dialog has a
 * known text to show.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import fish_db from '../../../content/tables/fish_db';
import configs from '../../../content/tables/package_check_base_config_db';
import type { TestStage } from '../../engine/test/TestStage';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../zbframework/test/openTestScreen';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { registerComponents } from '../registerComponents';
import { luckTables } from '../test/luckTables';
import { startTestGame } from '../test/startTestGame';

const balls = { rewardBallNums: [1, 2, 3, 4, 5], selectedBallNums: [1, 2, 3, 4, 6], rewardMoney: 4321, rewardNum: 4 };
const nothing = () => {};
const song = { bSuc: true, rewardScore: 4321, cbGoOn: nothing, cbReStart: nothing, cbClose: nothing };
/**
 * With a single row in the pool, a draw from it has just one possible outcome.
 */
const box = { 1: { id: 1, group: 1, weight: 1, itemId: 2, amount: 4321 } };

/** each result with what it has to say, and its way out */
const RESULTS: [view: string, context: object, said: string, answer: string][] = [
  ['vLotteryShakeBallResultDialog', balls, '4321', '确定'],
  ['vPackageCheckResultDialog', { fine: 3, wages: 4324 }, '4321', '确定'],
  ['vChorusResultDialog', song, '4321', '确 定'],
  ['vInertialRewardDialog', {}, '4321', '确 定'],
  ['vContainerResultDialog', { resultItemIds: [3002], bMySelfBid: false, dealPrice: 0 }, '2', '好的'],
  ['vFishSuccessfulDialog', { fishId: 6114, weight: 18.62 }, '18.62 kg', '确 定'],
  ['vGetItem10Dialog', { itemInfos: [[2, 4321]] }, 'x4321', '确 定'],
];

let stage: TestStage;

beforeAll(() => loadTemplates(...RESULTS.map(([view]) => `dialog/${view}`)));
beforeEach(() => {
  const prices = { 3002: { id: 3002, sellPrice: 2 } };
  const tables = { fish_db, package_check_base_config_db: configs, inertial_click_reward_pool: box };
  // The later key wins, so the single price of 2 replaces the real price table and item 3002 is
  // worth the expected '2'.
  startTestGame({ ...luckTables, ...tables, supermarket_sell_db: prices });
  stage = openTestScreen();
  registerComponents();
});
afterEach(() => {
  // Dialogs are closed before the check, so errors raised while closing count too.
  DialogBase.destroyAll();
  expect(stage.host.errors()).toEqual([]);
});

test.each(RESULTS)('%s: a rushing finger is no answer, a tap ends the show, the next one closes', (...result) => {
  const [view, context, said, answer] = result;
  const open = () => mgrDirector.openDialog(view, { ...context });
  const isOpen = () => DialogBase.CUR_VIEWS[view] !== undefined;

  // where the answer is going to be
  open();
  stage.run(5);
  const place = stage.centreOf(stage.findText(answer)!);
  DialogBase.destroyAll();

  open();
  // Eight taps 0.05 seconds apart span 0.35 seconds, but ResultShow measures the pause since the
  // last tap, which never gets beyond its RUSH of 0.35.
  for (let i = 0; i < 8; i++) {
    stage.tap(place.x, place.y);
    stage.run(0.05);
  }
  expect(isOpen()).toBe(true);
  DialogBase.destroyAll();

  open();
  // Just over RUSH, so this tap counts as deliberate and ends the show without answering.
  stage.run(0.36);
  stage.tap(place.x, place.y);
  expect([isOpen(), stage.texts().includes(said)]).toEqual([true, true]);
  // The buttons pop up and the cover goes within 0.2 seconds; after 0.3 the tap reaches the
  // button.
  stage.run(0.3);
  stage.tap(place.x, place.y);
  stage.run(1);
  expect(isOpen()).toBe(false);
});
