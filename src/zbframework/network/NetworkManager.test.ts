/*
 * Tests the order in which `NetworkManager` works through its tasks and what stopping does to
 * them. `Line` stands in for the server and leaves each request open until the test answers or
 * fails it, while `settle` drives the manager's updates.
 */
import { expect, it } from 'vitest';
import { FakeHost } from '../../engine/test/FakeHost';
import { NetworkAdapterBase } from './NetworkAdapter';
import { NetworkManager } from './NetworkManager';
import { NetworkTask } from './NetworkTask';

/** answers when it is told to */
class Line extends NetworkAdapterBase {
  readonly open: { request: unknown; answer: (text: string) => void; fail: () => void }[] = [];
  send(task: NetworkTask): Promise<unknown> {
    return new Promise((answer, fail) => {
      this.open.push({ request: task.getRequestData(), answer, fail: () => fail(new Error('down')) });
    });
  }
}

function start() {
  new FakeHost().install();
  const line = new Line();
  const manager = new NetworkManager(line);
  const answers: unknown[] = [];
  const add = (name: string) => {
    const task = new NetworkTask(name, (text) => answers.push(`${name} ${text}`));
    manager.addTask(task);
    return task;
  };
  // The manager moves on updates and the answers arrive through promises, so the two take turns
  // here.
  const settle = async () => {
    for (let i = 0; i < 4; i++) {
      await null;
      manager.update(1 / 60);
    }
  };
  const asked = () => line.open.map(({ request }) => request);
  return { line, manager, answers, add, settle, asked };
}

it('does one task after another, and what failed again behind the rest', async () => {
  const { line, manager, answers, add, settle, asked } = start();
  manager.setAutoDoNextTaskEnabled(true);
  const first = add('a');
  add('b');
  await settle();
  expect(asked()).toEqual(['a']);
  line.open[0].fail();
  // 'b' is already waiting, so the queue becomes b, a and the second try of 'a' comes last.
  manager.retryTask(first);
  await settle();
  line.open[1].answer('1');
  await settle();
  line.open[2].answer('2');
  await settle();
  expect([asked(), answers]).toEqual([
    ['a', 'b', 'a'],
    ['b 1', 'a 2'],
  ]);
});

it('stops with everything that waits, and drops the answer under way', async () => {
  const { line, manager, answers, add, settle } = start();
  add('a');
  add('b');
  await settle();
  manager.stopAllTasks();
  // By now the current task is null, so this answer no longer matches it and the callback stays
  // silent. The single open request shows that 'b' was never sent.
  line.open[0].answer('late');
  await settle();
  expect([answers, manager.getTasks(), manager.getCurrentTask(), line.open.length]).toEqual([[], [], null, 1]);
});
