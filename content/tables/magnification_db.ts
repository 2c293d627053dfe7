/*
 * Five rows where time equals id and the chance falls from 800 to 1.
 */
import { table } from '../schema/table';

export default table(
  'magnification_db',
  [800, 100, 50, 20, 1].map((chance, index) => ({ id: index + 1, time: index + 1, chance })),
);
