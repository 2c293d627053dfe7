/*
 * Shows up to five numbers of the ball draw that mgrLottery holds, and opens more of them for a
 * video. The numbers are not copied here but read from mgrLottery at each showing. The flag
 * bRewarded ties the steps together: once useUp() has set it, a second reward is ignored, closing
 * collects the find, and the first button asks before it closes.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode } from '../../../../engine';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLottery } from '../../../manager/lottery/mgrLottery';
import { mgrGarbage } from '../../../manager/mgrGarbage';
import { endOffer, FIND_NODES, offerFind } from './offerFind';

const Screen = withNodes(DialogBase, 'dialog/vAdLuckyEvent2Dialog', {
  ...FIND_NODES,
  CC_label1: Label,
  CC_nodeNum1: SceneNode,
  CC_nodeNum2: SceneNode,
  CC_nodeNum3: SceneNode,
  CC_nodeNum4: SceneNode,
  CC_nodeNum5: SceneNode,
});

const FAREWELL = '关闭后幸运纸条就会消失了哦，请牢记中奖号码后再关闭哦';
/** so many numbers are read once the video has been seen */
const ALL_READ = 4;

/** A note with some of the numbers that the next ball draw will bring. */
export class vAdLuckyEvent2Dialog extends Screen {
  declare context: ViewContext & { garbageId: number };
  override openSound = SOUND.take;
  private bRewarded = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const readMore = () => this.readMore();
    offerFind(this, cfg.AD_EVENT_DB_ID.kvideo_ad_event_shake_ball, readMore, () => this.sayFarewell());
    // The draw has to exist before it is counted and shown; without it the getter gives an empty
    // list and showNumbers() would leave the slots untouched.
    if (!mgrLottery.getShakeBallInfo()) mgrLottery.generateShakeBallInfo();
    // A note with four or more open numbers counts as read from the start, so closing it collects
    // it without a video.
    if (this.numbers.filter(({ bUnLock }) => bUnLock).length >= ALL_READ) this.useUp();
    this.showNumbers();
  }

  private get numbers() {
    return Object.values(mgrLottery.getShakeBallInfo() ?? {});
  }

  private readMore(): void {
    if (this.bRewarded) return;
    mgrLottery.checkShakeBallNum();
    mgrSound.play(SOUND.hit);
    this.useUp();
    this.showNumbers();
  }

  /** there is nothing more to learn from this note */
  private useUp(): void {
    this.bRewarded = true;
    endOffer(this, '就认得出这几个，\n买摇球票时照着选。');
    this.label1.text = '关 闭';
  }

  /** whoever is called away before they have read it finds it in the street again */
  override closeDialog(bImmediately = false): void {
    if (this.bRewarded) mgrGarbage.collect(this.context.garbageId);
    super.closeDialog(bImmediately);
  }

  private showNumbers(): void {
    const slots = [this.nodeNum1, this.nodeNum2, this.nodeNum3, this.nodeNum4, this.nodeNum5];
    // Slots are filled in the order of Object.values. A sixth number would find no slot and be
    // skipped; a locked one gets an empty label and a visible lock.
    this.numbers.forEach(({ num, bUnLock }, i) => {
      const label = slots[i]?.getChildByName('labelNum')?.getComponent(Label);
      const lock = slots[i]?.getChildByName('lock');
      if (label) label.text = bUnLock ? String(num) : '';
      if (lock) lock.active = !bUnLock;
    });
  }

  private sayFarewell(): void {
    // Only a note that has been read needs the question, because closing then collects it.
    if (this.bRewarded) mgrTip.alertPrompt2('提示', FAREWELL, '取消', '确定关闭', undefined, () => this.closeDialog());
    else this.closeDialog();
  }
}
