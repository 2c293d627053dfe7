import { ZBConfig } from '../../core/ZBConfig';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { zbHost } from '../../ZBHost';

const DEFAULT_LIMIT = 300000;

/**
 * Compares the device's clock with the server's. `serverTime` is 0 when there is none; what an unanswered request says
 * about the clock is the caller's choice.
 */
export function checkServerTime(
  bChangeWithoutAnswer: boolean,
  callback: (bChange: boolean, serverTime: number, limit: number) => void,
): void {
  const configured = Number(ZBConfig.get('i_sdk_common_checktime_deferenceLimit') ?? DEFAULT_LIMIT);
  const limit = Number.isNaN(configured) ? DEFAULT_LIMIT : configured;
  ZBTools.httpGet({
    url: ZBConfig.get('s_sdk_common_checktime_url'),
    timeoutMillisecond: ZBConfig.get('i_net_timeout'),
    success: (text) => {
      const serverTime = Number(text) || 0;
      const difference = Math.abs(serverTime - zbHost.now());
      ZBLog.console.log('now:', zbHost.now(), 'serviceTime:', serverTime, 'difference:', difference);
      callback(difference > limit, serverTime, limit);
    },
    fail: () => callback(bChangeWithoutAnswer, 0, limit),
  });
}
