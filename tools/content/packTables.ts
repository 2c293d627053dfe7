import { gzipSync, strToU8 } from 'fflate';

type Table = Record<string, Record<string, unknown>>;

/** Every row repeats its id, the remote values carry it as their key. */
export function completeRows(name: string, table: Table): Table {
  const column = name === 'cop_db' ? 'key' : 'id';
  const complete: Table = {};
  for (const id in table) {
    const row = table[id];
    const number = /^(0|[1-9]\d*)$/.test(id) && Number.isSafeInteger(Number(id));
    complete[id] = column in row ? row : { [column]: number ? Number(id) : id, ...row };
  }
  return complete;
}

/** All tables in one text: gzipped JSON, one character a byte. */
export function packTables(tables: Record<string, Table>): string {
  const json = JSON.stringify(tables);
  // a fixed time keeps the file the same from run to run
  const bytes = gzipSync(strToU8(json), { level: 9, mtime: 1 });
  return Buffer.from(bytes).toString('latin1');
}
