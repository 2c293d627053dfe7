/*
 * Fills the table with the groups defined beside the phone chats.
 */
import { groups } from '../phone/chats';
import { table } from '../schema/table';

export default table('group_chat_db', groups);
