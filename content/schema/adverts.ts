/*
 * Describes the rows that tie keys of the remote configuration, advert events and views together.
 * These are types alone, so nothing is checked at run time; columns typed CopId or AdEventId take
 * just the ids listed in ids.ts.
 */
import type { AdEventId, CopId } from './ids';

export interface CopRow {
  key: CopId;
  defaultValue: string;
  devtestValue: string;
}

export interface CopProcessRow {
  id: CopId;
  splitChar: string;
  outputFieldNames: string[];
}

export interface AdEventRow {
  id: string;
  name: string;
  /** "1" insert, "2" banner, "4" rewarded video. */
  advId: string;
  cmd: string;
  adTag: string;
  param: Record<string, unknown>;
  /** Seconds. */
  cd: number;
  cdFromCopKey: string;
  cdGroup: string;
  bRecordCdWhenTrigger: boolean;
  /** Percent. */
  ratio: number;
  ratioFromCopKey: string;
  remainCountCopKey: string;
  remainCountItemId: number;
  wipeItemId: number;
  successCode: number;
  /** 1 banner, 2 insert, 3 embedded. */
  nativeType: number;
  displayTime: number;
  gravity: string;
  code: string;
}

export interface AdBannerRow {
  /** Name of the view. */
  id: string;
  /**
   * The type admits each advert event, inserts and videos too, and not just ids that begin with
   * "banner_".
   */
  bannerEventId: AdEventId;
  nativeExtraBtnCop: string;
  nativeExtraBtnOffsetY: number;
}

export interface ViewPointRow {
  /** Name of the view. */
  id: string;
  pointEventId: number;
  followContextFiled1: string;
  followContextFiled2: string;
  followContextFiled3: string;
}

export interface TimeVersionRow {
  id: 1;
  time: string;
}
