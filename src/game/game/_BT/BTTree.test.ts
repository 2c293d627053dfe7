/*
 * Runs small trees update by update and compares the traces their leaves leave behind. `grow`
 * builds a tree from a list, `Probe` writes `+name` on entering, the bare name on executing and
 * `-name` on exiting, and `updates` gathers one line of these per update.
 */
import { describe, expect, it } from 'vitest';
import {
  BTAction,
  type BTList,
  type BTNode,
  BTParallel,
  BTParallelFlexible,
  BTPreconditionBool,
  BTPreconditionNull,
  BTPrioritySelector,
  BTResult,
  BTSequence,
  BTTree,
  NullFunction,
  ParallelFunction,
} from '.';

/**
 * Shared by the probes of a test and emptied before each update, so a trace never holds marks of
 * the one before.
 */
let log: string[] = [];

/** runs for a number of ticks and notes its life */
class Probe extends BTAction {
  private left = 0;
  constructor(
    readonly name: string,
    readonly ticks = 1,
    key?: string,
  ) {
    // With a key the probe passes only while true is stored under it; without one it may run at
    // any time.
    super(key ? new BTPreconditionBool(key, true) : null);
  }
  override enter(): void {
    // Counted afresh on each entry, so a probe that starts over runs its full length again.
    this.left = this.ticks;
    log.push(`+${this.name}`);
  }
  override execute(): BTResult {
    log.push(this.name);
    // With 2 ticks the first leaves 1 and goes on, the second leaves 0 and ends.
    return --this.left > 0 ? BTResult.Running : BTResult.Ended;
  }
  override exit(): void {
    log.push(`-${this.name}`);
  }
}

function grow(root: BTNode, list: BTList): BTTree {
  log = [];
  const tree = new BTTree();
  tree.root = root;
  // The children go in before the database is handed round, since a node added after activation
  // never runs.
  root.setTree(list);
  tree.initDatabase();
  return tree;
}

/** what happened in each update */
function updates(tree: BTTree, count: number): string[] {
  return Array.from({ length: count }, () => {
    log = [];
    tree.update(0.1);
    return log.join(' ');
  });
}

describe('behaviour trees', () => {
  it('a sequence goes on by one child per update and starts over when the next one may not run', () => {
    const tree = grow(new BTPrioritySelector(), [
      new BTSequence(),
      [new Probe('a'), new Probe('b', 2), new Probe('c', 1, 'go')],
    ]);
    tree.database.setData('go', true);
    expect(updates(tree, 5)).toEqual(['+a a -a', '+b b', 'b -b', '+c c -c', '+a a -a']);
    tree.database.setData('go', false);
    // The sequence stood at `b` when `go` was lowered. After the two ticks of `b` it is the turn
    // of `c`, which may not run: that update stays empty, and the next begins with `a`.
    expect(updates(tree, 4)).toEqual(['+b b', 'b -b', '', '+a a -a']);
  });

  it('a selector clears the running child as soon as an earlier one passes', () => {
    const tree = grow(new BTPrioritySelector(), [new Probe('first', 1, 'alarm'), new Probe('second', 9)]);
    expect(updates(tree, 2)).toEqual(['+second second', 'second']);
    tree.database.setData('alarm', true);
    // `-second` comes first because the selector clears it while evaluating. `first` lasts one
    // tick, so it is entered anew in each update.
    expect(updates(tree, 2)).toEqual(['-second +first first -first', '+first first -first']);
  });

  it('an And parallel waits for the last child, an Or parallel ends with the first', () => {
    const both = grow(new BTPrioritySelector(), [
      new BTParallel(ParallelFunction.And),
      [new Probe('a'), new Probe('b', 2)],
    ]);
    // In the second update `a` has ended and gets no tick while `b` finishes. The third shows that
    // the results were reset.
    expect(updates(both, 3)).toEqual(['+a a -a +b b', 'b -b', '+a a -a +b b']);
    const one = grow(new BTPrioritySelector(), [
      new BTParallel(ParallelFunction.Or),
      [new Probe('a', 2), new Probe('b', 9)],
    ]);
    // `b` gets no tick in the second update and has eight left; its exit comes from the selector
    // clearing the ended parallel.
    expect(updates(one, 2)).toEqual(['+a a +b b', 'a -a -b']);
  });

  it('a flexible parallel pauses a child without ending it', () => {
    const tree = grow(new BTParallelFlexible(), [new Probe('a', 9, 'on'), new Probe('b', 99)]);
    tree.database.setData('on', true);
    expect(updates(tree, 1)).toEqual(['+a a +b b']);
    tree.database.setData('on', false);
    // There is no `-a` here and no `+a` once the key is back: the probe keeps its count through
    // the pause.
    expect(updates(tree, 1)).toEqual(['b']);
    tree.database.setData('on', true);
    expect(updates(tree, 1)).toEqual(['a b']);
  });

  it('reads absent keys as neither true nor false, and as empty', () => {
    const tree = grow(new BTPrioritySelector(), [new Probe('x')]);
    const off = new BTPreconditionBool('k', false);
    const full = new BTPreconditionNull('k', NullFunction.NotNull);
    // These two belong to no node, so nothing else gives them a database.
    off.database = tree.database;
    full.database = tree.database;
    expect([off.check(), full.check()]).toEqual([false, false]);
    tree.database.setData('k', false);
    // A stored false is a value: it equals false and is not empty.
    expect([off.check(), full.check()]).toEqual([true, true]);
    tree.database.setData('k', null);
    // A stored null reads like a key that was never written.
    expect([off.check(), full.check()]).toEqual([false, false]);
  });
});
