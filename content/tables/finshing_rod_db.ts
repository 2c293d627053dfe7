import { table } from '../schema/table';

/** The bag's first of these is the one in use, so the best comes first. */
export default table('finshing_rod_db', [
  { id: 6001, buffType: 'PERCENT', buffParam: 0.5, skin: 'yugan4' },
  { id: 6002, buffType: 'PERCENT', buffParam: 0.2, skin: 'yugan2' },
  { id: 6003, buffType: 'ADD', buffParam: 0, skin: 'yugan1' },
]);
