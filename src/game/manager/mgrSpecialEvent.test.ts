/*
 * Checks when special events come and what answering them does, by sending the same messages that
 * the game sends. The two prompt functions of mgrTip are replaced by recorders, so each test reads
 * the texts from a list and presses buttons by calling the recorded functions. Each test starts a
 * game whose event table holds just its own rows. The world is set before every test and taken
 * away after it, because the events of the day depend on it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { startTestGame } from '../test/startTestGame';
import { Condition } from './Condition';
import { mgrSdk } from './host/mgrSdk';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGuide } from './mgrGuide';
import { mgrPlot } from './plot/mgrPlot';

/**
 * A table row with harmless defaults; whatever is in more comes last and so overrides them.
 */
const event = (id: number, triggerType: number, more = {}) => ({
  id,
  triggerType,
  param: '',
  condition: '',
  weight: 10,
  showType: 1,
  showParam: '',
  desc: `event ${id}`,
  option1: '',
  option2: '',
  option1desc: '',
  option2desc: '',
  effect1: '',
  effect2: '',
  insertAdEventId: '',
  itemStatisId: 7,
  ...more,
});

/** [text, the buttons' texts, what they do] of every prompt */
let prompts: [string, string[], (() => void)[]][] = [];
const texts = () => prompts.map(([text]) => text);

beforeEach(() => {
  vi.restoreAllMocks();
  prompts = [];
  const none = () => {};
  // Records the prompt instead of opening it. A button without a handler gets an empty function,
  // so a test can press it all the same.
  vi.spyOn(mgrTip, 'alertPrompt').mockImplementation((_title, text, button, call) => {
    prompts.push([text, [button], [call ?? none]]);
    return { context: {} } as never;
  });
  vi.spyOn(mgrTip, 'alertPrompt2').mockImplementation((_title, text, first, second, call1, call2) => {
    prompts.push([text, [first, second], [call1 ?? none, call2 ?? none]]);
    return { context: {} } as never;
  });
  // An empty object is enough: it is truthy, and its bSpeaking is undefined, which counts as
  // nobody speaking.
  live.world = {} as never;
});
afterEach(() => {
  live.world = null;
});

const start = (...events: { id: number }[]) =>
  startTestGame({ special_event_db: Object.fromEntries(events.map((row) => [row.id, row])) });
const tick = () => MsgHandler.sendMsg('MSG_TIME_HEARTBEAT', 9);

test('events of the day come one at a time and once a day, but not over an open dialog or without a city', () => {
  // Event 3 has a condition for day 9, so it must stay out on the days used here.
  start(event(1, 2), event(2, 2), event(3, 2, { condition: 'day==9' }));
  live.world = null;
  tick();
  live.world = {} as never;
  const open = vi.spyOn(DialogBase, 'hasDialogExists').mockReturnValue(true);
  tick();
  expect(prompts).toEqual([]);
  open.mockReturnValue(false);
  // Four heartbeats for two events: the two to spare show that neither comes again.
  for (let i = 0; i < 4; i++) tick();
  // Sorted because the draw is random and either event may come first.
  expect(texts().sort()).toEqual(['event 1', 'event 2']);
  mgrGameTimer.initAllManager();
  tick();
  expect(prompts).toHaveLength(2);
  // A new day empties the list of events that have come, so one more is shown on the next
  // heartbeat.
  mgrGameTimer.setDayAndTime(2, 30000);
  tick();
  expect(prompts).toHaveLength(3);
});

test('what shows somebody waits until the player is there, and until nobody speaks', () => {
  // The first event is tied to a point on the map, the second to a whole area.
  start(event(1, 2, { at: ['singer'] }), event(2, 2, { at: ['AreaPark'] }));
  const places: Record<string, { x: number; y: number }> = { singer: { x: 900, y: 0 } };
  vi.spyOn(mgrGame, 'getPathPointData').mockImplementation((name) => places[name]);
  vi.spyOn(mgrGame, 'getAreaConfig').mockImplementation((name) => (name === 'AreaPark' ? ({} as never) : undefined));
  const area = vi.spyOn(mgrGame, 'getCurInArea').mockReturnValue({ name: 'AreaCity' } as never);
  mgrGame.setRolePos({ x: 0, y: 0 });
  tick();
  expect(texts()).toEqual([]);
  // Now 100 across and 50 up from the singer, which is near enough, so speech is the one thing
  // that still holds the event back.
  mgrGame.setRolePos({ x: 800, y: 50 });
  live.world = { bSpeaking: true } as never;
  tick();
  expect(texts()).toEqual([]);
  live.world = {} as never;
  tick();
  expect(texts()).toEqual(['event 1']);
  area.mockReturnValue({ name: 'AreaPark' } as never);
  tick();
  expect(texts()).toEqual(['event 1', 'event 2']);
});

test('what the player takes or chooses may bring one, choices not during a tutorial', () => {
  // One param is a number and the other a string, as both must match the id in the message.
  start(event(1, 0, { param: 102 }), event(2, 1, { param: '55' }));
  MsgHandler.sendMsg('MSG_TAKE_GARBAGE', { itemId: 101 });
  MsgHandler.sendMsg('MSG_TAKE_GARBAGE', { itemId: 102 });
  MsgHandler.sendMsg('MSG_SELECT_OPTION', 55);
  vi.spyOn(mgrGuide, 'isGuiding').mockReturnValue(true);
  // The same option as before, but during a tutorial, so event 2 appears just once in the list.
  MsgHandler.sendMsg('MSG_SELECT_OPTION', 55);
  expect(texts()).toEqual(['event 1', 'event 2']);
});

test.each([
  // options, buttons, effects of the last button, the answer to it
  [{}, ['确定'], ['a', 'b'], undefined],
  [{ option1: 'yes', option1desc: 'well' }, ['yes'], ['a'], 'well'],
  [{ option2: 'no', option2desc: 'sad' }, ['no'], ['b'], 'sad'],
  [{ option1: 'yes', option2: 'no' }, ['yes', 'no'], ['b'], undefined],
])('a prompt with %o applies its choice once', (options, buttons, effects, answer) => {
  start(event(1, 4, { effect1: 'a', effect2: 'b', ...options }));
  const use = vi.spyOn(Condition, 'useEffect').mockImplementation(() => {});
  MsgHandler.sendMsg('MSG_FINISH_STALL');
  const [, shown, calls] = prompts[0];
  // Pressed twice to prove that the effects are applied a single time. With two options the last
  // button is the second one, hence effect b alone.
  for (let i = 0; i < 2; i++) calls.at(-1)!();
  // The statistics id 7 reaches useEffect as a string, and the answer, if there is one, is the
  // second prompt.
  expect([shown, use.mock.calls, prompts[1]?.[0]]).toEqual([buttons, effects.map((effect) => [effect, '7']), answer]);
});

test('an event may ring the phone or begin a task', () => {
  start(event(1, 4, { showType: 3, showParam: '12' }), event(2, 0, { showType: 6, showParam: '351', param: 1 }));
  const call = vi.fn();
  MsgHandler.registerListeners({}, { MSG_INCOMING_CALL: call });
  MsgHandler.sendMsg('MSG_FINISH_STALL');
  expect(call).toHaveBeenCalledWith({ chatId: 12 });
  const unlock = vi.spyOn(mgrPlot, 'unlockNewTaskId').mockImplementation(() => {});
  MsgHandler.sendMsg('MSG_TAKE_GARBAGE', { itemId: 1 });
  // The task begins when the button is pressed, not when the prompt appears.
  prompts[0][2][0]();
  expect(unlock).toHaveBeenCalledWith(351);
});

test('remote values decide how often an advert comes by itself', () => {
  const values: Record<string, number> = { inerticial_click_ratio: 30 };
  vi.spyOn(mgrSdk, 'getCopNumberValueByKey').mockImplementation((key) => values[key] ?? 0);
  const advert = event(1, 4, { showType: 5, condition: 'day==9' });
  // Against the advert's weight of 5, a weight of 0.001 wins about once in 5000 draws, so the
  // advert is as good as certain.
  start(advert, event(2, 4, { weight: 0.001 }));
  MsgHandler.sendMsg('MSG_SDK_CHANNEL_INFO_RESULT');
  const check = vi.spyOn(Condition, 'tryAnalysisCondition').mockReturnValue(true);
  MsgHandler.sendMsg('MSG_FINISH_STALL');
  // The remote ratio has replaced the condition for day 9, and an advert opens no prompt.
  expect([check.mock.calls[0][0], prompts]).toEqual(['RANDOM(1,100)<30', []]);
  // With both times set and the first far from over, the advert is no candidate, which leaves
  // event 2 alone in the draw.
  Object.assign(values, { inerticial_click_first_interval: 1e12, inerticial_click_cd: 1 });
  MsgHandler.sendMsg('MSG_FINISH_STALL');
  expect(texts()).toEqual(['event 2']);
});
