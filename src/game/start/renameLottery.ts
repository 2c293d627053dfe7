import type { TableName, Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Const } from '../Const';
import { mgrLottery } from '../manager/lottery/mgrLottery';

const OLD_NAME = '刮刮乐';
const NEW_NAME = '幸运宝箱';
const NEW_ICON = '2d/treeItemIcon/lotteryBox';

type TextColumns = { [Name in TableName]?: (keyof Tables[Name])[] };

/** where people speak of the tickets */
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

/** Where a channel allows no lottery, its tickets are treasure boxes. */
export function renameLottery(): void {
  if (!mgrLottery.isCopCloseLottery()) return;
  const ticket = cfg.get_item_template_db(Const.ITEM_ID_LOTTERY);
  if (ticket) Object.assign(ticket, { name: NEW_NAME, icon: NEW_ICON, mapIcon: NEW_ICON });
  for (const [table, columns] of Object.entries(TEXTS)) {
    for (const row of Object.values(cfg.getDb(table as TableName)) as Record<string, unknown>[]) {
      for (const column of columns as string[]) {
        const bVerb = table === 'plot_main_task_db' && VERBS.includes(column);
        row[column] = renameIn(row[column], bVerb);
      }
    }
  }
}

function renameIn(value: unknown, bVerb: boolean): unknown {
  if (Array.isArray(value)) return value.map((text) => renameIn(text, bVerb));
  if (typeof value !== 'string' || !value.includes(OLD_NAME)) return value;
  const text = value.replaceAll(OLD_NAME, NEW_NAME);
  return bVerb ? text.replaceAll('刮', '打开') : text;
}
