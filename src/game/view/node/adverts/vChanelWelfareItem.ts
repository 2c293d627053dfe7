/*
 * Fills one row with another game's icon, name and button text, and sends a tap on the button to
 * mgrSdk as a jump for 'reward'.
 */
import { Label, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { type OtherGame, showIcon } from './OtherGame';

const Screen = withNodes(ViewBase, 'node/vChanelWelfareItem', {
  CC_spriteGameIcon: Sprite,
  CC_labelGameName: Label,
  CC_labelGameDes: Label,
  CC_buttonGo: ScleableButton,
  CC_spriteBtnBg: Sprite,
  CC_labelBtnName: Label,
});

/** Another game that pays for a minute's visit. */
export class vChanelWelfareItem extends Screen {
  static {
    this.requireResourceLoaded('fillData');
  }

  fillData(game: OtherGame): void {
    showIcon(this.spriteGameIcon, game);
    this.labelGameName.text = game.appName;
    this.labelBtnName.text = game.bReceived ? '已领取' : '立即体验';
    this.onTap(this.buttonGo, () => {
      // The flag is read at the tap, so a game object marked as received after the fill no longer
      // jumps, though the button text changes only with the next fillData.
      if (!game.bReceived) mgrSdk.jumpOtherGame(game.index, 'reward');
    });
  }
}
