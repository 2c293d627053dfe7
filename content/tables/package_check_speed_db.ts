import { table } from '../schema/table';

/** From the tenth entry on, entry and second agree. */
const FIRST_SECONDS = [1, 3, 5, 7, 9, 11, 21, 23, 27];

export default table(
  'package_check_speed_db',
  Array.from({ length: 36 }, (_, index) => ({
    id: index + 1,
    passTime: FIRST_SECONDS[index] ?? index + 1,
    speed: 100 + index * 10,
  })),
);
