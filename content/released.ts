import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';

/**
 * The numbers that saved games hold: released.txt notes those of all releases, each with a short mark of its text. Also
 * what has left the game keeps its number, since whoever has seen it would take something else for it.
 */

/** table → number → mark of its text */
export type Marks = Record<string, Map<number, string>>;

const FILE = path.resolve(import.meta.dirname, 'released.txt');
/** "plot_chat_db 10200 1f0c22ab 77d0e1aa": numbers that follow one another stand in one line */
const LINE = /^\w+\+? \d+( [0-9a-f]{8})+$/;

const linesOf = (text: string) => text.split(/\r?\n/);

export function readMarks(text: string): Marks {
  const marks: Marks = {};
  for (const line of linesOf(text)) {
    if (!LINE.test(line)) continue;
    const [table, first, ...rest] = line.split(' ');
    marks[table] ??= new Map();
    for (const [i, mark] of rest.entries()) marks[table].set(Number(first) + i, mark);
  }
  return marks;
}

/** What hides numbers from the check, such as a merge that nobody has finished. */
export function faultsInMarks(text: string): string[] {
  const marks = readMarks(text);
  if (!Object.keys(marks).length) return ['存档里的编号都在这个文件里，它不能没有，也不能是空的。从版本库里把它取回来'];
  return linesOf(text).flatMap((line, index) => {
    const place = `第 ${index + 1} 行`;
    if (!line) return [];
    if (!LINE.test(line)) return [`${place}读不懂："${line.slice(0, 40)}"。合并时两边的行都留下，只删掉合并的记号`];
    const [table, first, ...rest] = line.split(' ');
    const at = rest.findIndex((mark, i) => marks[table].get(Number(first) + i) !== mark);
    if (at < 0) return [];
    return [`${place}：${table} ${Number(first) + at} 号有两种内容。留下玩家手里那一版的一行`];
  });
}

let known: Marks | undefined;
/** whether saved games hold this number already */
export function isReleased(table: string, id: number): boolean {
  known ??= readMarks(existsSync(FILE) ? readFileSync(FILE, 'utf8') : '');
  return known[table]?.has(id) ?? false;
}
