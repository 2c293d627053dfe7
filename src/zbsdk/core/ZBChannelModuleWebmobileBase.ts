/*
 * Serves storage and clipboard from the host's browser functions. Texts can be copied out, but
 * reading the clipboard isn't offered, so that request is answered with null.
 */
import { zbHost } from '../ZBHost';
import { ZBChannelModuleBase } from './ZBChannelModuleBase';

/** Base for channels that are plain browser pages. */
export class ZBChannelModuleWebmobileBase extends ZBChannelModuleBase {
  constructor(className = 'ZBChannelModuleWebmobileBase') {
    super(className);
  }

  _hook_getStorage(key: string): string | null {
    // A page without storage yields null, which genSdkUserId takes for a new player.
    return zbHost.storage?.getItem(key) ?? null;
  }

  _hook_setStorage(key: string, value: string): void {
    zbHost.storage?.setItem(key, value);
  }

  _hook_isSupportClipboard(): boolean {
    return false;
  }

  _hook_getClipboardData(finishCallback: (text: string | null) => void): void {
    finishCallback(null);
  }

  _hook_setClipboardData(text: string, finishCallback: (bCopied: boolean) => void): void {
    finishCallback(zbHost.copyText(text));
  }
}
