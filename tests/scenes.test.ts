import { expect, test } from 'vitest';
import { city } from './rig/city';
import { quietDay } from './rig/records';

test('every cut-scene plays to its end, and the city goes on', async () => {
  const game = await city({ record: quietDay(12) });
  const { mgrPerform } = await import('../src/game/manager/plot/mgrPerform');
  const { cfg } = await import('../src/cfg');
  const scripts = Object.keys(cfg.get_perform_script_db_map()).map(Number).slice(1);
  const ended: number[] = [];
  for (const id of scripts) {
    mgrPerform.playScript(id, () => ended.push(id));
    // few frames: only the order of what happens counts
    for (let second = 0; second < 60 && !ended.includes(id); second++) await game.run(1, 0.1);
    expect(ended).toContain(id);
  }
  expect(ended).toEqual(scripts);
  await game.until(() => game.shown('CC_LB_noderockeClickRange/bg'));
});
