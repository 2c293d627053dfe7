/*
 * Drives the game in browser pages and checks that what was played comes back after reloads,
 * crashes, a full or blocked store and competing pages. One server of the sources is shared by the
 * tests, while each test opens its own game through play, which returns once the page has marked
 * its body as ready. Code given to evaluate runs inside the page, so it reaches the managers
 * through globalThis and gets outside values only as arguments. Results are read back through
 * state or straight from the stored text.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { mgrBag } from '../src/game/manager/mgrBag';
import type { mgrGame } from '../src/game/manager/mgrGame';
import type { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import type { mgrRecord } from '../src/game/manager/mgrRecord';
import { Game, type GameOptions } from './rig/Game';
import { type Served, serveSources } from './rig/servers';

/**
 * The localStorage entry that the tests plant, read and overwrite. It has to be the one the game
 * itself writes, or the waits on it would run out.
 */
const KEY = 'record_game518_v2';
const GOLD = 2;
const HAT = 109;

/**
 * The managers as the page exposes them on globalThis. The imports behind it are types only, so
 * the test process loads none of their modules.
 */
interface Managers {
  mgrBag: typeof mgrBag;
  mgrGame: typeof mgrGame;
  mgrGameTimer: typeof mgrGameTimer;
  mgrRecord: typeof mgrRecord;
}

let server: Served;
/**
 * A function, because server gets its value only in beforeAll, after this line has run.
 */
const url = () => `${server.url}preview.html?scene=data`;

beforeAll(async () => {
  server = await serveSources();
});
afterAll(() => server?.close());

async function play(options: Partial<GameOptions> = {}): Promise<Game> {
  const game = await Game.open({ url: url(), ...options });
  await game.page.waitForSelector('body[data-ready=yes]');
  return game;
}

/**
 * day counts from 0 here, while getCurDayIndex counts from 1: recordAt(3, 40000, 50) comes back
 * from state as 4, 40000 and 50.
 */
const recordAt = (day: number, time: number, gold: number) =>
  JSON.stringify({
    mgrGameTimer: { curRecord: { day, time, mgrBag: { itemData_general: { [GOLD]: [{ amount: gold }] } } } },
  });

/** opens the page anew with another text in its store */
async function restart(game: Game, text: string): Promise<void> {
  await game.page.evaluate(
    ([key, stored]) => {
      // A page stores its record when it ends, so writing is banned before the text is planted;
      // otherwise the reload could replace that text with the running game.
      (globalThis as unknown as Managers).mgrRecord._setDebugBanWrite(true);
      localStorage.setItem(key, stored);
    },
    [KEY, text],
  );
  await game.page.reload();
  await game.page.waitForSelector('body[data-ready=yes]');
}

/** day index, time, gold and hat of the running game */
const state = (game: Game) =>
  game.page.evaluate(
    ([gold]) => {
      const { mgrBag, mgrGame, mgrGameTimer } = globalThis as unknown as Managers;
      const { getCurDayIndex, getTodayTime } = mgrGameTimer;
      // Destructuring has cut the methods off from their object, so call gives them the manager as
      // this.
      const clock = [getCurDayIndex.call(mgrGameTimer), getTodayTime.call(mgrGameTimer)];
      return [...clock, mgrBag.getItemAmount(gold), mgrGame.getCurHeadwearId()];
    },
    [GOLD],
  );

test('everything is there again after the page was left', async () => {
  const game = await play();
  await game.page.evaluate(
    ([gold, hat]) => {
      const { mgrBag, mgrGameTimer } = globalThis as unknown as Managers;
      mgrGameTimer.setDayAndTime(4, 30000);
      mgrBag.addItemAmount(gold, 5000, '');
      mgrBag.addItemAmount(hat, 1, '');
    },
    [GOLD, HAT],
  );
  // Waits until gold and hat are written, so that the next two changes are what the page's end
  // still has to save.
  await game.until(() => !(globalThis as unknown as Managers).mgrRecord.bNeedFlush);
  // nobody asks to store these two: the page's end does
  await game.page.evaluate((hat) => {
    const { mgrGame, mgrGameTimer } = globalThis as unknown as Managers;
    mgrGame.setHeadwearId(hat);
    mgrGameTimer.updateTimer(600, false);
  }, HAT);
  const before = await state(game);
  await game.page.goto('about:blank');
  await game.page.goto(url());
  await game.page.waitForSelector('body[data-ready=yes]');
  // Fixed numbers first: 30000 plus the 600 of updateTimer. Comparing only before with after would
  // also pass if both were wrong.
  expect(before.slice(0, 2)).toEqual([4, 30600]);
  expect(await state(game)).toEqual(before);
  await game.close();
});

test('a page killed while it writes leaves a whole record, behind by a moment at most', async () => {
  const game = await play();
  const context = game.page.context();
  for (let round = 0; round < 2; round++) {
    // The page to be killed is a second one in the same context. Both share one localStorage, so
    // the first can still read it after the crash.
    const page = await context.newPage();
    await page.goto(url());
    await page.waitForSelector('body[data-ready=yes]');
    const told = await page.evaluate(async (gold) => {
      const { mgrBag, mgrRecord } = globalThis as unknown as Managers;
      const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
      // A million characters make each write long, which raises the chance that the crash falls
      // into the middle of one.
      mgrRecord.setData('ballast', 'x'.repeat(1_000_000));
      let steps = mgrRecord.getData('steps') ?? 0;
      const channel = new MessageChannel();
      // Each message posts the next, so the record keeps changing without the minimum delay that
      // browsers put on nested timers.
      channel.port1.onmessage = () => {
        mgrRecord.setData('steps', ++steps);
        mgrBag.addItemAmount(gold, 1, '');
        channel.port2.postMessage(null);
      };
      channel.port2.postMessage(null);
      await pause(300);
      // The count as it stands at least 100 ms before the page answers. The store may lag behind
      // by that moment, but has to reach this number.
      const before = steps;
      // the record is written many times meanwhile
      await pause(100);
      return before;
    }, GOLD);
    const session = await context.newCDPSession(page);
    // The command may be answered with an error because its page dies under it; catch lets that
    // end the race just as the crash event does.
    await Promise.race([session.send('Page.crash').catch(() => {}), page.waitForEvent('crash')]);
    await page.close();
    const stored = async () => JSON.parse((await game.page.evaluate((key) => localStorage.getItem(key), KEY)) ?? '');
    // news from other pages take a moment
    await expect.poll(async () => (await stored()).steps).toBeGreaterThanOrEqual(told);
    const { curRecord } = (await stored()).mgrGameTimer;
    expect(curRecord.mgrBag.itemData_general[GOLD][0].amount).toBeGreaterThan(60);
  }
  await game.close();
});

test('a full store: the player is told, goes on playing, and is saved once there is room', async () => {
  const allowed = [/could not be stored/];
  const game = await play({ storage: { [KEY]: recordAt(2, 30000, 777) }, allowed });
  await game.page.evaluate(() => {
    // Each size is written until setItem throws, then halved: 1,000,000, 500,000 and so on down to
    // 1, so that hardly any room is left.
    for (let size = 1_000_000; size >= 1; size = Math.floor(size / 2)) {
      try {
        for (let i = 0; ; i++) localStorage.setItem(`junk${size}_${i}`, 'x'.repeat(size));
      } catch {
        // full for texts of this size
      }
    }
  });
  await game.page.reload();
  await game.page.waitForSelector('body[data-ready=yes]');
  expect((await state(game))[2]).toBe(777);
  const earn = (amount: number) =>
    game.page.evaluate(
      ([gold, more]) => {
        const { mgrBag, mgrRecord } = globalThis as unknown as Managers;
        // Replacing an entry takes only the room by which it grows. The 5,000 extra characters
        // keep the new record from fitting where the old one lay.
        mgrRecord.setData('ballast', 'x'.repeat(5000));
        mgrBag.addItemAmount(gold, more, '');
      },
      [GOLD, amount],
    );
  await earn(23);
  await game.tapText('知道了');
  await game.waitUntilGone('vPromptDialog');
  await game.page.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.startsWith('junk')) localStorage.removeItem(key);
  });
  // 777 and 23 make 800. The test earns nothing after making room, so this amount has to come from
  // a later attempt of the game itself.
  await game.until((key) => localStorage.getItem(key)?.includes('"amount":800'), KEY);
  await game.close();
});

test('a record that nobody can read: a new game starts, and the player reads why', async () => {
  const game = await play();
  // JSON that breaks off, no JSON at all, and valid JSON without a record in it. The first would
  // read as day 6 if it were accepted, so day 1 shows a new game.
  for (const text of [recordAt(5, 30000, 900).slice(0, -20), '<html>', 'null']) {
    await restart(game, text);
    await game.waitForNode('vPromptDialog');
    expect((await state(game))[0]).toBe(1);
  }
  await game.close();
});

// The store holds day 3. Day 7 wins against it; day 1 loses despite its later hour and greater
// purse; the last text lacks its first five characters and no longer parses.
test.each([
  ['newer', recordAt(7, 30000, 900), [8, 30000, 900]],
  ['older', recordAt(1, 70000, 900), [4, 40000, 50]],
  ['damaged', recordAt(7, 30000, 900).slice(5), [4, 40000, 50]],
])('a %s copy in the cloud', async (_name, cloud, expected) => {
  // cloud is JSON text already. Stringifying it once more gives a string literal, so the page
  // receives the text and not an object.
  const before = `globalThis.cloudCopy = ${JSON.stringify(cloud)}`;
  const game = await play({ storage: { [KEY]: recordAt(3, 40000, 50) }, before });
  expect((await state(game)).slice(0, 3)).toEqual(expected);
  await game.close();
});

test('of two open pages only the newer one saves, and the older one says so', async () => {
  const old = await play();
  const newer = await old.page.context().newPage();
  await newer.goto(url());
  await newer.waitForSelector('body[data-ready=yes]');
  const earn = ([gold, amount]: number[]) => (globalThis as unknown as Managers).mgrBag.addItemAmount(gold, amount, '');
  await newer.evaluate(earn, [GOLD, 5000]);
  // Matches amounts that begin with 50, such as 5060 when 5000 is added to 60.
  await newer.waitForFunction((key) => localStorage.getItem(key)?.includes('"amount":50'), KEY);
  await newer.close();
  await old.page.evaluate(earn, [GOLD, 3]);
  await old.waitForNode('vPromptDialog');
  // The wait for load begins before the tap; the other way round the event could be over before
  // anybody listens.
  await Promise.all([old.page.waitForEvent('load'), old.tapNode('CC_button2')]);
  await old.page.waitForSelector('body[data-ready=yes]');
  expect((await state(old))[2]).toBeGreaterThanOrEqual(5000);
  await old.close();
});

test('a browser that keeps nothing: the player reads it', async () => {
  // Even touching the property throws, so a mere check whether a store exists fails too.
  const before = `Object.defineProperty(window, 'localStorage', { get() { throw new Error('blocked'); } })`;
  const game = await play({ before, allowed: [/keeps no data/] });
  await game.waitForNode('vPromptDialog');
  await game.close();
});

test('a device clock that is set back costs nothing', async () => {
  const game = await play({ time: '2026-05-05T10:00:00', storage: { [KEY]: recordAt(3, 40000, 50) } });
  await game.jump(-30 * 86_400_000);
  await game.page.evaluate((gold) => {
    const { mgrBag, mgrGameTimer } = globalThis as unknown as Managers;
    mgrBag.addItemAmount(gold, 5, '');
    mgrGameTimer.updateTimer(60, false);
  }, GOLD);
  await game.until((key) => localStorage.getItem(key)?.includes('"amount":55'), KEY);
  await game.page.reload();
  await game.page.waitForSelector('body[data-ready=yes]');
  expect((await state(game)).slice(0, 3)).toEqual([4, 40060, 55]);
  await game.close();
});
