/*
 * Plays three evenings of the built game in a real browser, with a different purse each time, and
 * follows every phone call to its end. All of them run in one page, one after the other, so each
 * evening starts from the morning that the one before has led to.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { mgrBag } from '../src/game/manager/mgrBag';
import type { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import { Game } from './rig/Game';
import { type Served, serveBuilt } from './rig/servers';

interface Page {
  mgrBag: typeof mgrBag;
  mgrGameTimer: typeof mgrGameTimer;
}

const GOLD = 2;
/** the longest that the knob goes, in page pixels */
const WAY = 220;

let server: Served;
beforeAll(async () => {
  server = await serveBuilt();
});
afterAll(() => server?.close());

/** Sets the purse, lets the evening come, and answers the phone with a real finger. */
async function answerCall(game: Game, gold: number): Promise<void> {
  // The function runs in the page and cannot see the constants of this file, hence the tuple of
  // arguments. The difference is added, not the sum: with 70 in the bag and 50 wanted, -20 is
  // added.
  await game.page.evaluate(
    ([item, wanted]) => {
      const { mgrBag, mgrGameTimer } = globalThis as unknown as Page;
      mgrBag.addItemAmount(item, wanted - mgrBag.getItemAmount(item), '');
      mgrGameTimer.trySkipTime(60_000);
    },
    [GOLD, gold] as const,
  );
  await game.waitForNode('CC_nodeKnob');
  // the phone slides in first: whoever misses the knob tries again
  for (let tries = 0; tries < 8 && (await rings(game)); tries++) {
    await game.pass(1);
    // The stage counts y from the bottom and the page from the top, so y is turned over; the
    // upward drag then subtracts `WAY`.
    const place = await game.withStage((stage) => {
      const at = stage.root.findDeep('CC_nodeKnob')?.localToScreen(0, 0);
      return at && { x: at.x, y: stage.height - at.y };
    });
    if (place) await game.drag(place.x, place.y, place.x, place.y - WAY);
    await game.pass(0.5);
  }
}

const rings = (game: Game) => game.page.evaluate(() => Boolean((globalThis as any).vMobileDialog));

/**
 * The day alone is not enough: the chat must have closed as well, or the next call would begin
 * under it.
 */
const morning = (game: Game, day: number) =>
  game.until(
    (wanted) =>
      (globalThis as unknown as Page).mgrGameTimer.getCurDayIndex() === wanted && !(globalThis as any).vChatDialog,
    day,
  );

test('three evenings in a browser: paid, put off, and nothing left to pay with', async () => {
  const curRecord = { day: 0, time: 40000, guide: { completedGuideIds: [101, 102, 105] } };
  const storage = { record_game518_v2: JSON.stringify({ mgrGameTimer: { curRecord } }) };
  const game = await Game.open({ url: server.url, storage });
  await game.tapNode('CC_buttonContinue');
  await game.waitForNode('CC_LRB_buttonBag');

  await answerCall(game, 150);
  await game.tapText('转账 100 块');
  await game.tapNode('CC_buttonTransferOk');
  await game.tapNode('CC_buttonOk');
  await morning(game, 2);

  await answerCall(game, 50);
  await game.tapText('求你缓一天');
  await morning(game, 3);

  await answerCall(game, 0);
  await game.tapText('没钱了，我认输');
  await game.tapNode('CC_buttonResetToday');
  // Starting the day again turns the clock back to before 30000 while the day itself stays the
  // third.
  await game.until(() => (globalThis as unknown as Page).mgrGameTimer.getTodayTime() < 30000);
  expect(await game.page.evaluate(() => (globalThis as unknown as Page).mgrGameTimer.getCurDayIndex())).toBe(3);
  await game.close();
});
