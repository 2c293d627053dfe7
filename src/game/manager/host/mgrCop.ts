import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { toRecord, type ZBRecord } from '../../../zbsdk/utils/values';

/** Values that tune the game from afar: the tables' defaults, and over them what the host has sent. */
export class mgrCop extends Manager {
  private static localCop: ZBRecord = toRecord(null);
  private static remoteCop: ZBRecord = toRecord(null);
  static bReceivedSdkCop = false;

  /** The defaults have to be there before any other manager loads. */
  static override init(): void {
    super.init();
    this.loadLocalCop();
  }

  static loadLocalCop(): void {
    const cop = toRecord(null);
    cfg.forDb_cop_db((_id, { key, defaultValue }) => {
      cop[key] = defaultValue;
    });
    this.processCop(cop);
    this.localCop = cop;
  }

  /** Takes the host's values as a whole. A text that is no JSON changes nothing. */
  static onReceiveSdkCop(copInfo: string): void {
    let cop: ZBRecord;
    try {
      cop = toRecord(JSON.parse(copInfo || '{}'));
    } catch (error) {
      host.error('the remote values are unreadable:', error);
      return;
    }
    this.processCop(cop);
    this.remoteCop = cop;
    this.bReceivedSdkCop = true;
    MsgHandler.sendMsg('MSG_COP_CHANGED');
  }

  static get(key: string): any {
    return this.remoteCop[key] ?? this.localCop[key];
  }

  /** 0 for what is missing or no number */
  static getNumberValue(key: string): number {
    return Number(this.get(key)) || 0;
  }

  /** one element of a list that is joined with ";" */
  static getArrCopByIndex(key: string, index: number): string | null {
    return String(this.get(key) ?? '').split(';')[index] || null;
  }

  static isReceivedSdkCop(): boolean {
    return this.bReceivedSdkCop;
  }

  /** every key with the value that counts */
  static getCops(): ZBRecord {
    const cops = toRecord(this.localCop);
    for (const [key, value] of Object.entries(this.remoteCop)) cops[key] = value ?? cops[key];
    return cops;
  }

  /** Makes the elements of lists readable under names of their own. */
  static processCop(cop: ZBRecord): void {
    cfg.forDb_cop_process_db((_id, { id, splitChar, outputFieldNames }) => {
      if (cop[id] === undefined || cop[id] === null) return;
      const elements = String(cop[id]).split(splitChar);
      outputFieldNames.forEach((name, index) => {
        if (name && elements[index] !== undefined) cop[name] = elements[index];
      });
    });
  }
}
