import type { Range } from '../schema';
import { table } from '../schema/table';

const TOPS = [500, 1000, 3000, 10000, 30000, 180000];

function rangesOf(ticketId: number): Range[] {
  const factor = 10 ** ((ticketId - 1) % 4);
  const ranges = TOPS.map((top, index): Range => [index ? TOPS[index - 1] * factor + 1 : 0, top * factor]);
  // the third price level reaches down into the range before; there, the earlier range counts
  if (factor === 100) ranges[4][0] = ranges[3][0];
  return ranges;
}

export default table(
  'lottery2_show_num3_db',
  [1, 2, 3, 4, 5, 6, 7, 8].flatMap((ticketId) =>
    rangesOf(ticketId).map((amountRange, index) => ({
      id: (ticketId - 1) * TOPS.length + index + 1,
      ticketId,
      amountRange,
      ratio: 0.0001,
    })),
  ),
);
