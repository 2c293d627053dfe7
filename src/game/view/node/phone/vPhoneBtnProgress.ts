/*
 * Fills a bar over one second once its template is there, then calls `fProgressOver`. It doesn't
 * remove itself: `vPhoneBtn` destroys it in that callback.
 */
import { call, ProgressBar, sequence, tween } from '../../../../engine';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const SECONDS = 1;

/** Fills in a second, then tells. */
export class vPhoneBtnProgress extends withNodes(ViewBase, 'node/vPhoneBtnProgress', { CC_progressBar: ProgressBar }) {
  declare context: ViewContext & { fProgressOver: () => void };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.run(
      sequence(
        tween(this.progressBar, SECONDS, { progress: 1 }),
        call(() => this.context.fProgressOver()),
      ),
    );
  }
}
