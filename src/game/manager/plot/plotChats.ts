import type { PlotChatRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import { live } from '../../live';
import { Condition } from '../Condition';
import { isNearby, meetingPoint } from '../meetingPoint';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrNpc } from '../mgrNpc';
import { mgrRecord } from '../mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from '../mgrTask';
import { type ChatEntry, type ChatInfo, type ChatInfos, roundDelay } from './chatRecords';
import { PlotRecord } from './PlotRecord';
import { TaskChains } from './TaskChains';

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

/** the messages with which conversations begin, by who says them */
interface ChatCfg {
  playerChatIds: number[];
  npcChatIds: number[];
}

/** a chat with a person or with a group: the rules are the same */
interface Chat {
  id: number;
  bGroup: boolean;
  info?: ChatInfo;
  starts?: ChatCfg;
}

/** the phone looks for news once a second */
const BEAT = 1;
/** after the typing, in seconds */
const PAUSE = 0.2;
const SECONDS_OF_HOUR = 3600;

const row = (chatId: number) => cfg.get_plot_chat_db(chatId);
const hasMessages = (info?: ChatInfo) => !!info?.historyChat.length;
const missing = (id: number) => host.error(`${id} 不存在, 这个问题必须处理!!!`);

/**
 * The conversations on the phone: who writes when, and what the player may answer. Each follows messages that name
 * those that may come next. What has been written stands in `PlotRecord.npcInfos` and `PlotRecord.groupChatInfos`.
 */
export class plotChats {
  private static chatCfgs: Record<number, ChatCfg> = {};
  private static groupChatCfgs: Record<number, ChatCfg> = {};
  private static cur2PreChat: Record<number, number> = {};
  private static usedDuration = 0;

  /** Runs with every load of the day, before the records are repaired. */
  static loadConversations(): void {
    this.chatCfgs = {};
    this.groupChatCfgs = {};
    this.cur2PreChat = {};
    cfg.forDb_plot_chat_db((_id, { id, npcId, groupId, bFirst, bPlayer, nextIds }) => {
      const chats = groupId ? this.groupChatCfgs : this.chatCfgs;
      const starts = (chats[groupId || npcId] ??= { playerChatIds: [], npcChatIds: [] });
      if (bFirst) (bPlayer ? starts.playerChatIds : starts.npcChatIds).push(id);
      for (const next of nextIds) this.cur2PreChat[next] = id;
    });
  }

  private static withPerson(id: number): Chat {
    return { id, bGroup: false, info: PlotRecord.npcInfos[id], starts: this.chatCfgs[id] };
  }
  private static withGroup(id: number): Chat {
    return { id, bGroup: true, info: PlotRecord.groupChatInfos[id], starts: this.groupChatCfgs[id] };
  }
  private static allChats(): Chat[] {
    const people = Object.keys(PlotRecord.npcInfos).map((id) => this.withPerson(Number(id)));
    return [...people, ...Object.keys(PlotRecord.groupChatInfos).map((id) => this.withGroup(Number(id)))];
  }

  // ---- messages come

  /** a new contact; who is one already only says so */
  static addWechat(npcId: number): void {
    mgrTask.commitData(E_TASK_MESSEGE.MSG_ADD_SOMEBODY_WECHAT, 1, String(npcId));
    this.greet(this.withPerson(npcId), cfg.get_plot_npc_db(npcId)?.chatPreDialogueId);
  }

  static addGroupChat(groupId: number): void {
    this.greet(this.withGroup(groupId), cfg.get_group_chat_db(groupId)?.startChatId);
  }

  private static greet(chat: Chat, chatId = 0): void {
    if (hasMessages(chat.info)) return;
    this.add(chat, chatId);
  }

  static addNewChat(npcId: number, chatId: number): void {
    this.add(this.withPerson(npcId), chatId);
  }

  static addNewGroupChat(groupId: number, chatId: number): void {
    this.add(this.withGroup(groupId), chatId);
  }

  private static add({ id, bGroup, info }: Chat, chatId: number): void {
    const node = row(chatId);
    if (!node || !info) {
      missing(node ? id : chatId);
      return;
    }
    // no message without what it brings
    mgrRecord.hold();
    info.bUnlocked = true;
    const entry: ChatEntry = {
      chatId,
      time: mgrGameTimer.getCurTime(),
      bRead: false,
      bInputing: false,
      nextDelay: 0,
    };
    info.historyChat.push(entry);
    letType(entry, row(node.nextIds[0])?.inputDelay ?? 0);
    if (!bGroup) mgrNpc.addFavorability(id, node.addFavorability);
    if (node.bFirst) info.curStartChatId = chatId;
    if (node.effectOptionId && (!node.bEffectAsks || isAllowed(node))) live.world?.useOption(node.effectOptionId);
    const message = bGroup ? E_TASK_MESSEGE.MSG_CHAT_WITH_GROUP : E_TASK_MESSEGE.MSG_CHAT_WITH_PLOT_NPC;
    mgrTask.commitData(message, chatId, String(id));
    if (!node.nextIds.length) info.curStartChatId = 0;
    this.tellChange();
  }

  /** What has been written stays so: chance doesn't choose other words for the next page. */
  private static tellChange(): void {
    PlotRecord.saveRecord();
    mgrRecord._requestFlush();
    MsgHandler.announce('MSG_PLOT_CHAT_CHANGED');
  }

  /** called about three times a second, with the real seconds since the last call */
  static wantTalkWithPlayer(seconds: number): void {
    this.usedDuration += seconds;
    if (this.usedDuration < BEAT) return;
    const passed = this.usedDuration;
    this.usedDuration = 0;
    for (const chat of this.allChats()) {
      if (!chat.info?.bUnlocked) continue;
      if (chat.info.curStartChatId) this.goOn(chat, chat.info, passed);
      else this.openConversation(chat);
    }
  }

  private static goOn(chat: Chat, info: ChatInfo, passed: number): void {
    const last = info.historyChat.at(-1);
    if (!last) {
      info.curStartChatId = 0;
      PlotRecord.saveRecord();
      return;
    }
    if (last.bInputing) return;
    last.nextDelay = roundDelay(last.nextDelay - passed);
    if (last.nextDelay > 0) return;
    const node = row(last.chatId);
    if (!node) {
      host.log(`微信聊天id: ${last.chatId} 不存在!`);
      return;
    }
    const [first] = node.nextIds;
    if (first === undefined) {
      info.curStartChatId = 0;
      this.tellChange();
      return;
    }
    // the player's turn, or something has to be done before
    if (row(first)?.bPlayer || !this.isChatIdTaskFinished(first)) return;
    this.add(chat, Tools.randomOne(node.nextIds) ?? first);
  }

  private static openConversation(chat: Chat): void {
    const start = Tools.randomOne(this.eligible(chat, chat.starts?.npcChatIds));
    if (start) this.add(chat, start);
  }

  /** Whether a message may come; what it waits for is counted from now on. */
  static isChatIdTaskFinished(chatId: number): boolean {
    const open = (row(chatId)?.baseTaskId ?? []).filter((id) => !mgrTask.isBaseTaskFinised(id));
    for (const id of open) mgrTask.unlockBaskTaskId(id);
    return !open.length;
  }

  /** the message before which the player has something to do; somebody who waits for that writes of nothing else */
  static getAwaitedMessage(npcId: number): PlotChatRow | undefined {
    const info = PlotRecord.npcInfos[npcId];
    const last = info?.curStartChatId ? info.historyChat.at(-1) : undefined;
    const next = row(row(last?.chatId ?? 0)?.nextIds[0] ?? 0);
    return next && !this.isChatIdTaskFinished(next.id) ? next : undefined;
  }

  // ---- conversations begin

  private static eligible({ id, bGroup, info }: Chat, starts: number[] = []): number[] {
    if (!starts.length) return [];
    const held = new Set(info?.historyChat.map(({ chatId }) => row(chatId)?.mutexGroup));
    return starts.filter((chatId) => {
      const start = row(chatId);
      if (!start || held.has(start.mutexGroup)) return false;
      return (bGroup || isLikedEnough(id, start)) && isItsTime(start) && isAllowed(start) && !isSpokenTo(start);
    });
  }

  /** with what the player may begin */
  static getPlayerChatIds(npcId: number): number[] {
    return this.offers(this.withPerson(npcId));
  }
  static getPlayerGroupChatIds(groupId: number): number[] {
    return this.offers(this.withGroup(groupId));
  }
  private static offers(chat: Chat): number[] {
    if (!hasMessages(chat.info) || chat.info?.curStartChatId) return [];
    return this.eligible(chat, chat.starts?.playerChatIds);
  }

  // ---- the whole conversations again

  /**
   * Keeps beginnings, ends, choices and the last message; `getHistoryChats` finds the others by walking through the
   * table.
   */
  static optimizeOneHistoryChatLinkList(entries: ChatEntry[]): ChatEntry[] {
    return entries.filter((entry, index) => {
      const node = row(entry.chatId);
      const before = row(this.cur2PreChat[entry.chatId]);
      return index === entries.length - 1 || node?.bFirst || !node?.nextIds.length || (before?.nextIds.length ?? 0) > 1;
    });
  }

  static getHistoryChats(npcId: number): ChatEntry[] {
    return rebuild(PlotRecord.npcInfos[npcId]?.historyChat);
  }
  static getHistoryGroupChats(groupId: number): ChatEntry[] {
    return rebuild(PlotRecord.groupChatInfos[groupId]?.historyChat);
  }

  // ---- questions

  static getLastHistoryChatId(npcId: number): ChatEntry | undefined {
    return PlotRecord.npcInfos[npcId]?.historyChat.at(-1);
  }
  static getLastHistoryGroupChatId(groupId: number): ChatEntry | undefined {
    return PlotRecord.groupChatInfos[groupId]?.historyChat.at(-1);
  }
  static isHaveWeChat(npcId: number): boolean {
    return hasMessages(PlotRecord.npcInfos[npcId]);
  }
  static isHaveGroupChat(groupId: number): boolean {
    return hasMessages(PlotRecord.groupChatInfos[groupId]);
  }
  static isNPCInputing(npcId: number): boolean {
    return this.getLastHistoryChatId(npcId)?.bInputing === true;
  }
  static isGroupInputing(groupId: number): boolean {
    return this.getLastHistoryGroupChatId(groupId)?.bInputing === true;
  }

  /** people with whom there is a chat */
  static getHaveChatNpcIds(): number[] {
    return idsOf(PlotRecord.npcInfos);
  }
  static getHaveChatGroupChatIds(): number[] {
    return idsOf(PlotRecord.groupChatInfos);
  }

  static getLastMessageTime({ type, npcId = 0, groupChatId = 0 }: ChatRef): number {
    const last =
      type === CHAT_TYPE.groupChat ? this.getLastHistoryGroupChatId(groupChatId) : this.getLastHistoryChatId(npcId);
    return last?.time ?? 0;
  }

  // ---- news: what is unread, and what the player may begin

  static getNpcMessageAmount(npcId: number): number {
    return this.newsOf(this.withPerson(npcId));
  }
  static getGroupChatMessageAmount(groupId: number): number {
    return this.newsOf(this.withGroup(groupId));
  }
  static getMessageAmount(): number {
    return this.allChats().reduce((sum, chat) => sum + this.newsOf(chat), 0);
  }
  private static newsOf(chat: Chat): number {
    const unread = chat.info?.historyChat.filter(({ bRead }) => !bRead).length ?? 0;
    return unread + this.offers(chat).length;
  }
}

/** The timer knows the entry alone: when the day has begun anew meanwhile, it changes nothing in it. */
function letType(entry: ChatEntry, seconds: number): void {
  if (seconds <= 0) return;
  entry.bInputing = true;
  Timer.callLater(seconds, () => {
    entry.bInputing = false;
    entry.nextDelay = PAUSE;
  });
}

function isLikedEnough(npcId: number, { favorabilityRange: [low, high] }: PlotChatRow): boolean {
  const liking = mgrNpc.getFavorability(npcId);
  return (!low || liking >= low) && (!high || liking <= high);
}

function isItsTime({ preTaskId, intervalAfterTask }: PlotChatRow): boolean {
  if (!preTaskId) return true;
  const begun = TaskChains.getTaskInfo(preTaskId)?.taskStartTime ?? 0;
  return (
    TaskChains.executingTaskIds.has(preTaskId) &&
    mgrGameTimer.getCurTime() - begun >= SECONDS_OF_HOUR * intervalAfterTask
  );
}

/** nobody writes to whom they could say it: where they stand, or on a walk together */
function isSpokenTo({ bApart, npcId }: PlotChatRow): boolean {
  const tag = bApart && cfg.get_plot_npc_db(npcId)?.npcTag;
  return !!tag && (isNearby(meetingPoint(tag)) || Condition.tryAnalysisCondition(`inFollowNpcId==${npcId}`));
}

const isAllowed = ({ effectOptionId }: PlotChatRow) =>
  Condition.tryAnalysisCondition(cfg.get_fix_NPC_option_db(effectOptionId)?.Condition);

const idsOf = (infos: ChatInfos) =>
  Object.keys(infos)
    .filter((id) => hasMessages(infos[id]))
    .map(Number);

function rebuild(stored: ChatEntry[] = []): ChatEntry[] {
  const known = new Map(stored.map((entry) => [entry.chatId, entry]));
  const last = stored.at(-1)?.chatId;
  return stored.flatMap(({ chatId }) => (row(chatId)?.bFirst ? conversationFrom(chatId, known, last) : []));
}

function conversationFrom(start: number, known: Map<number, ChatEntry>, last?: number): ChatEntry[] {
  const entries: ChatEntry[] = [];
  const seen = new Set<number>();
  let chatId: number | undefined = start;
  while (chatId !== undefined && !seen.has(chatId)) {
    seen.add(chatId);
    entries.push(known.get(chatId) ?? { chatId, time: 0, bRead: true, bInputing: false, nextDelay: 0 });
    if (chatId === last) break;
    const nextIds: number[] = row(chatId)?.nextIds ?? [];
    chatId = nextIds.filter((id) => known.has(id)).at(-1) ?? nextIds[0];
  }
  return entries;
}
