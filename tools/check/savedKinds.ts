import { puzzles } from '../../src/game/boards/chessPuzzles';

/** What saved games remember by number: how it is known again, and what its author does when it has got another one. */

export type Row = Record<string, any>;
export type Rows = Record<string, Record<string, Row>>;

/** a text that stands under another number now */
interface Moved {
  was: number;
  is: number;
  /** the next number that nothing has ever had */
  free: number;
  row: Row;
  tables: Rows;
}

interface Kind {
  /** by these words a row is known again */
  words: (row: Row, tables: Rows) => unknown;
  /** What is new besides new words, too, is another thing, and not only better said. */
  more?: (row: Row, tables: Rows) => unknown;
  /** The number of the whole that it belongs to, which is another one where none of at least so many texts is left. */
  whole?: { of: (row: Row, tables: Rows) => number; least: number };
  /** whether somebody else says the same there */
  isOthers?: (was: number, is: number, row: Row) => boolean;
  remedy?: (moved: Moved) => string;
  /** how an author writes a number that nothing has ever had, instead of this one */
  another?: (id: number, isTaken: (id: number) => boolean) => string | number;
}

/** the first of so many free numbers in a row */
function roomFrom(id: number, size: number, isTaken: (id: number) => boolean): number {
  const isFree = Array.from({ length: size }, (_, index) => id + index).every((one) => !isTaken(one));
  return isFree ? id : roomFrom(id + size, size, isTaken);
}

const named: Kind = { words: ({ name }) => name };
/** letters of what nobody else writes */
const UNMISTAKABLE = 10;
const AT_THE_END = () => '新加的放到最后';

/** as content/talks/heard.ts counts them */
const isHeard = (id: number) => id > 20000 && id < 30000;
const talkOf = (id: number) => Math.floor((id - 20001) / 60);
const numberIn = (id: number) => id - 20000 - talkOf(id) * 60;
/** steps of tasks are told by themselves */
const isStep = ({ id }: Row, { plot_main_task_db: steps }: Rows) => steps?.[id - 3000]?.baseTaskId === id;

/** what is said first, what is given, or which scene follows */
function firstOf({ exeMsg, exeValue, param }: Row, { story_db, fix_NPC_option_db }: Rows): unknown {
  const { conversation, narrator } = story_db?.[exeValue] ?? {};
  if (exeMsg === 'MSG_FINISH_STROY') return [conversation, narrator];
  return fix_NPC_option_db?.[param]?.param ?? exeValue;
}

/** a chain is called by its first step */
function chainOf({ id }: Row, tables: Rows, after: number[] = []): number {
  const before = Object.values(tables.plot_main_task_db).find(({ nextId }) => nextId === id);
  return before && !after.includes(before.id) ? chainOf(before, tables, [...after, id]) : id;
}

/** as content/phone/Letter.ts counts talks */
const letterNamed = (id: number) => (id > 10000 && id < 20000 ? `talk(${(id - 10000) / 100}, …)` : `id: ${id}`);

export const KINDS: Record<string, Kind> = {
  base_task_db: {
    words: (row, tables) => (isStep(row, tables) ? undefined : row.desc),
    more: (row, tables) => (isHeard(row.id) ? firstOf(row, tables) : undefined),
    isOthers: (was, is) => isHeard(was) && talkOf(was) !== talkOf(is),
    remedy: ({ was }) => (isHeard(was) ? `把它的号改回 ${numberIn(was)}` : '新加的用一个没用过的号'),
    another: (id, isTaken) => numberIn(roomFrom(id - numberIn(id) + 1, 1, isTaken)),
  },
  plot_main_task_db: {
    words: ({ title, shortDesc, desc }) => [title, shortDesc, desc],
    // whom one goes to, and for what
    more: ({ baseTaskId, executeTaskNpcTag, finisTaskNpcTag }, { base_task_db }) => [
      executeTaskNpcTag,
      finisTaskNpcTag,
      base_task_db?.[baseTaskId]?.exeMsg,
    ],
    whole: { of: chainOf, least: 2 },
    remedy: ({ was, is, free, row, tables }) => {
      const chain = chainOf(row, tables);
      if (chain === is) return `把这条任务的 id 改回 ${was}`;
      if (chain === was) return '任务从第一步认起，它前面不能再加。新加的放到后面，或者另起一条任务';
      return `给它写上 number: ${was}，或者给新加的一步写上 number: ${free}`;
    },
    another: (id, isTaken) => `id: ${roomFrom(id, 10, isTaken)}`,
  },
  plot_chat_db: {
    words: ({ title, content, picture }) => [title, content, picture],
    // who writes, and when
    more: ({ bFirst, npcId, groupId, effectOptionId }, { fix_NPC_option_db }) =>
      bFirst ? [npcId, groupId, fix_NPC_option_db?.[effectOptionId]?.Condition] : undefined,
    whole: { of: ({ mutexGroup }) => mutexGroup, least: 3 },
    isOthers: (was, is, { content }) => Math.abs(was - is) >= 100 && content.length < UNMISTAKABLE,
    remedy: ({ was, is, free, row: { mutexGroup: letter } }) =>
      was < letter || was >= letter + 100
        ? `把这段聊天的号改回 ${letterNamed(letter + was - is)}`
        : `把它写成 numbered(${was - letter}, …)，或者把新加的一句写成 numbered(${free - letter}, …)`,
    another: (id, isTaken) => letterNamed(roomFrom(id, 100, isTaken)),
  },
  main_task_db: {
    words: ({ storyId }, { chat_db }) => chat_db?.[storyId]?.conversation,
    more: ({ storyId }, { chat_db }) => chat_db?.[chat_db[storyId]?.optionJumpIds?.[0]]?.conversation,
    // as content/quests/dayCalls.ts counts them
    remedy: ({ was }) => `把它的 id 改回 ${was - 1000}`,
    another: (id, isTaken) => `id: ${roomFrom(id, 1, isTaken) - 1000}`,
  },
  special_event_db: { words: ({ desc }) => desc },
  love_memory_db: { words: ({ title }) => title, remedy: AT_THE_END },
  love_accident_conversation_db: {
    words: ({ sentenceIds }, tables) =>
      sentenceIds.map((id: number) => tables.love_accident_sentence_db?.[id]?.content),
    remedy: AT_THE_END,
  },
  life_stage_db: { words: ({ title }) => title },
  perform_script_db: {
    words: ({ behaviors }, { perform_behavior_db }) =>
      behaviors.flat().map((id: number) => perform_behavior_db?.[id]?.cmdContent),
  },
  plot_npc_db: named,
  group_chat_db: named,
  item_template_db: named,
  fish_db: named,
  buff_db: named,
  phone_music_db: named,
  role_hair_db: { words: ({ attachment }) => attachment },
  role_face_db: { words: ({ attachment }) => attachment },
  role_skin_db: { words: ({ skinName }) => skinName },
  supermarket_shop_db: { words: ({ itemIds, unitName }) => [itemIds, unitName] },
  chessPuzzles: { words: ({ board }) => board, remedy: AT_THE_END },
};

export const withPuzzles = (tables: Rows): Rows => ({ ...tables, chessPuzzles: Object.fromEntries(puzzles.entries()) });
