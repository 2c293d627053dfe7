/*
 * Exercises the view helpers on a test stage, with simulated touches and time that moves on only
 * when a test runs it. Before each test a new stage is opened, two templates are stored and a shop
 * dialog is built from them; `stage` and `shop` hold these for the test, and the scene is removed
 * afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { assets, Label, SceneNode } from '../../engine';
import { jsx } from '../../engine/jsx-runtime';
import type { TestStage } from '../../engine/test/TestStage';
import { ReuseLayouterVBox } from '../component/ReuseLayouters';
import { ReusePageView } from '../component/ReusePageView';
import { ScleableButton } from '../component/ScleableButton';
import { mgrDirector } from '../manager/mgrDirector';
import { openTestScreen } from '../test/openTestScreen';
import { actionFloat } from '../utils/ActionFloat';
import { DialogBase } from './DialogBase';
import { FSMDialogBase } from './FSMViews';
import { fillWithViews } from './fillWithViews';
import { Tabs } from './Tabs';
import { ViewBase } from './ViewBase';
import { withNodes } from './withNodes';

/**
 * At 80 by 60, a finger leaves the button once it is more than 40 to the side of its centre. The
 * tab test reads the `on` child to see which tab is chosen.
 */
const button = (name: string, x: number, y: number) =>
  jsx('node', {
    name,
    x,
    y,
    width: 80,
    height: 60,
    use: { ScleableButton: {} },
    children: [jsx('node', { name: 'on', active: false }), jsx('node', { name: 'off' })],
  });

const Row = withNodes(ViewBase, 'node/vRow', { CC_labelName: Label, CC_LRB_buttonRow: ScleableButton });

class vRow extends Row {
  chosen = '';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The label is read at the tap, so `chosen` is the entry that the cell shows at that moment.
    this.onTap(this.buttonRow, () => {
      this.chosen = this.labelName.text;
    });
  }
}

const Shop = withNodes(DialogBase, 'dialog/vShop', {
  CC_nodeRows: SceneNode,
  CC_buttonTab1: ScleableButton,
  CC_buttonTab2: ScleableButton,
  CC_nodePage2: SceneNode,
});

class vShop extends Shop {
  rows: vRow[] = [];
  tabs!: Tabs;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Two cells of 60 take 120 of the holder's 200, so both entries are in view without scrolling.
    // `rows` gains one view per created cell, not per entry.
    fillWithViews(this.nodeRows, {
      layouter: new ReuseLayouterVBox().setCellSize(200, 60),
      create: () => {
        const row = new vRow();
        this.rows.push(row);
        return row;
      },
      show: (row, name: string) => {
        row.labelName.text = name;
      },
    }).setDatas(['tea', 'rice']);
    // The first tab has no page of its own; choosing it just hides the page of the second.
    this.tabs = new Tabs(this, [{ button: this.buttonTab1 }, { button: this.buttonTab2, page: this.nodePage2 }]);
    this.tabs.choose(0);
  }
}

let stage: TestStage;
let shop: vShop;

beforeEach(() => {
  // The order matters: the templates must be stored before the dialog opens, since the tests read
  // its rows and nodes straight away, without running the stage first.
  stage = openTestScreen();
  assets.put(
    'view/node/vRow',
    'template',
    jsx('node', { children: [jsx('label', { name: 'CC_labelName' }), button('CC_LRB_buttonRow', 0, 0)] }),
  );
  assets.put(
    'view/dialog/vShop',
    'template',
    jsx('node', {
      children: [
        jsx('node', { name: 'CC_nodeRows', width: 200, height: 200 }),
        button('CC_buttonTab1', -100, 300),
        button('CC_buttonTab2', 100, 300),
        button('CC_buttonClose', 200, 400),
        jsx('node', { name: 'CC_nodePage2' }),
      ],
    }),
  );
  shop = new vShop({ bImmediately: true });
  shop.openDialog();
});
afterEach(() => mgrDirector.removeCurScene());

test('a list shows its entries, and a finger that slides off a button has not tapped it', () => {
  expect(shop.rows.map(({ labelName }) => labelName.text)).toEqual(['tea', 'rice']);
  const { x, y } = stage.centreOf(shop.rows[1].buttonRow.node);
  // Ends 60 to the right of the centre, past the button's half width of 40, so the release counts
  // as outside.
  stage.drag(x, y, x + 60, y);
  expect(shop.rows[1].chosen).toBe('');
  stage.tapNode(shop.rows[0].buttonRow.node);
  expect(shop.rows.map(({ chosen }) => chosen)).toEqual(['tea', '']);
});

test('one tab is chosen, and its page is the one that is seen', () => {
  const shown = () => [shop.buttonTab1, shop.buttonTab2].map(({ node }) => node.getChildByName('on')?.active);
  expect([shown(), shop.nodePage2.active]).toEqual([[true, false], false]);
  stage.tapNode(shop.buttonTab2.node);
  expect([shown(), shop.nodePage2.active]).toEqual([[false, true], true]);
});

test("a panel's close button needs no word from its dialog", () => {
  // `CC_buttonClose` is in the template but not among the nodes that `Shop` declares, so there is
  // no property for it and the test looks it up by name.
  const close = shop._buildNodeMapping(shop).get('CC_buttonClose');
  stage.tapNode(close!);
  expect(shop.bClosing).toBe(true);
});

test('pages come to rest as a whole', () => {
  const pages = new ReusePageView<number>(300, 200);
  mgrDirector.getRoot().addChild(pages, 5000);
  pages.setDatas([1, 2, 3]);
  const { x, y } = stage.centreOf(pages);
  // The finger travels 190 to the left, more than half of the page width of 300. The three seconds
  // after it let the movement settle, and a remainder of 0 means that no page is left cut in two.
  stage.drag(x + 100, y, x - 90, y);
  stage.run(3);
  expect([pages.curPage, pages.scrollView.offset.x % 300]).toEqual([expect.any(Number), 0]);
  expect(pages.curPage).toBeGreaterThan(0);
  pages.destroy();
});

test("a dialog's states follow one another while it is open", () => {
  const steps: string[] = [];
  class Night extends FSMDialogBase {
    override onResourceLoaded(): void {
      super.onResourceLoaded();
      // State 1 asks for its successor while it is being entered, and must still be left properly
      // before 2 begins.
      this.fsm.setStates({
        1: { enter: () => this.fsm.setNextState(2), leave: () => steps.push('left 1') },
        2: { enter: () => steps.push('entered 2'), execute: () => steps.push('2') },
      });
      this.fsm.setNextState(1);
    }
  }
  const night = new Night();
  night.openDialog();
  // The expected list depends on this count: three frames give `execute` of state 2 two turns.
  for (let i = 0; i < 3; i++) stage.run(1 / 60);
  expect(steps).toEqual(['left 1', 'entered 2', '2', '2']);
});

test('a counted number reaches its end exactly', () => {
  const values: number[] = [];
  shop.run(actionFloat(0.1, 5, 10, (value) => values.push(value)));
  // Runs for twice the action's duration, so it is surely over; the last value must be 10 itself,
  // not one just short of it or beyond.
  stage.run(0.2);
  expect(values.at(-1)).toBe(10);
  // Sorting a copy keeps the recorded order intact for the comparison.
  expect(values).toEqual([...values].sort((a, b) => a - b));
  expect(values[0]).toBeGreaterThan(5);
});

test('a picture fits into its frame without being bent', () => {
  // The width allows 100 / 200 = 0.5 and the height 100 / 50 = 2; the smaller one is used for both
  // axes.
  expect(shop.calSpriteNodeScale({ width: 200, height: 50 }, { width: 100, height: 100 })).toEqual({ x: 0.5, y: 0.5 });
});
