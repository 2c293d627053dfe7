/*
 * Shows one chat as a cell of a list: icon, name, shortened last message, its time and a badge
 * with a count. `fillData` keeps the chat and the callback, and the tap, the timer and the
 * favorability event all work from these two fields. A cell can therefore be filled again with
 * another chat without new listeners.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Timer } from '../../../../zbframework/utils/Timer';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { SECONDS_OF_DAY } from '../../../manager/gameCalendar';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { CHAT_TYPE, type ChatRef, plotChats } from '../../../manager/plot/plotChats';
import { phoneTime } from './PhoneClock';

const PREVIEW = 10;
const UNREAD = 0xffffff;
const READ = 0xfdf7ec;

const Screen = withNodes(ViewBase, 'node/vWeChatContact', {
  CC_nodeCell: SceneNode,
  CC_spriteIcon: Sprite,
  CC_labelName: Label,
  CC_labelContent: Label,
  CC_labelTime: Label,
});

/** A person or a group in the list of chats. */
export class vWeChatContact extends Screen {
  data: ChatRef | null = null;
  touchCallback: ((data: ChatRef) => void) | null = null;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.setSize(450, 86);
    // Registered once and reads the fields at the time of the tap, so it reports the chat that the
    // cell shows then.
    this.onTap(this, () => this.data && this.touchCallback?.(this.data));
    Timer.callLoop(1, () => this.updateRedPoint(), this);
    MsgHandler.registerListeners(this, {
      MSG_FAVORABILITY_CHANGED: () => {
        if (this.data && this.touchCallback) this.fillData(this.data, this.touchCallback);
      },
    });
  }

  fillData(data: ChatRef, callback: (data: ChatRef) => void): void {
    this.data = data;
    this.touchCallback = callback;
    const { type, npcId = 0, groupChatId = 0 } = data;
    const bGroup = type === CHAT_TYPE.groupChat;
    const owner = bGroup ? cfg.get_group_chat_db(groupChatId) : cfg.get_plot_npc_db(npcId);
    this.spriteIcon.frame = owner?.icon ?? '';
    this.labelName.text = owner?.name ?? '';
    const last = bGroup ? plotChats.getLastHistoryGroupChatId(groupChatId) : plotChats.getLastHistoryChatId(npcId);
    this.labelContent.text = shortened(cfg.get_plot_chat_db(last?.chatId ?? 0));
    // A chat without any history has an empty time and an empty preview.
    this.labelTime.text = last ? whenWritten(last.time) : '';
    if (!bGroup) this.updateRedPoint();
  }

  updateRedPoint(): void {
    // The timer starts before the first `fillData`, when there is nothing to count yet.
    if (!this.data) return;
    const { type, npcId = 0, groupChatId = 0 } = this.data;
    const amount =
      type === CHAT_TYPE.groupChat
        ? plotChats.getGroupChatMessageAmount(groupChatId)
        : plotChats.getNpcMessageAmount(npcId);
    mgrTip.setCountBadgeValue(this, amount, 'vMark', 15, -5, 1.25);
    // The colour goes to the direct children of the cell and depends on the same amount as the
    // badge; 0 gives the read colour.
    for (const part of this.nodeCell.children) part.color = amount ? UNREAD : READ;
  }
}

function shortened(message?: { content: string; picture: string }): string {
  if (!message) return '';
  // Spreading splits by code points, so the cut cannot go through the middle of an emoji's
  // surrogate pair. Twelve letters become the first ten and "...", while exactly ten stay whole.
  const letters = [...message.content];
  if (!letters.length && message.picture) return '[图片]';
  return letters.length > PREVIEW ? `${letters.slice(0, PREVIEW).join('')}...` : message.content;
}

/** "18:20", "昨天", "第1天" */
function whenWritten(time: number): string {
  // `time` is in seconds and the start of the game in milliseconds. Days count from 1: half a day
  // after the start gives 0 + 1 = 1, a day and a half gives 2.
  const day = Math.floor((time - mgrGameTimer.gameStartTime / 1000) / SECONDS_OF_DAY) + 1;
  const today = mgrGameTimer.getCurDayIndex();
  if (day === today) return phoneTime(time);
  return day === today - 1 ? '昨天' : `第${day}天`;
}
