/*
 * Shows the icon of the game handed over in the context and jumps to that game's index when the
 * icon is tapped.
 */
import { Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { type OtherGame, showIcon } from './OtherGame';

const Screen = withNodes(ViewBase, 'node/vGuessYouLikeItem', { CC_buttonIcon: ScleableButton, CC_spriteIcon: Sprite });

/** The icon of another game; a tap leads there. */
export class vGuessYouLikeItem extends Screen {
  declare context: ViewContext & { game: OtherGame };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { game } = this.context;
    showIcon(this.spriteIcon, game);
    // No second argument is passed, unlike in the welfare items, whose jumps carry 'reward'.
    this.onTap(this.buttonIcon, () => mgrSdk.jumpOtherGame(game.index));
  }
}
