import { cfg } from '../../../cfg';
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

/** lets the feet keep up with the ground: each way of moving has its own pace at a speed of 100 */
export function fitSteps(skeleton: Skeleton, moveSpeed: number): void {
  const entry = cfg.get_role_move_anim_db(skeleton.animation);
  skeleton.timeScale = entry ? (moveSpeed / 100) * entry.playRatioEverHundred : 1;
}
