/*
 * Takes the scripts from the quest scenes as they are.
 */
import { scripts } from '../quests/scenes';
import { table } from '../schema/table';

export default table('perform_script_db', scripts);
