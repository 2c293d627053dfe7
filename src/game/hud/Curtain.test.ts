/*
 * Steps the curtain by hand with a stubbed `assets.returning`, once with pictures that arrive and
 * once with pictures that never do.
 */
import { afterEach, expect, test } from 'vitest';
import { assets, SceneNode } from '../../engine';
import { Curtain } from './Curtain';

// `assets` is shared, so a stub left behind would reach the next test.
afterEach(() => {
  assets.returning = () => false;
});

test.each([
  ['when the pictures are there', 1, 1],
  ['without those that never come', 60, 2.5],
])('the curtain rises %s', (_when, arrival, rises) => {
  const node = new SceneNode('mask');
  const curtain = new Curtain(node);
  let late = 0;
  assets.returning = () => late < arrival;
  curtain.fall();
  // meanwhile the scene goes on in the dark
  for (let time = 0.1; time < 2.45; time += 0.1) expect(curtain.update(0.1)).toBe(false);
  expect([node.active, node.opacity]).toEqual([true, 255]);
  // Counts only the time in which the scene is held up.
  while (curtain.update(0.1)) late += 0.1;
  expect(late).toBeCloseTo(rises, 0);
  expect(node.active).toBe(false);
});
