import { Label } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrPlayer } from '../../../manager/mgrPlayer';

const GOLD = 100;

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
      if (this.isRewarded()) this.closeDialog();
      else mgrSdk.followOfficialAccount();
    });
    MsgHandler.registerListeners(this, { FOLLOW_OFFICIAL_ACCOUNT_SUC: this.getRewards });
  }

  buildUi(): void {
    this.labelFollow.text = this.isRewarded() ? '已领取' : '关注领取';
  }

  private isRewarded(): boolean {
    return mgrPlayer.getItemAmount(Const.ITEM_ID_FOLLOW_DOUYIN_COUNT) > 0;
  }

  getRewards(): void {
    if (this.isRewarded()) return;
    mgrPlayer.addItemAmount(Const.ITEM_ID_FOLLOW_DOUYIN_COUNT, 1, '关注奖励');
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, GOLD, '关注奖励');
    mgrTip.addGotItemTip(Const.ITEM_ID_GOLD, GOLD);
    this.buildUi();
  }
}
