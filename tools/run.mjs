// Runs one of the project's TypeScript tools: node tools/run.mjs tools/content/build.ts [arguments]
import path from 'node:path';
import { createRunnableDevEnvironment, resolveConfig } from 'vite';
import './endWithNpm.mjs';

const [file, ...rest] = process.argv.slice(2);
if (!file) {
  console.error('usage: node tools/run.mjs FILE.ts [arguments]');
  process.exit(2);
}
process.argv = [process.argv[0], path.resolve(file), ...rest];

const root = process.cwd();
const config = await resolveConfig(
  {
    root,
    configFile: false,
    envDir: false,
    cacheDir: root,
    logLevel: 'error',
    environments: {
      tool: {
        consumer: 'server',
        dev: { moduleRunnerTransform: true },
        resolve: { external: true, mainFields: [], conditions: ['node'] },
      },
    },
  },
  'serve',
);
const tool = createRunnableDevEnvironment('tool', config, { runnerOptions: { hmr: false }, hot: false });
await tool.init();
// never closed: a tool may import more for as long as it runs, and a server runs on after `main`
const module = await tool.runner.import(path.resolve(file));
if (typeof module.main === 'function') {
  const code = await module.main(rest);
  if (typeof code === 'number') process.exitCode = code;
}
