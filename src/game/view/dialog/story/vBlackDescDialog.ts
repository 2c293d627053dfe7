/*
 * Tells a text letter by letter, then closes by itself or waits for a tap. Tools.playLabelArr()
 * reveals the prepared lines and calls finish() at the end. In between, update() reads from those
 * lines how much is visible and makes windows, walker, sound and glow follow, so the telling
 * itself knows nothing of them.
 */
import { cfg } from '../../../../cfg';
import { fadeTo, Label, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { E_TASK_MESSEGE, mgrTask } from '../../../manager/mgrTask';
import { TalkDialog } from './TalkDialog';

const FONT_SIZE = 24;
const WIDEST = 480;
/** seconds for each character */
const PACE = 0.05;

const Screen = withNodes(TalkDialog, 'dialog/vBlackDescDialog', {
  CC_nodeLayout: SceneNode,
  CC_nodeWindows: SceneNode,
  CC_nodeWalker: SceneNode,
  CC_nodeGlow: SceneNode,
  CC_labelNewest: Label,
  CC_labelTip: Label,
  CC_buttonClose: ScleableButton,
});

/** Somebody tells, letter by letter, on a black screen. For each letter a window lights up on the other bank. */
export class vBlackDescDialog extends Screen {
  declare context: ViewContext & { blackId?: number; content?: string };
  override bImmediately = true;
  override bFullScreen = true;
  private lines: SceneNode[] = [];
  private told = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { blackId, content } = this.context;
    mgrSound.speak(this);
    this.onPreDestroy(() => mgrSound.endSpeaking(this));
    const entry = blackId ? cfg.get_black_screen_content_db(blackId) : undefined;
    // The table's text comes before the one handed over in the context; with neither, the text is
    // empty.
    this.lines = Tools.getLabelArr(WIDEST, entry?.content ?? content ?? '', FONT_SIZE);
    for (const line of this.lines) {
      line.active = false;
      line.color = this.nodeLayout.color;
      this.nodeLayout.addChild(line);
    }
    this.onTap(this.buttonClose, () => this.closeDialog(true));
    Tools.playLabelArr(this.lines, PACE, () => {
      // Reported after the last letter, so a narration broken off earlier does not count as read.
      // Text without an id reports nothing.
      if (blackId) mgrTask.commitData(E_TASK_MESSEGE.MSG_READ_NARRATION, blackId);
      this.finish(entry?.bAutoClose === true);
    });
  }

  private finish(bAutoClose: boolean): void {
    // The telling may come to its end after the dialog has gone.
    if (!this.isValid) return;
    this.nodeGlow.active = false;
    if (bAutoClose) {
      // The fade takes 0.6 seconds of the one second before closing.
      this.nodeWindows.run(fadeTo(0.6, 0));
      Timer.callLater(1, () => this.closeDialog(), this);
      return;
    }
    this.labelTip.node.active = true;
    CustomTween.scaleForever(this.labelTip.node);
    this.buttonClose.node.active = true;
  }

  override update(dt: number): void {
    super.update(dt);
    const shown = this.lines.filter((line) => line.active);
    const texts = shown.map((line) => line.getComponent(Label)?.text ?? '');
    const letters = texts.join('').length;
    // Frames without a new letter end here. So do those before the first letter, when shown may be
    // empty and has no last line to take.
    if (letters === this.told) return;
    this.told = letters;
    this.light(letters);
    const newest = shown[shown.length - 1].getComponent(Label);
    if (newest) this.markNewest(newest);
  }

  private light(letters: number): void {
    this.nodeWindows.children.forEach((pane, i) => {
      pane.active = i < letters;
    });
    this.nodeWalker.x++;
    // Sounds at letters 1, 4, 7 and so on; one for each letter would come every 0.05 seconds.
    if (letters % 3 === 1) mgrSound.play(SOUND.words);
  }

  /** the last letter glows until the next one comes */
  private markNewest({ node: line, text, textWidth }: Label): void {
    // The layout must have placed its lines before their positions are read below.
    this.nodeLayout.arranger?.settle();
    // a line keeps the width that it will have when all of it is told
    const right = this.nodeLayout.x + line.x - line.anchorX * line.width + textWidth;
    this.nodeGlow.active = true;
    // Half a letter back from the right edge is the middle of the newest one. With layout and line
    // at x 0, anchor 0.5, width 240 and three letters told (72), the edge is at −48 and the glow
    // at −60.
    this.nodeGlow.setPosition(right - FONT_SIZE / 2, this.nodeLayout.y + line.y + (0.5 - line.anchorY) * line.height);
    this.labelNewest.text = text.slice(-1);
  }
}
