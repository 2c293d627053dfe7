import { afterEach, beforeEach, expect, test } from 'vitest';
import { assets, Label, SceneNode } from '../../engine';
import { jsx } from '../../engine/jsx-runtime';
import type { TestStage } from '../../engine/test/TestStage';
import { ReuseLayouterVBox } from '../component/ReuseLayouters';
import { ScleableButton } from '../component/ScleableButton';
import { mgrDirector } from '../manager/mgrDirector';
import { openTestScreen } from '../test/openTestScreen';
import { DialogBase } from './DialogBase';
import { fillWithViews } from './fillWithViews';
import { Tabs } from './Tabs';
import { ViewBase } from './ViewBase';
import { withNodes } from './withNodes';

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
    this.tabs = new Tabs(this, [{ button: this.buttonTab1 }, { button: this.buttonTab2, page: this.nodePage2 }]);
    this.tabs.choose(0);
  }
}

let stage: TestStage;
let shop: vShop;

beforeEach(() => {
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
  const close = shop._buildNodeMapping(shop).get('CC_buttonClose');
  stage.tapNode(close!);
  expect(shop.bClosing).toBe(true);
});
