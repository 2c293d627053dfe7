/*
 * Passes clipboard requests on as events, so callers needn't know which channel is running. If
 * nobody listens, the callback still gets an answer: null for a read, false for a write.
 */
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import { ZBLog } from '../utils/ZBLog';
import { ZBConsts } from '../ZBConsts';

/** The clipboard, as far as the channel's module offers one. */
export class ZBClipboardManager {
  private static instance: ZBClipboardManager | null = null;

  static getInstance(): ZBClipboardManager {
    ZBClipboardManager.instance ??= new ZBClipboardManager();
    return ZBClipboardManager.instance;
  }

  getClipboardData(finishCallback: (text: string | null) => void): void {
    // Checked before the dispatch, because the handler passes the callback on to the channel
    // without a check of its own.
    if (typeof finishCallback !== 'function') {
      ZBLog.console.warn('ZBClipboardManager.getClipboardData finishCallback not a function');
      return;
    }
    const bHeard = ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_GET_CLIPBOARD_DATA, { finishCallback });
    if (!bHeard) finishCallback(null);
  }

  setClipboardData(text: string, finishCallback: (bCopied: boolean) => void): void {
    if (typeof finishCallback !== 'function') {
      ZBLog.console.warn('ZBClipboardManager.setClipboardData finishCallback not a function');
      return;
    }
    const request = { data: text, finishCallback };
    const bHeard = ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_SET_CLIPBOARD_DATA, request);
    if (!bHeard) finishCallback(false);
  }

  isSupport(): boolean {
    // With no listener there may be no return value; the double negation makes that a plain false.
    return !!ZBEventDispatcher.getInstance().dispatchWithReturn(ZBConsts.CMD_SDK_IS_SUPPORT_CLIPBOARD, {});
  }
}
