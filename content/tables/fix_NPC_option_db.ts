import { chatConditions } from '../phone/chats';
import { table } from '../schema/table';
import { talks } from '../talks';

export default table('fix_NPC_option_db', [...talks.options, ...chatConditions]);
