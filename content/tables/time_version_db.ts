/*
 * Holds a single row with a time written as text, without zone.
 */
import { table } from '../schema/table';

export default table('time_version_db', [{ id: 1, time: '2026-12-23 10:00' }]);
