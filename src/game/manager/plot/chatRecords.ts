import { cfg } from '../../../cfg';
import { mgrSdk } from '../host/mgrSdk';
import { asRecord, isRecord, toNumber } from '../storedData';

/** One message of a conversation on the phone. */
export interface ChatEntry {
  chatId: number;
  /** game time at which it was sent, in seconds */
  time: number;
  bRead: boolean;
  /** the other side is typing what follows it */
  bInputing: boolean;
  /** real seconds to wait after the typing */
  nextDelay: number;
}

/** What has been written with a person or in a group. */
export interface ChatInfo {
  bUnlocked: boolean;
  /** the oldest first */
  historyChat: ChatEntry[];
  /** the message with which the running conversation began; 0 while there is none */
  curStartChatId: number;
}

/** by the number of the person or group */
export type ChatInfos = Record<string, ChatInfo>;

const CHAT_LOST = 99997;

export const roundDelay = (seconds: number) => Math.round(seconds * 10000) / 10000;

export function readChatInfos(stored: unknown): ChatInfos {
  return Object.fromEntries(Object.entries(asRecord(stored)).map(([id, info]) => [id, readChatInfo(asRecord(info))]));
}

function readChatInfo({ bUnlocked, historyChat, curStartChatId }: Record<string, unknown> = {}): ChatInfo {
  const entries = Array.isArray(historyChat) ? historyChat.filter(isRecord) : [];
  return {
    bUnlocked: !!bUnlocked,
    historyChat: entries.map(({ chatId, time, bRead, bInputing, nextDelay }) => ({
      chatId: toNumber(chatId),
      time: toNumber(time),
      bRead: !!bRead,
      bInputing: !!bInputing,
      nextDelay: toNumber(nextDelay),
    })),
    curStartChatId: toNumber(curStartChatId),
  };
}

/** Everybody in the table has a record. */
export function addMissing(infos: ChatInfos, table: object): void {
  for (const id of Object.keys(table)) infos[id] ??= readChatInfo();
}

export function dropUnknown(infos: ChatInfos, table: object): void {
  for (const id of Object.keys(infos)) if (!Object.hasOwn(table, id)) delete infos[id];
}

/** Messages may have left the tables since the record was written, and nobody types while the game is closed. */
export function repairChats(infos: ChatInfos): void {
  for (const [id, info] of Object.entries(infos)) {
    info.historyChat = keep(info.historyChat, ({ chatId }) =>
      cfg.get_plot_chat_db(chatId) ? '' : `loadDefaultInfo=>npcId:${id} chatId:${chatId}`,
    );
    const { historyChat } = info;
    const last = historyChat.at(-1);
    for (const entry of historyChat) {
      entry.nextDelay = roundDelay(entry.nextDelay);
      if (entry !== last) entry.bRead = true;
    }
    if (last) last.bInputing = false;
    if (!cfg.get_plot_chat_db(info.curStartChatId)) info.curStartChatId = 0;
  }
}

/** whether a conversation has begun and is on its way to a message */
export function isOnItsWayTo(infos: ChatInfos, chatId: number): boolean {
  const group = cfg.get_plot_chat_db(chatId)?.mutexGroup;
  return Object.values(infos).some(
    ({ curStartChatId, historyChat }) =>
      cfg.get_plot_chat_db(curStartChatId)?.mutexGroup === group &&
      !historyChat.some((entry) => entry.chatId === chatId),
  );
}

/** Takes a conversation from the phones of all people, so that it can begin anew for a task. */
export function eraseConversation(infos: ChatInfos, taskId: number, mutexGroup: number): void {
  const groupOf = (chatId: number) => cfg.get_plot_chat_db(chatId)?.mutexGroup;
  const isErased = (group?: number) => group === undefined || group === mutexGroup;
  for (const [id, info] of Object.entries(infos)) {
    info.historyChat = keep(info.historyChat, ({ chatId }) => {
      const group = groupOf(chatId);
      if (!isErased(group)) return '';
      const what = `npcId:${id},taskId:${taskId},chatId:${chatId}`;
      return `resetOneChatTask=>${what},mutexGroup:${group ?? ''},${mutexGroup}`;
    });
    if (!info.historyChat.length || isErased(groupOf(info.curStartChatId))) info.curStartChatId = 0;
  }
}

/** the entries without a reason to go; each reason is reported, the latest entry's first */
function keep(entries: ChatEntry[], reasonToGo: (entry: ChatEntry) => string): ChatEntry[] {
  const kept: ChatEntry[] = [];
  for (const entry of [...entries].reverse()) {
    const reason = reasonToGo(entry);
    if (reason) mgrSdk.statisCommonEvent(CHAT_LOST, reason);
    else kept.unshift(entry);
  }
  return kept;
}
