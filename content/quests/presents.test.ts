/*
 * Holds the texts and the item table to each other: what a lover's `likes` names must be among the
 * gifts she takes, and what tasks, swaps and lovers hand out must have some use. Both tests
 * collect the exceptions and compare them with an empty list, so a failure shows the names.
 */
import { expect, test } from 'vitest';
import baits from '../tables/fish_bait_db';
import items from '../tables/item_template_db';
import plotTasks from '../tables/plot_main_task_db';
import prices from '../tables/supermarket_sell_db';
import { wishes } from '../talks/wishes';
import { LOVE_STAGE, lovers } from './love';

/** made by her, or lost: it is given back in another way */
const HER_OWN = ['花环', '苏晚晴的麦克风套'];

test('whatever a text says that she likes, she takes as soon as she takes presents', () => {
  const goods = Object.values(items);
  const promised = lovers.flatMap(({ name, likes, gifts }) => {
    // 喜欢贝壳、烤鱼，和会一起等的人。
    const words = likes.replace(/^喜欢|，.*$/g, '').split('、');
    // An empty word would match every item, so `likes` has to name something before its comma.
    const isMeant = (item: (typeof goods)[number]) =>
      item.desc.includes(name) || words.some((word) => item.name.includes(word.replace(/^老/, '')));
    const taken = gifts.filter(({ from }) => from <= LOVE_STAGE).map(({ item }) => item);
    return goods
      .filter((item) => isMeant(item) && !HER_OWN.includes(item.name))
      .map((item) => [name, item.name, taken.includes(item.id)]);
  });
  // If the wording of `likes` changed and no longer matched any items, the check below would pass
  // on an empty list.
  expect(promised.length).toBeGreaterThan(8);
  expect(promised.filter(([, , bTaken]) => !bTaken)).toEqual([]);
});

/** money is good anyway, and cards only say who one has become */
const GOODS = 3;
/** all that is asked of its keeper is that it goes on */
const KEEPSAKES = ['旧怀表'];

test('no reward or present lies in the bag for ever, without a button, a buyer or anybody who takes it', () => {
  const swaps = Object.values(wishes).flat();
  const given = new Set([
    ...Object.values(plotTasks).flatMap(({ rewardItems }) => rewardItems.map(([id]) => id)),
    ...swaps.map(({ gives }) => gives),
    ...lovers.flatMap(({ presents }) => presents.map(({ item }) => item)),
  ]);
  // Unlike above, a gift counts here whatever stage it is taken from.
  const taken = new Set([
    ...swaps.map(({ item }) => item),
    ...lovers.flatMap(({ gifts }) => gifts.map(({ item }) => item)),
  ]);
  const idle = [...given].filter((id) => {
    // An id that has no row in the item table throws here, which fails the test as well.
    const { flag, useTypes, wearingType } = items[id];
    return flag === GOODS && !useTypes.length && !wearingType && !prices[id] && !baits[id] && !taken.has(id);
  });
  expect(idle.map((id) => items[id].name).filter((name) => !KEEPSAKES.includes(name))).toEqual([]);
});
