import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig } from '../../../../zbframework/view/ViewBase';

/** For whom the game is made, and when the young may play. */
export class vAgeTipDialog extends DialogBase {
  override _getResourceName(): string {
    return 'dialog/vAgeTipDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_buttonClose: [ScleableButton, 'onTouchButtonClose'] };
  }
}
