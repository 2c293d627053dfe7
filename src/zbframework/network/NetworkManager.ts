/*
 * Sends queued tasks through an adapter one at a time, driven by a small state machine. Standby
 * takes the first task, request sends it, and the outcome leads to response or failed. From there
 * the manager returns to standby by itself if automatic progress is on, and otherwise waits for
 * `doNextTask`.
 */
import { host } from '../../engine';
import { SFSM } from '../utils/SFSM';
import type { NetworkAdapterBase } from './NetworkAdapter';
import type { NetworkTask } from './NetworkTask';

export enum NETWORK_STATE {
  standby = 1,
  request = 2,
  response = 3,
  failed = 4,
}

const nothing = () => {};

/** Does one task after another. Its owner calls `update`. */
export class NetworkManager {
  private tasks: NetworkTask[] = [];
  /**
   * Stays set after the answer until `doNextTask` clears it, and tells a late answer whether its
   * task still counts.
   */
  private currTask: NetworkTask | null = null;
  /** goes on by itself after an answer or a failure */
  private bAutoDoNextTask = false;
  private readonly states = new SFSM();

  constructor(
    private readonly adapter: NetworkAdapterBase,
    private readonly onRequest: (task: NetworkTask) => void = nothing,
  ) {
    const { standby, request, response, failed } = NETWORK_STATE;
    this.states.rgState(standby, nothing, this.takeTask, nothing, this);
    // Each run of `sendRequest` sends the task again, so it belongs to entering the state, not to
    // its updates.
    this.states.rgState(request, this.sendRequest, nothing, nothing, this);
    this.states.rgState(response, () => this.currTask?.triggerResponseCallback(), this.goOn, nothing, this);
    this.states.rgState(failed, nothing, this.goOn, nothing, this);
    this.states.setNextState(standby);
  }

  update(seconds: number): void {
    this.states.update(seconds);
  }

  setAutoDoNextTaskEnabled(enabled: boolean): void {
    this.bAutoDoNextTask = enabled;
  }

  getCurrentTask(): NetworkTask | null {
    return this.currTask;
  }

  /**
   * The task under way is not among these, since `takeTask` has already removed it.
   */
  getTasks(): readonly NetworkTask[] {
    return this.tasks;
  }

  addTask(task: NetworkTask): void {
    this.tasks.push(task);
  }

  /** behind those that wait already */
  retryTask(task: NetworkTask): void {
    this.tasks.push(task);
  }

  doNextTask(): void {
    this.currTask = null;
    this.states.setNextState(NETWORK_STATE.standby);
  }

  /** An answer that is still on its way is dropped. */
  stopAllTasks(): void {
    this.tasks = [];
    this.doNextTask();
  }

  /**
   * With an empty queue the state stays standby, so a task added later is still picked up.
   */
  private takeTask(): void {
    const task = this.tasks.shift();
    if (!task) return;
    this.currTask = task;
    this.states.setNextState(NETWORK_STATE.request);
  }

  private sendRequest(): void {
    const task = this.currTask;
    if (!task) return;
    this.onRequest(task);
    // After `stopAllTasks` or `doNextTask` the current task is another or null, and the outcome
    // must not disturb the state.
    const end = (state: NETWORK_STATE) => {
      if (this.currTask === task) this.states.setNextState(state);
    };
    this.adapter.send(task).then(
      (response) => {
        task.response = response;
        end(NETWORK_STATE.response);
      },
      (error) => {
        host.warn('a request failed:', error);
        end(NETWORK_STATE.failed);
      },
    );
  }

  private goOn(): void {
    if (this.bAutoDoNextTask) this.doNextTask();
  }
}
