/*
 * Holds the ids and result flags of one advert step, takes the type and group of its advId from
 * the advert manager on construction, and can run a single timeout that reports the item back to
 * that manager.
 */
import { ZBTimer } from '../../utils/ZBTimer';
import { sdk } from '../sdk';
import type { ZBStatisAdvItem } from '../ZBStatisManager';

const STEPS = 6;

/** What the statistics are told about one step of an advert. */
export class ZBAdvItem implements ZBStatisAdvItem {
  private static SERIAL_ID = 0;

  readonly advType: string;
  readonly advGroupId: string;
  /**
   * Counts from 0 and is unique only within a running session.
   */
  readonly serialId = ZBAdvItem.SERIAL_ID++;
  bOpenAdvResultResponsed = false;
  bClickAdvResultResponsed = false;
  lifeCycleLog: Record<number, boolean> = {};
  bRequesting = true;
  statisChannelName = '';
  statisSdkAdvId = '';
  statisNativeAdTitle = '';
  showAdvType = '';
  advData: unknown;
  private timeoutTimer: ZBTimer | null = null;

  constructor(
    readonly advId = '',
    readonly userData = '',
    readonly tag = '',
  ) {
    this.advType = sdk().advManager.searchAdvTypeByAdvId(advId);
    this.advGroupId = sdk().advManager.searchAdvGroupIdByAdvId(advId);
  }

  setLifeCycleLogAllCycle(): void {
    for (let step = 0; step < STEPS; step++) this.lifeCycleLog[step] = true;
  }

  startimeoutTimer(seconds: number): void {
    // While a timer is held, another start changes nothing and the first deadline stands;
    // stopTimeoutTimer makes room for a new one.
    this.timeoutTimer ??= new ZBTimer(seconds, 1, () => sdk().advManager.onAdvTimeout(this)).start();
  }

  stopTimeoutTimer(): void {
    this.timeoutTimer?.stop();
    this.timeoutTimer = null;
  }
}
