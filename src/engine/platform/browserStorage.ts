import { host, type KeyValueStore, MemoryStore } from '../host';

/** The browser's storage. Where it is blocked the game plays on from memory. */
export function browserStorage(): KeyValueStore {
  try {
    const store = window.localStorage;
    // a full store refuses new texts, but those that it holds are what the player comes back for
    if (store.length) return store;
    const probe = '__probe';
    store.setItem(probe, '1');
    store.removeItem(probe);
    return store;
  } catch (error) {
    host.error('the browser keeps no data for this page, progress ends with it:', error);
    return Object.assign(new MemoryStore(), { temporary: true });
  }
}
