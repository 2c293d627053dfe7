/*
 * Fetches the remote configuration and merges it with the defaults and a tester's strategy. init()
 * restores the tester's choices, publishes a first merge of the defaults and then asks the server.
 * A reply replaces the server's layer, runs the merge again and is sent to the game; a failure
 * leaves the last merge in force and plans another request. The tester's setters save their choice
 * at once, and a changed city or template shows in the next request, a strategy in the next merge.
 */
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import { parseRecord, toRecord, type ZBRecord } from '../utils/values';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBTools } from '../utils/ZBTools';
import { ZBConsts } from '../ZBConsts';
import { sdk } from './sdk';
import { ZBConfig } from './ZBConfig';
import { ZBStorageManager } from './ZBStorageManager';

/**
 * One name for two separate sets of flags: the channel information's and the statistics'.
 */
const READY_FLAG = 'cop';

/**
 * The remote configuration: our own defaults, under the server's values, under the strategy that a tester chose. Every
 * merge reaches the SDK's settings at once, and the game with its channel information and after each reply.
 */
export class ZBCopManager {
  localCop: ZBRecord = toRecord(null);
  /**
   * Kept as received: the conversion by prefix happens anew in each merge.
   */
  serverCop: ZBRecord = toRecord(null);
  /** what counts */
  cop: ZBRecord = toRecord(null);
  copStrategySetting: ZBRecord = toRecord(null);
  simulateCityId = '';
  simulateTemplateId = '';
  useCopStrategyName = '';

  init(): void {
    // Comes first, since the merge needs the strategy's name and the request needs the city and
    // template.
    this.loadRecord();
    this.localCop = ZBTools.jsonValToStr(ZBConfig.get('t_sdk_cop_default_cop'));
    ZBLog.console.log(`ZBCopManager-init-localCop:${JSON.stringify(this.localCop)}`);
    // Puts usable values into the settings and the channel information before the server has
    // answered, or if it never does.
    this.processCop();
    this.requestServerCop(false);
  }

  get(key: string, defaultValue?: any): any {
    // The default replaces null and undefined only; '' and 0 are returned as they are.
    return this.cop[key] ?? defaultValue;
  }

  getNumberValue(key: string, defaultValue?: any): number {
    // Text after the number is ignored, so '3px' gives 3. What isn't a number gives 0, even with a
    // default: a stored '' and the default 5 give 0.
    return Number.parseFloat(this.get(key, defaultValue)) || 0;
  }

  getNumberValueInRange(key: string, defaultValue: any, min: number, max: number): number {
    return ZBTools.clampf(this.getNumberValue(key, defaultValue), min, max);
  }

  getBooleanValue(key: string, defaultValue?: any): boolean {
    // Just 1 and '1' count as true; 'true' becomes NaN and so false.
    return Number(this.get(key, defaultValue)) === 1;
  }

  /** Only the first request holds the game's channel information back; later ones run beside the game. */
  requestServerCop(bRetry: boolean): void {
    const gameId = ZBConfig.get('s_sdk_cop_game_id');
    // Leaves before a flag is raised, so nothing waits for a configuration that won't come.
    if (!gameId || String(gameId) === '0') {
      ZBLog.console.log('禁用cop');
      return;
    }
    const { channelInfo, statisManager } = sdk();
    const answered = () => {
      // A retry raised no flags and must not touch any.
      if (bRetry) return;
      channelInfo.removePreparationFlag(READY_FLAG);
      statisManager.removePreparationFlag(READY_FLAG);
    };
    // Raised before the request goes out, so the flags are there whenever the answer comes.
    if (!bRetry) {
      channelInfo.addPreparationFlag(READY_FLAG);
      // the answer may be what switches statistics on
      statisManager.addPreparationFlag(READY_FLAG);
    }
    const url = this.requestAddress();
    ZBLog.console.log('ZBCopManager.requestServerCop:', url);
    ZBTools.httpGet({
      url,
      timeoutMillisecond: ZBConfig.get('i_net_timeout'),
      // Merging before the flags fall matters: the other way round, the game could be given
      // channel information that still holds the defaults.
      success: (text) => {
        this.receiveServerCop(text);
        answered();
      },
      fail: () => {
        ZBLog.console.warn('ZBCopManager.requestServerCop http fail!');
        // A failure lets the game go on with the defaults. The retry runs with true and so doesn't
        // hold it back again; if it fails too, it plans the next one.
        answered();
        statisManager.reportCopFail('timeout');
        ZBTimer.callLater(ZBConsts.COP_RETRY_TIME_SEC, () => {
          ZBLog.console.log(`ZBCopManager.requestServerCop 失败后，等待${ZBConsts.COP_RETRY_TIME_SEC}秒重新请求cop`);
          this.requestServerCop(true);
        });
      },
    });
  }

  /** Merges the layers and hands the result to the settings, the channel information and everybody who listens. */
  processCop(): void {
    const cop = toRecord(this.localCop);
    for (const [key, value] of Object.entries(this.serverCop)) cop[key] = convert(key, value, false);
    // Looked up after the server's layer is in, so strategies sent by the server go before those
    // in the settings.
    this.copStrategySetting = toRecord(cop.t_sdk_cop_strategy_setting || ZBConfig.get('t_sdk_cop_strategy_setting'));
    const strategy = this.useCopStrategyName && this.copStrategySetting[this.useCopStrategyName];
    if (strategy) {
      // A strategy's tables may already be objects, which the last argument allows.
      for (const [key, value] of Object.entries(toRecord(strategy))) cop[key] = convert(key, value, true);
      // The name is known already; the call puts up the tester's line. After a restart loadRecord
      // fills just the field, so the line appears here, once the strategy has been found.
      this.setUseStrategyName(this.useCopStrategyName);
    }
    ZBLog.console.log('processCop.copresult cop:', cop);
    this.cop = cop;
    // The ids go into this record and not into cop, which becomes part of the settings below.
    const copInfo = toRecord(cop);
    for (const key of ['cop_game_id', 'cop_channel_id', 'cop_version']) {
      // The text '0' is kept as an id; an empty or missing one becomes 'unknown'.
      copInfo[key] = ZBConfig.get(`s_sdk_${key}`) || 'unknown';
    }
    sdk().channelInfo.copInfo = JSON.stringify(copInfo);
    // Settings go before the event, so listeners already read the new values.
    ZBConfig.updateValueByCop(cop);
    ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_ON_COP_CHANGED, {});
  }

  triggerCopInfoResult(): void {
    sdk().response(ZBConsts.CMD_COP_INFO_RESULT, {
      copInfo: sdk().channelInfo.copInfo,
      referenceBannerHeight:
        ZBConfig.get('i_sdk_adv_reference_banner_height') ?? ZBConsts.DEFAULT_REFERANCE_BANNER_HEIGHT,
    });
  }

  // ---- what a tester chose

  setSimulateCityId(cityId: string): void {
    this.simulateCityId = cityId;
    // Finds the city's name for the line: 501 gives 501_宁波.
    const city = toRecord(ZBConfig.get('t_sdk_cop_simulate_city_data'))[cityId];
    this.keepChoice('cop', cityId, `已开启COP调试模式，模拟城市：${cityId}_${city}`);
  }

  setSimulateTemplateId(templateId: string): void {
    this.simulateTemplateId = templateId;
    this.keepChoice('cop_templateId', templateId, `已开启COP调试模式，模板id：${templateId}`);
  }

  setUseStrategyName(name: string): void {
    this.useCopStrategyName = name;
    this.keepChoice('cop_useCopStrategyName', name, `已选择COP策略，策略名：${name}`);
  }

  loadRecord(): void {
    const record = parseRecord(ZBStorageManager.getInstance().getStorage(this._getRecordKey()));
    this.useCopStrategyName = record.useCopStrategyName ?? '';
    // both setters save the record, so the fields have to be complete before the first of them
    this.simulateTemplateId = record.simulateTemplateId ?? '';
    this.setSimulateCityId(record.simulateCityId ?? '');
    this.setSimulateTemplateId(this.simulateTemplateId);
  }

  saveRecord(): void {
    // All three choices share one stored record, so each save writes them together.
    const { simulateCityId, simulateTemplateId, useCopStrategyName } = this;
    const record = JSON.stringify({ simulateCityId, simulateTemplateId, useCopStrategyName });
    ZBStorageManager.getInstance().setStorage(this._getRecordKey(), record);
  }

  _getRecordKey(): string {
    return ZBTools.format('ZBCopManager_record_%d', ZBConfig.get('s_sdk_megadata_game_id'));
  }

  private keepChoice(key: string, choice: string, line: string): void {
    // An empty choice is saved too; that is how a tester switches one off for later starts.
    this.saveRecord();
    if (choice) sdk().moduleCheckerManager.addDebugInfo(key, line);
    else sdk().moduleCheckerManager.removeDebugInfo(key);
  }

  private requestAddress(): string {
    // An id with characters other than letters, digits and underscores is sent as an empty uid.
    const userId = sdk().channelInfo._sdkUserId;
    let url = ZBTools.format(
      '%s?gameid=%d&qudao=%d&version=%d&uid=%s',
      ZBConfig.get('s_sdk_cop_addr'),
      ZBConfig.get('s_sdk_cop_game_id'),
      ZBConfig.get('s_sdk_cop_channel_id'),
      ZBConfig.get('s_sdk_cop_version'),
      /^\w+$/.test(userId) ? userId : '',
    );
    if (!this.simulateCityId && !this.simulateTemplateId) return url;
    ZBLog.console.warn('使用debug模式cop地址');
    // Relies on the configured address ending in getdata/, so that getdata/?gameid=1 becomes
    // getdatadebug?gameid=1.
    url = url.replace('getdata/', 'getdatadebug');
    if (this.simulateCityId) url += `&carrierid=0&zoneid=${encodeURIComponent(this.simulateCityId)}`;
    if (this.simulateTemplateId) url += `&templateId=${encodeURIComponent(this.simulateTemplateId)}`;
    return url;
  }

  private receiveServerCop(text: string): void {
    let reply: unknown = null;
    try {
      // Parsing comes before the success report, so a broken reply is counted as a failure. It
      // still goes on below as an empty layer and isn't asked for again.
      reply = JSON.parse(text);
      sdk().statisManager.reportCopSuccess(text);
    } catch (error) {
      ZBLog.console.error(error);
      sdk().statisManager.reportCopFail((error as Error).message);
    }
    // Replaces the whole layer, so keys missing from this reply fall back to the defaults.
    this.serverCop = toRecord(reply);
    this.processCop();
    this.triggerCopInfoResult();
  }
}

/** Servers send most values as texts; the key's prefix tells what they are. */
function convert(key: string, value: any, bTablesAllowed: boolean): any {
  // '7.5s' becomes 7.5, while a text without a leading number, such as 'nil', passes unchanged.
  if (key.startsWith('i_')) {
    const number = Number.parseFloat(value);
    return Number.isNaN(number) ? value : number;
  }
  // Keys without i_ or t_ keep their value. A server's table has to come as JSON text: '[1]' gives
  // a list, and what can't be parsed gives ''.
  if (!key.startsWith('t_') || (bTablesAllowed && value && typeof value === 'object')) return value;
  try {
    return JSON.parse(String(value));
  } catch {
    ZBLog.console.log(`processCop error --key:${key}`, value);
    return '';
  }
}
