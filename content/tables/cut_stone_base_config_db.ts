import { table } from '../schema/table';

/**
 * A single row of settings, with the seller's words inside.
 */
export default table('cut_stone_base_config_db', [
  {
    id: 1,
    dailyRefreshCount: 3,
    npcWords: ['慢慢看，石头不着急。', '这块？眼光不错。', '摸一摸，它也在看你。', '买定离手，切完别哭。'],
    costTime: 20,
  },
]);
