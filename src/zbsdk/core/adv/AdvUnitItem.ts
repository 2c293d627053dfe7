import { ZBTimer } from '../../utils/ZBTimer';

export interface AdvUnitError {
  code: string;
  msg: string;
}

/** A load answers its caller once. */
export interface AdvLoadCycle<Data> {
  onLoad(data: Data): void;
  onLoadFail(error: AdvUnitError): void;
}

/** How long and how often a loaded advert may be shown, and how soon another may be asked for. */
export interface AdvPace {
  /** seconds */
  adIntervals: number;
  allowShowNum: number;
  /** seconds */
  requestCD: number;
  isAutoRefresh: boolean;
}

const LOAD_TIMEOUT = 20;
const LEAST_COOLDOWN = 15;

export const TIMED_OUT: AdvUnitError = { code: '0', msg: '加载超时' };
export const UNKNOWN: AdvUnitError = { code: '0', msg: '未知错误' };

export const orElse = (value: unknown, otherwise: number) => Number(value) || otherwise;
export const cooldownOf = (milliseconds: unknown) => Math.max(LEAST_COOLDOWN, (Number(milliseconds) || 0) / 1000);

/** One unit of a network, shared by all who show it: decides when its advert has to be replaced, and loads the next. */
export abstract class AdvUnitItem<Data, Unit extends { load(cycle: AdvLoadCycle<Data>): void }> {
  loadCycleList: AdvLoadCycle<Data>[] = [];
  /** the record that the unit answers; late answers only cost a line */
  readonly channelLoadCycle: AdvLoadCycle<Data>;
  isLoading = false;
  hadshown = false;
  hadClick = false;
  errInfo: AdvUnitError | null = null;
  remainRequestTime = 0;
  remainShowTime: number;
  remainShowNumber: number;

  constructor(
    readonly arg: string,
    public channelAd: Unit | null,
    protected readonly pace: () => AdvPace,
    private readonly silent: AdvLoadCycle<Data>,
  ) {
    this.channelLoadCycle = { ...silent };
    this.remainShowTime = pace().adIntervals;
    this.remainShowNumber = pace().allowShowNum;
  }

  abstract get bShows(): boolean;
  abstract get bLoaded(): boolean;
  protected abstract keep(data: Data | null): void;

  get allowLoad(): boolean {
    if (this.remainRequestTime > 0) return false;
    if (this.hadClick || !this.bLoaded) return true;
    if (!this.hadshown) return false;
    return this.remainShowTime === 0 || (this.remainShowNumber === 0 && this.bShows !== this.pace().isAutoRefresh);
  }

  /** Callers who come while a load runs are answered with it. */
  protected requestAdvert(callbacks: AdvLoadCycle<Data>): void {
    this.loadCycleList.push(callbacks);
    if (this.isLoading) return;
    this.isLoading = true;
    this.remainRequestTime = this.pace().requestCD;
    const cycle = this.channelLoadCycle;
    const answer = (error: AdvUnitError | null, data: Data | null) => {
      Object.assign(cycle, this.silent);
      timeout.stop();
      this.onAnswer(error, data);
    };
    const timeout = new ZBTimer(LOAD_TIMEOUT, 1, () => answer(TIMED_OUT, null)).start();
    cycle.onLoad = (data) => answer(null, data);
    cycle.onLoadFail = (error) => answer(error ?? UNKNOWN, null);
    this.channelAd?.load(cycle);
  }

  private onAnswer(error: AdvUnitError | null, data: Data | null): void {
    this.isLoading = false;
    this.errInfo = error;
    this.keep(error ? null : data);
    if (!error) {
      const { requestCD, adIntervals, allowShowNum } = this.pace();
      this.hadshown = false;
      this.hadClick = false;
      this.remainRequestTime = requestCD;
      this.remainShowTime = adIntervals;
      this.remainShowNumber = allowShowNum;
    }
    for (const caller of this.loadCycleList.splice(0)) {
      if (error) caller.onLoadFail(error);
      else caller.onLoad(data as Data);
    }
  }

  performSecond(): void {
    this.remainRequestTime = Math.max(0, this.remainRequestTime - 1);
    if (this.bShows) this.remainShowTime = Math.max(0, this.remainShowTime - 1);
  }

  protected noteClick(): void {
    this.hadClick = true;
    this.remainRequestTime = 0;
  }

  protected countShow(): void {
    this.remainShowNumber = Math.max(0, this.remainShowNumber - 1);
  }
}

/** Keeps one item for each argument, and once a second replaces the adverts that need it. */
export class AdvUnitItems<Item extends { allowLoad: boolean; performSecond(): void }> {
  readonly cache = new Map<string, Item>();

  constructor(isAutoRefresh: () => boolean, refresh: (item: Item) => void) {
    ZBTimer.callLoop(1, () => {
      for (const item of [...this.cache.values()]) {
        item.performSecond();
        if (isAutoRefresh() && item.allowLoad) refresh(item);
      }
    });
  }

  get(arg: string, create: () => Item): Item {
    const known = this.cache.get(arg);
    if (known) return known;
    const item = create();
    this.cache.set(arg, item);
    return item;
  }
}
