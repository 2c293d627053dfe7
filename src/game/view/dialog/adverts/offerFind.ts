import type { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import type { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { offerVideo } from '../../offerVideo';

type Offer = DialogBase & { button1: ScleableButton; button2: ScleableButton };

/** The two buttons under every find: leave it where it lies, or have it for a video. */
export function offerFind(
  dialog: Offer,
  adEventId: string,
  granted: () => void,
  declined = () => dialog.closeDialog(),
): void {
  dialog.onTap(dialog.button1, declined);
  offerVideo(dialog, dialog.button2, adEventId, granted);
  mgrSdk.statisVideoPointEvent(adEventId, 1);
}
