/*
 * Shows another game with its icon and either its reward or the mark that it was received, and
 * jumps there for 'reward' while the reward is still open.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { type OtherGame, showIcon } from './OtherGame';

const Screen = withNodes(ViewBase, 'node/vWelfareItem', {
  CC_button1: ScleableButton,
  CC_spriteIcon: Sprite,
  CC_nodeReward: SceneNode,
  CC_spriteReward: Sprite,
  CC_labelAmount: Label,
  CC_nodeReceived: SceneNode,
});

/** Another game with what its visit brings. */
export class vWelfareItem extends Screen {
  static {
    this.requireResourceLoaded('fillData');
  }

  fillData(game: OtherGame): void {
    showIcon(this.spriteIcon, game);
    // Only the first reward is shown. It is a pair of item id and amount: [2, 50] gives the icon
    // of item 2 and the text "*50".
    const [reward] = game.rewards;
    this.nodeReward.active = Boolean(reward) && !game.bReceived;
    this.nodeReceived.active = game.bReceived;
    if (reward) {
      this.spriteReward.frame = cfg.get_item_template_db(reward[0])?.icon ?? '';
      this.labelAmount.text = `*${reward[1]}`;
    }
    this.onTap(this.button1, () => {
      // Checked at the tap, so a game received since the fill does not jump again.
      if (!game.bReceived) mgrSdk.jumpOtherGame(game.index, 'reward');
    });
  }
}
