/*
 * Checks the SDK's text, copy, chance, timer and web request helpers on a platform that is stepped
 * by hand. Before each test a new fake host is installed, so clock, scripts and server replies
 * start afresh. Timers fire only when the test advances the clock; requests built on promises need
 * the asynchronous `fake.advance`, which also lets replies arrive between its steps. The web
 * suites collect outcomes in an array shared by their tests and empty it before each one.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { cConfig } from '../assets/cConfig';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { installZBHost } from '../ZBHost';
import { isOne, parseRecord, toRecord } from './values';
import { ZBBase64 } from './ZBBase64';
import { ZBTimer } from './ZBTimer';
import { ZBTools } from './ZBTools';

let fake: FakeSdkHost;
beforeEach(() => {
  fake = new FakeSdkHost();
  installZBHost(fake.parts());
});

it('encodes any text and decodes standard Base64', () => {
  const texts = ['', 'a', 'ab', 'abc', '河畔小日子 🐟', JSON.stringify(cConfig)];
  expect(texts.map((text) => ZBBase64.decode(ZBBase64.encode(text)))).toEqual(texts);
  expect(texts.map((text) => ZBBase64.encode(text))).toEqual(texts.map((text) => Buffer.from(text).toString('base64')));
});

it('treats texts from outside as data only', () => {
  const record = parseRecord('{"__proto__":{"x":1},"constructor":2}');
  expect(Object.keys(record)).toEqual(['__proto__', 'constructor']);
  expect(record.x).toBeUndefined();
  expect([toRecord([1]), toRecord('a'), parseRecord('{'), parseRecord(null)].map((r) => Object.keys(r).length)).toEqual(
    [0, 0, 0, 0],
  );
  // `[1]` is in the list because a loose comparison with 1 would accept it.
  expect([1, '1', true, 0, '0', '', null, undefined, [1], 2].map(isOne)).toEqual([
    ...[true, true, true],
    ...[false, false, false, false, false, false, false],
  ]);
});

it('copies plain data to the ground', () => {
  // `JSON.parse` makes `__proto__` a key of its own, whereas writing it in the literal would set
  // the prototype instead.
  const source = { list: [1, { a: [2] }], none: null, text: 'x', ...JSON.parse('{"o":{"__proto__":{"x":1}}}') };
  const copy = ZBTools.clone(source);
  expect(copy).toEqual(source);
  source.list[1].a.push(3);
  expect([copy.list[1].a, copy.o.x, Object.keys(copy.o)]).toEqual([[2], undefined, ['__proto__']]);
});

it('formats texts and dates', () => {
  expect(ZBTools.format('%s_%d_%.2f', 'a', '12.7', 6)).toBe('a_12_6.00');
  expect(ZBTools.formatDate(new Date(2026, 0, 5, 4, 3, 2), 'yyyy-MM-dd HH:mm:ss')).toBe('2026-01-05 04:03:02');
  // "河" takes three bytes in UTF-8, so "a河" fills the four bytes exactly.
  expect(ZBTools.substrFromByte('a河b', 4)).toEqual({ cutStr: 'a河', remainStr: 'b' });
  expect(ZBTools.jsonValToStr({ a: 1, b: [1], c: 'x' })).toMatchObject({ a: '1', b: '[1]', c: 'x' });
  // The range runs backwards: 15 lies halfway from 20 to 10, hence 50.
  expect(ZBTools.scaleInRange(15, 20, 10, 0, 100)).toBe(50);
});

it('makes player ids of 22 letters and digits, each its own', () => {
  const ids = Array.from({ length: 50 }, () => ZBTools.createRandomUserId());
  expect(new Set(ids).size).toBe(50);
  expect(ids.every((id) => /^[0-9A-Za-z]{22}$/.test(id))).toBe(true);
});

it('draws by weight', () => {
  const draw = (weights: number[], cap: number) =>
    new Set(Array.from({ length: 60 }, () => ZBTools.calcWheelTargetByArray(weights, cap)));
  expect(draw([0, 0], 0)).toEqual(new Set([null]));
  // The cap of 5 keeps the draw below 5, and the first weight alone already exceeds that, so index
  // 1 is out of reach.
  expect(draw([5, 5], 5)).toEqual(new Set([0]));
  // A weight of 0 doesn't raise the running sum, so index 1 can't be the first to pass the draw.
  expect(draw([5, 0, 5], 0)).toEqual(new Set([0, 2]));
  const list = [{ w: 0 }, { w: 3 }, { w: 0 }];
  expect(ZBTools.calcWheelTarget(list, 'w')).toBe(list[1]);
  expect(ZBTools.calcWheelTarget([{ w: 'x' }], 'w')).toBeNull();
});

// The limits are inclusive: 300 passes and 301 doesn't. An empty message stands for a recording
// that is allowed.
it.each([
  [2, 10, '录屏时间少于15秒'],
  ['7', 2, '录屏时间少于3秒'],
  [2, 301, '录屏时间大于300秒'],
  ['*', 300, ''],
])('allows recordings of kind %s to last %s s: "%s"', (type, seconds, msg) => {
  expect(ZBTools.recordVideoTimeLimit(type, seconds)).toEqual({ isConform: msg === '', msg });
});

describe('a timer', () => {
  it('survives a failing callback and stops after its calls', () => {
    const callback = vi.fn(() => {
      throw new Error('broken');
    });
    const timer = new ZBTimer(0.5, 2, callback).start();
    // Five seconds would hold ten calls at this span; the timer must stop itself after two, at 1
    // second, although both calls threw.
    fake.clock.advance(5000);
    expect(callback).toHaveBeenCalledTimes(2);
    expect([timer.isRunning(), timer.count, timer.usedTime]).toEqual([false, 2, 1]);
  });

  // Each start resets the count to 0, so the callback sees 1 every time. The old call must not
  // stop the newly started interval; the third call starts nothing, and the timer ends there.
  it('may be started afresh by its own callback', () => {
    const counts: number[] = [];
    new ZBTimer(1, 1, (timer) => {
      counts.push(timer.count);
      if (counts.length < 3) timer.start();
    }).start();
    fake.clock.advance(10000);
    expect(counts).toEqual([1, 1, 1]);
  });
});

describe('a web request ends once, and never inside the call', () => {
  const ends: string[] = [];
  const request = (url: string) =>
    ZBTools.httpGet({
      url,
      timeoutMillisecond: 1000,
      success: (text) => ends.push(`success ${text}`),
      fail: (reason) => ends.push(`fail ${reason}`),
    });
  beforeEach(() => void ends.splice(0));

  it.each([
    ['a reply', 'http://x/', () => 'text', 'success text'],
    ['an error', 'http://x/', () => new Error('refused'), 'fail refused'],
    ['silence', 'http://x/', () => null, 'fail timeout'],
    ['no address', '?userId=1', () => 'the page itself', 'fail no address'],
  ])('after %s', async (_name, url, server, end) => {
    fake.server = server;
    request(url);
    // Nothing has been awaited yet, so an outcome here would mean that a callback ran inside the
    // call.
    expect(ends).toEqual([]);
    // Runs well past the time-out of 1000 ms, so that a second outcome after a reply would show up
    // too.
    await fake.advance(5000);
    expect(ends).toEqual([end]);
  });

  // The host throws at once instead of returning a rejected promise; that has to reach `fail` as
  // well, not the caller.
  it('after a host that throws', async () => {
    fake.server = () => {
      throw new Error('blocked');
    };
    request('http://x/');
    await fake.advance(5000);
    expect(ends).toEqual(['fail blocked']);
  });
});

describe('a script of the web', () => {
  const ends: unknown[] = [];
  const page = globalThis as unknown as Record<string, (reply: unknown) => void>;
  // The data brings its own `callback` on purpose: the generated function name must replace it in
  // the address.
  const ask = (url = 'https://x/rank') =>
    ZBTools.httpJsonp({
      url,
      data: { name: '河 & 畔', callback: 'alert' },
      timeoutMillisecond: 1000,
      success: (reply) => ends.push(reply),
      fail: (reason) => ends.push(`fail ${reason}`),
    });
  // The reply functions live on the global object, which the tests share. A name left behind by
  // one test would be picked up by the next.
  const names = () => Object.keys(page).filter((name) => name.startsWith('jsonp_'));
  beforeEach(() => void ends.splice(0));

  it('brings a reply by calling the page, once', () => {
    ask();
    const [{ address }] = fake.scripts;
    const [name] = names();
    const data = Object.fromEntries(new URL(address).searchParams);
    expect([address.split('?')[0], data]).toEqual(['https://x/rank', { name: '河 & 畔', callback: name }]);
    // Plays the part of the loaded script. The reply is handed over at once, and both the function
    // and the script element are gone afterwards.
    page[name]({ rank: 1 });
    expect([ends, names(), fake.scripts.size]).toEqual([[{ rank: 1 }], [], 0]);
  });

  it('may come too late, and is not heard then', async () => {
    ask();
    await fake.advance(1500);
    const [name] = names();
    page[name]({ rank: 1 });
    expect([ends, names(), fake.scripts.size]).toEqual([['fail timeout'], [], 0]);
  });

  it('without an address is not asked for', async () => {
    // The failure comes through a timer, so the clock has to move before it is seen; no function
    // or script is ever added.
    ask('');
    await fake.advance(2000);
    expect([ends, names(), fake.scripts.size]).toEqual([['fail 参数不合法'], [], 0]);
  });

  it('is told of when it has loaded', () => {
    const onLoad = vi.fn();
    ZBTools.loadJs('https://x/a.js', onLoad);
    expect(onLoad).not.toHaveBeenCalled();
    for (const script of fake.scripts) script.onLoad();
    expect(onLoad).toHaveBeenCalledTimes(1);
  });
});
