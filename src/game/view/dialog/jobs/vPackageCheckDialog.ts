/*
 * Runs a shift at a parcel scanner, with update as its clock. Each running frame it moves the
 * parcels, adds one when the gap is wide enough, sets the lights, fines what got past the end and
 * checks whether the shift is over. It stands still while a guide runs or a FREEZING dialog is
 * open. The yes and no buttons go through decide, which takes the parcel off the list before it is
 * thrown. mgrPackageCheck settles each parcel, and the sums shown are read from the shift object
 * that beginShift returned.
 */
import {
  animate,
  assets,
  call,
  ease,
  fadeTo,
  jumpTo,
  Label,
  repeatForever,
  SceneNode,
  Skeleton,
  Sprite,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { E_TASK_MESSEGE } from '../../../manager/E_TASK_MESSEGE';
import { gameDate } from '../../../manager/gameCalendar';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrGuide } from '../../../manager/mgrGuide';
import { mgrPackageCheck, type Shift } from '../../../manager/mgrPackageCheck';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { mgrTask } from '../../../manager/mgrTask';
import { ComPackageCheckTransportBelt } from '../../../subwayCheck/ComPackageCheckTransportBelt';

/** the shift stands still while one of them is open */
const FREEZING = ['vPromptDialog', 'vPackageCheckResultDialog', 'vPackageCheckExplainDialog'];
/** belt travel between two parcels */
const GAP = 500;
/**
 * Caps the movement of a single frame. At FASTEST a parcel moves 45 at most; without the cap a
 * stall of two seconds would move it 900.
 */
const LONGEST_STEP = 0.1;
const GUIDE_LIGHT = 111;
const GUIDE_CHECK = 112;
const SOUND_BELT = 239;
const SOUND_SCAN = 235;
const SOUND_ALARM = 236;
const SCANS = 3;
const FASTEST = 450;
/** pictures without which nobody can work; any other may be missing */
const NEEDED = ['belt', 'parcel1', 'parcel2', 'parcel3', 'parcel4'].map((name) => `2d/ui/parcels/${name}`);

interface CheckPackage {
  node: SceneNode;
  bChecked: boolean;
  bBad: boolean;
}

const Screen = withNodes(DialogBase, 'dialog/vPackageCheckDialog', {
  CC_buttonClose: ScleableButton,
  CC_buttonExplain: ScleableButton,
  CC_buttonHandle: ScleableButton,
  CC_buttonNo: ScleableButton,
  CC_buttonYes: ScleableButton,
  CC_LT_nodeMenu: SceneNode,
  CC_labelDate: Label,
  CC_labelGold: Label,
  CC_labelPackageNum: Label,
  CC_labelSpeed: Label,
  CC_nodeBox1: SceneNode,
  CC_nodeBox2: SceneNode,
  CC_nodeBox3: SceneNode,
  CC_nodeBox4: SceneNode,
  CC_LB_nodeBtns: SceneNode,
  CC_nodeCheckArea: SceneNode,
  CC_nodeCheckScreen: SceneNode,
  CC_nodeEndPos: SceneNode,
  CC_nodeGuide1: SceneNode,
  CC_nodeGuide2: SceneNode,
  CC_nodeLightRight: SceneNode,
  CC_nodeLightWrong: SceneNode,
  CC_nodeNeedle: SceneNode,
  CC_nodeOverCheckPos1: SceneNode,
  CC_nodeOverCheckPos2: SceneNode,
  CC_nodeOverPos: SceneNode,
  CC_nodePackgePa: SceneNode,
  CC_nodePaopao: SceneNode,
  CC_nodeRole: SceneNode,
  CC_nodeRoot: SceneNode,
  CC_nodeShowLightArea: SceneNode,
  CC_nodeStartPos: SceneNode,
  CC_nodeTransportBelt: ComPackageCheckTransportBelt,
  CC_nodeTrolleyNo: SceneNode,
  CC_nodeTrolleyYes: SceneNode,
});

/**
 * Lost means that assets knows the picture but has no frame to give for it. A picture that has()
 * denies doesn't count as lost.
 */
const isLost = (picture: string) => assets.has(picture, 'frame') && !assets.peek(picture, 'frame');

/**
 * Only y is compared, just as the nodes hold it, so parcels and bands need parents with the same
 * vertical origin. With a band of height 200 at y 0, a parcel at 99 is inside and one at 100 is
 * not.
 */
const isInside = (node: SceneNode, band: SceneNode) => Math.abs(node.y - band.y) < band.height / 2;

/** One shift at the scanner of the subway: pass what is harmless, stop what isn't, before the belt takes it away. */
export class vPackageCheckDialog extends Screen {
  override bFullScreen = true;
  override bTimeLapse = true;
  gamePassTime = 0;
  restPackageNum = 0;
  generateDistance = GAP;
  /**
   * Starts equal to generateDistance, so the first step of the belt is enough to bring the first
   * parcel.
   */
  passDisdance = GAP;
  packages: CheckPackage[] = [];
  speed = 100;
  /**
   * Set in onResourceLoaded. The getters wages and fine can't be read before that, and update
   * returns early until the resources are loaded.
   */
  private shift!: Shift;
  private scanned: CheckPackage | null = null;
  /** what is left of an earlier shift waits for a page that has its pictures */
  private bPutOff = false;

  get wages(): number {
    return this.shift.wages;
  }
  get fine(): number {
    return this.shift.fine;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const skeleton = this.nodeRole.getComponentInChildren(Skeleton);
    if (skeleton) mgrRoleComponent.updateRoleComponent(skeleton);
    this.shift = mgrPackageCheck.beginShift();
    // Counts the parcels not yet put on the belt. Those under way are in packages, and checkOver
    // waits until both are used up.
    this.restPackageNum = this.shift.left;
    // the night closes it, too
    this.onPreDestroy(() => this.bPutOff || mgrPackageCheck.endShift(this.shift));
    this.buttonExplain.node.active = false;
    this.onTap(this.buttonClose, () => this.askToLeave());
    this.onTap(this.buttonExplain, () => mgrDirector.openDialog('vPackageCheckExplainDialog'));
    this.onTap(this.buttonNo, () => this.decide(false), SEEN_AFTER.choice);
    const accept = () => {
      // The guide hears of the tap before decide acts on it, even when no parcel lies in the check
      // area.
      mgrGuide.trySendMsg('vPackageCheckDialog.buttonYes.click');
      this.decide(true);
    };
    this.onTap(this.buttonYes, accept, SEEN_AFTER.choice);
    this.registerGuide();
    this.showLabels();
  }

  override update(dt: number): void {
    super.update(dt);
    // A running guide halts the belt, the shift's time and the fines for missed parcels, so a
    // lesson costs the player nothing.
    if (mgrGuide.isGuiding() || !this.isResourceLoaded() || this.bAwaitsPictures) return;
    if (FREEZING.some((name) => DialogBase.CUR_VIEWS[name])) return;
    if (NEEDED.some(isLost)) {
      this.callOff();
      return;
    }
    // The shift's time takes the full dt, while movement takes the capped step. getSpeed derives
    // the next speed from this time.
    this.gamePassTime += dt;
    const step = Math.min(dt, LONGEST_STEP);
    // At speed 100 it takes about five seconds to cover GAP. The distance restarts at 0 even when
    // no parcel is left to put on the belt.
    if (this.passDisdance > this.generateDistance) {
      this.generatePackage();
      this.passDisdance = 0;
    } else this.passDisdance += step * this.speed;
    for (const { node } of this.packages) node.y -= step * this.speed;
    this.showLights();
    this.fineMissed();
    this.showButtons(this.packages.some(({ node }) => isInside(node, this.nodeCheckArea)));
    this.checkOver();
    this.showLabels();
    this.speed = mgrPackageCheck.getSpeed(this.gamePassTime);
    this.nodeTransportBelt.tryUpdate(step, this.speed);
    // The second value follows the speed, from about 2.7 at 100 to 12 at FASTEST.
    mgrSound.keepPlaying(SOUND_BELT, (12 * this.speed) / FASTEST);
    this.tryStartGuides();
  }

  // ---- parcels

  private generatePackage(): void {
    if (this.restPackageNum <= 0) return;
    this.restPackageNum--;
    const template = Tools.randomOne([this.nodeBox1, this.nodeBox2, this.nodeBox3, this.nodeBox4]) as SceneNode;
    const node = template.clone();
    node.position = this.nodeStartPos.position;
    this.nodePackgePa.addChild(node);
    // Until the light lesson is completed, a parcel placed on an empty belt is harmless, so the
    // lesson doesn't begin with an alarm. The others are bad about half of the time.
    const isLesson = !mgrGuide.isGuideCompleted(GUIDE_LIGHT) && this.packages.length === 0;
    this.packages.push({ node, bChecked: false, bBad: Tools.randomFloat(0, 1) < 0.5 && !isLesson });
  }

  private decide(pass: boolean): void {
    // New parcels are added at the end of the list, so find gives the oldest one in the area,
    // which is the furthest along the belt.
    const found = this.packages.find(({ node }) => isInside(node, this.nodeCheckArea));
    if (!found) return;
    found.bChecked = true;
    // The parcel must leave the list before the throw. Otherwise update would go on moving it
    // during the jump, and fineMissed could fine it as well.
    this.packages.splice(this.packages.indexOf(found), 1);
    // Passing a harmless parcel or stopping a bad one is right. With pass and bBad both true the
    // two are equal, which makes it a mistake and costs a fine.
    const right = pass !== found.bBad;
    if (right) this.earn(found.node);
    else this.payFine((fine) => (found.bBad ? `放走了一个危险包裹!罚款${fine}` : `错误处理了一个安全包裹!罚款${fine}`));
    const trolley = pass ? this.nodeTrolleyYes : this.nodeTrolleyNo;
    this.throwTo(found.node, pass ? this.nodeOverCheckPos2 : this.nodeOverCheckPos1, 50, trolley);
  }

  private earn(parcel: SceneNode): void {
    const price = mgrPackageCheck.settleParcel(true);
    mgrTip.showMsgTip('正确!');
    const sum = new SceneNode('sum');
    const look = { fontSize: 40, bold: true, color: 0xffe27a, outline: 0xe2582c, outlineWidth: 8 } as const;
    sum.addComponent(Label, { text: `+${price}`, overflow: 'none', ...look });
    sum.position = parcel.position;
    this.nodeRoot.addChild(sum, 1);
    sum.run(
      sequence(
        animate(0.6, { y: sum.y + 120, opacity: 90 }, ease.sineOut),
        call(() => sum.destroy()),
      ),
    );
  }

  private payFine(tell: (fine: number) => string): void {
    const fine = mgrPackageCheck.settleParcel(false);
    mgrTip.showMsgTip(tell(fine));
    mgrSound.play(SOUND.wrong);
  }

  private fineMissed(): void {
    // filter returns a list of its own, so taking parcels out of packages inside the loop skips
    // none of them.
    for (const missed of this.packages.filter(({ node }) => node.y < this.nodeEndPos.y)) {
      this.packages.splice(this.packages.indexOf(missed), 1);
      this.payFine((fine) => `一个包裹未处理!罚款${fine}`);
      this.throwTo(missed.node, this.nodeOverPos, 10);
    }
  }

  private throwTo(parcel: SceneNode, target: SceneNode, height: number, trolley?: SceneNode): void {
    // The parcel moves to nodeRoot before it jumps, so target.position is taken as a place under
    // nodeRoot.
    this.nodeRoot.adoptInPlace(parcel);
    // The shrinking runs beside the jump and lasts the same 0.5 s, so the parcel is at its
    // smallest when it lands and is destroyed. A missed parcel has no trolley and keeps its size.
    if (trolley) parcel.run(animate(0.5, { scale: 0.45 }));
    const land = call(() => {
      parcel.destroy();
      const y = trolley?.y ?? 0;
      trolley?.run(sequence(animate(0.06, { y: y - 4 }), animate(0.12, { y }, ease.backOut)));
    });
    parcel.run(sequence(jumpTo(0.5, target.position, height), land));
  }

  // ---- what the player sees

  private showLights(): void {
    // When several parcels lie in the band, at(-1) picks the newest. With none, both lights stay
    // off, because undefined equals neither false nor true.
    const lit = this.packages.filter(({ node }) => isInside(node, this.nodeShowLightArea)).at(-1) ?? null;
    this.nodeLightRight.active = lit?.bBad === false;
    this.nodeLightWrong.active = lit?.bBad === true;
    // The lights are set on each call, but what follows starts sounds and endless actions, so it
    // may run only when the scanned parcel changes.
    if (lit === this.scanned) return;
    this.scanned = lit;
    const scan = this.nodeCheckScreen.getChildByName('scan') as SceneNode;
    const line = this.nodeCheckScreen.getChildByName('line') as SceneNode;
    scan.active = line.active = lit !== null;
    line.stopActions();
    if (!lit) return;
    mgrSound.play(lit.bBad ? SOUND_ALARM : SOUND_SCAN);
    const sprite = scan.getComponent(Sprite);
    if (sprite) sprite.frame = `2d/ui/parcels/${lit.bBad ? 'danger' : 'safe'}${Tools.random(1, SCANS)}`;
    line.y = 92;
    line.run(repeatForever(sequence(animate(0.5, { y: -92 }), animate(0.5, { y: 92 }))));
    const lamp = (lit.bBad ? this.nodeLightWrong : this.nodeLightRight).getChildByName('lamp');
    lamp?.stopActions();
    lamp?.run(repeatForever(sequence(fadeTo(0.25, 178), fadeTo(0.25, 255))));
  }

  private showButtons(bShown: boolean): void {
    // update calls this in each running frame. Without this return the pop would start over every
    // time and the buttons would stay small.
    if (this.nodeBtns.active === bShown) return;
    this.nodeBtns.active = bShown;
    if (!bShown) return;
    this.nodeBtns.stopActions();
    this.nodeBtns.scale = 0.8;
    this.nodeBtns.run(animate(0.2, { scale: 1 }, ease.backOut));
  }

  private showLabels(): void {
    const { hours, minutes } = gameDate(mgrGameTimer.getCurTime());
    const twoDigits = (value: number) => String(value).padStart(2, '0');
    this.labelDate.text = `${twoDigits(hours)}:${twoDigits(minutes)}`;
    this.labelGold.text = String(this.wages);
    this.labelPackageNum.text = String(this.restPackageNum);
    this.labelSpeed.text = String(this.speed);
    // Speed 0 puts the needle at 200 degrees, 100 at about 151 and FASTEST at -20.
    this.nodeNeedle.angle = 200 - (220 * this.speed) / FASTEST;
  }

  // ---- the end

  private checkOver(): void {
    const config = mgrPackageCheck.baseConfig;
    if (!config) return;
    // The limit itself is already too late: with 22 as the second value, the shift stops at 22:00.
    // Parcels still on the belt are not fined, and since the prompt leads to finish, the shift
    // counts for the task.
    if (mgrGameTimer.getHour() >= config.canWorkTime[1])
      mgrTip.alertPrompt('工作', '已经太晚了，明天早上吧。', '确定', () => this.finish());
    else if (this.restPackageNum <= 0 && this.packages.length === 0) this.finish();
  }

  private callOff(): void {
    // A shift with any wage or fine is put off, so destroying the dialog doesn't end it. One
    // without an entry is ended there as usual.
    this.bPutOff = this.wages + this.fine > 0;
    const told = '传送带没有送到，包裹也没有。刷新一下页面，再来上班吧。';
    mgrTip.alertPrompt('工作', told, '确定', () => this.closeDialog(true));
  }

  private finish(): void {
    // Only this way out reports to the task; askToLeave goes straight to openResult and gets no
    // credit.
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_PACKAGE_CHECK, 1);
    this.openResult();
  }

  private askToLeave(): void {
    mgrTip.alertPrompt2('提示', '确定要退出工作吗?', '取消', '确定', undefined, () => this.openResult());
  }

  private openResult(): void {
    const { fine, wages } = this;
    // The shift ends before the slip opens. onPreDestroy ends the same shift again when this
    // dialog goes, so endShift has to bear a second call.
    mgrPackageCheck.endShift(this.shift);
    const fOnDialogClose = () => this.closeDialog(true);
    mgrDirector.openDialog('vPackageCheckResultDialog', { fine, wages, fOnDialogClose });
  }

  // ---- the tutorial

  private registerGuide(): void {
    mgrGuide.registerGuideNode('vPackageCheckDialog.nodeCheckScreen', this.nodeCheckScreen);
    mgrGuide.registerGuideNode('vPackageCheckDialog.buttonYes', this.buttonYes.node);
    this.onTap(this.nodeCheckScreen, () => {
      // Outside the light lesson a tap on the screen does nothing.
      if (!mgrGuide.isGuiding() || mgrGuide.isGuideCompleted(GUIDE_LIGHT)) return;
      mgrGuide.trySendMsg('vPackageCheckDialog.clickNodeCheckScreen');
    });
  }

  private tryStartGuides(): void {
    if (mgrGuide.isGuiding()) return;
    // The lessons keep their order: the light one starts once a parcel is under the scanner, and
    // the check one only after that is completed and the buttons are showing.
    if (!mgrGuide.isGuideCompleted(GUIDE_LIGHT)) {
      if (this.scanned) mgrGuide.startGuide(GUIDE_LIGHT, 0);
    } else if (!mgrGuide.isGuideCompleted(GUIDE_CHECK) && this.nodeBtns.active) mgrGuide.startGuide(GUIDE_CHECK, 0);
  }
}
