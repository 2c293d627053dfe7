import type { Table, TableName, Tables } from './Tables';

/** Puts the rows of a table under their ids, in the given order. */
export function table<Name extends TableName>(name: Name, rows: readonly Tables[Name][]): Table<Name> {
  const byId: Table<Name> = {};
  for (const row of rows) {
    const key = String('id' in row ? row.id : row.key);
    if (Object.hasOwn(byId, key))
      throw new Error(`${name} has two rows with the id ${key}: ${wordsOf(byId[key])} and ${wordsOf(row)}`);
    byId[key] = row;
  }
  return byId;
}

/** What many tables are made from is refused before each of them complains. */
export function unique<One extends { id: number; tag?: string }>(
  what: string,
  all: readonly One[],
  words: (one: One) => string,
): readonly One[] {
  const known = new Map<number | string, One>();
  for (const one of all) {
    for (const key of [one.id, one.tag]) {
      if (key === undefined) continue;
      const other = known.get(key);
      if (other) throw new Error(`two ${what} share ${key}: "${words(other)}" and "${words(one)}"`);
      known.set(key, one);
    }
  }
  return all;
}

/** by which their author knows them again */
const wordsOf = (row: object) =>
  Object.values(row)
    .filter((value) => typeof value === 'string' && /\p{Script=Han}/u.test(value))
    .map((text) => `"${text}"`)
    .sort((a, b) => b.length - a.length)[0] ?? 'one without a text';
