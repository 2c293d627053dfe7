interface Watcher {
  test: (value: any) => boolean;
  callback: (value: any) => void;
}

/** Named values that are there sooner or later, and those who wait for them. */
export class SyncMonitor {
  private readonly values = new Map<string, unknown>();
  private readonly watchers = new Map<string, Watcher[]>();

  register(name: string, value: unknown): void {
    this.values.set(name, value);
    const waiting = this.watchers.get(name);
    if (!waiting) return;
    this.watchers.delete(name);
    for (const watcher of waiting) {
      if (watcher.test(value)) watcher.callback(value);
      else this.wait(name, watcher);
    }
  }

  unregister(name: string): void {
    this.values.delete(name);
  }

  get(name: string): unknown {
    return this.values.get(name);
  }

  /** calls back once, at once when a value is there that passes the test */
  monitor(name: string, callback: (value: any) => void, test: (value: any) => boolean = () => true): void {
    if (this.values.has(name) && test(this.values.get(name))) callback(this.values.get(name));
    else this.wait(name, { test, callback });
  }

  private wait(name: string, watcher: Watcher): void {
    const waiting = this.watchers.get(name);
    if (waiting) waiting.push(watcher);
    else this.watchers.set(name, [watcher]);
  }
}
