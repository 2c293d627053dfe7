/*
 * Checks the helpers gathered in `Tools`, along with the `zb` and Base64 ones, mostly at the edges
 * of their ranges: first and last draws, midnight, rounding below zero, damaged input. Random
 * results are either fixed through `nextRandoms` or judged over thousands of draws. The last group
 * sends one text through packing, Base64 and RSA and wants it back unchanged.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeHost } from '../../engine/test/FakeHost';
import { Base64 } from './Base64';
import { Base64Origin } from './Base64Origin';
import { Base64RecordOutput } from './Base64RecordOutput';
import { Tools } from './Tools';
import { zb } from './zb';

let fake: FakeHost;
beforeEach(() => {
  fake = new FakeHost().install();
});

describe('walks', () => {
  it('visits whole-number keys first, stops on true and bears removals', () => {
    const map: Record<string, string> = {};
    // Sorted as text, '10' and '100' would come before '9'; whole-number keys have to go by value.
    for (const key of ['10', '9', 'x', '100']) map[key] = key;
    const seen: string[] = [];
    // `void` keeps the callback from returning the new length that `push` gives, since a returned
    // true ends the walk.
    Tools.forEachMap(map, (key) => void seen.push(key));
    expect(seen).toEqual(['9', '10', '100', 'x']);
    seen.length = 0;
    Tools.forEachMap(map, (key) => seen.push(key) && key === '10');
    expect(seen).toEqual(['9', '10']);
    Tools.forEachMap(map, (key) => void delete map[key]);
    expect(map).toEqual({});
  });

  it('sorts by several fields, up and down', () => {
    const rows = [
      { order: 1, id: 2 },
      { order: 2, id: 1 },
      { order: 2, id: 3 },
      { order: 1, id: 1 },
    ];
    const ids = (keys: string | string[]) => Tools.sortArrayByField(rows, keys).map((row) => `${row.order}${row.id}`);
    expect(ids(['-order', 'id'])).toEqual(['21', '23', '11', '12']);
    // Rows with equal `order` keep their places, '12' before '11' as in `rows`. This also shows
    // that the first sort left `rows` itself alone.
    expect(ids('order')).toEqual(['12', '11', '21', '23']);
  });
});

describe('chance', () => {
  it('keeps both ends', () => {
    // The lowest and the highest draw in turn: one argument counts from 1 up to it, two give both
    // bounds, and all the ends can come up.
    fake.nextRandoms.push(0, 0.9999999, 0, 0.9999999);
    expect([Tools.random(6), Tools.random(6), Tools.random(0, 2), Tools.random(0, 2)]).toEqual([1, 6, 0, 2]);
    expect([Tools.random(1), Tools.random(3, 3), Tools.random(0, 0)]).toEqual([1, 3, 0]);
  });

  it('picks by weight', () => {
    // Weightless entries on both sides: a draw of 0 must not take the first, nor a draw just below
    // 1 slip to the last.
    const list = [{ weight: 0 }, { weight: 5 }, { weight: 0 }];
    for (const draw of [0, 0.5, 0.99999999999999]) {
      fake.nextRandoms.push(draw);
      expect(Tools.RoundTableProbability(list, 'weight')).toBe(list[1]);
    }
    expect(Tools.RoundTableProbability([], 'weight')).toBeUndefined();
    expect(Tools.RoundTableProbability({ a: { weight: 0 } }, 'weight')).toBeUndefined();
    let heavy = 0;
    const pair = { light: { w: 1 }, heavy: { w: 3 } };
    for (let i = 0; i < 4000; i++) if (Tools.RoundTableProbability(pair, 'w') === pair.heavy) heavy++;
    // The weight of 3 out of 4 gives 0.75; the check allows 0.05 either way, far more than chance
    // moves 4000 draws.
    expect(heavy / 4000).toBeCloseTo(0.75, 1);
  });

  it('draws different elements and leaves the list alone', () => {
    const list = [0, 1, 2, 3, 4, 5, 6, 7, 8];
    // Draws as many as there are, so a single repeat would make the set smaller than 9.
    const drawn = Tools.randomGotArrayDatas(list, 9);
    expect(new Set(drawn).size).toBe(9);
    expect(list).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
  });

  it('draws bell-shaped numbers within their bounds', () => {
    // The middle is 25 and the deviation 30 / 6 = 5. Evenly spread draws would put only a third
    // between 20 and 30, well below the limits checked here.
    const draws = Array.from({ length: 2000 }, () => Tools.randomFloatNormal(10, 40));
    expect(Math.min(...draws)).toBeGreaterThanOrEqual(10);
    expect(Math.max(...draws)).toBeLessThanOrEqual(40);
    // two thirds lie within one deviation, a sixth of the range
    const middle = draws.filter((draw) => Math.abs(draw - 25) < 5).length / draws.length;
    expect(middle).toBeGreaterThan(0.62);
    expect(middle).toBeLessThan(0.75);
  });
});

describe('texts and times', () => {
  // Amounts with a unit are rounded down to one decimal, also below zero: 1.2345 becomes 1.2 but
  // -1.2345 becomes -1.3. Below 10000 the fraction is simply cut, so -123.7 gives -123. 99999999
  // stays at 9999.9万 and doesn't tip over into 1亿.
  it.each([
    [0, '0'],
    [9999.9, '9999'],
    [10000, '1万'],
    [10999, '1万'],
    [12345, '1.2万'],
    [19999, '1.9万'],
    [99999999, '9999.9万'],
    [100000000, '1亿'],
    [123456789, '1.2亿'],
    [-123.7, '-123'],
    [-0.5, '0'],
    [-10000, '-1万'],
    [-10001, '-1.1万'],
    [-12345, '-1.3万'],
  ])('shows %d as %s', (amount, shown) => {
    expect(Tools.convertCoinString(amount)).toBe(shown);
  });

  it('knows days, weeks and spans', () => {
    // Months count from 1 here, unlike in `Date`; the result is turned from milliseconds into
    // seconds.
    const at = (...date: [number, number, number, number?, number?, number?]) => Tools.getTimeByParam(...date) / 1000;
    expect(Tools.isOneDay(at(2026, 3, 1, 23, 59, 59), at(2026, 3, 2))).toBe(false);
    expect(Tools.isOneDay(at(2026, 3, 1), at(2026, 3, 1, 23, 59, 59))).toBe(true);
    // 8 March 2026 ends a week that begins on Monday the 2nd at 00:00; one second earlier is
    // outside. The following Monday at 00:00 is still expected to count as the same week.
    const sunday = at(2026, 3, 8, 12);
    expect(Tools.isOneWeek(sunday, at(2026, 3, 2))).toBe(true);
    expect(Tools.isOneWeek(sunday, at(2026, 3, 9))).toBe(true);
    expect(Tools.isOneWeek(sunday, at(2026, 3, 1, 23, 59, 59))).toBe(false);
    expect(Tools.formatTime(65, '%M:%S')).toBe('01:05');
    expect(Tools.formatTime(3661, '%H:%M')).toBe('01:01');
    // Minutes are rounded, not cut: 6.1 hours are 6 minutes past, and a hair below 7 must become
    // 7:00 rather than 6:59 or 6:60.
    expect([6.5, 6.1, 7 - 1e-9].map(Tools.convertHour2String)).toEqual(['6:30', '6:06', '7:00']);
    expect(Tools.getNumberStr(0)).toBe('+0');
  });

  it('fills patterns and copies plain data whole', () => {
    expect(zb.format('%s-%03d %d/%d', 'a', 7, 3.9, 10)).toBe('a-007 3/10');
    expect(zb.formatDate(new Date(2026, 0, 5, 4, 3, 2), 'yyyyMMddhhmmss')).toBe('20260105040302');
    // `JSON.parse` makes `__proto__` an ordinary key. Copying it by plain assignment would set the
    // copy's prototype instead, and `evil` could then be read from the copy; it has to stay a key
    // of its own.
    const source = JSON.parse('{"a":[{"b":1}],"__proto__":{"evil":1}}');
    const copy = zb.clone(source);
    copy.a[0].b = 2;
    expect(source.a[0].b).toBe(1);
    expect((copy as any).evil).toBeUndefined();
    expect(JSON.stringify(copy)).toContain('evil');
  });
});

describe('packed and encrypted texts', () => {
  const text = JSON.stringify({ name: '河畔小日子', list: Array.from({ length: 300 }, (_, i) => i * 7919) });

  it('come back as they were, and damaged ones fail', () => {
    const packed = Tools.compress(text);
    expect(Tools.decompress(packed)).toBe(text);
    const record = Base64.encode(packed);
    // The packed text holds one character per byte and begins with gzip's \x1f\x8b. UTF-8 turns
    // the second into two bytes, C2 8B, hence H8KL at the front.
    expect(record).toMatch(/^H8KL[A-Za-z0-9+/]*_*$/);
    expect(Tools.decompress(Base64.decode(record))).toBe(text);
    expect(() => Tools.decompress('no archive')).toThrow();
    // Flips one bit in the checksum near the end of the archive, leaving the packed content whole,
    // so only comparing the checksum can reveal it.
    const changed = packed.slice(0, -8) + String.fromCharCode(packed.charCodeAt(packed.length - 8) ^ 1);
    expect(() => Tools.decompress(changed + packed.slice(-7))).toThrow();
  });

  it('are standard Base64 of UTF-8', () => {
    // One byte fills two digits and leaves two places of padding, written as "_" in this form.
    expect(Base64.encode('A')).toBe('QQ__');
    expect(Base64.decode('QQ__')).toBe('A');
    expect(Base64RecordOutput.encode('\x8b')).toBe('wos=');
    expect([Base64Origin.encode(''), Base64Origin.decode('')]).toEqual(['', '']);
    const long = '小日子 😀 abc'.repeat(9);
    expect(Base64Origin.encode(long)).toBe(Buffer.from(long).toString('base64'));
    expect(Base64Origin.decode(Base64Origin.encode(long))).toBe(long);
    expect(() => Base64Origin.decode('{"code":1}')).toThrow();
    // Proper Base64, but its four bytes are all FF, which UTF-8 doesn't allow; the line before
    // fails earlier, on characters that are no digits.
    expect(() => Base64Origin.decode('/////w==')).toThrow();
  });

  it('are encrypted in blocks of at most 117 bytes', async () => {
    const Rsa = await Tools.loadRsa();
    const rsa = new Rsa({ default_key_size: '1024' });
    const blocks = (plain: string) => atob(rsa.encryptUnicodeLong(plain) as string).length / 128;
    // A 1024-bit key makes blocks of 128 bytes, 11 of which are kept back, leaving 117. The third
    // text has 111 characters but 3 × 3 + 108 = 117 bytes, so it just fits into one block.
    expect([blocks('a'.repeat(117)), blocks('a'.repeat(118)), blocks('汉汉汉'.padEnd(111, 'a'))]).toEqual([1, 2, 1]);
    // The emoji is a surrogate pair, whose halves are encoded one by one and must join up again.
    const long = `${text}😀`;
    expect(rsa.decryptUnicodeLong(rsa.encryptUnicodeLong(long) as string)).toBe(long);
    expect(rsa.decryptUnicodeLong('not encrypted')).toBe(false);
    expect(rsa.decryptUnicodeLong('')).toBe(false);
  });
});
