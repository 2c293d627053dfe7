/*
 * Shows a strip of other games at a fixed place if mgrChannel allows it, and otherwise destroys
 * itself as soon as its template has loaded.
 */
import { SceneNode, Sprite } from '../../../../engine';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { IconStrip } from './IconStrip';
import { askForGames } from './OtherGame';

const PLACE = { x: 0, y: 200 };

const Screen = withNodes(ViewBase, 'node/vGuessYouLikeVertical', {
  CC_layoutBox: SceneNode,
  CC_nodeBg: SceneNode,
  CC_nodeMask: SceneNode,
  CC_spriteBg: Sprite,
});

/** Other games on a plate of their own, where the channel asks for it. */
export class vGuessYouLikeVertical extends Screen {
  private strip: IconStrip | null = null;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (!mgrChannel.canGameInterPush3()) {
      // Returning at once matters: nothing below may ask for games or build a strip for a
      // destroyed node.
      this.destroy();
      return;
    }
    this.setPosition(PLACE.x, PLACE.y);
    this.nodeBg.active = false;
    askForGames(this, 'list', (games) => {
      // The background was hidden before the request, so it appears only when at least one game
      // came back.
      this.nodeBg.active = games.length > 0;
      this.strip = new IconStrip(this.layoutBox, this.nodeMask);
      this.strip.fill(games);
    });
  }

  override update(dt: number): void {
    super.update(dt);
    this.strip?.update(dt);
  }
}
