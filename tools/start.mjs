// npm start: from a fresh clone to a running game.
import { buildGame, preparePackages, runLocal } from './prepare.mjs';

await preparePackages();
await buildGame();
console.log('\nOpen one of these addresses to play (Ctrl+C ends it):');
await runLocal('vite', ['preview', '--host', '--port', process.env.PORT ?? '5173']);
