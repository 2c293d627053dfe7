/*
 * Passes the game's copy and read commands to the shared `ZBClipboardManager` and answers from its
 * callbacks. At /c/setVersion it also marks in the shared channel information whether the
 * clipboard is supported.
 */
import { sdk } from '../../core/sdk';
import { ZBClipboardManager } from '../../core/ZBClipboardManager';
import { ZBModuleBase } from '../../core/ZBModuleBase';
import type { ZBEvent } from '../../events/ZBEvent';
import { ZBLog } from '../../utils/ZBLog';
import { ZBConsts } from '../../ZBConsts';

/** Copies and reads texts for the game, and tells it whether that works here. */
export class ZBModuleClipboard extends ZBModuleBase {
  constructor() {
    super('ZBModuleClipboard');
  }

  override init(): void {
    super.init();
    this.listen(ZBConsts.CMD_SET_CLIPBOARD_DATA, 1, this.onCmdSetClipboardData);
    this.listen(ZBConsts.CMD_GET_CLIPBOARD_DATA, 1, this.onCmdGetClipboardData);
    this.listen(ZBConsts.CMD_SET_VERSION, 1, this.onCmdSetVersion);
  }

  onCmdSetClipboardData(event: ZBEvent): void {
    // Ends the event here, so listeners that come later do not handle the same copy a second time.
    event.stopImmediatePropagation();
    const { clipboardData, userData } = event.data;
    ZBClipboardManager.getInstance().setClipboardData(clipboardData, (bCopied) => {
      const result = bCopied ? { code: 1, msg: '保存成功' } : { code: 0, msg: '保存失败' };
      // `userData` goes back as it came, so the game can match the result to its request.
      sdk().response(ZBConsts.CMD_SET_CLIPBOARD_DATA_RESULT, { ...result, clipboardData, userData });
    });
  }

  onCmdGetClipboardData(event: ZBEvent): void {
    event.stopImmediatePropagation();
    const { userData } = event.data;
    ZBClipboardManager.getInstance().getClipboardData((text) => {
      // An empty text counts as a failed read, and the game then gets null instead of a text.
      const result = text
        ? { code: 1, msg: '获取成功', clipboardData: text }
        : { code: 0, msg: '获取失败', clipboardData: null };
      sdk().response(ZBConsts.CMD_GET_CLIPBOARD_DATA_RESULT, { ...result, userData });
    });
  }

  /** runs before the channel information is answered */
  onCmdSetVersion(): void {
    // The event is not stopped, unlike in the other two handlers, because other listeners still
    // have to answer /c/setVersion.
    const bSupported = ZBClipboardManager.getInstance().isSupport();
    sdk().channelInfo.isSupportClipboardData = bSupported;
    ZBLog.console.log(`ZBModuleClipboard.onCmdSetVersion mark isSupportClipboardData = ${bSupported}`);
  }
}
