import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import { zb } from '../../zbframework/utils/zb';
import type { DialogBase } from '../../zbframework/view/DialogBase';
import { screen } from '../../zbframework/view/screen';
import { Const } from '../Const';
import { asRecord, parseOwnRecord, type StoredRecord, toNumber } from './storedData';

/** seconds before a refused write is tried again */
const RETRY_PAUSE = 5;
/** seconds before the player hears again that nothing is kept */
const REMINDER_PAUSE = 300;
/** seconds between two looks for changes */
const PERIOD = 0.01;
/** texts that are kept although they can't be read: whatever damages the record day after day must not fill the store */
const MOST_DAMAGED = 5;
/** the part of the record in which a day of play lies */
const DAY = 'mgrGameTimer';

type Reason = () => boolean;

/** All progress of the game: one record in memory, stored whole as one text. */
export class LocalRecord {
  static record: StoredRecord = {};
  static bNeedFlush = false;
  static _bDebugBanWrite = false;
  static recordSyncCalls: (() => void)[] = [];
  /** the stored text could not be read, or has lost its day: what is played instead */
  private static replacement: StoredRecord | null = null;
  private static retryAt = 0;
  private static remindAt = 0;
  /** says that the store has no room, until the player has read it */
  private static fullPrompt: DialogBase | null = null;
  private static bFullKnown = false;
  /** how the store names this page */
  private static page: string | null = null;
  private static bMarkDue = false;
  private static closedPrompt: DialogBase | null = null;
  /** the store did not answer at the start: a saved game may lie there */
  private static bUnread = false;
  /** age of the record that the store holds */
  private static storedAge = 0;
  /** what must not be stored in halves is under way: the day before it began, and what it waits for */
  private static held: { day: unknown; reasons: Reason[] } | null = null;

  static storageKey(): string {
    return `record_game${Const.gameId}_v2`;
  }

  private static pageKey(): string {
    return `${this.storageKey()}_page`;
  }

  /** of the texts that could not be read, counted from 1 */
  private static damagedKey(number: number): string {
    return `${this.storageKey()}_damaged${number}`;
  }

  static getData(key: string): any {
    return Object.hasOwn(this.record, key) ? this.record[key] : undefined;
  }

  /** The value stays the caller's: what reaches the store is what it holds at the time of the write. */
  static setData(key: string, value: unknown): void {
    this.record[key] = value;
    this.record.__age__ = toNumber(this.record.__age__) + 1;
  }

  static _requestFlush(): void {
    if (!this._bDebugBanWrite) this.bNeedFlush = true;
  }

  static _setDebugBanWrite(flag: boolean): void {
    this._bDebugBanWrite = flag;
  }

  /** functions that look for unsaved changes before each write */
  static registerSyncCalls(call: () => void): void {
    this.recordSyncCalls.push(call);
  }

  static resetRecord(): void {
    this.record = { __age__: 0 };
    this._requestFlush();
    MsgHandler.sendMsg('MSG_RECORD_RESET');
  }

  /**
   * Whatever begins now, such as a talk in which something is paid and something is given, is stored when it has ended.
   * Until the reason says no, the store keeps the day as it is now; what doesn't belong to the day is stored as ever.
   * Without a reason it lasts for this step of the game, in which another may follow.
   */
  static hold(lasts: Reason = this.thisStep()): void {
    if (this.isHeld()) {
      this.held?.reasons.push(lasts);
      return;
    }
    this.noteChanges();
    this.held = { day: zb.clone(this.record[DAY]), reasons: [lasts] };
    this._requestFlush();
  }

  /** What has ended is stored at once. */
  static isHeld(): boolean {
    if (this.held && !this.held.reasons.some((lasts) => lasts())) this.letGo();
    return this.held !== null;
  }

  /** the day as it may leave the page: before what is under way now */
  static getWholeDay(): any {
    return this.isHeld() ? this.held?.day : this.getData(DAY);
  }

  /** for another day that takes the place of this one */
  static letGo(): void {
    if (this.held) this._requestFlush();
    this.held = null;
  }

  /** a reason to hold; timers wait until whatever runs now has come to its end */
  static thisStep(): Reason {
    const step = Timer.callLater(PERIOD, () => {});
    return () => step.isRunning();
  }

  static beginRecordWriteTimer(): void {
    this.reportUnreadableRecord();
    if (this.isStoreUnread()) this.isStoreClosed();
    if (host.storage.temporary)
      mgrTip.alertPrompt('提示', '浏览器不允许保存数据，关闭页面后进度会丢失。\n请允许本网站保存数据后再玩', '知道了');
    Timer.callLoop(PERIOD, () => this.onWriteLoop(), true);
    screen.stage?.root.on('hidden', this.onPageHidden, this);
    // whoever comes back to an old page learns at once that it is one
    screen.stage?.root.on('shown', this._requestFlush, this);
  }

  /**
   * Writes at once; a refused write is tried again. Returns what may be sent on as the player's progress, also when the
   * store had no room: nothing from a page that must not write.
   */
  static forceRecord(): string {
    let text = '';
    try {
      if (this.isStoreClosed()) return '';
      text = JSON.stringify({ ...this.record, [DAY]: this.getWholeDay() });
      this.write(text);
      this.storedAge = this.record.__age__;
      this.retryAt = 0;
      this.onStored();
    } catch (error) {
      host.error('the record could not be stored:', error);
      this.retryAt = host.uptime() + RETRY_PAUSE;
      this.bNeedFlush = true;
      this.tellFull();
    }
    return text;
  }

  /** What the store holds can't be read, or not whole, and will be written over. Somebody may still rescue it. */
  static keepDamaged(): void {
    try {
      const text = host.storage.getItem(this.storageKey()) ?? '';
      let number = 1;
      const isTaken = (kept: string | null) => kept !== null && kept !== text;
      while (number < MOST_DAMAGED && isTaken(host.storage.getItem(this.damagedKey(number)))) number++;
      host.storage.setItem(this.damagedKey(number), text);
    } catch (error) {
      host.warn('there is no room to keep the damaged record:', error);
    }
  }

  /** The game that is played comes first: texts that nobody can read make room for it. */
  private static write(text: string): void {
    try {
      host.storage.setItem(this.storageKey(), text);
    } catch (error) {
      const damaged = host.storage.getItem(this.damagedKey(1));
      if (damaged === null) throw error;
      // a store that refuses even what it holds isn't full: it gives no answer
      host.storage.setItem(this.damagedKey(1), damaged);
      this.forgetDamaged();
      host.storage.setItem(this.storageKey(), text);
    }
  }

  protected static forgetDamaged(): void {
    for (let number = 1; number <= MOST_DAMAGED; number++) host.storage.removeItem(this.damagedKey(number));
  }

  private static onStored(): void {
    if (this.bMarkDue) this.claimStore();
    this.bFullKnown = false;
    if (this.fullPrompt?.isValid) this.fullPrompt.closeDialog();
    this.fullPrompt = null;
  }

  /** Whoever doesn't hear of it loses all that is played: once it is asked for an answer, later a tip reminds of it. */
  private static tellFull(): void {
    // a change of scene may have taken the prompt away unread
    if (this.fullPrompt?.isValid || host.uptime() < this.remindAt) return;
    if (this.bFullKnown) {
      mgrTip.showMsgTip('存储空间不足，进度暂时无法保存，请清理设备空间后继续游戏');
      this.remindAt = host.uptime() + REMINDER_PAUSE;
      return;
    }
    const text = '存储空间不足，进度暂时无法保存。\n现在关闭页面，新的进度会丢失。\n请清理设备空间后继续游戏';
    this.fullPrompt = mgrTip.alertPrompt('提示', text, '知道了', () => {
      this.bFullKnown = true;
      this.remindAt = host.uptime() + REMINDER_PAUSE;
    });
  }

  protected static readRecord(): void {
    this.bUnread = false;
    this.bFullKnown = false;
    this.remindAt = 0;
    this.claimStore();
    const text = this.readText();
    if (!text) {
      host.warn('警告] mgrRecord._readRecord 存档未找到！重置存档！');
      this.resetRecord();
      return;
    }
    try {
      this.record = parseOwnRecord(text);
      this.storedAge = this.record.__age__;
      if (!hasLostDay(this.record)) return;
      this.replacement = this.record;
      this.keepDamaged();
      this._requestFlush();
    } catch {
      host.warn('警告] mgrRecord._readRecord 存档数据损坏！重置存档！');
      this.keepDamaged();
      this.resetRecord();
      this.replacement = this.record;
    }
  }

  private static readText(): string | null {
    try {
      return host.storage.getItem(this.storageKey());
    } catch (error) {
      host.error('the record could not be read:', error);
      this.bUnread = true;
      return null;
    }
  }

  private static noteChanges(): void {
    for (const call of this.recordSyncCalls) {
      try {
        call();
      } catch (error) {
        host.error('a check for unsaved changes failed:', error);
      }
    }
  }

  private static onWriteLoop(): void {
    this.noteChanges();
    this.isHeld();
    if (!this.bNeedFlush || host.uptime() < this.retryAt) return;
    this.bNeedFlush = false;
    this.forceRecord();
  }

  /** The page may never come back: changes that nobody asked to store yet, such as the time of day, are stored too. */
  private static onPageHidden(): void {
    if (this.record.__age__ !== this.storedAge) this._requestFlush();
    this.retryAt = 0;
    this.onWriteLoop();
  }

  /** Two open pages would store over each other, and an old one would bring back old progress: the newest has the store. */
  private static claimStore(): void {
    const page = `${host.now()} ${host.uptime()}`;
    try {
      host.storage.setItem(this.pageKey(), page);
      this.page = page;
      this.bMarkDue = false;
    } catch {
      // no room: the first write will tell; until then the last page's mark has to do
      this.page = this.readMark();
      this.bMarkDue = true;
    }
  }

  private static readMark(): string | null {
    try {
      return host.storage.getItem(this.pageKey());
    } catch {
      return null;
    }
  }

  /** Whether this page must not write. The player is told. */
  private static isStoreClosed(): boolean {
    if (this.isStoreUnread()) this.tellClosed('暂时读不到存档，进度没有丢，\n请重新打开游戏', '重新打开');
    else if (this.isStoreLost()) this.tellClosed('游戏已在另一个页面打开，\n这里不再保存进度', '在这里继续');
    else return false;
    return true;
  }

  private static isStoreLost(): boolean {
    const page = host.storage.getItem(this.pageKey());
    return !!page && !!this.page && page !== this.page;
  }

  /** An empty store that answers late may be written to: nothing lies there. */
  private static isStoreUnread(): boolean {
    try {
      if (this.bUnread && !host.storage.getItem(this.storageKey())) this.bUnread = false;
    } catch {
      // still no answer
    }
    return this.bUnread;
  }

  private static tellClosed(text: string, button: string): void {
    if (this.closedPrompt?.isValid) return;
    this.closedPrompt = mgrTip.alertPrompt('提示', text, button, () => location.reload());
  }

  /** whether a new life stands in for a record that can't be read */
  static isReplaced(): boolean {
    return this.record === this.replacement;
  }

  /** for players who know what has become of their record */
  static acceptReplacement(): void {
    this.replacement = null;
  }

  /** Told only now, when it is known whether the cloud copy has stepped in. */
  private static reportUnreadableRecord(): void {
    if (!this.replacement) return;
    if (this.isReplaced()) mgrTip.alertPrompt('提示', '本地存档已损坏，无法读取，\n只能重新开始游戏', '确定');
    else mgrTip.showMsgTip('本地存档已损坏，已载入云存档');
    this.replacement = null;
  }
}

/**
 * Whether nothing is left of the day that was played, nor of its morning. A game that was closed before it had begun
 * has neither a player nor a day.
 */
function hasLostDay({ player, [DAY]: day }: StoredRecord): boolean {
  const { curRecord, dayStartRecord } = asRecord(day);
  const isLost = (copy: unknown) => !['day', 'time', 'mgrBag'].some((key) => Object.hasOwn(asRecord(copy), key));
  return (player !== undefined || day !== undefined) && isLost(curRecord) && isLost(dayStartRecord);
}
