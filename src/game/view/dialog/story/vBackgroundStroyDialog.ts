import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrRecord } from '../../../manager/mgrRecord';

/** The letter with which a new life begins. Whoever sets out leaves the old one behind. */
export class vBackgroundStroyDialog extends DialogBase {
  declare context: ViewContext & { bAutoUpload?: boolean };

  override _getResourceName(): string {
    return 'dialog/vBackgroundStroyDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_buttonStart: [ScleableButton, 'onTouchButtonStart'] };
  }

  onTouchButtonStart(touch: SceneTouch): void {
    if (!touch.isClick()) return;
    if (!mgrGameTimer.isNewGame()) mgrGameTimer.reStart();
    if (this.context.bAutoUpload) mgrRecord.automaticUpload();
    mgrDirector.warpSceneWithEffect('vGameScene', { bFirst: true });
  }
}
