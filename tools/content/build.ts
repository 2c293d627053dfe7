/**
 * Turns content/ into the files that the page loads: npm run content [-- --all | --quick | --verbose]
 * Only what changed is made anew. `--all` forgets what earlier runs made, `--quick` leaves new fonts unpacked, `--release`
 * notes the numbers that players' saved games will hold.
 */
import { existsSync } from 'node:fs';
import path from 'node:path';
import type { BuildOptions } from './buildContent';
import { isUpToDate, readStamp, writeStamp } from './stamp';

export async function main(args: string[]): Promise<number> {
  const started = Date.now();
  const options: BuildOptions = {
    root: process.cwd(),
    output: path.resolve('generated'),
    cache: path.resolve('node_modules/.cache/content'),
    everything: args.includes('--all'),
    quick: args.includes('--quick'),
    verbose: args.includes('--verbose'),
    release: args.includes('--release'),
  };
  const sources = readStamp(options.root);
  const stamp = options.quick ? `${sources} quick` : sources;
  if (!options.everything && !options.release && isUpToDate(options, sources, stamp)) {
    console.log('content: nothing changed');
    return 0;
  }
  const first = options.everything || !existsSync(options.cache);
  const duration = first ? '; the first time takes a minute or two' : '';
  console.log(`content: drawing the city, its pictures and its letters${duration} …`);
  // it reads all content and the tools that draw: nobody waits for them when nothing changed
  const { buildContent } = await import('./buildContent');
  const errors = await buildContent(options);
  for (const error of errors) console.error(`content: ${error}`);
  if (errors.length) return 1;
  writeStamp(options, stamp);
  console.log(`content: built in ${((Date.now() - started) / 1000).toFixed(1)} s`);
  return 0;
}
