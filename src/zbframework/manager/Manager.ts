import { MsgHandler } from './MsgHandler';

/**
 * Base of the long-lived services. A manager is a class of static members and its own only instance. Redefined hooks
 * call the base first.
 */
export class Manager {
  private static readonly registry: (typeof Manager)[] = [];
  static _bNetworkResponseRegistered = false;

  /** puts the manager on the list of those that `loadAllManagers` loads */
  static init(): void {
    Manager.registry.push(this);
  }

  /** loads every registered manager, in the order in which they were registered */
  static loadAllManagers(): void {
    for (const manager of Manager.registry) manager.onLoad();
  }

  static onLoad(): void {
    MsgHandler.registerListeners(this, { MSG_RECORD_RESET: () => this.loadRecord() });
    if (this._bNetworkResponseRegistered) return;
    this._bNetworkResponseRegistered = true;
    this.onRegisterNetworkResponseListeners();
  }

  /** reads the manager's part of the saved record, with defaults for what is missing */
  static loadRecord(): void {}
  /** writes the manager's part of the saved record */
  static saveRecord(): void {}
  /** once per manager, at its first load */
  static onRegisterNetworkResponseListeners(): void {}
}

/** Makes a manager or a live dialog reachable under its name from outside the game, for checks and tools. */
export function publish(name: string, value: unknown): void {
  (globalThis as Record<string, unknown>)[name] = value;
}

/** Takes a name back, if it still stands for this value. */
export function unpublish(name: string, value: unknown): void {
  const globals = globalThis as Record<string, unknown>;
  if (globals[name] === value) delete globals[name];
}
