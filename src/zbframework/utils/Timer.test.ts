/*
 * Drives `Timer` with a clock that the tests push forward in milliseconds, while spans are given
 * in seconds. One shared counter records the calls, and `timerCount` shows whether an interval was
 * left behind.
 */
import { beforeEach, expect, it } from 'vitest';
import { SceneNode } from '../../engine';
import { TestStage } from '../../engine/test/TestStage';
import { Timer } from './Timer';

let stage: TestStage;
let calls: number;
const count = () => {
  calls++;
};
beforeEach(() => {
  stage = new TestStage();
  calls = 0;
});

// 99 ms is just short of the 0.1 s that stands in for the span; the next 500 ms would fit several
// calls, but a one-shot makes one.
it.each([0, -1])('turns a span of %d into a tenth of a second', (span) => {
  Timer.callLater(span, count);
  stage.host.advance(99);
  expect(calls).toBe(0);
  stage.host.advance(500);
  expect(calls).toBe(1);
  expect(stage.host.timerCount).toBe(0);
});

it('ends with its node and leaves nothing on it', () => {
  const node = new SceneNode();
  stage.canvas.addChild(node);
  Timer.callLater(1, count, node);
  const short = Timer.callLater(0.1, count, node);
  stage.host.advance(500);
  // The short timer took its binding off the node when it fired, so only that of the long one
  // remains.
  expect(node.components).toHaveLength(1);
  node.destroy();
  // A started timer remembers its node, so this binds to the destroyed one again, and nothing may
  // run from it.
  short.start();
  stage.host.advance(5000);
  expect(calls).toBe(1);
  expect(stage.host.timerCount).toBe(0);
});

it('rests with its node while nobody sees the page; without one it goes on', () => {
  const node = new SceneNode();
  stage.canvas.addChild(node);
  Timer.callLater(1, count, node);
  stage.host.hidden = true;
  // Sixty ticks pass uncounted: a hidden tick is skipped, not made up for, and the timer fires at
  // the first tick after the page is seen again.
  stage.host.advance(60_000);
  expect(calls).toBe(0);
  Timer.callLater(1, count);
  stage.host.advance(1000);
  expect(calls).toBe(1);
  stage.host.hidden = false;
  stage.host.advance(1000);
  expect(calls).toBe(2);
});

it('waits until its node is active', () => {
  const node = new SceneNode();
  node.active = false;
  stage.canvas.addChild(node);
  Timer.callLoop(0.1, count, node);
  stage.host.advance(1000);
  expect(calls).toBe(0);
  // The interval begins only now, so the second spent waiting doesn't count: 1000 ms at 100 ms
  // each give exactly 10 calls.
  node.active = true;
  stage.host.advance(1000);
  expect(calls).toBe(10);
});

it('can be stopped inside its callback and started again', () => {
  const timer = Timer.callLoop(
    1,
    (self) => {
      if (self.count === 3) self.stop();
    },
    true,
  );
  stage.host.advance(10000);
  expect([timer.count, timer.isRunning()]).toEqual([3, false]);
  timer.start(true);
  expect(timer.count).toBe(0);
  stage.host.advance(1500);
  // Restarting has to drop the old interval. If it were still running, it would tick 500 ms from
  // here and the count would be 1.
  timer.start(true);
  stage.host.advance(600);
  expect(timer.count).toBe(0);
  timer.stop();
});

it('never repeats a one-shot that fails', () => {
  Timer.callLater(0.5, () => {
    calls++;
    throw new Error('broken');
  });
  // Long enough for six calls; the timer is stopped before its callback runs, so the error can't
  // keep it going.
  stage.host.advance(3000);
  expect(calls).toBe(1);
  expect(stage.host.errors()).toHaveLength(1);
});
