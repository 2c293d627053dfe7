import { table } from '../schema/table';

/** The tunes are items too. */
export default table('phone_music_db', [
  { id: 8101, name: '河畔小日子', musicId: 201 },
  { id: 8102, name: '晚风', musicId: 122 },
  { id: 8103, name: '老树酒馆', musicId: 205 },
]);
