/*
 * Keeps the latest native advert under its `advId` and reports closes and clicks to the host
 * through mgrSdk. A successful result from the host is numbered, stored and then announced by a
 * message, after which other code fetches the advert by its `advId`. onLoad has to run first,
 * since it registers the listener. Reporting a close or click leaves the stored advert in place;
 * removing it is a call of its own.
 */
import type { Frame } from '../../../engine';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { isOne, parseRecord } from '../../../zbsdk/utils/values';
import { ZBConsts } from '../../../zbsdk/ZBConsts';
import { asRecord, type StoredRecord } from '../storedData';
import { mgrSdk } from './mgrSdk';

/** An advert that the game draws itself, as the host delivers it. */
export interface NativeData {
  title?: string;
  desc?: string;
  icon?: string;
  /** the large picture */
  url?: string;
  targetTitle?: string;
  adSource?: string;
  /**
   * Counted across all kinds, so two deliveries for the same `advId` can be told apart.
   */
  serialNumber: number;
  /** the kind of advert that it came for */
  advId: string;
  spriteFrame?: Frame | null;
}

/** Keeps the latest native advert of each kind, and tells the host what became of it. */
export class mgrNativeAdSdk extends Manager {
  static readonly cacheNativeDatas = new Map<string, NativeData>();
  static NATIVE_DATA_SERIAL_NUMBER = 0;

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, { MSG_SDK_OPEN_NATIVE_ADV_RESULT: this.onMsgSdkOpenNativeAdvResult });
  }

  private static onMsgSdkOpenNativeAdvResult(result: StoredRecord): void {
    const { code, advId, nativeData, userData } = result;
    // An unsuccessful result is dropped here, and the advert from before stays available.
    if (isOne(code)) this._onReceiveNativeData(advId, asRecord(nativeData), parseRecord(userData));
  }

  static _onReceiveNativeData(advId: string, data: StoredRecord | null, userData: StoredRecord): void {
    if (!advId || !data) return;
    const serialNumber = ++this.NATIVE_DATA_SERIAL_NUMBER;
    // The own fields follow the spread, so they win over fields of the same name in the host's
    // data.
    this.cacheNativeDatas.set(advId, { ...data, serialNumber, advId });
    // Sent after storing, so a listener can fetch the new advert at once.
    MsgHandler.sendMsg('MSG_NATIVE_AD_SDK_NATIVE_DATA_REFRESH', { advId, userData });
  }

  static getNativeDataByNativeType(advId: string): NativeData | undefined {
    return this.cacheNativeDatas.get(advId);
  }

  static cleanNativeDataByNativeType(advId: string): void {
    this.cacheNativeDatas.delete(advId);
  }

  static onCloseNativeAd(advId: string, userData: StoredRecord | undefined, adEventId: string, bManual: boolean): void {
    // An undefined `userData` spreads to nothing, which leaves just the two added fields in the
    // text.
    const told = JSON.stringify({ ...userData, adEventId, bManual });
    mgrSdk.sendMsgToSdk({ cmd: ZBConsts.CMD_CLOSE_NATIVE_ADV, data: { advId, userData: told } });
  }

  static onClickNativeAd(advId: string, userData: StoredRecord | undefined, tag: string): void {
    const data = { advId, userData: JSON.stringify(userData ?? {}), tag };
    mgrSdk.sendMsgToSdk({ cmd: ZBConsts.CMD_CLICK_NATIVE_ADV, data });
  }
}
