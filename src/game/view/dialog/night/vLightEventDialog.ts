/*
 * Offers the lodgings, marks the chosen one and, once confirmed, hands over to the sleep scene
 * that SLEEP_SCENES names for it. The choice lives in selectLiveType, which select sets and doSure
 * reads. When the sleep scene closes, the caller's fOnFinished runs and the player is moved to the
 * way point of the lodging.
 */
import { cfg } from '../../../../cfg';
import { fadeTo, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const, live_pos } from '../../../Const';
import { live } from '../../../live';
import { mgrBag } from '../../../manager/mgrBag';
import { prepareFeature } from '../../../openFeature';
import { showPart, writePart } from '../../parts';
import { SLEEP_SCENES } from './SleepScene';

interface NightContext extends ViewContext {
  /** after the player has gone to bed */
  fOnFinished?: () => void;
}

const Screen = withNodes(DialogBase, 'dialog/vLightEventDialog', {
  CC_buttonHotelContainer: ScleableButton,
  CC_buttonHouse1: ScleableButton,
  CC_buttonOk: ScleableButton,
  CC_nodeRoot: SceneNode,
});

/** Asks where the player wants to sleep. */
export class vLightEventDialog extends Screen {
  declare context: NightContext;
  override bFullScreen = true;
  override bImmediately = true;
  selectLiveType = 0;
  nodeButtons: SceneNode[] = [];

  override getShadowOpacity(): number {
    return 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonHotelContainer, () => this.select(live_pos.container));
    this.onTap(this.buttonHouse1, () => this.select(live_pos.house));
    this.onTap(this.buttonOk, () => this.doSure(), SEEN_AFTER.choice);
    // Order matters: the button at index i stands for place i + 1, both for its texts and for its
    // mark. Choosing place 2 marks nodeButtons[1].
    this.nodeButtons = [this.buttonHotelContainer.node, this.buttonHouse1.node];
    this.nodeButtons.forEach((button, i) => {
      const place = cfg.get_live_pos_db(i + 1);
      writePart(button, 'name', place?.name ?? '');
      writePart(button, 'desc', place?.desc ?? '');
    });
    // Without a house card in the bag there is no such choice to tap.
    this.buttonHouse1.node.active = mgrBag.getItemAmount(Const.ITEM_ID_HOUSE_CARD) > 0;
    this.nodeRoot.opacity = 0;
    this.nodeRoot.run(fadeTo(0.5, 255));
    // Makes the container the choice from the start, so that doSure has a scene to open even if no
    // lodging is tapped. The initial 0 has no entry in SLEEP_SCENES.
    this.select(live_pos.container);
  }

  private select(liveType: number): void {
    // An id without a button leaves the earlier choice as it was.
    if (!this.nodeButtons[liveType - 1]) return;
    this.selectLiveType = liveType;
    prepareFeature(SLEEP_SCENES[liveType]);
    this.nodeButtons.forEach((button, i) => {
      showPart(button, 'select', i + 1 === liveType);
    });
  }

  private doSure(): void {
    this.nodeRoot.opacity = 0;
    const wayPoint = cfg.get_live_pos_db(this.selectLiveType)?.wayPoint ?? '';
    // Taken out of the context before this dialog closes, since the callback below runs much
    // later, at the end of the sleep scene.
    const { fOnFinished } = this.context;
    this.closeDialog(true);
    const fOnDialogClose = () => {
      fOnFinished?.();
      live.world?.transmitToFunc(wayPoint);
    };
    mgrDirector.openDialog(SLEEP_SCENES[this.selectLiveType], { fOnDialogClose }, true);
  }
}
