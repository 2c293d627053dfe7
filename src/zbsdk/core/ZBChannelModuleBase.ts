/*
 * Connects a channel's own storage and clipboard functions to the SDK's commands and settles the
 * player's id at start. Each command handler unpacks the event and passes its data to a _hook_
 * method that the concrete channel supplies. init() registers the listeners first, then finds or
 * makes the id through the storage manager, and last copies the result to the shared channel
 * information, where the remote configuration's request reads it.
 */
import type { ZBEvent } from '../events/ZBEvent';
import { ZBLog } from '../utils/ZBLog';
import { ZBTools } from '../utils/ZBTools';
import { ZBConsts } from '../ZBConsts';
import { sdk } from './sdk';
import { ZBConfig } from './ZBConfig';
import { ZBModuleBase } from './ZBModuleBase';
import { ZBStorageManager } from './ZBStorageManager';

/** Base of a channel's module: lends the channel's storage and clipboard to the whole SDK and names the player. */
export abstract class ZBChannelModuleBase extends ZBModuleBase {
  sdkUserId = '';
  /** the player's id was made in this run */
  isNewUser = false;

  abstract _hook_getStorage(key: string): string | null;
  abstract _hook_setStorage(key: string, value: string): void;
  abstract _hook_getClipboardData(finishCallback: (text: string | null) => void): void;
  abstract _hook_setClipboardData(text: string, finishCallback: (bCopied: boolean) => void): void;
  abstract _hook_isSupportClipboard(): boolean;

  override init(): void {
    super.init();
    this.listen(ZBConsts.CMD_SDK_GET_STORAGE, ZBConsts.PRIORITY_NONE, this.onCmdSdkGetStorage);
    this.listen(ZBConsts.CMD_SDK_SET_STORAGE, ZBConsts.PRIORITY_NONE, this.onCmdSdkSetStorage);
    this.listen(ZBConsts.CMD_SDK_GET_CLIPBOARD_DATA, ZBConsts.PRIORITY_NONE, this.onCmdSdkGetClipboardData);
    this.listen(ZBConsts.CMD_SDK_SET_CLIPBOARD_DATA, ZBConsts.PRIORITY_NONE, this.onCmdSdkSetClipboardData);
    this.listen(ZBConsts.CMD_SDK_IS_SUPPORT_CLIPBOARD, ZBConsts.PRIORITY_NONE, this.onCmdSdkIsSupportClipboard);
    // Stays behind the storage listeners, because it reads and perhaps writes a stored value.
    this.genSdkUserId();
    sdk().channelInfo._sdkUserId = this.sdkUserId;
    sdk().channelInfo.isNewUser = this.isNewUser;
    ZBLog.console.log('ZBChannelModuleBase.init isNewUser:', this.isNewUser);
  }

  /** Reads the player's id, or makes and keeps one. */
  genSdkUserId(): void {
    const key = ZBTools.format('mUserId_%s', ZBConfig.get('s_sdk_megadata_game_id'));
    const stored = ZBStorageManager.getInstance().getStorage(key);
    // An empty stored text counts like a missing one and gets a new id.
    this.isNewUser = !stored;
    // Joins game id, random part and channel id: with game 1 and channel 0 the id reads
    // 1_<random>_0.
    this.sdkUserId =
      stored ||
      ZBTools.format(
        '%s_%s_%s',
        ZBConfig.get('s_sdk_cop_game_id'),
        ZBTools.createRandomUserId(),
        ZBConfig.get('s_sdk_cop_channel_id'),
      );
    if (this.isNewUser) ZBStorageManager.getInstance().setStorage(key, this.sdkUserId);
  }

  onCmdSdkGetStorage(event: ZBEvent): void {
    // Storage answers at once through the event's return value; the clipboard answers through a
    // callback, so a channel may take its time.
    event.setReturnValue(this._hook_getStorage(event.data.key));
  }

  onCmdSdkSetStorage(event: ZBEvent): void {
    // The write is handled here, so listeners further down shouldn't do it again.
    event.stopImmediatePropagation();
    this._hook_setStorage(event.data.key, event.data.data);
  }

  onCmdSdkGetClipboardData(event: ZBEvent): void {
    event.stopImmediatePropagation();
    this._hook_getClipboardData(event.data.finishCallback);
  }

  onCmdSdkSetClipboardData(event: ZBEvent): void {
    event.stopImmediatePropagation();
    this._hook_setClipboardData(event.data.data, event.data.finishCallback);
  }

  onCmdSdkIsSupportClipboard(event: ZBEvent): void {
    event.setReturnValue(this._hook_isSupportClipboard());
  }
}
