import { table } from '../schema/table';

const weights = [150, 210, 54, 20, 10, 5, 1];

/** Tickets 5 to 8 are won with an advert and never lose altogether. */
export default table(
  'lottery2_win_num_db',
  [1, 2, 3, 4, 5, 6, 7, 8].flatMap((ticketId) =>
    weights.map((winWeight, winCount) => ({
      id: (ticketId - 1) * weights.length + winCount + 1,
      ticketId,
      winCount,
      winWeight: ticketId > 4 && winCount === 0 ? 0 : winWeight,
    })),
  ),
);
