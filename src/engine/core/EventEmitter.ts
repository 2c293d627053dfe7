import { host } from '../host';

export type Listener = (...args: any[]) => void;

interface Entry {
  callback: Listener;
  owner: unknown;
  capture: boolean;
  once: boolean;
  gone: boolean;
  /** the last failure: one that comes back in every frame is told once */
  fault?: string;
}

/** Synchronous events; listeners may come and go while one is delivered. */
export class EventEmitter {
  private entries: Record<string, Entry[]> | null = null;

  on(type: string, callback: Listener, owner?: unknown, capture = false): this {
    return this.addEntry(type, { callback, owner, capture, once: false, gone: false });
  }

  once(type: string, callback: Listener, owner?: unknown): this {
    return this.addEntry(type, { callback, owner, capture: false, once: true, gone: false });
  }

  /** Removes the listeners of a type that match the callback and the owner, as far as they are given. */
  off(type: string, callback?: Listener, owner?: unknown): this {
    return this.drop(
      type,
      (entry) => (!callback || entry.callback === callback) && (owner === undefined || entry.owner === owner),
    );
  }

  offAll(): void {
    for (const type in this.entries) this.off(type);
  }

  hasListener(type: string, capture?: boolean): boolean {
    const list = this.entries?.[type];
    if (!list) return false;
    return capture === undefined || list.some((entry) => entry.capture === capture);
  }

  listenerCount(): number {
    let count = 0;
    for (const type in this.entries) count += this.entries[type].length;
    return count;
  }

  emit(type: string, ...args: unknown[]): void {
    this.deliver(type, undefined, args);
  }

  /** Calls the listeners of one phase (both when none is named). A failing listener is logged and stops nothing. */
  deliver(type: string, capture: boolean | undefined, args: unknown[]): void {
    const list = this.entries?.[type];
    if (!list) return;
    for (const entry of list) {
      if (entry.gone || (capture !== undefined && entry.capture !== capture)) continue;
      if (entry.once) this.drop(type, (other) => other === entry);
      try {
        entry.callback.apply(entry.owner, args);
      } catch (error) {
        if (entry.fault !== String(error)) host.error(`listener of "${type}" failed:`, error);
        entry.fault = String(error);
        if (type !== 'fault') this.tellFault();
      }
    }
  }

  /** for those who have somebody to tell that something of theirs has failed */
  tellFault(): void {}

  /** makes a new list, as `addEntry` does, so that a delivery under way keeps its own */
  private drop(type: string, leaves: (entry: Entry) => boolean): this {
    const list = this.entries?.[type];
    if (!list || !this.entries) return this;
    const kept: Entry[] = [];
    for (const entry of list) {
      if (leaves(entry)) entry.gone = true;
      else kept.push(entry);
    }
    if (kept.length) this.entries[type] = kept;
    else delete this.entries[type];
    return this;
  }

  private addEntry(type: string, entry: Entry): this {
    this.entries ??= Object.create(null) as Record<string, Entry[]>;
    const list = this.entries[type];
    this.entries[type] = list ? [...list, entry] : [entry];
    return this;
  }
}
