/*
 * Asks for a single game, then shows its icon as a button that rocks from side to side and jumps
 * to the game when tapped.
 */
import { delay, repeatForever, rotateTo, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { askForGames, showIcon } from './OtherGame';

const Screen = withNodes(ViewBase, 'node/vJumpOtherGame', { CC_buttonIcon: ScleableButton, CC_spriteIcon: Sprite });

/** One other game that waves for attention. */
export class vJumpOtherGame extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buttonIcon.node.active = false;
    askForGames(this, 'single', ([game]) => {
      // An empty answer leaves the button hidden, with neither tap handler nor movement.
      if (!game) return;
      this.buttonIcon.node.active = true;
      showIcon(this.spriteIcon, game);
      this.onTap(this.buttonIcon, () => mgrSdk.jumpOtherGame(game.index));
      // One round swings for 0.15 + 0.3 + 0.15 = 0.6 seconds and rests for 2; it ends at angle 0,
      // where the next begins.
      this.buttonIcon.node.run(
        repeatForever(sequence(rotateTo(0.15, 6), rotateTo(0.3, -6), rotateTo(0.15, 0), delay(2))),
      );
    });
  }
}
