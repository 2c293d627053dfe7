/*
 * Draws one place of the basket: a fish with its weight, an empty place, or a fish that is on the
 * counter and therefore not shown. The entry is kept for the tap, which passes it on together with
 * the cell itself.
 */
import { cfg } from '../../../../cfg';
import { Label, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import type { BagEntry } from '../../../manager/mgrBag';

const UNWANTED = 115;

const Screen = withNodes(ViewBase, 'node/vSeaFoodFishItem', {
  CC_buttonClick: ScleableButton,
  CC_spriteSlot: Sprite,
  CC_spriteIcon: Sprite,
  CC_labelAmount: Label,
});

/** A fish in the player's basket. Those on the counter leave their place empty. */
export class vSeaFoodFishItem extends Screen {
  declare context: ViewContext & { fOnClick: (entry: BagEntry, cell: vSeaFoodFishItem) => void };
  private entry: BagEntry | null = null;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonClick, () => {
      // A placed fish still answers, because its entry is kept; only a place without an entry
      // ignores the tap.
      if (this.entry) this.context.fOnClick(this.entry, this);
    });
  }

  fillData(entry: BagEntry | null, bPlaced: boolean, bWanted = true): void {
    this.entry = entry;
    this.spriteSlot.frame = entry ? '2d/ui/kit/slot0' : '2d/ui/shop/place';
    this.spriteSlot.mode = entry ? 'simple' : 'sliced';
    const bShown = Boolean(entry) && !bPlaced;
    this.spriteIcon.node.active = this.labelAmount.node.active = bShown;
    // A weight of 1.5 reads "1.50 kg", a missing one "0.00 kg".
    this.labelAmount.text = entry ? `${(entry.weight ?? 0).toFixed(2)} kg` : '';
    if (!entry) return;
    this.spriteIcon.loadSpriteFrameAdaptDouble(cfg.get_fish_db(entry.itemId)?.icon ?? '');
    // An unwanted fish is only dimmed, to 115 of 255, and can still be tapped. Both values are
    // written each time, so a cell filled again does not stay dim.
    this.spriteIcon.node.opacity = this.labelAmount.node.opacity = bWanted ? 255 : UNWANTED;
  }
}
