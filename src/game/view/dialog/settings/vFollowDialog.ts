/*
 * Offers gold for following the game's account. The button asks mgrSdk to open the way there, and
 * the reward is paid only when the message FOLLOW_OFFICIAL_ACCOUNT_SUC comes in. mgrChannel keeps
 * whether it was paid, and both the label and the button go by that.
 */
import { Label } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrSdk } from '../../../manager/host/mgrSdk';

const Screen = withNodes(DialogBase, 'dialog/vFollowDialog', {
  CC_buttonFollow: ScleableButton,
  CC_labelFollow: Label,
});

/** Invites the player to follow the game's account on its platform, and thanks once for that. */
export class vFollowDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buildUi();
    this.onTap(this.buttonFollow, () => {
      // Once the reward is paid, the same button just closes the dialog.
      if (mgrChannel.isFollowerRewarded()) this.closeDialog();
      else mgrSdk.followOfficialAccount();
    });
    MsgHandler.registerListeners(this, { FOLLOW_OFFICIAL_ACCOUNT_SUC: this.getRewards });
  }

  buildUi(): void {
    this.labelFollow.text = mgrChannel.isFollowerRewarded() ? '已领取' : '关注领取';
  }

  getRewards(): void {
    const gold = mgrChannel.rewardFollower();
    // No gold means that nothing was granted, so a repeated message brings no second tip.
    if (!gold) return;
    mgrTip.addGotItemTip(Const.ITEM_ID_GOLD, gold);
    this.buildUi();
  }
}
