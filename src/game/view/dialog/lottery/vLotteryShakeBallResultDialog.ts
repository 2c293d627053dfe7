/*
 * Shows the outcome of a five-ball draw. Once the resource has loaded, the dialog fills the balls,
 * ticks those the player had chosen, switches the decoration by the number of hits and runs either
 * the winning or the losing scene. The timed steps count from that same moment: the tray arrives,
 * the ticks pop, the prize is stamped while the sum counts up, and last comes the button that
 * closes the dialog.
 */
import {
  animate,
  delay,
  ease,
  Label,
  moveBy,
  repeat,
  repeatForever,
  rotateBy,
  SceneNode,
  Skeleton,
  Sprite,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { throwPaper } from '../../cheer';
import { FullScreenDialog } from '../../FullScreenDialog';
import { runNumber, stampDown } from '../../feel';
import { numberBall } from '../../node/lottery/lotteryBall';
import { later, showResult } from '../../ResultShow';

const HIT = 237;
const GREAT = 108;
/** small prizes do without crown and laurel, so that large ones stay special */
const GREAT_HITS = 3;
const SAD_DRUM = 0xb9c6d6;
/** seconds until the button is there */
const WON_SHOW = 1.8;
const LOST_SHOW = 0.3;

const Screen = withNodes(FullScreenDialog, 'dialog/vLotteryShakeBallResultDialog', {
  CC_buttonSure: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_nodeRays: SceneNode,
  CC_nodeDrum: SceneNode,
  CC_nodeTray: SceneNode,
  CC_nodePlayer: SceneNode,
  CC_nodeHeap: SceneNode,
  CC_nodeWin: SceneNode,
  CC_nodeLose: SceneNode,
  CC_nodeMoney: SceneNode,
  CC_nodeBall1: SceneNode,
  CC_nodeBall2: SceneNode,
  CC_nodeBall3: SceneNode,
  CC_nodeBall4: SceneNode,
  CC_nodeBall5: SceneNode,
  CC_spritePrize: Sprite,
  CC_skeletonPlayer: Skeleton,
  CC_skeletonOwner: Skeleton,
  CC_labelReward: Label,
});

/** What the five balls have brought. */
export class vLotteryShakeBallResultDialog extends Screen {
  /**
   * Hits aren't recounted from the two lists: ticks come from the lists, while the win or lose
   * scene and the prize picture come from rewardNum, so whoever opens the dialog must hand in
   * values that agree.
   */
  declare context: ViewContext & {
    rewardBallNums: number[];
    selectedBallNums: number[];
    rewardMoney: number;
    /** hits */
    rewardNum: number;
  };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { rewardNum } = this.context;
    this.onTap(this.buttonSure, () => this.closeDialog());
    mgrRoleComponent.updateRoleComponent(this.skeletonPlayer);
    this.showBalls();
    const bWin = rewardNum > 0;
    const bGreat = rewardNum >= GREAT_HITS;
    this.nodeWin.active = bGreat;
    this.nodeHeap.active = bGreat;
    this.nodeRays.active = bWin;
    this.nodeMoney.active = bWin;
    this.nodeLose.active = !bWin;
    this.spritePrize.node.active = bWin;
    if (bWin) this.cheer(bGreat);
    else this.console();
    // The stamp waits 0.9 s and the sum is given 0.6 s to count, 1.5 s in all, so the 1.8 s of a
    // win let both end before the button is due.
    showResult(this, bWin ? WON_SHOW : LOST_SHOW, this.buttonSure);
  }

  /** the tray comes up from where the drum stood; ticks pop one after another */
  private showBalls(): void {
    const { rewardBallNums, selectedBallNums } = this.context;
    const { nodeTray } = this;
    // This y is read before the shift because the slide has to end there; the tick delays begin at
    // the same 0.35 s, so none pops while the tray is still moving.
    const { y } = nodeTray;
    nodeTray.y = y + 198;
    nodeTray.run(animate(0.35, { y }, ease.sineInOut));
    const balls = [this.nodeBall1, this.nodeBall2, this.nodeBall3, this.nodeBall4, this.nodeBall5];
    let hits = 0;
    for (const [i, ball] of balls.entries()) {
      numberBall(ball, rewardBallNums[i]);
      const bHit = selectedBallNums.includes(rewardBallNums[i]);
      ball.opacity = bHit ? 255 : 110;
      const tick = ball.getChildByName('select');
      if (!tick) continue;
      tick.active = bHit;
      if (!bHit) continue;
      tick.scale = 0;
      tick.run(sequence(delay(0.35 + 0.12 * i), animate(0.2, { scale: 1 }, ease.backOut)));
      // Counts hits, not places: with hits on the first and fourth ball the sounds come at 0.35 s
      // and 0.71 s with 0 and 1. The constant copy keeps the later callback from reading the final
      // count.
      const higher = hits++;
      later(this, 0.35 + 0.12 * i, () => mgrSound.play(HIT, higher));
    }
  }

  private cheer(bGreat: boolean): void {
    const { rewardMoney, rewardNum } = this.context;
    this.nodeRays.run(repeatForever(rotateBy(30, 360)));
    // Five hits load prize1, one hit loads prize5.
    this.spritePrize.loadSpriteFrame(`2d/ui/lotteryShakeBallResult/prize${6 - rewardNum}`);
    const show = (value: number) => {
      this.labelReward.text = String(Math.round(value));
    };
    show(rewardMoney);
    const word = this.spritePrize.node;
    // onResourceLoaded has just switched this node on; it goes off again so that the word isn't
    // seen before the stamp at 0.9 s.
    word.active = false;
    const fall = () => {
      stampDown(word, 0.2, 2.2);
      if (bGreat) throwPaper(this.nodeDrum);
      mgrSound.play(bGreat ? GREAT : SOUND.gotItem);
      runNumber(this.labelReward.node, 0, rewardMoney, 0.6, show, () => mgrSound.play(SOUND.coins));
    };
    later(this, 0.9, fall);
    this.skeletonPlayer.play('happy');
    const jump = sequence(moveBy(0.25, 0, 26, ease.quadOut), moveBy(0.25, 0, -26, ease.quadIn));
    this.nodePlayer.run(sequence(delay(0.9), repeat(3, jump)));
    this.skeletonOwner.play('wave');
  }

  private console(): void {
    mgrSound.play(SOUND.lose);
    const glass = this.nodeDrum.getChildByName('glass');
    if (glass) glass.color = SAD_DRUM;
    this.skeletonPlayer.play('sad');
  }
}
