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
  /** age of the copy that the player has given up for this record */
  private static refusedAge = 0;

  /** ages of the copies that this session has read or sent: these may be replaced */
  private static readonly seenAges = new Set<number>();
  /** the upload that waits until the copy in the cloud has been looked at */
  private static waiting: UploadData | null = null;
  /** another record, which the player has still to choose or to give up */
  private static offered: StoredRecord | null = null;
  /** until the hub is there, no other record can take the place of this one */
  static bStarting = false;

  static init(): void {
    this.readRecord();
    this.forgetCopies();
    publish('mgrRecord', this);
    MsgHandler.registerListeners(this, {
      MSG_SDK_COVER_LOCAL_STORAGE: this.onSdkCoverLocalStorage,
      MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT: this.onCopyAnswer,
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
    this.refusedAge = toNumber(stored.refusedAge);
  }

  private static setRecordCloudStorage(): void {
    const { lastUploadState, lastUploadCloudTime, lastUploadAge, refusedAge } = this;
    this.setData(UPLOAD_KEY, { lastUploadState, lastUploadCloudTime, lastUploadAge, refusedAge });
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
        const cloud = parseOwnRecord(text);
        const later = this.getTimeLaterRecord(cloud, this.record);
        // of the life on this device nothing else may be left: the hub asks
        if (later === cloud && this.isForeign(cloud) && hasBegun(this.record)) this.offered = cloud;
        else this.record = later;
        if (!this.isForeign(cloud)) this.seenAges.add(ageOf(cloud));
      } catch {
        mgrSdk.statisCommonEvent(99998, '2');
      }
    }
    then();
  }

  /** The record that lies further on; the local one wins a tie, and what the player has given up for it. */
  static getTimeLaterRecord(cloud: StoredRecord, local: StoredRecord): StoredRecord {
    const bLater = isLater(progressOf(cloud), progressOf(local));
    return bLater && !isRestarted(local, cloud) && !isRefused(local, cloud) ? cloud : local;
  }

  // ---- uploads

  /** returns whether an answer will come */
  static automaticUpload(bMoringTip = false): boolean {
    if (!mgrSdk.isSupportCloudStorage() || !mgrSdk.bUserIsLogin) return false;
    return this.upload({ bManual: false, bMoringTip });
  }

  static manualUpload(): void {
    if (!this.isCanManualUpload()) return;
    if (this.checkIfOutSize()) {
      mgrTip.showMsgTip('当前存档过大,上传云存档失败!');
      this.noteFailedUpload('存档过大提交失败');
      return;
    }
    // the line may take its time
    mgrTip.showMsgTip('上传云存档中...');
    if (!this.upload({ bManual: true })) this.onManualUploadFailed('');
  }

  /** The copy in the cloud may be all that is left of a life, so it is looked at before it is replaced. */
  private static upload(data: UploadData): boolean {
    if (!this.forceRecord()) return false;
    this.waiting = { ...this.waiting, ...data, bManual: data.bManual || this.waiting?.bManual === true };
    mgrSdk.requestGetCloudStorage();
    return true;
  }

  private static onCopyAnswer({ bSuccess, storage }: { bSuccess: boolean; storage: string }): void {
    const { waiting } = this;
    if (!waiting) return;
    this.waiting = null;
    const copy = bSuccess ? readCopy(storage) : null;
    if (copy && !this.mayReplace(copy)) this.offered = copy;
    // whoever asks for it by hand replaces what can't be read, too
    const bManual = waiting.bManual && !this.offered;
    if ((bManual || (copy && !this.offered)) && this.send(waiting)) return;
    const userData = JSON.stringify({ ...waiting, bManual });
    MsgHandler.sendMsg('MSG_SDK_SET_USER_CLOUD_STORAGE_REAULT', { bSuccess: false, userData });
  }

  private static mayReplace(copy: StoredRecord): boolean {
    if (this.seenAges.has(ageOf(copy))) return true;
    return !this.isForeign(copy) && this.getTimeLaterRecord(copy, this.record) !== copy;
  }

  /** whether it is of another life, which the player hasn't given up for this one */
  private static isForeign(copy: StoredRecord): boolean {
    return isOtherLife(this.record, copy) && hasBegun(copy) && !isRefused(this.record, copy);
  }

  private static send(data: UploadData): boolean {
    // noted first, so that the uploaded text holds it
    if (data.bManual) this.setLastUploadState(UPLOAD_STATE.success);
    const text = this.forceRecord();
    if (!text) return false;
    this.seenAges.add(ageOf(this.record));
    this.sendCloudRecord(text, true, data);
    return true;
  }

  private static forgetCopies(): void {
    this.seenAges.clear();
    this.waiting = null;
    this.offered = null;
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
    if (answer.bSuccessful) this.forgetCopies();
  }

  // ---- a copy offered while the game runs

  static onSdkCoverLocalStorage({ data }: { data: string }): void {
    try {
      this.offered = parseStoredRecord(data);
    } catch (error) {
      this.onCoverFailed(error);
      return;
    }
    if (!this.bStarting && !mgrDirector.isWarping()) this.offerCopy();
  }

  /** whether the player has still to choose between two records */
  static isCopyOffered(): boolean {
    return this.offered !== null;
  }

  /** A change of scene may take the question away: it is asked until there is an answer. */
  static offerCopy(): boolean {
    const cloudData = this.offered;
    if (!cloudData) return false;
    mgrDirector.openDialog('vCloudStorageSelectDialog', {
      cloudData,
      localData: this.record,
      fOnSelectCloud: () => this.selectCloudRecord(cloudData),
      fOnSelectLocal: () => this.selectLocalRecord(cloudData),
    });
    return true;
  }

  private static selectLocalRecord(cloudData: StoredRecord): void {
    this.offered = null;
    this.seenAges.add(ageOf(cloudData));
    // should the upload fail, the next start must not bring back what was given up
    this.refusedAge = ageOf(cloudData);
    this.setRecordCloudStorage();
    this.upload({ bManual: false });
    mgrTip.showMsgTip('选择本地存档');
  }

  private static selectCloudRecord(cloudData: StoredRecord): void {
    const before = this.record;
    this.offered = null;
    try {
      this.cover(cloudData);
    } catch (error) {
      this.cover(before);
      this.onCoverFailed(error);
      return;
    }
    this.seenAges.add(ageOf(cloudData));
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

/** nothing for a text that can't be read, a record without anything where there is no copy yet */
function readCopy(text: string): StoredRecord | null {
  try {
    return text ? parseOwnRecord(text) : {};
  } catch (error) {
    host.warn('the copy in the cloud could not be read:', error);
    return null;
  }
}

/** how many changes a record has seen */
const ageOf = (record: StoredRecord) => toNumber(record.__age__);

/** [day, time] of a record; one without a day record lies before all others */
function progressOf(record: StoredRecord): number[] {
  const day = asRecord(record.mgrGameTimer).curRecord;
  return isRecord(day) ? [Number(day.day) || 0, Number(day.time) || 0] : [-1, 0];
}

/** whether there is a life to lose; where its day is gone, the morning of it may be left */
function hasBegun({ mgrGameTimer }: StoredRecord): boolean {
  const { curRecord, dayStartRecord } = asRecord(mgrGameTimer);
  return [curRecord, dayStartRecord].map(asRecord).some(({ day, time }) => toNumber(day) > 0 || toNumber(time) > 0);
}

/**
 * Whether the player has begun the day or the game anew since the copy was made. Then the copy lies further on, but
 * would bring back what was given up. One that has seen more changes than the record was played on elsewhere.
 */
function isRestarted(record: StoredRecord, copy: StoredRecord): boolean {
  const begun = asRecord(record.player).beginGameTime;
  if (!begun || begun !== asRecord(copy.player).beginGameTime) return false;
  if (ageOf(copy) > ageOf(record)) return false;
  const [now, before] = [record, copy].map(({ mgrGameTimer }) => {
    const { gameRestartCount, day, gameRestartTodayCount } = asRecord(asRecord(mgrGameTimer).curRecord);
    return [gameRestartCount, day, gameRestartTodayCount].map((count) => Number(count) || 0);
  });
  return isLater(now, before);
}

/** Whether the player has kept the record instead of this very copy. */
function isRefused(record: StoredRecord, copy: StoredRecord): boolean {
  const { refusedAge } = asRecord(record[UPLOAD_KEY]);
  return !!refusedAge && refusedAge === ageOf(copy);
}

function isOtherLife(record: StoredRecord, copy: StoredRecord): boolean {
  const [begun, other] = [record, copy].map(({ player }) => asRecord(player).beginGameTime);
  return !!other && other !== begun;
}

/** the first difference decides */
function isLater(a: number[], b: number[]): boolean {
  const at = a.findIndex((value, i) => value !== b[i]);
  return at >= 0 && a[at] > b[at];
}
