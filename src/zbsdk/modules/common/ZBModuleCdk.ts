/*
 * Sends a redeem code to the code server and turns its reply into one result for the game. The
 * command handler unpacks the event, `requestUseCdk` builds the address and asks, and `onReply`
 * reads the text. Every outcome is reported to the statistics before the game is answered.
 */
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBModuleBase } from '../../core/ZBModuleBase';
import type { ZBEvent } from '../../events/ZBEvent';
import { parseRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';

/** Redeems codes at the code server. */
export class ZBModuleCdk extends ZBModuleBase {
  constructor() {
    super('ZBModuleCdk');
  }

  override init(): void {
    super.init();
    this.listen(ZBConsts.CMD_USE_CDKEY, 1, this.onCmdUseCdkey);
  }

  onCmdUseCdkey(event: ZBEvent): void {
    event.stopImmediatePropagation();
    const { userId, cdkStr, channelId } = event.data;
    this.requestUseCdk(userId, cdkStr, channelId);
  }

  requestUseCdk(userId: string, cdkStr: string, channelId: string): void {
    const query = { userId, cdkStr, appId: ZBConfig.get('s_sdk_cdk_app_id'), channelId };
    // A missing value is sent as an empty one, not as the word undefined.
    const texts = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`);
    const url = `${ZBConfig.get('s_sdk_cdk_url')}?${texts.join('&')}`;
    ZBLog.console.log('ZBModuleCdk.requestUseCdk', url);
    ZBTools.httpGet({
      url,
      timeoutMillisecond: ZBConfig.get('i_net_timeout'),
      success: (text) => this.onReply(text),
      fail: () => {
        sdk().statisManager.reportOpenCdk(0);
        sdk().response(ZBConsts.CMD_USE_CDKEY_RESULT, { code: 0, message: '请求超时' });
      },
    });
  }

  /** The server writes the rewards as a quoted list, which is no JSON before the quotes are gone. */
  private onReply(text: string): void {
    // For example "message":"[{"goodsid":2}]" becomes "message":[{"goodsid":2}]. Only a bracket
    // directly after a quote matches, so a message that merely mentions [..] stays a text.
    const { code, message } = parseRecord(text.replace(/"(\[.*\])"/s, '$1'));
    // The server's 0 means success, the game's 1 does. A code of 0 with a text instead of a list
    // is still a refusal, and that text is shown.
    const bSuccessful = String(code) === '0' && Array.isArray(message);
    sdk().statisManager.reportOpenCdk(bSuccessful ? 1 : code);
    const refusal = typeof message === 'string' && message ? message : '兑换失败';
    sdk().response(
      ZBConsts.CMD_USE_CDKEY_RESULT,
      bSuccessful ? { code: 1, data: message, message: '兑换成功' } : { code: 0, data: [], message: refusal },
    );
  }
}
