/*
 * Presents one catch as a photo and weighs it before the player's eyes. The context brings the
 * fish id and the weight; from them comes a share between 0 and 1, which places the weight within
 * the range of its kind. That share drives the bar, the marker and the choice of the stamp. The
 * entrance effects start together with a count from 0 to 1, and the stamp falls only when the
 * count has ended.
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  call,
  delay,
  ease,
  fadeTo,
  Label,
  ProgressBar,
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
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { throwPaper } from '../../cheer';
import { runNumber } from '../../feel';
import { showResult } from '../../ResultShow';

const CAMERA = 141;
const HAMMER = 233;
const LEVEL_UP = 108;
/**
 * Seconds of counting. The stamp then needs 0.14 more to fall, 0.74 in all, which stays just below
 * SHOW.
 */
const COUNTING = 0.6;
/** seconds until the buttons are there: the stamp has fallen */
const SHOW = 0.8;
/** ticks of the scale meanwhile, each a little higher */
const TICKS = 7;
const SOFT = 0.3;
/** things that are no fish are held up in one hand, not carried */
const THING = { size: 124, x: -90, y: 82 };

const Screen = withNodes(DialogBase, 'dialog/vFishSuccessfulDialog', {
  CC_barWeight: ProgressBar,
  CC_buttonBook: ScleableButton,
  CC_buttonClose: ScleableButton,
  CC_labelDesc: Label,
  CC_labelHigh: Label,
  CC_labelLow: Label,
  CC_labelName: Label,
  CC_labelWeight: Label,
  CC_nodeCard: SceneNode,
  CC_nodeCatch: SceneNode,
  CC_nodeFlash: SceneNode,
  CC_nodeHands: SceneNode,
  CC_nodeLight: SceneNode,
  CC_nodeMarker: SceneNode,
  CC_nodePaper: SceneNode,
  CC_nodeWeightLow: SceneNode,
  CC_nodeWeightMiddle: SceneNode,
  CC_nodeWeightWeight: SceneNode,
  CC_skeletonRole: Skeleton,
  CC_spriteIcon: Sprite,
});

/** The photo with a fresh catch. */
export class vFishSuccessfulDialog extends Screen {
  declare context: ViewContext & { fishId: number; weight: number };
  override openSound = CAMERA;
  /** how heavy it is among its kind, 0 to 1 */
  private share = 0;
  /**
   * How many clicks of the scale have sounded so far.
   */
  private ticks = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { fishId, weight } = this.context;
    const fish = cfg.get_fish_db(fishId);
    if (!fish) return;
    const [low, high] = fish.weightRange;
    // With a range of 2 to 6 kg a weight of 5 gives (5 - 2) / (6 - 2) = 0.75. The clamp keeps a
    // weight outside the range at one end of the bar.
    this.share = Tools.clamp((weight - low) / (high - low), 0, 1);
    this.labelName.text = fish.name;
    this.labelDesc.text = fish.desc;
    this.labelLow.text = String(low);
    this.labelHigh.text = `${high} kg`;
    this.spriteIcon.frame = `2d/fish/${fishId}`;
    if (!fish.bFish) this.holdUp();
    this.nodeMarker.getChildByName('fish')?.getComponent(Sprite)?.loadSpriteFrame(fish.icon);
    mgrRoleComponent.updateRoleComponent(this.skeletonRole);
    this.onTap(this.buttonClose, () => this.closeDialog());
    this.onTap(this.buttonBook, () => mgrDirector.openDialog('vFishIllustrateDialog'));
    // Puts number, bar and marker at zero before the count starts; progress 0 is below the first
    // tick, so nothing sounds.
    this.showWeight(0);
    this.play();
    runNumber(
      this,
      0,
      1,
      COUNTING,
      (progress) => this.showWeight(progress),
      () => this.stamp(),
    );
    showResult(this, SHOW, this.buttonBook, this.buttonClose);
  }

  /**
   * Resizes the icon, moves it to the place of the raised hand, hides the separate hands and
   * changes the pose of the role.
   */
  private holdUp(): void {
    this.spriteIcon.node.setSize(THING.size, THING.size);
    this.nodeCatch.setPosition(THING.x, THING.y);
    this.nodeHands.active = false;
    this.skeletonRole.play('shine');
  }

  private play(): void {
    const { nodeCard, nodeCatch, nodeFlash, nodeLight } = this;
    nodeFlash.active = true;
    // Stays bright for 0.08 seconds, fades within 0.12, and is then switched off rather than left
    // there transparent.
    nodeFlash.run(
      sequence(
        delay(0.08),
        fadeTo(0.12, 0),
        call(() => (nodeFlash.active = false)),
      ),
    );
    nodeCard.scale = 1.25;
    nodeCard.angle = 8;
    nodeCard.run(animate(0.35, { scale: 1, angle: 0 }, ease.backOut));
    // Three wiggles of 0.3 seconds; each ends at angle 0, so the catch hangs straight afterwards.
    nodeCatch.run(
      repeat(3, sequence(animate(0.12, { angle: 4 }), animate(0.12, { angle: -4 }), animate(0.06, { angle: 0 }))),
    );
    nodeLight.run(repeatForever(rotateBy(40, 360)));
    throwPaper(this.nodePaper);
    mgrSound.play(SOUND.gotItem);
  }

  /** the number and the scale run up together */
  private showWeight(progress: number): void {
    const { share, context, barWeight, nodeMarker } = this;
    const { width } = barWeight.node;
    this.labelWeight.text = `${(context.weight * progress).toFixed(2)} kg`;
    barWeight.progress = share * progress;
    // Measured from the middle of the bar, with 3 units kept free at both ends. On a bar 206 wide
    // a share of 0.75 ends at (0.75 - 0.5) * 200 = 50.
    nodeMarker.x = (share * progress - 0.5) * (width - 6);
    // The next tick is due when progress reaches (ticks + 1) / TICKS, the first at 1/7. One call
    // gives one click at most, so a long frame can't sound several at once.
    if (progress * TICKS < this.ticks + 1) return;
    this.ticks++;
    mgrSound.play(SOUND.click, this.ticks, SOFT);
  }

  private stamp(): void {
    const stamps = [this.nodeWeightLow, this.nodeWeightMiddle, this.nodeWeightWeight];
    // Cuts the share into thirds: 0.2 gives 0, 0.5 gives 1, 0.7 gives 2. A share of exactly 1
    // would give 3, past the end of the stamps, hence the limit of 2.
    const third = Math.min(2, Math.floor(this.share * 3));
    const stamp = stamps[third];
    stamp.active = true;
    stamp.scale = 2.2;
    stamp.run(animate(0.14, { scale: 1 }));
    mgrSound.play(third === 2 ? LEVEL_UP : HAMMER);
    const shake = sequence(animate(0.04, { x: 3 }), animate(0.04, { x: -3 }), animate(0.04, { x: 0 }));
    // The delay equals the fall of the stamp, so the card shakes on impact. By then its own
    // entrance of 0.35 seconds is over, and the shake leaves x at 0.
    this.nodeCard.run(sequence(delay(0.14), shake));
  }
}
