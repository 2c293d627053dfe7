import { cfg } from '../../../src/cfg';
import { mgrLottery } from '../../../src/game/manager/lottery/mgrLottery';
import { mgrWinnings, type Winnings } from '../../../src/game/manager/mgrWinnings';
import { Tools } from '../../../src/zbframework/utils/Tools';
import { canWatch, gold, happens, watch } from './basics';
import { offers } from './offers';

/** 韩伯's tickets: scratched by chance, for a video or under the eye. */

const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/** nobody stakes more than this share of what they have on one ticket */
const BOLD = 0.25;
const FREE_TICKET = 'video_lottery_double';
const FREE_BALLS = 'video_lottery_shake_ball';
const LOST_TICKET = 'video_ad_event_lottery';
const NOTE = 'video_ad_event_shake_ball';
/** how often a note with numbers has been found before balls are drawn */
const LUCKY = 0.5;
const BALLS = Array.from({ length: 30 }, (_, i) => i + 1);

export const isOpen = (): boolean => offers('韩伯', '看看彩票');

/** those that still hang there */
function tickets() {
  mgrLottery.updateLotteryInfo();
  return SLOTS.flatMap((slot) => {
    const ticket = mgrLottery.getTodayTickets()[slot];
    const price = cfg.get_lottery_ticket_pool_db(ticket.totalTicketId)?.price ?? 0;
    return ticket.bUsed ? [] : [{ slot, price, ...ticket }];
  });
}

const take = (winnings: Winnings | undefined) => winnings && mgrWinnings.handOver(winnings);
const scratch = (slot: number, bFree = false) => take(mgrLottery.buyTicket(slot, bFree)?.winnings);

export function scratchAny(): void {
  if (!isOpen()) return;
  const plain = tickets().filter(({ lotteryResult, bAdDouble }) => lotteryResult && !bAdDouble);
  const ticket = Tools.randomOne(plain.filter(({ price }) => price <= gold() * BOLD));
  if (ticket) scratch(ticket.slot);
}

// ---- for a video

/** The two that cost a video come again with other tickets, as long as there are videos. */
export function scratchFree(): void {
  do {
    if (!isOpen()) return;
    const free = tickets().find(({ bAdDouble }) => bAdDouble);
    if (free && watch(FREE_TICKET)) scratch(free.slot, true);
    const balls = tickets().find(({ lotteryResult }) => !lotteryResult);
    if (balls && watch(FREE_BALLS)) drawBalls(balls.slot);
  } while ((canWatch(FREE_TICKET) || canWatch(FREE_BALLS)) && mgrLottery.doRefresh());
}

/** Whoever has a note follows it; others stake what pays best on average, if they can bear to lose it. */
function drawBalls(slot: number): void {
  mgrLottery.buyTicket(slot, true);
  const known = happens(LUCKY) ? readNote() : [];
  const rest = Tools.randomGotArrayDatas(
    BALLS.filter((ball) => !known.includes(ball)),
    5 - known.length,
  );
  const prices = Object.values(cfg.get_lottery4_reward_weight_db_map());
  const dearest = prices.findLast(({ multipleCost }) => multipleCost <= gold() / 2 && multipleCost <= 10_000);
  take(mgrLottery.drawBalls([...known, ...rest], known.length ? 0 : (dearest?.id ?? 0))?.winnings);
}

function readNote(): number[] {
  mgrLottery.generateShakeBallInfo();
  if (watch(NOTE)) mgrLottery.checkShakeBallNum();
  const numbers = Object.values(mgrLottery.getShakeBallInfo() ?? {});
  return numbers.filter(({ bUnLock }) => bUnLock).map(({ num }) => num);
}

/** somebody has lost it in the street */
export function scratchLost(): void {
  if (watch(LOST_TICKET)) take(mgrLottery.holdTicket(1).winnings);
}

// ---- under the eye

const READ = 3;
const BUY = 6;
const HANG = 1.5;

/** Reads the board and buys what wins, then the next board, for so many seconds. */
export function readBoards(seconds: number): void {
  let left = seconds;
  do {
    left -= READ;
    for (const { slot, price, lotteryResult, bAdDouble } of tickets()) {
      if (!lotteryResult || bAdDouble || lotteryResult.realAmount <= price || price > gold()) continue;
      scratch(slot);
      left -= BUY;
    }
    left -= HANG;
  } while (left >= READ && mgrLottery.doRefresh());
}
