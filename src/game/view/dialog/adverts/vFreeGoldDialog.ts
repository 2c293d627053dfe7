/*
 * Pays a fixed amount of gold for a video. A tap only triggers the advert event; the gold comes
 * later, when the success message for the same event arrives, and the dialog then closes.
 */
import { SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrPlayer } from '../../../manager/mgrPlayer';

const Screen = withNodes(DialogBase, 'dialog/vFreeGoldDialog', {
  CC_buttonSure: ScleableButton,
  CC_nodeLight: SceneNode,
});

/**
 * The statistics, the trigger and the check in the handler share this id; if they differed, a
 * finished video would pay nothing here.
 */
const OFFER = 'video_free_gold';
const GOLD = 500;

/** Some gold for a video. */
export class vFreeGoldDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrSdk.statisVideoPointEvent(OFFER, 1);
    CustomTween.rotateForever(this.nodeLight, 10);
    this.onTap(this.buttonSure, () => mgrAd.triggerAdEvent(OFFER, undefined, true));
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onMsgAdEventSuccessd });
  }

  private onMsgAdEventSuccessd({ adEventId }: { adEventId: string }): void {
    // The message also carries the events of other offers, so a foreign id is dropped. The check
    // of bClosing keeps a second success from paying again while the dialog closes.
    if (adEventId !== OFFER || this.bClosing) return;
    mgrPlayer.addItemAmount(Const.ITEM_ID_GOLD, GOLD, '看广告获得金币');
    this.closeDialog();
  }
}
