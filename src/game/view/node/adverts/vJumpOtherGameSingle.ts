/*
 * Asks for a single game and shows its icon as a still button that jumps to that game when tapped.
 */
import { Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { askForGames, showIcon } from './OtherGame';

const Screen = withNodes(ViewBase, 'node/vJumpOtherGameSingle', {
  CC_buttonIcon: ScleableButton,
  CC_spriteIcon: Sprite,
});

/** One other game, without any movement. */
export class vJumpOtherGameSingle extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buttonIcon.node.active = false;
    askForGames(this, 'single', ([game]) => {
      // With an empty list the destructured game is undefined; the button then stays hidden, as it
      // was set before the request, and gets no tap handler.
      if (!game) return;
      this.buttonIcon.node.active = true;
      showIcon(this.spriteIcon, game);
      this.onTap(this.buttonIcon, () => mgrSdk.jumpOtherGame(game.index));
    });
  }
}
