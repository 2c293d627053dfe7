import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  instantiate,
  jumpTo,
  Label,
  SceneNode,
  type Spec,
  Sprite,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import type { BagEntry } from '../../../manager/mgrBag';
import { mgrFishing } from '../../../manager/mgrFishing';

/** a fish from its nose to its tail, and how far below the hook its middle hangs */
const LENGTH = 110;
/** on the ice one sees them from near */
const NEARNESS = 1.3;
const FLAG = 80;
const HANGING = 59;
const LEAP = 0.35;
const SLAP = 336;
const PLAIN = 0x5b3320;
const BEST = 0xbd2f2f;

const Screen = withNodes(ViewBase, 'node/vFishOnIce', {
  CC_buttonFish: ScleableButton,
  CC_nodeFish: SceneNode,
  CC_nodeFlag: SceneNode,
  CC_nodeShadow: SceneNode,
  CC_spriteFlag: Sprite,
  CC_labelPrice: Label,
});

/** A fish that lies on the stall's ice, with its price. */
export class vFishOnIce extends Screen {
  declare context: ViewContext & { entry: BagEntry; price: number; fOnClick: (entry: BagEntry) => void };

  /** room that it takes on the counter */
  get length(): number {
    const { itemId, weight } = this.context.entry;
    return Math.max(FLAG, this.fishLength(itemId, weight ?? 0));
  }

  private fishLength(itemId: number, weight: number): number {
    return LENGTH * NEARNESS * mgrFishing.getFishScale(itemId, weight);
  }

  static {
    this.requireResourceLoaded('showBest');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { entry, price, fOnClick } = this.context;
    this.onTap(this.buttonFish, () => fOnClick(entry));
    // as the scales have it: whole coins are paid, and always up
    this.labelPrice.text = price.toFixed(1);
    const length = this.fishLength(entry.itemId, entry.weight ?? 0);
    this.nodeShadow.width = length * 0.9;
    this.nodeFish.scale = length / LENGTH;
    mgrDirector.loadRes(cfg.get_fish_db(entry.itemId)?.fishPrefab ?? '', 'template', (error, spec: Spec) => {
      if (error || !this.isValid) return;
      // templates hang on the hook; here the fish lies on its side
      const fish = instantiate(spec);
      fish.angle = 90;
      fish.x = -HANGING;
      this.nodeFish.addChild(fish);
    });
  }

  /** the dearest one stands out */
  showBest(bBest: boolean): void {
    this.spriteFlag.frame = `2d/ui/shop/flag-${bBest ? 'yellow' : 'white'}`;
    this.labelPrice.node.color = bBest ? BEST : PLAIN;
  }

  /** out of the basket in an arc, with a slap */
  leapFrom(x: number, y: number): void {
    const { nodeFish, nodeFlag } = this;
    const to = { x: nodeFish.x, y: nodeFish.y };
    const from = this.toLocal(x, y);
    nodeFish.setPosition(from.x, from.y);
    nodeFish.angle = -360;
    nodeFlag.scale = 0;
    nodeFish.run(jumpTo(LEAP, to, 80));
    nodeFish.run(
      sequence(
        animate(LEAP, { angle: 0 }),
        call(() => mgrSound.play(SLAP)),
      ),
    );
    nodeFlag.run(sequence(delay(LEAP), animate(0.15, { scale: 1 }, ease.backOut)));
  }
}
