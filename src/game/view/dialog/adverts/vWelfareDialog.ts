/*
 * Lists the games whose visit is rewarded and pays out when a visit is reported as successful. The
 * games come through askForGames() and go straight into the list. What is paid is not fixed here:
 * the message brings the rewards, and mgrAd.payRewards() turns them into items.
 */
import { SceneNode } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { askForGames, type OtherGame } from '../../node/adverts/OtherGame';
import { vWelfareItem } from '../../node/adverts/vWelfareItem';

const Screen = withNodes(DialogBase, 'dialog/vWelfareDialog', {
  CC_nodeList: SceneNode,
  CC_buttonClose: ScleableButton,
});

/** All other games whose visit is rewarded, at one look. */
export class vWelfareDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const list = fillWithViews(this.nodeList, {
      layouter: new ReuseLayouterVGrid().setCellSize(140, 160).setCols(3).setGap(10, 10),
      create: () => new vWelfareItem(),
      show: (cell, game: OtherGame) => cell.fillData(game),
    });
    askForGames(this, 'reward', (games) => list.setDatas(games));
    // The handler is passed unbound and uses no `this`.
    MsgHandler.registerListeners(this, { MSG_SDK_JUMP_OTHER_GAME_REWARD_RESULT: this.onReward });
  }

  private onReward({ bSuccessful, rewards }: { bSuccessful: boolean; rewards?: unknown }): void {
    if (!bSuccessful) return;
    // The rewards are handed on unchecked, and they may be undefined, as their type says.
    mgrAd.payRewards(rewards, '福利任务物品');
    mgrSdk.openJump(Const.gameId, 'reward');
  }
}
