import { table } from '../schema/table';

const words = [
  '我再加一点！',
  '这箱子在叫我的名字！',
  '加！大不了吃一周面条！',
  '我奶奶说，方的箱子有福气。',
  '谁也别跟我抢！',
  '咳咳，加价。',
  '我闻到了钱的味道！',
  '就当买个开心！',
];

/**
 * Ids follow the position, and container_npc_db refers to them: add new words at the end.
 */
export default table(
  'container_add_word_db',
  words.map((content, index) => ({ id: index + 1, content })),
);
