/*
 * Tests the condition solver by itself, then the whole list of reach checks on small made-up
 * tables. The helpers build rows that pass by default, and a case overrides just the columns it
 * wants to go wrong. Since `findingsIn` runs the full list for each case, a row added for one
 * check can also raise findings in another, and these would have to be listed too.
 */
import { expect, test } from 'vitest';
import { runChecks } from './ConfigCheck';
import { canHold } from './canHold';
import { REACH_CHECKS } from './reachChecks';

// The hour cases fit whole hours: nothing lies between 6 and 6.5, but 6 itself satisfies
// `hr>=6&&hr<7`, and 7 satisfies `hr>6.8`. Conditions on one name must agree on a single value, so
// day 1 can't also be 3 or later, while `NPCSTAGE(1)` and `NPCSTAGE(2)` vary independently. In the
// bracketed case `day<3` rules out `day>5`, and `isRain==1` still saves it. `RANDOM(5,9)` starts
// at 5 and never gets below 3.
test.each([
  ['', true],
  ['day==1&&hr>6.8', true],
  ['day==1&&day>=3', false],
  ['hr>=22', false],
  ['hr>6&&hr<6.5', false],
  ['hr>=6&&hr<7', true],
  ['[day>5||isRain==1]&&day<3', true],
  ['isRain==2', false],
  ['weatherId==BIG_RAIN&&weatherId==SUNNY', false],
  ['weatherId==BIG_RAIN&&mo>=100', true],
  ['NPCSTAGE(1)>=2&&NPCSTAGE(2)<1', true],
  ['PLOTMAINSTATE(101)==5', false],
  ['RANDOM(1,100)<=12', true],
  ['RANDOM(5,9)<3', false],
])('%s can hold: %s', (condition, expected) => {
  expect(canHold(condition)).toBe(expected);
});

type Rows = Record<string, Record<string, object>>;

/** "row: text" of all findings in a handful of rows */
function findingsIn(tables: Rows): string[] {
  const found: string[] = [];
  // The rows carry just the columns a case needs, hence the cast. Conditions and assets are not
  // under test here, so both callbacks do nothing.
  const world = { tables: tables as any, testCondition() {}, needAsset() {} };
  // The table's name is dropped, so equal row numbers in one expected list may belong to different
  // tables: in the case about talks, 5 is a story line and the 3 after it a chat line.
  runChecks(REACH_CHECKS, world, ({ row, text }) => found.push(`${row}: ${text}`));
  return found;
}

/**
 * Keyed by id, so that a case can spread several steps into one table. The title keeps the checks
 * for missing option texts quiet, and `nextId: 0` makes a chain of one step.
 */
const step = (id: number, more: object = {}) => ({
  [id]: { id, nextId: 0, brachStartIds: [], baseTaskId: id, title: `step ${id}`, ...more },
});
/**
 * `MSG_FISHING` is among the reported messages, so a default task can be finished.
 */
const task = (id: number, exeMsg = 'MSG_FISHING', more: object = {}) => ({ [id]: { id, exeMsg, param: '', ...more } });
/**
 * Without options or a next line the story ends here.
 */
const story = (id: number, more: object = {}) => ({ [id]: { id, optionJumpId: [], continueJumpId: 0, ...more } });
/**
 * Not a first message: unless `bFirst` is set, some other row has to lead to it.
 */
const message = (id: number, more: object = {}) => ({ [id]: { id, npcId: 7, nextIds: [], ...more } });
/**
 * Makes the step with the same id one that can begin. Type 1 is content with the step's title;
 * type 2 wants `firstReceiveTitle`, which `step` leaves out.
 */
const trigger = (id: number, type = 1) => ({ [id]: { id, type, param1: '', baseTaskIds: [] } });
/**
 * `operateRocker` is a point that screens tell, so the step can be completed. There is no
 * `bStartStep`, so a lesson that its screen doesn't begin needs it set, as 121 does and 120 does
 * not.
 */
const lesson = (id: number, guideId: number, number: number, more: object = {}) => ({
  [id]: {
    ...{ id, guideId, step: number, nodeNames: [], startTrigger: [], cancelTrigger: [] },
    ...{ completeTrigger: ['operateRocker'], ...more },
  },
});

// Expected texts follow the order of the checks, then that of the passes inside a check. In the
// first case, 1 has a trigger and brings 2 along, 2 branches to 3, the option gives 4 and the
// event 5; 6 is left over, and 7 and 8 form a ring. The finding on the trigger of 1 comes last, as
// triggers are looked at after the steps.
test.each<[string, Rows, string[]]>([
  [
    'chains that nobody gives, and those that a chain, a talk or an event begins',
    {
      plot_main_task_db: {
        ...step(1, { nextId: 2 }),
        ...step(2, { brachStartIds: [3] }),
        ...step(3),
        ...step(4),
        ...step(5),
        ...step(6),
        ...step(7, { nextId: 8 }),
        ...step(8, { nextId: 7 }),
      },
      base_task_db: task(1),
      task_trigger_condition_db: { ...trigger(1, 2) },
      fix_NPC_option_db: { 9: { id: 9, type: 187, param: [['4']] } },
      special_event_db: { 1: { triggerType: 2, weight: 1, showType: 6, showParam: '5', desc: 'x' } },
    },
    [
      '6: 没有人给出这条任务链，玩家遇不到它',
      '7: 这条任务链没有第一步，绕成了圈',
      '8: 这条任务链没有第一步，绕成了圈',
      '1: 任务卡片上的按钮没有字',
    ],
  ],
  [
    'tasks that nothing finishes',
    {
      pedestrain_db: { 1: { throwGarbageItems: [103] } },
      base_task_db: {
        ...task(1, 'MSG_RENT_HOUSE'),
        ...task(2, 'MSG_TALK'),
        ...task(3, 'MSG_TAKE_APPOINT_GARBAGE', { param: '103' }),
        ...task(4, 'MSG_TAKE_APPOINT_GARBAGE', { param: '104' }),
      },
      plot_main_task_db: step(2, { executeTaskNpcTag: 'NPCX' }),
      task_trigger_condition_db: trigger(2),
    },
    ['1: 没有什么会报告MSG_RENT_HOUSE，这个任务完成不了', '4: 街上没有人会掉104'],
  ],
  [
    'steps that get stuck on their way',
    {
      plot_main_task_db: {
        ...step(1, { nextId: 2, finishTaskPathPoint: 'pier' }),
        ...step(2, { executeTaskStoryId: 1, executeTaskStoryEndId: 9, executeTaskNpcTag: 'NPCX' }),
        ...step(3),
        ...step(4, { receiveTaskRange: 5, finisTaskNpcTag: 'NPCX' }),
      },
      task_trigger_condition_db: { ...trigger(1), ...trigger(3), ...trigger(4) },
      base_task_db: { ...task(3, 'MSG_CHAT_WITH_PLOT_NPC', { exeValue: 12 }) },
      plot_chat_db: { ...message(11, { bFirst: true, nextIds: [] }), ...message(12, { npcId: 8 }) },
      story_db: story(1),
    },
    [
      '1: 奖励没有人给',
      '2: 剧情1走不到9',
      '3: 手机里等不到12这条消息',
      '4: 要留空，不然领奖的选项不会出现',
      '12: 没有哪段聊天会走到这条消息',
    ],
  ],
  [
    'talks that nobody hears, or that never end',
    {
      story_db: {
        ...story(1, { optionJumpId: [2, 3] }),
        ...story(2, { continueJumpId: 4 }),
        ...story(3),
        ...story(4, { continueJumpId: 2 }),
        ...story(5),
      },
      chat_db: { 1: { id: 1, optionJumpIds: [] }, 2: { id: 2, optionJumpIds: [] }, 3: { id: 3, optionJumpIds: [2] } },
      main_task_db: { 1: { chatType: 1, storyId: 2 } },
    },
    [
      '2: 从这一句开始，剧情停不下来',
      '4: 从这一句开始，剧情停不下来',
      '5: 没有哪里会走到这一句',
      '3: 没有哪里会走到这一句',
    ],
  ],
  [
    'events that never come, and stages without a goal',
    {
      special_event_db: {
        1: { triggerType: 4, weight: 1, showType: 1, desc: 'x' },
        2: { triggerType: 1, param: 5, weight: 0, showType: 2, showParam: '9' },
      },
      life_stage_db: { 1: { id: 1, title: 'a', baseTaskIds: [] } },
    },
    [
      '1: 游戏里没有什么会触发它',
      '2: 没有人提供选项5',
      '2: 没有权重，永远抽不到',
      '2: story_db中没有9',
      '1: 没有目标，一开始就能领奖',
    ],
  ],
  [
    'scenes that nobody plays, or that wait for what never comes',
    {
      perform_script_db: {
        1: { id: 1, behaviors: [[1], [2, 3]] },
        2: { id: 2, behaviors: [] },
        3: { id: 3, behaviors: [[4]] },
      },
      perform_behavior_db: {
        1: { id: 1, cmdName: '生成物品', cmdContent: ['pier', '5', '1', 'a'] },
        2: { id: 2, cmdName: '捡起物品', cmdContent: ['a'] },
        3: { id: 3, cmdName: '捡起物品', cmdContent: ['b'] },
        4: { id: 4, cmdName: '移动位置', cmdContent: ['pier', 'walk', 'idle', '0'] },
        5: { id: 5, cmdName: '播放气泡', cmdContent: ['x'] },
      },
      fix_NPC_option_db: { 7: { id: 7, type: 325, param: [['3']] }, 8: { id: 8, type: 325, param: [['2']] } },
      fix_NPC_option_condition_db: { 1: { npcTag: 'NPCX', option: [7] } },
    },
    [
      '1: 3要捡的东西，前面没有放下',
      '2: 没有哪里会播放这段演出',
      '2: 这段演出里什么也不会发生',
      '4: 速度是0，永远走不到',
      '5: 没有哪段演出用到它',
    ],
  ],
  [
    'lessons that never begin, or that nobody can finish',
    {
      guide_db: {
        ...lesson(1, 101, 0),
        ...lesson(2, 101, 2),
        ...lesson(3, 120, 0),
        ...lesson(4, 121, 0, { bStartStep: true, startTrigger: ['vPackageCheckDialog.buttonYes.register'] }),
        ...lesson(5, 102, 0, { completeTrigger: ['openFridge'] }),
        ...lesson(6, 103, 0, { cancelTrigger: ['operateRocker'] }),
        ...lesson(7, 104, 0, { nodeNames: ['vGameScene.buttonGone'] }),
      },
    },
    [
      '2: 前面没有第1步，走不到这一步',
      '3: 没有什么会开始这个引导',
      '5: 玩家做什么都结束不了这一步',
      '6: 做对了也会取消这一步，永远学不完',
      '7: 没有界面给出vGameScene.buttonGone，手指没有东西可指',
    ],
  ],
  [
    'things that nobody can get, and food that nobody is hungry for',
    {
      item_template_db: Object.fromEntries(
        ['cup', 'sold', 'hidden', 'kite', 'nest', 'egg', 'soup', 'bun', 'tea'].map((name, i) => [
          20 + i,
          { id: 20 + i, name, useTypes: i > 5 ? [5] : [3] },
        ]),
      ),
      pedestrain_db: { 1: { throwGarbageItems: [[20, 1, 1]] } },
      fix_NPC_option_db: {
        1: { id: 1, type: 18, param: [['21', '-1']] },
        2: { id: 2, type: 18, param: [['22', '-1']] },
        3: {
          ...{ id: 3, type: 18 },
          param: [
            ['27', '1'],
            ['28', '-1'],
          ],
        },
      },
      fix_NPC_option_condition_db: { 1: { npcTag: 'NPCX', option: [1, 3] } },
      tree_db: { 1: { dropItems: [[1, 10]] } },
      tree_drop_db: { 1: { item: [23, 1] }, 2: { item: [24, 1] } },
      tree_make_item_db: {
        26: {
          id: 26,
          partItems: [
            [20, 1],
            [24, 1],
          ],
        },
      },
      special_event_db: {
        1: { triggerType: 2, weight: 1, showType: 1, desc: 'x', effect1: 'mo-1;addItem:25', effect2: 'addItem:27' },
      },
    },
    [
      '22: 谁也得不到“hidden”：没有人卖，没有人送，哪儿也捡不到',
      '24: 谁也得不到“nest”：没有人卖，没有人送，哪儿也捡不到',
      '26: 谁也得不到“soup”：没有人卖，没有人送，哪儿也捡不到',
      '26: 没有人想吃“soup”',
      '28: 没有人想吃“tea”',
    ],
  ],
])('finds %s', (_name, tables, texts) => {
  // Compares the complete list in order, so an extra finding fails the case just as a missing one
  // does.
  expect(findingsIn(tables)).toEqual(texts);
});
