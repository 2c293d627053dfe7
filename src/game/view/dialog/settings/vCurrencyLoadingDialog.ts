/*
 * Covers the change of place with a full screen and a bar that fills in 1.2 seconds. The loadingId
 * of the context picks the row that gives the name, one random tip and the point to arrive at.
 * Only when the bar is full does arrive move the player, close the dialog and tell the role that
 * it has passed the door, in that order.
 */
import { cfg } from '../../../../cfg';
import { call, Label, ProgressBar, sequence, tween } from '../../../../engine';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { live } from '../../../live';

const SECONDS = 1.2;

const Screen = withNodes(DialogBase, 'dialog/vCurrencyLoadingDialog', {
  CC_labelName: Label,
  CC_labelTip: Label,
  CC_progressBar: ProgressBar,
});

/** The way through a door, or to another part of the city. */
export class vCurrencyLoadingDialog extends Screen {
  declare context: ViewContext & { loadingId: number };
  override bFullScreen = true;
  override bImmediately = true;

  override playOpenDialogSound(): void {
    mgrSound.play(SOUND.door);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const door = cfg.get_currency_loading_db(this.context.loadingId);
    this.labelName.text = door?.name ?? '';
    this.labelTip.text = Tools.randomOne(door?.words ?? []) ?? '';
    const arrive = () => {
      // An unknown loadingId leaves the labels empty and moves nobody, but the bar still runs and
      // the dialog still closes, so the player is not stuck here.
      if (door) live.world?.transmitToFunc(door.pathPoint);
      this.closeDialog(true);
      live.world?.role?.passDoor();
    };
    this.progressBar.node.run(sequence(tween(this.progressBar, SECONDS, { progress: 1 }), call(arrive)));
  }
}
