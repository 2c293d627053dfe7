// npm run build: dist/ then holds a static page that any web server can serve from any folder.
import { buildGame, preparePackages } from './prepare.mjs';

await preparePackages();
await buildGame('--release');
console.log('The game is in dist/.');
