import { Skeleton } from '../../../../engine';
import { Timer } from '../../../../zbframework/utils/Timer';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig } from '../../../../zbframework/view/ViewBase';

/** the city waits behind these eyes: should they stay shut, it appears all the same */
const LONGEST = 5;

/** Waking up in a strange city. It ends by itself. */
export class vOpenEyesDialog extends DialogBase {
  override bImmediately = true;
  skeletonEyes!: Skeleton;

  override _getResourceName(): string {
    return 'dialog/vOpenEyesDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_skeletonEyes: [Skeleton] };
  }
  override getShadowOpacity(): number {
    return 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const wakeUp = () => this.closeDialog(true);
    this.skeletonEyes.play('idle', false, wakeUp, true);
    Timer.callLater(LONGEST, wakeUp, this);
  }
}
