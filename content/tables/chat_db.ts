import { dayChats } from '../quests/dayCalls';
import { nightChats } from '../quests/debts';
import { table } from '../schema/table';

/**
 * Chats of the day come first, then those of the night.
 */
export default table('chat_db', [...dayChats, ...nightChats]);
