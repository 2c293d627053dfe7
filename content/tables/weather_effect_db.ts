/*
 * Names an effect for each kind of weather; the ids must match the kinds that weather_db writes.
 */
import { table } from '../schema/table';

export default table('weather_effect_db', [
  { id: 'BIG_RAIN', effect: '168_rian' },
  { id: 'SMALL_RAIN', effect: '168_light_rain' },
  { id: 'BIG_SNOW', effect: '168_snow01' },
  { id: 'SMALL_SNOW', effect: '168_snow02' },
  { id: 'SUNNY', effect: '' },
  { id: 'OVERCAST', effect: '' },
]);
