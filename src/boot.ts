import { startEngine } from './engine/platform/startEngine';
import { templates } from './templates';

startEngine({ base: import.meta.env.BASE_URL, templates });
