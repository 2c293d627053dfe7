/*
 * Places a strip of other games near the bottom of the screen, asks for the list once the template
 * has loaded, and moves the strip on with each update.
 */
import { SceneNode } from '../../../../engine';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { IconStrip } from './IconStrip';
import { askForGames } from './OtherGame';

const OVER_THE_EDGE = 200;

const Screen = withNodes(ViewBase, 'node/vGuessYouLike', {
  CC_nodeBg: SceneNode,
  CC_nodeMask: SceneNode,
  CC_layoutBox: SceneNode,
});

/** Other games in a row above the lower edge. */
export class vGuessYouLike extends Screen {
  declare context: ViewContext & { x?: number; y?: number };
  private strip: IconStrip | null = null;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { x = 0, y = 0 } = this.context;
    this.width = mgrDirector.width;
    // With a screen height of 1280 and y = 0 this gives -640 + 200 = -440, measured from the
    // middle.
    this.setPosition(x, y - mgrDirector.height / 2 + OVER_THE_EDGE);
    this.nodeBg.active = false;
    askForGames(this, 'list', (games) => {
      // An empty list leaves the background hidden.
      this.nodeBg.active = games.length > 0;
      this.strip = new IconStrip(this.layoutBox, this.nodeMask);
      this.strip.fill(games);
    });
  }

  override update(dt: number): void {
    super.update(dt);
    // There is no strip until askForGames has answered.
    this.strip?.update(dt);
  }
}
