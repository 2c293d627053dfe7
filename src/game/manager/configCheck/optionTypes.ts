import type { TableName } from '../../../../content/schema';

/** Ids in the parameters of a talk option: by row and column, or a whole row of them. */
export interface OptionParameter {
  target: TableName;
  row: number;
  /** left out: every value of the row; 'rows': the first value of every row */
  column?: number | 'rows';
}

const first = (target: TableName): OptionParameter[] => [{ target, row: 0, column: 0 }];
const items: OptionParameter[] = [{ target: 'item_template_db', row: 0, column: 'rows' }];

const OPTION_PARAMETERS = {
  0: [],
  1: [],
  4: [],
  5: [],
  6: [],
  8: [],
  9: [],
  10: [],
  11: [],
  16: [],
  18: items,
  35: first('story_db'),
  36: [],
  39: [],
  88: first('sea_food_market'),
  97: first('story_db'),
  99: [
    { target: 'item_template_db', row: 0, column: 0 },
    { target: 'path_point_db', row: 1 },
  ],
  110: [
    { target: 'plot_npc_db', row: 0, column: 0 },
    { target: 'item_template_db', row: 1, column: 0 },
  ],
  112: first('item_template_db'),
  139: [{ target: 'story_db', row: 0 }],
  182: items,
  187: [{ target: 'plot_main_task_db', row: 0 }],
  188: [],
  207: items,
  212: first('plot_npc_db'),
  213: items,
  301: first('plot_npc_db'),
  302: [],
  304: [],
  305: first('plot_npc_db'),
  306: first('group_chat_db'),
  307: first('currency_loading_db'),
  308: [],
  309: first('quarrel_db'),
  310: first('plot_npc_db'),
  311: first('black_screen_content_db'),
  312: [],
  313: first('love_npc_db'),
  314: [],
  315: [],
  316: [],
  317: [],
  318: first('love_memory_db'),
  319: [],
  320: [],
  321: first('normal_memory_db'),
  322: [],
  323: [],
  324: [],
  325: first('perform_script_db'),
  326: first('love_npc_db'),
  327: first('love_npc_db'),
  328: first('plot_npc_db'),
  329: first('plot_main_task_db'),
  330: first('love_npc_db'),
  331: first('buff_db'),
  332: [],
  333: [],
} satisfies Record<number, OptionParameter[]>;

/** what an option may do; each has its effect in `optionEffects` */
export type OptionType = keyof typeof OPTION_PARAMETERS;

/** Every code that an option may have, and what its parameters name. */
export const OPTION_TYPES: Record<number, OptionParameter[]> = OPTION_PARAMETERS;

export function namedBy({ row, column }: OptionParameter, param: (string | number)[][]): (string | number)[] {
  if (column === 'rows') return param.map((values) => values[0]);
  const values = param[row] ?? [];
  return column === undefined ? values : values.slice(column, column + 1);
}
