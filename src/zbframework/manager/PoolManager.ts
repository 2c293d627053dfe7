import { host } from '../../engine';

/** How the objects of one kind are made, reused and given up. */
export interface PoolConfig {
  create(key: string, onLoaded?: (...args: any[]) => void): any;
  /** a kept object is handed out again */
  reset(object: any): void;
  /** an object comes back */
  quiet(object: any): void;
  /** an object is given up */
  release(object: any): void;
  /** how many are kept for one key */
  limit: number;
}

/** Keeps objects that are slow to make for the next who needs one of the same kind and key. */
export class PoolManager {
  readonly pools = new Map<string, Map<string, any[]>>();
  readonly poolConfigs = new Map<string, PoolConfig>();
  private readonly origins = new WeakMap<object, { kind: string; key: string }>();

  register(
    kind: string,
    create: PoolConfig['create'],
    reset: PoolConfig['reset'],
    quiet: PoolConfig['quiet'],
    release: PoolConfig['release'],
    limit: number,
  ): void {
    this.poolConfigs.set(kind, { create, reset, quiet, release, limit });
  }

  /** nothing when there is no such key */
  get(kind: string, key: string | number, onLoaded?: (...args: any[]) => void): any {
    const config = this.config(kind);
    const kept = this._getPool(kind, String(key));
    while (kept.length) {
      const object = kept.pop();
      // destroyed with a scene while it lay here
      if (object.isValid === false) continue;
      config.reset(object);
      return object;
    }
    const object = config.create(String(key), onLoaded);
    if (object) this.origins.set(object, { kind, key: String(key) });
    return object;
  }

  put(object: any): void {
    const origin = object && this.origins.get(object);
    if (!origin) {
      host.error('PoolManager.put: this object is not from the pool');
      return;
    }
    const kept = this._getPool(origin.kind, origin.key);
    if (object.isValid === false || kept.includes(object)) return;
    const config = this.config(origin.kind);
    config.quiet(object);
    if (kept.length < config.limit) kept.push(object);
    else this.giveUp(config, object);
  }

  contain(kind: string, key: string | number): boolean {
    return this._getPool(kind, String(key)).some((object) => object.isValid !== false);
  }

  clean(kind: string, key: string | number): void {
    const config = this.config(kind);
    for (const object of this._getPool(kind, String(key)).splice(0)) this.giveUp(config, object);
  }

  _getPool(kind: string, key: string): any[] {
    let keys = this.pools.get(kind);
    if (!keys) {
      keys = new Map();
      this.pools.set(kind, keys);
    }
    let kept = keys.get(key);
    if (!kept) {
      kept = [];
      keys.set(key, kept);
    }
    return kept;
  }

  private config(kind: string): PoolConfig {
    const config = this.poolConfigs.get(kind);
    if (!config) throw new Error(`PoolManager: there is no kind "${kind}"`);
    return config;
  }

  private giveUp(config: PoolConfig, object: any): void {
    config.release(object);
    object.destroy?.();
  }
}
