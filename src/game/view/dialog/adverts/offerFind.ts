import { Label, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import type { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { offerVideo } from '../../offerVideo';

/** what the templates of all finds have */
export const FIND_NODES = {
  CC_button1: ScleableButton,
  CC_button2: ScleableButton,
  CC_nodeGain: SceneNode,
  CC_labelNoGain: Label,
};

type Offer = DialogBase & { button1: ScleableButton; button2: ScleableButton; nodeGain: SceneNode; labelNoGain: Label };

/** The two buttons under every find: leave it where it lies, or have it for a video. */
export function offerFind(
  dialog: Offer,
  adEventId: string,
  granted: () => void,
  declined = () => dialog.closeDialog(),
): void {
  dialog.onTap(dialog.button1, declined);
  offerVideo(dialog, dialog.button2, adEventId, granted);
  if (!dialog.button2.node.active) endOffer(dialog);
  mgrSdk.statisVideoPointEvent(adEventId, 1);
}

/** nothing is promised without a video; the other button takes the middle */
export function endOffer({ button2, nodeGain, labelNoGain }: Offer, text = labelNoGain.text): void {
  button2.node.active = false;
  nodeGain.active = false;
  labelNoGain.text = text;
  labelNoGain.node.active = true;
}
