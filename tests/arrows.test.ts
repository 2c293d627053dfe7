/*
 * Puts the task steps of the tables, and then the pieces of advice, into the state in which a
 * player meets them, and follows their arrows. Both tests ask walk.occasions when something can be
 * seen and hand walk.follow the place pointed at together with what should be found there.
 * Failures are gathered in the walk, and finish() at the end of a test has to return an empty
 * list. The game, the walk and the plot state are shared, so walk.forced is cleared after each
 * step and each piece of advice.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { Tables } from '../content/schema';
import { ArrowWalk } from './rig/arrows';
import { type City, city } from './rig/city';
import { EXECUTING, FINISHED, type Fits, goalOf, REWARDED, sourceOf } from './rig/goals';
import { quietDay } from './rig/records';

/** Whoever follows an arrow finds there what it promises: at each hour at which it can be seen, wherever people are. */

type Step = Tables['plot_main_task_db'];

/** from here on base tasks remember what has been chosen once */
const HEARD_FROM = 20000;
const COMPANIONS = [1, 2, 3, 4];

/** done wherever something lies, or wherever one is */
const NO_PLACE = /^MSG_(TAKE_(APPOINT_)?GARBAGE|MONEY_NUM|CHAT_WITH_PLOT_NPC)$/;

let game: City;
let walk: ArrowWalk;

beforeAll(async () => {
  // the card of this task would lie over the city
  const taskInfos = { 701: { curTaskId: 701, taskStartTime: 1, sortOrder: 0 } };
  game = await city({ record: quietDay(9, { day: 40, mgrPlot: { taskInfos } }) });
  walk = await ArrowWalk.start(game);
  const { mgrNpc, mgrPlot } = walk.mgr;
  vi.spyOn(mgrPlot, 'canPrompt').mockReturnValue(false);
  for (const id of COMPANIONS) {
    mgrNpc.setNpcStage(id, 2);
    mgrPlot.addWechat(id);
  }
});

/**
 * Makes this step the one running task. Its chain is keyed by the chain's first step, which
 * map2Start gives. The base task's state is set after updateTaskState, so that the wanted state
 * has the last word.
 */
function begin(step: Step, state: number): void {
  const { mgrPlot, mgrTask } = walk.mgr;
  mgrPlot.taskInfos = { [mgrPlot.map2Start[step.id]]: { curTaskId: step.id, taskStartTime: 1, sortOrder: 0 } };
  mgrPlot.updateTaskState();
  mgrTask.setBaseTaskState(step.baseTaskId, state);
}

function followStep(step: Step, state: number): void {
  const { cfg, mgrPlot, whereTo, letterFrom, missingFor } = walk.mgr;
  const { id, shortDesc, condition, openCondition } = step;
  const name = `task ${id} ${shortDesc}${state === FINISHED ? ' (reward)' : ''}`;
  const { exeMsg } = cfg.get_base_task_db(step.baseTaskId)!;
  begin(step, state);
  // Such tasks have no place to walk to while they run, so their arrow is not followed; a chat
  // still needs somebody who writes. Their reward is followed like any other.
  if (state === EXECUTING && NO_PLACE.test(exeMsg)) {
    if (exeMsg === 'MSG_CHAT_WITH_PLOT_NPC' && !letterFrom(id)) walk.blame(`${name}: nobody writes`);
    return;
  }
  const tag = state === FINISHED ? step.finisTaskNpcTag : step.receiveTaskPathPointId;
  // Fetching the reward depends on condition alone, while carrying out the step needs
  // openCondition too. Empty ones are dropped, so that no stray && is left.
  const when = state === FINISHED ? condition : [condition, openCondition].filter(Boolean).join('&&');
  const chain = mgrPlot.map2Start[id];
  // Steps of a chain count as ordered by id. With 12 in hand out of 11, 12 and 13, 11 is rewarded,
  // 12 has the given state and 13 has state 1. Tasks of other chains are left undefined.
  const stateOf = (other: number) => {
    if (mgrPlot.map2Start[other] !== chain) return undefined;
    return other === id ? state : other < id ? REWARDED : 1;
  };
  walk.forced.add(condition).add(openCondition);
  for (const _ of walk.occasions(tag, when, stateOf)) {
    // While something needed is missing, the arrow should lead to where it is to be had and not to
    // the task's own goal. This is asked anew on each occasion.
    const missing = state === EXECUTING && missingFor(step);
    const goal = missing ? sourceOf(cfg, [missing]) : goalOf(cfg, step, state);
    walk.follow(name, whereTo(id), ...goal);
  }
  walk.forced.clear();
}

test('every arrow of a task ends where it goes on, or where what it needs is to be had', async () => {
  for (const step of Object.values(walk.mgr.cfg.get_plot_main_task_db_map())) {
    if (!step.title) continue;
    followStep(step, EXECUTING);
    // Steps that need an item are followed twice: with the bag as it is, and again once the first
    // item of the list has been added.
    if (step.bringItemIds.length) {
      game.mgrBag.addItemAmount(step.bringItemIds[0], 1, '');
      followStep(step, EXECUTING);
    }
    if (step.finisTaskNpcTag) followStep(step, FINISHED);
  }
  expect(await walk.finish()).toEqual([]);
});

/** whoever has done and heard everything is offered nothing but what is new */
function finishAll(): void {
  const { cfg, mgrPlot, mgrTask } = walk.mgr;
  // A step without nextId ends its chain. Setting each chain to that step, with its base task
  // rewarded, leaves no task open.
  const last = Object.values(cfg.get_plot_main_task_db_map()).filter(({ nextId }) => !nextId);
  const done = new Set(last.map(({ baseTaskId }) => baseTaskId));
  for (const [id, task] of mgrTask.baseTasks) if (id > HEARD_FROM || done.has(id)) task.state = REWARDED;
  mgrPlot.taskInfos = Object.fromEntries(
    last.map(({ id }) => [mgrPlot.map2Start[id], { curTaskId: id, taskStartTime: 1, sortOrder: 0 }]),
  );
  mgrPlot.updateTaskState();
}

test('advice is given while it can be followed, and leads to whoever offers what it speaks of', async () => {
  const { cfg, mgrPlot, meetingPoint, isOffered } = walk.mgr;
  finishAll();
  for (const { condition, advices } of Object.values(cfg.get_life_target_db_map())) {
    for (const [text, pathPoint, optionId = 0, when = ''] of advices) {
      // "SERIES_TASK_TRIGGER_ABLE(701)" gives chain 701; other conditions give 0, which stands for
      // no chain.
      const chain = Number(/SERIES_TASK_TRIGGER_ABLE\((\d+)\)/.exec(when)?.[1] ?? 0);
      const done = mgrPlot.taskInfos[chain];
      // Advice about a chain makes sense before the chain has begun, so finishAll's entry is taken
      // out here and put back after the walk.
      delete mgrPlot.taskInfos[chain];
      mgrPlot.updateTaskState();
      const option = cfg.get_fix_NPC_option_db(optionId);
      const wanted = chain ? cfg.get_plot_main_task_db(chain)!.firstReceiveTitle : (option?.name ?? '');
      const trigger = cfg.get_task_trigger_condition_db(chain)?.Condition ?? when;
      const conditions = [condition, trigger, option?.Condition ?? ''].filter(Boolean);
      for (const one of conditions) walk.forced.add(one);
      let bGiven = false;
      for (const _ of walk.occasions(pathPoint, conditions.join('&&'))) {
        // Occasions on which the option is not on offer are skipped. If none remains, bGiven stays
        // false and the advice is blamed.
        if (optionId && !isOffered(pathPoint, optionId)) continue;
        bGiven = true;
        // An option is recognised by its id, a chain by the title of its first offer. Where
        // neither gives a name, null is passed instead of this check.
        const fits: Fits = ({ id, title }) => (optionId ? id === optionId : title === wanted);
        const who = pathPoint.startsWith('pier') ? '' : pathPoint;
        walk.follow(`advice ${text}`, meetingPoint(pathPoint), wanted, wanted ? fits : null, who);
      }
      if (done) mgrPlot.taskInfos[chain] = done;
      if (!bGiven) walk.blame(`advice ${text}: nobody ever offers that`);
      walk.forced.clear();
    }
  }
  expect(await walk.finish()).toEqual([]);
});
