import { call, ease, moveBy, SceneNode, sequence } from '../../../../engine';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const SECONDS = 2.4;
const WAY = 1500;
const BELL = 138;

const Screen = withNodes(DialogBase, 'dialog/vBycleDialog', { CC_nodeStreet: SceneNode });

/** A ride through the city; the passenger gets out when it closes. */
export class vBycleDialog extends Screen {
  override bFullScreen = true;
  override bImmediately = true;

  override playOpenDialogSound(): void {
    mgrSound.play(BELL);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const arrive = call(() => this.closeDialog(true));
    this.nodeStreet.run(sequence(moveBy(SECONDS, -WAY, 0, ease.sineInOut), arrive));
  }
}
