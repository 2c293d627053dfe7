import { cfg } from '../../cfg';
import { host } from '../../engine';
import { publish } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { parseRecord } from '../../zbsdk/utils/values';
import { mgrSdk } from './host/mgrSdk';
import { LocalRecord } from './LocalRecord';
import { writeRecordText } from './recordText';
import { asRecord, isRecord, parseOwnRecord, parseStoredRecord, type StoredRecord, toNumber } from './storedData';

/** `success` means that a manual upload was sent and no failure has come back. */
export enum UPLOAD_STATE {
  none = 0,
  success = 1,
  fail = 2,
}

interface UploadData {
  bManual: boolean;
  bMoringTip?: boolean;
}

const UPLOAD_KEY = 'cloudRecord_v2';
const SIZE_LIMIT = 60 * 1024;
const UPLOAD_WAITS = { [UPLOAD_STATE.none]: 0, [UPLOAD_STATE.success]: 300, [UPLOAD_STATE.fail]: 10 };

/** The saved record and its copy in the host's cloud. */
export class mgrRecord extends LocalRecord {
  /** filled in by `connectManagers`, for the clock stands above the record */
  static reloadDay: () => void;

  private static lastUploadState = UPLOAD_STATE.none;
  /** seconds, device clock */
  private static lastUploadCloudTime = 0;
  /** age of the record at the last failed manual upload: one report is enough for an unchanged record */
  private static lastUploadAge = 0;

  static init(): void {
    this.readRecord();
    publish('mgrRecord', this);
    MsgHandler.registerListeners(this, {
      MSG_SDK_COVER_LOCAL_STORAGE: this.onSdkCoverLocalStorage,
      MSG_SDK_SET_USER_CLOUD_STORAGE_REAULT: this.setUserCloudStorageResult,
      MSG_SDK_USER_LOGIN_RESULT: this.onMsgSdkUserLoginResult,
    });
    this.loadRecordCloudStorage();
  }

  static loadRecordCloudStorage(): void {
    const stored = asRecord(this.getData(UPLOAD_KEY));
    this.lastUploadState = toNumber(stored.lastUploadState);
    this.lastUploadCloudTime = toNumber(stored.lastUploadCloudTime);
    this.lastUploadAge = toNumber(stored.lastUploadAge);
  }

  private static setRecordCloudStorage(): void {
    const { lastUploadState, lastUploadCloudTime, lastUploadAge } = this;
    this.setData(UPLOAD_KEY, { lastUploadState, lastUploadCloudTime, lastUploadAge });
  }

  static setLastUploadState(state: UPLOAD_STATE): void {
    this.lastUploadState = state;
    this.lastUploadCloudTime = Tools.time();
    this.setRecordCloudStorage();
    if (state === UPLOAD_STATE.fail) this._requestFlush();
  }

  static setLastUploadAge(): void {
    this.lastUploadAge = this.getData('__age__') || 0;
  }

  static getUploadCd(): number {
    return UPLOAD_WAITS[this.lastUploadState] ?? 0;
  }

  // ---- start-up: the fetched copy against the local record

  static receiveCloudRecord(text: string, then: () => void): void {
    if (text) {
      try {
        this.record = this.getTimeLaterRecord(parseOwnRecord(text), this.record);
      } catch {
        mgrSdk.statisCommonEvent(99998, '2');
      }
    }
    then();
  }

  /** The record that lies further on; the local one wins a tie, and what it was before a restart. */
  static getTimeLaterRecord(cloud: StoredRecord, local: StoredRecord): StoredRecord {
    return isLater(progressOf(cloud), progressOf(local)) && !isRestarted(local, cloud) ? cloud : local;
  }

  // ---- uploads

  /** returns whether the record was sent */
  static automaticUpload(bMoringTip = false): boolean {
    if (!mgrSdk.isSupportCloudStorage() || !mgrSdk.bUserIsLogin) return false;
    const text = this.forceRecord();
    if (text) this.sendCloudRecord(text, true, { bManual: false, bMoringTip });
    return !!text;
  }

  static manualUpload(): void {
    if (!this.isCanManualUpload()) return;
    if (this.checkIfOutSize()) {
      mgrTip.showMsgTip('当前存档过大,上传云存档失败!');
      this.noteFailedUpload('存档过大提交失败');
      return;
    }
    // noted first, so that the uploaded text holds it
    this.setLastUploadState(UPLOAD_STATE.success);
    const text = this.forceRecord();
    if (text) this.sendCloudRecord(text, true, { bManual: true });
    else this.onManualUploadFailed('');
  }

  static isCanManualUpload(): boolean {
    if (mgrSdk.isSupportCloudStorage() && !mgrSdk.bUserIsLogin) {
      mgrSdk.offerLogin();
      return false;
    }
    const wait = this.getUploadCd() - Tools.secondsSince(this.lastUploadCloudTime);
    if (wait < 0) return true;
    if (this.lastUploadState === UPLOAD_STATE.success) {
      const minutes = Math.ceil(wait / 60);
      mgrTip.showMsgTip(`上传成功后需等待5分钟才可再次提交云存档,还需等待${minutes}分钟,等会儿再试试吧!`);
    } else mgrTip.showMsgTip(`上传失败后需稍等片刻才可再次提交云存档,还需等待${Math.ceil(wait)}秒`);
    return false;
  }

  static checkIfOutSize(): boolean {
    const size = Tools.compress(JSON.stringify(this.record)).length;
    host.log('当前压缩后存档大小', size / 1024);
    return size >= SIZE_LIMIT;
  }

  static sendCloudRecord(text: string, bImmediately: boolean, userData: UploadData): void {
    try {
      mgrSdk.requestSetCloudStorage(text, bImmediately ? '1' : '0', userData);
    } catch (error) {
      host.error('the record could not be handed to the cloud:', error);
      mgrSdk.statisCommonEvent(99998, '3');
      // no answer will come, and the player waits for one
      if (userData.bManual) this.onManualUploadFailed('');
    }
  }

  static setUserCloudStorageResult(answer: { bSuccess: boolean; userData?: string; msg?: string }): void {
    if (parseRecord(answer.userData).bManual !== true) return;
    if (answer.bSuccess) mgrTip.showMsgTip('上传云存档成功!');
    else this.onManualUploadFailed(answer.msg ?? '');
  }

  private static onManualUploadFailed(message: string): void {
    mgrTip.showMsgTip('上传云存档失败!');
    this.noteFailedUpload(`sdk返回失败消息原因:${message}`);
  }

  private static noteFailedUpload(reason: string): void {
    const reported = this.getData('__age__') === this.lastUploadAge;
    this.setLastUploadState(UPLOAD_STATE.fail);
    if (!reported) {
      const version = cfg.get_time_version_db(1)?.time ?? '';
      mgrSdk.statisCommonEvent(99999, '', '', `${version}玩家主动上传存档`, reason, this.getDayText());
    }
    this.setLastUploadAge();
  }

  static onMsgSdkUserLoginResult(answer: { bSuccessful: boolean }): void {
    mgrTip.showMsgTip(answer.bSuccessful ? '登录成功' : '登录失败');
  }

  // ---- a copy offered while the game runs

  static onSdkCoverLocalStorage({ data }: { data: string }): void {
    let cloudData: StoredRecord;
    try {
      cloudData = parseStoredRecord(data);
    } catch (error) {
      this.onCoverFailed(error);
      return;
    }
    mgrDirector.openDialog('vCloudStorageSelectDialog', {
      cloudData,
      localData: this.record,
      fOnSelectCloud: () => this.selectCloudRecord(cloudData),
      fOnSelectLocal: () => {
        const text = this.forceRecord();
        if (text) this.sendCloudRecord(text, true, { bManual: false });
        mgrTip.showMsgTip('选择本地存档');
      },
    });
  }

  private static selectCloudRecord(cloudData: StoredRecord): void {
    const before = this.record;
    try {
      this.cover(cloudData);
    } catch (error) {
      this.cover(before);
      this.onCoverFailed(error);
      return;
    }
    mgrDirector.warpSceneWithEffect('vGameScene');
    mgrTip.showMsgTip('选择服务器存档');
  }

  /** Every manager takes up its part of the other record, else it would write the old one back over it. */
  private static cover(record: StoredRecord): void {
    this.record = record;
    MsgHandler.sendMsg('MSG_RECORD_RESET');
    this.reloadDay();
  }

  /** A tester begins from nothing; the copy elsewhere would bring the old life back. */
  static cleanUpArchive(): void {
    this.cover({ __age__: 0 });
    this.forgetDamaged();
    this.forceRecord();
    if (mgrSdk.isSupportCloudStorage()) this.sendCloudRecord(JSON.stringify(this.record), true, { bManual: false });
    mgrDirector.enterScene('vHubScene');
    mgrTip.showMsgTip('游戏存档已清理');
  }

  private static onCoverFailed(error: unknown): void {
    host.error('---》》》覆盖本地存档失败 ', error);
    mgrTip.showMsgTip('覆盖本地存档失败');
  }

  /** the day that is being played, as text */
  static getDayText(): string {
    return writeRecordText(asRecord(this.getWholeDay()).curRecord);
  }
}

/** [day, time] of a record; one without a day record lies before all others */
function progressOf(record: StoredRecord): number[] {
  const day = asRecord(record.mgrGameTimer).curRecord;
  return isRecord(day) ? [Number(day.day) || 0, Number(day.time) || 0] : [-1, 0];
}

/**
 * Whether the player has begun the day or the game anew since the copy was made. Then the copy lies further on, but
 * would bring back what was given up.
 */
function isRestarted(record: StoredRecord, copy: StoredRecord): boolean {
  const begun = asRecord(record.player).beginGameTime;
  if (!begun || begun !== asRecord(copy.player).beginGameTime) return false;
  const [now, before] = [record, copy].map(({ mgrGameTimer }) => {
    const { gameRestartCount, day, gameRestartTodayCount } = asRecord(asRecord(mgrGameTimer).curRecord);
    return [gameRestartCount, day, gameRestartTodayCount].map((count) => Number(count) || 0);
  });
  return isLater(now, before);
}

/** the first difference decides */
function isLater(a: number[], b: number[]): boolean {
  const at = a.findIndex((value, i) => value !== b[i]);
  return at >= 0 && a[at] > b[at];
}
