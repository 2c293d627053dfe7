/**
 * Turns content/ into the files that the page loads: npm run content [-- --all | --quick | --verbose]
 * Only what changed is made anew. `--all` forgets what earlier runs made, `--quick` leaves new fonts unpacked, `--release`
 * notes the numbers that players' saved games will hold.
 */
import path from 'node:path';
import { createRunnableDevEnvironment, resolveConfig } from 'vite';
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
  console.log('content: drawing the city, its pictures and its letters; the first time takes a minute or two …');
  const errors = await runInside(options.root, 'tools/content/buildContent.ts', options);
  for (const error of errors) console.error(`content: ${error}`);
  if (errors.length) return 1;
  writeStamp(options, stamp);
  console.log(`content: built in ${((Date.now() - started) / 1000).toFixed(1)} s`);
  return 0;
}

/** The builder imports content files by name while it runs, so that it needs a module runner that stays open. */
async function runInside(root: string, file: string, options: BuildOptions): Promise<string[]> {
  const config = await resolveConfig(
    {
      root,
      configFile: false,
      envDir: false,
      cacheDir: root,
      logLevel: 'error',
      environments: {
        content: {
          consumer: 'server',
          dev: { moduleRunnerTransform: true },
          resolve: { external: true, mainFields: [], conditions: ['node'] },
        },
      },
    },
    'serve',
  );
  const environment = createRunnableDevEnvironment('content', config, {
    runnerOptions: { hmr: false },
    hot: false,
  });
  await environment.init();
  try {
    const { buildContent } = await environment.runner.import<typeof import('./buildContent')>(path.join(root, file));
    return await buildContent(options);
  } finally {
    await environment.close();
  }
}
