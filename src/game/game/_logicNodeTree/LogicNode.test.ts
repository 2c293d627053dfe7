/*
 * Checks how LogicNode flattens a nested subtree: `node` builds the nesting, `overlay` hangs it
 * under a root on a test stage and hands it over, and the tests call `update` on the tree and then
 * look at the scene nodes. `seen` gives the place of one point in the root's space, which has to
 * stay the same when the nesting goes.
 */
import { expect, it } from 'vitest';
import { Label, Layout, SceneNode, Sprite } from '../../../engine';
import { TestStage } from '../../../engine/test/TestStage';
import { LogicNode } from './LogicNode';

function node(name: string, values: Partial<SceneNode> = {}, ...children: SceneNode[]): SceneNode {
  const made = Object.assign(new SceneNode(name), values);
  for (const child of children) made.addChild(child);
  return made;
}

/** a point of the text, seen from the root */
const seen = (text: SceneNode, root: SceneNode) => {
  const world = text.toWorld(3, 3);
  const { x, y } = root.toLocal(world.x, world.y);
  return [Math.round(x), Math.round(y)];
};

function overlay(subtree: SceneNode): { root: SceneNode; tree: LogicNode; logic: LogicNode } {
  const stage = new TestStage();
  const root = new SceneNode('tips');
  stage.canvas.addChild(root);
  const tree = new LogicNode(root);
  root.addChild(subtree);
  return { root, tree, logic: new LogicNode(subtree, root, tree) };
}

it('lays all nodes flat under the root and keeps them where they were seen', () => {
  const text = node('text', { x: 10, y: 4 });
  text.addComponent(Label);
  const turned = node('turned', { x: 20, angle: 90, scaleX: 2, scaleY: 2, opacity: 128 }, text);
  const title = node('title', { x: 100, y: 50 }, turned);
  // Has to be measured before `overlay` takes the nesting apart; the bare parent at the origin
  // stands in for the root.
  const before = seen(text, node('', {}, title));
  const { root, tree, logic } = overlay(title);
  logic.layer = 1;
  expect(tree.update()).toBe(3);
  expect(root.children.map((child) => child.name)).toEqual(['title', 'turned', 'text']);
  expect(seen(text, root)).toEqual(before);
  // Third node counted, a label, on layer 1: 1000 + 100 + 3. The opacity 128 comes down from
  // `turned`.
  expect([text.opacity, text.zIndex]).toEqual([128, 1103]);
  logic.x += 7;
  tree.update();
  expect(seen(text, root)).toEqual([before[0] + 7, before[1]]);
  logic.active = false;
  tree.update();
  expect(text.active).toBe(false);
  logic.destroy();
  expect([root.childCount, tree.children.length]).toEqual([0, 0]);
});

it('puts the shown children of a row side by side', () => {
  const [a, hidden, b] = [node('a', { width: 40 }), node('c', { width: 99, active: false }), node('b', { width: 60 })];
  for (const child of [a, hidden, b]) child.addComponent(Sprite, { fitNode: false });
  const row = node('row', {}, a, hidden, b);
  row.addComponent(Layout);
  const { tree } = overlay(row);
  tree.update();
  // The hidden child takes no room: 40 + 5 + 60 = 105, so the row starts at -52.5, and the centres
  // lie at -52.5 + 20 and -7.5 + 30.
  expect([a.x, b.x, hidden.active]).toEqual([-32.5, 22.5, false]);
  // Hidden nodes are counted all the same: row 1, a 2, c 3, b 4.
  expect(b.zIndex).toBe(4);
});
