// Runs one of the project's TypeScript tools: node tools/run.mjs tools/content/build.ts [arguments]
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { runnerImport } from 'vite';

const [file, ...rest] = process.argv.slice(2);
if (!file) {
  console.error('usage: node tools/run.mjs FILE.ts [arguments]');
  process.exit(2);
}
process.argv = [process.argv[0], path.resolve(file), ...rest];
const { module } = await runnerImport(pathToFileURL(path.resolve(file)).href, {
  configFile: false,
  logLevel: 'error',
  server: { hmr: false, watch: null },
});
if (typeof module.main === 'function') {
  const code = await module.main(rest);
  if (typeof code === 'number') process.exitCode = code;
}
