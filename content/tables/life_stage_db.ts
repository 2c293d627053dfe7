/*
 * Takes the life stages from the quests without changing them.
 */
import { lifeStages } from '../quests/life';
import { table } from '../schema/table';

export default table('life_stage_db', lifeStages);
