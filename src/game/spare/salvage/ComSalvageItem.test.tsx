/*
 * Lays five overlapping squares in a row and checks which of them are dark. Contacts arise while
 * the stage runs, so each change is followed by a short run before the result is read.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../../../engine';
import { registerComponent } from '../../../engine/template/instantiate';
import { TestStage } from '../../../engine/test/TestStage';
import { ComSalvageItem } from './ComSalvageItem';

/**
 * Squares 40 wide overlap when their centres are less than 40 apart: 0 and 25 do, 25 and 50 do, 0
 * and 50 don't.
 */
const square = [
  { x: -20, y: -20 },
  { x: 20, y: -20 },
  { x: 20, y: 20 },
  { x: -20, y: 20 },
];

test('only what nothing higher covers can be taken; the covers wait for the end of a drag', () => {
  const stage = new TestStage();
  registerComponent('ComSalvageItem', ComSalvageItem);
  const things: [name: string, itemId: number, level: number, x: number][] = [
    ['item1', 1, 1, 0],
    ['item2', 2, 2, 25],
    ['item3', 3, 2, 50],
    ['item4', 0, 0, 60],
    ['stone', 5, 0, 40],
  ];
  const root = instantiate(
    <node>
      {things.map(([name, , , x]) => (
        <node name={name} x={x} use={{ PolygonCollider: { points: square }, ComSalvageItem: {} }}>
          <node name="black" />
        </node>
      ))}
    </node>,
  );
  stage.canvas.addChild(root);
  const panel = { bInDrag: false };
  // All five get their data, but only the first three are looked at. The last two have level 0 and
  // would darken items 2 and 3 if they counted; one is ignored for its id 0, the other for its
  // name.
  const [top, below, beside] = things.map(([name, itemId, level]) => {
    const item = root.findDeep(name)!.getComponent(ComSalvageItem)!;
    item.initData(itemId, level, panel);
    return item;
  });
  const dark = () => [top, below, beside].map((item) => item.nodeBlack!.active);
  stage.run(0.1);
  // Item 2 lies under item 1. Item 3 touches only item 2 of the same level, which covers nothing.
  expect(dark()).toEqual([false, true, false]);
  panel.bInDrag = true;
  top.node.x = -200;
  stage.run(0.1);
  // The cover has gone and the item can be taken at once, yet it stays dark until the drag ends.
  expect([dark()[1], below.isCanMove()]).toEqual([true, true]);
  panel.bInDrag = false;
  stage.run(0.1);
  expect(dark()).toEqual([false, false, false]);
});
