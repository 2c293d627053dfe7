/*
 * Shows other games in several places at once: a banner, one single view on each side and, where
 * the channel allows it, two grids opened through mgrSdk. The grids are not nodes of this dialog,
 * so it remembers in bGrids whether it opened them and closes them itself when it is destroyed.
 */
import { SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { vJumpOtherGameSingle } from '../../node/adverts/vJumpOtherGameSingle';

const Screen = withNodes(DialogBase, 'dialog/vPreviewGameBoxDialog', {
  CC_spriteBg: Sprite,
  CC_nodeRoleParent: SceneNode,
  CC_nodeRole: SceneNode,
  CC_nodeGird: SceneNode,
  CC_nodeLeft: SceneNode,
  CC_nodeLeftJumpOtherGame: SceneNode,
  CC_nodeLeftBanner: SceneNode,
  CC_nodeRight: SceneNode,
  CC_nodeRightJumpOtherGame: SceneNode,
  CC_nodeRightBanner: SceneNode,
  CC_nodeBtnClose: SceneNode,
  CC_buttonClose: ScleableButton,
});

/** A box full of other games; the host puts grids of icons at both edges. */
export class vPreviewGameBoxDialog extends Screen {
  private bGrids = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.init();
    mgrTip.showJumpOtherGameBanner(this, { x: 0, y: 50 });
    // The answer is kept because onDestroy() must close what was opened, whatever the channel
    // would say by then.
    this.bGrids = mgrChannel.canGameInterPush4();
    if (!this.bGrids) return;
    mgrSdk.openGrid(0.01, 0.8, 'game_left_box', 'list');
    mgrSdk.openGrid(0.8, 0.8, 'game_right_box', 'list');
  }

  private init(): void {
    // Each side gets a view of its own.
    for (const place of [this.nodeLeftJumpOtherGame, this.nodeRightJumpOtherGame])
      place.addChild(new vJumpOtherGameSingle());
  }

  override onDestroy(): void {
    // Both grids were opened as 'list', so this one call stands for the pair; without grids it is
    // left out.
    if (this.bGrids) mgrSdk.closeGridAd('list');
    super.onDestroy();
  }
}
