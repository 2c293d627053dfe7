/*
 * Rewords the loaded tables and three screen templates in place once the lottery is closed. A text
 * that names the ticket gets the new name if its column is listed; a text without the name goes
 * through a list of phrases from the lottery's own table. One recursive walk serves rows and
 * templates alike. The tables must be loaded before, and whoever reads them afterwards sees the
 * new words.
 */
import { CONTENT_TABLE_NAMES, type TableName, type Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { assets } from '../../engine';
import { Const } from '../Const';
import { mgrLottery } from '../manager/lottery/mgrLottery';

const OLD_NAME = '刮刮乐';
const NEW_NAME = '幸运宝箱';
const NEW_ICON = '2d/treeItemIcon/lotteryBox';

type TextColumns = { [Name in TableName]?: (keyof Tables[Name])[] };

/** where the ticket is called by its name */
const TEXTS: TextColumns = {
  quarrel_option_db: ['optionSay'],
  plot_chat_db: ['content'],
  plot_main_task_db: ['shortDesc', 'desc', 'tip', 'title'],
  special_event_db: ['desc'],
  story_db: ['conversation', 'textOptions', 'textOptionTitles'],
  tree_drop_db: ['name'],
  tree_item_db: ['name'],
  update_notice_db: ['update', 'bug', 'optimize'],
};

/** what one does with them is said there too */
const VERBS = ['shortDesc', 'desc', 'tip'];

/** screens that speak of tickets themselves */
const SCREENS = ['vLotterySelectDialog', 'vLottery2Dialog', 'vAdLuckyEvent3Dialog'];

type Data = Record<string, unknown>;

/** Where a channel allows no lottery, its tickets are treasure boxes. */
export function renameLottery(): void {
  if (!mgrLottery.isCopCloseLottery()) return;
  const words = new Map(cfg.get_lottery_base_config_db(1)?.inBoxes);
  // At each place the first phrase that fits wins, so a longer one has to stand before a shorter
  // one with which it begins. With no phrases the pattern is empty and texts stay as they are.
  const said = new RegExp([...words.keys()].join('|'), 'g');
  const inBoxes = (text: string) => text.replace(said, (word) => words.get(word) ?? word);
  for (const table of CONTENT_TABLE_NAMES) {
    const named = TEXTS[table] as string[] | undefined;
    for (const row of Object.values(cfg.getDb(table)) as Data[])
      reword(row, (text, column) => {
        if (!text.includes(OLD_NAME)) return inBoxes(text);
        // The name in a column that isn't listed is left alone, and such a text doesn't go through
        // the phrases either.
        if (!named?.includes(column)) return text;
        // The name goes first, since it contains the verb itself: 买刮刮乐，刮三次 becomes 买幸运宝箱，刮三次 and
        // then 买幸运宝箱，打开三次.
        const renamed = text.replaceAll(OLD_NAME, NEW_NAME);
        return table === 'plot_main_task_db' && VERBS.includes(column) ? renamed.replaceAll('刮', '打开') : renamed;
      });
  }
  const ticket = cfg.get_item_template_db(Const.ITEM_ID_LOTTERY);
  if (ticket) Object.assign(ticket, { name: NEW_NAME, icon: NEW_ICON, mapIcon: NEW_ICON });
  for (const view of SCREENS) assets.load(`view/dialog/${view}`, 'template', (_error, spec) => reword(spec, inBoxes));
}

/** changes all texts in place; those in a list belong to its column */
function reword(data: Data, change: (text: string, column: string) => string, column?: string): void {
  for (const [key, value] of Object.entries(data ?? {})) {
    // Entries of a list have keys such as 0 and 1, so the outermost key is handed down: an entry
    // of textOptions is still judged as textOptions.
    if (typeof value === 'string') data[key] = change(value, column ?? key);
    else if (value && typeof value === 'object') reword(value as Data, change, column ?? key);
  }
}
