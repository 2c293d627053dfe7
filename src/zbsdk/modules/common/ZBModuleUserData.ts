/*
 * Saves a player's data with a POST and loads it with a GET, both under the `uuid` of the channel
 * information. Each request answers the game from its success or fail callback, with code 1 or 0.
 * `isDone` judges the server's reply for both.
 */
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBModuleBase } from '../../core/ZBModuleBase';
import type { ZBEvent } from '../../events/ZBEvent';
import { parseRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';

/** Keeps a player's data on the user-data server. Switched off: its listeners have the priority that disables them. */
export class ZBModuleUserData extends ZBModuleBase {
  constructor() {
    super('ZBModuleUserData');
  }

  override init(): void {
    super.init();
    this.listen(ZBConsts.CMD_SAVE_USER_DATA, ZBConsts.PRIORITY_DISABLE, this.onCmdSaveUserData);
    this.listen(ZBConsts.CMD_GET_USER_DATA, ZBConsts.PRIORITY_DISABLE, this.onCmdGetUserData);
  }

  onCmdSaveUserData(event: ZBEvent): void {
    event.stopImmediatePropagation();
    const userId = sdk().channelInfo.uuid;
    if (userId) this.requestUploadUserData(userId, event.data.userData);
    else ZBLog.console.log('ZBModuleUserData.onCmdSaveUserData userId not found!');
  }

  onCmdGetUserData(event: ZBEvent): void {
    event.stopImmediatePropagation();
    this.requestDownloadUserData(sdk().channelInfo.uuid);
  }

  requestUploadUserData(userId: string, data: unknown): void {
    const answer = (code: number, msg: string) => sdk().response(ZBConsts.CMD_SAVE_USER_DATA_RESULT, { code, msg });
    // A text is sent as it is and anything else as JSON, so { level: 3 } travels as {"level":3}.
    const text = typeof data === 'string' ? data : JSON.stringify(data);
    ZBTools.httpPost({
      url: ZBConfig.get('s_sdk_user_data_save_url'),
      postData: new URLSearchParams({ userId, data: text }).toString(),
      timeoutMillisecond: ZBConfig.get('i_net_timeout'),
      // A reply with another code is a failed save; the timeout message is kept for requests that
      // bring no reply.
      success: (reply) => (isDone(parseRecord(reply)) ? answer(1, '存档成功') : answer(0, '存档失败')),
      fail: () => answer(0, '存档超时'),
    });
  }

  requestDownloadUserData(userId: string): void {
    // The default gives the game an empty object on failure, and also when a good reply has no
    // `data` field.
    const answer = (code: number, msg: string, userData: unknown = {}) =>
      sdk().response(ZBConsts.CMD_GET_USER_DATA_RESULT, { code, userData, msg });
    const url = `${ZBConfig.get('s_sdk_user_data_get_url')}?userId=${encodeURIComponent(userId)}`;
    ZBLog.console.log('ZBModuleUserData.requestDownloadUserData', userId);
    ZBLog.console.log('  url', url);
    ZBTools.httpGet({
      url,
      timeoutMillisecond: ZBConfig.get('i_net_timeout'),
      success: (text) => {
        const reply = parseRecord(text);
        if (isDone(reply)) answer(1, '模拟成功', reply.data);
        else answer(0, '读取存档失败');
      },
      fail: () => answer(0, '读取存档超时'),
    });
  }
}

/**
 * Compares instead of converting, because Number('') and Number(null) are 0 too and would pass as
 * done. It may stand below the class, since it is first called when a reply arrives.
 */
const isDone = (reply: { code?: unknown }) => reply.code === 0 || reply.code === '0';
