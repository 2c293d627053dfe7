/** Runs all benches, or those whose file names hold one of the arguments. */
import { closeBrowsers } from '../rig/browser';
import { serveBuilt, serveSources } from '../rig/servers';
import type { Bench, Figure } from './bench';

/**
 * The keys are the paths of the matched files, and eager loading has each default export ready
 * here before main runs.
 */
const files = import.meta.glob('./*.bench.ts', { eager: true, import: 'default' }) as Record<string, Bench>;

export async function main(names: string[]): Promise<number> {
  const servers = { sources: await serveSources(), built: await serveBuilt() };
  let missed = 0;
  for (const [file, bench] of Object.entries(files).sort()) {
    // A name is looked for anywhere in the path, so "start" picks ./start.bench.ts. Without names
    // nothing is skipped.
    if (names.length && !names.some((name) => file.includes(name))) continue;
    try {
      for (const figure of await bench(servers)) if (!print(figure)) missed++;
    } catch (error) {
      console.log(`${file} failed: ${error instanceof Error ? error.message : error}`);
      // A bench that throws counts as one miss, and the loop goes on with the next.
      missed++;
    }
  }
  await closeBrowsers();
  await servers.sources.close();
  await servers.built.close();
  return missed ? 1 : 0;
}

function print({ name, value, unit, limit, least, note }: Figure): boolean {
  // A figure without a limit is just reported and cannot be missed. Meeting the limit exactly is
  // enough: 0 more nodes against a limit of 0 passes.
  const reached = limit === undefined || (least ? value >= limit : value <= limit);
  const goal =
    limit === undefined
      ? ''
      : `  (${least ? 'at least' : 'at most'} ${Number(limit.toFixed(2))} ${unit}: ${reached ? 'reached' : 'MISSED'})`;
  console.log(`${name.padEnd(58)} ${value.toFixed(2).padStart(9)} ${unit}${goal}${note ? `  ${note}` : ''}`);
  return reached;
}
