import { lifeTargets } from '../quests/life';
import { table } from '../schema/table';

export default table('life_target_db', lifeTargets);
