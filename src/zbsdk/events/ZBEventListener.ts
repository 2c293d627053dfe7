/*
 * Keeps a callback with its command and priority, and runs it so that an exception is logged
 * instead of reaching the dispatcher. Removal is only a mark here: the dispatcher skips marked
 * listeners and sweeps them out of its lists later.
 */
import { ZBLog } from '../utils/ZBLog';
import type { ZBEvent } from './ZBEvent';

export type ZBEventCallback = (event: ZBEvent) => void;

/** One registration on the command bus. */
export class ZBEventListener {
  private bNeedRemove = false;

  constructor(
    readonly type: string,
    readonly priority: number,
    readonly callback: ZBEventCallback,
    private readonly bDispatchOnce: boolean,
  ) {}

  /** Tells whether the callback ran to its end. */
  triggerCallback(event: ZBEvent): boolean {
    if (typeof this.callback !== 'function') return false;
    try {
      this.callback(event);
      return true;
    } catch (error) {
      ZBLog.console.error('ZBEventListener.triggerCallback has exception!', error);
      // The walk goes on to the next listener.
      return false;
    }
  }

  isDispatchOnce(): boolean {
    return this.bDispatchOnce;
  }

  isNeedRemove(): boolean {
    return this.bNeedRemove;
  }

  markNeedRemove(): void {
    this.bNeedRemove = true;
  }
}
