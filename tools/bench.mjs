// npm run bench [names]: prints the figures that the game has to keep to.
import { prepareBrowser } from './browser.mjs';
import { buildContent, preparePackages, runLocal, runTool, stop } from './prepare.mjs';

preparePackages();
const missing = prepareBrowser();
if (missing) stop(missing);
buildContent();
if (!runLocal('vite', ['build', '--logLevel', 'warn'])) stop('The game could not be built: see the lines above.');
if (!runTool('tests/bench/run.ts', ...process.argv.slice(2))) process.exitCode = 1;
