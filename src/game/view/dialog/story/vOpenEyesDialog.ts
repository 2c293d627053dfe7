import { Skeleton } from '../../../../engine';
import { Timer } from '../../../../zbframework/utils/Timer';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

/** the city waits behind these eyes: should they stay shut, it appears all the same */
const LONGEST = 5;

const Screen = withNodes(DialogBase, 'dialog/vOpenEyesDialog', { CC_skeletonEyes: Skeleton });

/** Waking up: slowly in a strange city, with one blink on every other morning. It ends by itself. */
export class vOpenEyesDialog extends Screen {
  declare context: ViewContext & { bMorning?: boolean };
  override bImmediately = true;

  override getShadowOpacity(): number {
    return 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const wakeUp = () => this.closeDialog(true);
    this.skeletonEyes.play(this.context.bMorning ? 'morning' : 'idle', false, wakeUp, true);
    Timer.callLater(LONGEST, wakeUp, this);
  }
}
