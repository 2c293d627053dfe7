/*
 * Checks the command bus by the order in which listeners leave their names in `ran`. Each test has
 * a bus of its own instead of the shared instance, so no registration carries over.
 */
import { beforeEach, expect, it } from 'vitest';
import type { ZBEvent } from './ZBEvent';
import { ZBEventDispatcher } from './ZBEventDispatcher';

let bus: ZBEventDispatcher;
let ran: string[];
const note = (name: string) => () => void ran.push(name);

beforeEach(() => {
  bus = new ZBEventDispatcher();
  ran = [];
});

it('runs listeners by priority, equal ones in their order', () => {
  // B and D share priority 2 and must keep the order of registration. A shows that -1 is still a
  // valid priority.
  for (const [name, priority] of Object.entries({ A: -1, B: 2, C: 1, D: 2 }))
    bus.addListener('/x', priority, note(name));
  expect(bus.dispatch('/x')).toBe(true);
  expect(ran).toEqual(['B', 'D', 'C', 'A']);
  expect(bus.dispatch('/nobody')).toBe(false);
});

it('takes a callback once per command, and removes it at the disabling priority', () => {
  const callback = note('A');
  expect([bus.addListener('/x', 1, callback), bus.addListener('/x', 2, callback)]).toEqual([true, false]);
  expect(bus.addListener('/y', 1, callback)).toBe(true);
  // Priority -2 lies below the limit: nothing is added, and the earlier registration goes, but
  // only for `/x`.
  expect(bus.addListener('/x', -2, callback)).toBe(false);
  expect([bus.dispatch('/x'), bus.dispatch('/y')]).toEqual([false, true]);
});

it('lets a listener answer, add to an answer, and take its stop back', () => {
  bus.addListener('/ask', 3, (event) => event.setReturnValue(null));
  bus.addListener('/ask', 2, (event) => event.setReturnValue(['a'], true));
  bus.addListener('/ask', 1, (event) => {
    event.stopImmediatePropagation();
    // The bus looks at the flag after the callback has returned, so the listener at priority 0 is
    // still reached.
    event.bPropagationStoped = false;
  });
  bus.addListener('/ask', 0, (event) => event.setReturnValue([...event.getReturnValue(), 'b']));
  bus.addListener('/ask', -1, note('never'));
  expect(bus.dispatchWithReturn('/ask')).toEqual(['a', 'b']);
  expect(ran).toEqual([]);
  // False is a real answer and ends the walk; only null and undefined count as none.
  bus.addListener('/false', 1, (event) => event.setReturnValue(false));
  bus.addListener('/false', 0, note('never'));
  expect([bus.dispatchWithReturn('/false'), bus.dispatchWithReturn('/nobody')]).toEqual([false, null]);
  expect(ran).toEqual([]);
});

it('goes on after a listener that throws, which does not count as having run', () => {
  const fail = () => {
    throw new Error('broken');
  };
  bus.addListener('/x', 1, fail);
  expect(bus.dispatch('/x')).toBe(false);
  bus.addListener('/x', 0, note('next'));
  expect(bus.dispatch('/x')).toBe(true);
  expect(ran).toEqual(['next']);
});

it('runs a once-listener a single time, also when its command is dispatched from inside', () => {
  const again = (event: ZBEvent) => {
    if (event.data.depth > 0) bus.dispatch('/x', { depth: event.data.depth - 1 });
  };
  bus.once('/x', 3, note('once'));
  bus.addListener('/x', 2, again);
  bus.addListener('/x', 1, note('every'));
  bus.dispatch('/x', { depth: 1 });
  bus.dispatch('/x', { depth: 0 });
  // The outer dispatch runs `once`, the nested one skips it and notes `every`, then the outer walk
  // notes `every` too. The second dispatch adds the third.
  expect(ran).toEqual(['once', 'every', 'every', 'every']);
});
