/*
 * Tries how faults in the content are reported: once for each cause, and at the place where an
 * author wrote the words. The first test feeds small made-up tables to checkContent. The others
 * write source files into a temporary folder, read them through a SourceTree and remove the folder
 * at the end.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, it } from 'vitest';
import type { TableName, TableSet } from '../../content/schema';
import { type Build, readSource } from '../content/buildContent';
import { Cache } from '../content/Cache';
import { SourceTree } from '../content/SourceTree';
import { placeOfFault, whereWritten } from '../content/whereWritten';
import { checkContent } from './checkContent';
import { cluesOf, nearOf } from './cluesOf';

it('names a missing picture or row once, however many rows ask for it', () => {
  // Rows 1 and 2 share both the missing picture and the missing item 77, so each fault is met
  // twice.
  const item = { icon: '2d/item/gone', sellItemId: 77 };
  const tables = { item_template_db: { 1: { id: 1, ...item }, 2: { id: 2, ...item }, 3: { id: 3, icon: '2d/b' } } };
  const findings = checkContent({
    tables: tables as unknown as TableSet,
    assets: { files: {}, frames: {}, pages: [] } as never,
    templates: [],
  });
  // Keeps only the findings about pictures; these tiny tables cause many others. Row 1 asks first
  // and is named, row 2 is silent.
  const pictures = findings.filter(({ text }) => text.includes('"2d/'));
  expect(pictures.map(({ row, text }) => [String(row), text])).toEqual([
    ['1', '没有图片"2d/item/gone"'],
    ['3', '没有图片"2d/b"'],
  ]);
});

it('names a fault that many files share once', async () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'sources-'));
  const write = (name: string, text: string) => writeFileSync(path.join(folder, name), text);
  write('shared.mjs', "throw new Error('nobody is called 小明');");
  write('a.mjs', "import './shared.mjs'; export default {};");
  write('b.mjs', "import './shared.mjs'; export default {};");
  write('c.mjs', "throw new Error('something else');");
  // Only the three fields that this test needs; errors collects the messages.
  const build = { sources: new SourceTree(folder), cache: new Cache(folder), errors: [] } as unknown as Build;
  // One after the other, so that it is certain that a.mjs meets the shared fault first and gives
  // it its name.
  for (const name of ['a', 'b', 'c']) await readSource(build, path.join(folder, `${name}.mjs`));
  rmSync(folder, { recursive: true });
  expect(build.errors).toEqual(['a.mjs: nobody is called 小明', 'c.mjs: something else']);
});

it('blames the place where the words are written, not the table that was made from them', () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'written-'));
  const write = (name: string, ...lines: string[]) => {
    mkdirSync(path.join(folder, path.dirname(name)), { recursive: true });
    writeFileSync(path.join(folder, name), lines.join('\n'));
  };
  write('content/story_db.ts', "const noodles = '面';");
  write('content/cast.ts', '', "name: '阿树',");
  write('content/tables/shop_db.ts', '', '', "goods(3, '面')");
  write(
    'content/talks/inn.ts',
    '// what he says',
    "say('面来了。');",
    "act('面', 'x', 'y');",
    "'阿树：冷吗？';",
    'begins(301)',
  );
  write('content/phone/inn.ts', "photo('soup')", "'面来了。'", "'面凉了。'");
  const sources = new SourceTree(folder);
  const tables = {
    story_db: { 7: { conversation: '面来了。', textOptions: ['面', '汤'], optionEffects: [3, 4] } },
    fix_NPC_option_db: { 3: { id: 3, name: '' } },
    base_task_db: { 20001: { desc: '聊过“面”' } },
    npc_task_pos_db: { 1: { npcId: 9, condition: 'hr=>3' } },
    plot_npc_db: { 9: { name: '阿树' } },
    plot_chat_db: { 1: { id: 1, content: '', picture: '2d/photo/soup', mutexGroup: 1 } },
  } as unknown as TableSet;
  // Clues are drawn from the cell's own row and related tables, then looked up in the sources,
  // with nearOf telling which files are closer to that table.
  const placeOf = (table: TableName, row: string, column?: string) =>
    whereWritten(sources, cluesOf({ table, row, column }, tables), nearOf(table));
  expect([
    placeOf('story_db', '7'),
    placeOf('fix_NPC_option_db', '3'),
    placeOf('base_task_db', '20001'),
    placeOf('npc_task_pos_db', '1', 'condition'),
    placeOf('plot_chat_db', '1', 'picture'),
  ]).toEqual([
    'content/talks/inn.ts:2',
    'content/talks/inn.ts:3',
    'content/talks/inn.ts:3',
    'content/cast.ts:2',
    'content/phone/inn.ts:1',
  ]);
  const told = (message: string, file = '') => placeOfFault(sources, message, file);
  expect(told('阿树, "面": nothing is called "soup"')).toBe('content/talks/inn.ts:3');
  expect(told('two rows: "面" and "汤"', 'content/tables/shop_db.ts')).toBe('content/tables/shop_db.ts:3');
  expect(told('two share 1: "面来了。" and "面凉了。"')).toBe('content/talks/inn.ts:2 and content/phone/inn.ts:3');
  expect(told('no chain of tasks has a step "301"')).toBe('content/talks/inn.ts:5');
  expect(told('nobody is called "阿树"')).toBe('content/talks/inn.ts:4');
  // "汤" stands only in the made table and in no source, so there is no place to name.
  expect([told('"冷吗？"'), told('"汤"')]).toEqual(['content/talks/inn.ts:4', undefined]);
  rmSync(folder, { recursive: true });
});
