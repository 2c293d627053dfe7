/*
 * Shows how often, how long and how soon again the evil eye can be used, and marks which givers of
 * bonuses are held, next or later. The figures and givers are read from mgrEvilEye once, when the
 * resource has loaded; nothing here refreshes them while the dialog is open. The marks are then
 * coloured and given their tips, and the eye's animation is started. A tap on the page closes it.
 */
import type { Tables } from '../../../../../content/schema';
import { animate, delay, ease, Label, repeatForever, rotateBy, SceneNode, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { evil_eye_strengthen_type, mgrEvilEye } from '../../../manager/mgrEvilEye';
import { FullScreenDialog } from '../../FullScreenDialog';
import { showPart, writePart } from '../../parts';

/** minutes */
const HOUR = 60;
/** colours of ring and text, and how clearly one sees who it is */
const HELD = { ring: 0x36c26b, text: 0x1d8f49, icon: 255 };
const NEXT = { ring: 0xff9430, text: 0xcf6512, icon: 255 };
const LATER = { ring: 0xe3cda6, text: 0x8f6846, icon: 130 };

const { count, cd } = evil_eye_strengthen_type;

/**
 * The class reaches these parts without the prefix: CC_labelCount is this.labelCount.
 */
const Screen = withNodes(FullScreenDialog, 'dialog/vEvilEffDialog', {
  CC_buttonMark1: ScleableButton,
  CC_buttonMark2: ScleableButton,
  CC_buttonMark3: ScleableButton,
  CC_buttonMark4: ScleableButton,
  CC_buttonMark5: ScleableButton,
  CC_buttonMark6: ScleableButton,
  CC_buttonMark7: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_nodeRays: SceneNode,
  CC_nodeEye: SceneNode,
  CC_labelCount: Label,
  CC_labelDuration: Label,
  CC_labelCd: Label,
});

/** What the evil eye can do, and what would make it stronger. */
export class vEvilEffDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrEvilEye.openEffDialog();
    this.labelCount.text = `${mgrEvilEye.getMaxUseCount()}次`;
    this.labelDuration.text = `${mgrEvilEye.getEvilEyeDuration()}秒`;
    const cd = mgrEvilEye.getEvilEyeRecoverCd();
    // Whole hours are shown as hours, anything else in minutes: 120 gives 2 hours, 90 stays 90
    // minutes.
    this.labelCd.text = cd % HOUR ? `${cd}分钟` : `${cd / HOUR}小时`;
    this.showStrengths();
    this.openEye();
    if (this.nodeResource) this.onTap(this.nodeResource, () => this.closeDialog());
  }

  /**
   * Pairs givers and marks by position. A mark without a giver is hidden, and givers beyond the
   * seventh have no mark.
   */
  private showStrengths(): void {
    const { buttonMark1, buttonMark2, buttonMark3, buttonMark4, buttonMark5, buttonMark6, buttonMark7 } = this;
    const marks = [buttonMark1, buttonMark2, buttonMark3, buttonMark4, buttonMark5, buttonMark6, buttonMark7];
    const givers = mgrEvilEye.getGivers();
    // The first giver with anything still missing; -1 when all is held, so no mark is then drawn
    // as next.
    const next = givers.findIndex((bonuses) => bonuses.some(({ bHeld }) => !bHeld));
    for (const [i, { node }] of marks.entries()) {
      const bonuses = givers[i] ?? [];
      const bAll = bonuses.every(({ bHeld }) => bHeld);
      const bSome = bonuses.some(({ bHeld }) => bHeld);
      // Shows the first bonus still missing, or the last one when all are held. So bHeld below is
      // true only if the giver has nothing left to give.
      const bonus = bonuses.find(({ bHeld }) => !bHeld) ?? bonuses.at(-1);
      node.active = bonus !== undefined;
      if (!bonus) continue;
      const { strength, bHeld } = bonus;
      const waiting = i === next ? NEXT : LATER;
      const look = bSome ? HELD : waiting;
      tint(node, 'ring', look.ring);
      // A giver with one of two bonuses held gets the green ring but the orange text, and no done
      // sign, since its text names the bonus still missing.
      tint(node, 'label', bHeld ? HELD.text : bSome ? NEXT.text : waiting.text);
      writePart(node, 'label', effectOf(strength));
      showPart(node, 'done', bAll);
      const icon = node.getChildByName('icon');
      if (icon) icon.opacity = look.icon;
      this.onTap(marks[i], () => mgrTip.showMsgTip(bHeld ? strength.desc : strength.unlockDesc));
    }
  }

  /** the lids part, then it looks to and fro */
  private openEye(): void {
    // Started before the check below, so the rays turn even if the ball or the lids are absent.
    this.nodeRays.run(repeatForever(rotateBy(40, 360)));
    const ball = this.nodeEye.getChildByName('ball');
    const shut = this.nodeEye.getChildByName('shut');
    if (!ball || !shut) return;
    // The ball starts almost flat and is fully open at 0.7, while the lids have faded by 0.32.
    ball.scaleY = 0.05;
    ball.run(sequence(delay(0.2), animate(0.5, { scaleY: 1 }, ease.backOut)));
    shut.run(sequence(delay(0.2), animate(0.12, { opacity: 0 })));
    const glance = (x: number) => sequence(animate(0.4, { x }, ease.sineInOut), delay(1.2));
    // The first glance waits until 1, when the eye is open. A round takes 1 + 3 * 1.6 = 5.8 and
    // ends at 0, where the next begins.
    ball.getChildByName('look')?.run(repeatForever(sequence(delay(1), glance(-14), glance(12), glance(0))));
  }
}

function tint(mark: SceneNode, name: string, colour: number): void {
  const part = mark.getChildByName(name);
  if (part) part.color = colour;
}

/**
 * The sign is fixed by the type, so value is expected to be positive: 10 reads -10 minutes for the
 * recovery time, +10 seconds for the duration.
 */
function effectOf({ type, value }: Tables['evil_eye_strengthen_eff_db']): string {
  if (type === count) return `+${value}次`;
  return type === cd ? `-${value}分钟` : `+${value}秒`;
}
