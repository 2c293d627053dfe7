/*
 * Stores texts by key through dispatcher commands, with a Map beside them as a copy for this run.
 * Writes go to both; reads ask the command first and fall back on the Map.
 */
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import { ZBLog } from '../utils/ZBLog';
import { ZBConsts } from '../ZBConsts';

/** Key-value storage of the SDK, kept by the channel's module and, for this run, in memory. */
export class ZBStorageManager {
  private static instance: ZBStorageManager | null = null;

  static getInstance(): ZBStorageManager {
    ZBStorageManager.instance ??= new ZBStorageManager();
    return ZBStorageManager.instance;
  }

  private readonly cacheStorage = new Map<string, string>();

  getStorage(key: string): string | undefined {
    const stored = ZBEventDispatcher.getInstance().dispatchWithReturn(ZBConsts.CMD_SDK_GET_STORAGE, { key });
    // A null answer leaves the Map's value standing, so what was set earlier in this run can still
    // be read.
    if (stored !== null) this.cacheStorage.set(key, stored);
    const value = this.cacheStorage.get(key);
    if (ZBConsts.B_INNER_DEBUG) ZBLog.console.log(`ZBStorageManager.getStorage(${key}) => [${value}]`);
    return value;
  }

  setStorage(key: string, value: string): void {
    if (ZBConsts.B_INNER_DEBUG) ZBLog.console.log(`ZBStorageManager.setStorage(${key}, ${value})`);
    // Before the dispatch, so the value is kept for this run even if nobody takes the command.
    this.cacheStorage.set(key, value);
    if (!ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_SET_STORAGE, { key, data: value })) {
      ZBLog.console.warn('ZBStorageManager.setStorage 未找到实现！');
    }
  }
}
