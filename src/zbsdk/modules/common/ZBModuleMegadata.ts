/*
 * Takes the game's statistics commands, acknowledges them and passes their fields to the
 * statistics manager. Two commands lead in: the newer one looks its type up in `RECORD_TYPES` and
 * may also tell the channel, the older one reports user events. Both share the map of level
 * clocks, which a level start fills and a level end empties. Pause and resume work on whatever
 * levels are still open in it.
 */
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBModuleBase } from '../../core/ZBModuleBase';
import type { ZBEvent } from '../../events/ZBEvent';
import { ZBEventDispatcher } from '../../events/ZBEventDispatcher';
import { toRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';

/**
 * Maps the action at the head of a posted list to its record type. An action that is not listed
 * here is acknowledged but not reported.
 */
const RECORD_TYPES: Record<string, string> = {
  [ZBConsts.STATIS_USER_ACTION_EVENT_LEVEL_START]: ZBConsts.STATIS_TYPE_LEVEL_START_EVENT,
  [ZBConsts.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE]: ZBConsts.STATIS_TYPE_LEVEL_COMPLETE_EVENT,
  [ZBConsts.STATIS_USER_ACTION_EVENT_COIN_CHANGE]: ZBConsts.STATIS_TYPE_COIN_CHANGE_EVENT,
  [ZBConsts.STATIS_USER_ACTION_EVENT_ITEM_BUY]: ZBConsts.STATIS_TYPE_ITEM_BUY,
  [ZBConsts.STATIS_USER_ACTION_EVENT_BUY_ACTION]: ZBConsts.STATIS_TYPE_BUY_ACTION,
  [ZBConsts.STATIS_USER_ACTION_EVENT_COMMON_EVENT]: ZBConsts.STATIS_TYPE_COMMON_EVENT,
  [ZBConsts.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT]: ZBConsts.STATIS_TYPE_VIDEO_POINT_EVENT,
};
/**
 * In seconds, like the level clocks.
 */
const MAX_PLAY_TIME = 10000;

/** Turns the game's statistics lists into records, and times its levels between their start and their end. */
export class ZBModuleMegadata extends ZBModuleBase {
  /** level → when its clock started, in seconds; an object, because its key order is the order of the reports */
  private gameLevelStartMsgList: Record<string, number> = toRecord(null);

  constructor() {
    super('ZBModuleMegadata');
  }

  override init(): void {
    super.init();
    this.listen(ZBConsts.CMD_MEGADATA_SERVER, 1, this.onCmdMegadataServer);
    this.listen(ZBConsts.CMD_POST_MEGADATA, 1, this.onCmdPostMegadata);
    this.listen(ZBConsts.CMD_SDK_ON_GAME_RESUME, ZBConsts.PRIORITY_NONE, this.onCmdSdkOnGameResume);
    this.listen(ZBConsts.CMD_SDK_ON_GAME_PAUSE, ZBConsts.PRIORITY_NONE, this.onCmdSdkOnGamePause);
  }

  onCmdPostMegadata(event: ZBEvent): void {
    event.stopImmediatePropagation();
    // The answer goes out before the list is examined, so it only says that a filled list arrived,
    // not that its action is known.
    this.answer(ZBConsts.CMD_POST_MEGADATA_RESULT, event.data);
    if (!Array.isArray(event.data)) return;
    const [action, ...fields] = ZBTools.clone(event.data);
    // A plain object also has inherited names such as constructor; `hasOwn` keeps those from
    // passing as actions.
    const type = Object.hasOwn(RECORD_TYPES, action) ? RECORD_TYPES[action] : null;
    if (!type) return;
    if (action === ZBConsts.STATIS_USER_ACTION_EVENT_LEVEL_START) {
      this.startLevel(fields[0]);
    } else if (action === ZBConsts.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE) {
      const level = fields[0];
      // The play time becomes the last field of the record. The channel gets only the action and
      // the level.
      fields.push(this.endLevel(level));
      postToChannel([action, level]);
    } else if (action === ZBConsts.STATIS_USER_ACTION_EVENT_COMMON_EVENT) {
      postToChannel(fields);
    } else if (action === ZBConsts.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT) {
      postToChannel(['videoPointShow', fields[0]]);
    }
    this.report(fields, type);
  }

  /** the older form of the command; today's server has no use for it */
  onCmdMegadataServer(event: ZBEvent): void {
    event.stopImmediatePropagation();
    this.answer(ZBConsts.CMD_MEGADATA_SERVER_RESULT, event.data);
    const { statisManager } = sdk();
    const marker = String(ZBConfig.get('s_sdk_megadata_v7_host') ?? '');
    if (statisManager.getUploadUrl().toLowerCase().includes(marker.toLowerCase())) {
      ZBLog.console.warn('应用确定使用v7版本统计，/c/megadataServer接口数据不再进行上报');
      return;
    }
    // A level's end pushes its play time onto this list, so a clone is used rather than the game's
    // own data.
    const fields = Array.isArray(event.data) ? ZBTools.clone(event.data) : [];
    const [action, first, second] = fields;
    if (action === ZBConsts.STATIS_USER_EVENT_POINT_EVENT) {
      statisManager.reportPointEvent(first, second);
      return;
    }
    // Neither line returns: after the clock is started or read, the event itself is still reported
    // below.
    if (action === ZBConsts.STATIS_USER_EVENT_GAME_LEVEL_START) this.startLevel(first);
    if (action === ZBConsts.STATIS_USER_EVENT_GAME_LEVEL_COMPLETE) fields.push(this.endLevel(first));
    statisManager.reportUserEvent(fields);
  }

  /** Whoever leaves the game may not come back, so every open level reports what it has. */
  onCmdSdkOnGamePause(): void {
    for (const level of Object.keys(this.gameLevelStartMsgList)) {
      // The play time is last here too, as in the record of a finished level. The level stays in
      // the map, so it can go on after a resume.
      const fields = [level, '2', 'pause', '0', '0', '0', '0', '0', '0', this.playTime(level)];
      this.report(fields, ZBConsts.STATIS_TYPE_LEVEL_COMPLETE_EVENT);
    }
  }

  onCmdSdkOnGameResume(): void {
    // Restarting the clocks leaves out the time away and the span that the pause has already
    // reported. A level's later end therefore counts from the last resume.
    for (const level of Object.keys(this.gameLevelStartMsgList)) this.startLevel(level);
  }

  private answer(cmd: string, data: unknown): void {
    const bTaken = Array.isArray(data) && data.length > 0;
    sdk().response(cmd, bTaken ? { code: 1, message: '上报成功' } : { code: 0, message: '数据异常' });
  }

  private report(fields: unknown[], type: string): void {
    sdk().statisManager.reportUserActionEvent(fields, sdk().statisManager.getTypeId(type));
  }

  private startLevel(level: unknown): void {
    // Starting a level that is already open restarts its clock.
    this.gameLevelStartMsgList[String(level)] = ZBTools.time();
  }

  private endLevel(level: unknown): string {
    // The time must be read before the entry is deleted, or it would be 0.
    const time = this.playTime(String(level));
    delete this.gameLevelStartMsgList[String(level)];
    return time;
  }

  /** Whole seconds; a clock that was set back or left running counts as nothing. */
  private playTime(level: string): string {
    // An unknown level gives NaN, which fails both comparisons and ends as 0. A start at 100 and
    // an end at 165.7 give 65; 10000.5 seconds give 0.
    const time = ZBTools.time() - (this.gameLevelStartMsgList[level] ?? Number.NaN);
    return String(time >= 0 && time <= MAX_PLAY_TIME ? Math.floor(time) : 0);
  }
}

function postToChannel(data: unknown[]): void {
  ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_CHANNEL_MEGADATA_POST, data);
}
