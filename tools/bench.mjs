// npm run bench [names]: prints the figures that the game has to keep to.
import { prepareBrowser } from './browser.mjs';
import { buildGame, preparePackages, runTool, stop } from './prepare.mjs';

await preparePackages();
const missing = prepareBrowser();
if (missing) stop(missing);
await buildGame();
if (!(await runTool('tests/bench/run.ts', ...process.argv.slice(2)))) process.exitCode = 1;
