import './engine/platform/olderBrowsers';
import { Curtain } from './Curtain';
import { giveUp } from './engine/platform/failure';
import { startEngine } from './engine/platform/startEngine';
import { templates } from './templates';
import { wearStyles } from './wearStyles';

wearStyles();
// the game's code is far larger than the engine: it travels while the engine starts
const code = import('./main').catch((error) => giveUp(error instanceof SyntaxError ? 'browser' : 'files', error));
const { stage, ready } = await startEngine({ base: import.meta.env.BASE_URL, templates });
// for the console, and for runs in a browser
Object.assign(globalThis, { stage });
const curtain = Curtain.over(stage);
const { main } = await code;
await ready;
stage.canvas.addComponent(main);
// the game is there and speaks for itself; the next lost file may again be asked for once
document.querySelector('.opening')?.remove();
history.replaceState(null, '');
curtain.lift();
