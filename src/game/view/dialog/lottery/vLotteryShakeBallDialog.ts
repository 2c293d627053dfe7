/*
 * Lets the player pick five numbers and a stake, then shows the draw ball by ball and opens the
 * result. Three states carry it: choosing, the turning drum and the settlement. shake gets the
 * finished draw before the drum starts, so the animation only reveals rewardBallNums.
 * showedBallNum marks how far the revealing has come, and marks, ladder and sounds follow from it
 * through isOut. The winnings are handed over on entering the last state.
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  Label,
  moveTo,
  parallel,
  repeatForever,
  rotateBy,
  SceneNode,
  sequence,
} from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SFSM } from '../../../../zbframework/utils/SFSM';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { type BallDraw, mgrLottery } from '../../../manager/lottery/mgrLottery';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrWinnings } from '../../../manager/mgrWinnings';
import { throwPaper } from '../../cheer';
import { FullScreenDialog } from '../../FullScreenDialog';
import { pulse, shakeNo } from '../../feel';
import { BallDrum } from '../../node/lottery/BallDrum';
import { numberBall } from '../../node/lottery/lotteryBall';
import { vLotteryBallItem } from '../../node/lottery/vLotteryBallItem';
import { showPart } from '../../parts';

/**
 * The states run one way, from ST_INIT over ST_SHOOT to ST_OVER, and nothing here leads back.
 */
const ST_INIT = 1;
const ST_SHOOT = 2;
const ST_OVER = 3;

const PICKED = 5;
const DRUM = 232;
const HIT = 237;
const MISS = 226;
const TOO_DEAR = 0xfd2020;
const AFFORDABLE = 0xfdeb50;
const STEP_HEIGHT = 53;
/**
 * Fills the callbacks of states that have nothing to do there.
 */
const nothing = () => {};

/** from so many hits on paper flies */
const CONFETTI_HITS = 3;
const CONFETTI = 34;

const Screen = withNodes(FullScreenDialog, 'dialog/vLotteryShakeBallDialog', {
  CC_buttonShake: ScleableButton,
  CC_buttonLeft: ScleableButton,
  CC_buttonRight: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_LRT_nodeGold: SceneNode,
  CC_nodeNumbers: SceneNode,
  CC_nodeMultiple: SceneNode,
  CC_nodeBallBox: SceneNode,
  CC_nodeDrum: SceneNode,
  CC_nodeBlades: SceneNode,
  CC_nodeSwitch: SceneNode,
  CC_nodeShowBall: SceneNode,
  CC_nodeShown: SceneNode,
  CC_nodeLadder: SceneNode,
  CC_nodeStep: SceneNode,
  CC_nodeLight1: SceneNode,
  CC_nodeLight2: SceneNode,
  CC_nodeLight3: SceneNode,
  CC_nodePos1: SceneNode,
  CC_nodePos2: SceneNode,
  CC_nodePos3: SceneNode,
  CC_nodePos4: SceneNode,
  CC_nodePos5: SceneNode,
  CC_nodeSelect1: SceneNode,
  CC_nodeSelect2: SceneNode,
  CC_nodeSelect3: SceneNode,
  CC_nodeSelect4: SceneNode,
  CC_nodeSelect5: SceneNode,
  CC_labelRewardNum1: Label,
  CC_labelRewardNum2: Label,
  CC_labelRewardNum3: Label,
  CC_labelRewardNum4: Label,
  CC_labelRewardNum5: Label,
  CC_labelMultiple: Label,
  CC_labelCost: Label,
  CC_labelGoldAmount: Label,
});

/** Five of thirty numbers, a drum, and five balls that come out one by one. */
export class vLotteryShakeBallDialog extends Screen {
  /** slots 1 to 5; 0 is empty */
  selectedInfo: Record<number, number> = { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0 };
  readonly ballIds = Array.from({ length: 30 }, (_, i) => i + 1);
  /**
   * Key into the stake table; 0 is the lowest stake, and each raise adds 1.
   */
  multiple = 0;
  /** settled before the drum turns */
  private draw: BallDraw | null = null;
  /**
   * Balls that have landed. It is also the index of the next ball and of its well, so it must not
   * move before the ball is down.
   */
  showedBallNum = 0;
  /** seconds since the last ball, and between two */
  passTime = 0;
  interval = 1;
  /**
   * Holds back the next ball, and the end, while one is under way.
   */
  bInBallOutAnim = false;
  /**
   * Begins above lightIntervel, so the first lamp lights as soon as the drum turns.
   */
  lightPassTime = 2;
  lightIntervel = 0.5;
  /**
   * With −1 no lamp is on, and the step to the next one gives 0, the first lamp.
   */
  showLightIndex = -1;
  private readonly fsm = new SFSM();
  private drum!: BallDrum;
  private list!: ReuseList<number>;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Thirty numbers in six columns make five rows.
    this.list = fillWithViews(this.nodeNumbers, {
      layouter: new ReuseLayouterVGrid().setCellSize(78, 70).setCols(6).setGap(5, 5).setPending(2),
      create: () => new vLotteryBallItem({ fOnClick: (num: number) => this.pick(num) }),
      // Pick and hit are looked up in the dialog at every fill, so after a change it is enough to
      // refresh the cells.
      show: (cell, num: number) => cell.fillData(num, this.selectedBallNums.includes(num), this.isOut(num)),
    });
    this.list.setTouchScrollEnabled(false);
    this.onTap(this.buttonShake, () => this.shake(), SEEN_AFTER.cost);
    this.onTap(this.buttonLeft, () => this.setMultiple(Math.max(0, this.multiple - 1)));
    this.onTap(this.buttonRight, () => this.raise());
    this.onTap(this.buttonClose, () => this.goOut());
    this.fsm.rgState(ST_INIT, this.enterInit, nothing, nothing, this);
    this.fsm.rgState(ST_SHOOT, this.enterShoot, this.turn, nothing, this);
    this.fsm.rgState(ST_OVER, this.enterOver, nothing, nothing, this);
    this.fsm.setNextState(ST_INIT);
    this.drum = new BallDrum(this.nodeBallBox.children);
    Timer.callLoop(0.1, () => this.showGold(), this);
    this.showGold();
  }

  private showGold(): void {
    this.labelGoldAmount.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
  }

  override update(dt: number): void {
    super.update(dt);
    // The drum and the list don't exist before loading is done.
    if (!this.isResourceLoaded()) return;
    this.fsm.update(dt);
    this.drum.update(dt);
  }

  /** in the order in which they come out */
  get rewardBallNums(): number[] {
    // Empty until shake has got a draw; showPicks takes that as the sign that the stake can still
    // be changed.
    return this.draw?.rewardBallNums ?? [];
  }

  private get positions(): SceneNode[] {
    return [this.nodePos1, this.nodePos2, this.nodePos3, this.nodePos4, this.nodePos5];
  }
  private get slots(): SceneNode[] {
    return [this.nodeSelect1, this.nodeSelect2, this.nodeSelect3, this.nodeSelect4, this.nodeSelect5];
  }

  // ---- 1: choosing

  private enterInit(): void {
    this.showLight(-1);
    this.selectedInfo = { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0 };
    this.list.setDatas(this.ballIds);
    this.showPicks();
    this.setMultiple(0);
  }

  get selectedBallNums(): number[] {
    // The keys 1 to 5 come out in rising order, so the picks follow their slots: 7 in slot 1 and
    // 12 in slot 3 give 7, 12.
    return Object.values(this.selectedInfo).filter((num) => num > 0);
  }

  private pick(num: number): void {
    // Both states are asked, since after shake the next one is ST_SHOOT while the current one may
    // still be ST_INIT. A pick changed then would no longer fit the draw.
    if (this.fsm.getCurState() !== ST_INIT || this.fsm.getNextState() !== ST_INIT) {
      mgrTip.showMsgTip('正在摇号中！');
      return;
    }
    const slotOf = (wanted: number) =>
      Object.keys(this.selectedInfo).find((slot) => this.selectedInfo[+slot] === wanted);
    // A number already held is given back, a new one takes the lowest empty slot, and with five
    // held a new one is ignored. After 3, 8 and 15, dropping 8 and picking 20 puts 20 into slot 2.
    const held = slotOf(num);
    const free = slotOf(0);
    if (held) this.selectedInfo[+held] = 0;
    else if (free) this.selectedInfo[+free] = num;
    this.showPicks();
  }

  private showPicks(): void {
    this.list.refreshActiveCells();
    for (const [i, node] of this.slots.entries()) {
      const num = this.selectedInfo[i + 1];
      node.active = num > 0;
      if (num) numberBall(node, num);
      showPart(node, 'hit', this.isOut(num));
    }
    // The stake panel needs all five picks and no draw yet; giving a number back hides it again.
    const bReady = this.selectedBallNums.length === PICKED && !this.rewardBallNums.length;
    // Grows only when it appears, not at each refresh while it is already there.
    if (bReady && !this.nodeMultiple.active) {
      this.nodeMultiple.scale = 0.8;
      this.nodeMultiple.run(animate(0.2, { scale: 1 }, ease.backOut));
    }
    this.nodeMultiple.active = bReady;
  }

  // ---- the stake

  private get entry() {
    return cfg.get_lottery4_reward_weight_db(this.multiple);
  }

  private setMultiple(multiple: number): void {
    this.multiple = multiple;
    const cost = this.entry?.multipleCost ?? 0;
    this.labelMultiple.text = String(multiple);
    this.labelCost.text = Tools.convertCoinString(cost);
    // The colour is just a warning; whether the stake can be paid is decided in drawBalls.
    this.labelCost.node.color = mgrBag.getItemAmount(Const.ITEM_ID_GOLD) < cost ? TOO_DEAR : AFFORDABLE;
    const { labelRewardNum1, labelRewardNum2, labelRewardNum3, labelRewardNum4, labelRewardNum5 } = this;
    const labels = [labelRewardNum1, labelRewardNum2, labelRewardNum3, labelRewardNum4, labelRewardNum5];
    for (const [i, label] of labels.entries()) {
      // Label i stands for i + 1 hits, so the five labels show the prizes for one to five hits at
      // this stake.
      label.text = Tools.convertCoinString(mgrLottery.getBallPrize(multiple, i + 1));
    }
  }

  private raise(): void {
    if (this.multiple >= mgrLottery.getLottery4MaxMultiple()) return;
    if (mgrBag.canPay(this.entry?.multipleCost ?? 0, '余额不足!无法加倍!')) this.setMultiple(this.multiple + 1);
  }

  private shake(): void {
    // A second tap finds the next state changed and can't draw and pay twice.
    if (this.fsm.getNextState() !== ST_INIT) return;
    this.draw = mgrLottery.drawBalls(this.selectedBallNums, this.multiple);
    // Without a draw the state stays ST_INIT, so the player can lower the stake and try again.
    if (this.draw) {
      this.fsm.setNextState(ST_SHOOT);
      return;
    }
    mgrSound.play(SOUND.wrong);
    shakeNo(this.nodeGold);
  }

  // ---- 2: the drum turns

  private enterShoot(): void {
    this.nodeMultiple.active = false;
    this.drum.start();
    // One turn takes 3 seconds and repeats until enterOver stops the actions.
    for (const node of [this.nodeDrum, this.nodeBlades]) node.run(repeatForever(rotateBy(3, 360)));
  }

  private turn(dt: number): void {
    // Sound and lamps stand before the returns below, so they go on while a ball is flying.
    mgrSound.keepPlaying(DRUM);
    this.lightPassTime += dt;
    if (this.lightPassTime > this.lightIntervel) {
      this.lightPassTime = 0;
      this.showLight((this.showLightIndex + 1) % 3);
    }
    if (this.bInBallOutAnim) return;
    // Reached only when no ball is under way, so the last one has landed before the result opens.
    if (this.showedBallNum >= this.rewardBallNums.length) {
      this.fsm.setNextState(ST_OVER);
      return;
    }
    // The pause counts from the landing. A ball needs 0.9 s from flap to well and more than 1 s
    // passes before the next, so five take about 9.5 s.
    this.passTime += dt;
    if (this.passTime <= this.interval) return;
    this.passTime = 0;
    this.letOut(this.rewardBallNums[this.showedBallNum]);
  }

  /**
   * Lights one lamp and puts out the others; −1 puts out all three.
   */
  private showLight(index: number): void {
    this.showLightIndex = index;
    for (const [i, lamp] of [this.nodeLight1, this.nodeLight2, this.nodeLight3].entries()) {
      showPart(lamp, 'on', i === index);
    }
  }

  /** the flap shuts, the ball grows before it and flies into its well */
  private letOut(num: number): void {
    this.bInBallOutAnim = true;
    const { nodeSwitch } = this;
    mgrSound.play(SOUND.click);
    // The flap needs 1.4 s in all, the ball 0.9 s. With an interval of 1 the next ball comes after
    // 1.9 s at the earliest; an interval under 0.5 would start the flap anew while it still moves.
    nodeSwitch.run(sequence(animate(0.3, { scaleY: 0 }), delay(0.8), animate(0.3, { scaleY: 1 })));
    const ball = this.nodeShowBall.clone();
    // showedBallNum still counts the balls before this one, so the first flies to well 0. Flap and
    // wells are taken as points of nodeShown, where the clone lives.
    const { x, y } = this.positions[this.showedBallNum];
    ball.setPosition(nodeSwitch.x, nodeSwitch.y);
    ball.scale = 0;
    ball.active = true;
    numberBall(ball, num);
    this.nodeShown.addChild(ball);
    ball.run(
      sequence(
        delay(0.3),
        animate(0.3, { scale: 1 }, ease.backOut),
        parallel(moveTo(0.3, x, y, ease.circOut), animate(0.3, { scale: 1.5 })),
        call(() => this.land(ball, num)),
      ),
    );
  }

  private land(ball: SceneNode, num: number): void {
    // Raised before the hits are counted below, because isOut must already include this ball.
    this.showedBallNum++;
    this.bInBallOutAnim = false;
    const bHit = this.selectedBallNums.includes(num);
    if (!bHit) {
      mgrSound.play(MISS);
      return;
    }
    const hits = this.selectedBallNums.filter((picked) => this.isOut(picked)).length;
    // The second argument grows with the hits, 0 for the first and 4 for the fifth.
    mgrSound.play(HIT, hits - 1);
    pulse(ball, 1.14, 0.3);
    if (hits >= CONFETTI_HITS) throwPaper(this.nodeShown, ball.x, ball.y, CONFETTI);
    this.showPicks();
    this.climb(hits);
  }

  private isOut(num: number): boolean {
    // Looks no further than the landed balls, so a hit isn't given away early: with 4, 17, 9 drawn
    // and two landed, a picked 9 is still not out. An empty slot, 0, never matches.
    return this.rewardBallNums.slice(0, this.showedBallNum).includes(num) && this.selectedBallNums.includes(num);
  }

  /** the golden step goes up with every hit; what lies below it fades */
  private climb(hits: number): void {
    const { nodeStep } = this;
    nodeStep.active = true;
    // The first hit puts the step at −106, the third at 0 and the fifth at 106.
    nodeStep.run(animate(0.25, { y: -106 + (hits - 1) * STEP_HEIGHT }, ease.backOut));
    for (let i = 1; i <= hits; i++) {
      const reached = this.nodeLadder.getChildByName(`step${i}`);
      if (reached) reached.opacity = i < hits ? 120 : 255;
    }
  }

  // ---- 3: settled

  private enterOver(): void {
    this.showLight(-1);
    this.drum.stop();
    for (const node of [this.nodeDrum, this.nodeBlades]) node.stopActions();
    const { draw, selectedBallNums } = this;
    // ST_OVER follows a draw; the check also lets draw.winnings be read below.
    if (!draw) return;
    // Given to the result dialog, so this one stays open beneath it and leaves when the result is
    // closed.
    const fOnDialogClose = () => {
      mgrTip.showMsgTip(`消耗时间${mgrLottery.perCostTime}分钟`);
      this.closeDialog(true);
    };
    // first: the minutes may be the last of the day, and the night waits for a result
    mgrDirector.openDialog('vLotteryShakeBallResultDialog', { ...draw, selectedBallNums, fOnDialogClose });
    mgrWinnings.handOver(draw.winnings);
  }

  private goOut(): void {
    // paid is drawn
    if (this.fsm.getNextState() === ST_SHOOT) {
      // Once the draw is made, leaving has to wait until ST_OVER, where the winnings are handed
      // over.
      mgrTip.showMsgTip('正在摇号中...');
      return;
    }
    mgrLottery.leaveDraw();
    this.closeDialog();
  }
}
