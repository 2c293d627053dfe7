/*
 * The same list decides in plot_npc_db who gets a love card painting.
 */
import { loveNpcs } from '../quests/love';
import { table } from '../schema/table';

export default table('love_npc_db', loveNpcs);
