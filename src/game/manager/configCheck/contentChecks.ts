/*
 * Walks the content tables and reports dead references, dialogues without a way out, tasks that
 * can't be completed, scenes that don't end and goods that bring more than they cost. Each check
 * gets a run, goes through the rows with run.each, looks into other tables with run.has and
 * run.get, and reports on the row at hand, or with run.report where there is no such row. Checks
 * share no state. Several gather a set or map in a first pass and judge in a second, and this
 * order has to stay. The checks that need the map are built by mapChecks.
 */
import type { ChatRow, ItemList, TableName } from '../../../../content/schema';
import { cleanGold } from '../mgrBag';
import type { AssetKind, CheckRun, ConfigCheck, Report } from './ConfigCheck';
import { faultsOf } from './conditionRules';
import { offeredOptions } from './lookups';
import { namedBy, OPTION_TYPES } from './optionTypes';
import { ASSET_COLUMNS, CONDITION_COLUMNS, REFERENCES } from './references';
import { widthOf } from './textChecks';

/** Where things are on the map; the parts of its data file that the tables speak of. */
export interface MapPlaces {
  pathPointDatas: Record<string, unknown>;
  /** name → number of the placement */
  npcDatas: Record<string, Record<string, unknown>>;
  buildingDatas: Record<string, Record<string, unknown>>;
  /**
   * Counts as being on the map, but is left out of the names that ask for a talk.
   */
  decorateDatas: Record<string, Record<string, unknown>>;
  decorateInteractive: Record<string, Record<string, unknown>>;
  areaDatas: Record<string, unknown>;
}

const CONDITION_TASK = 1;
const NIGHT_TASK = 2;
/**
 * Tied to the night task with the same taskProgress: both have to wait for the same message and
 * param.
 */
const DELAYED_TASK = 3;

/** Rules that keep the game from getting stuck on its own data. */
export const CONTENT_CHECKS: ConfigCheck[] = [
  { title: '引用的编号', run: checkReferences },
  {
    title: '资源路径',
    run: (run) => {
      for (const table of Object.keys(ASSET_COLUMNS) as TableName[]) {
        const columns = Object.entries(ASSET_COLUMNS[table] ?? {});
        run.each(table, (data, _report, row) => {
          for (const [column, kind] of columns) run.need((data as any)[column], kind as AssetKind, table, row, column);
        });
      }
    },
  },
  {
    title: '条件',
    run: (run) => {
      for (const [table, column] of CONDITION_COLUMNS)
        run.each(table, (data, report) => {
          const condition = (data as any)[column];
          // One row may yield several faults, so the full condition goes behind each of them.
          for (const fault of faultsOf(condition, (target, id) => run.has(target, id)))
            report(`${fault} (${condition})`, column);
        });
    },
  },
  { title: '价格', run: checkPrices },
  { title: '选项的效果', run: checkOptions },
  { title: '人物的对话入口', run: checkMeetings },
  { title: '晚上的电话', run: checkNightChats },
  { title: '主线任务能结束', run: checkMainTasks },
  { title: '手机聊天', run: checkPhone },
  { title: '任务链', run: checkChains },
  { title: '演出', run: checkScenes },
  { title: '偶遇', run: checkAccidents },
  { title: '代码里写到的条目', run: checkNamedRows },
];

function checkReferences(run: CheckRun): void {
  for (const { table, column, target, pick } of REFERENCES) {
    run.each(table, (row, report) => {
      // 0 and an empty text mean that nothing is referred to. An effect like 'mo+5;addItem:77'
      // names 77, which then has to exist in item_template_db.
      for (const id of pick(row)) if (id && !run.has(target, id)) report(`${target}中没有${id}`, column);
    });
  }
}

const BUYERS = ['supermarket_sell_db', 'beggar_sell_db'] as const;

/** whoever buys or sells in a shop; what is free elsewhere is meant so */
function checkPrices(run: CheckRun): void {
  run.each('supermarket_shop_db', ({ basePrice, priceFluctuationRange, discountRatio, itemIds }, report) => {
    // Written as a negation so that a missing price or NaN is caught as well as 0.
    if (!(basePrice > 0)) report('没有价格', 'basePrice');
    else {
      // The best day for the buyer decides: the lowest fluctuation, then the lowest discount in
      // tenths. The 10 keeps the full price when discountRatio is empty. A base of 10 with the
      // range [-1, 2] and the ratios [8, 9] makes 9 × 8 / 10 = 7.2. The range needs at least one
      // number, since Math.min of nothing is Infinity.
      const least = basePrice + Math.min(...priceFluctuationRange);
      checkResale(run, (least * Math.min(10, ...discountRatio)) / 10, itemIds, report, 'basePrice');
    }
  });
  // A stone is resold under its own id, so it counts as one unit of that item, bought at its
  // lowest price.
  run.each('stone_db', ({ id, originPrice }, report) =>
    checkResale(run, Math.min(...originPrice), [[id, 1]], report, 'originPrice'),
  );
  for (const buyer of BUYERS)
    run.each(buyer, ({ sellPrice }, report) => {
      if (!(sellPrice > 0)) report('没有价格，卖不掉', 'sellPrice');
    });
}

/** What brings more at a counter than it has cost makes rich without work, day after day. */
function checkResale(run: CheckRun, price: number, things: ItemList, report: Report, column: string): void {
  // The better of the two buyers counts, and one who doesn't list the item pays 0.
  const worthOf = (id: number) => Math.max(...BUYERS.map((buyer) => run.get(buyer, id)?.sellPrice ?? 0));
  const worth = things.reduce((sum, [itemId, units]) => sum + units * worthOf(itemId), 0);
  // Both sides go through cleanGold before they are compared, as 3 * 1.1 is 3.3000000000000003 in
  // floating point and would seem to bring more than a cost of 3.3. Equal amounts pass.
  const [cost, brings] = [price, worth].map(cleanGold);
  if (brings > cost) report(`${cost}块就能买到，却能卖${brings}块，转手就赚`, column);
}

function checkOptions(run: CheckRun): void {
  const offered = offeredOptions(run);
  run.each('fix_NPC_option_db', ({ id, name, type, param, needCoin, adEventId }, report) => {
    if (name && !offered.has(id)) report('没有人提供这个选项，要把它写进 offers', 'name');
    if (!Object.hasOwn(OPTION_TYPES, type)) report(`没有${type}这种效果`, 'type');
    for (const parameter of OPTION_TYPES[type] ?? []) {
      // For type 97, param [[5]] names story 5. Naming nothing needs a report of its own, as the
      // loop over the ids would stay silent.
      const ids = namedBy(parameter, param);
      if (!ids.length) report('缺少参数', 'param');
      for (const id of ids) if (!run.has(parameter.target, id)) report(`${parameter.target}中没有${id}`, 'param');
    }
    if (needCoin && adEventId) report('不能又要钱又看广告', 'adEventId');
  });
}

function checkMeetings(run: CheckRun): void {
  run.each('story_db', ({ textOptions }, report) => {
    if (textOptions.length > 6) report('最多六个选项', 'textOptions');
  });
  // Collected in a pass of its own, because the row with the fallback may come after other rows of
  // the same person.
  const fallbacks = new Set<string>();
  run.each('fix_NPC_option_condition_db', ({ npcTag, option, storyId, bMinimumGuarantee }, report) => {
    if (bMinimumGuarantee) fallbacks.add(npcTag);
    if (option.length && !storyId) report('有选项却没有对话，第一个选项会自己选中', 'storyId');
  });
  // Remembers who has been dealt with, so that a person with many rows and no fallback is reported
  // once.
  const talking = new Set<string>();
  run.each('fix_NPC_option_condition_db', ({ npcTag }, report) => {
    if (!fallbacks.has(npcTag) && !talking.has(npcTag)) report(`${npcTag}没有保底的对话`, 'bMinimumGuarantee');
    talking.add(npcTag);
  });
}

const eventOf = (chat: ChatRow, index: number) => chat.optionEvents[index]?.[0];

/** After a payment the chat goes on where the first option leads, and without money there must be a way too. */
function checkNightChats(run: CheckRun): void {
  run.each('chat_db', (chat, report) => {
    const { optionTitles, optionJumpIds, optionAdvId, repaymentNum } = chat;
    if (!optionTitles.length) return;
    const lists = [
      chat.textOptions,
      optionJumpIds,
      chat.optionEffects,
      chat.optionEvents,
      chat.optionConditions,
      chat.optionSoundIds,
      chat.optionLockTip,
      optionAdvId,
    ];
    if (lists.some((list) => list.length !== optionTitles.length)) report('选项的九个列表长度不一致', 'optionTitles');
    if (optionTitles.length > 3) report('最多三个选项', 'optionTitles');
    // Where optionEvents is too short this holds undefined, so a mismatch of the lists doesn't
    // break the steps below.
    const events = optionTitles.map((_, index) => eventOf(chat, index));
    if (events.includes('repayment')) {
      if (events[0] !== 'repayment') report('还款的选项要放在第一个', 'optionEvents');
      if (!repaymentNum) report('没有还款金额', 'repaymentNum');
    }
    // Goes through two situations, one with repayment hidden and one with noMoney hidden. Options
    // with an ad don't count, since there may be none to show. With both events and no ads, one
    // option is left each time; a repayment standing alone would be reported in the first round.
    for (const hidden of ['repayment', 'noMoney']) {
      const left = optionTitles.some((_, index) => events[index] !== hidden && !optionAdvId[index]);
      if (!left) report(`没有${hidden}和广告时，对话会卡住`, 'optionEvents');
    }
  });
}

function checkMainTasks(run: CheckRun): void {
  // The first night task of a taskProgress wins. They are gathered beforehand, as a delayed task
  // may stand before its night task in the table.
  const nights = new Map<number, number>();
  run.each('main_task_db', ({ type, taskProgress, baseTaskId }) => {
    if (type === NIGHT_TASK && !nights.has(taskProgress)) nights.set(taskProgress, baseTaskId);
  });
  run.each('main_task_db', (task, report) => {
    const base = run.get('base_task_db', task.baseTaskId);
    if (!base) return;
    if (task.type === DELAYED_TASK) {
      const night = run.get('base_task_db', nights.get(task.taskProgress) ?? 0);
      if (!night) report('这一步没有夜间任务', 'taskProgress');
      else if (night.exeMsg !== base.exeMsg || night.param !== base.param)
        report('推迟的任务和夜间任务要由同一次还款完成', 'baseTaskId');
    }
    if (task.type !== CONDITION_TASK) return;
    const heard = task.chatType === 1 ? 'MSG_FINISH_CHAT' : 'MSG_FINISH_STROY';
    // Three things must hold together: the message fits the kind of dialogue, the comparison is
    // EQUAL, and the value is reached. For a story the value is the story itself, for a chat it is
    // one that all ways lead to.
    const ends =
      base.exeMsg === heard &&
      base.symbol === 'EQUAL' &&
      (task.chatType === 1 ? passes(run, task.storyId, base.exeValue, new Set()) : base.exeValue === task.storyId);
    if (!ends) report('听完以后任务不会完成，电话会一直响', 'baseTaskId');
  });
  run.each('evil_eye_task_db', ({ baseTaskId, storyId }, report) => {
    const base = run.get('base_task_db', baseTaskId);
    if (base?.exeMsg !== 'MSG_FINISH_STROY' || base.symbol !== 'EQUAL' || base.exeValue !== storyId)
      report('听完以后任务不会完成，剧情会一直重复', 'baseTaskId');
  });
}

/** Whether a chat comes to the goal whatever the player answers. */
function passes(run: CheckRun, chatId: number, goal: number, above: Set<number>): boolean {
  // Tested before bOver, so the goal may itself be the last chat. From chat 1 with the jumps [2,
  // 3] and goal 3, way 3 succeeds, but way 2 ends first, so the whole is false.
  if (chatId === goal) return true;
  const chat = run.get('chat_db', chatId);
  // A chat that isn't there, an end, a lack of jumps and a circle all mean that this way misses
  // the goal. The look into above also ends the recursion.
  if (!chat || chat.bOver || !chat.optionJumpIds.length || above.has(chatId)) return false;
  // The copy holds only the way that led here. With one shared set, two answers that meet again in
  // a chat before the goal would look like a circle.
  const way = new Set(above).add(chatId);
  return chat.optionJumpIds.every((next) => passes(run, next, goal, way));
}

function checkPhone(run: CheckRun): void {
  // An id of 0 passes as no chat at all, while an id without a row is reported, since undefined
  // isn't true.
  const mustOpen = (id: number) => Boolean(id) && run.get('plot_chat_db', id)?.bFirst !== true;
  run.each('plot_npc_db', ({ id, chatPreDialogueId }, report) => {
    // The letter has to come from this person and not from a group: letter 4 with npcId 5 suits
    // person 5 but is reported for person 6.
    const letter = run.get('plot_chat_db', chatPreDialogueId);
    if (mustOpen(chatPreDialogueId)) report(`${chatPreDialogueId}不是一段对话的开头`, 'chatPreDialogueId');
    else if (letter && (letter.npcId !== id || letter.groupId))
      report(`${chatPreDialogueId}是别人写的`, 'chatPreDialogueId');
  });
  run.each('group_chat_db', ({ startChatId }, report) => {
    if (mustOpen(startChatId)) report(`${startChatId}不是一段对话的开头`, 'startChatId');
  });
  run.each('chat_db', ({ weChatChatId }, report) => {
    if (mustOpen(weChatChatId)) report(`${weChatChatId}不是一段对话的开头`, 'weChatChatId');
  });
  run.each('plot_chat_db', ({ id, mutexGroup }, report) => {
    if (!mutexGroup) report('没有互斥组编号', 'mutexGroup');
    // Chats on the circle are reported, not those that merely lead into it: in 2 → 3 → 2 both are,
    // but a chat 1 before them isn't.
    if (comesBack(run, id, id, new Set())) report('对话会绕圈', 'nextIds');
  });
}

function comesBack(run: CheckRun, id: number, start: number, seen: Set<number>): boolean {
  return (run.get('plot_chat_db', id)?.nextIds ?? []).some((next) => {
    if (next === start) return true;
    // Unlike the ways in passes, this set is shared by all branches: a chat already entered needs
    // no second look, and a circle that misses start ends here.
    if (seen.has(next)) return false;
    seen.add(next);
    return comesBack(run, next, start, seen);
  });
}

const SYMBOLS = 'NONE LESS LESSEQUAL GREATOR GREATOREQUAL EQUAL ACCUMULATE CONTINUE_ACCUMULATE DAY_CONTINUE'.split(' ');

/** letters that a line of the task bar holds before it shrinks */
const TASK_BAR_LINE = 8.4;
/** letters that a card in the list of tasks shows; whoever has to be visited stands beside them */
const TASK_CARD = 42;
const TASK_CARD_WITH_HEAD = 36;

function checkChains(run: CheckRun): void {
  const people = new Set<string>();
  run.each('plot_npc_db', ({ npcTag }) => npcTag && people.add(npcTag));
  run.each('plot_main_task_db', (step, report) => {
    const { baseTaskId, title, shortDesc, desc } = step;
    if (!baseTaskId) report('没有基础任务，这一步永远不会完成', 'baseTaskId');
    if (title && !shortDesc) report('任务栏里会是空的', 'shortDesc');
    if (title && !desc) report('任务卡片上会是空的', 'desc');
    // Placeholders are measured as two digits each, so '钓鱼 %c/%m' counts as '钓鱼 00/00'.
    if (widthOf(shortDesc.replace(/%[cm]/g, '00')) > TASK_BAR_LINE) report('任务栏里一行放不下', 'shortDesc');
    const bHead = people.has(step.executeTaskNpcTag) || people.has(step.finisTaskNpcTag);
    if (step.condition && title && !step.tip) report('要等的时候，任务栏里没有话', 'tip');
    if (widthOf(step.tip) > TASK_BAR_LINE) report('任务栏里一行放不下', 'tip');
    if (widthOf(desc) > (bHead ? TASK_CARD_WITH_HEAD : TASK_CARD)) report('任务卡片上两行放不下', 'desc');
  });
  run.each('task_trigger_condition_db', ({ type, Condition }, report) => {
    if (type === 2 && !Condition.includes('ISDIALOGEXIST==0')) report('提示会一个接一个地弹出来', 'Condition');
  });
  run.each('base_task_db', ({ exeMsg, symbol }, report) => {
    if (!SYMBOLS.includes(symbol)) report(`没有${symbol}这种比较`, 'symbol');
    // reported again at every load
    if (exeMsg === 'MSG_FINISH_MAIN_TASK' && symbol !== 'EQUAL') report('只能用EQUAL', 'symbol');
    // a day that is begun again doesn't report its beginning
    if (exeMsg === 'MSG_ALIVE_TO_DAYINDEX' && symbol === 'EQUAL') report('重启今日以后就完成不了了', 'symbol');
  });
}

/** What the skeleton of each person on the map can do. */
function animationsByTag(run: CheckRun): Map<string, Set<unknown>> {
  const known = new Map<string, Set<unknown>>();
  const learn = (tag: string, spineId: string) => {
    const spine = run.get('spine_db', spineId);
    // A person whose skeleton has no row stays out of the map. The callers compare with false, so
    // such a person counts as unknown and isn't reported. A column may hold one name or a list of
    // them, as flatMap takes both.
    if (spine)
      known.set(tag, new Set(Object.keys(spine).flatMap((key) => (key.startsWith('mov_') ? (spine as any)[key] : []))));
  };
  run.each('plot_npc_db', ({ npcTag, spineId }) => learn(npcTag, spineId));
  // Learned last, so it replaces whatever a row tagged role may have given.
  learn('role', 'zhujue');
  return known;
}

/**
 * Within a stage, one of these has to be the last command of its person.
 */
const WAITING = ['设置位置', '移动位置'];
/** These never leave their place. */
const STATIONARY = ['NPCHeiMao', 'NPCManagerWang', 'NPCMaoBuBa'];

function checkScenes(run: CheckRun): void {
  run.each('perform_script_db', ({ behaviors }, report) => {
    for (const stage of behaviors) {
      const commands = stage.flatMap((id) => run.get('perform_behavior_db', id) ?? []);
      commands.forEach(({ id, npcTag, cmdName }, index) => {
        // A bubble before a move is fine, one after it isn't; commands of other people don't
        // matter.
        const more = commands.slice(index + 1).some((later) => later.npcTag === npcTag);
        if (WAITING.includes(cmdName) && more) report(`${id}之后${npcTag}又有命令，这一幕不会结束`, 'behaviors');
      });
    }
  });
  const known = animationsByTag(run);
  run.each('perform_behavior_db', ({ npcTag, cmdName, cmdContent }, report) => {
    // A move names its destination first and two animations behind it: ['pier', 'fly', 'idle']
    // gives fly and idle. For commands not listed here no animation is checked.
    const animations = { 播放动作: cmdContent.slice(0, 1), 移动位置: cmdContent.slice(1, 3) }[cmdName as string] ?? [];
    for (const name of animations)
      if (known.get(npcTag)?.has(name) === false) report(`${npcTag}不会做动作${name}`, 'cmdContent');
    if (STATIONARY.includes(npcTag) && [...WAITING, '人物渐隐'].includes(cmdName))
      report(`${npcTag}不会离开原地`, 'cmdName');
    if (cmdName === '播放表情' && npcTag !== 'role') report('只有主角能换表情', 'npcTag');
  });
}

/** What a girl gives, does or shields from rain in a chance meeting. */
function checkAccidents(run: CheckRun): void {
  const known = animationsByTag(run);
  run.each('love_accident_sentence_db', ({ npcTag, effName, effContent: [first] }, report) => {
    const target = { 女生增益: 'buff_db', 女生送礼: 'item_template_db' }[effName as string] as TableName | undefined;
    if (target && !run.has(target, first)) report(`${target}中没有${first}`, 'effContent');
    if (effName === '女生动作' && known.get(npcTag)?.has(first) === false) report(`不会做动作${first}`, 'effContent');
  });
}

/** Rows that the code asks for by number. */
const NAMED_ROWS: [TableName, string][] = [
  ['item_template_db', '1 2 4 9 10 12 999 2008 5018 5019 5020 5021 2100 2101 2102'],
  ['item_template_db', '107 109 5006 5010 9023 9024 9509 9510 10002 9508 110 116 121 144 4100 6503 7521'],
  ['item_template_db', '9701 9702 9703 9704'],
  ['sound_db', '101 113 121 122 225 226 335 338 339 360'],
  ['role_skin_db', '1 2 3'],
  ['role_face_db', '1 2'],
  ['role_hair_db', '1 2 4'],
  ['emote_db', '1 9701 9702 9703 9704'],
  ['live_pos_db', '1 2'],
  ['time_version_db', '1'],
  ['weather_db', '1 12'],
  ['phone_app_db', '1 10'],
  ['story_db', '1'],
  ['chat_db', '1'],
  ['perform_script_db', '1'],
  ['normal_memory_db', '10'],
  ['life_stage_db', '1 2 3'],
  ['evil_eye_task_db', '1 3'],
  ['task_type_db', '1 2 3'],
  ['love_base_config_db', '1'],
];

function checkNamedRows(run: CheckRun): void {
  for (const [table, ids] of NAMED_ROWS)
    for (const id of ids.split(' ')) if (!run.has(table, id)) run.report(table, id, '代码里要用到这一条');

  // Both states form one key, so PERFECT health with another fullState isn't enough.
  const states = new Set<string>();
  run.each('state_animation_db', ({ healthState, fullState }) => states.add(`${healthState}/${fullState}`));
  if (!states.has('PERFECT/PERFECT')) run.report('state_animation_db', '', '没有PERFECT/PERFECT，主角走不动');

  const guides = new Set<number>();
  run.each('guide_db', ({ guideId }) => guides.add(guideId));
  for (const id of [101, 102, 103, 104, 105, 111, 112, 114])
    if (!guides.has(id)) run.report('guide_db', id, '没有这个新手引导');
  // The reverse of the checks above: here the presence of the row is reported.
  if (run.has('buff_db', 999)) run.report('buff_db', 999, '这个编号留给测试，表里不能有');
}

/** What the tables and the map say of each other. */
export function mapChecks(map: MapPlaces): ConfigCheck[] {
  const placed = namesOnMap(map);
  return [
    {
      title: '地图和表格',
      run: (run) => {
        run.each('path_point_db', ({ id }, report) => {
          if (!Object.hasOwn(map.pathPointDatas, id)) report('地图上没有这个路点', 'id');
        });
        run.each('map_area_db', ({ areaName }, report) => {
          if (!Object.hasOwn(map.areaDatas, areaName)) report(`地图上没有区域${areaName}`, 'areaName');
        });
        const areas = new Set<string>();
        run.each('map_area_db', ({ areaName }) => areas.add(areaName));
        for (const name in map.areaDatas) if (!areas.has(name)) run.report('map_area_db', name, '地图上的区域没有条目');

        // People from pedestrain_db may have a feedback row without a place on the map.
        const walkers = new Set<string>();
        run.each('pedestrain_db', ({ npcTag }) => walkers.add(npcTag));
        run.each('fix_NPC_feedback_db', ({ npcTag }, report) => {
          if (!placed.talking.has(npcTag) && !walkers.has(npcTag)) report(`地图上没有${npcTag}`, 'npcTag');
        });
        // role and names that start with DoorLight, numbered ones like DoorLight_4 included, need
        // no feedback row.
        for (const name of placed.talking)
          if (name !== 'role' && !name.startsWith('DoorLight') && !run.has('fix_NPC_feedback_db', name))
            run.report('fix_NPC_feedback_db', name, '没有条目，在地图上看不见');

        run.each('task_trigger_condition_db', ({ type, param1 }, report) => {
          // the tip on the screen walks there
          if (type === 1 && !Object.hasOwn(map.pathPointDatas, param1)) report(`没有叫${param1}的路点`, 'param1');
        });
        run.each('role_conversation_db', ({ npcName, conversationNpcName }, report) => {
          if (npcName && !placed.kinds.has(npcName)) report(`地图上没有${npcName}`, 'npcName');
          // of several things with one name only number 0 can be near
          if (conversationNpcName && !placed.first.has(conversationNpcName))
            report(`地图上没有0号${conversationNpcName}`, 'conversationNpcName');
        });
        for (const table of ['love_follow_sentence_db', 'love_accident_sentence_db', 'perform_behavior_db'] as const)
          run.each(table, ({ npcTag }, report) => {
            // the ferry has a part of its own
            if (!Object.hasOwn(map.npcDatas, npcTag) && npcTag !== 'Ferry')
              report(`${npcTag}不在地图上，不会开口`, 'npcTag');
          });
      },
    },
    {
      title: '地图上的编号',
      run: (run) => {
        const numbered: [string, TableName][] = [
          ['DoorLight', 'currency_loading_db'],
          ['FishingPosUpper', 'fishing_waters_db'],
          ['FishingPosMiddle', 'fishing_waters_db'],
          ['FishingPosDown', 'fishing_waters_db'],
          ['InteractiveTree1', 'tree_db'],
        ];
        // A name that buildingDatas lacks is no fault, as for…in over undefined runs zero times.
        for (const [name, table] of numbered)
          for (const id in map.buildingDatas[name])
            if (!run.has(table, id)) run.report(table, id, `地图上的${name}要用到这一条`);
      },
    },
  ];
}

/** Names under which things on the map ask for their talk, the plain names of all, and of those with a number 0. */
function namesOnMap(map: MapPlaces): { talking: Set<string>; kinds: Set<string>; first: Set<string> } {
  const talking = new Set<string>();
  // Number 0 talks under the plain name, the others carry their number: NPCBike with 2 becomes
  // NPCBike_2. Keys are texts, hence the comparison with '0'.
  for (const group of [map.npcDatas, map.buildingDatas, map.decorateInteractive])
    for (const name in group) for (const id in group[name]) talking.add(id === '0' ? name : `${name}_${id}`);
  const kinds = new Set<string>();
  const first = new Set<string>();
  for (const group of [map.npcDatas, map.buildingDatas, map.decorateInteractive, map.decorateDatas])
    for (const name in group) {
      kinds.add(name);
      if (Object.hasOwn(group[name], '0')) first.add(name);
    }
  return { talking, kinds, first };
}
