/*
 * Plays a device whose frame time follows the chosen share, and checks where the share ends and
 * how often it changed.
 */
import { expect, test } from 'vitest';
import { Sharpness } from './Sharpness';

/** a device whose frames take `fixed` ms and `drawing` ms more at full sharpness */
function play(fixed: number, drawing: number, seconds = 60): { share: number; changes: number } {
  let changes = 0;
  const sharpness = new Sharpness(
    () => 0.4,
    () => changes++,
  );
  for (let time = 0; time < seconds; ) {
    const dt = Math.max(1 / 60, (fixed + drawing * sharpness.share ** 2) / 1000);
    sharpness.frame(dt);
    time += dt;
  }
  return { share: sharpness.share, changes };
}

// The weak chip needs 44 ms, 26.5 at a share of 0.75 and under 17 at 0.5625. The saving phone
// needs 33 at 0.75 too, so that step is taken back.
test.each([
  ['a fast device stays sharp', 4, 8, 1, 0],
  ['a weak graphics chip gets fewer pixels until it keeps up', 4, 40, 0.5625, 2],
  ['a phone that saves its battery gets its pixels back', 33, 0, 1, 2],
])('%s', (_name, fixed, drawing, share, changes) => {
  expect(play(fixed, drawing)).toEqual({ share, changes });
});
