/*
 * Takes the accident conversations from the love quests as they are.
 */
import { accidentConversations } from '../quests/love';
import { table } from '../schema/table';

export default table('love_accident_conversation_db', accidentConversations);
