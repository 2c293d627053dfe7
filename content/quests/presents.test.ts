import { expect, test } from 'vitest';
import items from '../tables/item_template_db';
import { LOVE_STAGE, lovers } from './love';

/** made by her, or lost: it is given back in another way */
const HER_OWN = ['花环', '苏晚晴的麦克风套'];

test('whatever a text says that she likes, she takes as soon as she takes presents', () => {
  const goods = Object.values(items);
  const promised = lovers.flatMap(({ name, likes, gifts }) => {
    // 喜欢贝壳、烤鱼，和会一起等的人。
    const words = likes.replace(/^喜欢|，.*$/g, '').split('、');
    const isMeant = (item: (typeof goods)[number]) =>
      item.desc.includes(name) || words.some((word) => item.name.includes(word.replace(/^老/, '')));
    const taken = gifts.filter(({ from }) => from <= LOVE_STAGE).map(({ item }) => item);
    return goods
      .filter((item) => isMeant(item) && !HER_OWN.includes(item.name))
      .map((item) => [name, item.name, taken.includes(item.id)]);
  });
  expect(promised.length).toBeGreaterThan(8);
  expect(promised.filter(([, , bTaken]) => !bTaken)).toEqual([]);
});
