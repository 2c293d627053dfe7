/*
 * Checks how rows are found, walked and changed, and what a table that isn't there gives.
 */
import { expect, test } from 'vitest';
import { cfg } from './cfg';
import { FakeHost } from './engine/test/FakeHost';

test('rows are found by number or text and walked in order until told to stop', () => {
  const host = new FakeHost().install();
  const row = (id: number | string) => ({ id }) as never;
  cfg.setAllDbs(JSON.parse('{"buff_db":{"10":{"id":10},"9":{"id":9},"x":{"id":"x"},"100":{"id":100}}}'));
  expect(cfg.get_buff_db(10)).toBe(cfg.get_buff_db('10'));
  expect([cfg.get_buff_db('010'), cfg.get_buff_db('toString')]).toEqual([undefined, undefined]);
  cfg.get_buff_db_map()[11] = row(11);
  const seen: string[] = [];
  // `push` returns the new length, so the walk ends after the fourth row, before 'x', which comes
  // after the whole numbers.
  cfg.forDb_buff_db((id) => seen.push(id) === 4);
  expect(seen).toEqual(['9', '10', '11', '100']);
  expect(host.logs).toEqual([]);
  cfg.get_emote_db_map()[1] = row(1);
  // Row 1 went into an empty object made for that one call, and both calls warn.
  expect(cfg.get_emote_db(1)).toBeUndefined();
  expect(host.logs.map(({ text }) => text)).toEqual(Array(2).fill('[警告] db.getDb db not found! dbName=[emote_db]'));
});
