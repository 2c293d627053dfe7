/*
 * Checks the message bus and the manager base class on a fake host. Each test lets listeners or
 * hooks append to a `calls` array and then compares its order or content. The bus and the manager
 * registry are static, so what one test registers is still there in the next; the bus tests
 * therefore use message names of their own and compare the owner count with an earlier reading.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { SceneNode } from '../../engine';
import { FakeHost } from '../../engine/test/FakeHost';
import { Manager } from './Manager';
import { MsgHandler } from './MsgHandler';

let fake: FakeHost;
beforeEach(() => {
  fake = new FakeHost().install();
});

describe('message bus', () => {
  it('calls owners in the order of their registration, nested sends first', () => {
    const calls: string[] = [];
    const first = {
      name: 'first',
      hear(value: number) {
        calls.push(`${this.name} ${value}`);
        // Delivered in full before this returns, so the inner listener is heard ahead of the
        // second outer one.
        MsgHandler.sendMsg('BUS_INNER');
      },
    };
    MsgHandler.registerListeners(first, { BUS_OUTER: first.hear });
    MsgHandler.registerListeners({}, { BUS_OUTER: (value) => calls.push(`second ${value}`) });
    MsgHandler.registerListeners({}, { BUS_INNER: (value) => calls.push(`inner ${value}`) });
    MsgHandler.sendMsg('BUS_OUTER', 7);
    expect(calls).toEqual(['first 7', 'inner undefined', 'second 7']);
  });

  it('keeps the first listener of an owner for a name', () => {
    const owner = {};
    const calls: string[] = [];
    MsgHandler.registerListeners(owner, { BUS_TWICE: () => calls.push('old') });
    MsgHandler.registerListeners(owner, { BUS_TWICE: () => calls.push('new') });
    MsgHandler.sendMsg('BUS_TWICE');
    expect(calls).toEqual(['old']);
    expect(fake.logs.at(-1)?.text).toContain('BUS_TWICE');
  });

  it('forgets destroyed owners, even those destroyed by an earlier listener of the same message', () => {
    const calls: string[] = [];
    const view = new SceneNode();
    const flagged = { destroyed: false };
    MsgHandler.registerListeners({}, { BUS_GONE: () => view.destroy() });
    MsgHandler.registerListeners(view, { BUS_GONE: () => calls.push('view') });
    MsgHandler.registerListeners(flagged, { BUS_GONE: () => calls.push('flagged') });
    // Read while both owners live. Pruning happens only at the start of a send, so the second send
    // drops the view and the flagged owner together.
    const owners = MsgHandler.ownerCount;
    MsgHandler.sendMsg('BUS_GONE');
    flagged.destroyed = true;
    MsgHandler.sendMsg('BUS_GONE');
    expect(calls).toEqual(['flagged']);
    expect(MsgHandler.ownerCount).toBe(owners - 2);
  });
});

describe('managers', () => {
  it('load in the order of their registration, listen for a reset and hook up the network once', () => {
    const calls: string[] = [];
    class B extends Manager {
      static override loadRecord() {
        calls.push('B.loadRecord');
      }
      static override onLoad() {
        super.onLoad();
        calls.push('B');
      }
      static override onRegisterNetworkResponseListeners() {
        calls.push('B.network');
      }
    }
    class A extends Manager {
      static override onLoad() {
        super.onLoad();
        calls.push('A');
      }
      static override onRegisterNetworkResponseListeners() {
        calls.push('A.network');
      }
    }
    B.init();
    A.init();
    // Nobody listens before the first load, so this reset reaches neither manager.
    MsgHandler.sendMsg('MSG_RECORD_RESET');
    Manager.loadAllManagers();
    Manager.loadAllManagers();
    // The base `onLoad` runs the network hook before the subclass adds its letter. Setting the
    // flag through `this` marks B alone, so A still gets its turn; the second load adds only B and
    // A.
    expect(calls).toEqual(['B.network', 'B', 'A.network', 'A', 'B', 'A']);
    MsgHandler.sendMsg('MSG_RECORD_RESET');
    // The second load tried to register the reset listener again, but the bus kept the first,
    // hence one call.
    expect(calls.filter((call) => call === 'B.loadRecord')).toHaveLength(1);
  });
});
