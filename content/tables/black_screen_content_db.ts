import { blackScreens } from '../quests/lastEvening';
import { table } from '../schema/table';

/**
 * The rows are written in quests/lastEvening; here they only become a table.
 */
export default table('black_screen_content_db', blackScreens);
