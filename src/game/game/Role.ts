import { NPCBase } from './framework/NPCBase';

/** The figure that the player steers through the city. */
export class Role extends NPCBase {}
