/*
 * Feeds small hand-written tables to the checks and compares the texts of their findings.
 * findingsIn turns the rows of a case into a world that runChecks can work on and collects the
 * texts as they are reported. The first group runs all of TABLE_CHECKS at once, so its rows must
 * not offend a check that the case isn't about; the second picks its check by title. The last test
 * puts a small map beside the tables. The order of the texts counts throughout, as the lists are
 * compared as a whole.
 */
import { expect, test } from 'vitest';
import { type ConfigCheck, runChecks } from './ConfigCheck';
import { CONTENT_CHECKS, type MapPlaces, mapChecks } from './contentChecks';
import { TABLE_CHECKS } from './tableChecks';
import { TEXT_CHECKS } from './textChecks';

/**
 * Table name → key of the row → its columns. The loose type lets a case give just the columns that
 * matter to it.
 */
type Rows = Record<string, Record<string, object>>;

/** Texts of all findings in a handful of rows; the rest of the tables is empty. */
function findingsIn(checks: readonly ConfigCheck[], tables: Rows, title?: string): string[] {
  const texts: string[] = [];
  const world = {
    tables: tables as any,
    // Fails on RANDOM() without arguments and accepts the rest. The 条件 check doesn't come through
    // here, since it reads conditions with faultsOf.
    testCondition(condition: string) {
      if (condition.includes('RANDOM()')) throw new Error(`${condition} 条件配置错误: 随机数格式错误`);
    },
    // Asset paths are accepted unseen, so a made-up icon such as 'x' gives no finding.
    needAsset: () => {},
  };
  // With a title that no check bears, nothing runs and the list stays empty, so a renamed check
  // shows up as a failing case.
  runChecks(title ? checks.filter((check) => check.title === title) : checks, world, ({ text }) => texts.push(text));
  return texts;
}

/**
 * The answer lists agree in length, all being empty. A case that fills one of them has to fill the
 * others too, unless the mismatch is what it wants found.
 */
const story = { id: 7, iconHead: '', textOptions: [], textOptionTitles: [], optionJumpId: [], bOver: false };
/**
 * Speaker 1 and group 5 for the conversation case. There message 3 moves to group 6, which yields
 * the text with 5,6, and message 4 loses its speaker.
 */
const message = { bFirst: false, bPlayer: false, npcId: 1, nextIds: [], mutexGroup: 5 };

// All table checks see these rows, so a row has to carry what the other checks read as well. An
// error thrown for one row becomes a finding, and the following rows are still checked: lottery
// row 1 has no weight and yields the engine's own message, row 2 with an empty weight yields the
// text about the length 8.
test.each<[string, Rows, string[]]>([
  [
    'a main task without its chat and with a broken condition',
    { main_task_db: { 3: { id: 3, storyId: 9, chatType: 1, condition: 'RANDOM()>1' } } },
    ['3:没有找到畅聊id:9', '3:条件分析错误:RANDOM()>1'],
  ],
  [
    'two main tasks with one base task',
    {
      main_task_db: { 1: { id: 1, baseTaskId: 4 }, 2: { id: 2, baseTaskId: 4 } },
      base_task_db: { 4: { id: 4, exeMsg: '' } },
    },
    ['2 和4 baseTaskId不能出现与其他任务相同的!!!'],
  ],
  [
    'a chain that is started in its middle',
    {
      plot_main_task_db: { 1: { id: 1, nextId: 2, taskLine: 1 }, 2: { id: 2, nextId: 0, taskLine: 1 } },
      task_line_db: { 1: { id: 1, taskType: 1 } },
      task_type_db: { 1: {} },
      task_trigger_condition_db: { 2: { id: 2, type: 1, param1: 'NPCX', param2: 'near', baseTaskIds: [8] } },
    },
    ['1: 不是起始任务id!', '1: 8 基础任务id不存在!', '1: NPCX npc反馈表不存在tag!', '1: near 距离参数错误!'],
  ],
  [
    'a conversation of two groups, and a task that waits for one of several answers',
    {
      plot_chat_db: {
        2: { ...message, id: 2, bFirst: true, nextIds: [3, 4] },
        3: { ...message, id: 3, mutexGroup: 6, nextIds: [2] },
        4: { ...message, id: 4, npcId: 0 },
      },
      plot_npc_db: { 1: { id: 1, icon: 'x' } },
      base_task_db: { 9: { id: 9, exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', param: '1', exeValue: 3 } },
    },
    ['id: 4 非自己说的话未配置npcId', '同一段对话出现了不用的互斥组mutexGroup: 5,6', '聊天id可以选择: 3<==2'],
  ],
  [
    'a story with more answers than titles',
    { story_db: { 7: { ...story, textOptions: ['a', 'b'], textOptionTitles: ['a'], optionJumpId: [0, 0] } } },
    ['剧情story_db: 7 长标题和短标题不对应!', '剧情story_db: 7 optionJumpId textOptionTitles textOptions 长度不一致!'],
  ],
  [
    'a container with five things, and one that nobody knows',
    {
      container_blind_box_db: {
        1: {
          id: 1,
          allNumWeight: [[5, 1]],
          rareNumWeight: [[1]],
          itemWeight: [
            [77, 1],
            [0, 1],
          ],
        },
      },
    },
    [
      'id:1allNumWeight中存在大于4的',
      'id:1rareNumWeight配置长度错误!',
      'id:1不存在物品id77',
      'id:1itemWeight没有权重或者itemId为0',
    ],
  ],
  [
    'a stone whose material has no price',
    {
      stone_db: {
        5: { id: 5, originPrice: [0, 9], knifeMaterial1: [[1, 1]], knifeMaterial2: [], knifeMaterial3: [] },
      },
      stone_material_db: { 1: { id: 1 } },
    },
    ['id:5价格配置存在0', 'id:5knifeMaterial1中不存在价格配置id:1'],
  ],
  [
    'a broken condition, and goes on behind it',
    {
      fix_NPC_option_db: { 1: { id: 1, type: 1, param: [], Condition: 'RANDOM()>1' } },
      life_stage_db: { 1: { id: 1, baseTaskIds: [1, 2, 3], memoryId: 1, evilEyeEffId: 1 } },
      base_task_db: { 1: {}, 2: {}, 3: {} },
      normal_memory_db: { 1: {} },
      evil_eye_strengthen_eff_db: { 1: {} },
    },
    ['1:条件分析错误:RANDOM()>1', '1:条件分析错误:RANDOM()>1', 'id:1 任务数量超过2个'],
  ],
  [
    'a row without one of its columns, and goes on behind it',
    { lottery_chance_db: { 1: { id: 1 }, 2: { id: 2, weight: [] } } },
    ["Cannot read properties of undefined (reading 'length')", '2 weight长度不等于8'],
  ],
  [
    'commands of a cut-scene',
    {
      perform_behavior_db: {
        1: { id: 1, cmdName: '跳舞', cmdContent: [] },
        2: { id: 2, cmdName: '生成物品', cmdContent: ['park', '3.5', 'x'] },
      },
    },
    [
      'id:1不存在指令:跳舞',
      'id:2cmdContent数据错误',
      'id:2 cmdContent[0] 不存在路点park',
      'id:2物品id错误:3.5',
      'id:2物品id不存在',
    ],
  ],
])('finds %s', (_, tables, expected) => {
  // A superfluous finding fails a case just as a missing one does.
  expect(findingsIn(TABLE_CHECKS, tables)).toEqual(expected);
});

/**
 * One item 7 with no fluctuation and no discount, so that the lowest price is basePrice itself.
 * more overrides columns: a range of [-1, 2] brings goods(10) down to 9, ratios of [8, 9] bring it
 * down to 8.
 */
const goods = (basePrice: number, more = {}) => ({
  basePrice,
  priceFluctuationRange: [0, 0],
  discountRatio: [],
  itemIds: [[7, 1]],
  ...more,
});
/**
 * A chat that meets the rules for payments: all option lists have two entries, repayment comes
 * first and has an amount, and noMoney remains for a player who can't pay.
 */
const paying = {
  id: 2,
  optionTitles: ['pay', 'broke'],
  textOptions: ['', ''],
  optionJumpIds: [3, 3],
  optionEffects: [0, 0],
  optionEvents: [
    ['repayment', ''],
    ['noMoney', ''],
  ],
  optionConditions: ['', ''],
  optionSoundIds: [0, 0],
  optionLockTip: ['', ''],
  optionAdvId: ['', ''],
  repaymentNum: 100,
};
/**
 * Both events are still there, so hiding either leaves a way on, and the wrong order is the single
 * finding.
 */
const swapped = {
  ...paying,
  optionEvents: [
    ['noMoney', ''],
    ['repayment', ''],
  ],
};
/**
 * bOver stays out and the jumps are given, so the search for the goal goes on into the chats of
 * next.
 */
const call = (next: number[]) => ({ id: 1, optionTitles: [], optionJumpIds: next });

// Some rows sit right at a limit and are there to stay silent. In 任务链 the same 42 letters pass in
// row 1 and fail in row 2, because NPCX is a known person whose head narrows the card to 36. In 价格
// offer 1 costs 10 and sells for 10, and offer 5 costs 3.3 and sells as 3 × 1.1, both without a
// finding.
test.each<[string, string, Rows, string[]]>([
  [
    '条件',
    'unknown attributes, missing rows and parts that compare nothing',
    {
      life_target_db: {
        1: { condition: 'dya>3&&GETITEMAMOUNT(5)>0' },
        2: { condition: 'isRain' },
        3: { condition: 'hr > 3' },
        4: { condition: 'weatherId==SUNNY||RANDOM(1,9)<3' },
      },
    },
    [
      '不认识的属性: dya (dya>3&&GETITEMAMOUNT(5)>0)',
      'GETITEMAMOUNT(5): item_template_db中没有5 (dya>3&&GETITEMAMOUNT(5)>0)',
      '有一部分没有比较符号 (isRain)',
      '条件中有空格 (hr > 3)',
    ],
  ],
  [
    '引用的编号',
    'an event that gives and leads to what is not there',
    {
      special_event_db: {
        1: { effect1: 'mo+5;addItem:77', effect2: 'goto:moon' },
        2: { effect1: '', effect2: 'fe-1' },
      },
    },
    ['item_template_db中没有77', 'path_point_db中没有moon'],
  ],
  [
    '选项的效果',
    'options that lead nowhere',
    {
      fix_NPC_option_db: {
        1: { type: 97, param: [[5]], needCoin: 3, adEventId: 'video_x' },
        2: { type: 7, param: [] },
        3: { type: 331, param: [] },
        4: { id: 4, type: 1, param: [], name: 'sing' },
        5: { id: 5, type: 1, param: [], name: 'dance' },
      },
      fix_NPC_option_condition_db: { 1: { option: [5] } },
    },
    ['story_db中没有5', '不能又要钱又看广告', '没有7这种效果', '缺少参数', '没有人提供这个选项，要把它写进 offers'],
  ],
  [
    '人物的对话入口',
    'a person who may fall silent',
    { fix_NPC_option_condition_db: { 1: { npcTag: 'NPCX', option: [1], storyId: 0, bMinimumGuarantee: false } } },
    ['有选项却没有对话，第一个选项会自己选中', 'NPCX没有保底的对话'],
  ],
  ['晚上的电话', 'a payment that is not the first way out', { chat_db: { 2: swapped } }, ['还款的选项要放在第一个']],
  [
    '主线任务能结束',
    'a call that never ends, on one of two ways',
    {
      main_task_db: { 1: { type: 1, chatType: 1, storyId: 1, baseTaskId: 1 } },
      base_task_db: { 1: { exeMsg: 'MSG_FINISH_CHAT', symbol: 'EQUAL', exeValue: 3 } },
      chat_db: { 1: call([2, 3]), 2: { id: 2, bOver: true }, 3: { id: 3, bOver: true } },
    },
    ['听完以后任务不会完成，电话会一直响'],
  ],
  [
    '任务链',
    'texts that a card would cut off',
    {
      plot_main_task_db: {
        1: { baseTaskId: 1, shortDesc: '钓鱼 %c/%m', tip: '', desc: '长'.repeat(42) },
        2: {
          baseTaskId: 1,
          shortDesc: '看看河边的那一只老船',
          tip: '',
          desc: '长'.repeat(42),
          executeTaskNpcTag: 'NPCX',
        },
        3: { baseTaskId: 1, title: '等船', shortDesc: '上船', tip: '', desc: '', condition: 'hr>=17' },
      },
      plot_npc_db: { 1: { npcTag: 'NPCX' } },
    },
    ['任务栏里一行放不下', '任务卡片上两行放不下', '任务卡片上会是空的', '要等的时候，任务栏里没有话'],
  ],
  [
    '手机聊天',
    "circles, and contacts that begin in mid-sentence or with somebody else's letter",
    {
      plot_npc_db: {
        1: { id: 1, chatPreDialogueId: 2 },
        5: { id: 5, chatPreDialogueId: 4 },
        6: { id: 6, chatPreDialogueId: 4 },
      },
      plot_chat_db: {
        2: { id: 2, mutexGroup: 1, nextIds: [3] },
        3: { id: 3, mutexGroup: 0, nextIds: [2] },
        4: { id: 4, mutexGroup: 4, nextIds: [], bFirst: true, npcId: 5, groupId: 0 },
      },
    },
    ['2不是一段对话的开头', '4是别人写的', '对话会绕圈', '没有互斥组编号', '对话会绕圈'],
  ],
  [
    '价格',
    'what costs or brings nothing',
    {
      supermarket_shop_db: { 1: { basePrice: 0 }, 2: goods(3) },
      supermarket_sell_db: { 1: { sellPrice: 0.5 } },
      beggar_sell_db: { 1: { sellPrice: 0 } },
    },
    ['没有价格', '没有价格，卖不掉'],
  ],
  [
    '价格',
    'what brings more at a counter than it costs, be it for a day or by a discount; at the same price it is sound',
    {
      supermarket_shop_db: {
        1: goods(10),
        2: goods(9.9),
        3: goods(10, { priceFluctuationRange: [-1, 2] }),
        4: goods(10, { discountRatio: [8, 9] }),
        5: goods(3.3, { itemIds: [[8, 3]] }),
        6: goods(12, {
          itemIds: [
            [7, 1],
            [8, 2],
          ],
        }),
      },
      stone_db: { 7: { id: 7, originPrice: [9, 12] }, 8: { id: 8, originPrice: [2, 3] } },
      supermarket_sell_db: { 7: { sellPrice: 10 } },
      beggar_sell_db: { 7: { sellPrice: 2 }, 8: { sellPrice: 1.1 } },
    },
    [
      '9.9块就能买到，却能卖10块，转手就赚',
      '9块就能买到，却能卖10块，转手就赚',
      '8块就能买到，却能卖10块，转手就赚',
      '12块就能买到，却能卖12.2块，转手就赚',
      '9块就能买到，却能卖10块，转手就赚',
    ],
  ],
  [
    '演出',
    'a stage that waits for ever',
    {
      perform_script_db: { 1: { behaviors: [[1, 2]] } },
      perform_behavior_db: {
        1: { id: 1, npcTag: 'NPCHeiMao', cmdName: '移动位置', cmdContent: ['pier', 'fly', 'idle'] },
        2: { id: 2, npcTag: 'NPCHeiMao', cmdName: '播放气泡', cmdContent: ['hi'] },
      },
      plot_npc_db: { 12: { npcTag: 'NPCHeiMao', spineId: 'npc_12' } },
      spine_db: { npc_12: { mov_1: 'idle' } },
    },
    ['1之后NPCHeiMao又有命令，这一幕不会结束', 'NPCHeiMao不会做动作fly', 'NPCHeiMao不会离开原地'],
  ],
  [
    '空话',
    'lines and answers without a word',
    {
      story_db: { 1: { conversation: '面来了。', textOptionTitles: ['吃', ''] } },
      chat_db: { 1: { conversation: '' }, 2: { conversation: '', bOver: true } },
      special_event_db: { 1: { option1: '收下', option1desc: '好。', option2: '', option2desc: '不了。' } },
      plot_chat_db: { 1: { content: '', picture: '2d/cat' }, 2: { content: '', picture: '' } },
    },
    ['有一个选项没有字', '这一句没有字', '有一个选项没有字', '这一句没有字'],
  ],
  [
    '按钮放得下',
    'answers that would have to shrink',
    {
      story_db: { 1: { textOptionTitles: ['长'.repeat(14), '长'.repeat(15)] } },
      special_event_db: { 1: { option1: '收下', option2: '放回到原来的地方' } },
    },
    [`按钮上放不下“${'长'.repeat(15)}”，最多 14 个字`, '按钮上放不下“放回到原来的地方”，最多 7 个字'],
  ],
  [
    '文字里的颜色',
    'signs that players would read',
    {
      plot_main_task_db: {
        1: { firstTaskReceiveTip: '<color=#fff>阿<b>树</b></color>在<br/>等' },
        2: { firstTaskReceiveTip: '<color=#fff>阿树在等' },
        3: { title: '<b>等船</b>' },
      },
      base_task_db: { 1: { Condition: 'day<b&&c>2' } },
    },
    ['<color=#fff>没有和它成对的另一半', '这里不能变颜色，<b>会原样显示'],
  ],
])('%s: finds %s', (title, _, tables, expected) => {
  // 空话, 按钮放得下 and 文字里的颜色 belong to TEXT_CHECKS, the other titles to CONTENT_CHECKS. Should two
  // checks share a title, both would run and their findings would mix.
  expect(findingsIn([...CONTENT_CHECKS, ...TEXT_CHECKS], tables, title)).toEqual(expected);
});

test('tables and map have to know each other', () => {
  // The bike stands there only as number 2 and the light only as number 4, so neither can be met
  // as number 0.
  const map: MapPlaces = {
    pathPointDatas: { role: {} },
    npcDatas: { role: { 0: {} }, NPCX: { 0: {} } },
    buildingDatas: { DoorLight: { 4: {} } },
    decorateDatas: {},
    decorateInteractive: { NPCBike: { 2: {} } },
    areaDatas: { AreaPark: {} },
  };
  const tables = {
    path_point_db: { role: { id: 'role' }, pier: { id: 'pier' } },
    fix_NPC_feedback_db: { NPCX: { npcTag: 'NPCX' }, NPCBike: { npcTag: 'NPCBike' } },
    role_conversation_db: { 1: { conversationNpcName: 'NPCX' }, 2: { conversationNpcName: 'NPCBike' } },
  };
  // NPCBike is reported twice, for its feedback row and for the conversation that asks for number
  // 0. NPCBike_2 lacks a feedback row, while DoorLight_4 needs none but calls for row 4 of
  // currency_loading_db.
  expect(findingsIn(mapChecks(map), tables)).toEqual([
    '地图上没有这个路点',
    '地图上的区域没有条目',
    '地图上没有NPCBike',
    '没有条目，在地图上看不见',
    '地图上没有0号NPCBike',
    '地图上的DoorLight要用到这一条',
  ]);
});
