/*
 * Publishes the phone chats' list of passers-by, unchanged, as a table.
 */
import { passersBy } from '../phone/chats';
import { table } from '../schema/table';

export default table('plot_passerby_db', passersBy);
