/*
 * Lists the tickets on offer with their prices.
 */
import { table } from '../schema/table';

/**
 * Ids are shifted by one because the type 4 row holds id 1. Ticket 6 costs 1000.
 */
const scratch = (ticketId: number) => ({
  id: ticketId + 1,
  type: 2 as const,
  price: 100 * 10 ** ((ticketId - 1) % 4),
  ticketId,
});

export default table('lottery_ticket_pool_db', [
  { id: 1, type: 4, price: 100, ticketId: 1 },
  ...[1, 2, 3, 4, 5, 6, 7, 8].map(scratch),
]);
