/*
 * Runs one advert place from the game's request to the answer. `openAdv` draws a scheme and lists
 * its usable templates; `showNextAdv` then draws template after template until one gives an advert
 * that no limit holds back, and asks it to show. The advert's reports come back through the
 * `onAdvObjectLifeCycle` methods: a skip moves on to the next template, a failure or a close ends
 * the request. `openingInfo` carries the request through all of this and is null when there is
 * none. Apart from requests, the place sums up the preload states of its possible adverts.
 */
import { ZBEventDispatcher } from '../../events/ZBEventDispatcher';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { zbHost } from '../../ZBHost';
import { sdk } from '../sdk';
import { ZBConfig } from '../ZBConfig';
import { advKeyOf } from './AdvCatalog';
import type { AdvScheme } from './advShowList';
import { ZBAdvExpManager } from './ZBAdvExpManager';
import type { ZBAdvObjectBase, ZBAdvRequest } from './ZBAdvObjectBase';
import type { ZBAdvError } from './ZBAdvTrimErrorManager';

const { ADV_MUST_DEFAULT_WEIGHT: CAP, ADV_RESULT_CODE_SUCCESS: SUCCESS, ADV_RESULT_CODE_FAILED: FAILED } = ZBConsts;
const { ADV_PRELOAD_STATE_READY: READY, ADV_PRELOAD_STATE_LOADING: LOADING, ADV_PRELOAD_STATE_NOAD: NOAD } = ZBConsts;

interface OpeningInfo {
  data: ZBAdvRequest;
  requestSerialNum: number;
  scheme?: AdvScheme;
  /** still to be tried, and their weights */
  validTemplateIdArray: string[];
  validTemplateWeightArray: number[];
  tid?: string;
  /** key of the advert that was asked to show */
  advTemplateItemName?: string;
}

/**
 * Wraps a plain text as an error without a code, the form in which the manager takes messages.
 */
const because = (msg: string): ZBAdvError => ({ code: '', msg });
/**
 * Gives the index of the weight drawn, or null, which the callers take as nothing left to choose.
 */
const draw = (weights: number[]) => ZBTools.calcWheelTargetByArray(weights, CAP);

/** One advert place of the game: draws what to show there, tries one template after another, and answers the game. */
export class ZBAdvSlot {
  /** when each template was last tried, in any place, in milliseconds */
  private static readonly tid_lastRequestTime = new Map<string, number>();

  /** the request in hand; no other one is taken meanwhile */
  openingInfo: OpeningInfo | null = null;
  preLoadState: number | undefined;
  /**
   * Stays set after `openingInfo` is cleared, because rewards and the close report look up the
   * template by it.
   */
  showTid = '';
  validAdvKeys: string[] = [];

  constructor(
    readonly advId: string,
    readonly schemes: readonly AdvScheme[],
    readonly subAids: readonly string[],
    readonly rcd = 0,
  ) {}

  private get manager() {
    return sdk().advManager;
  }

  // ---- a request

  openAdv(requestSerialNum: number, data: ZBAdvRequest): void {
    const info: OpeningInfo = { data, requestSerialNum, validTemplateIdArray: [], validTemplateWeightArray: [] };
    // Installed before anything is tried, since `showNextAdv` returns at once without it; `giveUp`
    // removes it again.
    this.openingInfo = info;
    const scheme = this.getShowScheme();
    // Only this one scheme is used for the request. When its templates run out the request fails;
    // no second scheme is drawn.
    const templates = scheme && this.getValidTemplates(scheme);
    if (!scheme || !templates?.length) {
      this.giveUp('openAdv', scheme ? '未获取到可用模板' : '未获取到有效策略', data);
      return;
    }
    ZBLog.console.log(`ZBAdvSlot-openAdv:广告位[${this.advId}]当前展示策略：${JSON.stringify(scheme)}`);
    info.scheme = scheme;
    for (const templateId of templates) {
      info.validTemplateIdArray.push(templateId);
      info.validTemplateWeightArray.push(weightIn(scheme, templateId));
    }
    this.showNextAdv(data);
  }

  showNextAdv(data: ZBAdvRequest, lastError?: ZBAdvError): void {
    const info = this.openingInfo;
    if (!info) return;
    // passed over one by one instead of calling itself: a long list needs no deep stack
    for (let error = lastError; ; error = undefined) {
      const index = draw(info.validTemplateWeightArray);
      if (index === null) {
        // The error handed in belongs to the first round only. If nothing is left right after a
        // skip, the game hears the skipped advert's own error; if another template was passed over
        // since, it hears the general text.
        this.giveUp('showNextAdv', '无有效模板展示', data, error);
        return;
      }
      // Id and weight leave at the same index so that the two lists stay parallel. With ids [a, b]
      // and weights [30, 70], drawing index 1 tries b and leaves [a] and [30]. Each entry is tried
      // once, so the loop comes to an end.
      const [templateId] = info.validTemplateIdArray.splice(index, 1);
      info.validTemplateWeightArray.splice(index, 1);
      info.tid = templateId;
      this.showTid = templateId;
      const advert = this.advertNow(templateId);
      if (!advert) continue;
      this.show(advert, templateId, info, data);
      return;
    }
  }

  private giveUp(step: string, reason: string, data: ZBAdvRequest, error?: ZBAdvError): void {
    const text = `广告位[${this.advId}]${reason}`;
    ZBLog.console.warn(`ZBAdvSlot-${step}:${text}`);
    // Cleared before the answer goes out, so the place is free if the game asks again while
    // handling it.
    this.openingInfo = null;
    this.manager.responseOpenAdvResult(data, FAILED, error ?? because(text));
  }

  private show(advert: ZBAdvObjectBase, templateId: string, info: OpeningInfo, data: ZBAdvRequest): void {
    const type = this.manager.getAdvTypeByTemplateId(templateId) ?? '';
    if (type === 'video') this.postVideo(data);
    this.manager.updateAdvIds(type, this.advId);
    // Noted before `showAdv`, so that `closeAdv` can find the advert as soon as it has been asked
    // to show.
    info.advTemplateItemName = advert.advKey;
    // Only the copy for the log loses the request; `JSON.stringify` leaves out undefined fields,
    // and `info` itself keeps its data.
    const told = { ...info, data: undefined };
    ZBLog.console.log(`ZBAdvSlot-showNextAdv:广告位[${this.advId}]当前展示模板：${JSON.stringify(told)}`);
    this.manager.onAdvObjectLifeCycleShowRequest(advert.advKey, data);
    // Written into the request itself, before `showAdv`, so that the advert receives type and
    // reward type along with it.
    data.type = type;
    data.rewardType = this.manager.getRewardTypeByTemplateId(templateId);
    advert.showAdv(data);
  }

  private postVideo({ tag = '' }: ZBAdvRequest): void {
    const bus = ZBEventDispatcher.getInstance();
    const post = (event: unknown[]) => bus.dispatch(ZBConsts.CMD_SDK_CHANNEL_MEGADATA_POST, event);
    if (this.manager.isFirstPlayVideo) {
      // Lowered whether or not the event below is sent: a first video after the time limit uses up
      // the chance as well.
      this.manager.isFirstPlayVideo = false;
      const seconds = Math.floor(ZBTools.time() - this.manager.sdkInitTime) || 0;
      const limit = Number(ZBConfig.get('t_sdk_miniplay_game_adv_point_first_click_event_report_time_limit'));
      const eventId = ZBConfig.get('s_sdk_miniplay_game_adv_point_first_click_event_id');
      // A limit that is not configured becomes NaN, the comparison is then false, and no
      // first-play event goes out.
      if (seconds < limit) post([eventId, tag, String(seconds)]);
    }
    post([ZBConfig.get('s_sdk_miniplay_game_click_video_event_id'), tag]);
  }

  // ---- which template and which advert

  /** the template's advert, unless one of the limits holds it back */
  private advertNow(templateId: string): ZBAdvObjectBase | null {
    const type = this.manager.getAdvTypeByTemplateId(templateId) ?? '';
    // Checked before the try is noted below, so a type that is held back does not start the
    // template's own cooldown.
    if (this.isTypeHeldBack(type)) return null;
    const place = `ZBAdvSlot-showNextAdv:广告位[${this.advId}]当前展示模板【${templateId}】`;
    const now = zbHost.now();
    const cooldown = this.manager.getTemplateObjByTid(templateId)?.rcd ?? 0;
    const last = ZBAdvSlot.tid_lastRequestTime.get(templateId) ?? 0;
    // a clock that was set back must not lock the template for days
    if (now - last < cooldown && now >= last) {
      ZBLog.console.warn(`${place}in rcd`);
      return null;
    }
    // Noted before an advert is looked for, so a try that finds none starts the cooldown as well,
    // and it does so for every place using this template.
    ZBAdvSlot.tid_lastRequestTime.set(templateId, now);
    const advert = this.calcValidObjectByTemplateId(templateId);
    if (!advert) ZBLog.console.warn(`${place}未获取到可用广告对象`);
    return advert;
  }

  /**
   * Checks in turn the wait after launch, the wait since the type last ran, the daily limit and
   * whether the type is open already. The manager gives both waits in milliseconds, and they are
   * compared in seconds.
   */
  private isTypeHeldBack(type: string): boolean {
    const { manager } = this;
    const { console } = ZBLog;
    if (ZBTools.secondsSince(manager.sdkInitTime) < manager.getLaunchCdByType(type) / 1000) {
      console.log(`ZBAdvSlot-showNextAdv:广告${type}处于启动请求cd中`);
      return true;
    }
    const cooldown = manager.getAdvTypeCd(type) / 1000;
    const last = manager.getAdvTypeLastTriggerTimeLog().get(type);
    // A type that has not run yet has no last time and passes, as does one without a cooldown.
    if (cooldown > 0 && last !== undefined) {
      const since = ZBTools.secondsSince(last);
      console.log(ZBTools.format('ZBAdvSlot-showNextAdv:检查广告类型cd。上次播放间隔%d秒，cd%d秒', since, cooldown));
      // The limit itself still counts as waiting: with a cooldown of 30 seconds, 30 is held back
      // and 31 passes.
      if (since <= cooldown) {
        console.log(ZBTools.format('ZBAdvSlot-showNextAdv:广告类型[%s]cd中，请%d后再试', type, cooldown - since));
        return true;
      }
    }
    const limit = manager.getAdvTypeDailyLimit(type);
    const count = manager.getAdvTypeDailyCountLog().get(type) ?? 0;
    // Zero or less means no daily limit. With a limit of 5, a count of 4 still passes and 5 is
    // held back.
    if (limit > 0) {
      console.log(ZBTools.format('检查广告日限。今日已播放%d次，日限制%d次', count, limit));
      if (count >= limit) {
        console.log(ZBTools.format('广告类型[%s]今日已播放%d次，限制%d次。无法播放。', type, count, limit));
        return true;
      }
    }
    if (!manager.isAdvTypeOpened(type)) return false;
    console.warn('ZBAdvSlot-showNextAdv:一个广告类型，同一时间只允许启动一个广告');
    return true;
  }

  calcValidObjectByTemplateId(templateId: string): ZBAdvObjectBase | null {
    const adverts = this.manager.getAdvObjsByTid(templateId) ?? [];
    const template = this.manager.getTemplateObjByTid(templateId);
    if (!adverts.length || !template) return null;
    const ready = adverts.filter(({ preLoadState }) => preLoadState === READY);
    // Loaded adverts are preferred. If none is ready all of them stand for the draw, and one that
    // cannot show may still skip to the next template.
    const candidates = ready.length ? ready : adverts;
    const keys = template.args.map((arg) => advKeyOf({ moduleName: template.moduleName, arg: String(arg) }));
    // Weights are found by key, because the filter above may have shifted positions: with args [x,
    // y], weights [20, 80] and only y ready, y is still drawn with 80. An advert missing from the
    // args weighs 0.
    const index = draw(candidates.map(({ advKey }) => template.argWeights[keys.indexOf(advKey)] ?? 0));
    return index === null ? null : candidates[index];
  }

  getValidSchemes(): AdvScheme[] {
    const valid: AdvScheme[] = [];
    for (const scheme of this.schemes) {
      // Written as a negation so that a weight that is NaN or undefined is dropped along with zero
      // and negative ones.
      if (!(scheme.weight > 0) || !ZBAdvExpManager.calcExp(scheme.exp)) continue;
      // A scheme with the full weight goes to the front, a later one before an earlier one: A
      // (full), B (10), C (full) become C, A, B.
      if (scheme.weight === CAP) valid.unshift(scheme);
      else valid.push(scheme);
    }
    return valid;
  }

  getShowScheme(): AdvScheme | null {
    // Schemes without a usable template are left out before the draw, so they cannot be chosen and
    // end the request with nothing to show.
    const schemes = this.getValidSchemes().filter((scheme) => this.getValidTemplates(scheme).length > 0);
    const index = draw(schemes.map(({ weight }) => weight));
    return index === null ? null : schemes[index];
  }

  getValidTemplates({ tids, tidWeights }: AdvScheme): string[] {
    // The position in `tids` also picks the weight: tids [7, 8] with weights [50, 0] leave only
    // '7', provided its template exists and its rule holds.
    return tids.map(String).filter((templateId, i) => {
      const template = this.manager.getTemplateObjByTid(templateId);
      if (!template) {
        const fault = `广告位【${this.advId}】对应的模板【${templateId}】不存在模板对象，需检查模板列表中是否配置该模板id`;
        ZBLog.console.warn(`ZBAdvSlot-getValidTemplates:${fault}`);
      }
      return template && tidWeights[i] > 0 && ZBAdvExpManager.calcExp(template.exp);
    });
  }

  // ---- what the advert reports

  onAdvObjectLifeCycleSkip(data: ZBAdvRequest, error: ZBAdvError): void {
    // A skip that arrives after the request has ended is ignored.
    if (!this.openingInfo) return;
    // Forgets the skipped advert, so that a close request does not reach it while the next one is
    // being sought.
    this.openingInfo.advTemplateItemName = undefined;
    this.showNextAdv(data, error);
  }

  onAdvObjectLifeCycleShow(message: string, data: ZBAdvRequest): void {
    // The request stays in hand after this answer; `closeAdv` still needs the advert's key, and
    // the place stays taken until the close report.
    this.manager.responseOpenAdvResult(data, SUCCESS, because(message));
    this.reward('show', message, data);
  }

  onAdvObjectLifeCycleClick(message: string, data: ZBAdvRequest): void {
    this.manager.responseClickAdvResult(data, SUCCESS, message);
    this.reward('click', message, data);
  }

  onAdvObjectLifeCycleClose(): void {
    this.manager.deleteAdvIdOpening(this.manager.getAdvTypeByTemplateId(this.showTid) ?? '', this.advId);
    this.openingInfo = null;
  }

  onAdvObjectLifeCycleFail(error: ZBAdvError, data: ZBAdvRequest): void {
    this.openingInfo = null;
    this.manager.responseOpenAdvResult(data, FAILED, error);
  }

  private reward(when: string, message: string, data: ZBAdvRequest): void {
    // The reward goes out at the one step that the template names, so a template set to 'click'
    // gives none when its advert is shown.
    if (this.manager.getRewardTypeByTemplateId(this.showTid) !== when) return;
    this.manager.responseRewardAdvResult(data, SUCCESS, message);
  }

  closeAdv(data: ZBAdvRequest): void {
    const advert = this.manager.getAdvObjectByAdvKey(this.openingInfo?.advTemplateItemName ?? '');
    // An open advert closes itself. Otherwise the game gets a failed close whose text tells an
    // advert that is not open from one that was not found.
    if (advert?.isOpened) advert.closeAdv(data);
    else this.manager.responseCloseAdvResult(data, FAILED, advert ? '广告未展示' : 'advobject未找到');
  }

  // ---- what is loaded

  refreshValidAdvKeys(): void {
    const schemes = this.getValidSchemes();
    // Without a valid scheme the former keys are kept.
    if (!schemes.length) return;
    // Takes in the templates of all valid schemes, not just of one drawn, because any of them may
    // be chosen by the next request.
    const keys = schemes
      .flatMap((scheme) => this.getValidTemplates(scheme))
      .flatMap((templateId) => this.manager.getAdvKeysByTemplateId(templateId) ?? []);
    this.validAdvKeys = [...new Set(keys)];
  }

  onAdvObjectPreloadStateChanged(advKey: string): void {
    if (this.validAdvKeys.includes(advKey)) this.refreshPreloadState();
  }

  refreshPreloadState(): void {
    const states = this.validAdvKeys.map((advKey) => this.manager.getAdvObjPreloadStateByAdvKey(advKey));
    // The best state wins: one ready advert makes the place ready, otherwise one that is loading
    // makes it loading. With no keys at all it has no advert.
    this.preLoadState = [READY, LOADING].find((state) => states.includes(state)) ?? NOAD;
    this.manager.onAdvSlotPreloadStateChanged(this.advId);
  }
}

function weightIn({ tids, tidWeights }: AdvScheme, templateId: string): number {
  // Ids are compared as text, and the first match counts if an id is listed twice. An id the
  // scheme does not list weighs 0.
  return tidWeights[tids.map(String).indexOf(templateId)] ?? 0;
}
