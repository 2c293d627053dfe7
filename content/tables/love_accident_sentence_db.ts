/*
 * Takes the accident sentences from the love quests as they are.
 */
import { accidentSentences } from '../quests/love';
import { table } from '../schema/table';

export default table('love_accident_sentence_db', accidentSentences);
