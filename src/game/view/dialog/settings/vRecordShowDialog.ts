/*
 * Lets a tester copy the running record or the one from the start of the day, and enter another in
 * their place. Copying and pasting go through mgrSdk, whose answers come back later as messages to
 * onCopied and onClipboardData. A text in the load box goes to mgrGameTimer as it is, or is
 * decrypted first if a private key has been filled in.
 */
import { EditBox } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';

const Screen = withNodes(DialogBase, 'dialog/vRecordShowDialog', {
  CC_editboxCurrent: EditBox,
  CC_editboxTodayStart: EditBox,
  CC_editboxLoadRecord: EditBox,
  CC_editboxPrivateKey: EditBox,
  CC_buttonCopyCur: ScleableButton,
  CC_buttonCopyToday: ScleableButton,
  CC_buttonPaste: ScleableButton,
  CC_buttonLoading: ScleableButton,
});

/** Shows the day record as text, and loads another one. */
export class vRecordShowDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonCopyCur, () => mgrSdk.setClipboardData(this.editboxCurrent.text));
    this.onTap(this.buttonCopyToday, () => mgrSdk.setClipboardData(this.editboxTodayStart.text));
    this.onTap(this.buttonPaste, () => mgrSdk.getClipboardData());
    this.onTap(this.buttonLoading, () => this.enterRecord());
    this.editboxCurrent.text = mgrGameTimer.outputCurRecord();
    this.editboxTodayStart.text = mgrGameTimer.outputDayRecord();
    // Without clipboard support these three buttons are hidden. The load button stays, as a record
    // can still be typed or pasted into its box by hand.
    for (const button of [this.buttonCopyCur, this.buttonCopyToday, this.buttonPaste]) {
      button.node.active = mgrChannel._isSupportClipboardData;
    }
    MsgHandler.registerListeners(this, {
      MSG_SDK_SET_CLIPBOARD_DATA_RESULT: this.onCopied,
      MSG_SDK_GET_CLIPBOARD_DATA_RESULT: this.onClipboardData,
    });
  }

  /** where the browser refuses, the player's own hand copies and pastes */
  onCopied(answer: { bSuccessful: boolean; clipboardData: string }): void {
    mgrTip.showMsgTip(answer.bSuccessful ? '复制成功' : '浏览器不让复制，文字已经选好，请自己复制');
    if (answer.bSuccessful) return;
    const boxes = [this.editboxCurrent, this.editboxTodayStart];
    // The answer carries the text that was to be copied, and that shows which box it came from. If
    // the box was edited in the meantime, none matches and none gets the focus.
    boxes.find(({ text }) => text === answer.clipboardData)?.focus(true);
  }

  onClipboardData(answer: { bSuccessful: boolean; clipboardData: string }): void {
    if (answer.bSuccessful) {
      this.editboxLoadRecord.text = answer.clipboardData;
      return;
    }
    mgrTip.showMsgTip('粘贴板没有内容');
    // The focus goes to the load box, so that the player can paste there by hand.
    this.editboxLoadRecord.focus();
  }

  private enterRecord(): void {
    const text = this.editboxLoadRecord.text;
    if (!text) return;
    // The key box alone decides how the text is read: with anything in it, even a plain record is
    // sent through decryption.
    if (this.editboxPrivateKey.text) this.loadEncrypted(text);
    else mgrGameTimer.enterDayRecord(text);
  }

  private async loadEncrypted(text: string): Promise<void> {
    // A library that does not load, an error in decryption and a result of false all end in the
    // same tip, and the running game is left alone.
    const record = await this.decrypt(text).catch(() => false as const);
    if (record) mgrGameTimer.enterDayRecord(record);
    else mgrTip.showMsgTip('解密失败!');
  }

  private async decrypt(text: string): Promise<string | false> {
    const Rsa = await Tools.loadRsa();
    const rsa = new Rsa();
    rsa.setPrivateKey(this.editboxPrivateKey.text);
    return rsa.decryptUnicodeLong(text);
  }
}
