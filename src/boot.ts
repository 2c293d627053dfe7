import { startEngine } from './engine/platform/startEngine';
import { templates } from './templates';

const { stage } = await startEngine({ base: import.meta.env.BASE_URL, templates });
// for the console, and for runs in a browser
Object.assign(globalThis, { stage });
