/*
 * Takes the memories from the quests without changing them.
 */
import { memories } from '../quests/memories';
import { table } from '../schema/table';

export default table('normal_memory_db', memories);
