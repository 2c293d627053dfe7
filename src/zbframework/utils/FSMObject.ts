import { SFSM } from './SFSM';

export interface StateSteps {
  enter?(): void;
  execute?(dt: number): void;
  leave?(): void;
}

const nothing = () => {};

/** A state machine whose states stand in one table: by number, what each does. */
export class FSMObject extends SFSM {
  setStates(states: Record<number, StateSteps>): this {
    for (const [id, steps] of Object.entries(states)) {
      this.rgState(Number(id), steps.enter ?? nothing, steps.execute ?? nothing, steps.leave ?? nothing, steps);
    }
    return this;
  }
}
