/*
 * Splits a text of nouns into rows numbered from 1, by position.
 */
import { table } from '../schema/table';

const words = `小鲫鱼 包子 大白鹅 刺猬 橘猫 灯泡 西瓜 豆浆 麻雀 小船 蘑菇 雨靴 风筝 路灯 煎饼 螃蟹 月饼 毛线团 滑板 闹钟
花盆 纸飞机 乌龟 汤圆`;

export default table(
  'random_name_part2_db',
  words.split(/\s+/).map((word, index) => ({ id: index + 1, word })),
);
