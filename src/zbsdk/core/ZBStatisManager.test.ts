/*
 * Follows statistics records from the game's request to the upload, with a fake server that stores
 * each batch it accepts. One part of the tests looks at what arrives there while the server is
 * down, silent or refusing; the other reads `cacheItems`, where records wait to be sent, to check
 * their fields. The fake clock decides when timers run, so uploads are seen after `advance`, or
 * after `settle` when they must leave at once.
 */
import { describe, expect, it } from 'vitest';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { SERVERS, startSdk } from '../test/startSdk';

/**
 * Recording needs `i_sdk_megadata_mode` to be 1; the first test sets it to 0 to see nothing
 * recorded.
 */
const ON = { ...SERVERS, s_sdk_cop_game_id: '0', i_sdk_megadata_mode: 1 };
const UPLOAD = 'http://service/batchuploaddata';

interface Item {
  typeid: string;
  /**
   * The records of game events carry three header values, so their own fields begin at index 3; in
   * those of point events the id is already at index 2.
   */
  updata: string[];
}

/** A server that decodes forms as every server does, and remembers what it got. */
function statisticsServer(fake: FakeSdkHost) {
  const batches: Item[][] = [];
  const server = { batches, answers: true };
  fake.server = ({ url, body }) => {
    // With null the request stays unanswered, which is different from the failure below.
    if (!url.startsWith('http://service/batch')) return null;
    // A failed upload is not remembered, so `batches` holds just what was delivered.
    if (!server.answers) return new Error('down');
    // The form decoder turns '+' into a space and resolves '%41', so a text that was not encoded
    // comes out changed.
    batches.push(JSON.parse(new URLSearchParams(body).get('updata') ?? ''));
    return 'ok';
  };
  return server;
}

const event = (id: string | number, ...more: string[]) => ['commonEvent', String(id), ...more];
const eventIds = (batches: Item[][]) => batches.flat().map((item) => item.updata[3]);

it('records nothing until the remote configuration turns it on', async () => {
  const fake = new FakeSdkHost();
  const server = statisticsServer(fake);
  const { request, config } = await startSdk(fake, { ...ON, i_sdk_megadata_mode: 0 });
  request('/c/postMegadata', event(1));
  await fake.advance(6000);
  expect(server.batches).toEqual([]);
  config.updateValueByCop({ i_sdk_megadata_mode: 1 });
  request('/c/postMegadata', event(2));
  await fake.advance(6000);
  // Event 1 is lost and not kept for later: switching on affects new records only.
  expect(eventIds(server.batches)).toEqual(['2']);
});

describe('records', () => {
  it('arrive once and in order although the server is down for a while', async () => {
    const fake = new FakeSdkHost();
    const server = statisticsServer(fake);
    const { request } = await startSdk(fake, ON);
    await fake.advance(6000);
    // Removes the record that the run itself made at its start, so that only the game's events are
    // counted.
    server.batches.length = 0;
    server.answers = false;
    for (let i = 0; i < 150; i++) {
      request('/c/postMegadata', event(i));
      // Time passes at 0, 40, 80 and 120, so uploads can fail while records are still being added.
      if (i % 40 === 0) await fake.advance(3000);
    }
    await fake.advance(20000);
    server.answers = true;
    await fake.advance(20000);
    expect(eventIds(server.batches)).toEqual(Array.from({ length: 150 }, (_, i) => String(i)));
    // The 150 waiting records leave as 100 and 50, as a batch takes at most 100.
    expect(server.batches.map((batch) => batch.length)).toEqual([100, 50]);
  });

  it('survive a closed page, without those that were damaged', async () => {
    const fake = new FakeSdkHost();
    const server = statisticsServer(fake);
    server.answers = false;
    const { request } = await startSdk(fake, ON);
    request('/c/postMegadata', event(7));
    await fake.advance(11000);
    const { storage } = fake.clock;
    const stored = JSON.parse(storage.getItem('ZBStatisManager_record_1') ?? '');
    // The damaged entries go in front of the good ones, so a reader that stops at the first bad
    // entry would lose event 7.
    stored.cacheItems.unshift(null, 'x', {});
    storage.setItem('ZBStatisManager_record_1', JSON.stringify(stored));
    server.answers = true;
    await startSdk(fake, ON);
    await fake.advance(6000);
    // each run begins with a record of its own
    expect(eventIds(server.batches)).toEqual(['', '7', '']);
  });

  it('keep every sign of their texts, and one server that never answers does not stop them', async () => {
    const fake = new FakeSdkHost();
    const server = statisticsServer(fake);
    const answering = fake.server;
    fake.server = () => null;
    const { request } = await startSdk(fake, ON);
    // Without encoding, '&' would end the form field, '+' would become a space and '%41' an 'A'.
    request('/c/postMegadata', event('a&b=c+d%41', '中文'));
    await fake.advance(6000);
    fake.server = answering;
    // Long enough that the unanswered upload no longer holds up the records behind it.
    await fake.advance(70000);
    expect(
      server.batches
        .flat()
        .find((item) => item.typeid === '61-7')
        ?.updata.slice(3, 5),
    ).toEqual(['a&b=c+d%41', '中文']);
    expect(fake.requests.every(({ url }) => url === UPLOAD)).toBe(true);
  });

  it('reach a slow server once, wait for the timer while it is down, and are dropped when it refuses them', async () => {
    const fake = new FakeSdkHost();
    const server = statisticsServer(fake);
    const { request } = await startSdk(fake, ON);
    await fake.advance(6000);
    const tries = () => fake.requests.length;
    server.answers = false;
    // More than one full batch of 100, so the number of records alone is reason enough to try an
    // upload.
    for (let i = 0; i < 130; i++) request('/c/postMegadata', event(i));
    await fake.advance(0);
    const before = tries();
    for (let i = 130; i < 160; i++) {
      request('/c/postMegadata', event(i));
      await fake.advance(10);
    }
    // Thirty further records within 300 ms may cause one more try at most, not one each.
    expect(tries() - before).toBeLessThan(2);

    server.batches.length = 0;
    const answering = fake.server;
    // An HTTP 400 is a refusal, unlike the 'down' above: the 160 waiting records are given up, and
    // only 'later' arrives afterwards.
    fake.server = () => new Error('HTTP 400');
    await fake.advance(11000);
    fake.server = answering;
    server.answers = true;
    request('/c/postMegadata', event('later'));
    await fake.advance(11000);
    expect(eventIds(server.batches)).toEqual(['later']);
  });

  it('leave room for the save when nobody takes them', async () => {
    const fake = new FakeSdkHost();
    fake.server = () => new Error('down');
    const { request, manager } = await startSdk(fake, ON);
    // Every 50th record has 20000 signs, which makes 50 long ones and a million signs in all, far
    // above the limit checked below.
    for (let i = 0; i < 2500; i++) request('/c/postMegadata', event(i, 'x'.repeat(i % 50 === 0 ? 20000 : 10)));
    await fake.advance(10000);
    expect(fake.clock.storage.getItem('ZBStatisManager_record_1')?.length).toBeLessThan(320_000);
    // Room is made at the expense of older records; the newest one stays.
    expect(manager.statisManager.cacheItems.at(-1)?.updata[3]).toBe('2499');
  });
});

describe('a level', () => {
  it('reports its play time, at a pause as well', async () => {
    const { fake, request, manager } = await startSdk(undefined, ON);
    await fake.advance(100);
    const records = () => manager.statisManager.cacheItems.filter((item) => item.typeid === '61-9');
    // Index 11 is the play time in whole seconds, which the SDK adds itself; index 15 is the last
    // value the game sent.
    const times = () => records().map(({ updata }) => [updata[3], updata[4], updata[5], updata[11], updata[15]]);
    request('/c/postMegadata', ['levelStart', 'A', '', '0']);
    request('/c/postMegadata', ['levelStart', '5', '', '0']);
    fake.clock.advance(20000);
    fake.onHide();
    fake.clock.advance(60000);
    fake.onShow();
    fake.clock.advance(42700);
    request('/c/postMegadata', ['levelComplete', 'A', '1', 'won', '0', '0', '0', '0', '0', '1']);
    request('/c/postMegadata', ['levelComplete', 'never started', '1', '', '0', '0', '0', '0', '0', '0']);
    await fake.settle();
    // The pause reports 20 s for both open levels, with '5' first although 'A' started earlier.
    // The 60 s in the background don't count, and the 42.7 s afterwards are cut to 42, without the
    // 20 already reported. A level that never started gets 0.
    expect(times()).toEqual([
      ['5', '2', 'pause', '20', '0'],
      ['A', '2', 'pause', '20', '0'],
      ['A', '1', 'won', '42', '1'],
      ['never started', '1', '', '0', '0'],
    ]);
    expect(records()[2].updata).toHaveLength(16);
    expect(records()[2].updata.slice(12, 15)).toEqual(['101', 'unknown', '0']);
  });

  it('counts as nothing when its clock ran for hours', async () => {
    const { fake, request, manager } = await startSdk(undefined, ON);
    request('/c/postMegadata', ['levelStart', 'A', '', '0']);
    // Three hours would be 10800 seconds, but the record says 0.
    fake.clock.time += 3 * 3600 * 1000;
    request('/c/postMegadata', ['levelComplete', 'A', '1', '', '0', '0', '0', '0', '0', '0']);
    expect(manager.statisManager.cacheItems.at(-1)?.updata[11]).toBe('0');
  });
});

it('sends the time in the game at once when the page is left', async () => {
  const fake = new FakeSdkHost();
  const server = statisticsServer(fake);
  await startSdk(fake, ON);
  await fake.settle();
  server.batches.length = 0;
  fake.clock.time += 4000;
  fake.onHide();
  fake.onShow();
  fake.clock.time += 30500;
  fake.onHide();
  await fake.settle();
  // The first stay of 4 s is neither sent nor added to the second, whose 30.5 s are cut to 30. No
  // timer has to run for this, `settle` is enough.
  expect(server.batches.map(([item]) => [item.typeid, item.updata[4]])).toEqual([['61-6', '30']]);
});

it('puts header and event fields at the places of each kind', async () => {
  const { request, manager } = await startSdk(undefined, { ...ON, s_sdk_megadata_close_table_type_ids: '' });
  const last = () => manager.statisManager.cacheItems.at(-1);
  const fields = (list: string[]) => {
    request('/c/postMegadata', list);
    return last()?.updata.slice(3).join('|');
  };
  // The values '101', 'unknown' and '0' come from the SDK and are set in before the last field of
  // the game.
  expect(fields(['levelStart', 'A', 'p', '1'])).toBe('A|p|101|unknown|0|1');
  expect(fields(['coinChange', '2', '0', '30', 'why', '0'])).toBe('2|0|30|why|101|unknown|0|0');
  expect(fields(['itemBuy', '2', '1', 'why', '0'])).toBe('2|1|why|101|unknown|0|0');
  expect(fields(['buyAction', 'why', 'goods', '1', '0'])).toBe('why|goods|1|101|unknown|0|0');
  // For this kind they follow the third field, and whatever the game sends beyond that comes after
  // them.
  expect(fields(['commonEvent', '9', 'a', 'b', '0', 'x', 'y', 'z'])).toBe('9|a|b|101|unknown|0|0|x|y|z');
  // The missing third field is filled with an empty text, so the later places don't shift.
  expect(fields(['commonEvent', '9', 'a'])).toBe('9|a||101|unknown|0');
  expect(fields(['videoPointEvent', 'tag', '2', '0'])).toBe('tag|2|101|unknown|0|0');
  const before = manager.statisManager.cacheItems.length;
  // 'toString' is a name that every plain object inherits, so it must not pass for a known kind.
  request('/c/postMegadata', ['toString', '1']);
  request('/c/postMegadata', []);
  request('/c/megadataServer', ['commonEvent', 'old']);
  expect(manager.statisManager.cacheItems).toHaveLength(before);
});

it('reports point events of open categories, under the short id of the player', async () => {
  const { manager, config, bus } = await startSdk(undefined, ON);
  const { statisManager, channelInfo } = manager;
  const count = () => statisManager.cacheItems.filter((item) => item.typeid === '61-7').length;
  // A negative value is recorded as 0.
  statisManager.reportPointEvent('10999', -4);
  statisManager.reportPointEvent(81011, 1);
  expect(count()).toBe(1);
  // The id has 26 signs; without the first four and the last two, 20 remain.
  const shortId = channelInfo._sdkUserId.slice(4, -2);
  expect(shortId).toHaveLength(20);
  expect(statisManager.cacheItems.at(-1)?.updata).toEqual([shortId, '0', '10999', '0']);
  config.updateValueByCop({ s_sdk_megadata_point_event_open_category_ids: '65', i_sdk_megadata_mode: 1 });
  bus.dispatch('/sdk/onCopChanged', {});
  statisManager.reportPointEvent(81011, 1);
  // 81011 is held down to 65535, whose leading digits are the category 65 opened above.
  expect(statisManager.cacheItems.at(-1)?.updata.slice(2)).toEqual(['65535', '1']);
});
