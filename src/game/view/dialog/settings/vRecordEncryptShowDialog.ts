/*
 * Encrypts the current record and the one from the start of the day with the public key, and puts
 * both texts into edit boxes. The RSA library is loaded first, so the boxes fill some time after
 * the dialog has opened.
 */
import { EditBox, host } from '../../../../engine';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { PUBLICK_KEY } from '../../../Const';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';

const Screen = withNodes(DialogBase, 'dialog/vRecordEncryptShowDialog', {
  CC_editboxCurrent: EditBox,
  CC_editboxTodayStart: EditBox,
});

/** Shows the day record as a text that only the makers of the game can read. */
export class vRecordEncryptShowDialog extends Screen {
  override bImmediately = true;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Nobody awaits this promise, so a failed load or encryption is caught and logged here.
    this.showRecords().catch((error) => host.error('the records could not be encrypted:', error));
  }

  private async showRecords(): Promise<void> {
    const Rsa = await Tools.loadRsa();
    const rsa = new Rsa();
    rsa.setPublicKey(PUBLICK_KEY);
    const current = rsa.encryptUnicodeLong(mgrGameTimer.outputCurRecord()) || '';
    host.log('加密后存档大小', current.length / 1024);
    // The player may have closed the dialog while the library was loading, and its boxes must not
    // be touched then.
    if (!this.isValid) return;
    this.editboxCurrent.text = current;
    this.editboxTodayStart.text = rsa.encryptUnicodeLong(mgrGameTimer.outputDayRecord()) || '';
  }
}
