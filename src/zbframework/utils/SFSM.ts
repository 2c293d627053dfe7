/*
 * Keeps states by id and switches between them inside `update`. `setNextState` only notes a wish;
 * the next `update` leaves the old state, enters the new one and steps it in the same call, or
 * just steps the current state when nothing is to change. The id -1 stands for no state at the
 * beginning and after `reset`.
 */
import { host } from '../../engine';

export type StateId = number | string;

interface State {
  inFun: () => void;
  exeFun: (dt: number) => void;
  outFun: () => void;
}

/** Small state machine, moved on by its owner's `update`. A change asked for at any time happens in the next one. */
export class SFSM {
  readonly stateMaps = new Map<StateId, State>();
  curState: StateId = -1;
  nextState: StateId = -1;
  lastState: StateId = -1;
  timeScale = 1;

  /** the three functions run with the owner as `this` */
  rgState(id: StateId, inFun: () => void, exeFun: (dt: number) => void, outFun: () => void, owner?: unknown): void {
    // A second registration is reported but still replaces the first.
    if (this.stateMaps.has(id)) host.error('注册的重复的状态id', id);
    this.stateMaps.set(id, { inFun: inFun.bind(owner), exeFun: exeFun.bind(owner), outFun: outFun.bind(owner) });
  }

  setNextState(id: StateId): void {
    this.nextState = id;
  }

  update(dt: number): void {
    const current = this.stateMaps.get(this.curState);
    if (this.nextState === this.curState) {
      current?.exeFun(dt * this.timeScale);
      return;
    }
    // Kept aside because `outFun` may itself ask for another state. That wish stays in `nextState`
    // and is met in the following update.
    const wanted = this.nextState;
    const next = this.stateMaps.get(wanted);
    if (!next) {
      host.error('没有注册的状态id', wanted);
      // Takes the wish back, so an unknown id is reported once and not in every update.
      this.nextState = this.curState;
      return;
    }
    current?.outFun();
    this.lastState = this.curState;
    this.curState = wanted;
    next.inFun();
    next.exeFun(dt * this.timeScale);
  }

  getCurState(): StateId {
    return this.curState;
  }

  getNextState(): StateId {
    return this.nextState;
  }

  getLastState(): StateId {
    return this.lastState;
  }

  /**
   * Drops the current state without calling its `outFun`; the registered states and `timeScale`
   * stay.
   */
  reset(): void {
    this.curState = -1;
    this.nextState = -1;
    this.lastState = -1;
  }
}
