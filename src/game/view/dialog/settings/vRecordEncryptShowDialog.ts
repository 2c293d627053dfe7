import { EditBox, host } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig } from '../../../../zbframework/view/ViewBase';
import { PUBLICK_KEY } from '../../../Const';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';

/** Shows the day record as a text that only the makers of the game can read. */
export class vRecordEncryptShowDialog extends DialogBase {
  override bImmediately = true;
  editboxCurrent!: EditBox;
  editboxTodayStart!: EditBox;

  override _getResourceName(): string {
    return 'dialog/vRecordEncryptShowDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return {
      CC_editboxCurrent: [EditBox],
      CC_editboxTodayStart: [EditBox],
      CC_buttonClose: [ScleableButton, 'onTouchButtonClose'],
    };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showRecords().catch((error) => host.error('the records could not be encrypted:', error));
  }

  private async showRecords(): Promise<void> {
    const Rsa = await Tools.loadRsa();
    const rsa = new Rsa();
    rsa.setPublicKey(PUBLICK_KEY);
    const current = rsa.encryptUnicodeLong(mgrGameTimer.outputCurRecord()) || '';
    host.log('加密后存档大小', current.length / 1024);
    if (!this.isValid) return;
    this.editboxCurrent.text = current;
    this.editboxTodayStart.text = rsa.encryptUnicodeLong(mgrGameTimer.outputDayRecord()) || '';
  }
}
