import { SPINE_IDS, type SpineId } from '../schema/ids';
import { COMMON, PLAYER_ONLY } from './rig/moves';

/** Every skeleton of the table stands at "2d/spine/" + id and wears the skin "normal". */
export const SPINE_FILES = Object.fromEntries(SPINE_IDS.map((id) => [id, `2d/spine/${id}`])) as Record<SpineId, string>;

/** What all people can do; the player's figure also knows the others. */
export const PEOPLE_ANIMATIONS: readonly string[] = Object.keys(COMMON);
export const PLAYER_ANIMATIONS: readonly string[] = [...PEOPLE_ANIMATIONS, ...Object.keys(PLAYER_ONLY)];

/** Names for the tables of looks. */
export { RODS as ROD_SKINS } from './rig/rod';
