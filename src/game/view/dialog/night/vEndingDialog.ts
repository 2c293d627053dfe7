/*
 * Shows the end of a game with a random complaint and the debt, if there is one, and offers two
 * ways on. Today can be restarted at once while free restarts are left; after that a video has to
 * be watched, and its success comes back as a message, not as a result of the call. A new life
 * needs a yes to a prompt first. Both ways reset the game timer and then warp to the game scene.
 */
import { animate, delay, ease, Label, repeatForever, SceneNode, scaleTo, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrRecord } from '../../../manager/mgrRecord';

const FREE_RESTARTS = 3;
const RESTART_VIDEO = 'video_restart_today';
const LAST_WORDS = [
  '心态崩溃,打工不易,我想放弃。',
  '打工之路，怎么会如此艰难啊！',
  '究竟我要怎么努力，才能生存下去？',
  '打工烦，打工难，真的好想把家还！',
  '打工是不可能再打工的了，这辈子都不可能！',
  '累了，为什么我一定要受这种苦啊？',
];

const Screen = withNodes(DialogBase, 'dialog/vEndingDialog', {
  CC_labelDesc: Label,
  CC_labelDebt: Label,
  CC_nodeFail: SceneNode,
  CC_nodeGain: SceneNode,
  CC_buttonResetToday: ScleableButton,
  CC_nodeAd: SceneNode,
  CC_nodeAdTag: SceneNode,
  CC_labelLeftCount: Label,
  CC_buttonRestart: ScleableButton,
});

/** The game is over: the day can be lived again, three times for free, or a new life begins. */
export class vEndingDialog extends Screen {
  declare context: ViewContext & { debt?: number };

  /**
   * Worked out on each read from the count that mgrGameTimer keeps, so there is no copy to go
   * stale. One restart used gives 2, three give 0; a higher count goes below zero, which is why
   * callers compare with 0 by order and not by equality.
   */
  private get freeRestarts(): number {
    return FREE_RESTARTS - mgrGameTimer.getGameRestartTodayCount();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onMsgAdEventSuccessd });
    this.labelDesc.text = Tools.randomOne(LAST_WORDS) ?? '';
    const { debt = 0 } = this.context;
    this.labelDebt.node.active = debt > 0;
    this.labelDebt.text = `今晚要还 ${debt} 块，口袋里有 ${mgrBag.getItemAmount(Const.ITEM_ID_GOLD)} 块。`;
    this.nodeFail.scale = 6;
    this.nodeFail.opacity = 0;
    // Stays invisible for 0.2 seconds, then appears at once at six times its size and shrinks to
    // normal faster and faster, like a stamp coming down.
    this.nodeFail.run(sequence(delay(0.2), animate(0, { opacity: 255 }), animate(0.3, { scale: 1 }, ease.circIn)));
    this.offerRestart();
    this.onTap(this.buttonResetToday, () => this.beginTodayAgain(), SEEN_AFTER.cost);
    this.onTap(this.buttonRestart, () => this.beginLifeAgain());
  }

  private offerRestart(): void {
    const left = this.freeRestarts;
    this.nodeAdTag.active = left <= 0;
    this.labelLeftCount.node.active = left > 0;
    this.labelLeftCount.text = `重启剩余次数:${left}次`;
    // While free restarts are left, the reset button and nodeGain stay as the view has them.
    // Without any, both depend on whether a video can be had; if not, a new life is the one way
    // left.
    if (left > 0) return;
    const bVideo = mgrAd.preCheckCanTriggerAdEvent(RESTART_VIDEO);
    this.buttonResetToday.node.active = bVideo;
    this.nodeGain.active = bVideo;
    if (!bVideo) return;
    this.nodeAd.run(repeatForever(sequence(scaleTo(0.5, 1.05), scaleTo(0.5, 0.95))));
    mgrSdk.statisVideoPointEvent(RESTART_VIDEO, 1);
  }

  private beginTodayAgain(): void {
    if (this.freeRestarts > 0) this.reStartToday();
    else mgrAd.triggerAdEvent(RESTART_VIDEO, undefined, true);
  }

  /**
   * The message carries the id of its ad, so those of other ads must not restart the day.
   */
  private onMsgAdEventSuccessd({ adEventId }: { adEventId: string }): void {
    if (adEventId === RESTART_VIDEO) this.reStartToday();
  }

  private reStartToday(): void {
    mgrGameTimer.reStartToday();
    mgrDirector.warpSceneWithEffect('vGameScene');
  }

  private beginLifeAgain(): void {
    const begin = () => {
      // Reset first: the upload and the new scene should both start from the new game.
      mgrGameTimer.reStart();
      mgrRecord.automaticUpload();
      mgrDirector.warpSceneWithEffect('vGameScene');
    };
    mgrTip.alertPrompt2('新游戏', '开启新游戏会【清空当前存档】, 是否继续?', '是', '否', begin);
  }
}
