import { ZBLog } from '../utils/ZBLog';
import { ZBConsts } from '../ZBConsts';
import { ZBEvent } from './ZBEvent';
import { type ZBEventCallback, ZBEventListener } from './ZBEventListener';

/**
 * The SDK's synchronous command bus. Listeners of higher priority hear a command first and may keep it from the rest;
 * equal priorities hear it in the order in which they were registered.
 */
export class ZBEventDispatcher {
  private static instance: ZBEventDispatcher | null = null;

  static getInstance(): ZBEventDispatcher {
    ZBEventDispatcher.instance ??= new ZBEventDispatcher();
    return ZBEventDispatcher.instance;
  }

  /** Lists are replaced, never changed, so that a walk in progress is not disturbed. */
  private readonly allListeners = new Map<string, readonly ZBEventListener[]>();

  /** False when nothing was registered: the callback is there already, or the priority disables the listener. */
  addListener(type: string, priority: number, callback: ZBEventCallback): boolean {
    return this.add(new ZBEventListener(type, priority, callback, false));
  }

  /** The same for a listener that runs a single time. */
  once(type: string, priority: number, callback: ZBEventCallback): boolean {
    return this.add(new ZBEventListener(type, priority, callback, true));
  }

  removeListenerByCallback(type: string, callback: ZBEventCallback): void {
    const list = this.allListeners.get(type);
    if (!list) return;
    for (const listener of list) if (listener.callback === callback) listener.markNeedRemove();
    this.sweep(type);
  }

  removeListenersByType(type: string): void {
    for (const listener of this.allListeners.get(type) ?? []) listener.markNeedRemove();
    this.allListeners.delete(type);
  }

  /** Tells whether at least one listener ran to its end. */
  dispatch(typeOrEvent: string | ZBEvent, data?: any): boolean {
    return this.walk('ZBEventDispatcher.dispatch', typeOrEvent, data).bRan;
  }

  /** The answer that a listener left, or null. */
  dispatchWithReturn(typeOrEvent: string | ZBEvent, data?: any): any {
    return this.walk('ZBEventDispatcher.dispatchWithReturn', typeOrEvent, data).event.getReturnValue();
  }

  private add(listener: ZBEventListener): boolean {
    const { type, priority, callback } = listener;
    if (priority < ZBConsts.PRIORITY_NONE) {
      this.removeListenerByCallback(type, callback);
      return false;
    }
    const list = [...(this.allListeners.get(type) ?? [])];
    if (list.some((other) => other.callback === callback)) {
      ZBLog.console.warn('ZBEventDispatcher._addListener callback already exists:', type);
      return false;
    }
    const next = list.findIndex((other) => other.priority < priority);
    list.splice(next < 0 ? list.length : next, 0, listener);
    this.allListeners.set(type, list);
    return true;
  }

  private walk(name: string, typeOrEvent: string | ZBEvent, data: any): { bRan: boolean; event: ZBEvent } {
    const event = typeOrEvent instanceof ZBEvent ? typeOrEvent : new ZBEvent(typeOrEvent, data);
    if (ZBConsts.B_INNER_DEBUG) ZBLog.console.log(name, event.type, event.data);
    const list = this.allListeners.get(event.type);
    if (!list) {
      if (ZBConsts.B_INNER_DEBUG) ZBLog.console.log('  listeners not found');
      return { bRan: false, event };
    }
    let bRan = false;
    for (const listener of list) {
      if (listener.isNeedRemove()) continue;
      // marked before it runs: a nested dispatch of the same command must not run it again
      if (listener.isDispatchOnce()) listener.markNeedRemove();
      if (listener.triggerCallback(event)) bRan = true;
      if (event.isPropagationStoped()) break;
    }
    this.sweep(event.type);
    return { bRan, event };
  }

  private sweep(type: string): void {
    const list = this.allListeners.get(type);
    if (list?.some((listener) => listener.isNeedRemove())) {
      this.allListeners.set(
        type,
        list.filter((listener) => !listener.isNeedRemove()),
      );
    }
  }
}
