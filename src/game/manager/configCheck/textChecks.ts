/*
 * Checks the written texts in three ways: nothing shown may be empty, button texts have to fit,
 * and colour signs may stand only where they are understood. Each entry of `TEXT_CHECKS` walks
 * tables through the `CheckRun` it is given. Widths come from `widthOf`; paired signs are peeled
 * off by `plain`.
 */
import type { TableName } from '../../../../content/schema';
import type { CheckRun, ConfigCheck, Report } from './ConfigCheck';

/** What is written has to be there, fit, and be shown as it is meant. */

/** in whole letters; digits and signs are narrower */
export function widthOf(text: string): number {
  // Spreading goes by whole characters, so a rare one stored as two units counts once. "买3个" is 1
  // + 0.6 + 1 = 2.6.
  return [...text].reduce((sum, letter) => sum + (letter > 'ÿ' ? 1 : 0.6), 0);
}

/** letters that a button shows before they shrink: in talks and on the phone, and under an event */
const ANSWER = 14;
const HALF_BUTTON = 7.5;

/**
 * A column may hold one text or a list of them; the check treats both alike.
 */
const BUTTONS: [table: TableName, columns: string[], most: number][] = [
  ['story_db', ['textOptionTitles'], ANSWER],
  ['chat_db', ['optionTitles'], ANSWER],
  ['plot_chat_db', ['title'], ANSWER],
  ['fix_NPC_option_db', ['name'], ANSWER],
  ['plot_main_task_db', ['firstReceiveTitle', 'executeTitle', 'finishTitle'], ANSWER],
  ['special_event_db', ['option1', 'option2'], HALF_BUTTON],
];

/** where colours and pictures can stand in the text; everywhere else their signs would be read */
const COLOURFUL = new Set(['guide_db.tipContent', 'buff_db.desc', 'plot_main_task_db.firstTaskReceiveTip']);
/**
 * The closing bracket is optional, so a sign that was begun and not closed is found too. Without
 * the `g` flag, `test` and `exec` keep no position between texts.
 */
const MARKUP = /<\/?[a-z][^<>]*>?/i;
const PICTURE = /<(?:img\s*=[^<>]+|br\s*\/?)>/gi;
const STYLED = /<(color|size|b)(?:\s*=[^<>]*)?>[^<]*<\/\1>/gi;
const isWritten = (text: unknown): text is string => typeof text === 'string' && /\p{Script=Han}/u.test(text);

export const TEXT_CHECKS: ConfigCheck[] = [
  { title: '空话', run: checkEmpty },
  {
    title: '按钮放得下',
    run: (run) => {
      for (const [table, columns, most] of BUTTONS)
        run.each(table, (row, report) => {
          for (const column of columns)
            for (const text of [(row as any)[column] ?? []].flat())
              if (widthOf(text) > most) report(`按钮上放不下“${text}”，最多 ${Math.floor(most)} 个字`, column);
        });
    },
  },
  { title: '文字里的颜色', run: checkMarkup },
];

function checkEmpty(run: CheckRun): void {
  // Reports once for a list, however many of its titles are empty; an absent list counts as having
  // none.
  const answers = (titles: string[] = [], report: Report, column: string) => {
    if (titles.includes('')) report('有一个选项没有字', column);
  };
  run.each('story_db', ({ textOptionTitles }, report) => answers(textOptionTitles, report, 'textOptionTitles'));
  run.each('chat_db', ({ optionTitles, conversation, picture, bOver }, report) => {
    answers(optionTitles, report, 'optionTitles');
    if (!conversation && !picture && !bOver) report('这一句没有字', 'conversation');
  });
  run.each('special_event_db', ({ option1, option2, option1desc, option2desc }, report) => {
    // An option without a title is fine as long as it has no description either.
    if (!option1 && option1desc) report('有一个选项没有字', 'option1');
    if (!option2 && option2desc) report('有一个选项没有字', 'option2');
  });
  run.each('plot_chat_db', ({ content, picture, bPlayer, title }, report) => {
    if (!content && !picture) report('这一句没有字', 'content');
    if (bPlayer && !title) report('这个选项没有字', 'title');
  });
}

function checkMarkup(run: CheckRun): void {
  for (const table of run.tables)
    run.each(table, (row, report) => {
      for (const [column, value] of Object.entries(row))
        for (const text of [value].flat()) {
          if (!isWritten(text) || !MARKUP.test(text)) continue;
          const [sign] = MARKUP.exec(text) ?? [];
          // Where colours are allowed, only signs left over by `plain` are a fault.
          if (!COLOURFUL.has(`${table}.${column}`)) report(`这里不能变颜色，${sign}会原样显示`, column);
          else if (MARKUP.test(plain(text))) report(`${MARKUP.exec(plain(text))}没有和它成对的另一半`, column);
        }
    });
}

/** without all that is begun and ended */
function plain(text: string): string {
  // `STYLED` takes only pairs with no sign inside, so nested ones go from the inside out:
  // "<b><size=20>大</size></b>" becomes "<b></b>", then "". It ends once a pass changes nothing.
  const left = text.replace(PICTURE, '').replace(STYLED, '');
  return left === text ? text : plain(left);
}
