import { createHash } from 'node:crypto';
import { puzzles } from '../../src/game/boards/chessPuzzles';
import type { Finding } from '../../src/game/manager/configCheck/ConfigCheck';

/**
 * Saved games remember by number what has been said, done and bought. content/released.txt holds the numbers of all
 * releases, each with a short mark of its text. A text that is found under another number now has been moved: for whoever
 * has played, something else would have been said.
 */

type Row = Record<string, any>;
type Rows = Record<string, Record<string, Row>>;

interface Kind {
  /** by these words a row is known again */
  words: (row: Row, tables: Rows) => unknown;
  /** Further away the same words are somebody else's. */
  reach?: number;
  /** what an author does, given the number as it was, the next free one and the row that has moved */
  remedy?: (was: number, free: number, moved: Row) => string;
}

const named: Kind = { words: ({ name }) => name };
const AT_THE_END = () => '新加的放到最后';
/** as content/talks/heard.ts counts them */
const isHeard = (id: number) => id > 20000 && id < 30000;
const numberIn = (id: number) => ((id - 20001) % 60) + 1;
/** steps of tasks are told by themselves */
const isStep = ({ id }: Row, { plot_main_task_db: steps }: Rows) => steps?.[id - 3000]?.baseTaskId === id;

const KINDS: Record<string, Kind> = {
  base_task_db: {
    words: (row, tables) => (isStep(row, tables) ? undefined : row.desc),
    reach: 60,
    remedy: (was) => (isHeard(was) ? `把它的号改回 ${numberIn(was)}` : '新加的用一个没用过的号'),
  },
  plot_main_task_db: {
    words: ({ title, shortDesc, desc }) => [title, shortDesc, desc],
    reach: 10,
    remedy: (was, free) => `给它写上 number: ${was}，或者给新加的一步写上 number: ${free}`,
  },
  plot_chat_db: {
    words: ({ title, content, picture }) => [title, content, picture],
    reach: 100,
    remedy: (was, free, { mutexGroup: letter }) =>
      `把它写成 numbered(${was - letter}, …)，或者把新加的一句写成 numbered(${free - letter}, …)`,
  },
  main_task_db: { words: ({ storyId }, { chat_db }) => chat_db?.[storyId]?.conversation },
  special_event_db: { words: ({ desc }) => desc },
  love_memory_db: { words: ({ title }) => title, remedy: AT_THE_END },
  love_accident_conversation_db: {
    words: ({ sentenceIds }, tables) =>
      sentenceIds.map((id: number) => tables.love_accident_sentence_db?.[id]?.content),
    remedy: AT_THE_END,
  },
  life_stage_db: { words: ({ title }) => title },
  plot_npc_db: named,
  group_chat_db: named,
  item_template_db: named,
  buff_db: named,
  phone_music_db: named,
  supermarket_shop_db: { words: ({ itemIds, unitName }) => [itemIds, unitName] },
  chessPuzzles: { words: ({ board }) => board, remedy: AT_THE_END },
};

/** table → number → mark of its text */
type Marks = Record<string, Map<number, string>>;

const markOf = (words: unknown) => createHash('sha1').update(JSON.stringify(words)).digest('hex').slice(0, 8);

export function marksOf(tables: Rows): Marks {
  const all: Rows = { ...tables, chessPuzzles: Object.fromEntries(puzzles.entries()) };
  const marks = Object.entries(KINDS).map(([table, { words }]) => {
    const rows = Object.entries(all[table] ?? {}).map(([id, row]) => [Number(id), words(row, all)] as const);
    const known = rows.filter(([, text]) => text !== undefined);
    return [table, new Map(known.map(([id, text]) => [id, markOf(text)]))];
  });
  return Object.fromEntries(marks);
}

/** "plot_chat_db 10200 1f0c22ab 77d0e1aa": numbers that follow one another stand in one line */
export function writeMarks(marks: Marks): string {
  const lines: string[][] = [];
  for (const [table, byId] of Object.entries(marks)) {
    let next = Number.NaN;
    for (const [id, mark] of [...byId].sort(([a], [b]) => a - b)) {
      if (id === next) lines.at(-1)?.push(mark);
      else lines.push([table, String(id), mark]);
      next = id + 1;
    }
  }
  return `${lines.map((line) => line.join(' ')).join('\n')}\n`;
}

export function readMarks(text: string): Marks {
  const marks: Marks = {};
  for (const line of text.split('\n').filter(Boolean)) {
    const [table, first, ...rest] = line.split(' ');
    marks[table] ??= new Map();
    for (const [i, mark] of rest.entries()) marks[table].set(Number(first) + i, mark);
  }
  return marks;
}

/** What has gone stays noted: its number is no free one. */
export function addMarks(released: Marks, now: Marks): Marks {
  const tables = Object.keys({ ...released, ...now });
  return Object.fromEntries(
    tables.map((table) => [table, new Map([...(released[table] ?? []), ...(now[table] ?? [])])]),
  );
}

/** The texts that have moved; of several in a row, the first. */
export function tellMoved(released: Marks, tables: Rows): Finding[] {
  const now = marksOf(tables);
  return Object.entries(KINDS).flatMap(([table, { reach = Number.POSITIVE_INFINITY, remedy = () => '' }]) => {
    const before = released[table] ?? new Map<number, string>();
    const places = placesOf(now[table]);
    const wereOnce = placesOf(before);
    const findings: Finding[] = [];
    let last = Number.NaN;
    for (const [from, mark] of before) {
      // words that are said twice may have been either
      const [to, another] = places.get(mark) ?? [];
      if (to === undefined || another !== undefined || wereOnce.get(mark)?.length !== 1) continue;
      if (to === from || Math.abs(to - from) >= reach) continue;
      if (from !== last + 1) {
        let free = from;
        while (before.has(free)) free++;
        const text = `存档里它是 ${from} 号，号不能变。${remedy(from, free, tables[table]?.[to] ?? {})}`;
        findings.push({ check: '存档里的编号', table: table as Finding['table'], row: String(to), text });
      }
      last = from;
    }
    return findings;
  });
}

function placesOf(marks: Map<number, string>): Map<string, number[]> {
  const places = new Map<string, number[]>();
  for (const [id, mark] of marks) places.set(mark, [...(places.get(mark) ?? []), id]);
  return places;
}
