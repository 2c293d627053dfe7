/*
 * Drives PlayAnimationAction with a fake actor whose `playAnim` hands its callback to the test.
 */
import { expect, it, vi } from 'vitest';
import { BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';
import { PlayAnimationAction } from './PlayAnimationAction';

it('plays an animation once, and ends with it or with the tick after', () => {
  let end: (() => void) | null | undefined;
  const playAnim = vi.fn<Actor['playAnim']>((_name, _dt, _bLoop, callback) => {
    end = callback;
  });
  const action = new PlayAnimationAction({ playAnim } as unknown as Actor, 'wave', false);
  expect(action.tick(0.1)).toBe(BTResult.Running);
  // The end comes between two ticks: the next one answers Ended without asking for the animation
  // again, so the count stays at 1.
  end?.();
  expect([action.tick(0.1), playAnim.mock.calls.length]).toEqual([BTResult.Ended, 1]);
  // Here the end comes inside `playAnim` itself, and the same tick already reports it.
  playAnim.mockImplementation((_name, _dt, _bLoop, callback) => callback?.());
  expect(action.tick(0.1)).toBe(BTResult.Ended);
});
