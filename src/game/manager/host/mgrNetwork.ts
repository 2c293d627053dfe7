/*
 * Runs the game's own HTTP requests through one NetworkManager, which init drives from a timer
 * loop. Foreground requests pass through the waiting hook, and stopping them all is announced task
 * by task.
 */
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { NetworkAdapterHttp } from '../../../zbframework/network/NetworkAdapter';
import { NetworkManager } from '../../../zbframework/network/NetworkManager';
import type { NetworkTask } from '../../../zbframework/network/NetworkTask';
import { Timer } from '../../../zbframework/utils/Timer';

const TICK = 1 / 60;

/** The game's own requests, one after another. What goes to the SDK's servers has its own road. */
export class mgrNetwork extends Manager {
  static readonly networkManager = new NetworkManager(new NetworkAdapterHttp(), (task) => mgrNetwork.onRequest(task));

  static override init(): void {
    super.init();
    // The manager is told a fixed step, not the time that has really passed.
    Timer.callLoop(TICK, () => this.networkManager.update(TICK), true);
  }

  static onRequest(task: NetworkTask): void {
    if (!task.isBackgroundEnabled()) this.showWaiting(task);
  }

  static stopAllTasks(): void {
    // The request data is collected before the stop, while the manager still lists its tasks.
    const stopped = this.networkManager.getTasks().map((task) => ({ requestData: task.getRequestData() }));
    this.networkManager.stopAllTasks();
    this.hideWaiting();
    this.hideFaild();
    // Told only after everything has stopped, so a request that a listener starts isn't caught by
    // this same stop.
    for (const task of stopped) MsgHandler.sendMsg('MSG_NETWORK_STOP_TASK', task);
  }

  static retryTask(task: NetworkTask): void {
    this.networkManager.retryTask(task);
  }

  // nothing covers the screen yet
  static showWaiting(_task: NetworkTask): void {}
  static hideWaiting(): void {}
  static showFaild(): void {}
  static hideFaild(): void {}

  /** Calls exactly one of the two. */
  static tryCheckNetwork(onReachable: () => void, onUnreachable: () => void): void {
    // Only an explicit false counts as offline. Without a `navigator`, as on some hosts, the
    // network is taken as reachable.
    if (globalThis.navigator?.onLine === false) onUnreachable();
    else onReachable();
  }
}
