/*
 * Takes the behaviors from the quest scenes as they are.
 */
import { behaviors } from '../quests/scenes';
import { table } from '../schema/table';

export default table('perform_behavior_db', behaviors);
