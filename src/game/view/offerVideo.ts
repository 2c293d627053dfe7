import type { ScleableButton } from '../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import type { ViewBase } from '../../zbframework/view/ViewBase';
import { mgrAd } from '../manager/host/mgrAd';

/** A button that gives something for a video. It is hidden where there is none to see. */
export function offerVideo(view: ViewBase, button: ScleableButton, adEventId: string, granted: () => void): void {
  button.node.active = mgrAd.preCheckAdNoCd(adEventId);
  view.onTap(button, () => mgrAd.triggerAdEvent(adEventId), SEEN_AFTER.cost);
  MsgHandler.registerListeners(button.node, {
    MSG_AD_EVENT_SUCCESSD: (event: { adEventId: string }) => {
      if (event.adEventId === adEventId) granted();
    },
  });
}
