/*
 * Sets up one shared PoolManager for four kinds of scene object and passes requests on to it.
 * onLoad creates the pool and registers how each kind is made; after that, get lends an object by
 * kind and key, and put takes it back. Spines, frame animations and particles are made only for
 * keys found in their tables, while views come from mgrDirector by name.
 */
import type { SceneNode } from '../../engine';
import { AnimNode } from '../component/AnimNode';
import { Particle } from '../component/Particle';
import { Spine } from '../component/Spine';
import { ports } from '../ports';
import { Timer } from '../utils/Timer';
import type { ViewBase } from '../view/ViewBase';
import { Manager, publish } from './Manager';
import { mgrDirector } from './mgrDirector';
import { PoolManager } from './PoolManager';

const LIMIT = 100;

/**
 * Ties each kind's name to the type that get returns; a name here must match one registered in
 * _regsiterPoolConfig.
 */
interface Kinds {
  spine: Spine;
  animNode: AnimNode;
  particle: Particle;
  view: ViewBase;
}

type Maker<T> = new (id: string, onLoaded?: (...args: any[]) => void) => T;

const nothing = () => {};

/** Hands out figures, frame animations and effects by their table ids and takes them back for the next. */
export class mgrPool extends Manager {
  static poolManager = new PoolManager();

  static override onLoad(): void {
    super.onLoad();
    publish('mgrPool', mgrPool);
    // The registration below reads this field, so the new pool has to be in place first.
    mgrPool.poolManager = new PoolManager();
    mgrPool._regsiterPoolConfig();
  }

  /** Nothing when the table has no such entry; the callback runs all the same. */
  static get<K extends keyof Kinds>(kind: K, key: string | number, onLoaded?: (...args: any[]) => void): Kinds[K] {
    return mgrPool.poolManager.get(kind, key, onLoaded);
  }

  /** gives an object back; its owner takes it out of the scene */
  static put(object: SceneNode): void {
    mgrPool.poolManager.put(object);
  }

  static contain(kind: keyof Kinds, key: string | number): boolean {
    return mgrPool.poolManager.contain(kind, key);
  }

  static clean(kind: keyof Kinds, key: string | number): void {
    mgrPool.poolManager.clean(kind, key);
  }

  /** makes sure that the pool holds one */
  static preload(kind: keyof Kinds, key: string | number, done?: (key: string | number) => void): void {
    if (mgrPool.contain(kind, key)) {
      done?.(key);
      return;
    }
    let object: SceneNode | undefined;
    const loaded = () => {
      // The callback may run inside get, before object is assigned, as it does for a view or a
      // missing table entry. The short wait lets get return first; for a missing entry object
      // stays undefined, yet done is still told.
      Timer.callLater(1 / 60, () => {
        if (object) mgrPool.put(object);
        done?.(key);
      });
    };
    object = mgrPool.get(kind, key, loaded);
  }

  static _regsiterPoolConfig(): void {
    const reset = (node: { reset(): void }) => node.reset();
    // Drops the last user's actions and event callback, which could otherwise still act on a node
    // that has changed hands.
    const quiet = (node: Spine | AnimNode) => {
      node.stopActions();
      node.unregisterEventCallback();
    };
    const pool = mgrPool.poolManager;
    pool.register('spine', fromTable('spine_db', Spine), reset, quiet, nothing, LIMIT);
    pool.register('animNode', fromTable('anim_node_db', AnimNode), reset, quiet, nothing, LIMIT);
    pool.register('particle', fromTable('particle_db', Particle), reset, nothing, nothing, LIMIT);
    const createView = (name: string, onLoaded?: (name: string) => void) => {
      onLoaded?.(name);
      return mgrDirector.createView(name);
    };
    pool.register('view', createView, nothing, nothing, nothing, LIMIT);
  }
}

function fromTable<T>(table: string, type: Maker<T>) {
  return (key: string, onLoaded?: (...args: any[]) => void): T | undefined => {
    if (ports.tableEntry(table, key)) return new type(key, onLoaded);
    onLoaded?.(key);
    return undefined;
  };
}
