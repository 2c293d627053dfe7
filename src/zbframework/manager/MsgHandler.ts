import { Component, host, SceneNode } from '../../engine';
import { attempt } from '../utils/attempt';

export type MsgListener = (value?: any) => void;

interface Attached {
  owner: object;
  listener: MsgListener;
}

/**
 * The game's message bus: messages are named by texts, carry at most one value and are delivered at once. Listeners
 * leave with their owner; nothing has to be taken off by hand.
 */
export class MsgHandler {
  /** every owner with the names it listens to, in the order of their first registrations */
  private static readonly owners = new Map<object, Set<string>>();
  private static readonly attached = new Map<string, Attached[]>();

  /** Each function runs with the owner as `this`. An owner listens to a name only once: the first one stays. */
  static registerListeners(owner: object, listeners: Record<string, MsgListener>): void {
    let names = MsgHandler.owners.get(owner);
    if (!names) {
      names = new Set();
      MsgHandler.owners.set(owner, names);
    }
    for (const name of Object.keys(listeners)) {
      if (names.has(name)) {
        host.log(`[警告] MsgHandler.registerListeners msg重复注册！ msgName=${name}`);
        continue;
      }
      names.add(name);
      // a new list, so that a delivery under way keeps its own
      const list = MsgHandler.attached.get(name) ?? [];
      MsgHandler.attached.set(name, [...list, { owner, listener: listeners[name] }]);
    }
  }

  /** Calls every listener of the name before it returns. A failing listener fails the send. */
  static sendMsg(name: string, value?: unknown): void {
    for (const { owner, listener } of MsgHandler.listenersOf(name)) {
      // an earlier listener may have closed this one's view
      if (!isGone(owner)) tell(owner, listener, value);
    }
  }

  /** The same for a sender that has to go on: a failing listener costs a line in the console, all others still hear. */
  static announce(name: string, value?: unknown): void {
    for (const { owner, listener } of MsgHandler.listenersOf(name)) {
      if (!isGone(owner)) attempt(`a listener of ${name}`, () => tell(owner, listener, value));
    }
  }

  /** owners that would be asked by the next send */
  static get ownerCount(): number {
    return MsgHandler.owners.size;
  }

  private static listenersOf(name: string): readonly Attached[] {
    MsgHandler.prune();
    return MsgHandler.attached.get(name) ?? [];
  }

  private static prune(): void {
    for (const [owner, names] of MsgHandler.owners) {
      if (!isGone(owner)) continue;
      MsgHandler.owners.delete(owner);
      for (const name of names) {
        const rest = (MsgHandler.attached.get(name) ?? []).filter((entry) => entry.owner !== owner);
        if (rest.length) MsgHandler.attached.set(name, rest);
        else MsgHandler.attached.delete(name);
      }
    }
  }
}

function isGone(owner: object): boolean {
  if (owner instanceof SceneNode || owner instanceof Component) return !owner.isValid;
  return (owner as { destroyed?: unknown }).destroyed === true;
}

function tell(owner: object, listener: MsgListener, value: unknown): void {
  try {
    listener.call(owner, value);
  } catch (error) {
    if (owner instanceof SceneNode) owner.tellFault();
    throw error;
  }
}
