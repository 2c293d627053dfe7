import { mgrSound } from '../../zbframework/manager/mgrSound';
import { DialogBase } from '../../zbframework/view/DialogBase';

/** A dialog with a place of its own, over the whole screen: it comes and goes at once, as one enters a room. */
export class FullScreenDialog extends DialogBase {
  override bFullScreen = true;
  override bImmediately = true;

  override playOpenDialogSound(): void {
    mgrSound.play(this.openSound);
  }

  override closeDialog(bImmediately = false): void {
    if (this.bClosing) return;
    if (!bImmediately) mgrSound.play(this.closeSound);
    super.closeDialog(true);
  }
}
