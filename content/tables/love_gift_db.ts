/*
 * Gets the gift rows from loveGifts, which is handed storyId to use.
 */
import { loveGifts } from '../quests/love';
import { table } from '../schema/table';
import { storyId } from '../talks';

export default table('love_gift_db', loveGifts(storyId));
