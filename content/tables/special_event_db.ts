/*
 * Publishes the list of events from the quests, unchanged, as a table.
 */
import { events } from '../quests/events';
import { table } from '../schema/table';

export default table('special_event_db', events);
