/*
 * Holds data tables against the id enumerations, and remote lists against the default values they
 * split. Keys are compared as ordered lists, so a misplaced id can fail as well as a missing one.
 */
import { expect, test } from 'vitest';
import adEvents from '../tables/ad_event_db';
import animNodes from '../tables/anim_node_db';
import remoteValues from '../tables/cop_db';
import remoteLists from '../tables/cop_process_db';
import reasons from '../tables/item_reason_db';
import particles from '../tables/particle_db';
import pathPoints from '../tables/path_point_db';
import * as ids from './ids';

test('tables named by enumerations hold exactly their ids, in the same order', () => {
  const pairs: [Record<string, unknown>, Record<string, string>][] = [
    [remoteValues, ids.COP_DB_ID],
    [animNodes, ids.ANIM_NODE_DB_ID],
    [particles, ids.PARTICLE_DB_ID],
    [reasons, ids.ITEM_REASON_DB_ID],
  ];
  // Object.keys lists whole-number ids in ascending order however the rows stand, so an
  // enumeration of such ids has to ascend too.
  for (const [table, enumeration] of pairs) expect(Object.keys(table)).toEqual(Object.values(enumeration));
  // what only rounds and screens use comes last
  const longer: [Record<string, unknown>, Record<string, string>][] = [
    [pathPoints, ids.PATH_POINT_DB_ID],
    [adEvents, ids.AD_EVENT_DB_ID],
  ];
  for (const [table, enumeration] of longer) {
    const known = Object.values(enumeration);
    expect(Object.keys(table).slice(0, known.length)).toEqual(known);
  }
});

test('every element of a remote list has a name, and every name a value', () => {
  for (const { id, splitChar, outputFieldNames } of Object.values(remoteLists)) {
    // Uncut, "1;2;" split at ";" would give three values, the last one empty, against two names.
    const text = remoteValues[id].defaultValue.replace(/;$/, '');
    // Splitting an empty text would give one empty element instead of none.
    const values = text ? text.split(splitChar) : [];
    expect([id, values.length]).toEqual([id, outputFieldNames.filter(Boolean).length]);
  }
});
