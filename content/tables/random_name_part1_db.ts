/*
 * Splits a text into words and numbers them from 1.
 */
import { table } from '../schema/table';

const words = `爱吃糖的 晒太阳的 会发光的 慢吞吞的 刚睡醒的 打哈欠的 数星星的 不着急的 穿错袜子的 踩影子的 哼着歌的
很会等的 口袋空空的 认真发呆的 迎着风的 河边的 铁皮屋的 攒硬币的 追云的 摘月亮的 带伞的 忘带伞的 第一名的 倒数第一的`;

/**
 * The line break separates words too; a space at either end would add an empty word.
 */
export default table(
  'random_name_part1_db',
  words.split(/\s+/).map((word, index) => ({ id: index + 1, word })),
);
