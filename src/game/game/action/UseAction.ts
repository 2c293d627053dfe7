import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Plays the use animation and tells whoever asked for it. */
export class UseAction extends BTAction {
  private bPlayEnded = false;

  constructor(private readonly actor: Actor) {
    super();
  }
  override enter(): void {
    this.bPlayEnded = false;
    this.actor.playUseAnim(() => {
      this.bPlayEnded = true;
    });
  }
  override execute(): BTResult {
    return this.bPlayEnded ? BTResult.Ended : BTResult.Running;
  }
  override exit(): void {
    const callback = this.bPlayEnded ? this.database.getData<() => void>('useCallback') : null;
    this.database.setData('bUse', false);
    this.database.setData('useCallback', null);
    // it may ask for the next use at once
    callback?.();
  }
}
