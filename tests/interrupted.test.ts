/*
 * Closes the page again and again while something is being played, and compares each stored day
 * with the one before it and the one after it. KINDS holds a starting record, the way to play it
 * and the facts that differ at the end; watch plays it and collects the stored records, and
 * factsOf reduces a record to what is compared. A second run from the last record that was still
 * ahead must reach the same end. The tests below KINDS take single cases that need a real reload
 * or a certain order of windows.
 */
import { isDeepStrictEqual } from 'node:util';
import { expect, test } from 'vitest';
import { type City, type CityOptions, city } from './rig/city';
import { answer, approach, choose, choosePresent, type Person, visit } from './rig/people';
import { fond, purse, quietDay } from './rig/records';

/**
 * Phones close pages all the time. Whatever is under way then, the next page finds the day before it, with nothing paid
 * and nothing gone, or after it.
 */

const GOLD = 2;
/**
 * Just these ids are looked for by factsOf, so an item that a new kind brings or takes has to be
 * added here to be noticed.
 */
const THINGS = [1043, 1041, 2072, 3002];
const [SOUP, HONEY, DISINFECTANT, CRATED] = THINGS;
const SINGER = 1;
const FOREMAN: Person = ['NPCTingGongZi', '刘工头'];
const CHESS_KING: Person = ['NPCJiaYiFang', '陈棋王'];
const DOCTOR: Person = ['NPCDoctorQi', '温医生'];
const HERSELF: Person = ['NPCWuChuMan', '苏晚晴'];
const COOK: Person = ['NPCQiGai', '老七'];
const MOTHERS_CALL = 1001;

/**
 * Fields in info win over the 0. In day, a mgrLove given in more replaces the whole entry and is
 * not merged with it, which is how the present in the street gets its state 1 and type 2 without
 * the marks of a past meeting.
 */
const meeting = (info: object) => ({
  mgrLove: { npcAccidentEventInfo: { [SINGER]: { lastTriggerDayIndex: 0, ...info } } },
});

/** she has been met already */
const day = (index: number, hour: number, more: object, eventId = 0) =>
  quietDay(hour, { day: index - 1, ...meeting({ lastTriggerDayIndex: index, state: 3, type: 1 }), ...more }, eventId);

function withMothersCall(record: ReturnType<typeof quietDay>) {
  // Works on the record it is given and returns the same one. With the entry gone the call is no
  // longer known to the record, so it can still come.
  Reflect.deleteProperty(record.mgrGameTimer.curRecord.mgrTask.mainTaskInfos, MOTHERS_CALL);
  return record;
}

/**
 * Three equal patterns for a winning row, a different one in the middle for the others.
 */
const row = (amount: number, bWin = false) => ({ patternIds: [1, bWin ? 1 : 2, 1], amount, bWin, bGold: false });
/**
 * Only the row of 400 wins, and realAmount says the same. The outcome lies in the record, so the
 * gold at the end can be foretold.
 */
const lotteryResult = { lottery2Infos: [50, 400, 50, 50, 50, 50].map((sum) => row(sum, sum === 400)), realAmount: 400 };
const TICKET = { totalTicketId: 2, lotteryResult, bAdDouble: false, bUsed: false };
/** two of its numbers bring 100 */
const NOTE = Object.fromEntries([3, 8, 14, 21, 26].map((num, i) => [i, { num, bUnLock: true }]));

async function drawBalls(game: City): Promise<void> {
  game.mgrDirector.openDialog('vLotteryShakeBallDialog');
  // Of these five only 3 and 8 are in NOTE as well. The function returns once the shaking has been
  // started; waiting for the result is up to the caller.
  for (const num of [3, 8, 28, 29, 30]) await game.tapText(String(num));
  await game.tap('CC_buttonShake');
}

/**
 * One thing that can be interrupted. What prepare does is over before the first record is taken,
 * so it belongs to the state before; only play is watched. The changes are final values and not
 * differences: gold 300 means 300 in the purse, not 300 more.
 */
interface Kind {
  record: object;
  /** up to the moment before it begins */
  prepare?: (game: City) => Promise<unknown>;
  play: (game: City) => Promise<unknown>;
  /** what it brings and takes */
  changes: Partial<Facts>;
}

const KINDS: Record<string, Kind> = {
  'work for pay': {
    record: day(2, 10, purse(60)),
    prepare: (game) => approach(game, FOREMAN),
    // From 60 gold at ten to 300 gold at twelve; pay and hours must arrive in the store together.
    play: async (game) => {
      await visit(game, FOREMAN);
      await answer(game, '有活干吗？', '干！', '在，在后面走着', '谢谢刘工头');
    },
    changes: { gold: 300, hour: 12 },
  },
  'a gift': {
    record: day(5, 10, { ...purse(60, HONEY), ...fond(2, 20) }),
    prepare: (game) => approach(game, HERSELF),
    play: async (game) => {
      await visit(game, HERSELF);
      await choose(game, '送她礼物');
      await game.until(() => game.shown('vBagDialog'));
      // The honey leaves the bag and her fondness goes from 20 to 23, and neither may be stored
      // without the other.
      await choosePresent(game);
      await answer(game, '赠送给她');
    },
    changes: { goods: [], people: { [SINGER]: '2 23' } },
  },
  'words that are remembered': {
    record: day(9, 10, { ...purse(60), ...fond(2, 45) }),
    prepare: (game) => approach(game, HERSELF),
    // Her number stays at 45 while the stage rises from 2 to 3, together with the memory.
    play: async (game) => {
      await visit(game, HERSELF);
      await answer(game, '她好像有话要说', '随时陪你', '记在心里');
    },
    changes: { people: { [SINGER]: '3 45' }, memories: ['12'] },
  },
  'a task that wants something': {
    record: day(20, 10, {
      ...purse(60, DISINFECTANT),
      mgrPlot: { taskInfos: { 3111: { curTaskId: 3111, taskStartTime: 1, sortOrder: 0 } } },
    }),
    prepare: (game) => approach(game, DOCTOR),
    play: async (game) => {
      await visit(game, DOCTOR);
      await answer(game, '消毒液的事', '给您');
      // The 500 come after the talk. Without this wait the last record could be taken too early,
      // with the bottle gone and the purse still at 60.
      await game.until(() => game.mgrBag.getItemAmount(GOLD) > 60, 'what the office pays back');
    },
    changes: { gold: 560, goods: [] },
  },
  'what she gives away in the street': {
    // she was about to say so when the page was closed
    record: day(5, 10, { ...purse(60), ...fond(2, 20), ...meeting({ state: 1, type: 2, conversationId: 120 }) }),
    // There is no prepare here, since coming near her is what sets off the present and has to be
    // watched.
    play: async (game) => {
      await approach(game, HERSELF);
      await game.until(() => game.mgrBag.getItemAmount(HONEY), 'her present');
    },
    changes: { goods: [HONEY] },
  },
  'an event': {
    // one that leaves nothing to chance
    record: day(10, 10, purse(60), 166),
    prepare: (game) => approach(game, COOK),
    play: async (game) => {
      await game.tapText('会洗碗');
      await game.tapText('确定');
      await answer(game);
    },
    changes: { goods: [SOUP] },
  },
  'a call by day': {
    record: withMothersCall(day(2, 13, purse(60))),
    play: async (game) => {
      await game.answerCall();
      await game.tapText('吃得很好');
      // The last record is taken as soon as play returns, so play has to wait until the window is
      // gone.
      await game.until(() => !game.shown('vChatDialog'), 'the end of the call');
    },
    changes: { gold: 160 },
  },
  'a scene': {
    record: day(30, 10, { ...purse(60), ...fond(4, 100) }),
    prepare: (game) => approach(game, HERSELF),
    // Nothing in gold, goods or people changes; what the scene does to tasks and chains is
    // compared between the records themselves.
    play: async (game) => {
      const { mgrPerform } = await import('../src/game/manager/plot/mgrPerform');
      await visit(game, HERSELF);
      await answer(game, '今天唱哪首？', '站好了');
      await game.until(() => !mgrPerform.isPerforming(), 'the end of the scene');
    },
    changes: {},
  },
  'a paid night': {
    record: day(2, 21.8, purse(400)),
    play: async (game) => {
      game.skipTo(21.9);
      await game.payTonight();
      await game.tap('CC_buttonOk');
      await game.until(() => game.mgrGameTimer.getCurDayIndex() === 3, 'the next morning');
      // The new day counts from six in the morning with 300 of the 400 gone; the waking up is
      // watched to its end as well.
      await game.until(() => !game.shown('vOpenEyesDialog'), 'open eyes');
    },
    changes: { gold: 100, day: 3, hour: 6 },
  },
  'a scratch ticket': {
    record: day(5, 10, { ...purse(500), mgrLottery: { ticketPoolDay: 5, todayTickets: { 1: TICKET } } }),
    play: async (game) => {
      game.mgrDirector.openDialog('vLotterySelectDialog');
      await game.tap('CC_button1');
      await game.until(() => game.shown('CC_nodeScratch'));
      await game.run(1);
      // Six strokes from left to right, at heights 680, 608, 536, 464, 392 and 320, scratch the
      // field free.
      for (let row = 0; row < 6; row++) game.stage.drag(40, 680 - 72 * row, 536, 680 - 72 * row, 30);
      await game.tapText('关 闭');
    },
    changes: { gold: 500 - 100 + 400 },
  },
  'a ball draw': {
    record: day(5, 10, { ...purse(60), mgrLottery: { ticketPoolDay: 5, shakeBallNumInfo: NOTE } }),
    play: async (game) => {
      await drawBalls(game);
      await game.tapText('确定');
    },
    changes: { gold: 60 + 100 },
  },
  'a container': {
    record: day(5, 10, {
      ...purse(900),
      mgrContainerAuction: { containerInfo: { boxId: 1, itemIds: [CRATED, CRATED] } },
    }),
    play: async (game) => {
      const { cfg } = await import('../src/cfg');
      // Emptied before the dialog opens, so that the price is the same in both runs and 600 can be
      // expected.
      cfg.get_container_blind_box_db(1)!.addPriceRatio = [];
      game.mgrDirector.openDialog('vContainerDialog');
      await game.tapText('结束扫描');
      await game.run(1);
      await game.tap('CC_buttonBid');
      await game.tapText('留下');
    },
    changes: { gold: 900 - 600, goods: [CRATED] },
  },
};

/**
 * Taken from what factsOf returns, so a fact added there can be used in changes at once.
 */
type Facts = ReturnType<typeof factsOf>;

/** the parts of a stored day that a player would miss */
function factsOf({ mgrGameTimer }: any) {
  // The stored day counts from 0, the facts from 1, as day does with its index.
  const { day: index, time, mgrBag, mgrNpc, mgrLove, mgrTask, mgrPlot, mgrWinnings } = mgrGameTimer.curRecord;
  // what is owed is had: the next page begins with it
  const owed = { gold: 0, minutes: 0, itemIds: [], ...mgrWinnings?.[0] };
  // Adds up all stacks of an item and what is still owed of it. A missing item gives 0 and so
  // drops out of goods, which lists ids and not amounts. Because of what is owed, 60 gold in the
  // bag with 240 owed equals 300 in the bag, and ten o'clock with 120 minutes owed equals twelve.
  const amountOf = (id: number) =>
    (mgrBag.itemData_general[id] ?? []).reduce((sum: number, { amount = 0 }) => sum + amount, 0) +
    owed.itemIds.filter((one: number) => one === id).length;
  const people: Record<string, string> = {};
  // Whoever has no fondness yet is left out, so people who were merely entered in the record make
  // no difference.
  for (const [id, { stage, favorability }] of Object.entries<any>(mgrNpc?.npcInfos ?? {}))
    if (favorability) people[id] = `${stage} ${favorability}`;
  const memories = Object.entries<any>(mgrLove?.memoryInfo ?? {});
  return {
    day: index + 1,
    hour: Math.floor((time + owed.minutes * 60) / 3600),
    gold: amountOf(GOLD) + owed.gold,
    goods: THINGS.filter(amountOf),
    people,
    memories: memories.filter(([, { bUnlock }]) => bUnlock).map(([id]) => id),
    tasks: [...(mgrTask.finishedBaseTaskIds ?? []), ...(mgrTask.rewardedBaseTaskIds ?? [])].join(),
    chains: Object.values<any>(mgrPlot?.taskInfos ?? {}).map(({ curTaskId }) => curTaskId),
  };
}

/** a third of the frames is enough: what counts is what lies in the store */
const open = (options: CityOptions) => city({ frame: 1 / 20, ...options });

interface End {
  bBusy: boolean;
  record: object;
}

/** plays something and closes the page ten times a second; returns what the store held each time */
async function watch({ prepare, play }: Kind, record: object): Promise<End[]> {
  const game = await open({ record });
  const { DialogBase } = await import('../src/zbframework/view/DialogBase');
  const { mgrPerform } = await import('../src/game/manager/plot/mgrPerform');
  const { Timer } = await import('../src/zbframework/utils/Timer');
  // Runs before the first record, so the walk there is not among the moments judged.
  await prepare?.(game);
  const ends: End[] = [];
  // Stores the day as a closing page would, but the game plays on, so one run yields many ends.
  // Whether a dialog or scene was open is noted with each, since the check below judges only
  // those.
  const closePage = () => {
    game.stage.root.emit('hidden');
    const bBusy = DialogBase.hasDialogExists() || mgrPerform.isPerforming();
    ends.push({ bBusy, record: game.record() });
  };
  // The first entry is the state before, the last one the state after; the caller relies on both
  // places.
  closePage();
  const timer = Timer.callLoop(0.1, closePage, true);
  await play(game);
  timer.stop();
  // A last tenth of a second for what play has left running, before the final record.
  await game.run(0.1);
  closePage();
  return ends;
}

test.each(Object.entries(KINDS))('%s is had whole, or is still ahead', async (_name, kind) => {
  const ends = await watch(kind, kind.record);
  const [before, after] = [ends[0], ends[ends.length - 1]].map(({ record }) => factsOf(record));
  // Tasks and chains are not foretold by the kinds and only have to be there. In the comparisons
  // below they count in full.
  expect(after).toEqual({ ...before, ...kind.changes, tasks: expect.anything(), chains: expect.anything() });
  const isLike = (facts: Facts) => (end: End) => isDeepStrictEqual(factsOf(end.record), facts);
  const [isAhead, isOver] = [isLike(before), isLike(after)];
  // While something is open, a record must equal one of the two days in every fact; gold paid with
  // the hour unchanged, say, would be listed here. Moments with nothing open may lie in between.
  expect(ends.filter((end) => end.bBusy && !isAhead(end) && !isOver(end))).toEqual([]);
  // the worst moment of all: the next page can do it again, with the same end
  const again = await watch(kind, ends.findLast(isAhead)!.record);
  // Neither lost nor doubled: the replay ends with the same facts as the run that was not cut
  // short.
  expect(factsOf(again.at(-1)!.record)).toEqual(after);
});

test('whoever leaves in the middle of the first morning arrives once more', async () => {
  const game = await open({ hub: true });
  await game.tap('CC_buttonNewGame');
  await game.tap('CC_buttonStart');
  await game.until(() => game.shown('vMemoryNormalDialog'), 'the first memory');
  await game.run(3);
  const again = await game.reload();
  // The first morning has left nothing to continue, so the start screen offers no such button.
  expect(again.shown('CC_buttonContinue')).toBeNull();
  await again.enterCity();
  expect([again.mgrGameTimer.getCurDayIndex(), again.mgrGameTimer.isNewGame()]).toEqual([1, false]);
});

test('a board waits for whoever is called away from it, and takes its coins and its time once', async () => {
  const game = await open({ record: day(5, 10, purse(60)) });
  await visit(game, CHESS_KING);
  await choose(game, '下一局茶钱棋[20块]');
  await game.until(() => game.shown('vChessDialog'));
  const sat = game.mgrGameTimer.getTodayTime();
  const back = await game.reload();
  await back.until(() => back.shown('vChessDialog'), 'the board');
  await back.tap('CC_LRT_buttonClose');
  await back.until(() => !back.shown('vChessDialog'), 'the street');
  // One stake of 20 from the 60, though the board was opened on two pages.
  expect(back.mgrBag.getItemAmount(GOLD)).toBe(40);
  // A precision of -1 allows a difference of less than 5, so between 27 and 37 minutes pass.
  expect((back.mgrGameTimer.getTodayTime() - sat) / 60).toBeCloseTo(32, -1);
  const left = back.mgrGameTimer.getTodayTime();
  // Another reload may cost less than ten minutes, so the half hour at the board is not charged a
  // second time.
  expect((await back.reload()).mgrGameTimer.getTodayTime() - left).toBeLessThan(600);
});

const KAI: Person = ['NPCHunHun', '小凯'];

test.each([
  ['for tea', CHESS_KING, '下一局茶钱棋[20块]', 'vChessDialog'],
  ['for honour', CHESS_KING, '闯擂台残局', 'vChessDialog'],
  ['of five in a row', KAI, '下一盘五子棋', 'vGoBangDialog'],
] as const)('a board %s is found as it was left', async (_, person, wish, view) => {
  // Waits for the board and returns its inner object, whichever of the two games it is. Used on
  // both pages, so like is compared with like.
  const sit = async (game: City) => {
    const board: any = await game.until(() => game.shown(view), 'the board');
    await game.run(0.5);
    return board.chess ?? board.gobang;
  };
  const game = await open({ record: day(5, 10, purse(60)) });
  await visit(game, person);
  await choose(game, wish);
  const board = await sit(game);
  const tap = ({ x, y }: { x: number; y: number }) => game.stage.tap(x, y);
  // Only the board of five in a row has this method. Its point is local to the board's node and
  // must be turned into a screen point before the tap.
  if (board.getPiecePos) {
    const { x, y } = board.getPiecePos(7, 7);
    tap(board.node.localToScreen(x, y));
  } else {
    const { ChessProof } = await import('../src/game/boards/chessProof');
    // The move comes as cell numbers, nine to a row: 31 is row 3, column 4. Each cell is tapped in
    // turn, and the position must allow a move.
    for (const at of new ChessProof(board.map).nextMove()!)
      tap(game.stage.centreOf(board.mapedPoints[Math.floor(at / 9)][at % 9].point));
  }
  await game.run(2);
  const { game: known } = board;
  // The player's own move and the reply to it. Only with both made is there something to be found
  // again.
  expect((known.moves ?? known.stones).length).toBe(2);
  expect((await sit(await game.reload())).game).toEqual(known);
});

test('a walk that was cut short has never begun', async () => {
  const game = await open({ record: day(5, 10, { ...purse(60), ...fond(2, 20) }) });
  await visit(game, HERSELF);
  await answer(game, '一起走走');
  await game.run(3);
  const back = await game.reload();
  const { mgrLove } = await import('../src/game/manager/mgrLove');
  // The walk may still be taken today, and below her fondness is what it was before it.
  expect(mgrLove.isCanTriggerLoveEvent(SINGER)).toBe(true);
  expect(factsOf(back.record()).people).toEqual({ [SINGER]: '2 20' });
});

test('a draw that takes the last minutes of the day shows what it has brought, and then the phone rings', async () => {
  const mgrLottery = { ticketPoolDay: 5, shakeBallNumInfo: NOTE };
  const game = await open({ record: day(5, 21.8, { ...purse(60), mgrLottery }) });
  await drawBalls(game);
  await game.until(() => game.shown('vLotteryShakeBallResultDialog'), 'the result');
  // The draw has used up the evening, yet the phone has to wait until the result is put away.
  expect(game.shown('vMobileDialog')).toBeNull();
  await game.tapText('确定');
  await game.until(() => game.shown('vMobileDialog'), 'the nightly call', 5);
  expect(game.mgrBag.getItemAmount(GOLD)).toBe(160);
});

test('an answer that takes the rest of the day is heard to its end, and then the phone rings', async () => {
  const game = await open({ record: day(5, 21.7, { ...purse(5000), ...fond(2, 20) }) });
  await visit(game, HERSELF);
  await choose(game, '再唱一遍吧', '再来一遍');
  await game.until(() => game.shown('vMobileDialog'), 'the nightly call');
  const { mgrNpc } = await import('../src/game/manager/mgrNpc');
  // The answer adds 4 to the 20, and it counts by the time the phone rings.
  expect(mgrNpc.getFavorability(SINGER)).toBe(24);
  // whoever closes the page now has talked, and is called at once
  const back = await game.reload();
  await back.until(() => back.shown('vMobileDialog'), 'the nightly call', 1);
  // Still 24 after the reload: the talk is neither forgotten nor counted twice.
  expect(factsOf(back.record()).people).toEqual({ [SINGER]: '2 24' });
  await back.payTonight();
});
