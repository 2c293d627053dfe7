/*
 * Shows a letter with one button, which starts the game scene, after a restart if the present game
 * is not new.
 */
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrRecord } from '../../../manager/mgrRecord';

const Screen = withNodes(DialogBase, 'dialog/vBackgroundStroyDialog', { CC_buttonStart: ScleableButton });

/** The letter with which a new life begins. Whoever sets out leaves the old one behind. */
export class vBackgroundStroyDialog extends Screen {
  declare context: ViewContext & { bAutoUpload?: boolean };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonStart, () => this.begin());
  }

  private begin(): void {
    // A game that is already new is left as it is. The restart has to come before the upload and
    // the change of scene, so that both follow the beginning of the new life.
    if (!mgrGameTimer.isNewGame()) mgrGameTimer.reStart();
    if (this.context.bAutoUpload) mgrRecord.automaticUpload();
    mgrDirector.warpSceneWithEffect('vGameScene', { bFirst: true });
  }
}
