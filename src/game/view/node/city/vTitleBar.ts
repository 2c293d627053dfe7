/*
 * Shows the player's gold, diamonds and energy and keeps them current while the bar exists.
 * Loading sets the parts up once; from then on a message and two timers do the work: amounts are
 * reread on a change and five times a second, the energy countdown once a second. The buttons
 * depend on whether the shop can supply the item. The icons are also registered for the guide and
 * pulse when gold or diamonds have flown in.
 */
import { cfg } from '../../../../cfg';
import { Label, Layout, SceneNode, Sprite, scaleTo, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { zb } from '../../../../zbframework/utils/zb';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrShop } from '../../../manager/host/mgrShop';
import { mgrGuide } from '../../../manager/mgrGuide';
import { mgrPlayer } from '../../../manager/mgrPlayer';

const PULSE_TAG = 1;

/**
 * Every flag may be left out; the bar then shows all three parts in a row.
 */
interface TitleBarContext extends ViewContext {
  bHideGold?: boolean;
  bHideDiamond?: boolean;
  bHideEnergy?: boolean;
  bVertical?: boolean;
}

/** something has flown into it */
function pulse(icon: SceneNode): void {
  // Ends a pulse that is still running, so that quick arrivals do not pull at the scale together;
  // the new one ends at scale 1 wherever it began.
  icon.stopActions(PULSE_TAG);
  icon.run(sequence(scaleTo(0.08, 1.12), scaleTo(0.12, 1)), PULSE_TAG);
}

const Screen = withNodes(ViewBase, 'node/vTitleBar', {
  CC_nodeGold: SceneNode,
  CC_nodeDiamond: SceneNode,
  CC_nodeEnergy: SceneNode,
  CC_nodeIconGold: SceneNode,
  CC_nodeIconDiamond: SceneNode,
  CC_nodeIconEnergy: SceneNode,
  CC_labelAmountGold: Label,
  CC_labelAmountDiamond: Label,
  CC_labelAmountEnergy: Label,
  CC_labelCountDownEnergy: Label,
  CC_buttonGold: ScleableButton,
  CC_buttonDiamond: ScleableButton,
  CC_buttonEnergy: ScleableButton,
  CC_layoutNode: Layout,
});

/** Gold, diamonds and energy of the store that outlives every game, with buttons to get more. */
export class vTitleBar extends Screen {
  declare context: TitleBarContext;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Hidden until the first tick of the one-second loop finds time left to show.
    this.labelCountDownEnergy.node.active = false;
    this.refreshData();
    // Must come before refreshBtns, which skips the parts that fillData has made inactive.
    this.fillData();
    this.refreshBtns();
    const refresh = () => {
      this.refreshData();
      this.refreshBtns();
    };
    MsgHandler.registerListeners(this, {
      MSG_ITEM_AMOUNT_CHANGED: refresh,
      MSG_GOLD_FLY_END: () => pulse(this.nodeIconGold),
      MSG_DIAMOND_FLY_END: () => pulse(this.nodeIconDiamond),
    });
    // This loop rereads the amounts only; the buttons change with MSG_ITEM_AMOUNT_CHANGED and not
    // with time.
    Timer.callLoop(0.2, () => this.refreshData(), this);
    Timer.callLoop(1, () => this.onRefreshCountDown(), this);
  }

  refreshData(): void {
    const amount = (itemId: number) => mgrPlayer.getItemAmount(itemId);
    const maxEnergy = mgrPlayer.getRecoverMaxAmount(Const.ITEM_ID_ENERGY);
    this.labelAmountGold.text = Tools.formatNumToStr(amount(Const.ITEM_ID_GOLD));
    this.labelAmountDiamond.text = Tools.formatNumToStr(amount(Const.ITEM_ID_DIAMONDS));
    // Three energy of at most five reads "3/5".
    this.labelAmountEnergy.text = zb.format('%d/%d', amount(Const.ITEM_ID_ENERGY), maxEnergy);
  }

  onRefreshCountDown(): void {
    const left = mgrPlayer.getRecoverRemainTime(Const.ITEM_ID_ENERGY);
    // Zero or no remaining time hides the label; otherwise 299 seconds read 04:59.
    this.labelCountDownEnergy.node.active = Boolean(left);
    if (left) this.labelCountDownEnergy.text = Tools.formatTime(left, '%M:%S');
  }

  fillData(): void {
    const { bHideGold, bHideDiamond, bHideEnergy, bVertical } = this.context;
    this.nodeGold.active = !bHideGold;
    this.nodeDiamond.active = !bHideDiamond;
    this.nodeEnergy.active = !bHideEnergy;
    // A vertical bar keeps the arrangement of its template.
    if (!bVertical) {
      Object.assign(this.layoutNode, { direction: 'horizontal', spacing: 15 });
      // Brings the parts to one height before they are arranged, as the row should spread them
      // along x alone.
      for (const part of [this.nodeGold, this.nodeDiamond, this.nodeEnergy]) part.y = 0;
      this.layoutNode.arrange();
    }
    this.showIcon(this.nodeIconGold, Const.ITEM_ID_GOLD);
    this.showIcon(this.nodeIconDiamond, Const.ITEM_ID_DIAMONDS);
    this.showIcon(this.nodeIconEnergy, Const.ITEM_ID_ENERGY);
    // The keys begin with vHubScene whichever screen holds the bar, and the guide finds the icons
    // by them, so they must match what the guide asks for.
    mgrGuide.registerGuideNode('vHubScene.nodeGoldIcon', this.nodeIconGold);
    mgrGuide.registerGuideNode('vHubScene.nodeDiamondsIcon', this.nodeIconDiamond);
    mgrGuide.registerGuideNode('vHubScene.nodeEnergyIcon', this.nodeIconEnergy);
  }

  refreshBtns(): void {
    const parts = [
      { part: this.nodeGold, button: this.buttonGold, itemId: Const.ITEM_ID_GOLD },
      { part: this.nodeDiamond, button: this.buttonDiamond, itemId: Const.ITEM_ID_DIAMONDS },
      { part: this.nodeEnergy, button: this.buttonEnergy, itemId: Const.ITEM_ID_ENERGY },
    ];
    for (const { part, button, itemId } of parts) {
      // Parts hidden through the context are passed over, and their buttons keep the state they
      // had.
      if (part.active) button.node.active = mgrShop.canSupplyItem(itemId);
    }
  }

  getNodeIconGold(): SceneNode {
    return this.nodeIconGold;
  }

  getNodeIconEnergy(): SceneNode {
    return this.nodeIconEnergy;
  }

  private showIcon(node: SceneNode, itemId: number): void {
    const icon = cfg.get_item_template_db(itemId)?.icon;
    // An item without a row or an icon leaves the picture of the template in place.
    if (icon) node.getComponent(Sprite)?.loadSpriteFrameAdaptDouble(icon);
  }
}
