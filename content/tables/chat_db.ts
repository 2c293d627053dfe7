import { chats } from '../quests/nightCalls';
import { table } from '../schema/table';

export default table('chat_db', chats);
