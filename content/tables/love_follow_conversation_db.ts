/*
 * Takes the follow conversations from the love quests as they are.
 */
import { followConversations } from '../quests/love';
import { table } from '../schema/table';

export default table('love_follow_conversation_db', followConversations);
