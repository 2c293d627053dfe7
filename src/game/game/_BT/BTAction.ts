/*
 * Gives a leaf its life cycle: the first `tick` enters and executes, later ones just execute, and
 * the tick whose result is no longer Running exits in the same call. `_status` carries this from
 * tick to tick, so a parent can break the action off through `clear`.
 */
import { host } from '../../../engine';
import { BTNode, BTResult } from './BTNode';

export enum BTActionStatus {
  Ready = 1,
  Running = 2,
}

/** A leaf that does something. Every `enter` is followed by exactly one `exit`. */
export class BTAction extends BTNode {
  protected _status = BTActionStatus.Ready;

  enter(): void {}
  execute(_dt: number): BTResult {
    return BTResult.Running;
  }
  exit(): void {}

  override clear(): void {
    // Parents also clear children that have ended or never begun; without this test `exit` would
    // run twice or without an `enter`.
    if (this._status === BTActionStatus.Ready) return;
    this.exit();
    this._status = BTActionStatus.Ready;
  }

  override tick(dt: number): BTResult {
    if (this._status === BTActionStatus.Ready) {
      this.enter();
      this._status = BTActionStatus.Running;
    }
    const result = this.execute(dt);
    if (result !== BTResult.Running) {
      this.exit();
      this._status = BTActionStatus.Ready;
    }
    return result;
  }

  override addChild(_node: BTNode): this {
    host.warn('BTAction : Cannot add node into BTAction');
    return this;
  }

  override removeChild(_node: BTNode): this {
    host.warn('BTAction : Cannot remove node into BTAction');
    return this;
  }
}
