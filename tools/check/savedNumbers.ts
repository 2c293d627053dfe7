import { createHash } from 'node:crypto';
import type { Marks } from '../../content/released';
import type { Finding } from '../../src/game/manager/configCheck/ConfigCheck';
import { KINDS, type Rows, withPuzzles } from './savedKinds';

/**
 * Saved games remember by number what has been said, done and bought. content/released.txt holds the numbers of all
 * releases, each with a short mark of its text. A text that is found under another number now has been moved: for whoever
 * has played, something else would have been said. So it would when a number goes to another thing.
 */

const markOf = (words: unknown) => createHash('sha1').update(JSON.stringify(words)).digest('hex').slice(0, 8);
/** where the marks stand of what a row is besides its words */
const MORE = '+';

export function marksOf(tables: Rows): Marks {
  const all = withPuzzles(tables);
  const marks: Marks = {};
  for (const [table, { words, more }] of Object.entries(KINDS)) {
    for (const [name, read] of [[table, words] as const, [table + MORE, more] as const]) {
      if (!read) continue;
      const texts = Object.entries(all[table] ?? {}).map(([id, row]) => [Number(id), read(row, all)] as const);
      const known = texts.filter(([, text]) => text !== undefined);
      marks[name] = new Map(known.map(([id, text]) => [id, markOf(text)]));
    }
  }
  return marks;
}

/** as content/released.ts reads them */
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

/** What has gone stays noted: its number is no free one. */
export function addMarks(released: Marks, now: Marks): Marks {
  const tables = Object.keys({ ...released, ...now });
  return Object.fromEntries(
    tables.map((table) => [table, new Map([...(released[table] ?? []), ...(now[table] ?? [])])]),
  );
}

/** What stands under another number than in the saves, and what has been given the number of something else. */
export function tellMoved(released: Marks, tables: Rows): Finding[] {
  const now = marksOf(tables);
  const all = withPuzzles(tables);
  return Object.keys(KINDS).flatMap((table) => {
    const change = new Change(table, released, now, all);
    const told = [...change.moved(), ...change.replaced()];
    return told.map(([id, text]) => ({
      check: '存档里的编号',
      table: table as Finding['table'],
      row: String(id),
      text,
    }));
  });
}

type Told = [id: number, text: string];

/** One table, as it was released and as it is. */
class Change {
  private readonly before: Map<number, string>;
  private readonly after: Map<number, string>;
  private readonly placesNow: Map<string, number[]>;
  private readonly placesOnce: Map<string, number[]>;

  constructor(
    private readonly table: string,
    private readonly released: Marks,
    private readonly now: Marks,
    private readonly tables: Rows,
  ) {
    this.before = released[table] ?? new Map();
    this.after = now[table];
    this.placesNow = placesOf(this.after);
    this.placesOnce = placesOf(this.before);
  }

  /** of several in a row, the first */
  moved(): Told[] {
    const { remedy = ({ was }) => `把它改回 ${was}` } = KINDS[this.table];
    const told: Told[] = [];
    let last = Number.NaN;
    for (const was of this.before.keys()) {
      const is = this.placeNow(was);
      if (is === undefined) continue;
      if (was !== last + 1) {
        const moved = { was, is, free: this.freeFrom(was, is), row: this.tables[this.table][is], tables: this.tables };
        told.push([is, `存档里它是 ${was} 号，号不能变。${remedy(moved)}`]);
      }
      last = was;
    }
    return told;
  }

  private placeNow(was: number): number | undefined {
    const mark = this.before.get(was) ?? '';
    const [is, another] = this.placesNow.get(mark) ?? [];
    // words that are said twice may have been either
    if (is === undefined || is === was || another !== undefined || this.placesOnce.get(mark)?.length !== 1) return;
    return KINDS[this.table].isOthers?.(was, is, this.tables[this.table][is]) ? undefined : is;
  }

  /** numbers of the same letter or chain that nobody has seen move on when the new one has its own */
  private freeFrom(was: number, is: number): number {
    const isTaken = (id: number) => this.after.has(id) && this.wholeOf(id) !== this.wholeOf(is);
    let free = was;
    while (this.before.has(free) || isTaken(free)) free++;
    return free;
  }

  private wholeOf(id: number): number {
    return KINDS[this.table].whole?.of(this.tables[this.table][id], this.tables) ?? id;
  }

  replaced(): Told[] {
    const { more, whole, another } = KINDS[this.table];
    if (!more) return [];
    const groups = new Map<number, number[]>();
    for (const id of this.after.keys()) {
      if (!this.before.has(id)) continue;
      const group = this.wholeOf(id);
      groups.set(group, [...(groups.get(group) ?? []), id]);
    }
    const isOther = (ids: number[]) => ids.every((id) => this.isGone(id)) && ids.some((id) => this.isChanged(id));
    const others = [...groups.values()].filter((ids) => ids.length >= (whole?.least ?? 1) && isOther(ids));
    const isTaken = (id: number) => this.before.has(id) || this.after.has(id);
    return others.map(([id]) => {
      const free = another?.(this.wholeOf(id), isTaken);
      return [id, `存档里 ${id} 号是另一件事，玩过的人会错过它。换一个从没用过的：${free}`];
    });
  }

  /** whether the words that were released under this number are nowhere any more */
  private isGone(id: number): boolean {
    return !this.placesNow.has(this.before.get(id) ?? '');
  }

  /** whether it is about something else, too */
  private isChanged(id: number): boolean {
    const was = this.released[this.table + MORE]?.get(id);
    return was !== undefined && was !== this.now[this.table + MORE].get(id);
  }
}

function placesOf(marks: Map<number, string>): Map<string, number[]> {
  const places = new Map<string, number[]>();
  for (const [id, mark] of marks) places.set(mark, [...(places.get(mark) ?? []), id]);
  return places;
}
