import type { Table, TableName, Tables } from './Tables';

/** Puts the rows of a table under their ids, in the given order. */
export function table<Name extends TableName>(name: Name, rows: readonly Tables[Name][]): Table<Name> {
  const byId: Table<Name> = {};
  for (const row of rows) {
    const key = String('id' in row ? row.id : row.key);
    if (Object.hasOwn(byId, key)) throw new Error(`${name} has two rows with the id ${key}`);
    byId[key] = row;
  }
  return byId;
}
