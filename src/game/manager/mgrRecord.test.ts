/*
 * Exercises how the game is saved: when the record is written, what becomes of damaged text, how a
 * full or silent store and a second open page are met, and how local and cloud copies are weighed.
 * startTestGame begins a game, if wanted from a stored record; beginRecordWriteTimer starts the
 * write passes, host.advance lets them run, and storedRecord reads back what was written. The
 * amount of gold, item 2, and the day number show which record won. Prompts are mocked, and their
 * button texts tell which case was met.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { FakeHost } from '../../engine/test/FakeHost';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { startTestGame, storedRecord } from '../test/startTestGame';
import { mgrSdk } from './host/mgrSdk';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord, UPLOAD_STATE } from './mgrRecord';

/**
 * A new life starts with 100 gold, so 100 in a test means that no stored bag was used.
 */
const gold = { item_template_db: { 2: { id: 2, defaultAmount: 100 } } };
/**
 * The stored day counts from 0 and getCurDayIndex from 1: a record at day 2 is reported as day 3.
 */
const recordAt = (day: number, time: number, money = 0) => ({
  mgrGameTimer: { curRecord: { day, time, mgrBag: { itemData_general: { 2: [{ amount: money }] } } } },
});

beforeEach(() => {
  // Has to come before the spies below, as it would undo them too.
  vi.restoreAllMocks();
  vi.spyOn(mgrTip, 'showMsgTip').mockReturnValue();
  vi.spyOn(mgrTip, 'alertPrompt').mockReturnValue(undefined as never);
  vi.spyOn(mgrTip, 'alertPrompt2').mockReturnValue(undefined as never);
});

describe('the store', () => {
  test('requests between two passes make one write of everything', () => {
    const host = startTestGame(gold);
    mgrRecord.beginRecordWriteTimer();
    host.advance(20);
    const write = vi.spyOn(host.storage, 'setItem');
    mgrRecord.setData('a', 1);
    mgrRecord.setData('b', { deep: 2 });
    // setData alone asks for no write, so nothing may reach the store in this time.
    host.advance(100);
    expect(write).not.toHaveBeenCalled();
    for (let i = 0; i < 10; i++) mgrRecord._requestFlush();
    // getData hands out the live object. A change made to it after the requests still gets into
    // the write, because the text is only made when the pass runs.
    mgrRecord.getData('b').deep = 3;
    host.advance(100);
    expect(write).toHaveBeenCalledTimes(1);
    expect(storedRecord(host)).toMatchObject({ a: 1, b: { deep: 3 } });
  });

  test.each([
    ['{"mgrGameTimer":{"curRecord":{"day":3,"ti'],
    ['null'],
    ['[1,2]'],
    ['"day 3"'],
    ['\u0000\u0000'],
    ['{"player":{"playerName":"阿明"}}'],
    ['{"mgrGameTimer":{"curRecord":null,"dayStartRecord":"x"}}'],
    ['{"mgrGameTimer":{"curRecord":{"d":3},"dayStartRecord":{"d":3}}}'],
  ])('%j tells of no day: a new life starts, and the player is told', (text) => {
    const host = startTestGame(gold, text);
    expect(mgrGameTimer.getCurDayIndex()).toBe(1);
    expect(mgrBag.getItemAmount(2)).toBe(100);
    mgrRecord.beginRecordWriteTimer();
    host.advance(20);
    // The new life is stored with an age above 0, whereas the age of 0 in the next table marks a
    // game that was closed before it began and is not damaged.
    expect(storedRecord(host).__age__).toBeGreaterThan(0);
    expect(mgrTip.alertPrompt).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['closed before it had begun', '{"__age__":0}', 100],
    [
      'closed before its first step',
      '{"player":{},"mgrGameTimer":{"curRecord":{"mgrBag":{}},"dayStartRecord":{}}}',
      100,
    ],
    [
      'whose bag is of an older kind than in the morning',
      '{"mgrGameTimer":{"curRecord":{"day":3,"time":30000,"mgrBag":{"itemData":{"2":7}}},"dayStartRecord":{"day":3,"time":24000,"mgrBag":{"itemData_general":{"2":[{}]}}}}}',
      107,
    ],
  ])('a game %s is not taken for damaged', (_name, text, gold2) => {
    const host = startTestGame(gold, text);
    mgrRecord.beginRecordWriteTimer();
    host.advance(20);
    // In the last case the 7 of the older bag comes on top of the 100 from the table.
    expect(mgrBag.getItemAmount(2)).toBe(gold2);
    expect(mgrTip.alertPrompt).not.toHaveBeenCalled();
  });

  test('parts of the wrong kind cost only themselves', () => {
    startTestGame(
      gold,
      '{"__proto__":{"day":9},"cloudRecord_v2":7,"mgrGameTimer":{"dayStartRecord":[],"curRecord":{"day":4,"mgrBag":"x","mgrBuff":{"buffs":{"1":5}},"mgrGame":{"rolePos":3}}}}',
    );
    // The day survives although the bag, the buffs and the position beside it are of the wrong
    // kind; only the gold falls back to its default.
    expect(mgrGameTimer.getCurDayIndex()).toBe(5);
    expect(mgrBag.getItemAmount(2)).toBe(100);
    // JSON.parse makes `__proto__` an ordinary key, but copying it by assignment would change a
    // prototype. `day` must therefore show up neither through the record nor on a fresh object.
    expect(mgrRecord.getData('day')).toBeUndefined();
    expect(({} as any).day).toBeUndefined();
  });

  describe('what could not be read', () => {
    const BROKEN = '{"mgrGameTimer":{"curRecord":{"day":40,"ti';
    // Lists the texts that were set aside, in the order in which the store holds them.
    const damaged = (host: FakeHost) => {
      const kept = [...host.storage.entries].filter(([key]) => key.includes('_damaged'));
      return kept.map(([, text]) => text);
    };
    /** the page is left and opened again, after somebody has spoilt the record */
    const reopen = (host: FakeHost, text?: string) => {
      if (text) host.storage.setItem(mgrRecord.storageKey(), text);
      // The same order as at a real start: read the store, load the day, load the managers, and
      // only then let writing begin.
      mgrRecord.init();
      mgrGameTimer.loadRecord();
      mgrGameTimer.initAllManager();
      mgrRecord.beginRecordWriteTimer();
      host.advance(20);
      return host;
    };

    test('is kept before another record takes its place, each text once', () => {
      let host = reopen(startTestGame(gold), BROKEN);
      expect([damaged(host), storedRecord(host).__age__ > 0]).toEqual([[BROKEN], true]);
      // The second opening finds the good record written by the first, so no further copy is made.
      host = reopen(host);
      expect(damaged(host)).toEqual([BROKEN]);
      // BROKEN turns up again after another damaged text and is still kept only once.
      host = reopen(reopen(host, 'null'), BROKEN);
      expect(damaged(host)).toEqual([BROKEN, 'null']);
      // whatever damages it day after day doesn't fill the store
      for (let day = 1; day < 9; day++) host = reopen(host, `day ${day}`);
      // There is room for five texts. The first four stay, and the last place goes to the newest,
      // so days 3 to 7 have been pushed out by day 8.
      expect(damaged(host)).toEqual([BROKEN, 'null', 'day 1', 'day 2', 'day 8']);
      vi.spyOn(mgrDirector, 'enterScene').mockReturnValue();
      // Cleaning up removes the copies along with the record.
      mgrRecord.cleanUpArchive();
      expect(damaged(host)).toEqual([]);
    });

    test.each([
      ['there is no room to keep it', 0],
      ['the game needs the room in which it is kept', 1],
    ])('gives way where %s', (_why, copies) => {
      // Padded to 100,000 characters so that the text itself decides what fits.
      const text = BROKEN.padEnd(100_000);
      const host = startTestGame(gold);
      const { storage } = host;
      const { setItem } = storage;
      storage.setItem(mgrRecord.storageKey(), text);
      // With 0 copies there are 110,000 characters, enough for the damaged text but not for a
      // second one beside it. With 1 copy there are 210,000, and both fit.
      const room = (1 + copies) * text.length + 10_000;
      vi.spyOn(storage, 'setItem').mockImplementation((key, value) => {
        // The key being written is left out of the sum, since its old value is replaced.
        const others = [...storage.entries].filter(([other]) => other !== key);
        if (others.reduce((sum, [, { length }]) => sum + length, value.length) > room)
          throw new Error('QuotaExceededError');
        setItem.call(storage, key, value);
      });
      mgrRecord.init();
      mgrRecord.beginRecordWriteTimer();
      host.advance(20);
      expect(damaged(host)).toHaveLength(copies);
      // In the second case 150,000 characters of diary and the copy of 100,000 exceed the 210,000,
      // so the copy has to go. In the first case the diary is empty.
      mgrRecord.setData('diary', 'x'.repeat(copies * 150_000));
      mgrBag.addItemAmount(2, 50, '');
      host.advance(20);
      // The game's own record is written in both cases: 100 + 50 gold.
      expect(storedRecord(host).mgrGameTimer.curRecord.mgrBag.itemData_general[2]).toEqual([{ amount: 150 }]);
      expect(damaged(host)).toEqual([]);
    });

    test('stays while the store gives no answer', () => {
      const host = reopen(startTestGame(gold), BROKEN);
      // This error says nothing about room, so it must not cost the kept copy. The write that
      // failed is made up for once the store answers again.
      const silent = vi.spyOn(host.storage, 'setItem').mockImplementation(() => {
        throw new Error('busy');
      });
      mgrBag.addItemAmount(2, 50, '');
      host.advance(50);
      silent.mockRestore();
      host.advance(10_000);
      expect(damaged(host)).toEqual([BROKEN]);
      expect(storedRecord(host).mgrGameTimer.curRecord.mgrBag.itemData_general[2]).toEqual([{ amount: 150 }]);
    });

    test('is kept when the cloud copy steps in, too', () => {
      const host = startTestGame(gold, BROKEN);
      // The cloud record goes into the store where the damaged text lies, so that text has to be
      // set aside here as well.
      mgrRecord.receiveCloudRecord(JSON.stringify(recordAt(6, 40000)), () => {});
      mgrRecord.beginRecordWriteTimer();
      host.advance(20);
      expect([damaged(host), storedRecord(host).mgrGameTimer.curRecord.day]).toEqual([[BROKEN], 6]);
    });
  });

  test('a full store is told until it is known, then now and then; it is tried again and loses nothing', () => {
    const host = startTestGame(gold);
    const told = vi.mocked(mgrTip.alertPrompt);
    mgrRecord.beginRecordWriteTimer();
    host.advance(20);
    const write = vi.spyOn(host.storage, 'setItem').mockImplementation(() => {
      throw new Error('QuotaExceededError');
    });
    mgrBag.addItemAmount(2, 50, '');
    // A caller that forces a write must be able to go on when the store refuses it.
    expect(() => mgrRecord.forceRecord()).not.toThrow();
    // a change of scene takes the first prompt away before anybody has read it
    told.mockReturnValueOnce({ isValid: false } as never);
    // This prompt stays open, so no further one may be put on top of it.
    const prompt = { isValid: true, closeDialog: vi.fn() };
    told.mockReturnValue(prompt as never);
    host.advance(60_000);
    // Tries are spaced out: a minute of failures makes fewer than 20.
    expect(write.mock.calls.length).toBeLessThan(20);
    expect(told.mock.calls.map(([, , button]) => button)).toEqual(['知道了', '知道了', '知道了']);
    // The fourth argument is what the button calls. Once it is pressed the trouble counts as
    // known, and a short tip takes the place of the prompt: none within the next 299 s, one by 309
    // s.
    told.mock.lastCall?.[3]?.();
    prompt.isValid = false;
    host.advance(299_000);
    expect(mgrTip.showMsgTip).not.toHaveBeenCalled();
    host.advance(10_000);
    expect(mgrTip.showMsgTip).toHaveBeenCalledTimes(1);
    expect(told).toHaveBeenCalledTimes(3);
    write.mockRestore();
    // A later try succeeds without a new request and writes the change made while the store was
    // full.
    host.advance(6_000);
    expect(storedRecord(host).mgrGameTimer.curRecord.mgrBag.itemData_general[2]).toEqual([{ amount: 150 }]);
  });

  test('of two open pages only the newer one stores, and the older one says so', () => {
    const host = startTestGame(gold);
    mgrRecord.beginRecordWriteTimer();
    const newer = JSON.stringify({ from: 'newer' });
    // The `_page` key names the page that may store. Another name there, as a page opened later
    // would leave, makes this one stop writing and offer to go on here.
    host.storage.setItem(`${mgrRecord.storageKey()}_page`, 'newer');
    host.storage.setItem(mgrRecord.storageKey(), newer);
    mgrBag.addItemAmount(2, 50, '');
    host.advance(100);
    expect(storedRecord(host)).toEqual({ from: 'newer' });
    expect(vi.mocked(mgrTip.alertPrompt).mock.lastCall?.[2]).toBe('在这里继续');
  });

  test('a store that does not answer at the start is never written over', () => {
    const host = startTestGame(gold);
    const saved = JSON.stringify(recordAt(8, 30000, 900));
    host.storage.setItem(mgrRecord.storageKey(), saved);
    const read = vi.spyOn(host.storage, 'getItem').mockImplementation(() => {
      throw new Error('busy');
    });
    // The read fails, so the game can't know that a record exists. It must not write even after
    // the store answers again, or day 8 would be lost; the prompt offers to open the game anew.
    mgrRecord.init();
    mgrRecord.beginRecordWriteTimer();
    host.advance(100);
    read.mockRestore();
    host.advance(10_000);
    expect(host.storage.getItem(mgrRecord.storageKey())).toBe(saved);
    expect(vi.mocked(mgrTip.alertPrompt).mock.lastCall?.[2]).toBe('重新打开');
  });

  test.each(['[', '{"a":'])('a text of 20,000 times %j is refused', (open) => {
    const close = open === '[' ? ']' : '}';
    // Nesting this deep can exhaust the stack of code that walks it by recursion, so the text has
    // to be refused before it replaces anything.
    const text = `{"day":3,"deep":${open.repeat(20_000)}1${close.repeat(20_000)}}`;
    startTestGame(gold, recordAt(2, 30000));
    expect(() => mgrGameTimer.inputCompressedRecord(text)).toThrow();
    expect(mgrGameTimer.getCurDayIndex()).toBe(3);
    // The refused text has left no trace: the running record is still at day 2.
    expect(JSON.parse(mgrRecord.forceRecord()).mgrGameTimer.curRecord.day).toBe(2);
  });

  test('of the own record only the branch that is nested too deeply is lost', () => {
    const deep = `${'['.repeat(20_000)}${']'.repeat(20_000)}`;
    // The nested branch is put into the finished text in place of the 0, next to a day and a bag
    // that are in order.
    startTestGame(gold, JSON.stringify({ ...recordAt(8, 30000, 900), deep: 0 }).replace('"deep":0', `"deep":${deep}`));
    expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(2)]).toEqual([9, 900]);
    // The branch alone has 40,000 characters, so a short record shows that it was dropped.
    expect(mgrRecord.forceRecord().length).toBeLessThan(10_000);
  });

  test('a record that can not be written as text is told, not thrown', () => {
    const host = startTestGame(gold);
    const round: Record<string, unknown> = {};
    // An object that contains itself makes JSON.stringify throw.
    round.round = round;
    mgrRecord.setData('round', round);
    // The empty text tells the caller that nothing could be written. Once the part is replaced,
    // the next call stores the record as usual.
    expect(mgrRecord.forceRecord()).toBe('');
    expect(mgrTip.alertPrompt).toHaveBeenCalledTimes(1);
    mgrRecord.setData('round', 1);
    mgrRecord.forceRecord();
    expect(storedRecord(host).round).toBe(1);
  });

  test('a failing check for unsaved changes does not keep the others from being written', () => {
    const host = startTestGame(gold);
    // These calls run before a pass decides whether to write. The first one throws, and the second
    // must still get to request the write that stores `a`.
    mgrRecord.registerSyncCalls(() => {
      throw new Error('broken');
    });
    mgrRecord.registerSyncCalls(() => mgrRecord._requestFlush());
    mgrRecord.beginRecordWriteTimer();
    mgrRecord.setData('a', 1);
    host.advance(20);
    expect(storedRecord(host).a).toBe(1);
  });
});

describe('what must not be stored in halves', () => {
  const begin = () => {
    const host = startTestGame(gold, recordAt(2, 30000, 500));
    mgrRecord.beginRecordWriteTimer();
    // Lets a pass run, then gives the stored gold, which belongs to the day, and the stored sound,
    // which doesn't.
    const stored = () => {
      host.advance(20);
      const { sound, mgrGameTimer: day } = storedRecord(host);
      return [day.curRecord.mgrBag.itemData_general[2][0].amount, sound];
    };
    return { stored };
  };

  test('the day stays as it was until the last part has ended; everything else is stored as ever', () => {
    const { stored } = begin();
    let under = 2;
    // A hold lasts while its function returns true and freezes the day as it is now, at 500 gold.
    mgrRecord.hold(() => under >= 1);
    mgrBag.addItemAmount(2, -100, '');
    // Added after the gold was spent, yet it must not freeze the day anew: 500 stays the stored
    // amount until both holds have ended.
    mgrRecord.hold(() => under >= 2);
    mgrRecord.setData('sound', 1);
    mgrRecord._requestFlush();
    expect(stored()).toEqual([500, 1]);
    // A forced write respects the hold as well.
    expect(JSON.parse(mgrRecord.forceRecord()).mgrGameTimer.curRecord.mgrBag.itemData_general[2][0].amount).toBe(500);
    // With 1 only the first hold is left; with 0 both have ended and the 400 is written.
    under = 1;
    expect(stored()).toEqual([500, 1]);
    under = 0;
    expect(stored()).toEqual([400, 1]);
  });

  test('without a reason it lasts for one step, and hands over to what the step begins', () => {
    const { stored } = begin();
    mgrRecord.hold();
    mgrBag.addItemAmount(2, -100, '');
    let bTalking = true;
    // Begun within the step that the bare hold covers, so it takes over the amount frozen before
    // the spending, 500 and not 400.
    mgrRecord.hold(() => bTalking);
    expect(stored()[0]).toBe(500);
    bTalking = false;
    expect(stored()[0]).toBe(400);
    // With nothing to take over, the bare hold ends by itself and the next pass writes 300.
    mgrRecord.hold();
    mgrBag.addItemAmount(2, -100, '');
    expect(stored()[0]).toBe(300);
  });

  test('another day that takes its place is stored at once', () => {
    const { stored } = begin();
    mgrRecord.hold(() => true);
    mgrBag.addItemAmount(2, -100, '');
    // The held day is gone after a restart, so its hold must not block the new one, although the
    // function still returns true. The new day has 100 + 1 gold.
    mgrGameTimer.reStart();
    mgrBag.addItemAmount(2, 1, '');
    expect(stored()[0]).toBe(101);
  });
});

describe('the cloud copy at start', () => {
  test.each([
    ['cloud on the same second', recordAt(3, 30000), recordAt(3, 30000), 'local'],
    ['a later day, earlier hour', recordAt(4, 25000), recordAt(3, 70000), 'cloud'],
    ['the day before, later hour', recordAt(0, 50000), recordAt(1, 30000), 'local'],
    ['a new game against none', recordAt(0, 0), {}, 'cloud'],
    ['a foreign record', { curRecord: 5 }, recordAt(0, 0), 'local'],
    ['a day record that is none', { mgrGameTimer: { curRecord: 'x' } }, {}, 'local'],
  ])('%s', (_name, cloud, local, winner) => {
    startTestGame(gold);
    // The local side is put in directly, so the comparison sees just what the table gives.
    mgrRecord.record = local;
    const then = vi.fn();
    mgrRecord.receiveCloudRecord(JSON.stringify({ ...cloud, from: 'cloud' }), then);
    // The cloud copy wins only if it is later, by day first and by time within the day; on a tie
    // the local one stays. Only the cloud copy carries `from`, so the field shows which was taken.
    expect(mgrRecord.getData('from')).toBe(winner === 'cloud' ? 'cloud' : undefined);
    // The start of the game goes on through this callback, so it has to come whichever side wins.
    expect(then).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['a new game', { gameRestartCount: 1 }, { day: 5, time: 50000 }, 'local'],
    ['the day begun anew', { day: 5, time: 24000, gameRestartTodayCount: 1 }, { day: 5, time: 50000 }, 'local'],
    ['played on elsewhere', { day: 5, time: 24000, gameRestartTodayCount: 1 }, { day: 8, time: 24000 }, 'cloud'],
    ['a trial on a new device', { gameRestartCount: 1, day: 2 }, { day: 90, time: 1, begun: 7 }, 'cloud'],
  ])('%s, against an older copy', (_name, local, { begun = 1, ...cloud }: Record<string, number>, winner) => {
    // Restart counts go before the clock only between copies of one life, which share
    // beginGameTime. In the last row the starts are 1 and 7, so the local restart doesn't count
    // and day 90 wins.
    const [here, there] = [local, cloud].map((curRecord) => ({ mgrGameTimer: { curRecord }, player: {} as object }));
    here.player = { beginGameTime: 1 };
    there.player = { beginGameTime: begun };
    // A day begun anew beats a later hour of that same day, but not a later day: day 5 at 24000
    // wins over day 5 at 50000 and loses to day 8.
    expect(mgrRecord.getTimeLaterRecord(there, here)).toBe(winner === 'cloud' ? there : here);
  });

  test('a new game stays one when its first day is begun anew', () => {
    startTestGame(gold, { player: { beginGameTime: 1 }, mgrGameTimer: { curRecord: { day: 20, time: 30000 } } });
    // A deep copy, so that the restarts below can't reach it.
    const copy = structuredClone(mgrRecord.record);
    mgrGameTimer.reStart();
    // Going back to the morning must not also bring back the restart count from before the new
    // game, or the old copy at day 20 would win.
    mgrGameTimer.reStartToday();
    expect(mgrRecord.getTimeLaterRecord(copy, mgrRecord.record)).toBe(mgrRecord.record);
  });

  test('an unreadable copy is reported and changes nothing', () => {
    startTestGame(gold, recordAt(2, 30000));
    const report = vi.spyOn(mgrSdk, 'statisCommonEvent').mockReturnValue();
    mgrRecord.receiveCloudRecord('', () => {});
    // An empty text means that there is no copy, which is no error.
    expect(report).not.toHaveBeenCalled();
    // The first text doesn't parse; the second does, but holds no record. Both are reported.
    for (const text of ['{"day', 'null']) mgrRecord.receiveCloudRecord(text, () => {});
    expect(report.mock.calls).toEqual([
      [99998, '2'],
      [99998, '2'],
    ]);
    expect(mgrRecord.getData('mgrGameTimer').curRecord.day).toBe(2);
  });

  test('it stands in for a damaged local record', () => {
    startTestGame(gold, '{"mgrGame');
    mgrRecord.receiveCloudRecord(JSON.stringify(recordAt(6, 40000)), () => {});
    mgrRecord.beginRecordWriteTimer();
    expect(mgrRecord.getData('mgrGameTimer').curRecord.day).toBe(6);
    // Nothing is lost for the player here, so a short tip replaces the prompt about a damaged
    // record.
    expect(mgrTip.alertPrompt).not.toHaveBeenCalled();
    expect(mgrTip.showMsgTip).toHaveBeenCalledTimes(1);
  });
});

describe('uploads', () => {
  // A logged-in player whose host supports cloud storage. Asking for the stored copy is answered
  // at once with an empty one, and `send` records what would be uploaded.
  function online() {
    const host = startTestGame(gold, recordAt(2, 30000, 500));
    mgrSdk.bUserIsLogin = true;
    vi.spyOn(mgrSdk, 'isSupportCloudStorage').mockReturnValue(true);
    vi.spyOn(mgrSdk, 'requestGetCloudStorage').mockImplementation(() =>
      MsgHandler.sendMsg('MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT', { bSuccess: true, storage: '' }),
    );
    vi.spyOn(mgrSdk, 'statisCommonEvent').mockReturnValue();
    return { host, send: vi.spyOn(mgrSdk, 'requestSetCloudStorage').mockReturnValue() };
  }

  test('the next manual upload waits, unless the device clock was set back', () => {
    const { host, send } = online();
    mgrRecord.manualUpload();
    // The text that is sent already says success, although the host has not answered yet.
    expect(JSON.parse(send.mock.calls[0][0]).cloudRecord_v2.lastUploadState).toBe(UPLOAD_STATE.success);
    host.advance(200_000);
    mgrRecord.manualUpload();
    expect(send).toHaveBeenCalledTimes(1);
    // 200 s after the upload the wait is not over, and the tip names the minutes that are left.
    expect(vi.mocked(mgrTip.showMsgTip).mock.lastCall?.[0]).toContain('还需等待2分钟');
    // The last upload now lies a day ahead. Counting from it would block uploads for more than a
    // day, so a time to come is not waited for.
    host.time -= 86_400_000;
    mgrRecord.manualUpload();
    expect(send).toHaveBeenCalledTimes(2);
  });

  test('a refusal by the host or for the size is told, and reported once for the same record', () => {
    const { host, send } = online();
    mgrRecord.manualUpload();
    // The host hands back the text that went along with the upload, and from it the answer is
    // known to belong to a manual one.
    mgrRecord.setUserCloudStorageResult({ bSuccess: false, userData: '{"bManual":true}', msg: 'offline' });
    expect(vi.mocked(mgrSdk.statisCommonEvent).mock.lastCall?.slice(0, 5)).toEqual([
      99999,
      '',
      '',
      '玩家主动上传存档',
      'sdk返回失败消息原因:offline',
    ]);
    vi.spyOn(mgrRecord, 'checkIfOutSize').mockReturnValue(true);
    // Changes the record, so that its failure counts as a new one and is reported.
    mgrRecord.setData('more', 1);
    for (let i = 0; i < 2; i++) {
      // After a failure 11 s are enough for the next try, unlike the minutes after a success.
      host.advance(11_000);
      mgrRecord.manualUpload();
    }
    expect(send).toHaveBeenCalledTimes(1);
    // One report for the refusal and one for the size; the second try with the same record adds
    // none, though the player is told both times.
    expect(mgrSdk.statisCommonEvent).toHaveBeenCalledTimes(2);
    // Text that can't be read doesn't show a manual upload, so it gives no tip and must not throw.
    mgrRecord.setUserCloudStorageResult({ bSuccess: false, userData: 'broken' });
    expect(vi.mocked(mgrTip.showMsgTip).mock.calls).toEqual([
      ['上传云存档中...'],
      ['上传云存档失败!'],
      ['当前存档过大,上传云存档失败!'],
      ['当前存档过大,上传云存档失败!'],
    ]);
  });

  test('a page that another one has followed sends nothing', () => {
    const { host, send } = online();
    host.storage.setItem(`${mgrRecord.storageKey()}_page`, 'newer');
    // False tells the caller that nothing was sent. An upload from this page would put its older
    // state over what the newer page has reached.
    expect(mgrRecord.automaticUpload(true)).toBe(false);
    mgrRecord.manualUpload();
    expect(send).not.toHaveBeenCalled();
    expect(vi.mocked(mgrTip.alertPrompt).mock.lastCall?.[2]).toBe('在这里继续');
  });

  test('automatic uploads need a login', () => {
    const { send } = online();
    expect(mgrRecord.automaticUpload(true)).toBe(true);
    // The record text comes first and is left out here; the flags after it travel with the upload.
    expect(send.mock.calls[0].slice(1)).toEqual(['1', { bManual: false, bMoringTip: true }]);
    mgrSdk.bUserIsLogin = false;
    expect(mgrRecord.automaticUpload()).toBe(false);
  });
});

test('a tester who cleans up begins a new life, also after a reload', () => {
  const enter = vi.spyOn(mgrDirector, 'enterScene').mockReturnValue();
  const host = startTestGame(gold, recordAt(5, 40000, 900));
  expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(2)]).toEqual([6, 900]);
  mgrRecord.cleanUpArchive();
  expect(enter).toHaveBeenCalledWith('vHubScene');
  // Starts again from what the cleaning has stored. If it had only cleared the memory, day 6 and
  // 900 gold would come back.
  startTestGame(gold, JSON.stringify(storedRecord(host)));
  expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(2)]).toEqual([1, 100]);
});

describe('a copy offered while the game runs', () => {
  // Offers a copy to a game at day index 3 with 500 gold and returns the second argument of
  // openDialog, which holds the callbacks for the player's choice.
  function offer(cloud: object) {
    startTestGame(gold, recordAt(2, 30000, 500));
    const open = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
    vi.spyOn(mgrDirector, 'warpSceneWithEffect').mockReturnValue();
    mgrRecord.onSdkCoverLocalStorage({ data: JSON.stringify(cloud) });
    return open.mock.calls[0][1] as any;
  }

  test('chosen, it replaces everything', () => {
    offer(recordAt(5, 40000, 900)).fOnSelectCloud();
    expect(mgrGameTimer.getCurDayIndex()).toBe(6);
    expect(mgrBag.getItemAmount(2)).toBe(900);
    // The scene is entered again so that it is built from the new record.
    expect(mgrDirector.warpSceneWithEffect).toHaveBeenCalledWith('vGameScene');
  });

  test('one that does not load leaves the game as it was', () => {
    const { fOnSelectCloud } = offer(recordAt(5, 40000, 900));
    const load = mgrBag.loadRecord;
    vi.spyOn(mgrBag, 'loadRecord').mockImplementation(function (this: typeof mgrBag) {
      // Fails only while the offered day, index 6, is in place. The second load, which brings the
      // old record back, has to go through.
      if (mgrGameTimer.getCurDayIndex() === 6) throw new Error('broken');
      load.call(mgrBag);
    });
    fOnSelectCloud();
    // The day had already been exchanged when the bag failed, so the day and the bag both have to
    // be loaded back: index 3 and 500 gold.
    expect(mgrGameTimer.getCurDayIndex()).toBe(3);
    expect(mgrBag.getItemAmount(2)).toBe(500);
    expect(mgrDirector.warpSceneWithEffect).not.toHaveBeenCalled();
    expect(mgrTip.showMsgTip).toHaveBeenCalledWith('覆盖本地存档失败');
  });
});
