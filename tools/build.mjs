// npm run build: dist/ then holds a static page that any web server can serve from any folder.
import { buildContent, preparePackages, runLocal, stop } from './prepare.mjs';

preparePackages();
buildContent();
if (!runLocal('vite', ['build'])) stop('The game could not be built: see the lines above.');
