/*
 * Holds the checks of single tables as a list of titles, each with a function that gets the
 * current `CheckRun`. Such a function walks a table with `run.each`, looks ids up with `run.has`
 * or `run.get`, and hands each problem to `report` together with the column it belongs to. Short
 * checks stand in the list itself; longer ones are functions further down, which can be named here
 * because they are hoisted. Conditions go through `checkCondition`, apart from those of the
 * triggers, which also pass on the error text. Indexes over whole tables are built before the rows
 * that need them are walked.
 */
import type { PlotChatRow, StoneRow } from '../../../../content/schema';
import type { CheckRun, ConfigCheck, Report } from './ConfigCheck';
import { chainHeads, feedbackByTag, stonePrices } from './lookups';
import { PERFORM_COMMANDS } from './performCommands';

/** The checks of the data tables, in the order in which they run. Their texts are read by those who write the tables. */
export const TABLE_CHECKS: ConfigCheck[] = [
  {
    title: '检查 [1主线任务表_main_task_db.xlsx]',
    run: (run) =>
      run.each('main_task_db', ({ id, storyId, chatType, baseTaskId, condition }, report) => {
        // `chatType` decides where `storyId` is looked up: 1 means `chat_db`, 2 means `story_db`.
        // With another type, or with a `storyId` of 0, nothing is looked up.
        if (storyId && chatType === 1 && !run.has('chat_db', storyId))
          report(`${id}:没有找到畅聊id:${storyId}`, 'storyId');
        if (storyId && chatType === 2 && !run.has('story_db', storyId))
          report(`${id}:没有找到剧情id:${storyId}`, 'storyId');
        if (baseTaskId && !run.has('base_task_db', baseTaskId))
          report(`${id}:没有找到基础任务id:${baseTaskId}`, 'baseTaskId');
        // The column is given because this table writes it with a small letter, while
        // `checkCondition` assumes `Condition`.
        checkCondition(run, id, condition, report, 'condition');
      }),
  },
  { title: '检查 [沙盒任务触发配置表检查]', run: checkTriggers },
  { title: '检查 [检查所有的微信聊天任务是否可以完成]', run: checkPhoneChats },
  {
    title: '检查 [检查综合超市的所有物品是否存在]',
    run: (run) =>
      run.each('supermarket_shop_db', ({ id, name, itemIds }, report) => {
        // Each entry is a list that begins with the item id; the rest of it isn't looked at here.
        for (const [itemId] of itemIds)
          if (!run.has('item_template_db', itemId)) report(`百货超市: ${name}:${id} 不存在物品: ${itemId}`, 'itemIds');
      }),
  },
  {
    title: '检查 [检查所有选项[基础任务/剧情支线]是否有与之对应得配置]',
    run: (run) =>
      run.each('fix_NPC_option_db', ({ id, type, param, Condition }, report) => {
        // Stands before the return below, so that the conditions of options of other types are
        // tried as well.
        checkCondition(run, id, Condition, report);
        if (type !== 139) return;
        // For this type the first list in `param` holds story ids, which may be text: "205" is
        // looked up as 205. Without a first list there is nothing to check.
        for (const text of param[0] ?? []) {
          const storyId = Number.parseInt(String(text), 10);
          if (!run.has('story_db', storyId)) report(`npc选项表:不存在storyId ${id}:${storyId}`, 'param');
        }
      }),
  },
  {
    title: '检查 [检查base_task_db]',
    run: (run) =>
      run.each('base_task_db', ({ id, exeMsg, param }, report) => {
        if (exeMsg !== 'MSG_SLELECT_OPTION') return;
        // For this message `param` is the id of an option, written as text. The option has to
        // exist, and its condition is tried too, with the option's id in the message instead of
        // the task's.
        const optionId = Number.parseInt(param, 10);
        const option = run.get('fix_NPC_option_db', optionId);
        if (option) checkCondition(run, optionId, option.Condition, report);
        else report(`error: base taskId: ${id}: 选项id:${optionId}不存在`, 'param');
      }),
  },
  {
    title: '检查 [2剧情对话表_story_db.xlsx]',
    run: (run) =>
      run.each('story_db', (story, report, row) => {
        const { id, iconHead, textOptions, textOptionTitles, optionJumpId, bOver } = story;
        run.picture(iconHead, 'story_db', row, 'iconHead');
        // Applies to finished stories too, unlike the comparison of all three lists below.
        if (textOptions.length !== textOptionTitles.length)
          report(`剧情story_db: ${id} 长标题和短标题不对应!`, 'textOptionTitles');
        // A cell with nothing but spaces counts as filled, so it passes as truthy and only `trim`
        // shows that it is empty.
        if (iconHead && !iconHead.trim()) report(`剧情story_db: ${id} iconHead中配置了空格符号!`, 'iconHead');
        // Equal lengths collapse into one member of the set. Lengths of 2, 2 and 1 leave {2, 1},
        // whose size of 2 is reported. A story marked `bOver` is let off, since it needs no jumps.
        const lengths = new Set([textOptions.length, textOptionTitles.length, optionJumpId.length]);
        if (!bOver && lengths.size > 1)
          report(`剧情story_db: ${id} optionJumpId textOptionTitles textOptions 长度不一致!`, 'optionJumpId');
      }),
  },
  {
    title: '检查 [检查所有的支线任务是否正常!]',
    run: (run) =>
      run.each('plot_main_task_db', (task, report) => {
        const { id, taskLine, baseTaskId } = task;
        if (!run.has('task_line_db', taskLine)) report(`${id} 的任务线:${taskLine} 不存在!`, 'taskLine');
        if (baseTaskId && !run.has('base_task_db', baseTaskId))
          report(`${id} 的基础任务:${baseTaskId} 不存在!`, 'baseTaskId');
        // A 0 in one of these columns means that the task has no story at that point, so only
        // filled ones are looked up.
        for (const column of ['firstReceiveStoryId', 'executeTaskStoryId', 'finisTaskStoryId'] as const)
          if (task[column] && !run.has('story_db', task[column]))
            report(`${id} 剧情id:${task[column]} 不存在!`, column);
      }),
  },
  {
    title: '检查 [检查任务线表!]',
    run: (run) =>
      run.each('task_line_db', ({ id, taskType }, report) => {
        if (!run.has('task_type_db', taskType)) report(`${id} 的任务类型:${taskType} 不存在!`, 'taskType');
      }),
  },
  {
    title: '检查 [J_剧情]/2聊天对话表_chat_db.xlsx',
    run: (run) =>
      run.each('chat_db', ({ id, leftHeadIcon, rightHeadIcon, bOver, optionJumpIds }, report) => {
        if (!leftHeadIcon) report(`${id} leftHeadIcon 为空`, 'leftHeadIcon');
        if (!rightHeadIcon) report(`${id} rightHeadIcon 为空`, 'rightHeadIcon');
        // A line has to lead on to another or be marked as the end; otherwise the talk would stop
        // without either.
        if (!bOver && !optionJumpIds.length) report(`${id} 畅聊对话未标记为结束且没有配置下一句`, 'optionJumpIds');
      }),
  },
  {
    title: '检查 剧情NPC表_plot_npc_db.xlsx',
    run: (run) =>
      run.each('plot_npc_db', ({ id, icon }, report) => {
        if (!icon) report(`${id} icon 为空`, 'icon');
      }),
  },
  {
    title: '检查 [剧情2.0/聊天对话表]',
    run: (run) =>
      run.each('plot_chat_db', ({ id, picture, npcId }, report, row) => {
        run.picture(picture, 'plot_chat_db', row, 'picture');
        // Message 1 is exempt, as it is in `checkPhoneChats`. A message without an `npcId` is
        // passed over here and dealt with there.
        if (id !== 1 && npcId && !run.has('plot_npc_db', npcId)) report(`${id}: npcId:${npcId} 错误!`, 'npcId');
      }),
  },
  {
    title: '检查 [中奖次数概率表_lottery_chance_db]',
    run: (run) =>
      run.each('lottery_chance_db', ({ id, weight }, report) => {
        if (weight.length !== 8) report(`${id} weight长度不等于8`, 'weight');
      }),
  },
  {
    title: '检查 [1主线任务表_main_task_db]',
    run: (run) => {
      // Remembers the base tasks met so far, in table order. With 5, 7 and 5 the third row is
      // reported and the first is not, so the message names the later of the two.
      const used = new Set<number>();
      run.each('main_task_db', ({ id, baseTaskId }, report) => {
        if (used.has(baseTaskId)) report(`${id} 和${baseTaskId} baseTaskId不能出现与其他任务相同的!!!`, 'baseTaskId');
        used.add(baseTaskId);
      });
    },
  },
  {
    title: '检查 [中奖金额表_lottery2_win_amount_db]',
    run: (run) =>
      run.each('lottery2_win_amount_db', (row, report) => {
        for (const column of ['winCountWeights', 'notWinCountWeights'] as const)
          if (row[column].length !== 7) report(`${row.id} ${column}长度不等于7`, column);
      }),
  },
  {
    title: '检查: 任务表中的路点,路点id是否正确',
    run: (run) => {
      // Built once for the whole table; the two tag columns below are looked up in it and not by
      // row id.
      const feedback = feedbackByTag(run);
      run.each('plot_main_task_db', (task, report) => {
        // Lets both loops share one wording; the column name is used for the value, the text and
        // the place of the report.
        const missing = (column: keyof typeof task) =>
          report(`任务id:${task.id} ${column}: ${task[column]} 不存在`, column);
        for (const column of ['finishTaskPathPoint', 'receiveTaskPathPointId'] as const)
          if (task[column] && !run.has('path_point_db', task[column])) missing(column);
        for (const column of ['finisTaskNpcTag', 'executeTaskNpcTag'] as const)
          if (task[column] && !feedback.has(task[column])) missing(column);
      });
    },
  },
  {
    title: '检查: 部分配置表的spineid是否存在!',
    run: (run) =>
      run.each('pedestrain_db', ({ spineId }, report) => {
        if (!run.has('spine_db', spineId)) report(`路上行人表: spineId: ${spineId} 不存在!`, 'spineId');
      }),
  },
  {
    title: '检查: 部分配置表路点配置是否正常!',
    run: (run) =>
      run.each('pedestrain_db', ({ pathPoints }, report) => {
        for (const point of pathPoints)
          if (!run.has('path_point_db', point)) report(`路上行人表: pathPoints: ${point} 不存在!`, 'pathPoints');
      }),
  },
  {
    title: '检查物品表',
    run: (run) =>
      run.each('item_template_db', ({ id, useTypes, desc }, report) => {
        // Only items with 0 among their `useTypes` need a description here; the check at the end
        // of the list asks it of the others too, apart from stones.
        if (useTypes.includes(0) && !desc) report(`id:${id}没有配置desc`, 'desc');
      }),
  },
  { title: '检查吵架表', run: checkQuarrels },
  {
    title: '检查掉落表',
    run: (run) =>
      run.each('drop_db', (drop, report, row) => {
        // The columns are numbered, from `dropItem0` to `dropItem99`. Gaps are allowed: an absent
        // or empty cell is skipped and the count goes on. A column numbered 100 or higher would
        // need a larger bound.
        for (let k = 0; k < 100; k++) {
          const cell = drop[`dropItem${k}`];
          if (!cell?.length) continue;
          const item = run.get('item_template_db', cell[0]);
          // The icon belongs to the item, but the picture is charged to this row and cell, so a
          // problem shows up at the drop that leads to it.
          if (item) run.picture(item.icon, 'drop_db', row, `dropItem${k}`);
          else report(`id:${drop.id}dropItem${k} ${cell[0]}不存在`, `dropItem${k}`);
        }
      }),
  },
  { title: '检查集装箱盲盒表', run: checkContainers },
  { title: '检查石头表', run: checkStones },
  {
    title: '检查石头价格表',
    run: (run) =>
      run.each('stone_price_db', (price, report) => {
        const { id, stoneId, materialId } = price;
        if (!run.has('stone_db', stoneId)) report(`id:${id}不存在石头id:${stoneId}`, 'stoneId');
        if (!run.has('stone_material_db', materialId)) report(`id:${id}不存在材质id:${materialId}`, 'materialId');
        // A price is a range and needs exactly two values; which of them is larger isn't compared.
        for (const column of ['price1', 'price2'] as const)
          if (price[column].length !== 2) report(`id:${id}石头价格${column}未配置为区间`, column);
      }),
  },
  {
    title: '检查石头材质表',
    run: (run) =>
      run.each('stone_material_db', ({ id, material }, _report, row) => {
        // Rows with an id of 0 are left out. `run.picture` is told the table, row and column
        // itself, so `report` isn't used.
        if (id) run.picture(material, 'stone_material_db', row, 'material');
      }),
  },
  {
    title: '检查恋爱人物表',
    run: (run) =>
      run.each('love_npc_db', ({ id, paintingSmall, paintingBig }, report, row) => {
        // The row's own id is at the same time the id of a row in `plot_npc_db`; there is no
        // separate column for it.
        if (!run.has('plot_npc_db', id)) report(`id:${id}不存在npcId`, 'id');
        run.picture(paintingSmall, 'love_npc_db', row, 'paintingSmall');
        run.picture(paintingBig, 'love_npc_db', row, 'paintingBig');
      }),
  },
  {
    title: '检查恋爱人物阶段表',
    run: (run) =>
      run.each('love_npc_stage_db', ({ id, npcId, titleIcon }, report, row) => {
        run.picture(titleIcon, 'love_npc_stage_db', row, 'titleIcon');
        if (!run.has('love_npc_db', npcId)) report(`id:${id}不存在npcId`, 'npcId');
      }),
  },
  {
    title: '检查恋爱回忆表',
    run: (run) =>
      run.each('love_memory_db', ({ id, npcId }, report) => {
        if (!run.has('love_npc_db', npcId)) report(`id:${id}不存在npcId`, 'npcId');
      }),
  },
  {
    title: '检查1固定NPC反馈表_fix_NPC_feedback_db',
    run: (run) =>
      run.each('fix_NPC_feedback_db', ({ npcTag, loadingPosId, Condition }, report) => {
        if (loadingPosId && !run.has('currency_loading_db', loadingPosId))
          report(`id:${npcTag}不存在loadingPosId:${loadingPosId}`, 'loadingPosId');
        // Rows of this table are known by their tag, so the tag takes the place of the id in the
        // message.
        checkCondition(run, npcTag, Condition, report);
      }),
  },
  {
    title: '检查2固定NPC选项表_fix_NPC_option_db',
    run: (run) =>
      run.each('fix_NPC_option_db', ({ id, Condition }, report) => checkCondition(run, id, Condition, report)),
  },
  {
    title: '检查3固定NPC选项条件表_fix_NPC_option_condition_db',
    run: (run) =>
      run.each('fix_NPC_option_condition_db', ({ id, npcTag, option, Condition }, report) => {
        if (!run.has('fix_NPC_feedback_db', npcTag)) report(`id:${id}不存在npcTag:${npcTag}`, 'npcTag');
        for (const optionId of option)
          if (!run.has('fix_NPC_option_db', optionId)) report(`id:${id}不存在optionId:${optionId}`, 'option');
        checkCondition(run, id, Condition, report);
      }),
  },
  {
    title: '检查捉迷藏位置表',
    run: (run) =>
      run.each('hide_and_seek_pos_db', ({ id, pathPoint }, report) => {
        if (!run.has('path_point_db', pathPoint)) report(`id:${id} 不存在路点${pathPoint} `, 'pathPoint');
      }),
  },
  {
    title: '检查人生阶段表',
    run: (run) =>
      run.each('life_stage_db', ({ id, baseTaskIds, memoryId, evilEyeEffId }, report) => {
        // Two tasks are the most a stage may have. The tasks beyond that are still looked up
        // below, so one row can give several reports.
        if (baseTaskIds.length > 2) report(`id:${id} 任务数量超过2个`, 'baseTaskIds');
        for (const taskId of baseTaskIds)
          if (!run.has('base_task_db', taskId)) report(`id:${id} 不存在基础任务id:${taskId}`, 'baseTaskIds');
        if (!run.has('normal_memory_db', memoryId)) report(`id:${id} 不存在回忆id:${memoryId}`, 'memoryId');
        if (!run.has('evil_eye_strengthen_eff_db', evilEyeEffId))
          report(`id:${id} 不存在恶魔效果id:${evilEyeEffId}`, 'evilEyeEffId');
      }),
  },
  { title: '检查剧本行为表', run: checkPerformances },
  {
    title: '检查总物品表',
    run: (run) =>
      run.each('item_template_db', ({ id, icon, desc }, report, row) => {
        run.picture(icon, 'item_template_db', row, 'icon');
        if (!icon) report(`id:${id}未配置icon`, 'icon');
        // the game adds every stone to its items, without a description
        if (!desc && !run.has('stone_db', id)) report(`id:${id}未配置物品描述`, 'desc');
      }),
  },
];

/**
 * Tries a condition and reports it when `tryCondition` gives back an error. The message shows the
 * condition as written, not the error itself. `id` is only for the text, so it may be a tag or the
 * id of a row in another table.
 */
function checkCondition(
  run: CheckRun,
  id: string | number,
  condition: string,
  report: Report,
  column = 'Condition',
): void {
  if (run.tryCondition(condition)) report(`${id}:条件分析错误:${condition}`, column);
}

/**
 * Checks that each trigger belongs to the first task of a chain, then its base tasks, its
 * condition and, for type 1, its parameters. Messages begin with the head of the chain, not with
 * the row's own id.
 */
function checkTriggers(run: CheckRun): void {
  const heads = chainHeads(run);
  const feedback = feedbackByTag(run);
  run.each('task_trigger_condition_db', ({ id, baseTaskIds, Condition, type, param1, param2 }, report) => {
    // An id without a head gets the word 无, which equals no id, so the row is reported by the next
    // line as well.
    const head = heads.get(id) ?? '无';
    if (head !== id) report(`${head}: 不是起始任务id!`, 'id');
    for (const taskId of baseTaskIds)
      if (!run.has('base_task_db', taskId)) report(`${head}: ${taskId} 基础任务id不存在!`, 'baseTaskIds');
    const error = run.tryCondition(Condition);
    // Two reports for one fault: the first says which chain it is in, the second passes on what
    // went wrong.
    if (error) {
      report(`${head}: 条件异常`, 'Condition');
      report(error, 'Condition');
    }
    // Only type 1 uses `param1` as the tag of an NPC and `param2` as a distance. `parseInt` asks
    // just for a number at the start: "30" and "30m" pass, "m30" is reported.
    if (type !== 1) return;
    if (!feedback.has(param1)) report(`${head}: ${param1} npc反馈表不存在tag!`, 'param1');
    if (Number.isNaN(Number.parseInt(param2, 10))) report(`${head}: ${param2} 距离参数错误!`, 'param2');
  });
}

/**
 * Makes sure that tasks which wait for a phone message can be finished. The first pass has to go
 * through the whole table before the last one asks `choices`, because a message may be offered by
 * a row that stands after it. The pass between them walks each conversation from its first
 * message.
 */
function checkPhoneChats(run: CheckRun): void {
  /** message → the one after which it is one of several choices */
  const choices = new Map<number, number>();
  run.each('plot_chat_db', (chat, report) => {
    // Message 10 with `nextIds` [11, 12] gives 11 → 10 and 12 → 10. A single follower is no choice
    // and isn't noted. If several messages offer the same one, the last of them is kept.
    if (chat.nextIds.length > 1) for (const id of chat.nextIds) choices.set(id, chat.id);
    if (!chat.bPlayer && !chat.npcId && !chat.passerbyId && chat.id !== 1)
      report(`id: ${chat.id} 非自己说的话未配置npcId`, 'npcId');
  });

  run.each('plot_chat_db', (chat) => {
    // Each beginning sets the group that its whole conversation has to keep, and gets a fresh set
    // for its own walk.
    if (chat.bFirst) walkChat(run, chat, chat.mutexGroup, new Set());
  });

  run.each('base_task_db', ({ exeMsg, param, exeValue }, report) => {
    if (exeMsg !== 'MSG_CHAT_WITH_PLOT_NPC') return;
    // For this message `param` is the NPC as text and `exeValue` the id of the chat message the
    // task waits for.
    const npcId = Number.parseInt(param, 10);
    const chat = run.get('plot_chat_db', exeValue);
    if (!chat) {
      report(`没有找到任务对应的聊天id: ${npcId} != ${exeValue}`, 'exeValue');
      return;
    }
    if (chat.npcId !== npcId) report(`聊天npc不正确: ${npcId} != ${chat.npcId}`, 'param');
    // If a task waits for message 11 and the player may pick 12 instead, the task could stay open,
    // so such a message is reported along with the one that offers it.
    if (choices.has(exeValue)) report(`聊天id可以选择: ${exeValue}<==${choices.get(exeValue)}`, 'exeValue');
  });
}

/** `above` holds the messages on the way here, so that a circle comes to an end. */
function walkChat(run: CheckRun, chat: PlotChatRow, group: number, above: Set<number>): void {
  // A message of another group is reported and the walk ends there; what follows it isn't visited
  // on this way. `run.report` is used because the message is usually not the row being walked by
  // `run.each`.
  if (chat.mutexGroup !== group) {
    run.report(
      'plot_chat_db',
      chat.id,
      `同一段对话出现了不用的互斥组mutexGroup: ${group},${chat.mutexGroup}`,
      'mutexGroup',
    );
    return;
  }
  above.add(chat.id);
  for (const id of chat.nextIds) {
    const next = run.get('plot_chat_db', id);
    // An id without a row is passed over in silence; `nextIds` is listed for that in
    // references.ts. An id that is already above closes a circle and isn't entered again.
    if (next && !above.has(id)) walkChat(run, next, group, above);
  }
  // Taken out on the way back, so the set holds one path and not all that was seen. A message
  // reached by two branches is walked on both.
  above.delete(chat.id);
}

/**
 * Follows each quarrel to its questions and on to their options. All problems are reported at
 * `questionIds` of the quarrel, even those of an option two tables away. A missing question is
 * reported once and has no options to go through.
 */
function checkQuarrels(run: CheckRun): void {
  run.each('quarrel_db', ({ questionIds }, report) => {
    for (const questionId of questionIds) {
      const question = run.get('quarrel_question_db', questionId);
      if (!question) report(`问题id:${questionId}不存在`, 'questionIds');
      for (const optionId of question?.optionIds ?? []) {
        const option = run.get('quarrel_option_db', optionId);
        if (!option) report(`选项id:${optionId}不存在`, 'questionIds');
        else if (!option.optionRivalSay || !option.optionSay || !option.optionTitle || !option.type)
          report(`选项id:${optionId}数据不完整`, 'questionIds');
      }
    }
  });
}

function checkContainers(run: CheckRun): void {
  run.each('container_blind_box_db', (box, report, row) => {
    run.picture(box.boxOpenIcon, 'container_blind_box_db', row, 'boxOpenIcon');
    run.picture(box.boxCloseIcon, 'container_blind_box_db', row, 'boxCloseIcon');
    // Each entry has to be a pair whose first value is at most 4: [4, 10] passes, [5, 10] is
    // reported. The two tests are independent, so one entry can fail both.
    for (const column of ['allNumWeight', 'rareNumWeight'] as const) {
      for (const pair of box[column]) {
        if (pair.length !== 2) report(`id:${box.id}${column}配置长度错误!`, column);
        if (pair[0] > 4) report(`id:${box.id}${column}中存在大于4的`, column);
      }
    }
    for (const [itemId, weight] of box.itemWeight) {
      // A 0 in either place is reported first, and the item is looked up only when both are
      // filled.
      if (!itemId || !weight) report(`id:${box.id}itemWeight没有权重或者itemId为0`, 'itemWeight');
      else if (!run.has('item_template_db', itemId)) report(`id:${box.id}不存在物品id${itemId}`, 'itemWeight');
    }
  });
}

/**
 * Checks pictures, price range and materials of each stone. A material has to exist and also have
 * a price for this very stone, so the prices are indexed by both ids together.
 */
function checkStones(run: CheckRun): void {
  const prices = stonePrices(run);
  const pictures: (keyof StoneRow)[] = [
    'icon',
    'sectionIcon1',
    'sectionMask1',
    'sectionIcon2',
    'sectionMask2',
    'defaultMaterial',
  ];
  run.each('stone_db', (stone, report, row) => {
    const { id, originPrice } = stone;
    for (const column of pictures) run.picture(String(stone[column]), 'stone_db', row, column);
    // The length comes first, so that the test for 0 only sees a list with two values.
    if (originPrice.length !== 2) report(`id:${id}价格配置错误`, 'originPrice');
    else if (!originPrice[0] || !originPrice[1]) report(`id:${id}价格配置存在0`, 'originPrice');
    for (const column of ['knifeMaterial1', 'knifeMaterial2', 'knifeMaterial3'] as const) {
      for (const [materialId] of stone[column]) {
        if (!run.has('stone_material_db', materialId)) report(`id:${id}${column}中不存在材质id:${materialId}`, column);
        // The key joins stone and material: stone 3 with material 12 asks for "3_12". It has to
        // match the form in which `stonePrices` writes its keys, or each material would seem to
        // have no price.
        if (!prices.has(`${id}_${materialId}`)) report(`id:${id}${column}中不存在价格配置id:${materialId}`, column);
      }
    }
  });
}

/**
 * Compares each behaviour with the entry of its command in `PERFORM_COMMANDS`, which says how many
 * values it takes and what they mean. An unknown command ends the check of the row, as there is
 * nothing to measure it by.
 */
function checkPerformances(run: CheckRun): void {
  run.each('perform_behavior_db', ({ id, cmdName, cmdContent }, report) => {
    // `hasOwn` keeps a name such as "toString" from finding what plain objects inherit and passing
    // for a command.
    const command = Object.hasOwn(PERFORM_COMMANDS, cmdName) ? PERFORM_COMMANDS[cmdName] : undefined;
    if (!command) {
      report(`id:${id}不存在指令:${cmdName}`, 'cmdName');
      return;
    }
    // Commands without `lengths` take any number of values.
    if (command.lengths && !command.lengths.includes(cmdContent.length))
      report(`id:${id}cmdContent数据错误`, 'cmdContent');
    const [first, second] = cmdContent;
    if (command.atPoint && !run.has('path_point_db', first))
      report(`id:${id} cmdContent[0] 不存在路点${first}`, 'cmdContent');
    if (command.item) {
      const itemId = Number.parseInt(second, 10);
      // Turning the number back into text catches what `parseInt` lets through: "12a" and "012"
      // both become 12, and "12" differs from either.
      if (String(itemId) !== second) report(`id:${id}物品id错误:${second}`, 'cmdContent');
      if (!run.has('item_template_db', itemId)) report(`id:${id}物品id不存在`, 'cmdContent');
    }
  });
}
