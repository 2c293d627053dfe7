import { publish } from '../../zbframework/manager/Manager';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Const } from '../Const';
import { isLotteryClosed } from './lottery/isLotteryClosed';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { asRecord, toNumber } from './storedData';

/** What a game has brought, and the time that it has taken. It is the player's from the first moment; a screen hands it over when it has shown it. */
export interface Winnings {
  from: Game;
  gold: number;
  itemIds: number[];
  /** game minutes that the game has taken */
  minutes: number;
  /** of the gold, for the statistics */
  reason: string;
  /** the one that still waits for its player */
  board: Board;
  /** how it stands, as its screen tells it */
  game?: unknown;
}

const BOARDS = ['', 'tea', 'challenge', 'fiveInARow'] as const;
export type Board = (typeof BOARDS)[number];

/** what the next start says when nobody was there to see the end */
const TOLD = {
  ticket: (gold: number) => {
    const seen = isLotteryClosed() ? '那只宝箱，韩伯替你打开了' : '那张彩票，韩伯替你刮完了';
    return `上次${seen}：\n${gold ? `中了${gold}元` : '没中，他比你还难过'}`;
  },
  balls: (gold: number) => `上次摇的号出来了：\n${gold ? `中了${gold}元，一分没少` : '一个没中，球说下次一定'}`,
  container: () => '上次拍下的集装箱打开了：\n东西都在背包里',
  board: () => '上次那盘棋有人替你收好了：\n棋盘说，你想了很久',
};
type Game = keyof typeof TOLD;

const KEY = 'mgrWinnings';

/** Keeps what has been won and not yet been handed over, so that a page that is closed in the middle takes nothing along. */
export class mgrWinnings {
  private static owed: Winnings[] = [];
  /** whether the gold that arrives now comes from a screen: it lets the coins sound when it has told how many */
  static bShown = false;

  static onLoad(): void {
    const stored: unknown = mgrGameTimer.getData(KEY);
    this.owed = (Array.isArray(stored) ? stored : []).map(asRecord).filter(isFromGame).map(read);
    publish(KEY, mgrWinnings);
  }

  private static saveRecord(): void {
    mgrGameTimer.setData(KEY, this.owed);
    mgrRecord._requestFlush();
  }

  static owe(from: Game, won: Partial<Winnings>): Winnings {
    const winnings = { gold: 0, itemIds: [], minutes: 0, reason: '', board: '' as const, ...won, from };
    this.owed.push(winnings);
    this.saveRecord();
    return winnings;
  }

  /** Once: what has been handed over, or belongs to another life, is owed no more. */
  static handOver(winnings: Winnings): boolean {
    return this.pay(winnings, true);
  }

  /** a game that was broken off, and can go on */
  static getBoard(): Winnings | undefined {
    return this.owed.find(({ board }) => board);
  }

  /** how the game on a board stands now; a new one may have begun on it */
  static keepBoard(winnings: Winnings, board: Board, game: unknown): void {
    Object.assign(winnings, { board, game });
    this.saveRecord();
  }

  /** it has been played to its end */
  static clearBoard(winnings: Winnings): void {
    winnings.board = '';
    delete winnings.game;
    this.saveRecord();
  }

  private static pay(winnings: Winnings, bShown: boolean): boolean {
    const at = this.owed.indexOf(winnings);
    if (at < 0) return false;
    this.owed.splice(at, 1);
    this.saveRecord();
    this.bShown = bShown;
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, winnings.gold, winnings.reason);
    this.bShown = false;
    for (const itemId of winnings.itemIds) mgrBag.addItemAmount(itemId, 1, '');
    if (winnings.minutes) mgrGameTimer.trySkipTime(60 * winnings.minutes);
    return true;
  }

  /** for a page that finds what the last one has left; false when that is nothing */
  static handOverAll(): boolean {
    const left = this.owed.filter(({ board }) => !board);
    for (const winnings of left) {
      if (this.pay(winnings, false)) mgrTip.showMsgTip(TOLD[winnings.from](winnings.gold));
    }
    return left.length > 0;
  }
}

const isFromGame = ({ from }: Record<string, unknown>) => typeof from === 'string' && Object.hasOwn(TOLD, from);

const read = ({ from, gold, itemIds, minutes, reason, board, game }: Record<string, unknown>): Winnings => ({
  from: from as Game,
  gold: toNumber(gold),
  itemIds: (Array.isArray(itemIds) ? itemIds : []).map(toNumber),
  minutes: toNumber(minutes),
  reason: String(reason ?? ''),
  board: BOARDS.find((one) => one === board) ?? '',
  game,
});
