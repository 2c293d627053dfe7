/*
 * Pins the size, naming and order of the id enumerations, the number of table names, and how
 * `unique` refuses duplicates. Enumerations and names come through the index, `unique` straight
 * from its own module. The tests share no state, so their order doesn't matter.
 */
import { expect, test } from 'vitest';
import * as schema from './index';
import { unique } from './table';

test('enumerations name every id "k" + id, as text and in table order', () => {
  const counts: [Record<string, string>, number][] = [
    [schema.COP_DB_ID, 70],
    [schema.ANIM_NODE_DB_ID, 90],
    [schema.SPINE_DB_ID, 163],
    [schema.PARTICLE_DB_ID, 2],
    [schema.AD_EVENT_DB_ID, 599],
    [schema.ITEM_REASON_DB_ID, 350],
    [schema.PATH_POINT_DB_ID, 94],
  ];
  for (const [ids, count] of counts) {
    expect(Object.keys(ids)).toHaveLength(count);
    // The "k" keeps a key like k350 from being a whole number, which Object.keys would list in
    // ascending order instead of as written.
    expect(Object.keys(ids)).toEqual(Object.values(ids).map((id) => `k${id}`));
  }
  expect(schema.ITEM_REASON_DB_ID.k350).toBe('350');
  expect(Object.values(schema.COP_DB_ID).at(-1)).toBe('b_open_sign');
  const adverts = Object.values(schema.AD_EVENT_DB_ID);
  expect(adverts.slice(18, 23)).toEqual([
    'int_TakeGarbage',
    'int_GarbageCan',
    'int_vGameScene',
    'int_vHubScene',
    'int_vAchievementSystemDialog',
  ]);
  expect(adverts.at(-1)).toBe('banner_vAdLuckyEvent3Dialog');
  expect(adverts).not.toContain('banner_vHubScene');
});

test('every table has accessors, once', () => {
  expect(schema.TABLE_NAMES).toHaveLength(148 + 9);
  // A repeated name would leave the set smaller than the list.
  expect(new Set(schema.TABLE_NAMES).size).toBe(157);
});

test('two things that share a number or a name are told by their words', () => {
  const people = [
    { id: 1, tag: 'Inn', text: '阿树' },
    { id: 2, tag: 'Shop', text: '罗大姐' },
  ];
  // Returns a function so that toThrow can make the call itself; `more` is spread late, so { id: 2
  // } replaces the 3.
  const both = (more: object) => () =>
    unique('people', [...people, { id: 3, text: '小满', ...more }], ({ text }) => text);
  expect(both({})()).toHaveLength(3);
  expect(both({ id: 2 })).toThrow('two people share 2: "罗大姐" and "小满"');
  expect(both({ tag: 'Inn' })).toThrow('two people share Inn: "阿树" and "小满"');
});
