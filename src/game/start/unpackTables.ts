import type { ItemRow, TableSet } from '../../../content/schema';
import { cfg } from '../../cfg';
import { assets, host } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { Const, item_use_type } from '../Const';

export const TABLES_FILE = 'cfg/cfg';

/** Hands the loaded tables to everyone. Throws when the file is damaged; it is then loaded anew. */
export function unpackTables(): void {
  const text = assets.peek<string>(TABLES_FILE, 'text') ?? '';
  assets.unload(TABLES_FILE, 'text');
  const before = host.uptime();
  const tables: TableSet = JSON.parse(Tools.decompress(text));
  host.log('配置表解压缩耗时: ', Math.round(1000 * (host.uptime() - before)));
  cfg.setAllDbs(tables);
  addStonesToItems();
}

/** Every stone can lie in the bag. This has to be known before the bag loads: it drops what it doesn't know. */
function addStonesToItems(): void {
  const items: Record<string, ItemRow> = cfg.get_item_template_db_map();
  cfg.forDb_stone_db((_id, { id, name, icon }) => {
    if (Object.hasOwn(items, id)) {
      host.log(`物品冲突 furniture_db:${id}`);
      return;
    }
    items[id] = {
      id,
      name,
      icon,
      quality: 0,
      flag: Const.ITEM_FLAG_GOODS,
      mapIcon: '',
      wearingType: 0,
      desc: '',
      defaultAmount: 0,
      sellItemId: 0,
      sellItemAmount: 0,
      scaleForGarbage: 1,
      useTypes: [item_use_type.cut_stone],
      maxAmount: 0,
    } as ItemRow;
  });
}
