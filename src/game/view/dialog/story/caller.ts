import { cfg } from '../../../../cfg';
import { assets } from '../../../../engine';

/** with what a call goes on when it has been answered */
export interface CallContext {
  chatId?: number;
  storyId?: number;
}

export interface Caller {
  name: string;
  picture: string;
  /** what the call is about, '' for nothing in gold */
  matter: string;
}

/** a conversation comes to its point within so many lines */
const MOST_LINES = 10;

/** Who calls is whoever speaks first in what follows. */
export function callerOf({ chatId = 0, storyId = 0 }: CallContext): Caller {
  const chat = cfg.get_chat_db(chatId);
  if (chat) return { name: chat.talkName, picture: portraitOf(chat.leftHeadIcon), matter: matterOf(chatId) };
  const story = cfg.get_story_db(storyId);
  return { name: story?.talker || '陌生号码', picture: story?.iconHead || '2d/head/npc_31', matter: '' };
}

/** people whom the player knows have a large picture besides their head */
function portraitOf(head: string): string {
  const portrait = head.replace('/head/', '/painting/');
  return assets.frameSize(portrait) ? portrait : head;
}

function matterOf(chatId: number): string {
  let row = cfg.get_chat_db(chatId);
  for (let i = 0; row && i < MOST_LINES; i++) {
    // who owes may have no money; who lends need not say so
    const bOwed = row.optionEvents.some(([event]) => event === 'noMoney');
    if (row.repaymentNum) return `${bOwed ? '今晚该还' : '想借'} ${row.repaymentNum}`;
    row = cfg.get_chat_db(row.optionJumpIds[0] ?? 0);
  }
  return '';
}
