/*
 * Maps a range of money to the weights of the tickets offered.
 */
import type { LotteryTicketPricePoolRow, Range } from '../schema';
import { table } from '../schema/table';

/** Richer players are offered dearer tickets; the weights go with the tickets 2 to 5. */
function pool(id: number, moneyRange: Range, weights: number[], totalTicketId: number): LotteryTicketPricePoolRow {
  // Position 0 stands for 2, so [5, 1, 0, 0] becomes [2, 5], [3, 1], [4, 0], [5, 0].
  return { id, moneyRange, weights: weights.map((weight, index) => [index + 2, weight]), totalTicketId };
}

/**
 * Each range begins one above the end of the last, so whole amounts fall into exactly one.
 */
export default table('lottery_ticket_price_pool_db', [
  pool(1, [0, 1000], [5, 1, 0, 0], 5),
  pool(2, [1001, 10000], [2, 5, 0, 0], 6),
  pool(3, [10001, 100000], [0, 7, 1, 0], 7),
  pool(4, [100001, 1000000], [0, 0, 6, 2], 8),
  pool(5, [1000001, 10000000], [0, 0, 1, 7], 8),
  pool(6, [10000001, 1e25], [0, 0, 0, 7], 8),
]);
