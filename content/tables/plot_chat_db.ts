/*
 * fix_NPC_option_db imports this module first, so that chatOptions is filled in time.
 */
import { plotChats } from '../phone/chats';
import { table } from '../schema/table';

export default table('plot_chat_db', plotChats);
