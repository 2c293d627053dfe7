/*
 * Plays through the market dialogs as a user would: it opens them on a test stage with the real
 * shelves and prices, taps and drags, and then checks labels, gold and goods. Each test starts
 * from a fresh game with 1000 gold, and the shared stage and list of tips are replaced before it.
 * Time is moved on by running the stage, so a test chooses the pauses between taps itself, which
 * the tests on hurried tapping depend on.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import items from '../../../../../content/tables/item_template_db';
import supermarket_sell_db from '../../../../../content/tables/supermarket_sell_db';
import supermarket_shop_db from '../../../../../content/tables/supermarket_shop_db';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrSuperMarket } from '../../../manager/mgrSuperMarket';
import { startTestGame } from '../../../test/startTestGame';
import { vBeggarSellDialog } from './vBeggarSellDialog';
import { vSuperMarketDialog } from './vSuperMarketDialog';
import { vSupermarketSelectAmountDialog } from './vSupermarketSelectAmountDialog';
import { vSupermarketSellDialog } from './vSupermarketSellDialog';

const GOLD = 2;
const SEEDS = 2073;
const SEEDS_ON_SHELF = 4;
const BOWL = 3012;
const { basePrice: SEEDS_COST } = supermarket_shop_db[SEEDS_ON_SHELF];
const { sellPrice: BOWL_BRINGS } = supermarket_sell_db[BOWL];
/**
 * A table of one row made up for the tests; item 102 brings half a coin, which also shows that
 * fractions of gold are kept.
 */
const beggar_sell_db = { 102: { id: 102, sellPrice: 0.5 } };

let stage: TestStage;
let said: string[];

beforeAll(() =>
  loadTemplates(
    'dialog/vSuperMarketDialog',
    'dialog/vSupermarketSelectAmountDialog',
    'dialog/vSupermarketSellDialog',
    'dialog/vBeggarSellDialog',
    'node/vSupermarketFoodItem',
    'node/vSupermarketSellItem',
  ),
);
beforeEach(() => {
  vi.restoreAllMocks();
  startTestGame({ item_template_db: items, supermarket_shop_db, supermarket_sell_db, beggar_sell_db });
  stage = openTestScreen();
  const views = { vSuperMarketDialog, vSupermarketSelectAmountDialog, vSupermarketSellDialog, vBeggarSellDialog };
  for (const [name, view] of Object.entries(views)) registerView(name, view);
  // Adds the difference to 1000 rather than 1000 itself, so the purse doesn't depend on what a new
  // game starts with.
  mgrBag.addItemAmount(GOLD, 1000 - mgrBag.getItemAmount(GOLD), '');
  said = [];
  // Tips are caught here instead of being shown, so a test can compare their texts and order.
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void said.push(text));
});
afterEach(() => mgrDirector.removeCurScene());

function open(name: string): void {
  mgrDirector.openDialog(name);
  stage.run(1);
}
const node = (name: string) => stage.root.findDeep(name)!;
/**
 * The half second after the tap gives dialogs time to open or close; tests that need finer timing
 * call the stage directly.
 */
const tap = (name: string) => {
  stage.tapNode(node(name));
  stage.run(0.5);
};
const text = (name: string) => stage.texts(node(name))[0];

test('a bag of seeds: choose, slide, pay, and the shelf has that many fewer', () => {
  open('vSuperMarketDialog');
  stage.tapText('种子');
  stage.run(0.5);
  expect([text('CC_labelAmount'), text('CC_labelMin'), text('CC_labelMax')]).toEqual(['1', '1', '10']);
  // also at the lower end a finger takes the knob by its edge
  const { x, y } = stage.centreOf(node('CC_nodeSlider'));
  // The pull goes far past the track's end and is clamped there, which gives the full 10.
  stage.drag(x - 30, y, x + 400, y);
  const total = `总价:${(10 * SEEDS_COST).toFixed(2)}`;
  expect([text('CC_labelAmount'), Boolean(stage.findText(total))]).toEqual(['10', true]);
  tap('CC_buttonLeft');
  tap('CC_buttonOk');
  // Pulled out of the manager the method would lose its this, hence the call with mgrSuperMarket.
  const { getShopItemRestNum } = mgrSuperMarket;
  const rest = getShopItemRestNum.call(mgrSuperMarket, SEEDS_ON_SHELF);
  expect([mgrBag.getItemAmount(SEEDS), mgrBag.getItemAmount(GOLD), rest]).toEqual([9, 1000 - 9 * SEEDS_COST, 1]);
  expect(stage.findText('仅剩1')).toBeTruthy();
  // one is left: there is nothing to choose
  stage.tapText('种子');
  stage.run(0.5);
  tap('CC_buttonRight');
  // The tap on the right arrow must change nothing here: with one piece left the knob stays at its
  // resting place, 120.
  expect([text('CC_labelAmount'), node('CC_nodeSlider').x]).toEqual(['1', 120]);
  tap('CC_buttonOk');
  stage.tapText('种子');
  expect(said).toEqual(['购买成功！', '购买成功！', '该商品今天已经售罄了，明天再来吧']);
});

test.each([0.25, 0.4, 0.5])(
  'a finger that goes on tapping every %s s buys what it has chosen, and nothing behind it',
  (pause) => {
    mgrBag.addItemAmount(GOLD, 9000, '');
    // The gold left after a single bag: however many taps follow, just one purchase may go
    // through.
    const bought = mgrBag.getItemAmount(GOLD) - SEEDS_COST;
    open('vSuperMarketDialog');
    stage.tapText('种子');
    stage.run(0.5);
    const button = stage.centreOf(node('CC_buttonOk'));
    const hurry = (seconds: number) => {
      // One tap for each pause begun: 2.5 s at 0.4 s make seven taps, and 2 * pause makes two.
      for (let left = seconds; left > 0; left -= pause) {
        stage.tap(button.x, button.y);
        stage.run(pause);
      }
    };
    hurry(2.5);
    // the next good has been asked for by now, and not paid
    expect([mgrBag.getItemAmount(GOLD), Boolean(stage.findText('购买数量:'))]).toEqual([bought, true]);
    // whoever looks up first means what lies there
    stage.run(0.8);
    tap('CC_buttonOk');
    const left = mgrBag.getItemAmount(GOLD);
    expect(left).toBeLessThan(bought);
    stage.run(0.8);
    // the second of two quick taps on a good doesn't pay either
    hurry(2 * pause);
    expect([mgrBag.getItemAmount(GOLD), Boolean(stage.findText('购买数量:'))]).toEqual([left, true]);
    stage.run(0.8);
    tap('CC_buttonOk');
    const rest = mgrBag.getItemAmount(GOLD);
    // and at another place nobody waits longer than it takes to see the price
    stage.tapText('种子');
    stage.run(0.3);
    tap('CC_buttonOk');
    // The press before this came 0.3 s after the good was tapped and must not pay. The helper then
    // ran 0.5 s, and with the 0.1 s below the next press falls at about 0.9 s.
    expect(mgrBag.getItemAmount(GOLD)).toBe(rest);
    stage.run(0.1);
    tap('CC_buttonOk');
    expect(mgrBag.getItemAmount(GOLD)).toBe(rest - SEEDS_COST);
  },
);

test.each([0.4, 0.5, 0.6])(
  'whoever taps every %s s gets one good after the other, also after two taps on 确定',
  (pause) => {
    mgrBag.addItemAmount(GOLD, 1e6, '');
    open('vSuperMarketDialog');
    const tapEvery = (x: number, y: number, taps = 1) => {
      for (let i = 0; i < taps; i++) stage.tap(x, y);
      stage.run(pause);
    };
    const names = ['种子', '消毒液', '除菌棉布', '简易净水器', '书籍（礼仪）', '书籍（音乐）'];
    const goods = Object.values(supermarket_shop_db);
    const prices = names.map((name) => goods.find((good) => good.name === name)?.basePrice);
    const paid = Array.from({ length: 12 }, (_, i) => {
      const before = mgrBag.getItemAmount(GOLD);
      const good = stage.centreOf(stage.findText(names[i % names.length])!);
      tapEvery(good.x, good.y);
      const button = stage.centreOf(node('CC_buttonOk'));
      // Odd rounds tap 确定 twice, which falls on the second, fourth and sixth good; the extra tap
      // must neither pay again nor keep the next good from being bought.
      tapEvery(button.x, button.y, 1 + (i % 2));
      return before - mgrBag.getItemAmount(GOLD);
    });
    expect(paid).toEqual([...prices, ...prices]);
  },
);

test('the arrows turn the shelves', () => {
  open('vSuperMarketDialog');
  // Next arrow, previous arrow, and whether a good from the last shelf is in view.
  const seen = () => [node('CC_buttonNext').active, node('CC_buttonPrev').active, Boolean(stage.findText('黑胶唱片'))];
  expect(seen()).toEqual([true, false, false]);
  const { y } = node('CC_nodeListFood1');
  tap('CC_buttonNext');
  expect(seen()).toEqual([true, true, false]);
  tap('CC_buttonNext');
  expect(seen()).toEqual([false, true, true]);
  // however fast they are
  for (const name of ['CC_buttonPrev', 'CC_buttonPrev']) {
    stage.tapNode(node(name));
    stage.run(0.05);
  }
  stage.run(0.5);
  // The height is compared too, since a turn that interrupts another must not leave the shelf
  // shifted.
  expect([...seen(), node('CC_nodeListFood1').y]).toEqual([true, false, false, y]);
});

test('one thing or all of them, each at the price on the card; nothing chosen sells nothing', () => {
  mgrBag.addItemAmount(BOWL, 7, '');
  open('vSupermarketSellDialog');
  tap('CC_buttonSellAll');
  expect([mgrBag.getItemAmount(GOLD), text('CC_labelBubble')]).toEqual([1000, '先挑一样，有几个我收几个。']);
  tap('CC_buttonItem');
  expect([text('CC_labelName'), text('CC_labelSellPrice')]).toEqual(['破碗', String(BOWL_BRINGS)]);
  tap('CC_buttonSell');
  expect([mgrBag.getItemAmount(GOLD), mgrBag.getItemAmount(BOWL)]).toEqual([1000 + BOWL_BRINGS, 6]);
  tap('CC_buttonSellAll');
  // A sale drops the choice, so selling all does nothing until the card is tapped again.
  expect([mgrBag.getItemAmount(BOWL), text('CC_labelBubble')]).toEqual([6, '还卖它？再点它一下。']);
  tap('CC_buttonItem');
  tap('CC_buttonSellAll');
  expect([mgrBag.getItemAmount(GOLD), mgrBag.getItemAmount(BOWL)]).toEqual([1000 + 7 * BOWL_BRINGS, 0]);
});

test('the man by the road buys litter alone', () => {
  mgrBag.addItemAmount(BOWL, 7, '');
  mgrBag.addItemAmount(102, 1, '');
  open('vBeggarSellDialog');
  expect(stage.findText('x7')).toBeNull();
  tap('CC_buttonItem');
  tap('CC_buttonSell');
  expect(mgrBag.getItemAmount(GOLD)).toBe(1000.5);
  // With none left, selling one and selling all both report 0 and leave the gold alone.
  expect([false, true].map((bAll) => mgrSuperMarket.sell('beggar_sell_db', 102, bAll))).toEqual([0, 0]);
  expect([mgrBag.getItemAmount(GOLD), mgrBag.getItemAmount(102)]).toEqual([1000.5, 0]);
});
