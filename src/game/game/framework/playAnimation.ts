import type { Skeleton } from '../../../engine';

/**
 * Plays an animation unless it is running already: trees ask for the same one in every frame. One that has ended is
 * played again. The callback belongs to this request and never runs when something else is played before the end.
 */
export function playAnimation(
  skeleton: Skeleton | null,
  name: string,
  bLoop: boolean,
  callback?: (() => void) | null,
): void {
  if (!skeleton || !name || (skeleton.animation === name && !skeleton.finished)) return;
  skeleton.play(name, bLoop, bLoop ? undefined : (callback ?? undefined), true);
}
