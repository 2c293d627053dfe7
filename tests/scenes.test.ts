import { expect, test } from 'vitest';
import { city } from './rig/city';
import { quietDay } from './rig/records';

test('every cut-scene plays to its end, and the city goes on', async () => {
  const game = await city({ record: quietDay(12) });
  const { mgrPerform } = await import('../src/game/manager/mgrPerform');
  const { cfg } = await import('../src/cfg');
  const scripts = Object.keys(cfg.get_perform_script_db_map()).map(Number).slice(1);
  const ended: number[] = [];
  for (const id of scripts) {
    mgrPerform.playScript(id, () => ended.push(id));
    await game.until(() => ended.includes(id), `the end of scene ${id}`, 60);
  }
  expect(ended).toEqual(scripts);
  await game.until(() => game.shown('CC_LB_noderockeClickRange/bg'));
});
