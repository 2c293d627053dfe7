/*
 * Takes the follow sentences from the love quests as they are.
 */
import { followSentences } from '../quests/love';
import { table } from '../schema/table';

export default table('love_follow_sentence_db', followSentences);
