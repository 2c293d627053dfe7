/*
 * Plays the story tasks through the managers, without screens, for somebody who begins on day 60,
 * and checks that each step can still be done and is paid once. liveLate starts a game, mocks
 * clock, weather, dialogs and stories, and then goes round the daytimes until a whole round
 * changes no state. The helpers return little: they pass their results on through the managers
 * they share, and reload those from the record after nearly every action. The test runs two lives,
 * which differ in the answers they give first.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { TableSet } from '../content/schema';
import { cfg } from '../src/cfg';
import { assets } from '../src/engine';
import { addOptions, type ExtraOption } from '../src/game/game/framework/interaction';
import { GameProxy, type StoryEnd } from '../src/game/game/GameProxy';
import { live } from '../src/game/live';
import { Condition } from '../src/game/manager/Condition';
import { mgrBag } from '../src/game/manager/mgrBag';
import { mgrGame } from '../src/game/manager/mgrGame';
import { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import { mgrNpc } from '../src/game/manager/mgrNpc';
import { mgrRecord } from '../src/game/manager/mgrRecord';
import { E_TASK_STATE, mgrTask } from '../src/game/manager/mgrTask';
import { mgrWeather } from '../src/game/manager/mgrWeather';
import { mgrPerform } from '../src/game/manager/plot/mgrPerform';
import { mgrPlot } from '../src/game/manager/plot/mgrPlot';
import { startTestGame } from '../src/game/test/startTestGame';
import { mgrDirector } from '../src/zbframework/manager/mgrDirector';
import { mgrTip } from '../src/zbframework/manager/mgrTip';
import { Tools } from '../src/zbframework/utils/Tools';
import { DialogBase } from '../src/zbframework/view/DialogBase';
import { loadWorld } from './lives/Life';

const { Executing, Finished, GetedReward } = E_TASK_STATE;
const LAST_DAY = 60;
const GOLD = 2;
const RICH = 1_000_000;
const COMPANIONS = [1, 2, 3, 4];
/** nobody misses the morning on which this begins */
const ON_FIRST_DAY = 101;
const TAKES_THINGS = 18;
const BEGINS_TASKS = 187;
/** an event with a task */
const OFFERS_TASK = 6;
/**
 * Four hours, each dry and in rain, make eight daytimes, so that conditions on either can be met
 * within one round.
 */
const DAYTIMES = [9, 13, 17.5, 20].flatMap((hour) => [0, 1].map((rain) => ({ hour, rain })));

const now = { hour: 9, rain: 0 };
/** how often each line with answers was heard: every answer gets its turn */
let heard: Map<number, number>;

const steps = () => Object.values(cfg.get_plot_main_task_db_map());
const states = () => Object.fromEntries(steps().map(({ id }) => [id, mgrPlot.getTaskState(id)]));
const inState = (state: E_TASK_STATE) => steps().filter(({ id }) => mgrPlot.getTaskState(id) === state);

const namesOf = (some: { id: number; title: string }[]) => some.map(({ id, title }) => `${id} ${title}`);

/** reads a story to its end; what an answer still asks for is in the bag the next time */
function hear(firstId: number, shift: number): number {
  // Goes from line to line by id and returns the last one, which the mocked playStory hands to its
  // end callback. A story that runs in a circle is stopped after 200 lines by the error at the
  // end.
  let id = firstId;
  for (let lines = 0; lines < 200; lines++) {
    const row = cfg.get_story_db(id);
    if (!row) throw new Error(`there is no line ${id}`);
    const choices = row.optionJumpId.map((jump, i) => ({
      jump,
      effect: cfg.get_fix_NPC_option_db(row.optionEffects[i]),
    }));
    const open = choices.filter(({ effect }) => Condition.tryAnalysisCondition(effect?.Condition));
    if (choices.length && !open.length) throw new Error(`line ${id} leaves no answer`);
    for (const { effect } of choices) {
      // Helps only with answers that take things and are closed now. The open ones were worked out
      // before, so what is put in the bag here counts when the line is heard again.
      if (effect?.type !== TAKES_THINGS || open.some((one) => one.effect === effect)) continue;
      for (const [itemId, amount] of effect.param)
        mgrBag.addItemAmount(Number(itemId), Math.max(0, Number(amount)), '');
    }
    const times = heard.get(id) ?? 0;
    heard.set(id, times + 1);
    // With two open answers, shift 0 gives the first, the second, the first again, and shift 1
    // begins with the second. On a line without answers the remainder is NaN and choice is
    // undefined, so the story follows continueJumpId.
    const choice = open[(times + shift) % open.length];
    GameProxy.useOption(choice?.effect);
    // A jump of 0 leads nowhere by itself, and the line's own continuation is used instead.
    const next = row.bOver ? 0 : choice?.jump || row.continueJumpId;
    if (!next) return id;
    id = next;
  }
  throw new Error(`story ${firstId} doesn't end`);
}

/** what the store holds is all that remains */
function reload(): void {
  const before = states();
  mgrTask.trySaveRecord();
  // The deep copy cuts the ties to objects that managers still hold, so a change that was not
  // saved cannot reach the record through them. Then the timer loads it and the managers start
  // again, and the states have to be the same as before.
  mgrRecord.record = structuredClone(mgrRecord.record);
  mgrGameTimer.loadRecord();
  mgrGameTimer.initAllManager();
  expect(states()).toEqual(before);
}

/** goes to everybody who has to do with tasks, and takes what they offer */
function visitAll(): void {
  const tags = new Set([...Object.keys(mgrPlot.npcTag2SeriesTaskIds)]);
  for (const { executeTaskNpcTag, finisTaskNpcTag } of steps()) tags.add(executeTaskNpcTag).add(finisTaskNpcTag);
  // Steps that involve nobody have an empty tag, which is not a person to visit.
  tags.delete('');
  for (const tag of tags) {
    mgrGame.setRolePos(mgrGame.getNpcPos(tag) ?? { x: 0, y: 0 });
    const offers: ExtraOption[] = [];
    addOptions(tag, [], offers);
    // The offers were gathered before the first was taken, so the later callbacks run after a
    // reload and have to cope with it.
    for (const offer of offers) {
      offer.callback();
      reload();
    }
  }
}

/** does what the open steps ask for */
function work(): void {
  for (const { baseTaskId, executeTaskNpcTag } of inState(Executing)) {
    const task = cfg.get_base_task_db(baseTaskId);
    // Steps that name a person are done by visitAll and not here.
    if (!task || executeTaskNpcTag) continue;
    const { exeMsg, symbol, exeValue, param } = task;
    // Picks the nearest value that meets the comparison: for a limit of 5 that is 6 with GREATOR,
    // 4 with LESS, and otherwise 5 itself.
    const value = exeValue + (symbol === 'GREATOR' ? 1 : symbol === 'LESS' ? -1 : 0);
    // Things and chats go through the managers that hold them, while anything else is just
    // reported as an event.
    if (exeMsg === 'MSG_GOT_ITEM') mgrBag.addItemAmount(Number(param), exeValue, '');
    else if (exeMsg === 'MSG_CHAT_WITH_PLOT_NPC') mgrPlot.addNewChat(Number(param), exeValue);
    else mgrTask.commitData(exeMsg, value, param);
    reload();
  }
}

/** takes the rewards that nobody has to be asked for; none comes twice */
function takeRewards(): void {
  for (const { id, finisTaskNpcTag, finishTaskPathPoint } of inState(Finished))
    if (!finisTaskNpcTag && !finishTaskPathPoint) mgrPlot.obtainTaskReward(id);
  reload();
  // The second request comes after a reload, so a payment that was remembered in memory alone
  // would be made again and change the gold.
  const gold = mgrBag.getItemAmount(GOLD);
  for (const { id } of inState(GetedReward)) mgrPlot.obtainTaskReward(id);
  expect(mgrBag.getItemAmount(GOLD)).toBe(gold);
}

/** some tasks begin in calls, in messages and by chance */
function takeCalls(): void {
  const calls = Object.values(cfg.get_chat_db_map()).flatMap(({ optionEffects }) => optionEffects);
  const messages = Object.values(cfg.get_plot_chat_db_map()).map(({ effectOptionId }) => effectOptionId);
  for (const id of [...calls, ...messages]) {
    const option = cfg.get_fix_NPC_option_db(id);
    // An option whose condition does not hold yet is passed over and gets another chance at the
    // next daytime.
    if (option?.type === BEGINS_TASKS && Condition.tryAnalysisCondition(option.Condition)) GameProxy.useOption(option);
  }
  for (const { showType, showParam } of Object.values(cfg.get_special_event_db_map()))
    if (showType === OFFERS_TASK) mgrPlot.unlockNewTaskId(Number(showParam));
}

beforeAll(loadWorld);
afterEach(() => {
  live.world = null;
  vi.restoreAllMocks();
});

/** a life that begins with these tasks only now, and gives the first or the second answers first */
function liveLate(shift: number): void {
  // The tables are parsed anew for each life, so changes made to them in one do not reach the
  // other.
  const tables = JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? '')) as TableSet;
  const host = startTestGame(tables, {
    mgrGameTimer: {
      curRecord: {
        day: LAST_DAY,
        time: 9 * 3600,
        mgrTask: { taskProgress: LAST_DAY + 1 },
        mgrBag: { itemData_general: { [GOLD]: [{ amount: RICH }] } },
      },
    },
  });
  heard = new Map();
  const useOption = (id: number) => GameProxy.useOption(cfg.get_fix_NPC_option_db(id));
  live.world = { role: null, allNpcs: {}, useOption } as never;
  // This mock and the next read now when they are called, so the loop below changes hour and
  // weather for the managers by writing to that one object.
  vi.spyOn(mgrGameTimer, 'getTodayTime').mockImplementation(() => now.hour * 3600);
  vi.spyOn(mgrWeather, 'isRain').mockImplementation(() => now.rain === 1);
  vi.spyOn(DialogBase, 'hasDialogExists').mockReturnValue(false);
  vi.spyOn(mgrPerform, 'playScript').mockImplementation(() => {});
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation(() => {});
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  // A dialog that carries a task id counts as accepted: the task begins at once and no dialog is
  // returned.
  vi.spyOn(mgrDirector, 'openDialog').mockImplementation(((_name: string, context?: { taskId?: number }) => {
    if (context?.taskId) mgrPlot.unlockNewTaskId(context.taskId);
    return null;
  }) as never);
  // The whole story is heard within this call. The end callback gets the last line, and the
  // finished story is reported after it, so tasks that wait for either can move on before the
  // caller continues.
  vi.spyOn(GameProxy, 'playStory').mockImplementation(((id: number, _text = '', _options = [], end?: StoryEnd) => {
    const lastId = hear(id, shift);
    end?.(1, null, lastId);
    mgrTask.commitData('MSG_FINISH_STROY', id);
    return null;
  }) as never);
  for (const id of COMPANIONS) mgrNpc.setNpcStage(id, 4);
  for (const { id, chatPreDialogueId } of Object.values(cfg.get_plot_npc_db_map()))
    if (chatPreDialogueId) mgrPlot.addWechat(id);
  // by now friends have told what they had to tell
  for (const { exeMsg, bDefaultUnlcok, param, exeValue } of Object.values(cfg.get_base_task_db_map()))
    if (exeMsg === 'MSG_CHAT_WITH_PLOT_NPC' && bDefaultUnlcok) mgrPlot.addNewChat(Number(param), exeValue);
  for (const { baseTaskId } of Object.values(cfg.get_main_task_db_map())) mgrTask.finishBaseTask(baseTaskId);
  mgrPlot.unlockNewTaskId(ON_FIRST_DAY);

  // The empty text differs from any states, so at least one round is made. The loop ends when all
  // eight daytimes together have left the states as they were.
  for (let before = ''; before !== JSON.stringify(states()); ) {
    before = JSON.stringify(states());
    for (const daytime of DAYTIMES) {
      Object.assign(now, daytime);
      mgrPlot.tryUpdate(1);
      // The order lets a step go far in one daytime: begun in a visit, done by work, and paid by
      // takeRewards.
      visitAll();
      work();
      takeRewards();
      takeCalls();
    }
  }
  expect(host.errors()).toEqual([]);
}

test('whoever comes late still gets every task, can do it and is paid once, over reloads', () => {
  const done = new Set<number>();
  for (const shift of [0, 1]) {
    liveLate(shift);
    // In each life by itself, a step that has begun must be paid by the end. Whether every step
    // was reached is asked below of both lives together.
    expect(namesOf([...inState(Executing), ...inState(Finished)])).toEqual([]);
    for (const { id } of inState(GetedReward)) done.add(id);
  }
  // a promise opens some of them, and not everybody gives it
  expect(namesOf(steps().filter(({ id }) => !done.has(id)))).toEqual([]);
});
