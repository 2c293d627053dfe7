import type { TableName, TableSet } from '../../content/schema';
import type { Finding } from '../../src/game/manager/configCheck/ConfigCheck';

/**
 * The words by which a row is found where its author has written it: its own, those of the column at fault first. What has
 * none is known by whoever says, offers or begins it.
 */
export function cluesOf(
  { table, row, column = '' }: Pick<Finding, 'table' | 'row' | 'column'>,
  tables: TableSet,
): string[] {
  if (table === 'chessPuzzles') return [];
  const rowOf = (name: TableName, id: string | number = 0): Row => (tables[name] as Record<string, Row>)?.[id] ?? {};
  const said = (name: TableName, id?: string | number): string[] => {
    const { [column]: atFault, ...others } = rowOf(name, id);
    const own = name === table ? wordsIn([atFault]) : [];
    return [...own, ...wordsIn(Object.values(others))];
  };
  const own = said(table, row);
  if (own.length) return own;
  const its = rowOf(table, row);
  const others = MADE_FROM[table]?.(its, { said, tables }) ?? [];
  return others.length ? others : filesIn([its[column]]);
}

type Row = Record<string, any>;
interface Source {
  said: (name: TableName, id?: string | number) => string[];
  tables: TableSet;
}

const MADE_FROM: Partial<Record<TableName, (row: Row, source: Source) => string[]>> = {
  task_trigger_condition_db: ({ id }, { said }) => said('plot_main_task_db', id),
  fix_NPC_option_condition_db: ({ storyId }, { said }) => said('story_db', storyId),
  main_task_db: ({ chatType, storyId }, { said }) => said(chatType === 1 ? 'chat_db' : 'story_db', storyId),
  evil_eye_task_db: ({ storyId }, { said }) => said('story_db', storyId),
  npc_task_pos_db: ({ npcId }, { said }) => said('plot_npc_db', npcId),
  // of a picture or a silent line, what is written beside it
  plot_chat_db: ({ id, picture, mutexGroup }, { tables }) => {
    const letter = Object.values(tables.plot_chat_db ?? {}).filter((one) => one.mutexGroup === mutexGroup);
    const nearest = letter.sort((a, b) => Math.abs(a.id - id) - Math.abs(b.id - id));
    return [...filesIn([picture]), ...nearest.flatMap(({ content }) => wordsIn([content]))];
  },
  fix_NPC_option_db: ({ id }, { tables }) => {
    const asked = Object.values(tables.story_db ?? {}).find(({ optionEffects }) => optionEffects.includes(id));
    if (asked) return [asked.textOptions[asked.optionEffects.indexOf(id)], asked.conversation];
    const message = Object.values(tables.plot_chat_db ?? {}).find(({ effectOptionId }) => effectOptionId === id);
    return message ? [message.content, message.title] : [];
  },
};

/** the longest first; what has been heard once is quoted */
function wordsIn(values: unknown[]): string[] {
  const texts = values.flat().filter((value) => typeof value === 'string' && /\p{Script=Han}/u.test(value)) as string[];
  return texts
    .sort((a, b) => b.length - a.length)
    .flatMap((text) => [text, ...(/^聊过“(.+)”$/.exec(text)?.slice(1) ?? [])]);
}

/** pictures are named without their folder */
const filesIn = (values: unknown[]) =>
  values.flatMap((value) =>
    typeof value === 'string' && value.includes('/') ? value.slice(value.lastIndexOf('/') + 1) : [],
  );

/** where the rows of a table come from, if not from talks */
const NEAR: Partial<Record<Finding['table'], string>> = {
  npc_task_pos_db: 'content/cast.ts',
  plot_npc_db: 'content/cast.ts',
  plot_chat_db: 'content/phone',
  main_task_db: 'content/quests',
  chat_db: 'content/quests',
  plot_main_task_db: 'content/quests/chapters',
  task_trigger_condition_db: 'content/quests/chapters',
  special_event_db: 'content/quests/events.ts',
};

/** the beginning of the names of the files that are looked through first */
export const nearOf = (table: Finding['table']): string => NEAR[table] ?? `content/tables/${table}.ts`;
