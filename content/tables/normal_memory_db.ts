import { memories } from '../quests/life';
import { table } from '../schema/table';

export default table('normal_memory_db', memories);
