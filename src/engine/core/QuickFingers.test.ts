/*
 * Replays short series of taps and changes on a fresh stage and checks whether the last tap
 * counts. The outcome hangs on the pauses and distances, which lie close to the limits in
 * QuickFingers.
 */
import { expect, it } from 'vitest';
import { TestStage } from '../test/TestStage';
import { SceneNode } from './SceneNode';

/** seconds since the last one, and where: on two buttons, one below the other, or on a board above them */
type Tap = [pause: number, x: number, y: number];
type Step = Tap | 'change';

const tapped = (steps: Step[]) => {
  const stage = new TestStage();
  for (const [y, height] of [
    [0, 60],
    [-66, 60],
    [300, 300],
  ]) {
    const node = new SceneNode();
    node.setSize(300, height);
    node.y = y;
    node.seenAfter = 10;
    node.on('touchstart', () => {});
    stage.canvas.addChild(node);
  }
  return steps.map((step) => {
    if (step === 'change') return stage.touches.cover();
    const [pause, x, y] = step;
    stage.run(pause);
    const touch = stage.touches.start(1, 288 + x, 512 + y);
    stage.touches.end(1, 288 + x, 512 + y);
    return !touch.spent;
  });
};

/**
 * The average place trails up to 48 behind such a finger. The tap at 110 is then about 54.7 away
 * from it, just within the 55 allowed for straying.
 */
const wandering = Array.from({ length: 30 }, (_, i): Tap => [0.25, i * 7 - 100, 0]);

// In the third case the taps at 0 and 30 average 15, so -35 is 50 away and still the same place.
it.each<[string, Step[], boolean]>([
  ['goes on, however slowly it taps', [[0, 0, 0], 'change', [0.75, 0, 0]], false],
  ['goes on where it has wandered', [...wandering, 'change', [0.5, 110, 0]], false],
  ['goes on between two taps to both sides', [[0, 0, 0], [0.2, 30, 0], 'change', [0.5, -35, 0]], false],
  ['means the first again after the second', [[0, 0, 0], 'change', [0.5, 0, -66], 'change', [0.5, 0, 0]], true],
  ['has slipped if it comes back', [[0, 0, 0], 'change', [0.5, 0, -66], [0.2, 0, 0], 'change', [0.5, 0, 0]], false],
  ['may still mean the first between the two', [[0, 0, 0], 'change', [0.5, 0, -66], [0.2, 0, -30]], false],
  ['has been away on a board', [[0, 0, 0], 'change', [0.4, 0, 300], [0.2, 0, 0]], true],
])('a finger %s', (_what, steps, bMeant) => {
  expect(tapped(steps).at(-1)).toBe(bMeant);
});
