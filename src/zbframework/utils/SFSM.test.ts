/*
 * Registers two states that write every enter, step and leave into `calls`, then checks the order
 * in which `update` runs them.
 */
import { beforeEach, expect, it } from 'vitest';
import { FakeHost } from '../../engine/test/FakeHost';
import { SFSM } from './SFSM';

let calls: string[];
let machine: SFSM;
beforeEach(() => {
  new FakeHost().install();
  calls = [];
  machine = new SFSM();
  for (const id of ['A', 'B']) {
    machine.rgState(
      id,
      () => calls.push(`${id} in`),
      (dt) => calls.push(`${id} ${dt}`),
      () => calls.push(`${id} out`),
    );
  }
});

// The first update finds no state and calls nothing. Asking for 'A' while in 'A' doesn't enter it
// again, and a time scale of 2 turns the step of 1 into 2.
it('enters and steps in one update, and leaves before it enters', () => {
  machine.update(1);
  machine.setNextState('A');
  machine.update(0);
  machine.setNextState('A');
  machine.timeScale = 2;
  machine.update(1);
  machine.setNextState('B');
  machine.update(1);
  expect(calls).toEqual(['A in', 'A 0', 'A 2', 'A out', 'B in', 'B 2']);
  expect(machine.getLastState()).toBe('A');
});

it('stays where it is when the wanted state is unknown', () => {
  machine.setNextState('A');
  machine.update(0);
  machine.setNextState('C');
  // This update is spent on refusing 'C': 'A' gets no step, and goes on with the next one.
  machine.update(0);
  machine.update(1);
  expect(calls).toEqual(['A in', 'A 0', 'A 1']);
});
