/*
 * Checks how the short texts of the tables are read as conditions and carried out as effects,
 * against a small game with two items. A condition's text is parsed once and kept, while its
 * values are read at each call, so several tests ask the same text again after turning the clock.
 * Effects are judged by the calls they make on the bag, the dialogs and the messages.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { GameController } from '../component/GameController';
import { startTestGame } from '../test/startTestGame';
import { Condition } from './Condition';
import { mgrBag } from './mgrBag';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';

const tables = { item_template_db: { 2: { id: 2, defaultAmount: 100 }, 7: { id: 7, defaultAmount: 3 } } };

// Spies and the world are cleared before the game starts, so that a role set by one test can't
// make "goto" walk in another. Day 4 at 7.5 hours is what the conditions below count on.
beforeEach(() => {
  vi.restoreAllMocks();
  GameController.ins = null;
  startTestGame(tables);
  mgrGameTimer.setDayAndTime(4, 7.5 * 3600);
});

// An empty condition holds. Lower-case "random" is no known attribute and reads as -1, whereas
// RANDOM is drawn into the text before parsing. NPCSTAGE has nothing to report, so it is neither 0
// nor above it.
test.each([
  [undefined, true],
  ['', true],
  ['mo>=100&&day==4&&hr==7.5', true],
  ['GETITEMAMOUNT(7)==3&&GETITEMAMOUNT(8)==0', true],
  ['weekDay==2', true],
  ['getTimeByParam(2020,1,1)<getRealWorldTime', true],
  ['RANDOM(4,4)==4', true],
  ['random(1,2)==-1', true],
  ['NPCSTAGE(7)==0||NPCSTAGE(7)>=0', false],
  ['BASESTATE(9)==1&&ISLIFESTAGEREWARDED(1)==0', true],
  ['ISDIALOGEXIST==0', true],
])('%s is %s', (condition, expected) => {
  expect(Condition.tryAnalysisCondition(condition)).toBe(expected);
});

test('rain comes with the day, and goes when an earlier day begins anew', () => {
  const rainOn = (day: number) => ({ id: day, month: 1, day, hour: 6, weather: 'SMALL_RAIN', temp: 9 });
  startTestGame({ ...tables, weather_db: { 5: rainOn(5) } });
  const isRainy = () => Condition.tryAnalysisCondition('isRain==1');
  // The order matters: going back to day 4 must end the rain, and coming to day 5 again must bring
  // it back.
  const seen = [5, 4, 5].map((day) => {
    mgrGameTimer.setDayAndTime(day, 7.5 * 3600);
    return isRainy();
  });
  expect(seen).toEqual([true, false, true]);
});

test('values are read anew every time, also in the middle of another condition', () => {
  Condition.registerAttributes({
    // This reader evaluates a condition while another is being evaluated. Its resolver knows
    // nothing, so "day" falls through to the built-in attribute: 0 on day 4, 1 on day 5.
    usingEffCount: () => Number(Condition.tryAnalysisCondition('day>4', () => undefined)),
  });
  const condition = 'usingEffCount==1&&day==own';
  const own = (name: string) => (name === 'own' ? 5 : undefined);
  expect(Condition.tryAnalysisCondition(condition, own)).toBe(false);
  mgrGameTimer.setDayAndTime(5, 24000);
  expect(Condition.tryAnalysisCondition(condition, own)).toBe(true);
  // The text is the same as before, but without the resolver "own" is unknown and reads as -1,
  // which is not day 5.
  expect(Condition.tryAnalysisCondition(condition)).toBe(false);
});

test('effects are applied in order, and what is none does nothing', () => {
  // Only watched, not replaced: the bag really changes, which the amount at the end relies on.
  const add = vi.spyOn(mgrBag, 'addItemAmount');
  vi.spyOn(mgrTip, 'addGotItemTip').mockReturnValue();
  const open = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
  Condition.useEffect('mo+100;mo-30;mo*5;goto+1;xyz+1;fe-5;addItem:7;lottery:9;goto:role;;mo+', '52322');
  // "fe" goes to the player's state and never reaches the bag. An added item carries no reason,
  // and "mo+" without a number arrives as NaN.
  expect(add.mock.calls).toEqual([
    [2, 100, '52322'],
    [2, -30, '52322'],
    [7, 1, ''],
    [2, Number.NaN, '52322'],
  ]);
  // 100 at the start, plus 100, minus 30; the NaN must leave the amount alone.
  expect(mgrBag.getItemAmount(2)).toBe(170);
  // The 9 in "lottery:9" is ignored: the ticket is 1 whatever the value.
  expect(open.mock.calls).toEqual([['vLottery2Dialog', { ticketId: 1 }]]);
});

test('"goto" sends the figure to the point, by the door if need be', () => {
  const send = vi.spyOn(MsgHandler, 'sendMsg');
  GameController.ins = new GameController();
  // Without a role in the world "goto" does nothing.
  GameController.ins.role = { x: 1, y: 2 } as never;
  vi.spyOn(mgrGame, 'getPathPointData').mockReturnValue({ x: 30, y: 40 });
  Condition.useEffect('goto:posPark', '');
  expect(send.mock.calls).toEqual([['MSG_MOVE_TO_POS', { x: 30, y: 40 }]]);
});
