import { afterEach, expect, test } from 'vitest';
import { assets, SceneNode } from '../../engine';
import { openTestScreen } from '../../zbframework/test/openTestScreen';
import { Curtain } from './Curtain';

afterEach(() => {
  assets.returning = () => false;
});

test.each([
  ['when the pictures are there', 1, 1],
  ['without those that never come', 60, 2.5],
])('the curtain rises %s', (_when, arrival, rises) => {
  const stage = openTestScreen(576, 1024);
  const node = new SceneNode('mask');
  stage.canvas.addChild(node);
  const curtain = new Curtain(node);
  let late = 0;
  assets.returning = () => late < arrival;
  curtain.fall();
  // meanwhile the scene goes on in the dark
  expect(curtain.waits(0.1)).toBe(false);
  stage.run(2.6);
  expect([node.active, node.opacity]).toEqual([true, 255]);
  while (curtain.waits(0.1)) late += 0.1;
  expect(late).toBeCloseTo(rises, 0);
  expect(node.active).toBe(false);
});
