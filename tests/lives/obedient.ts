/**
 * A life in the whole game that does only what the screen says, and complains where that leads to nothing:
 * node tools/run.mjs tests/lives/obedient.ts [last day] [seed] [first day]
 */
import { startVitest } from 'vitest/node';

export async function main([days = '3', seed = '1', from = '1']: string[]): Promise<number> {
  const vitest = await startVitest('test', [], {
    config: false,
    watch: false,
    include: ['tests/lives/obedient.life.ts'],
    env: { LIFE: `${days} ${seed} ${from}` },
    testTimeout: 3 * 3600 * 1000,
    disableConsoleIntercept: true,
  });
  await vitest?.close();
  return vitest?.state.getCountOfFailedTests() ? 1 : 0;
}
