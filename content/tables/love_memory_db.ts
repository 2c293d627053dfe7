/*
 * Takes the love memories from the love quests as they are.
 */
import { loveMemories } from '../quests/love';
import { table } from '../schema/table';

export default table('love_memory_db', loveMemories);
