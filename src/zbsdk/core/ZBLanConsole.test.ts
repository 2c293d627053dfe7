/*
 * Follows the debug console's link through two sockets of a fake host. The first start has no
 * stored address and opens none; later steps check that the late end of an old socket leaves the
 * new link alone.
 */
import { expect, it } from 'vitest';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { startSdk } from '../test/startSdk';

it('opens a console only for testers who stored its address, and keeps the newer of two sockets', async () => {
  const fake = new FakeSdkHost();
  await startSdk(fake);
  expect(fake.sockets).toHaveLength(0);
  fake.clock.storage.setItem('console_lan_id', 'tester.local');
  const { manager } = await startSdk(fake);
  const { ZBLanConsole } = await import('./ZBLanConsole');
  const lines = () => [...manager.moduleCheckerManager.debugInfos.keys()];
  const [old] = fake.sockets;
  expect(old.address).toBe('ws://tester.local:3002/websocket/test');
  ZBLanConsole._close_console_print_LAN();
  ZBLanConsole._start_console_print_LAN();
  fake.sockets[1].onopen?.({});
  // The old socket reports its end only now, after its successor opened, and the line has to stay.
  old.onclose?.({});
  expect(lines()).toEqual(['console_lan_id']);
  // Does nothing while a link exists, so the count stays at two.
  ZBLanConsole._start_console_print_LAN();
  expect(fake.sockets).toHaveLength(2);
  fake.sockets[1].onclose?.({});
  expect(lines()).toEqual([]);
});
