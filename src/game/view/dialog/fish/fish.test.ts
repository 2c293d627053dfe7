/*
 * Tests the fish stall, the fish book and the photo of a catch by tapping texts on a test stage,
 * letting time run and reading the labels. Before each test the game starts anew with fixed prices
 * and an empty purse, so no test depends on another. The helpers below put fish into the bag, open
 * a dialog and look up nodes. The last test needs no dialog: it starts a game with further tables
 * and looks at which fish can be drawn at all.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import fish_db from '../../../../../content/tables/fish_db';
import fish_random_pool_db from '../../../../../content/tables/fish_random_pool_db';
import fishing_waters_db from '../../../../../content/tables/fishing_waters_db';
import items from '../../../../../content/tables/item_template_db';
import sea_food_market from '../../../../../content/tables/sea_food_market';
import { Label, type SceneNode } from '../../../../engine';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { Tools } from '../../../../zbframework/utils/Tools';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrFishing } from '../../../manager/mgrFishing';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrTask } from '../../../manager/mgrTask';
import { startTestGame } from '../../../test/startTestGame';
import { vFishIllustrateDialog } from './vFishIllustrateDialog';
import { vFishSuccessfulDialog } from './vFishSuccessfulDialog';
import { vSeaFoodSupermarketDialog } from './vSeaFoodSupermarketDialog';

const GOLD = 2;
const CRUCIAN = 6101;
const CARP = 6103;
const PUFFER = 6107;
const STALL = 1;
/**
 * The loop in the last test stops before this day, so day 50 is the last one tried.
 */
const LAST_FERRY = 51;

/**
 * Replaced before each test; the helpers read it when called, so they work only inside a test.
 */
let stage: TestStage;

beforeAll(() =>
  loadTemplates(
    'dialog/vSeaFoodSupermarketDialog',
    'dialog/vFishIllustrateDialog',
    'dialog/vFishSuccessfulDialog',
    'node/vSeaFoodFishItem',
    'node/vFishOnIce',
    'node/vIlluFishItem',
  ),
);
beforeEach(() => {
  // Spies of an earlier test would otherwise go on counting or replacing calls.
  vi.restoreAllMocks();
  const quote = (fishId: number, todayPrice: number) => ({ fishId, lastPrice: todayPrice, todayPrice });
  startTestGame({ item_template_db: items, fish_db, sea_food_market }, { mgrGameTimer: { curRecord: { day: 4 } } });
  // Prices are per kilogram. The expected sums below are worked out from 40 and 25.5.
  const quotes = { [CRUCIAN]: quote(CRUCIAN, 40), [CARP]: quote(CARP, 25.5) };
  const fishPurchaseShops = { [STALL]: { lastUpdateTime: mgrGameTimer.getCurTime(), fishDatas: quotes } };
  // The record has to be in place before loadRecord reads it.
  mgrGameTimer.setData('mgrFishing', { fishPurchaseShops });
  mgrFishing.loadRecord();
  mgrFishing.loadDefaultFishPurchaseShops();
  stage = openTestScreen();
  // Dialogs are opened by name, so each class is registered under the name the tests use.
  const views = { vSeaFoodSupermarketDialog, vFishIllustrateDialog, vFishSuccessfulDialog };
  for (const [name, view] of Object.entries(views)) registerView(name, view);
  // Takes away whatever gold the new game gave, so that the balance after a sale is exactly what
  // the stall paid.
  mgrBag.addItemAmount(GOLD, -mgrBag.getItemAmount(GOLD), '');
});
afterEach(() => mgrDirector.removeCurScene());

/**
 * Only kind and weight differ between the tests; the weight is the last argument.
 */
const fish = (id: number, weight: number) => mgrBag.addItemAmount(id, 1, '', false, 0, 4, 7, null, weight);
const node = (name: string) => stage.root.findDeep(name)!;
const text = (name: string) => stage.texts(node(name))[0];
function open(name: string, context = {}): void {
  mgrDirector.openDialog(name, context);
  // One second lets the opening finish before anything is tapped or read.
  stage.run(1);
}

test('the stall pays by weight and takes exactly the fish on the ice', () => {
  const task = vi.spyOn(mgrTask, 'commitData');
  // Three of one kind with different weights show whether the sale removes the very fish chosen or
  // just any of that kind.
  for (const weight of [1.25, 0.8, 2]) fish(CRUCIAN, weight);
  fish(CARP, 0.6);
  fish(PUFFER, 1);
  open('vSeaFoodSupermarketDialog', { shopId: STALL });
  stage.tapText('出 售');
  // The last of these is the puffer, which this stall refuses, so only two fish are counted.
  for (const weight of ['1.25 kg', '0.60 kg', '1.00 kg']) stage.tapText(weight);
  stage.run(2);
  // puffers stand on the other list
  expect([text('CC_labelAmount'), text('CC_labelTotalPrice')]).toEqual(['共 2 条', '65.3']);
  // 1.25 kg at 40 make 50.0, and 0.6 kg at 25.5 make 15.3, together the 65.3 above.
  expect(['50.0', '15.3'].every((price) => stage.findText(price))).toBe(true);
  expect(text('CC_labelBubble')).toBe('“稀罕河鲜”收这个。');
  stage.tapText('出 售');
  stage.run(1);
  // The payment is rounded up to whole gold: 65.3 becomes 66, where ordinary rounding would give
  // 65.
  expect([mgrBag.getItemAmount(GOLD), text('CC_labelBubble')]).toEqual([66, '好鱼！算你66块整！']);
  expect(mgrBag.getItems(CRUCIAN).flatMap(({ weight }) => weight ?? [])).toEqual([0.8, 2]);
  expect([mgrBag.getItemAmount(CARP), mgrBag.getItemAmount(PUFFER)]).toEqual([0, 1]);
  // One sale sends one message, although two fish were sold.
  expect(task.mock.calls.filter(([name]) => name === 'MSG_SELL_FISH')).toHaveLength(1);
  expect(stage.findText('0.80 kg')).toBeTruthy();
});

// Runs once for each row of the table, with the row's id in the test's name.
test.each(Object.values(sea_food_market))(
  'the board of list $id names every fish in full',
  ({ id, willBuyFishIds }) => {
    open('vSeaFoodSupermarketDialog', { shopId: id });
    const names = willBuyFishIds.map((fishId) => fish_db[fishId].name);
    // Compares the first line as it was laid out, not the text that was set, so a name that is cut
    // off or wrapped fails.
    const seen = names.map((name) => stage.findText(name)?.getComponent(Label)?.lines[0].text);
    expect(seen).toEqual(names);
  },
);

test('a fish on the ice goes back into the basket', () => {
  fish(CRUCIAN, 0.5);
  open('vSeaFoodSupermarketDialog', { shopId: STALL });
  stage.tapText('0.50 kg');
  stage.run(1);
  // On the ice a fish shows no weight, so the missing text means that it has left the basket.
  expect(stage.findText('0.50 kg')).toBeNull();
  stage.tapNode(node('CC_buttonFish'));
  stage.run(1);
  // Both are needed: the count is back to 0, and the fish is listed in the basket again.
  expect([text('CC_labelAmount'), Boolean(stage.findText('0.50 kg'))]).toEqual(['共 0 条', true]);
});

test('the book knows whom the player has met, and keeps the others to itself', () => {
  fish(CARP, 1);
  open('vFishIllustrateDialog');
  // Getting the carp into the bag is enough for the book to count it as met.
  expect(text('CC_labelCount')).toBe(`1 / ${Object.keys(fish_db).length}`);
  expect(stage.findText('上游，\n喜欢早晨')).toBeTruthy();
  // the first of them: the last may lie below the page
  const unknown: SceneNode[] = [];
  node('CC_nodeList').walk((cell) => {
    if (cell.getComponent(Label)?.text === '未遇见') unknown.push(cell);
  });
  // The page of an unmet fish must give away neither name nor description; both appear as question
  // marks.
  stage.tapNode(unknown[0]);
  stage.run(0.5);
  expect([Boolean(stage.findText('????')), Boolean(stage.findText('?'.repeat(25)))]).toEqual([true, true]);
});

test('the photo counts up to the weight; its stamp tells the size', () => {
  open('vFishSuccessfulDialog', { fishId: 6114, weight: 18.62 });
  // Read one second after opening, when the counting has already reached the full weight.
  expect([text('CC_labelWeight'), node('CC_nodeWeightWeight').active]).toEqual(['18.62 kg', true]);
  stage.run(0.5);
  // Closes the first photo, so that the lookups by name below find the nodes of the second.
  stage.tapText('确 定');
  stage.run(1);
  open('vFishSuccessfulDialog', { fishId: 6114, weight: 5 });
  // Checks all three stamps, since exactly one may be visible.
  expect(['Low', 'Middle', 'Weight'].map((size) => node(`CC_nodeWeight${size}`).active)).toEqual([true, false, false]);
});

test('every kind in the book bites before the last ferry sails', () => {
  // Starts over because the game from beforeEach lacks the tables of waters and random pools.
  startTestGame({ item_template_db: items, fish_db, fish_random_pool_db, fishing_waters_db });
  // The draw is replaced to record its candidates. That makes the test independent of luck: it
  // asks what could bite, not what did.
  const draw = vi.spyOn(Tools, 'RoundTableProbability').mockReturnValue(undefined);
  // Days 1 to 50, each in the morning, at noon and in the evening, so that fish bound to a day or
  // an hour get their chance.
  for (let day = 1; day < LAST_FERRY; day++)
    for (const hour of [7, 12, 20]) {
      mgrGameTimer.setDayAndTime(day, hour * 3600);
      for (const { id } of Object.values(fishing_waters_db)) mgrFishing.drawFish(id);
    }
  // Gathers the candidates of all draws; a set, because most kinds may turn up many times.
  const biting = new Set(
    draw.mock.calls.flatMap(([candidates]) => (candidates as { fishId: number }[]).map(({ fishId }) => fishId)),
  );
  // Lists the names of the kinds that never came up, so a failure tells at once which fish cannot
  // be caught.
  expect(Object.values(fish_db).flatMap(({ id, name }) => (biting.has(id) ? [] : [name]))).toEqual([]);
});
