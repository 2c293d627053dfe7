// messages and calls write down what they do while their own tables are made
import './plot_chat_db';
import './chat_db';
import { chatOptions } from '../phone/Letter';
import { table } from '../schema/table';
import { talks } from '../talks';

export default table('fix_NPC_option_db', [...talks.options, ...chatOptions]);
