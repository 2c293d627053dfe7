/*
 * Shows one person's card, filled from her row in the npc table. Somebody not yet introduced gets
 * an entrance in a chain: the name falls, the text types itself, the tag is stamped on, and each
 * step starts the next from its own end. The close button is hidden at the start of that chain and
 * returns only when the stamp has landed. For somebody known the filled card simply stays as it
 * is, with the button in place.
 */
import { cfg } from '../../../../cfg';
import {
  call,
  ease,
  Label,
  moveBy,
  moveTo,
  repeatForever,
  SceneNode,
  Sprite,
  scaleTo,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { Timer } from '../../../../zbframework/utils/Timer';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrNpc } from '../../../manager/mgrNpc';
import { LOVE_PICTURES } from '../../node/people/lovePictures';
import { TalkDialog } from '../story/TalkDialog';

const NAME_SOUND = 110;
const VERY_SOFT = 0.3;
const STAMP_SOUND = 233;
/** seconds for each letter that she says of herself */
const LETTER = 0.05;
const NAME_FALL = 500;
const LIP = 0.68;

const Screen = withNodes(TalkDialog, 'dialog/vNpcDebutDialog', {
  CC_nodeRoot: SceneNode,
  CC_nodeRays: SceneNode,
  CC_spriteCard: Sprite,
  CC_spriteLip: Sprite,
  CC_spriteIcon: Sprite,
  CC_spriteName: Sprite,
  CC_spriteTag: Sprite,
  CC_labelDesc: Label,
  CC_nodeNew: SceneNode,
  CC_buttonClose: ScleableButton,
});

/** Introduces somebody: the first time with all honours, later as a card to look at. */
export class vNpcDebutDialog extends Screen {
  declare context: ViewContext & { npcId: number };

  override _getPreloadRess() {
    return LOVE_PICTURES;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { npcId } = this.context;
    this.onTap(this.buttonClose, () => this.putAway());
    this.showPerson();
    this.nodeNew.active = false;
    CustomTween.rotateForever(this.nodeRays, 9);
    // Asked before showNpcIntroduction is called, because the answer decides whether the entrance
    // plays.
    if (mgrNpc.isShowedIntroduction(npcId)) return;
    mgrNpc.showNpcIntroduction(npcId);
    this.playEntrance();
  }

  private showPerson(): void {
    const person = cfg.get_plot_npc_db(this.context.npcId);
    if (!person) return;
    const { painting, nameIcon, tagIcon, desc, tone } = person;
    if (painting) this.spriteIcon.loadSpriteFrameAndKeepSize(painting);
    if (nameIcon) this.spriteName.loadSpriteFrame(nameIcon);
    if (tagIcon) this.spriteTag.loadSpriteFrame(tagIcon);
    this.labelDesc.text = desc;
    this.spriteCard.node.color = tone;
    this.spriteLip.node.color = darker(tone);
  }

  // ---- the first time

  /** Each step waits for the one before; only then there is a way out. */
  private playEntrance(): void {
    const { labelDesc, spriteName, spriteTag, buttonClose } = this;
    // showPerson has already put the whole text on the label; it is kept here before the label is
    // emptied, and type gives it back letter by letter.
    const { text } = labelDesc;
    const name = spriteName.node;
    // The resting place comes from the template and is read before the name is lifted, so that the
    // fall ends exactly there.
    const { x, y } = name;
    labelDesc.text = '';
    labelDesc.node.active = false;
    spriteTag.node.active = false;
    buttonClose.node.active = false;
    name.y = y + NAME_FALL;
    mgrSound.play(NAME_SOUND);
    name.run(
      sequence(
        moveTo(0.3, x, y, ease.backOut),
        call(() => this.type(text)),
      ),
    );
  }

  private type(text: string): void {
    const { labelDesc, nodeNew } = this;
    nodeNew.active = true;
    CustomTween.roke(nodeNew);
    labelDesc.node.active = true;
    Timer.callLoop(
      LETTER,
      (timer) => {
        // The label itself is the counter: each tick shows one letter more than it holds now.
        // Forty letters take about two seconds. An empty text ends on the first tick, since 1 is
        // not below 0, and the stamp still follows.
        const length = labelDesc.text.length + 1;
        labelDesc.text = text.slice(0, length);
        // A click on every third letter only: ten letters give three, at 3, 6 and 9.
        if (length % 3 === 0) mgrSound.play(SOUND.click, 0, VERY_SOFT);
        if (length < text.length) return;
        timer.stop();
        this.stamp();
      },
      this,
    );
  }

  private stamp(): void {
    const { node } = this.spriteTag;
    node.active = true;
    node.scale = 10;
    // Swings between 0.99 and 1.01 without end, so it has to start after the landing and cannot be
    // a step before it.
    const breathe = repeatForever(sequence(scaleTo(0.5, 1.01), scaleTo(0.5, 0.99)));
    const landed = () => {
      mgrSound.play(STAMP_SOUND);
      // The card drops by 4 and rises by 4, so the knock leaves it where it was.
      this.nodeRoot.run(sequence(moveBy(0.04, 0, -4), moveBy(0.04, 0, 4)));
      this.buttonClose.node.active = true;
      CustomTween.scalePop(this.buttonClose.node);
      node.run(breathe);
    };
    node.run(sequence(scaleTo(0.3, 1), call(landed)));
  }

  // ---- the end

  private putAway(): void {
    // Hidden first, so that a second tap cannot start another closing during the 0.6 seconds of
    // shrinking.
    this.buttonClose.node.active = false;
    const shadow = this.layerShadow?.nodeSprite;
    // A fade still running on the shadow would overwrite the opacity set next.
    shadow?.stopActions();
    if (shadow) shadow.opacity = 0;
    mgrSound.play(SOUND.close);
    const gone = call(() => this.closeDialog(true));
    this.nodeRoot.run(sequence(scaleTo(0.6, 0, 0, ease.circOut), gone));
  }
}

function darker(colour: number): number {
  // Scales each channel by itself, so that nothing spills into its neighbour: 0xff8040 gives 173,
  // 87 and 44, which is 0xad572c.
  const part = (shift: number) => Math.round(((colour >> shift) & 0xff) * LIP) << shift;
  return part(16) | part(8) | part(0);
}
