/*
 * Takes the life targets from the quests without changing them.
 */
import { lifeTargets } from '../quests/targets';
import { table } from '../schema/table';

export default table('life_target_db', lifeTargets);
