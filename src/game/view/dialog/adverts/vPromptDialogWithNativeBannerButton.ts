/*
 * Shows a prompt whose answer button can share its row with a button to the banner. fillData()
 * takes the texts from the context and decides whether the answer is shown at all;
 * onMsgNativeBar() shows or hides the banner button and then centres whatever is active. Since
 * only the latter lays out the row, it has to run after fillData().
 */
import { Label, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { ports } from '../../../../zbframework/ports';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { vJumpOtherGame } from '../../node/adverts/vJumpOtherGame';

const STRIP_PLACE = 12;
/** from the middle of one button to the next */
const BUTTON_GAP = 228;

const Screen = withNodes(DialogBase, 'dialog/vPromptDialogWithNativeBannerButton', {
  CC_labelContent: Label,
  CC_button2GrayPack: ScleableButton,
  CC_labelBtn2GrayPack: Label,
  CC_spriteAdGrayPack: SceneNode,
  CC_nodeBtnsGrayPack: SceneNode,
  CC_buttonClose: ScleableButton,
  CC_nodeBtnNative: SceneNode,
  CC_buttonNative: ScleableButton,
  CC_nodeJumpOtherGame: SceneNode,
});

/** A prompt with one answer, for channels that put an advert banner under it. */
export class vPromptDialogWithNativeBannerButton extends Screen {
  declare context: ViewContext & {
    title?: string;
    content?: string;
    btnText?: string;
    /** true keeps the prompt open */
    callback?: (() => unknown) | null;
    bAd?: boolean;
  };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.button2GrayPack, () => {
      // Only the value true keeps the prompt open. No callback, no return value or a promise from
      // an async callback all lead to closing.
      if (this.context.callback?.() !== true) this.closeDialog();
    });
    this.onTap(this.buttonNative, () => {
      this.onMsgNativeBar({ show: false });
      MsgHandler.sendMsg('MSG_EXTRA_NATIVE_BANNER_CLICK');
    });
    this.fillData();
    this.onMsgNativeBar({ show: ports.banner.isShowing() });
    MsgHandler.registerListeners(this, { MSG_NATIVE_BAR_SHOW: this.onMsgNativeBar });
  }

  fillData(): void {
    // These defaults stand in for undefined only.
    const { content = '内容', btnText = '', bAd = false } = this.context;
    this.labelContent.text = content;
    this.labelBtn2GrayPack.text = btnText;
    this.spriteAdGrayPack.active = bAd;
    // Without a text there is no answer button, and the row then leaves no gap for it.
    this.button2GrayPack.node.active = btnText !== '';
    this.nodeJumpOtherGame.active = mgrChannel.canGameInterPush1(STRIP_PLACE);
    const { active, children } = this.nodeJumpOtherGame;
    // fillData() may run again, so the strip is added only while the node is still empty.
    if (active && !children.length) this.nodeJumpOtherGame.addChild(new vJumpOtherGame());
  }

  onMsgNativeBar({ show }: { show: boolean }): void {
    this.nodeBtnNative.active = show;
    const buttons = [this.nodeBtnNative, this.button2GrayPack.node].filter(({ active }) => active);
    buttons.forEach((button, i) => {
      // Positions are counted from the middle of the row: two active buttons get (0 - 0.5) * 228 =
      // -114 and 114, a single one gets 0.
      button.x = (i - (buttons.length - 1) / 2) * BUTTON_GAP;
    });
  }
}
