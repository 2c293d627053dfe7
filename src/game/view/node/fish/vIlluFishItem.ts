/*
 * Draws one card of the fish book and reports a tap with the id of its fish. fillData may be
 * called again for another fish or selection; the tap handler is bound once and reads the id kept
 * last.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrFishing } from '../../../manager/mgrFishing';

const Screen = withNodes(ViewBase, 'node/vIlluFishItem', {
  CC_buttonClick: ScleableButton,
  CC_spriteIcon: Sprite,
  CC_labelName: Label,
  CC_nodeTagNone: SceneNode,
  CC_nodeSelect: SceneNode,
});

/** A card of the fish book. */
export class vIlluFishItem extends Screen {
  declare context: ViewContext & { fOnClick: (fishId: number) => void };
  private fishId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonClick, () => {
      // The id is 0 until the first fillData, and a tap before that is ignored.
      if (this.fishId) this.context.fOnClick(this.fishId);
    });
  }

  fillData(fishId: number, selectedFishId: number): void {
    this.fishId = fishId;
    const fish = cfg.get_fish_db(fishId);
    const bKnown = mgrFishing.isFishUnlocked(fishId);
    this.spriteIcon.node.active = this.labelName.node.active = bKnown;
    this.nodeTagNone.active = !bKnown;
    // Set before the return below, so a card of a fish not yet unlocked can be marked as selected
    // too.
    this.nodeSelect.active = fishId === selectedFishId;
    // An unknown fish keeps the old picture and name, but both nodes are hidden by now.
    if (!bKnown || !fish) return;
    this.spriteIcon.loadSpriteFrameAdaptDouble(fish.icon);
    this.labelName.text = fish.name;
  }
}
