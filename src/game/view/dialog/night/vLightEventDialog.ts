import { cfg } from '../../../../cfg';
import { fadeTo, SceneNode } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import { Const, live_pos } from '../../../Const';
import { GameController } from '../../../component/GameController';
import { mgrBag } from '../../../manager/mgrBag';
import { showPart, writePart } from '../../parts';
import { SLEEP_SCENES } from './SleepScene';

interface NightContext extends ViewContext {
  /** after the player has gone to bed */
  fOnFinished?: () => void;
}

/** Asks where the player wants to sleep. */
export class vLightEventDialog extends DialogBase {
  declare context: NightContext;
  override bFullScreen = true;
  override bImmediately = true;
  buttonHotelContainer!: ScleableButton;
  buttonHouse1!: ScleableButton;
  buttonOk!: ScleableButton;
  nodeRoot!: SceneNode;
  selectLiveType = 0;
  nodeButtons: SceneNode[] = [];

  override _getResourceName(): string {
    return 'dialog/vLightEventDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return {
      CC_buttonHotelContainer: [ScleableButton, 'onTouchButtonHotelContainer'],
      CC_buttonHouse1: [ScleableButton, 'onTouchButtonHouse1'],
      CC_buttonOk: [ScleableButton, 'onTouchButtonOk'],
      CC_nodeRoot: [SceneNode],
    };
  }
  override getShadowOpacity(): number {
    return 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeButtons = [this.buttonHotelContainer.node, this.buttonHouse1.node];
    this.nodeButtons.forEach((button, i) => {
      const place = cfg.get_live_pos_db(i + 1);
      writePart(button, 'name', place?.name ?? '');
      writePart(button, 'desc', place?.desc ?? '');
    });
    this.buttonHouse1.node.active = mgrBag.getItemAmount(Const.ITEM_ID_HOUSE_CARD) > 0;
    this.nodeRoot.opacity = 0;
    this.nodeRoot.run(fadeTo(0.5, 255));
    this.select(live_pos.container);
  }

  private select(liveType: number): void {
    if (!this.nodeButtons[liveType - 1]) return;
    this.selectLiveType = liveType;
    this.nodeButtons.forEach((button, i) => {
      showPart(button, 'select', i + 1 === liveType);
    });
  }

  onTouchButtonHotelContainer(touch: SceneTouch): void {
    if (touch.isClick()) this.select(live_pos.container);
  }
  onTouchButtonHouse1(touch: SceneTouch): void {
    if (touch.isClick()) this.select(live_pos.house);
  }
  onTouchButtonOk(touch: SceneTouch): void {
    if (touch.isClick()) this.doSure();
  }

  private doSure(): void {
    this.nodeRoot.opacity = 0;
    const wayPoint = cfg.get_live_pos_db(this.selectLiveType)?.wayPoint ?? '';
    const { fOnFinished } = this.context;
    this.closeDialog(true);
    const fOnDialogClose = () => {
      fOnFinished?.();
      GameController.ins?.transmitToFunc(wayPoint);
    };
    mgrDirector.openDialog(SLEEP_SCENES[this.selectLiveType], { fOnDialogClose }, true);
  }
}
