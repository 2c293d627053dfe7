import { ZBEventDispatcher } from '../events/ZBEventDispatcher';
import { parseRecord } from '../utils/values';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { ZBTools } from '../utils/ZBTools';
import { ZBConsts } from '../ZBConsts';
import { sdk } from './sdk';
import { ZBConfig } from './ZBConfig';
import { ZBStorageManager } from './ZBStorageManager';

export interface ZBStatisItem {
  typeid: string;
  updata: string[];
}

const BATCH = ZBConsts.STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT;
/** The records share the browser's storage with the save, so a long time without network must not let them fill it. */
const MAX_WAITING = 2000;
const MAX_STORED_CHARACTERS = 300_000;
/** In milliseconds: a server that is only slow has the records already and must not get them again. */
const PATIENCE = 60_000;
/** answers that won't change: the records are wrong, not the moment */
const REFUSED = /^HTTP 4(?!08|29)/;

/** Keeps statistics records until the server has them: in order, across restarts, one batch at a time. */
export class ZBStatisUploader {
  cacheItems: ZBStatisItem[] = [];
  /** first part of all type ids */
  megadataId = '';
  /** the player's id in the records */
  channelInfoUuid = '';
  /** 1 while a tester sends to the test address */
  postMegadataTestMode = 0;
  postMegadataTestUserId: string | null | undefined;
  private bUploading = false;
  /** the last batch came back: only the timer tries again */
  private bServerDown = false;

  init(): void {
    this.channelInfoUuid = sdk().channelInfo.uuid;
    this.megadataId = ZBConfig.get('s_sdk_megadata_server_type_id');
    this.loadRecord();
    ZBTimer.callLoop(ZBConfig.get('i_sdk_megadata_upload_span') / 1000, () => this.onTimerLoop());
  }

  onTimerLoop(): void {
    if (this.cacheItems.length > 0) this.tryUploadToServer();
  }

  loadRecord(): void {
    const record = parseRecord(ZBStorageManager.getInstance().getStorage(this._getRecordKey()));
    // a damaged item would have its whole batch refused, again and again
    this.cacheItems = ZBTools.toArray<ZBStatisItem>(record.cacheItems).filter((item) => Array.isArray(item?.updata));
    this.postMegadataTestUserId = record.postMegadataTestUserId;
    this.setPostMegadataMode(record.postMegadataTestMode ?? 0);
  }

  saveRecord(): void {
    this.dropOldest();
    const { cacheItems, postMegadataTestUserId, postMegadataTestMode } = this;
    const record = JSON.stringify({ cacheItems, postMegadataTestUserId, postMegadataTestMode });
    ZBStorageManager.getInstance().setStorage(this._getRecordKey(), record);
  }

  _getRecordKey(): string {
    return ZBTools.format('ZBStatisManager_record_%d', ZBConfig.get('s_sdk_megadata_game_id'));
  }

  setPostMegadataMode(mode: number): void {
    this.postMegadataTestMode = mode;
    this.saveRecord();
    const panels = sdk().moduleCheckerManager;
    if (mode) {
      this.channelInfoUuid = this.postMegadataTestUserId ?? '';
      const line = `数据上传已开启测试模式\n测试用户id:${this.postMegadataTestUserId}`;
      panels.addDebugInfo('postMegadataTestModeInfo', line);
    } else {
      this.channelInfoUuid = sdk().channelInfo.uuid;
      panels.removeDebugInfo('postMegadataTestModeInfo');
    }
  }

  getPostMegadataMode(): number {
    return this.postMegadataTestMode;
  }

  /** the address that records go to now */
  getUploadUrl(): string {
    return ZBConfig.get(this.postMegadataTestMode ? 's_sdk_megadata_test_url' : 's_sdk_megadata_url') ?? '';
  }

  getTypeId(type: string): string {
    return `${this.megadataId}-${type}`;
  }

  /** Puts a record behind the waiting ones. */
  _report(typeId: string, fields: unknown[]): void {
    const closed = String(ZBConfig.get('s_sdk_megadata_close_table_type_ids') ?? '').split(';');
    if (closed.some((type) => this.getTypeId(type) === typeId)) return;
    const parameter = { typeid: typeId, updata: fields };
    ZBEventDispatcher.getInstance().dispatch(ZBConsts.CMD_SDK_ON_REPORT_ZBSDK_EVENT, { parameter });
    if (!this.isOn()) {
      ZBLog.console.log('ZBStatisManager._report !i_sdk_megadata_mode 关闭统计功能');
      return;
    }
    if (fields.length === 0) return;
    const updata = fields.map((field) => (field === null || field === undefined ? '' : String(field)));
    this.cacheItems.push({ typeid: this.wireTypeId(typeId), updata });
    this.dropOldest(false);
    if (this.cacheItems.length >= BATCH && !this.bServerDown) this.tryUploadToServer();
  }

  tryUploadToServer(): void {
    if (this.bUploading || this.cacheItems.length === 0) return;
    this.bUploading = true;
    const batch = this.cacheItems.splice(0, BATCH);
    this.saveRecord();
    this.post(batch, true, (problem) => {
      const bRefused = REFUSED.test(problem);
      if (bRefused) ZBLog.console.warn('ZBStatisManager: the server refuses these records:', problem, batch);
      this.bServerDown = problem !== '' && !bRefused;
      if (this.bServerDown) {
        this.cacheItems.unshift(...batch);
        this.saveRecord();
      }
      this.bUploading = false;
    });
  }

  /** For records that can't wait: the page may be about to close. A failed one is lost. */
  uploadToServerRightNow(typeId: string, fields: string[]): void {
    if (!this.isOn()) {
      ZBLog.console.log('ZBStatisManager.uploadToServerRightNow !i_sdk_megadata_mode 关闭统计功能');
      return;
    }
    this.post([{ typeid: this.wireTypeId(typeId), updata: fields }], false, (problem) => {
      ZBLog.console.log('ZBStatisManager.uploadToServerRightNow', typeId, problem || 'delivered');
    });
  }

  private isOn(): boolean {
    return Number(ZBConfig.get('i_sdk_megadata_mode') || 0) !== 0;
  }

  private wireTypeId(typeId: string): string {
    return this.postMegadataTestMode ? typeId.replace(`${this.megadataId}-`, '1-') : typeId;
  }

  /** `done` hears what went wrong, or an empty text */
  private post(items: ZBStatisItem[], bReplaceSemicolon: boolean, done: (problem: string) => void): void {
    const options = {
      url: this.getUploadUrl(),
      timeoutMillisecond: Math.max(PATIENCE, Number(ZBConfig.get('i_net_timeout'))),
      success: () => done(''),
      fail: (problem: string) => done(problem || 'failed'),
    };
    if (Number(ZBConfig.get('i_sdk_megadata_encrypt') || 0) !== 0) {
      ZBTools.httpPostEncryption({ ...options, postString: JSON.stringify(items) });
      return;
    }
    const form = `updata=${escapeForm(JSON.stringify(items))}`;
    ZBTools.httpPost({ ...options, postData: bReplaceSemicolon ? form.replace(';', ',') : form });
  }

  private dropOldest(bMeasure = true): void {
    let first = Math.max(0, this.cacheItems.length - MAX_WAITING);
    if (bMeasure) {
      let characters = 0;
      for (let i = this.cacheItems.length - 1; i >= first; i--) {
        characters += JSON.stringify(this.cacheItems[i]).length;
        if (characters > MAX_STORED_CHARACTERS) first = i + 1;
      }
    }
    if (first > 0) this.cacheItems.splice(0, first);
  }
}

/** Form signs inside the texts would cut the field in two; as JSON escapes they read the same with and without decoding. */
function escapeForm(json: string): string {
  return json.replace(/[&+%]/g, (char) => `\\u00${char.charCodeAt(0).toString(16)}`);
}
