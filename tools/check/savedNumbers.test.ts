/*
 * Checks that numbers kept in saved games go on meaning the same things. Small letters, chains of
 * tasks and talks are built with the real content helpers, once as released and once as changed.
 * The released ones are turned into marks, and the changed tables are held against them. The last
 * test does the same with the real tables and the list in content/released.txt, after the format
 * of that list has been tested.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { PersonName } from '../../content/cast';
import { type Letter, type Line, lettersOf, me, numbered, pick } from '../../content/phone/Letter';
import { type Chain, SIDE_LINE, stepIds } from '../../content/quests/Chain';
import { faultsInMarks, readMarks } from '../../content/released';
import baseTasks from '../../content/tables/base_task_db';
import options from '../../content/tables/fix_NPC_option_db';
import items from '../../content/tables/item_template_db';
import messages from '../../content/tables/plot_chat_db';
import steps from '../../content/tables/plot_main_task_db';
import events from '../../content/tables/special_event_db';
import stories from '../../content/tables/story_db';
import { compileTalks } from '../../content/talks/compile';
import { type News, news, say } from '../../content/talks/Talk';
import { addMarks, marksOf, tellMoved, writeMarks } from './savedNumbers';

/**
 * Rows that share an id would silently overwrite each other here, the last one winning.
 */
const byId = <Row extends { id: number }>(rows: Row[]) => Object.fromEntries(rows.map((row) => [row.id, row]));
const task = { exeMsg: 'MSG_FISHING', symbol: 'NONE', exeValue: 1 } as const;

const from = (name: PersonName, id: number, ...lines: Line[]) => {
  const written: Letter = { id, lines };
  return { plot_chat_db: byId(lettersOf(name, [written])) };
};
const letterAt = (id: number, ...lines: Line[]) => from('苏晚晴', id, ...lines);
const letter = (...lines: Line[]) => letterAt(900100, ...lines);
/**
 * A title alone takes its number from stepIds, a pair brings its own. The last step gets nextId 0,
 * and these links are what a chain's first step is found by.
 */
const chainAt = (id: number, ...titles: (string | [number, string])[]) => {
  const written: Chain['steps'] = titles.map((title) =>
    typeof title === 'string' ? { task, title } : { task, number: title[0], title: title[1] },
  );
  const ids = stepIds({ id, line: SIDE_LINE, steps: written });
  return {
    plot_main_task_db: byId(written.map(({ title }, at) => ({ id: ids[at], title, nextId: ids[at + 1] ?? 0 }))),
  };
};
const chain = (...titles: (string | [number, string])[]) => chainAt(9011, ...titles);
/** … for somebody else */
const otherChain = (...titles: string[]) => {
  // Only the person one goes to differs, which makes it another thing and not the same task in
  // better words.
  const rows = Object.values(chain(...titles).plot_main_task_db);
  return { plot_main_task_db: byId(rows.map((row) => ({ ...row, executeTaskNpcTag: 'NPCDoctorQi' }))) };
};

/**
 * Talk 9 starts after 20540, so news 3 is kept as 20543 and news 4 as 20544.
 */
const talk = (...said: News[]) => {
  const { heard, stories } = compileTalks([{ id: 9, tag: 'Inn', title: '阿树', news: said }]);
  return { base_task_db: byId(heard), story_db: byId(stories) };
};
const [early, late] = [say('早。'), say('晚。')];

const answers = pick(me(1, '嗯', '嗯。', '好。'), me(1, '不', '不。'));
/**
 * Takes the numbers 900100 to 900104. The reply “好。” has the last of them, behind “走吧。”, so
 * dropping “走吧。” would move it to 900103.
 */
const LETTER = letter('早。', answers, '走吧。');
const STREET = ['昨晚教完了最后一条街！', '全城的门牌，我都认得了！', '就差一块，挂得太高。'];
const CHAIN = chain('找猫', '喂猫', '还猫');
const TALK = talk(news(3, '', '早', early), news(4, '', '晚', late));

// Each case holds its name, the tables before and now, and the words that the complaint must
// contain; an empty list means that no complaint may come. A new line after “早。” pushes 900101 to
// 900102, and the first free number is 900105, hence numbered(5, …). A foreign letter in place of
// 12800 is sent to the next free hundred, 12900, which is written talk(29, …). A foreign chain at
// 9011 is sent on by ten, to 9021.
test.each<[string, object, object, string[]]>([
  [
    'a line in the middle',
    LETTER,
    letter('早。', '冷吗？', answers, '走吧。'),
    ['900102', ' 900101 ', 'numbered(5, …)'],
  ],
  ['… with a number of its own', LETTER, letter('早。', numbered(5, '冷吗？'), answers, '走吧。'), []],
  ['one more answer', LETTER, letter('早。', pick(...answers.answers, numbered(5, me(0, '啊', '啊？'))), '走吧。'), []],
  ['other words', LETTER, letter('早上好。', answers, '走了。'), []],
  ['a line less', LETTER, letter('早。', answers), ['900103', ' 900104 ', 'numbered(4, …)']],
  ['… and the others as they were', LETTER, letter('早。', pick(me(1, '嗯', '嗯。', numbered(4, '好。')))), []],
  ['a whole letter', letterAt(12800, ...STREET), letterAt(16800, ...STREET), ['16800', ' 12800 ', 'talk(28, …)']],
  ['short words that another letter says, too', letterAt(12800, '早。', '嗯。'), letterAt(16800, '嗯。'), []],
  [
    'another letter in the place of one that has gone',
    letterAt(12800, ...STREET),
    from('阿飞', 12800, 'a', 'b', 'c'),
    ['12800', 'talk(29, …)'],
  ],
  ['the same letter in other words', letterAt(12800, ...STREET), letterAt(12800, 'a', 'b', 'c'), []],
  ['the same tasks in other words', CHAIN, chain('寻猫', '给猫吃饭', '送猫回家'), []],
  ['a step in the middle', CHAIN, chain('找猫', '买鱼', '喂猫', '还猫'), ['9013', ' 9012 ', 'number: 9014']],
  ['… with a number of its own', CHAIN, chain('找猫', [9014, '买鱼'], '喂猫', '还猫'), []],
  ['a step before the first', CHAIN, chain('买鱼', '找猫', '喂猫', '还猫'), ['9012', '前面不能再加']],
  ['a whole chain', CHAIN, chainAt(9041, '找猫', '喂猫', '还猫'), ['9041', 'id 改回 9011']],
  ['another chain in the place of one that has gone', CHAIN, otherChain('找船', '修船'), ['9011', 'id: 9021']],
  ['news with another number', TALK, talk(news(3, '', '早', early), news(5, '', '晚', late)), ['20545', '改回 4']],
  [
    'news in another order',
    TALK,
    talk(news(5, '', '午', early), news(4, '', '晚', late), news(3, '', '早', early)),
    [],
  ],
  ['news better said', TALK, talk(news(3, '', '早', early), news(4, '', '晚了', late)), []],
  [
    'other news under the number of old ones',
    TALK,
    talk(news(3, '', '早', early), news(4, '', '雨', say('湿。'))),
    ['20544', '没用过的：1'],
  ],
])('what players have read and done keeps its number, or its new one is named: %s', (_name, before, now, told) => {
  // Writing and reading the marks again lets each case test the text format as well.
  const released = readMarks(writeMarks(marksOf(before as never)));
  const [finding, ...more] = tellMoved(released, now as never).map(({ row, text }) => `${row}: ${text}`);
  // One cause must give one complaint, even where several rows have moved, so anything beyond the
  // first fails.
  expect([Boolean(finding), more]).toEqual([told.length > 0, []]);
  for (const words of told) expect(finding).toContain(words);
});

test('a number that has left the game is given to nobody else', () => {
  // The shorter letter lacks most of the lines, yet their numbers stay in the list. If they were
  // dropped, a later line could take one and old saves would mistake it for the former text.
  const all = addMarks(marksOf(LETTER), marksOf(letter('早。')));
  expect([...all.plot_chat_db.keys()]).toEqual([900100, 900101, 900102, 900103, 900104]);
});

const NOTED = writeMarks(marksOf(LETTER));

test('the list reads the same with the line ends of another system', () => {
  // Both readers are tried, since the marks could come out right while the check for faults still
  // stumbled over the line ends.
  const windows = NOTED.replaceAll('\n', '\r\n');
  expect([readMarks(windows), faultsInMarks(windows)]).toEqual([readMarks(NOTED), []]);
});

// Each text spoils the list in one way, and the complaint must say what is wrong or where.
test.each([
  ['is missing or empty', '', '不能没有'],
  ['holds a merge that nobody has finished', `<<<<<<< HEAD\n${NOTED}=======\n>>>>>>> other\n`, '第 1 行'],
  ['gives one number two texts', `${NOTED}plot_chat_db 900101 00000000\n`, '900101 号有两种内容'],
  ['ends in the middle of a mark', NOTED.trimEnd().slice(0, -3), '读不懂'],
])('a list of numbers is refused that %s', (_name, text, complaint) => {
  // Only the first complaint is looked at; a broken list may cause more.
  expect(faultsInMarks(text)[0]).toContain(complaint);
});

test('the numbers in the saves of released games still mean the same', () => {
  const tables = {
    base_task_db: baseTasks,
    fix_NPC_option_db: options,
    item_template_db: items,
    plot_chat_db: messages,
    plot_main_task_db: steps,
    special_event_db: events,
    story_db: stories,
  };
  // The path is relative, so the tests have to be started from the root of the project.
  const noted = readFileSync('content/released.txt', 'utf8');
  expect(faultsInMarks(noted)).toEqual([]);
  const released = readMarks(noted);
  // A list that had lost its marks would have little to compare and would pass below, so each of
  // these tables must bring more than fifty.
  for (const name of ['base_task_db', 'item_template_db', 'plot_chat_db', 'plot_main_task_db', 'special_event_db'])
    expect(released[name].size, name).toBeGreaterThan(50);
  // Fails as soon as a change to the content moves a released number; the complaint tells the
  // author how to keep it.
  expect(tellMoved(released, tables as never)).toEqual([]);
});
