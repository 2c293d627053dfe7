/*
 * Lists other games in a grid and pays one welfare item whenever a visit is reported as
 * successful. The list is built first and stays without data from here until askForGames()
 * answers. Rewards arrive apart from that, as a message that may come more than once while the
 * dialog is open, and each success is paid.
 */
import { SceneNode, Sprite } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrPlayer } from '../../../manager/mgrPlayer';
import { askForGames, type OtherGame } from '../../node/adverts/OtherGame';
import { vChanelWelfareItem } from '../../node/adverts/vChanelWelfareItem';

/** what a visit to other games brings */
const WELFARE_ITEM = 999;

const Screen = withNodes(DialogBase, 'dialog/vChanelWelfareDialog', {
  CC_nodeList: SceneNode,
  CC_spritePartIcon1: Sprite,
  CC_spritePartIcon2: Sprite,
  CC_nodeBtnClose: SceneNode,
  CC_buttonClose: ScleableButton,
});

/** Other games to try; whoever comes back after a minute is rewarded. */
export class vChanelWelfareDialog extends Screen {
  private list!: ReuseList<OtherGame>;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buildUi();
    this.refresh();
    // The method is passed unbound, so it relies on being called with the dialog given here as
    // `this`.
    MsgHandler.registerListeners(this, { MSG_SDK_JUMP_OTHER_GAME_REWARD_RESULT: this.onReward });
    // The answer is written into this.list, so buildUi() has to have run before the games are
    // asked for.
    askForGames(this, 'reward', (games) => this.list.setDatas(games));
  }

  private buildUi(): void {
    this.list = fillWithViews(this.nodeList, {
      layouter: new ReuseLayouterVGrid().setCellSize(460, 116).setGap(6, 6),
      create: () => new vChanelWelfareItem(),
      show: (cell, game: OtherGame) => cell.fillData(game),
    });
  }

  refresh(): void {}

  private onReward({ bSuccessful }: { bSuccessful: boolean }): void {
    // A visit that failed changes nothing: neither the jump call nor the item follows.
    if (!bSuccessful) return;
    mgrSdk.openJump(Const.gameId, 'reward');
    mgrPlayer.addItemAmount(WELFARE_ITEM, 1, '福利任务物品');
    this.refresh();
  }
}
