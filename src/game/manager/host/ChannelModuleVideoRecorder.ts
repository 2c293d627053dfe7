/*
 * Runs screen recording as a conversation with the host: a request goes out through `mgrSdk`, and
 * its result comes back later as a message. A confirmed start leads from PRE_RECORD to RECORDING;
 * a confirmed stop leads on to RECORD_FINISH or back to PRE_RECORD, depending on the seconds
 * counted. `onLoad` has to run first, since it starts the one-second loop that counts and
 * registers the listeners for the answers. What a request wants of its answer, such as silence or
 * a restart, waits in static flags until that answer arrives. The player's switch and the daily
 * share count are saved.
 */
import { host } from '../../../engine';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import { mgrRecord } from '../mgrRecord';
import { asRecord } from '../storedData';
import { mgrChannel } from './mgrChannel';
import { mgrSdk } from './mgrSdk';

export enum RECORD_STATUS {
  PRE_RECORD = 1,
  RECORDING = 2,
  /** long enough to be shared */
  RECORD_FINISH = 3,
}

interface RecordAnswer {
  bSuccessful: boolean;
  msg: string;
  action: string;
}

const KEY = 'ChannelModuleVideoRecorder';
/** seconds asked of the host */
const DEFAULT_DURATION = 120;
/** shares a day that count for a reward */
const DAILY_REWARDS = 1;

/** Records the screen on hosts that can, and shares the video. The host's answers drive the state, requests don't. */
export class ChannelModuleVideoRecorder extends Manager {
  private static recordStatus = RECORD_STATUS.PRE_RECORD;
  private static bRecordVideo = false;
  private static bPause = false;
  /** seconds since the host confirmed the start */
  private static lastRecordVideoTime = 0;
  /**
   * Both limits are set anew by each start and stay in force until the next, so the answer to a
   * stop and `canShare` measure by the same minimum.
   */
  private static minRecordTime = 3;
  private static maxRecordTime = 60;
  /**
   * A recording started automatically must last 15 seconds to be kept, one started by hand only 3.
   */
  private static readonly autoTrigger_minRecordTime = 15;
  private static readonly autoTrigger_maxRecordTime = 300;
  private static readonly manual_minRecordTime = 3;
  private static readonly manual_maxRecordTime = 300;
  /** a start was asked for while recording */
  private static bRestartFlag = false;
  /**
   * Set by the last stop request and read when its answer comes: no tip is shown then.
   */
  private static bNotTip = false;
  private static autoStopTimer: Timer | null = null;

  // saved
  private static bEnabledFromSetting = true;
  private static dailyReceivedCount = 0;
  private static lastResetTime = 0;

  static override onLoad(): void {
    super.onLoad();
    Timer.callLoop(1, () => this.onTimerLoop(), true);
    MsgHandler.registerListeners(this, {
      SDK_RECORD_GAME_VIDEO_RESULT: this.onMsgRecordGameVideoResult,
      SDK_SHARE_VIDEO_RESULT: this.onMsgShareVideoResult,
    });
    this.loadRecord();
  }

  static override loadRecord(): void {
    super.loadRecord();
    const stored = asRecord(mgrRecord.getData(KEY));
    // `??` keeps a stored false; with `||` a player who had switched recording off would find it
    // on again.
    this.bEnabledFromSetting = stored.bEnabledFromSetting ?? true;
    this.dailyReceivedCount = stored.dailyReceivedCount || 0;
    this.lastResetTime = stored.lastResetTime || 0;
    // Uses the device's clock, not game time. On a new day the count starts over in memory and
    // reaches the record with the next save.
    if (Tools.isOneDay(this.lastResetTime, Tools.time())) return;
    this.dailyReceivedCount = 0;
    this.lastResetTime = Tools.time();
  }

  static override saveRecord(): void {
    super.saveRecord();
    const { bEnabledFromSetting, dailyReceivedCount, lastResetTime } = this;
    mgrRecord.setData(KEY, { bEnabledFromSetting, dailyReceivedCount, lastResetTime });
  }

  // ---- whether and what

  static isOpenVideoRecord(): boolean {
    return this.isCopOpenVideoRecord();
  }

  static isCopOpenVideoRecord(): boolean {
    // Remote switch and channel must both agree; the player's own setting is added in
    // `isSupportRecord`.
    return mgrSdk.getCopNumberValueByKey('b_record_video') === 1 && mgrChannel._isSupportRecordShare;
  }

  static isSupportRecord(): boolean {
    return this.isCopOpenVideoRecord() && this.bEnabledFromSetting;
  }

  static get userOpenVideoRecord(): boolean {
    return this.bEnabledFromSetting;
  }

  static set userOpenVideoRecord(bOpen: boolean) {
    this.bEnabledFromSetting = bOpen;
    this.saveRecord();
  }

  static getRecordStatus(): RECORD_STATUS {
    return this.recordStatus;
  }

  static isRecording(): boolean {
    return this.bRecordVideo && this.recordStatus === RECORD_STATUS.RECORDING;
  }

  static getLastRecordVideoTime(): number {
    return this.lastRecordVideoTime;
  }

  /**
   * Sharing also needs the player's switch, so a finished video cannot be shared while recording
   * is switched off.
   */
  static canShare(): boolean {
    const bFinished = this.recordStatus === RECORD_STATUS.RECORD_FINISH;
    return this.isSupportRecord() && bFinished && this.lastRecordVideoTime >= this.minRecordTime;
  }

  // ---- requests

  static startRecordGameVideo(seconds = DEFAULT_DURATION, bAuto = false): void {
    if (!this.isSupportRecord()) return;
    // The timer of an earlier recording would otherwise stop the new one too soon.
    this.stopAutoStopTimer();
    this.minRecordTime = bAuto ? this.autoTrigger_minRecordTime : this.manual_minRecordTime;
    this.maxRecordTime = bAuto ? this.autoTrigger_maxRecordTime : this.manual_maxRecordTime;
    // An automatic recording gets no timer and ends through the count in `onTimerLoop`.
    if (!bAuto) this.startAutoStopTimer();
    // A running recording has to end first. Only the stop is sent here; `onStopped` sees the flag
    // and sends the new start.
    if (this.recordStatus === RECORD_STATUS.RECORDING) {
      this.bRestartFlag = true;
      mgrSdk.recordGameVideo('stop');
    } else mgrSdk.recordGameVideo('start', true, seconds);
  }

  /**
   * The status stays RECORDING until the host confirms. Pass false where the player should be told
   * of a recording that is too short or a stop that failed.
   */
  static stopRecordGameVideo(bSilent = true): void {
    if (!this.isSupportRecord()) return;
    this.stopAutoStopTimer();
    this.bNotTip = bSilent;
    mgrSdk.recordGameVideo('stop');
  }

  /** Whoever switches recordings off is neither seen nor heard any longer; the button that stops one has gone, too. */
  static obeyPlayer(): void {
    if (this.recordStatus === RECORD_STATUS.RECORDING && !mgrChannel.getUserOpenVideoRecord()) {
      this.stopRecordGameVideo();
    }
  }

  static pauseRecordGameVideo(): void {
    if (this.isSupportRecord()) mgrSdk.recordGameVideo('pause');
  }

  static resumeRecordGameVideo(): void {
    if (this.isSupportRecord()) mgrSdk.recordGameVideo('resume');
  }

  static shareGameVideo(): void {
    if (this.isSupportRecord()) mgrSdk.shareGameVideo();
  }

  private static startAutoStopTimer(): void {
    this.autoStopTimer = Timer.callLater(this.maxRecordTime, () => this.stopRecordGameVideo());
  }

  private static stopAutoStopTimer(): void {
    this.autoStopTimer?.stop();
    this.autoStopTimer = null;
  }

  /**
   * Pausing clears `bRecordVideo`, so paused seconds are not counted: 100 seconds, a pause of 50
   * and 20 more make 120.
   */
  private static onTimerLoop(): void {
    if (!this.isRecording()) return;
    this.lastRecordVideoTime++;
    // Equality, not "at least", so that a slow answer does not bring a new stop request each
    // second.
    if (this.lastRecordVideoTime === this.maxRecordTime) this.stopRecordGameVideo();
  }

  // ---- answers

  static onMsgRecordGameVideoResult({ bSuccessful, msg, action }: RecordAnswer): void {
    if (!bSuccessful) this.onRecordFailed(msg, action);
    else if (action === 'start') this.onStarted();
    else if (action === 'pause' || action === 'resume') {
      this.bPause = action === 'pause';
      this.bRecordVideo = !this.bPause;
    } else if (action === 'stop') this.onStopped();
    else host.warn('ChannelModuleVideoRecorder.onMsgRecordGameVideoResult unknown action:', action);
  }

  private static onStarted(): void {
    this.lastRecordVideoTime = 0;
    this.bPause = false;
    this.bRecordVideo = true;
    this.setRecordStatus(RECORD_STATUS.RECORDING);
    // The player may have switched recordings off between request and answer. This must follow the
    // change of status, because `obeyPlayer` acts only while RECORDING.
    this.obeyPlayer();
  }

  private static onStopped(): void {
    this.bRecordVideo = false;
    host.log('录制的时间：', this.lastRecordVideoTime);
    // Comes before the check of the length: a recording cut short by a restart is dropped without
    // a tip.
    if (this.bRestartFlag) {
      this.bRestartFlag = false;
      this.setRecordStatus(RECORD_STATUS.PRE_RECORD);
      mgrSdk.recordGameVideo('start');
    } else if (this.lastRecordVideoTime < this.minRecordTime) {
      if (!this.bNotTip) mgrTip.showMsgTip('录屏时间不足，请重新录制！');
      this.setRecordStatus(RECORD_STATUS.PRE_RECORD);
    } else this.setRecordStatus(RECORD_STATUS.RECORD_FINISH);
  }

  private static onRecordFailed(msg: string, action: string): void {
    this.bRecordVideo = false;
    // the next stop is an ordinary one
    this.bRestartFlag = false;
    if (action === 'stop' && !this.bNotTip) mgrTip.showMsgTip(msg);
    host.log('录制视频操作失败：', msg);
    this.setRecordStatus(RECORD_STATUS.PRE_RECORD);
  }

  static onMsgShareVideoResult({ bSuccessful }: { bSuccessful: boolean }): void {
    mgrTip.showMsgTip(bSuccessful ? '录屏分享成功' : '录屏分享失败');
    // Whether the sharing worked or not, the video is given up: `canShare` is false until another
    // recording has finished.
    this.setRecordStatus(RECORD_STATUS.PRE_RECORD);
    // With a limit of 1, the day's first success raises the count from 0 to 1 and saves it; later
    // ones return here.
    if (!bSuccessful || this.dailyReceivedCount >= DAILY_REWARDS) return;
    this.dailyReceivedCount++;
    this.saveRecord();
  }

  /**
   * The new status is stored before the message goes out, so listeners that ask for it get the new
   * one. Setting the same status again is logged but sends no message.
   */
  static setRecordStatus(status: RECORD_STATUS): void {
    const originStatus = this.recordStatus;
    this.recordStatus = status;
    host.log('ChannelModuleVideoRecorder.status', originStatus, status);
    if (status !== originStatus) MsgHandler.sendMsg('VIDEO_RECORDER_STATUS_CHANGED', { status, originStatus });
  }
}
