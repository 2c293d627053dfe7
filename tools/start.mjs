// npm start: from a fresh clone to a running game.
import { buildContent, preparePackages, runLocal, stop } from './prepare.mjs';

preparePackages();
buildContent();
if (!runLocal('vite', ['build', '--logLevel', 'warn'])) stop('The game could not be built: see the lines above.');
console.log('\nOpen one of these addresses to play (Ctrl+C ends it):');
runLocal('vite', ['preview', '--host', '--port', process.env.PORT ?? '5173']);
