/*
 * Offers the umbrella buff for a video: the first button only closes the dialog, while the second
 * adds the buff once the video is granted and then closes it. This class keeps no count of the
 * offer, so it has to be counted before opening.
 */
import { cfg } from '../../../../cfg';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrBuff } from '../../../manager/mgrBuff';
import { offerVideo } from '../../offerVideo';

const Screen = withNodes(DialogBase, 'dialog/vAdUmbrellaDialog', {
  CC_button1: ScleableButton,
  CC_button2: ScleableButton,
});

/** An umbrella for a rainy day. It is offered once; whoever opens this has counted that. */
export class vAdUmbrellaDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.button1, () => this.closeDialog());
    offerVideo(this, this.button2, cfg.AD_EVENT_DB_ID.kvideo_umbrella_buff, () => {
      mgrBuff.addBuff(mgrBuff.umbrellaBuffId);
      this.closeDialog();
    });
  }
}
