/*
 * Runs the phone's chat view, which switches between a page that lists the chats and a page with
 * one conversation. `showChatContent` sets `showChatData`, and title, history and answers are all
 * looked up through it. Messages are appended by `addChatAtBottom` when a conversation opens or a
 * chat change is announced, and put in front by `addChatAtTop` on a pull. After messages are
 * appended, `decideOptions` works out the tray of answers, and the list is scrolled last, because
 * the tray's height moves its lower boundary.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode } from '../../../../engine';
import { ReuseLayouterVBox } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { VerticalScrollView } from '../../../../zbframework/component/VerticalScrollView';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { isCostly } from '../../../game/optionEffects';
import type { ChatEntry } from '../../../manager/plot/chatRecords';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import { CHAT_TYPE, type ChatRef, plotChats } from '../../../manager/plot/plotChats';
import { answerSeenAfter, dressOption } from '../../showOption';
import { chatMessage } from './chatMessages';
import type { PhoneAppContext } from './phoneApp';
import { vWeChatContact } from './vWeChatContact';

/** so many messages are there when a conversation opens; older ones come one by one */
const SHOWN_AT_FIRST = 9;
const PLAYER = '2d/head/zhujue';
/** of a message that arrives */
const MESSAGE_SOUND = 112;
const QUIET = 0.5;
/**
 * The tray's height is the edge once plus the pitch for each answer: 113, 179 or 245 for one to
 * three.
 */
const OPTION_PITCH = 66;
const TRAY_EDGE = 47;

const Screen = withNodes(ViewBase, 'node/vPhoneWeChat', {
  CC_nodePageChatMain: SceneNode,
  CC_nodeWeChatList: SceneNode,
  CC_nodeNobody: SceneNode,
  CC_buttonBackChatMain: ScleableButton,
  CC_nodePageChatContent: SceneNode,
  CC_labelTalkName: Label,
  CC_buttonBackChatDialog: ScleableButton,
  CC_nodeChatScrollView: SceneNode,
  CC_nodeButtonOptions: SceneNode,
  CC_nodeTray: SceneNode,
  CC_buttonOption1: ScleableButton,
  CC_buttonOption2: ScleableButton,
  CC_buttonOption3: ScleableButton,
  CC_nodeLeftItem: SceneNode,
  CC_nodeRightItem: SceneNode,
  CC_nodeGroup: SceneNode,
  CC_nodeContinue: SceneNode,
});

/** The phone's chats: who has written, and each conversation with the player's answers. */
export class vPhoneWeChat extends Screen {
  declare context: PhoneAppContext;
  showChatData: ChatRef | null = null;
  /** places of the shown messages in the whole conversation */
  curShowingChatIndexs: number[] = [];
  /**
   * Null until a conversation has been opened; chat events before that are ignored.
   */
  private scroller: VerticalScrollView | null = null;
  private reuseListWeChatContact!: ReuseList<ChatRef>;
  /**
   * The room now taken from the scroller's lower boundary. `leaveRoomForTray` needs the old value
   * to give that room back.
   */
  private trayHeight = 0;

  static {
    this.requireResourceLoaded('doShow');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.reuseListWeChatContact = fillWithViews(this.nodeWeChatList, {
      layouter: new ReuseLayouterVBox().setCellSize(450, 86).setGap(2).setPending(8),
      create: () => new vWeChatContact(),
      show: (cell, chat: ChatRef) => cell.fillData(chat, (touched) => this.touchChatContact(touched)),
    });
    this.onTap(this.buttonBackChatMain, () => this.context.dialogRef.viewBackToMain(this.context.id));
    this.onTap(this.buttonBackChatDialog, () => this.backToList());
    mgrTip.keepFree(this.nodeChatScrollView);
    this.context.dialogRef.onViewOpen(this.context.id);
    MsgHandler.registerListeners(this, { MSG_PLOT_CHAT_CHANGED: this.onMsgPlotChatChanged });
  }

  doShow(): void {
    this.showChatMain();
    const { dialogRef } = this.context;
    const npcId = dialogRef.chatWith;
    // Cleared as soon as it is read, so that the next `doShow` stays on the list unless somebody
    // is asked for again. 0 stands for nobody.
    dialogRef.chatWith = 0;
    if (npcId && plotChats.isHaveWeChat(npcId)) this.showChatContent({ type: CHAT_TYPE.singleChat, npcId });
  }

  private showPage(page: SceneNode): void {
    this.nodePageChatMain.active = page === this.nodePageChatMain;
    this.nodePageChatContent.active = page === this.nodePageChatContent;
  }

  // ---- who has written

  showChatMain(): void {
    this.showPage(this.nodePageChatMain);
    const chats: ChatRef[] = [
      ...plotChats.getHaveChatNpcIds().map((npcId) => ({ type: CHAT_TYPE.singleChat, npcId })),
      ...plotChats.getHaveChatGroupChatIds().map((groupChatId) => ({ type: CHAT_TYPE.groupChat, groupChatId })),
    ];
    // The latest message comes first, with people and groups mixed.
    chats.sort((a, b) => plotChats.getLastMessageTime(b) - plotChats.getLastMessageTime(a));
    this.nodeNobody.active = !chats.length;
    if (!chats.length) mgrTip.showMsgTip('还没有添加联系人哦!');
    // Set for an empty list too, so that no contact from an earlier call remains.
    this.reuseListWeChatContact.setDatas(chats);
  }

  /** everybody stays in their place, with what was written last */
  private backToList(): void {
    this.showPage(this.nodePageChatMain);
    this.reuseListWeChatContact.refreshActiveCells();
  }

  touchChatContact(chat: ChatRef): void {
    mgrSound.play(SOUND.click, 0, QUIET);
    this.showChatContent(chat);
  }

  // ---- a conversation

  showChatContent(chat: ChatRef): void {
    // This has to come first: the title, the history and the answers below all depend on it.
    this.showChatData = chat;
    this.showPage(this.nodePageChatContent);
    this.showTitle();
    const scroller = this.nodeChatScrollView.getComponent(VerticalScrollView);
    if (!scroller) return;
    this.scroller = scroller;
    this.curShowingChatIndexs = [];
    scroller.clear();
    // Set directly and not through `leaveRoomForTray`, which would also shift the boundary of the
    // scroller that was just cleared.
    this.trayHeight = 0;
    // When a second conversation opens, the callback of the first is still set; it must not ask
    // for older messages while the list is being filled.
    scroller.setTopCallback(null);
    // Runs until 0 comes back. With 12 entries the places 3 to 11 are added, then place 12 finds
    // nothing.
    while (this.addChatAtBottom());
    this.decideOptions();
    this.scrollToEnd(scroller);
  }

  /** a short conversation stands at its top as well: only a pull may ask for older messages */
  private scrollToEnd(scroller: VerticalScrollView): void {
    scroller.setTopCallback(null);
    scroller.scrollToBottom(0);
    scroller.setTopCallback(() => this.addChatAtTop());
  }

  private showTitle(): void {
    const { type, npcId = 0, groupChatId = 0 } = this.showChatData ?? {};
    if (!type) return;
    if (type === CHAT_TYPE.groupChat) this.labelTalkName.text = cfg.get_group_chat_db(groupChatId)?.name ?? '';
    else {
      const name = cfg.get_plot_npc_db(npcId)?.name ?? '';
      this.labelTalkName.text = plotChats.isNPCInputing(npcId) ? '正在输入中' : name;
    }
  }

  override update(dt: number): void {
    super.update(dt);
    // Asked again on each update, because the hint that somebody is typing replaces the name for a
    // while and no event handled here announces it.
    if (this.isResourceLoaded()) this.showTitle();
  }

  private history(): ChatEntry[] {
    const { type, npcId = 0, groupChatId = 0 } = this.showChatData ?? {};
    return type === CHAT_TYPE.groupChat
      ? plotChats.getHistoryGroupChats(groupChatId)
      : plotChats.getHistoryChats(npcId);
  }

  /** returns the message's number, 0 when there is none */
  addChatAtBottom(): number {
    const entries = this.history();
    const last = this.curShowingChatIndexs.at(-1);
    // The first call starts nine from the end, or at 0 when there are fewer: 5 entries give max(0,
    // -4) = 0. Later calls take the place after the last one shown, so the shown places have no
    // gaps.
    const index = last === undefined ? Math.max(0, entries.length - SHOWN_AT_FIRST) : last + 1;
    const entry = entries[index];
    if (!entry || !this.scroller) return 0;
    entry.bRead = true;
    // Gives the tray's room back before the list grows. Callers run `decideOptions` afterwards,
    // which takes the room that the new answers need.
    this.leaveRoomForTray(0);
    // The separator goes in before its message, since both are appended. Place 0 gets none, as
    // nothing stands above it.
    if (index && isStart(entry)) this.scroller.addItemToBottom(this.separator());
    this.scroller.addItemToBottom(this.createChatItem(entry));
    this.curShowingChatIndexs.push(index);
    return entry.chatId;
  }

  /** one older message for each pull at the upper end */
  addChatAtTop(): void {
    const [first] = this.curShowingChatIndexs;
    // Nothing shown (undefined) and place 0 both end here, because neither has an older message.
    const entry = first ? this.history()[first - 1] : undefined;
    if (!entry || !this.scroller) return;
    entry.bRead = true;
    // first of all: making room may call for the next one
    this.curShowingChatIndexs.unshift(first - 1);
    this.scroller.addItemToTop(this.createChatItem(entry));
    // Added after the message, so it lands above it. With `first` at 1 the new message is place 0,
    // the start of everything, and needs no separator.
    if (first > 1 && isStart(entry)) this.scroller.addItemToTop(this.separator());
  }

  private separator(): SceneNode {
    const node = this.nodeGroup.clone();
    node.active = true;
    return node;
  }

  createChatItem({ chatId }: ChatEntry): SceneNode {
    const message = cfg.get_plot_chat_db(chatId);
    // Without a config row the message falls back to the left template with empty content.
    const template = message?.bPlayer ? this.nodeRightItem : this.nodeLeftItem;
    const { content = '', picture = '', pictureSize = [] } = message ?? {};
    return chatMessage(template, { head: this.speakerIcon(chatId), text: content, picture, pictureSize });
  }

  private speakerIcon(chatId: number): string | undefined {
    const message = cfg.get_plot_chat_db(chatId);
    if (message?.bPlayer) return PLAYER;
    if (!message) return undefined;
    const { type, npcId = 0 } = this.showChatData ?? {};
    // In a single chat the other side is the same person throughout, so the icon comes from the
    // chat and not from the message.
    if (type !== CHAT_TYPE.groupChat) return cfg.get_plot_npc_db(npcId)?.icon;
    // In a group each message names its own writer, looked up among the characters first and then
    // among the passers-by.
    return (cfg.get_plot_npc_db(message.npcId) ?? cfg.get_plot_passerby_db(message.passerbyId))?.icon;
  }

  // ---- answers

  private decideOptions(): void {
    const { type, npcId = 0, groupChatId = 0 } = this.showChatData ?? {};
    if (type === CHAT_TYPE.groupChat) this.tryShowNextGroupConversation(groupChatId);
    else if (type) this.tryShowNextConversation(npcId);
  }

  tryShowNextConversation(npcId: number): void {
    const info = mgrPlot.npcInfos[npcId];
    // With a conversation under way, its last message decides what comes next. Otherwise the
    // player is offered the messages that can start one.
    if (info?.curStartChatId) this.showNext(plotChats.getLastHistoryChatId(npcId));
    else this.showOption(plotChats.getPlayerChatIds(npcId));
  }

  tryShowNextGroupConversation(groupId: number): void {
    const info = mgrPlot.groupChatInfos[groupId];
    if (info?.curStartChatId) this.showNext(plotChats.getLastHistoryGroupChatId(groupId));
    else this.showOption(plotChats.getPlayerGroupChatIds(groupId));
  }

  /** the player's turn, something to do before, or nothing while the others write */
  private showNext(last?: ChatEntry): void {
    // No last message, or one without a config row, counts as having no successors, and so the
    // tray closes.
    const nextIds = cfg.get_plot_chat_db(last?.chatId ?? 0)?.nextIds ?? [];
    const [first] = nextIds;
    if (first === undefined) this.showOption([]);
    else if (!plotChats.isChatIdTaskFinished(first)) this.showOption([first], false);
    else this.showOption(cfg.get_plot_chat_db(first)?.bPlayer ? nextIds : []);
  }

  showOption(ids: number[], bEnabled = true): void {
    const buttons = [this.buttonOption1, this.buttonOption2, this.buttonOption3];
    // There are three buttons, so a fourth id and later ones are not offered.
    const count = Math.min(ids.length, buttons.length);
    this.nodeButtonOptions.active = count > 0;
    if (count) this.stage?.touches.cover();
    // No answers give 0 and close the tray; two give 47 + 66 * 2 = 179.
    this.leaveRoomForTray(count && TRAY_EDGE + OPTION_PITCH * count);
    buttons.forEach((button, i) => {
      const id = ids[i];
      button.node.active = id !== undefined;
      if (id === undefined) return;
      // Counted down from the tray's top. With two answers the buttons stand at 179 - 33 - 14 =
      // 132 and 179 - 99 - 14 = 66; the lowest one is at 66 for any count.
      button.node.y = this.trayHeight - OPTION_PITCH * (i + 0.5) - 14;
      const message = cfg.get_plot_chat_db(id);
      const label = button.node.findDeep('labelOption')?.getComponent(Label);
      dressOption(button.node, label, bEnabled ? 'blue' : 'grey');
      if (label) label.text = (bEnabled ? message?.title : message?.tip) ?? '';
      const answer = () => (bEnabled ? this.choose(id) : mgrTip.showMsgTip('需要完成委托!'));
      this.onTap(button, answer, answerSeenAfter(isCostly(message?.effectOptionId), count));
    });
  }

  private choose(id: number): void {
    const { type, npcId = 0, groupChatId = 0 } = this.showChatData ?? {};
    // before anything else: a second tap must find no answer
    this.showOption([]);
    if (type === CHAT_TYPE.groupChat) plotChats.addNewGroupChat(groupChatId, id);
    else plotChats.addNewChat(npcId, id);
    // Placing the next answers touches nodes, so it is done only if the view is still valid after
    // the message was added.
    if (this.isValid) this.decideOptions();
  }

  /** the last messages can be pulled up above the answers */
  private leaveRoomForTray(height: number): void {
    // Only the difference is applied. Going from 0 to 179 lowers the value by 179, and going back
    // to 0 adds 179 again, so repeated calls do not add up.
    if (this.scroller) this.scroller.bottomBoudary += this.trayHeight - height;
    this.trayHeight = height;
    this.nodeTray.height = height;
  }

  private onMsgPlotChatChanged(): void {
    if (!this.scroller) return;
    // Takes in at most one message for each event. When there is none, 0 is looked up, and without
    // a row no sound is played.
    const message = cfg.get_plot_chat_db(this.addChatAtBottom());
    if (message) mgrSound.play(message.bPlayer ? SOUND.click : MESSAGE_SOUND);
    this.decideOptions();
    // Comes after the answers are decided, because the tray has changed where the bottom is.
    if (this.scroller) this.scrollToEnd(this.scroller);
  }
}

/**
 * A missing row or flag counts as no start. The methods above may use this constant because they
 * run only after the module has been evaluated.
 */
const isStart = ({ chatId }: ChatEntry) => cfg.get_plot_chat_db(chatId)?.bFirst === true;
