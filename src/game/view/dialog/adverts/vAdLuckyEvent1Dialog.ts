/*
 * Offers a found drink for a video and turns it into a speed buff. offerFind() wires both buttons:
 * one closes the dialog, the other leads through the video to drink(). Only drink() collects the
 * find, so closing without the video leaves the garbage uncollected. context.garbageId must
 * therefore be the id under which mgrGarbage keeps this find.
 */
import { cfg } from '../../../../cfg';
import { moveBy, repeatForever, SceneNode, sequence } from '../../../../engine';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrBuff } from '../../../manager/mgrBuff';
import { mgrGarbage } from '../../../manager/mgrGarbage';
import { FIND_NODES, offerFind } from './offerFind';

const Screen = withNodes(DialogBase, 'dialog/vAdLuckyEvent1Dialog', {
  ...FIND_NODES,
  CC_nodeRunner: SceneNode,
});

/** A sports drink from the street: whoever drinks it runs faster for the rest of the day. */
export class vAdLuckyEvent1Dialog extends Screen {
  declare context: ViewContext & { garbageId: number };
  override openSound = SOUND.take;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    offerFind(this, cfg.AD_EVENT_DB_ID.kvideo_ad_event_drink, () => this.drink());
    // The three moves add up to nothing, 5 + 5 - 10 = 0 across and 9 - 9 = 0 upwards, so the
    // runner does not drift however long the loop goes on.
    this.nodeRunner.run(repeatForever(sequence(moveBy(0.16, 5, 9), moveBy(0.16, 5, -9), moveBy(0.3, -10, 0))));
  }

  private drink(): void {
    mgrBuff.addBuff(mgrBuff.adSpeedBuffId);
    mgrGarbage.collect(this.context.garbageId);
    mgrSound.play(SOUND.eat);
    this.button2.node.active = false;
    this.closeDialog();
  }
}
