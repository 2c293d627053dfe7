/*
 * Gives each kind of weather a range for fishing, from 4 to 9 in small rain up to 10 to 20 in big
 * snow.
 */
import { table } from '../schema/table';

export default table('weather_for_fishing_db', [
  { id: 'BIG_RAIN', baseDuration: [8, 16] },
  { id: 'SMALL_RAIN', baseDuration: [4, 9] },
  { id: 'BIG_SNOW', baseDuration: [10, 20] },
  { id: 'SMALL_SNOW', baseDuration: [8, 15] },
  { id: 'SUNNY', baseDuration: [6, 13] },
  { id: 'OVERCAST', baseDuration: [5, 11] },
]);
