/*
 * Fills a prompt from its context and leads both choices through `triggerCallback`, which runs one
 * callback and closes. The number of `btnTexts` decides which buttons are seen. Remote numbers may
 * place the panel low, in which case the banner is forbidden under this dialog's name and, if the
 * conditions in `placePanel` hold, allowed again when the panel returns to the middle.
 */
import { Label, SceneNode } from '../../engine';
import { ScleableButton } from '../component/ScleableButton';
import { MsgHandler } from '../manager/MsgHandler';
import { SOUND } from '../manager/mgrSound';
import { ports } from '../ports';
import { SEEN_AFTER } from '../utils/seenAfter';
import { Timer } from '../utils/Timer';
import { Tools } from '../utils/Tools';
import { DialogBase } from './DialogBase';
import type { ViewContext } from './ViewBase';
import { withNodes } from './withNodes';

export interface PromptContext extends ViewContext {
  title?: string;
  content?: string;
  btnTexts?: string[];
  /**
   * Same order as `btnTexts`: with two texts 0 is the left button and 1 the right, with a single
   * text 0 belongs to the right one.
   */
  callbacks?: ((() => void) | null | undefined)[];
  /** marks the right button as one that plays an advert */
  bAd?: boolean;
}

const ADVERT_LIP = 0x6b41b8;
const PANEL_Y = -36;
/** leaves room for a banner in the middle */
const PANEL_LOW_Y = -176;

const Screen = withNodes(DialogBase, 'dialog/vPromptDialog', {
  CC_nodeRoot: SceneNode,
  CC_labelTitle: Label,
  CC_labelContent: Label,
  CC_button1: ScleableButton,
  CC_button2: ScleableButton,
  CC_labelBtn2: Label,
  CC_spriteAd: SceneNode,
  CC_buttonNativeBanner: ScleableButton,
  CC_nodeJumpOtherGame: SceneNode,
});

/** Title, text and up to two buttons: the lesser choice on the left, the main one on the right. */
export class vPromptDialog extends Screen {
  declare context: PromptContext;
  override openSound = SOUND.tip;
  override bToBeRead = true;

  override onLoad(): void {
    if (this.showsAtBottom()) ports.banner.forbid(this.getDialogName());
    super.onLoad();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { title, content, btnTexts = [], bAd = false } = this.context;
    this.labelTitle.text = title || '标题';
    this.labelContent.text = content || '内容';
    if (bAd) this.showAdvertMark();
    this.showButtons(btnTexts);
    this.onTap(this.button1, () => this.triggerCallback(0), this.careFor(0));
    // A lone button is the right one, yet its callback stands at index 0.
    this.onTap(this.button2, () => this.triggerCallback(btnTexts.length === 1 ? 0 : 1), this.careFor(1));
    this.onTap(this.buttonNativeBanner, () => this.tapBanner());
    // The message tells of changes only from now on, so the present state is asked for once.
    this.onMsgNativeBar({ show: ports.banner.isShowing() });
    MsgHandler.registerListeners(this, { MSG_NATIVE_BAR_SHOW: this.onMsgNativeBar });
    this.placePanel();
  }

  /** what can also be left alone ends something, or nobody would ask */
  private careFor(index: number): number {
    const { btnTexts = [], callbacks = [], bAd } = this.context;
    if (btnTexts.length < 2) return 0;
    // With callbacks `[null, f]` the right button ends something and gets `cost`, the left one
    // `choice`. An advert makes it `cost` for both, and fewer than two texts need no care at all.
    const bEnds = callbacks[index] && !callbacks[1 - index];
    return bAd || bEnds ? SEEN_AFTER.cost : SEEN_AFTER.choice;
  }

  /** runs a button's function, once, and closes */
  triggerCallback(index: number): void {
    // A second tap while the dialog is closing must not run a callback again.
    if (this.bClosing) return;
    try {
      this.context.callbacks?.[index]?.();
    } finally {
      // Closes even when the callback throws; the error still travels on to the caller.
      this.closeDialog();
    }
  }

  private tapBanner(): void {
    this.buttonNativeBanner.node.active = false;
    MsgHandler.sendMsg('MSG_EXTRA_NATIVE_BANNER_CLICK');
  }

  onMsgNativeBar(value: { show: boolean }): void {
    this.buttonNativeBanner.node.active = value.show && ports.remoteNumber('b_native_banner_button') === 1;
  }

  /** purple, with a mark: the colours of everything that plays an advert */
  private showAdvertMark(): void {
    this.spriteAd.active = true;
    const face = this.button2.node.getChildByName('faceAd');
    if (face) face.active = true;
    this.labelBtn2.outline = ADVERT_LIP;
  }

  private showButtons(texts: string[]): void {
    this.button1.node.active = texts.length > 1;
    this.button2.node.active = texts.length > 0;
    const left = this.button1.node.getComponentInChildren(Label);
    if (left && texts.length > 1) left.text = texts[0];
    // `['a', 'b']` puts b here and a on the left, `['a']` puts a here, and an empty list leaves
    // both buttons hidden.
    this.labelBtn2.text = texts.length > 1 ? texts[1] : (texts[0] ?? '');
  }

  private showsAtBottom(): boolean {
    return ports.remoteNumber('b_special_show_bottom') === 1;
  }

  /** some channels show the banner in the middle first, and the prompt below it */
  private placePanel(): void {
    this.nodeRoot.y = this.showsAtBottom() ? PANEL_LOW_Y : PANEL_Y;
    if (!this.showsAtBottom()) return;
    const now = Tools.time();
    const value = (name: string) => ports.remoteNumber(`b_special_revert_${name}`);
    // All three must hold: the draw falls below `ratio`, the last return is longer ago than `cd`,
    // and the world has run longer than `wait_time`.
    const due =
      Tools.random(0, 100) < value('ratio') &&
      now - ports.banner.lastRevertTime() > value('cd') &&
      now - ports.worldStartTime() > value('wait_time');
    if (due) Timer.callLater(value('delay_time'), () => this.returnToMiddle(), this);
  }

  private returnToMiddle(): void {
    // Recorded at the move itself, so that the `cd` of later prompts counts from here.
    ports.banner.setLastRevertTime(Tools.time());
    this.nodeRoot.y = PANEL_Y;
    ports.banner.allow(this.getDialogName());
    MsgHandler.announce('MSG_DIALOG_ONLOAD', this.announcement());
  }
}
