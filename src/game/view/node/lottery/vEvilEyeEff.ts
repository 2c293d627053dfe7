/*
 * Keeps four edge nodes at the borders of the root and lets the fire inside them drift. The edges
 * are placed once the template is there and again on `MSG_VIEW_RESIZE`; `update` moves the fires
 * on by one shared offset.
 */
import { SceneNode } from '../../../../engine';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const TILE = 128;
/** units a second */
const DRIFT = 20;

const Screen = withNodes(ViewBase, 'node/vEvilEyeEff', {
  CC_nodeTop: SceneNode,
  CC_nodeBottom: SceneNode,
  CC_nodeLeft: SceneNode,
  CC_nodeRight: SceneNode,
});

/** Violet fire along the edges of the screen while the evil eye is open. Touches go through it. */
export class vEvilEyeEff extends Screen {
  private drift = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_VIEW_RESIZE: this.placeEdges });
    this.placeEdges();
  }

  private placeEdges(): void {
    // Half of the size to either side, as the middle counts as 0: a height of 1280 puts the top at
    // 640 and the bottom at -640.
    const { width, height } = mgrDirector.getRoot();
    this.nodeTop.y = height / 2;
    this.nodeBottom.y = -height / 2;
    this.nodeLeft.x = -width / 2;
    this.nodeRight.x = width / 2;
  }

  override update(dt: number): void {
    if (!this.isResourceLoaded()) return;
    // Wraps after 128 / 20 = 6.4 seconds and keeps the remainder: 127.9 plus 0.3 goes on at 0.2.
    this.drift = (this.drift + dt * DRIFT) % TILE;
    for (const edge of [this.nodeTop, this.nodeBottom, this.nodeLeft, this.nodeRight]) {
      const fire = edge.getChildByName('fire');
      if (fire) fire.x = this.drift;
    }
  }
}
