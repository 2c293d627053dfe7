/*
 * Checks how mgrCop lays the host's values over the defaults, with list elements and unreadable
 * texts.
 */
import { expect, it } from 'vitest';
import { cfg } from '../../../cfg';
import { FakeHost } from '../../../engine/test/FakeHost';
import { mgrCop } from './mgrCop';

it('reads what the host sent, else the default of the tables, also for single elements of lists', () => {
  new FakeHost().install();
  cfg.setAllDbs({
    cop_db: {
      a: { key: 'a', defaultValue: '1' },
      list: { key: 'list', defaultValue: '20;20;' },
    },
    cop_process_db: { list: { id: 'list', splitChar: ';', outputFieldNames: ['first', 'second'] } },
  } as any);
  mgrCop.init();
  const read = () => ['a', 'first', 'second', 'none'].map((key) => mgrCop.getNumberValue(key));
  expect(read()).toEqual([1, 20, 20, 0]);
  // `20;20;` splits into two values and an empty text; the empty one and the index past the end
  // both read as null.
  expect([0, 1, 2, 3].map((index) => mgrCop.getArrCopByIndex('list', index))).toEqual(['20', '20', null, null]);
  expect(mgrCop.isReceivedSdkCop()).toBe(false);

  // `7` has a single element, so `second` falls back to the default 20. The nested `none` must not
  // become readable through the prototype.
  mgrCop.onReceiveSdkCop('{"a":"0","list":"7","__proto__":{"none":5}}');
  expect(read()).toEqual([0, 7, 20, 0]);
  expect(mgrCop.getCops()).toMatchObject({ a: '0', first: '7', second: '20' });
  mgrCop.onReceiveSdkCop('<html>');
  expect(read()).toEqual([0, 7, 20, 0]);
  // Drops the former `list` too, and a null lets the default 1 through.
  mgrCop.onReceiveSdkCop('{"a":null}');
  expect(read()).toEqual([1, 20, 20, 0]);
  mgrCop.onReceiveSdkCop('');
  expect([read(), mgrCop.isReceivedSdkCop()]).toEqual([[1, 20, 20, 0], true]);
});
