/*
 * Turns the list of materials into rows whose id is the position, starting at 0.
 */
import { table } from '../schema/table';

/** What lies inside a stone; the finest last. */
const materials: [name: string, ...comments: string[]][] = [
  ['石头', '里面还是石头，很结实的石头。', '三爷说：就当买了块压菜的。', '别灰心，它比你还紧张。'],
  ['白玉', '像一小块月光。', '温温的，像刚握过手。', '不贵，可是好看。'],
  ['青翠', '春天藏在里面！', '绿得像顾青禾的围裙。', '三爷的眉毛动了一下。'],
  ['紫罗兰', '天哪，是紫色的！', '整条街都安静了一秒。', '这颜色，像晚上八点的天。'],
  ['帝王绿', '三爷站起来了！', '别眨眼，它在发光。', '今天的风，都在替你鼓掌。'],
];

/**
 * Plain stone, id 0, has no level icon but still a material picture; stone_db and stone_price_db
 * rely on this order.
 */
export default table(
  'stone_material_db',
  materials.map(([name, ...comments], id) => ({
    id,
    name,
    levelIcon: id ? `2d/ui/stone/level${id}` : '',
    comments,
    material: `2d/ui/stone/material${id}`,
  })),
);
