import { table } from '../schema/table';

/**
 * Ids 9701 to 9704 are also the items of drop 3.
 */
export default table('emote_db', [
  { id: 1, attName: 'default' },
  { id: 9701, attName: 'happy' },
  { id: 9702, attName: 'cool' },
  { id: 9703, attName: 'sleepy' },
  { id: 9704, attName: 'shy' },
]);
