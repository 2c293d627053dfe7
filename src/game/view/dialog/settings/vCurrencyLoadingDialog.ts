import { cfg } from '../../../../cfg';
import { call, Label, ProgressBar, sequence, tween } from '../../../../engine';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import { GameController } from '../../../component/GameController';

const SECONDS = 1.2;

/** The way through a door, or to another part of the city. */
export class vCurrencyLoadingDialog extends DialogBase {
  declare context: ViewContext & { loadingId: number };
  override bFullScreen = true;
  override bImmediately = true;
  labelName!: Label;
  labelTip!: Label;
  progressBar!: ProgressBar;

  override _getResourceName(): string {
    return 'dialog/vCurrencyLoadingDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_labelName: [Label], CC_labelTip: [Label], CC_progressBar: [ProgressBar] };
  }

  override playOpenDialogSound(): void {
    mgrSound.play(SOUND.door);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const door = cfg.get_currency_loading_db(this.context.loadingId);
    this.labelName.text = door?.name ?? '';
    this.labelTip.text = Tools.randomOne(door?.words ?? []) ?? '';
    const arrive = () => {
      if (door) GameController.ins?.transmitToFunc(door.pathPoint);
      this.closeDialog(true);
    };
    this.progressBar.node.run(sequence(tween(this.progressBar, SECONDS, { progress: 1 }), call(arrive)));
  }
}
