/*
 * Turns what the game and the SDK tell about starts, play time, payments, adverts and events into
 * flat lists of fields. Most records go through the inherited `_report`, which queues them for
 * batches; online time and hidden adverts are posted at once, and the small reports leave as
 * dispatcher events. Four bus commands, registered in `init`, drive the start record, the online
 * clock and the reset of the cached event filter. The fields carry no names, so their order and
 * the empty places between them are part of each record's format. The advert reports share state
 * through the item: what one of them notes there, later ones send.
 */
import { cConfig } from '../assets/cConfig';
import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import { toRecord, type ZBRecord } from '../utils/values';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBTools } from '../utils/ZBTools';
import { ZBWaitTool } from '../utils/ZBWaitTool';
import { ZBConsts } from '../ZBConsts';
import { sdk } from './sdk';
import { buildActionRecord, ZBStatisCounters } from './statisActions';
import { ZBConfig } from './ZBConfig';
import { ZBStatisUploader } from './ZBStatisUploader';

/** What the statistics read and note down of an advert request. */
export interface ZBStatisAdvItem {
  advGroupId: string;
  advId: string;
  advType: string;
  /**
   * Sent as the type in most advert records; only the total request sends `advType` instead.
   */
  showAdvType: string;
  tag: string;
  /**
   * Written by `reportAdvBranchRequest`, together with `statisSdkAdvId`, and repeated in the
   * records that follow for the same item.
   */
  statisChannelName: string;
  statisSdkAdvId: string;
  statisNativeAdTitle: string;
}

/**
 * Seconds, like `ZBTools.time()`. The lower bound is exclusive and the upper one inclusive:
 * exactly 5 is dropped, 86400 still counts.
 */
const MIN_ONLINE_TIME = 5;
const MAX_ONLINE_TIME = 86400;
/**
 * Counted with the two characters that `getShortUserId` cuts off, so the short id has 20.
 */
const SHORT_ID_SOURCE_LENGTH = 22;

/** Builds the records of everything that is counted, and keeps the clock of the time spent in the game. */
export class ZBStatisManager extends ZBStatisUploader {
  /** what the game reported since the start, for the debug panel */
  readonly counters = new ZBStatisCounters();
  /** event id → parameter id → count */
  readonly pointEventLog = new Map<number, Map<number, number>>();

  /**
   * Also goes into each online time record, which ties the played seconds to the start they belong
   * to.
   */
  private gameStartTimeFormattedStr = '';
  /**
   * Start of the stretch not yet reported, in seconds; null until the game has started or resumed
   * once.
   */
  private gameLastResumeTime: number | null = null;
  private gameStartSourceMsg = '';
  private readonly gameStartDataPreparationFlags = new ZBWaitTool();
  /**
   * Built from the config at the first point event; null means it has to be built again.
   */
  private pointEventCategoryId_2_enabled: Set<string> | null = null;

  /**
   * The base class comes first: it loads the waiting records and the ids that the listeners'
   * reports need. Call it once, since each call adds new listeners and another upload loop.
   */
  override init(): void {
    super.init();
    const bus = ZBEventDispatcher.getInstance();
    bus.addListener(ZBConsts.CMD_SDK_ON_GAME_START, ZBConsts.PRIORITY_NONE, () => this.onCmdSdkOnGameStart());
    bus.addListener(ZBConsts.CMD_SDK_ON_GAME_PAUSE, ZBConsts.PRIORITY_NONE, () => this.onCmdSdkOnGamePause());
    bus.addListener(ZBConsts.CMD_SDK_ON_GAME_RESUME, ZBConsts.PRIORITY_NONE, () => this.onCmdSdkOnGameResume());
    bus.addListener(ZBConsts.CMD_SDK_ON_COP_CHANGED, ZBConsts.PRIORITY_NONE, () => this.onCmdSdkOnCopChanged());
  }

  // ---- game start and online time

  addPreparationFlag(name: string): void {
    this.gameStartDataPreparationFlags.addCondition(name);
  }

  removePreparationFlag(name: string): void {
    this.gameStartDataPreparationFlags.removeCondition(name);
  }

  getPreparationFlags(): string[] {
    return this.gameStartDataPreparationFlags.getConditionMap();
  }

  isReady(): boolean {
    return this.gameStartDataPreparationFlags.ok();
  }

  /**
   * The text is read when the start record is built, so it has to be set before that.
   */
  setGameStartSourceMsg(text: string): void {
    this.gameStartSourceMsg = text;
  }

  /**
   * Start time and clock are taken at once, even when the record itself has to wait for the
   * preparation flags.
   */
  onCmdSdkOnGameStart(): void {
    this.gameStartTimeFormattedStr = now();
    this.gameLastResumeTime = ZBTools.time();
    const report = () => {
      this.reportGameStart();
      // takes along what the last run left behind
      this.tryUploadToServer();
    };
    if (this.isReady()) {
      report();
      return;
    }
    // The config holds milliseconds, the timer counts seconds: 3000 becomes 3.
    const limit = ZBConfig.get('i_game_start_ready_timeout') / 1000;
    // Checks about 60 times a second and reports at the limit even if conditions are still open,
    // so a flag that nobody removes delays the start record but can't hold it back.
    ZBTimer.callLoop(1 / 60, (timer) => {
      if (!this.isReady() && timer.usedTime < limit) return;
      // Stopped before the report, so that the start is recorded once.
      timer.stop();
      report();
    });
  }

  onCmdSdkOnGameResume(): void {
    // Moves the clock forward, which leaves the time spent in the pause uncounted.
    this.gameLastResumeTime = ZBTools.time();
  }

  onCmdSdkOnGamePause(): void {
    if (this.gameLastResumeTime === null) {
      ZBLog.console.warn('ZBStatiManager.onCmdSdkOnGamePause gameLastResumeTime not found! 无法上报在线时间');
      return;
    }
    const time = ZBTools.time() - this.gameLastResumeTime;
    // The clock stays where it is here, so a further pause without a resume between them measures
    // from the same point.
    if (time <= MIN_ONLINE_TIME || time > MAX_ONLINE_TIME) return;
    // A second pause without a resume then counts only the time since this one, and no second is
    // reported twice.
    this.gameLastResumeTime = ZBTools.time();
    // Whole seconds only: 65.8 is reported as 65.
    const seconds = Math.floor(time);
    this.reportOnlineTime(seconds);
    const eventId = ZBConfig.get('s_sdk_miniplay_user_play_game_time_event_id');
    ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_CHANNEL_MEGADATA_POST, [eventId, seconds]);
    // The online time went past the queue; this save is for the records still waiting in memory,
    // in case the page doesn't come back.
    this.saveRecord();
  }

  onCmdSdkOnCopChanged(): void {
    // The open categories may differ under the new config, so the next point event reads them
    // again.
    this.pointEventCategoryId_2_enabled = null;
  }

  // ---- the SDK's own records

  reportGameStart(): void {
    const { channelInfo } = sdk();
    // Sends the noted start time, not the present one, because the record may have waited for the
    // flags.
    this._report(this.getTypeId(ZBConsts.STATIS_TYPE_BASE_INFO), [
      this.gameStartTimeFormattedStr,
      this.channelInfoUuid,
      ...['', '', ''],
      ZBConfig.get('s_game_name'),
      ZBConfig.get('s_sdk_cop_game_id'),
      channelInfo.appName,
      ZBConfig.get('s_sdk_cop_channel_id'),
      copVersion(),
      channelInfo.osVersionMessage,
      'gameStart',
      '',
      sdkVersion(),
      channelInfo.equipmentModel,
      this.gameStartSourceMsg,
      channelInfo.platformVersionMessage,
    ]);
  }

  /**
   * Skips the queue, and with it the list of closed types and the report event that `_report`
   * handles. If the post fails the record is lost.
   */
  reportOnlineTime(seconds: number): void {
    this.uploadToServerRightNow(this.getTypeId(ZBConsts.STATIS_TYPE_ONLINE_TIME), [
      ...this.header(),
      this.gameStartTimeFormattedStr,
      String(seconds),
      copVersion(),
      sdkVersion(),
    ]);
  }

  /**
   * All payment records have this one layout; a bare request leaves name and amount empty so that
   * the result keeps its place.
   */
  reportPayResult(payName = '', amount = '', result = ''): void {
    const fields = [sdk().channelInfo.channelName, payName, amount, result, copVersion(), sdkVersion()];
    this._report(this.getTypeId(ZBConsts.STATIS_TYPE_PAY_INFO), [...this.header(), ...fields]);
  }

  reportPayRequest(): void {
    this.reportPayResult('', '', 'requestPay');
  }

  /** amounts come in hundredths */
  reportPaySuccess(payName: string, cents: number): void {
    this.reportPayResult(payName, yuan(cents), 'success');
  }

  reportPayCancel(payName: string, cents: number): void {
    this.reportPayResult(payName, yuan(cents), 'cancel');
  }

  reportPayFail(payName: string, cents: number): void {
    this.reportPayResult(payName, yuan(cents), 'failed');
  }

  reportCopResult(result: string, reason = ''): void {
    const fields = ['coprequest', result, copVersion(), sdkVersion(), reason, ''];
    this._report(this.getTypeId(ZBConsts.STATIS_TYPE_COP_REQUEST), [...this.header(), ...fields]);
  }

  reportCopSuccess(_replyText: string): void {
    this.reportCopResult('success');
  }

  reportCopFail(reason: string): void {
    // the server's tables know the word in this spelling
    this.reportCopResult('filed', reason);
  }

  /**
   * The caller's fields stand in the middle, so the place of the versions and the channel name
   * depends on how many there are.
   */
  reportUserEvent(fields: unknown[]): void {
    const tail = [copVersion(), sdkVersion(), sdk().channelInfo.channelName];
    this._report(this.getTypeId(ZBConsts.STATIS_TYPE_USER_EVENT), [...this.header(), ...fields, ...tail]);
  }

  reportJumpGame(a: string, b: string, c: string, d: string, targetIconId: string): void {
    // Only listed games are reported, by the part of the icon id before the first underscore: with
    // '12;15' in the config, '12_3' passes and '13_1' doesn't.
    const indexes = String(ZBConfig.get('s_sdk_jump_game_statis_game_indexes') ?? '').split(';');
    if (!indexes.includes(String(targetIconId).split('_')[0])) return;
    this._report(ZBConfig.get('s_sdk_megadata_server_jump_game_type_id'), [a, b, c, d, targetIconId]);
  }

  // ---- adverts

  reportAdvInfo(item: ZBStatisAdvItem, result: string, parts: Partial<AdvRecordParts> = {}): void {
    // Defaults come from the item and `parts` overrides them. A part that is given as undefined
    // also replaces its default and ends up as an empty field.
    const { channelName, advType, reason, title, sdkAdvId, extra }: AdvRecordParts = {
      channelName: item.statisChannelName,
      advType: item.showAdvType,
      reason: '',
      title: item.statisNativeAdTitle,
      sdkAdvId: item.statisSdkAdvId,
      extra: '',
      ...parts,
    };
    // The title is cut to six characters, 'Puzzle Quest' to 'Puzzle'. Everything becomes text here
    // because `uploadToServerRightNow`, unlike `_report`, posts the fields as they are.
    const fields = [
      ...this.header(),
      channelName,
      advType,
      result,
      reason,
      copVersion(),
      sdkVersion(),
      item.advGroupId,
      item.advId,
      item.tag,
      String(title ?? '').slice(0, 6),
      sdkAdvId,
      extra,
    ].map((field) => String(field ?? ''));
    const typeId = this.getTypeId(ZBConsts.STATIS_TYPE_ADV_INFO);
    // A closed advert's record is posted at once, so it can reach the server before queued records
    // of the same advert, and it isn't tried again after a failure.
    if (result === 'hide') this.uploadToServerRightNow(typeId, fields);
    else this._report(typeId, fields);
  }

  reportAdvTotalRequest(item: ZBStatisAdvItem): void {
    // Blanks whatever channel, title and unit id the item still carries from before, as this
    // record counts the request as a whole.
    const parts = { channelName: '', advType: item.advType, title: '', sdkAdvId: '' };
    this.reportAdvInfo(item, 'totalAdvRequest', parts);
  }

  reportAdvBranchRequest(item: ZBStatisAdvItem, channelName: string, sdkAdvId: string): void {
    // Noted on the item first, since `reportAdvInfo` and the later reports read it from there.
    item.statisChannelName = channelName;
    item.statisSdkAdvId = sdkAdvId;
    // The item may still hold the title of an earlier advert; this request has none yet.
    this.reportAdvInfo(item, 'branchAdvRequest', { title: '' });
  }

  reportAdvSuccess(item: ZBStatisAdvItem, nativeTitle: string): void {
    // Kept on the item so that later records, such as clicks and the close, name the same advert.
    item.statisNativeAdTitle = nativeTitle;
    this.reportAdvInfo(item, 'success');
  }

  reportAdvClicked(item: ZBStatisAdvItem): void {
    this.reportAdvInfo(item, 'clicked');
  }

  reportAdvPlayStart(item: ZBStatisAdvItem): void {
    this.reportAdvInfo(item, 'playStart');
  }

  reportAdvPlayCompletion(item: ZBStatisAdvItem): void {
    this.reportAdvInfo(item, 'playCompletion');
  }

  reportAdvLoadAdvRequest(item: ZBStatisAdvItem): void {
    this.reportAdvInfo(item, 'loadAdvRequest');
  }

  reportAdvLoadAdvSuccess(item: ZBStatisAdvItem): void {
    this.reportAdvInfo(item, 'loadAdvSuccess');
  }

  reportAdvLoadAdvFailed(item: ZBStatisAdvItem, reason: string): void {
    this.reportAdvInfo(item, 'loadAdvFailed', { reason });
  }

  reportAdvFail(item: ZBStatisAdvItem, reason: string): void {
    this.reportAdvInfo(item, 'failed', { reason });
  }

  reportAdvClose(item: ZBStatisAdvItem, extra: string): void {
    this.reportAdvInfo(item, 'hide', { extra });
  }

  // ---- the game's events

  /** Point events can be closed by category, which is the event's id in thousands. */
  reportPointEvent(eventId: unknown, paramId: unknown): void {
    const event = toPointId(eventId);
    const param = toPointId(paramId);
    // With '1;3' the events 1000 to 1999 and 3000 to 3999 are open; event 3042 gives category 3.
    // An empty list closes them all, because no number matches an empty text.
    const categories = String(ZBConfig.get('s_sdk_megadata_point_event_open_category_ids') ?? '');
    this.pointEventCategoryId_2_enabled ??= new Set(categories.split(';'));
    // Closed events leave before the log, so `pointEventLog` holds open ones only.
    if (!this.pointEventCategoryId_2_enabled.has(String(Math.floor(event / 1000)))) return;
    const fields = [this.getShortUserId(), ZBConfig.get('s_sdk_cop_channel_id'), event, param];
    this._report(this.getTypeId(ZBConsts.STATIS_TYPE_POINT_EVENT), fields);
    const counts = this.pointEventLog.get(event) ?? new Map<number, number>();
    // `set` returns the inner map, so one line raises the count and stores a map that was just
    // made.
    this.pointEventLog.set(event, counts.set(param, (counts.get(param) ?? 0) + 1));
  }

  /** `eventFields` are the event as the game sent it, without its name. */
  reportUserActionEvent(eventFields: unknown[], typeId: string): void {
    // The part behind the last dash: '20-7' gives '7', and an id without a dash is taken whole.
    const type = typeId.slice(typeId.lastIndexOf('-') + 1);
    const header = [...this.header(), copVersion(), sdkVersion(), sdk().channelInfo.copChannelId];
    // Counted before `_report` decides, so the counters include events whose record is then
    // dropped because the type is closed or statistics are off.
    this.counters.count(type, eventFields);
    this._report(typeId, buildActionRecord(type, header, eventFields));
  }

  // ---- small reports, which take the game's own road

  reportShareSuccess(param?: string): void {
    // The share outcomes use one event name and differ in the first value: 1 for success, 0 for
    // failure, 2 for an app share. A missing parameter is sent as 0.
    this.reportSmall('open_share', [1, param || 0], ['openShare', 'success', param || 0]);
  }

  reportShareFail(param?: string): void {
    this.reportSmall('open_share', [0, param || 0], ['openShare', 'fail', param || 0]);
  }

  reportAppShare(param?: string): void {
    this.reportSmall('open_share', [2, param || 0], ['openShare', 'appShare', param || 0]);
  }

  reportShareClick(param?: string): void {
    this.reportSmall('click_share', [param, ''], ['clickShare', param]);
  }

  reportAddSubcrible(param?: string): void {
    this.reportSmall('add_subscrible', [param, ''], ['addSubscrible', param]);
  }

  reportSubcribleClick(param?: string): void {
    this.reportSmall('click_subscrible', [param, ''], ['clickSubscrible', param]);
  }

  reportOpenCdk(code?: unknown): void {
    this.reportSmall('open_cdk', [code || 0, ''], ['openCdk', code]);
  }

  reportClickMoreGameIcon(kind: string, iconIndex?: string): void {
    // Any kind other than these two counts as a click in the list.
    const name = kind === 'single' || kind === 'reward' ? kind : 'list';
    this.reportMoreGame(`click_more_game_icon_${name}`, [iconIndex ?? '', ''], iconIndex);
  }

  reportClickMoreGameButtonToChannelSystem(): void {
    this.reportMoreGame('click_more_game_channel_system_button', ['', ''], 0);
  }

  reportToufang(a: string, b: string): void {
    postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_COMMON_EVENT, commonEventId('weixin_toufang'), a, b]);
  }

  /**
   * Takes both forms of a report and sends one. The older server gets a single joined text, such
   * as 'openShare_success_0'; a missing part leaves its place empty, as in 'clickShare_'.
   */
  private reportSmall(name: string, values: unknown[], olderParts: unknown[]): void {
    if (isOlderServer()) {
      const parts = olderParts.map((part) => part ?? '').join('_');
      const event = [ZBConsts.STATIS_USER_EVENT_COMMON_EVENT, parts];
      ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_MEGADATA_SERVER, event);
    } else {
      postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_COMMON_EVENT, commonEventId(name), ...values]);
    }
  }

  /**
   * For the older server this becomes a point event, so the category filter applies and a missing
   * icon index is counted as 0.
   */
  private reportMoreGame(name: string, values: unknown[], paramId: unknown): void {
    if (isOlderServer()) this.reportPointEvent(commonEventId(name), paramId);
    else postMegadata([ZBConsts.STATIS_USER_ACTION_EVENT_COMMON_EVENT, commonEventId(name), ...values]);
  }

  // ---- parts of records

  private header(): string[] {
    // The time is that of building the record, not of sending it. In test mode the id is the
    // tester's.
    return [now(), this.channelInfoUuid, ''];
  }

  /** The made-up middle of the player's id, without its first two characters, where the id has that form. */
  private getShortUserId(): string {
    const userId = sdk().channelInfo._sdkUserId;
    // The group is greedy, so underscores inside the middle belong to it. An id of another form,
    // or with a middle of another length, is used whole.
    const middle = /\d+_(.+)_\d+/.exec(userId)?.[1];
    return middle?.length === SHORT_ID_SOURCE_LENGTH ? middle.slice(2) : userId;
  }
}

/**
 * The fields of an advert record that a single report may replace.
 */
interface AdvRecordParts {
  channelName: string;
  advType: string;
  reason: string;
  title: string;
  sdkAdvId: string;
  extra: string;
}

/**
 * `ZBTools.time()` gives seconds, a Date wants milliseconds.
 */
const now = () => ZBTools.formatDate(new Date(ZBTools.time() * 1000), 'yyyy-MM-dd HH:mm:ss');
const copVersion = () => ZBConfig.get('s_sdk_cop_version');
const sdkVersion = () => ZBConfig.get('s_sdk_version');
/**
 * 1234 becomes '12.34'; a missing or NaN amount becomes '0.00'.
 */
const yuan = (cents: number) => ZBTools.format('%.2f', (cents || 0) / 100);
/**
 * Leading digits count, so '12abc' is 12 and 'abc' is 0; the result is held between 0 and 65535,
 * so 70000 becomes 65535.
 */
const toPointId = (value: unknown) => ZBTools.clampf(Number.parseInt(String(value), 10) || 0, 0, 65535);

function commonEventId(name: string): string {
  // The loaded config wins; the built-in table answers for names it doesn't have.
  return toRecord(ZBConfig.get('t_sdk_common_event_ids') as ZBRecord)[name] ?? cConfig.t_sdk_common_event_ids[name];
}

function isOlderServer(): boolean {
  const host = ZBConfig.get('s_sdk_megadata_old_host');
  // The check for a host matters: every address includes an empty text, so without it any server
  // would pass as the older one.
  return !!host && String(ZBConfig.get('s_sdk_megadata_url')).includes(host);
}

function postMegadata(fields: unknown[]): void {
  ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_POST_MEGADATA, fields);
}
