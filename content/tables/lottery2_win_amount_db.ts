/*
 * Lists the amounts each of the eight tickets can win, with weights by number of winning cells.
 * Three low amounts depend on the kind of ticket, nine upper ones are common to all, and the
 * ticket's price level multiplies them.
 */
import { table } from '../schema/table';

const UPPER_AMOUNTS = [300, 800, 1500, 3000, 5000, 8888, 11111, 22222, 30000];

/** Weight of each amount for 0 to 6 winning cells: the smaller, the more common. */
const BOUGHT: [number, number[]][] = [
  [50, [1, 10000, 20000, 50000, 70000, 90000, 100000]],
  [100, [1, 5000, 7000, 15000, 18000, 20000, 20000]],
  [150, [1, 2500, 3000, 5000, 6000, 6000, 6000]],
];
const WON: [number, number[]][] = [
  [120, [1, 50000, 70000, 80000, 90000, 100000, 100000]],
  [150, [1, 20000, 25000, 30000, 35000, 40000, 40000]],
  [200, [1, 8000, 10000, 12000, 12000, 12000, 12000]],
];
/**
 * Paired with UPPER_AMOUNTS by position, so both lists must keep the same length and order.
 */
const UPPER_WEIGHTS = [
  [1, 700, 700, 800, 800, 800, 800],
  [1, 120, 120, 100, 100, 90, 90],
  [1, 30, 30, 25, 25, 20, 20],
  [1, 8, 8, 6, 6, 5, 5],
  [1, 4, 5, 2, 3, 2, 2],
  [1, 2, 2, 1, 1, 1, 1],
  [1, 1, 1, 1, 1, 1, 1],
  [1, 1, 1, 1, 1, 1, 1],
  [1, 1, 1, 1, 1, 1, 1],
];

function amountsOf(ticketId: number): [number, number[]][] {
  const upper = UPPER_AMOUNTS.map((amount, index): [number, number[]] => [amount, UPPER_WEIGHTS[index]]);
  // Three low and nine upper amounts make the 12 in the id formula below; with more, ids of
  // neighbouring tickets would collide.
  return [...(ticketId > 4 ? WON : BOUGHT), ...upper];
}

/**
 * Ticket 6 starts at id 61, and its first amount is 120 * 10 = 1200.
 */
export default table(
  'lottery2_win_amount_db',
  [1, 2, 3, 4, 5, 6, 7, 8].flatMap((ticketId) =>
    amountsOf(ticketId).map(([amount, winCountWeights], index) => ({
      id: (ticketId - 1) * 12 + index + 1,
      ticketId,
      winAmount: amount * 10 ** ((ticketId - 1) % 4),
      winCountWeights,
      notWinCountWeights: Array(7).fill(1),
      goldRatio: 0.02,
    })),
  ),
);
