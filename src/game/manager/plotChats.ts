import type { ChatEntry, ChatInfo } from './chatRecords';
import { mgrPlot } from './mgrPlot';

export enum CHAT_TYPE {
  singleChat = 1,
  groupChat = 2,
}

/** a person or a group on the phone */
export interface ChatRef {
  type: CHAT_TYPE;
  npcId?: number;
  groupChatId?: number;
}

/**
 * The conversations on the phone: who writes when, and what the player may answer. Nobody writes yet.
 * What has been written stands in `mgrPlot.npcInfos` and `mgrPlot.groupChatInfos`, which `mgrPlot.saveRecord` keeps.
 */
export class plotChats {
  /** Runs with every load of the day, before the records are repaired. */
  static loadConfig(): void {}
  /** Leaves out what can be found again by walking through the messages. */
  static optimizeOneHistoryChatLinkList(entries: ChatEntry[]): ChatEntry[] {
    return entries;
  }
  /** called about three times a second */
  static wantTalkWithPlayer(_seconds: number): void {}

  static addNewChat(_npcId: number, _chatId: number): void {}
  static addNewGroupChat(_groupId: number, _chatId: number): void {}
  static addWechat(_npcId: number): void {}
  static addGroupChat(_groupId: number): void {}

  static isHaveWeChat(npcId: number): boolean {
    return hasMessages(mgrPlot.npcInfos[npcId]);
  }
  /** people with whom there is a chat */
  static getHaveChatNpcIds(): number[] {
    return Object.keys(mgrPlot.npcInfos).map(Number).filter(this.isHaveWeChat);
  }
  static getMessageAmount(): number {
    return 0;
  }
}

const hasMessages = (info?: ChatInfo) => !!info?.historyChat.length;
