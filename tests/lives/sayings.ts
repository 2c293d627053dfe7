/*
 * Gathers the game's texts from its tables, together with the conditions under which somebody may
 * come to read or hear them. Conditions are carried as strings and not judged here. A list is
 * built anew at every call, but isOpen looks into the managers only when it is asked, so one list
 * can be asked again after the game has moved on. Talk goes through story(), which follows a
 * conversation row by row and hands the conditions on from answer to answer.
 */
import { cfg } from '../../src/cfg';
import { Condition } from '../../src/game/manager/Condition';
import { E_TASK_STATE, MAIN_TASK_TYPE, mgrTask } from '../../src/game/manager/mgrTask';
import { mgrPlot } from '../../src/game/manager/plot/mgrPlot';

/** Something that somebody says or writes, as soon as all of its conditions hold. */
export interface Saying {
  text: string;
  /**
   * holds '' where a table row names no condition
   */
  when: string[];
  /** false: it has been said, or its turn has not come */
  isOpen?: () => boolean;
}

/**
 * with this option type param[0][0] is the id of a story row, with the next one that of a black
 * screen's content
 */
const TELLS = 97;
const BLACK_SCREEN = 311;
/** chance is no excuse */
const surely = (condition = '') => condition.replace(/RANDOM\(\d+,\d+\)/g, '1');

/** what people offer to talk of, say when one comes, and mumble; letters, calls by day, events and goals */
export function allSayings(): Saying[] {
  return [...talks(), ...remarks(), ...letters(), ...calls(), ...events(), ...goals()];
}

function talks(): Saying[] {
  const greetings = Object.values(cfg.get_fix_NPC_option_condition_db_map()).flatMap(
    ({ Condition: when, storyId, againId = 0 }) => [...story(storyId, [when]), ...story(againId, [when])],
  );
  const offers = Object.values(cfg.get_fix_NPC_option_db_map()).flatMap(({ name, type, param, Condition: when }) => {
    if (!name) return [];
    // NaN where param is empty; it is used for the two types above only
    const first = Number(param[0]?.[0]);
    const thought = type === BLACK_SCREEN ? (cfg.get_black_screen_content_db(first)?.content ?? '') : '';
    return [{ text: name + thought, when: [when] }, ...(type === TELLS ? story(first, [when]) : [])];
  });
  return [...greetings, ...offers];
}

/** every line that a story can come to, with the answers that lead there */
function story(firstId: number, when: string[], known = new Set<number>()): Saying[] {
  // A story may lead back to itself; `known` ends that. All branches share it, so a row is listed
  // once per outer call, with the conditions of the path that reached it first. Answers are walked
  // before continueJumpId: a row to which both lead carries the answer's condition.
  const row = cfg.get_story_db(firstId);
  if (!row || known.has(firstId)) return [];
  known.add(firstId);
  const answers = row.textOptions.flatMap((text, i) => {
    // Conditions add up along the path: behind two answers a line carries the first condition and
    // those of both. The new array keeps neighbouring answers apart.
    const given = [...when, cfg.get_fix_NPC_option_db(row.optionEffects[i])?.Condition ?? ''];
    return [{ text, when: given }, ...story(row.optionJumpId[i], given, known)];
  });
  return [{ text: row.conversation + row.narrator, when }, ...answers, ...story(row.continueJumpId, when, known)];
}

const remarks = (): Saying[] =>
  Object.values(cfg.get_role_conversation_db_map()).map(({ content, condition }) => ({
    text: content,
    when: [condition],
  }));

function letters(): Saying[] {
  const rows = Object.values(cfg.get_plot_chat_db_map());
  return rows
    .filter(({ bFirst }) => bFirst)
    .flatMap(({ effectOptionId, mutexGroup, npcId, groupId }) => {
      // RANDOM(1,100)<=30 becomes 1<=30 here, so that a letter which depends on luck counts as one
      // that may come.
      const when = [surely(cfg.get_fix_NPC_option_db(effectOptionId)?.Condition)];
      const chat = () => (groupId ? mgrPlot.groupChatInfos[groupId] : mgrPlot.npcInfos[npcId]);
      // One letter of the group in the history closes the whole group, since all its rows share
      // this function.
      const isOpen = () =>
        !!chat()?.bUnlocked &&
        !chat().historyChat.some(({ chatId }) => cfg.get_plot_chat_db(chatId)?.mutexGroup === mutexGroup);
      return rows
        .filter((row) => row.mutexGroup === mutexGroup)
        .map(({ content, title }) => ({ text: title + content, when, isOpen }));
    });
}

function calls(): Saying[] {
  return Object.values(cfg.get_main_task_db_map()).flatMap(({ id, type, condition, storyId }) => {
    if (type !== MAIN_TASK_TYPE.CONDITION) return [];
    const lines = new Set([storyId]);
    // A Set that grows while it is iterated also hands out what was added, and nothing twice: this
    // one loop reaches every line of the call and ends even where lines lead back.
    for (const line of lines) for (const next of cfg.get_chat_db(line)?.optionJumpIds ?? []) lines.add(next);
    return [...lines].flatMap((line) => {
      const { talkName, conversation, textOptions } = cfg.get_chat_db(line)!;
      const isOpen = () => !mgrTask.isMainTaskFinished(id);
      return [`${talkName}：${conversation}`, ...textOptions].map((text) => ({ text, when: [condition], isOpen }));
    });
  });
}

const events = (): Saying[] =>
  Object.values(cfg.get_special_event_db_map()).flatMap(
    ({ condition, desc, option1, option1desc, option2, option2desc }) => ({
      text: desc + option1 + option1desc + option2 + option2desc,
      when: [surely(condition)],
    }),
  );

/**
 * `when` holds the goal's own condition, isOpen the failure of all goals before it: the third is
 * open while neither the first nor the second holds, the first goal at any time.
 */
const goals = (): Saying[] =>
  Object.values(cfg.get_life_target_db_map()).flatMap(({ title, condition, advices }, index, all) => {
    // the first that holds
    const isOpen = () => !all.slice(0, index).some((earlier) => Condition.tryAnalysisCondition(earlier.condition));
    const advice = advices.map(([text, , optionId = 0, when = '']) => ({
      text,
      when: [condition, when, cfg.get_fix_NPC_option_db(optionId)?.Condition ?? ''],
      isOpen,
    }));
    return [{ text: title, when: [condition], isOpen }, ...advice];
  });

/** Nobody has to read a letter, answer it, or end a side task within a day: all this may also be said much later. */
export const atLeisure = (): Saying[] => [
  ...Object.values(cfg.get_plot_chat_db_map()).map(({ content, title }) => ({ text: title + content, when: [] })),
  ...Object.values(cfg.get_plot_main_task_db_map())
    .filter(({ id }) => !mgrPlot.isMainLine(id))
    .flatMap(({ title, shortDesc, desc, tip, firstTaskReceiveTip, ...step }) => [
      { text: [title, shortDesc, desc, tip, firstTaskReceiveTip].join(' '), when: [] },
      ...[step.firstReceiveStoryId, step.executeTaskStoryId, step.finisTaskStoryId].flatMap((id) => story(id, [])),
    ]),
];

/** tasks under way, which nobody may take away again */
export const steps = (): Saying[] =>
  Object.values(cfg.get_plot_main_task_db_map()).flatMap((step) => {
    const { id, desc, executeTaskStoryId, finisTaskStoryId } = step;
    // asked anew each time, so a line closes as soon as its task is finished
    const isOpen = () => mgrPlot.getTaskState(id) === E_TASK_STATE.Executing;
    return [{ text: desc, when: [] }, ...story(executeTaskStoryId, []), ...story(finisTaskStoryId, [])].map((one) => ({
      ...one,
      isOpen,
    }));
  });
