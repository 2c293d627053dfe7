/*
 * Holds the player's lasting record in one object and hands it to mgrRecord whenever a value
 * changes. Loading and a repeating timer run the same pass, which stamps a new day and lets items
 * recover. Recovery is worked out from stored start times instead of counted ticks, so time with
 * the game closed counts as well. Gains, costs and recovery all end in _setItemAmount, which keeps
 * amounts at 0 or more, tells listeners and saves.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { Manager } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { zb } from '../../zbframework/utils/zb';
import { mgrSdk } from './host/mgrSdk';
import { mgrRecord } from './mgrRecord';
import { mgrWordFilter } from './mgrWordFilter';
import { restore, toNumbers } from './storedData';

enum RECOVER_MODE {
  /** some every so many seconds */
  interval = 1,
  /** once on every new day */
  daily = 2,
}

enum BOX_TYPE {
  /**
   * Items are drawn independently, so the box may give several of them or none.
   */
  eachByChance = 1,
  /**
   * Here a ratio is a weight relative to the other items, not a chance out of 10000.
   */
  oneByWeight = 2,
  /**
   * Ratios are ignored.
   */
  all = 3,
}

export interface BoxData {
  /** chance that the box gives anything, in ten-thousandths */
  triggerRatio: number;
  ratioType: BOX_TYPE;
  /**
   * What `ratio` means depends on ratioType: a chance in ten-thousandths, a weight, or nothing.
   */
  items: { itemId: number; ratio: number; minAmount: number; maxAmount: number }[];
}

/**
 * A ratio of this size or more succeeds without using up a random number.
 */
const CERTAIN = 10000;
/**
 * Limits the search for a name, which would otherwise never end if the word filter refused every
 * pair.
 */
const NAME_TRIES = 1000;

/** What the player record keeps; all times are real ones, in seconds. */
const newData = () => ({
  playerName: '',
  items: {} as Record<string, number>,
  lastDailyRefreshTime: 0,
  /** since when each item has been recovering, 0 for not at all */
  recoverCostTimes: {} as Record<string, number>,
  uid: '',
  beginGameTime: 0,
  __curVersionId: '',
  __lastReportBugTime: 0,
  __todayReportBugCount: 0,
});

type PlayerData = ReturnType<typeof newData>;
type RecoverConfig = Tables['item_recover_db'];

/**
 * What outlives every game: the name, and the store of items that adverts, the shop and the channel pay and read.
 * Restarting a day or starting a new game leaves it alone. What is held during play lies in the bag.
 */
export class mgrPlayer extends Manager {
  /**
   * Replaced as a whole by loadRecord, so a reference taken before a load goes stale.
   */
  private static data: PlayerData = newData();
  /**
   * Not part of the record; it is empty until an avatar message about the main player brings a
   * list.
   */
  private static curPlayerPartIds: number[] = [];
  private static timer: Timer | null = null;

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
    // Without this a second onLoad would leave two loops running.
    this.timer?.stop();
    this.timer = Timer.callLoop(1, () => this.onTimerLoop(), true);
    const refreshParts = ({ bMainPlayerRole, partIds }: { bMainPlayerRole: boolean; partIds?: number[] }) => {
      // Other figures send the same messages, and a message without a list keeps the last known
      // one.
      if (bMainPlayerRole && partIds) this.refreshCurPlayerPartIds(partIds);
    };
    MsgHandler.registerListeners(this, { MSG_AVATAR_PARTS_CHANGED: refreshParts, MSG_AVATAR_REFRESHED: refreshParts });
  }

  static override loadRecord(): void {
    super.loadRecord();
    this.data = restore(newData(), mgrRecord.getData('player'));
    // Both maps are turned into numbers before anything below reckons with them, since stored
    // values may be of any kind.
    this.data.items = toNumbers(this.data.items);
    this.data.recoverCostTimes = toNumbers(this.data.recoverCostTimes);
    // Stamped on the first load only; a record that already has a start keeps it.
    if (!this.data.beginGameTime) this.set('beginGameTime', Tools.time());
    // Fills gaps only: an item spent down to 0 stays at 0, while one that is new in the table gets
    // its default amount.
    cfg.forDb_item_template_db((_id, { id, defaultAmount }) => {
      this.data.items[id] ??= defaultAmount;
    });
    // Catches up at once on what came due while the game was closed; it has to follow the repairs
    // and defaults above.
    this.onTimerLoop();
  }

  static override saveRecord(): void {
    super.saveRecord();
    mgrRecord.setData('player', this.data);
  }

  private static set<K extends keyof PlayerData>(key: K, value: PlayerData[K]): void {
    this.data[key] = value;
    this.saveRecord();
  }

  private static onTimerLoop(): void {
    this.refreshDailyData();
    this.refreshRecoverItem();
  }

  private static refreshDailyData(): void {
    const now = Tools.time();
    if (!Tools.isOneDay(now, this.data.lastDailyRefreshTime)) this.set('lastDailyRefreshTime', now);
  }

  // ---- amounts

  static getItemAmount(itemId: number): number {
    return this.data.items[itemId] ?? 0;
  }

  /**
   * Sets an amount, telling listeners the change that was asked for and not the one that fitted:
   * with 3 held, setting -2 stores 0 and tells -5. An unchanged amount is neither told nor saved,
   * and NaN gives a NaN delta, which ends here too.
   */
  static _setItemAmount(itemId: number, amount: number): void {
    if (itemId === undefined || amount === undefined) {
      host.warn('警告] mgrPlayer.setItemAmount arg is wrong!', itemId, amount);
      return;
    }
    const amountDelta = amount - this.getItemAmount(itemId);
    if (!amountDelta) return;
    this.data.items[itemId] = Math.max(amount, 0);
    MsgHandler.sendMsg('MSG_ITEM_AMOUNT_CHANGED', { itemId, amountDelta });
    this.saveRecord();
  }

  /** The reason is a text that the statistics know. */
  static addItemAmount(itemId: number, delta: number, reason: string): void {
    if (itemId === undefined || delta === undefined) {
      host.warn('警告] mgrPlayer.addItemAmount arg is wrong!', itemId, delta);
      return;
    }
    // Only gains need a known item; a cost for an item without a template goes on to the clamp at
    // 0.
    if (delta > 0 && !cfg.get_item_template_db(itemId)) {
      host.warn(`警告] mgrPlayer.addItemAmount itemId 不存在! itemId: ${itemId}`);
      return;
    }
    this._setItemAmount(itemId, this.getItemAmount(itemId) + delta);
    cfg.forDb_item_change_point_event_db((_id, { desc, pointEventId }) => {
      // Rows with another text or without an event id are passed over. The first match reports,
      // and returning true ends the walk, so one change is reported at most once.
      if (desc !== reason || !pointEventId) return;
      mgrSdk.statisOnAddItemAmount(itemId, delta, String(pointEventId));
      return true;
    });
  }

  // ---- items that come back with time

  static refreshRecoverItem(): void {
    cfg.forDb_item_recover_db((_id, config) => {
      if (config.mode === RECOVER_MODE.interval) this.recoverByInterval(config);
      else if (config.mode === RECOVER_MODE.daily) this.refillDaily(config);
      else host.warn('警告] mgrPlayer.refreshRecoverItem 未知mode', config.mode);
    });
  }

  /**
   * Gives one portion for each full interval since the stored start. The cap is checked first,
   * then the start, so the division below only sees a start that is not in the future.
   */
  private static recoverByInterval(config: RecoverConfig): void {
    const { id, recoverTime } = config;
    const now = Tools.time();
    const since = this._getRecoverCostTime(id);
    if (this.getItemAmount(id) >= this.getRecoverMaxAmount(id)) {
      // Stops the clock at the cap; otherwise the time spent full would be paid out as soon as
      // something is used. The wait then starts with the first pass that finds the item below its
      // cap.
      if (since) this._setRecoverCostTime(id, 0);
      return;
    }
    // a start to come is left over from a device clock that was set back
    if (since <= 0 || since > now) {
      this._setRecoverCostTime(id, now);
      return;
    }
    // Whole steps only, and the start moves on by just these: after 650 s at 300 s a step, 2 are
    // given and the start moves by 600, so 50 s count towards the next.
    const times = Math.floor((now - since) / recoverTime);
    if (times > 0) this.recover(config, times, since + times * recoverTime);
  }

  /**
   * Gives one portion on the first pass of another day, however many days went by. An item without
   * a start time is only stamped, so its first refill comes a day later at the earliest.
   */
  private static refillDaily(config: RecoverConfig): void {
    const now = Tools.time();
    const since = this._getRecoverCostTime(config.id);
    if (since <= 0) this._setRecoverCostTime(config.id, now);
    else if (!Tools.isOneDay(now, since)) this.recover(config, 1, now);
  }

  private static recover({ id }: RecoverConfig, times: number, since: number): void {
    const max = this.getRecoverMaxAmount(id);
    const amount = this.getItemAmount(id) + this._getRecoverAmount(id) * times;
    // Also brings an amount above the cap down to it: 12 + 4 with a cap of 10 leaves 10.
    this._setItemAmount(id, Math.min(amount, max));
    // At the cap the start is cleared, which makes getRecoverRemainTime answer null for interval
    // items.
    this._setRecoverCostTime(id, amount >= max ? 0 : since);
  }

  static getRecoverMaxAmount(itemId: number): number {
    const config = cfg.get_item_recover_db(itemId);
    // The cap can be the amount held of another item, and then it moves whenever that amount does.
    if (config?.maxAmountRefItemId) return this.getItemAmount(config.maxAmountRefItemId);
    return config?.maxAmount ?? 0;
  }

  /** seconds until more comes, null when nothing will */
  static getRecoverRemainTime(itemId: number): number | null {
    const config = cfg.get_item_recover_db(itemId);
    const now = Tools.time();
    if (config?.mode === RECOVER_MODE.interval) {
      const since = this._getRecoverCostTime(itemId);
      // Clipped at 0 because a portion can be due before the next pass has added it.
      return since <= 0 ? null : Math.max(0, config.recoverTime - (now - since));
    }
    if (config?.mode === RECOVER_MODE.daily && this.getItemAmount(itemId) < this.getRecoverMaxAmount(itemId)) {
      // Hour 24 is the coming midnight in the device's time zone; setHours returns milliseconds,
      // hence the division.
      const midnight = new Date(now * 1000).setHours(24, 0, 0, 0);
      return Math.floor(midnight / 1000 - now);
    }
    return null;
  }

  private static _getRecoverAmount(itemId: number): number {
    const config = cfg.get_item_recover_db(itemId);
    // A value named in the table and looked up through mgrSdk goes before the table's own amount.
    if (config?.recoverCopValue) return mgrSdk.getCopNumberValueByKey(config.recoverCopValue);
    return config?.recoverAmount ?? 0;
  }

  private static _getRecoverCostTime(itemId: number): number {
    return this.data.recoverCostTimes[itemId] || 0;
  }

  private static _setRecoverCostTime(itemId: number, time: number): void {
    this.data.recoverCostTimes[itemId] = time;
    this.saveRecord();
  }

  /** Draws what a box gives, as pairs of item and amount; the caller adds it. */
  static openItemBoxByBoxData({ triggerRatio, ratioType, items }: BoxData): [itemId: number, amount: number][] {
    const happens = (ratio: number) => ratio >= CERTAIN || Tools.random(1, CERTAIN) <= ratio;
    if (!happens(triggerRatio)) return [];
    let taken: BoxData['items'] = [];
    // A kind of box that is none of the three leaves `taken` empty and gives nothing. The draw by
    // weight may find no item, so its result is flattened into a list of one or none.
    if (ratioType === BOX_TYPE.eachByChance) taken = items.filter(({ ratio }) => happens(ratio));
    else if (ratioType === BOX_TYPE.oneByWeight) taken = [Tools.RoundTableProbability(items, 'ratio') ?? []].flat();
    else if (ratioType === BOX_TYPE.all) taken = items;
    return taken.map(({ itemId, minAmount, maxAmount }) => [itemId, Tools.random(minAmount, maxAmount)]);
  }

  // ---- who plays

  static getName(): string {
    // Made on first request and then kept. An empty result counts as no name, so the next request
    // tries again.
    if (!this.data.playerName) this.set('playerName', this.calcRandomName());
    return this.data.playerName;
  }

  static setName(name: string): void {
    this.set('playerName', name);
    MsgHandler.sendMsg('MSG_PLAYER_NAME_CHANGED');
  }

  /** "" when no name passes the word filter */
  static calcRandomName(): string {
    const firsts = Object.values(cfg.getDb('random_name_part1_db'));
    const seconds = Object.values(cfg.getDb('random_name_part2_db'));
    // With an empty table the pieces would be joined as the word "undefined".
    if (!firsts.length || !seconds.length) return '';
    for (let i = 0; i < NAME_TRIES; i++) {
      const name = `${Tools.randomOne(firsts)?.word}${Tools.randomOne(seconds)?.word}`;
      if (!mgrWordFilter.hasSymbol(name) && mgrWordFilter.checkStr(name)) return name;
    }
    return '';
  }

  static getUid(): string {
    if (!this.data.uid) {
      const start = zb.formatDate(new Date(host.now()), 'yyyyMMddhhmmss');
      // 14 digits of date and time and 3 of a random number padded with zeros make 17. It is
      // stored at once, so later calls and loads return the same id.
      this.set('uid', zb.format('%s%03d', start, Tools.random(1, 999)));
    }
    return this.data.uid;
  }

  static getBeginGameTime(): number {
    return this.data.beginGameTime;
  }

  static get curVersionId(): string {
    return this.data.__curVersionId;
  }

  static set curVersionId(id: string) {
    this.set('__curVersionId', id);
  }

  static get todayReportBugCount(): number {
    // Reading can write: on the first read of another day the setter stores 0 and stamps today.
    if (!Tools.isOneDay(Tools.time(), this.data.__lastReportBugTime)) this.todayReportBugCount = 0;
    return this.data.__todayReportBugCount;
  }

  static set todayReportBugCount(count: number) {
    // Assigned directly so that the `set` below saves the count and its time together; the getter
    // needs both to tell whether the count is from today.
    this.data.__todayReportBugCount = count;
    this.set('__lastReportBugTime', Tools.time());
  }

  static getCurPlayerPartIds(): number[] {
    return this.curPlayerPartIds;
  }

  static refreshCurPlayerPartIds(partIds: number[]): void {
    this.curPlayerPartIds = partIds;
  }
}
