/*
 * Receives the game's advert commands, refuses those that a place can't take now and hands the
 * rest to the place's slot, whose adverts report back through the inherited steps. init must run
 * first: it loads the record, prepares the rule keys, registers the listeners and starts the
 * launch cool-down. Closing finds the running advert through the slot's openingInfo; closing by
 * type goes through type_2_advIds, which updateAdvIds and deleteAdvIdOpening keep. The end of the
 * class formats cool-downs and daily limits for the panel.
 */
import type { ZBEvent } from '../../events/ZBEvent';
import { ZBEventDispatcher } from '../../events/ZBEventDispatcher';
import { label, newLine } from '../../modulechecker/rows/entries';
import { toRecord, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { zbHost } from '../../ZBHost';
import { sdk } from '../sdk';
import { ZBConfig } from '../ZBConfig';
import { isNative, listUnder } from './AdvCatalog';
import {
  geOldAdvTypeByNew,
  getAdvTypeCd,
  getAdvTypeDailyLimit,
  getLaunchCdByType,
  getNewAdvTypeByOld,
  LISTED_TYPES,
} from './advTypes';
import { ZBAdvItem } from './ZBAdvItem';
import { ZBAdvLifeCycle } from './ZBAdvLifeCycle';
import type { ZBAdvRequest } from './ZBAdvObjectBase';

const { ADV_RESULT_CODE_SUCCESS: SUCCESS, ADV_RESULT_CODE_FAILED: FAILED } = ZBConsts;
const CLICK_EVENT = '109';

/**
 * Adverts of the channel's own networks: answers the game's advert commands wherever no channel answers them itself, as
 * the demo channel does. Without a show list and a channel with adverts there is nothing to show.
 */
export class ZBAdvManager extends ZBAdvLifeCycle {
  isFirstPlayVideo = false;
  sdkInitTime = 0;
  private advRequestSerialNum = 0;
  /**
   * Holds times of zbHost.now(), which aren't to be mixed with the seconds of the type logs.
   */
  private readonly advId_2_lastRequestTime = new Map<string, number>();
  /** places whose advert of a type has not been closed yet */
  private readonly type_2_advIds = new Map<string, string[]>();

  readonly getAdvTypeCd = getAdvTypeCd;
  readonly getAdvTypeDailyLimit = getAdvTypeDailyLimit;
  readonly getLaunchCdByType = getLaunchCdByType;
  readonly getNewAdvTypeByOld = getNewAdvTypeByOld;
  readonly geOldAdvTypeByNew = geOldAdvTypeByNew;

  init(): void {
    this.loadRecord();
    this.initAdvExpKey();
    const bus = ZBEventDispatcher.getInstance();
    // Handlers are passed as unbound methods, so each needs this set at the call.
    const listen = (command: string, handler: (event: ZBEvent) => void) =>
      bus.addListener(command, ZBConsts.PRIORITY_NONE, (event) => handler.call(this, event));
    /** what is answered here is answered */
    const answer = (command: string, handler: (data: ZBAdvRequest) => void) =>
      listen(command, (event) => {
        // Stops the event before the handler runs, so later listeners don't answer the command a
        // second time, even if the handler throws.
        event.stopImmediatePropagation();
        handler.call(this, toRecord(event.data));
      });
    listen(ZBConsts.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG, this.onCmdSdkCollectionModuleCheckerConfig);
    answer(ZBConsts.CMD_OPEN_ADV, this.onCmdOpenAdv);
    answer(ZBConsts.CMD_CLOSE_ADV, this.onCmdCloseAdv);
    answer(ZBConsts.CMD_CLOSE_NATIVE_ADV, this.onCmdCloseNativeAdv);
    answer(ZBConsts.CMD_CLICK_NATIVE_ADV, this.onCmdClickNativeAdv);
    // Resume and pause aren't stopped, because others listen too: ZBAdvExpManager saves its
    // counters on the pause.
    listen(ZBConsts.CMD_SDK_ON_GAME_RESUME, this.onCmdSdkOnGameResume);
    listen(ZBConsts.CMD_SDK_ON_GAME_PAUSE, this.onCmdSdkOnGamePause);
    answer(ZBConsts.CMD_GET_ADV_STATE, this.onCmdGetAdvState);
    answer(ZBConsts.CMD_CLOSE_ALL_ADV_BY_TYPE, this.onCmdCloseAllAdvByType);
    bus.addListener(ZBConsts.CMD_SDK_ON_COP_CHANGED, 1, () => this.onCopChanged());
    this.sdkInitTime = ZBTools.time();
    this.isFirstPlayVideo = true;
  }

  // ---- commands of the game

  onCmdOpenAdv(data: ZBAdvRequest): void {
    this.advRequestSerialNum++;
    const { advId = '', userData = '', tag = '' } = data;
    // Reported before the checks, so refused requests are part of the total; the serial number
    // counts them too.
    sdk().statisManager.reportAdvTotalRequest(new ZBAdvItem(advId, userData, tag));
    const refusal = this.refusalOf(advId);
    if (refusal) this.responseOpenAdvResult(data, FAILED, { code: '', msg: refusal });
    else this.getAdvSlotByAdvId(advId)?.openAdv(this.advRequestSerialNum, data);
  }

  /** why a place takes no request now; an accepted one starts its cool-down */
  private refusalOf(advId: string): string {
    const { console } = ZBLog;
    // The setting is in milliseconds, the elapsed time in seconds: 5000 refuses requests for the
    // first 5 seconds. If the setting is no number, the comparison with NaN is false and there is
    // no launch cool-down.
    if (ZBTools.secondsSince(this.sdkInitTime) < Number(ZBConfig.get('i_sdk_adv_all_launch_cd')) / 1000) {
      console.log('ZBAdvManager-onCmdOpenAdv:广告处于启动请求cd中');
      return 'in all adv launch cd';
    }
    const slot = this.getAdvSlotByAdvId(advId);
    if (!slot) {
      console.warn(`ZBAdvManager-onCmdOpenAdv:广告位[${advId}]对应的advSlot不存在`);
      return `广告位${advId}对应的advSlot不存在`;
    }
    if (slot.openingInfo) {
      console.warn(`ZBAdvManager-onCmdOpenAdv:广告位[${advId}]已有广告请求中或正在展示`);
      return `广告位${advId}已有广告请求中或正在展示`;
    }
    console.log('ZBAdvManager-onCmdOpenAdv-rcd:', slot.rcd);
    const now = zbHost.now();
    const last = this.advId_2_lastRequestTime.get(advId);
    // With an rcd of 3000 and a last request at 10000, one at 12000 is refused and one at 13000
    // passes. A clock that was set back gives now < last and lets the request through, which
    // otherwise would wait until the clock caught up. Refusals don't move the start of the
    // cool-down.
    if (last !== undefined && now >= last && now - last < slot.rcd) {
      console.warn(`ZBAdvManager-onCmdOpenAdv:广告位[${advId}]in cd`);
      return `广告位[${advId}]in cd`;
    }
    this.advId_2_lastRequestTime.set(advId, now);
    return '';
  }

  onCmdCloseAdv(data: ZBAdvRequest): void {
    const slot = this.getAdvSlotByAdvId(data.advId ?? '');
    // Without a slot or a running advert the lookup gets an empty key; the tests below then go in
    // order, so the message names the first thing that is missing.
    const advert = this.getAdvObjectByAdvKey(slot?.openingInfo?.advTemplateItemName ?? '');
    if (!slot) this.responseCloseAdvResult(data, FAILED, 'advSlot未找到!');
    else if (!slot.openingInfo) this.responseCloseAdvResult(data, FAILED, 'advSlot没有广告执行!');
    else if (!advert) this.responseCloseAdvResult(data, FAILED, 'no ad open!');
    else {
      // a native advert that isn't open has told so itself
      const bAnswers = isNative(advert) && advert.isOpened;
      // isOpened is read before this call, because closing can change it. For other adverts the
      // game gets its answer from onAdvObjectLifeCycleClose, once they report the close; a second
      // one here would double it.
      slot.closeAdv(data);
      if (bAnswers) this.responseCloseAdvResult(data, SUCCESS, 'close adv success');
    }
  }

  onCmdCloseAllAdvByType(data: ZBAdvRequest): void {
    // closing shortens the list
    const advIds = [...(this.type_2_advIds.get(data.type ?? '') ?? [])];
    if (!advIds.length) {
      this.responseCloseAllAdvResult(data, FAILED, 'no ad show');
      return;
    }
    for (const advId of advIds) {
      const slot = this.getAdvSlotByAdvId(advId);
      const advert = this.getAdvObjectByAdvKey(slot?.openingInfo?.advTemplateItemName ?? '');
      // Places without a slot or a running advert are passed over and don't change the final
      // answer.
      if (!slot || !advert) continue;
      // A request by type needn't name a place, so each close gets a copy with the advId filled
      // in.
      const request = { ...data, advId };
      if (isNative(advert)) advert.closeNativeAdv(request);
      else slot.closeAdv(request);
    }
    this.responseCloseAllAdvResult(data, SUCCESS, '关闭成功');
  }

  onCmdCloseNativeAdv(data: ZBAdvRequest): void {
    if (!this.getAdvSlotByAdvId(data.advId ?? '')) {
      this.responseCloseNativeAdvResult(data, FAILED, 'no advSlot');
      return;
    }
    ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_CLOSE_NATIVE_ADV, data);
    // Success tells that the place exists and the command was passed on; the answer doesn't depend
    // on what the listeners did with it.
    this.responseCloseNativeAdvResult(data, SUCCESS, '关闭成功');
  }

  onCmdClickNativeAdv(data: ZBAdvRequest): void {
    const bus = ZBEventDispatcher.getInstance();
    const { advId = '' } = data;
    // Posted before the place is checked, so a click on an unknown place is posted as well.
    bus.dispatch(ZBConsts.CMD_POST_MEGADATA, ['commonEvent', CLICK_EVENT, advId, '']);
    if (!this.getAdvSlotByAdvId(advId)) {
      this.responseClickNativeAdvResult(data, FAILED, 'no advSlot');
      return;
    }
    bus.dispatch(ZBConsts.CMD_SDK_CLICK_NATIVE_ADV, data);
    this.responseClickNativeAdvResult(data, SUCCESS, '点击成功');
  }

  onCmdGetAdvState({ advIds, userData = '' }: ZBAdvRequest): void {
    const states: ZBRecord = toRecord(null);
    for (const advId of ZBTools.toArray<unknown>(advIds).map(String)) {
      const slot = this.getAdvSlotByAdvId(advId);
      // An unknown place is answered as having no advert, while a known one whose state is
      // undefined is left out of the answer.
      const state = slot ? slot.preLoadState : ZBConsts.ADV_PRELOAD_STATE_NOAD;
      if (state !== undefined) states[advId] = state;
    }
    this.getAdvStateResult(states, userData);
  }

  // ---- what the places ask

  getAdvTypeLastTriggerTimeLog(): ReadonlyMap<string, number> {
    return this.advTypeLastTriggerTimeLog;
  }

  getAdvTypeDailyCountLog(): ReadonlyMap<string, number> {
    return this.advTypeDailyCountLog;
  }

  isAdvTypeOpened(type: string): boolean {
    const exempt = ZBTools.toArray<string>(ZBConfig.get('t_sdk_exempt_advType_limit_arrays'));
    // An exempt type never counts as opened, even while one of its adverts shows.
    return !exempt.includes(type) && this.getAdvObjectOpeningByAdvType(type) !== undefined;
  }

  updateAdvIds(type: string, advId: string): void {
    listUnder(this.type_2_advIds, type, advId);
  }

  deleteAdvIdOpening(type: string, advId: string): void {
    const advIds = this.type_2_advIds.get(type) ?? [];
    // Stores a filtered copy, so a list that someone is walking stays as it was. An id that isn't
    // listed changes nothing, and an unknown type gets an empty list.
    this.type_2_advIds.set(
      type,
      advIds.filter((other) => other !== advId),
    );
  }

  // ---- the information panel

  onCmdSdkCollectionModuleCheckerConfig(event: ZBEvent): void {
    const line = (type: string, limit: string, state: string) => [
      label(ZBTools.format('%s: %s %s', type, limit, state)),
      newLine(),
    ];
    const cooldowns = LISTED_TYPES.flatMap((type) => {
      // Milliseconds become seconds for the display: 30000 is shown as 30.
      const cooldown = getAdvTypeCd(type) / 1000;
      const last = eitherName(this.advTypeLastTriggerTimeLog, type);
      // The log holds seconds and Date takes milliseconds; 0 stands for a type not shown yet.
      const state = last > 0 ? ZBTools.formatDate(new Date(last * 1000), '触发时间：HH:mm:ss') : '未触发';
      return line(type, cooldown > 0 ? ZBTools.format('CD%d秒', cooldown) : '未配置CD', state);
    });
    const limits = LISTED_TYPES.flatMap((type) => {
      const limit = getAdvTypeDailyLimit(type);
      const count = eitherName(this.advTypeDailyCountLog, type);
      const state = count > 0 ? ZBTools.format('今日已触发%d次', count) : '未触发';
      return line(type, limit > 0 ? ZBTools.format('日限制%d次', limit) : '未配置次数限制', state);
    });
    event.addToList([
      newLine(),
      label('广告cd限制:'),
      newLine(),
      ...cooldowns,
      label('广告次数限制:'),
      newLine(),
      ...limits,
    ]);
  }
}

/**
 * Looks under the type's new name first and then under the name as given, so an entry is found
 * whichever of the two it was stored under; with neither the result is 0.
 */
const eitherName = (log: ReadonlyMap<string, number>, type: string) =>
  log.get(getNewAdvTypeByOld(type)) ?? log.get(type) ?? 0;
