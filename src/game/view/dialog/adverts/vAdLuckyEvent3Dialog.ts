/*
 * Lets a lost scratch ticket be played for a video. After the video, scratch() takes the result
 * stored with the find, hands it to mgrLottery as a held ticket and opens the scratch dialog with
 * that. The find is collected only on this path; declining just closes the dialog.
 */
import { cfg } from '../../../../cfg';
import { SOUND } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLottery } from '../../../manager/lottery/mgrLottery';
import { mgrGarbage } from '../../../manager/mgrGarbage';
import { openFeature } from '../../../openFeature';
import { FIND_NODES, offerFind } from './offerFind';

const Screen = withNodes(DialogBase, 'dialog/vAdLuckyEvent3Dialog', {
  ...FIND_NODES,
});

/** A scratch ticket that somebody has lost. What it wins was decided when it fell. */
export class vAdLuckyEvent3Dialog extends Screen {
  declare context: ViewContext & { garbageId: number };
  override openSound = SOUND.take;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    offerFind(this, cfg.AD_EVENT_DB_ID.kvideo_ad_event_lottery, () => this.scratch());
  }

  private scratch(): void {
    const { garbageId } = this.context;
    const ticket = mgrGarbage.getGarbageInfo(garbageId);
    // When no info is found under the id, no ticket opens, yet the find is still collected and the
    // dialog closes.
    if (ticket) openFeature('vLottery2Dialog', mgrLottery.holdTicket(1, ticket.lotteryResult));
    mgrGarbage.collect(garbageId);
    this.closeDialog(true);
  }
}
