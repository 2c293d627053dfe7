/*
 * Hands the conditions collected in talks to the table as they are.
 */
import { table } from '../schema/table';
import { talks } from '../talks';

export default table('fix_NPC_option_condition_db', talks.conditions);
