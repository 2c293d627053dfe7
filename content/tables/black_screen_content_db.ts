import { blackScreens } from '../quests/thoughts';
import { table } from '../schema/table';

export default table('black_screen_content_db', blackScreens);
