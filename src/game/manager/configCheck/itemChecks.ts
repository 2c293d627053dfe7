import type { SpecialEventRow } from '../../../../content/schema';
import type { CheckRun, ConfigCheck } from './ConfigCheck';
import { offeredOptions } from './lookups';

/** takes what costs something, and gives what costs less than nothing */
const TRADE = 18;
const GIFTS = [207, 213];
const DROPS_THING = 99;
/** `useTypes` of what can be eaten or drunk */
const EATEN = 5;

/** Counted by features, and in nobody's bag: bought money, experience, followed channels, stamps. */
const COUNTERS = new Set([1, 3, 11, 999]);
/**
 * Nobody hands them out any more, but bags of earlier games hold them: the torch that headlamps have replaced, and themes
 * and tunes for the phone's settings, which no app opens.
 */
const GIVEN_UP = new Set([1104, 8001, 8002, 8101, 8102, 8103]);

/** Nothing is in the tables in vain: everything finds its way to the player, and whatever is eaten to somebody hungry. */
export const ITEM_CHECKS: ConfigCheck[] = [
  { title: '物品都能得到', run: checkSources },
  { title: '吃的都有人想吃', run: checkHunger },
];

function checkSources(run: CheckRun): void {
  const found = obtainableItems(run);
  run.each('item_template_db', ({ id, name }, report) => {
    if (!found.has(id) && !COUNTERS.has(id) && !GIVEN_UP.has(id))
      report(`谁也得不到“${name}”：没有人卖，没有人送，哪儿也捡不到`);
  });
}

function checkHunger(run: CheckRun): void {
  const wanted = new Set<number>();
  const offered = offeredOptions(run);
  run.each('fix_NPC_option_db', ({ id, type, param }) => {
    if (type !== TRADE || !offered.has(id)) return;
    for (const [itemId, amount] of param) if (Number(amount) > 0) wanted.add(Number(itemId));
  });
  run.each('love_gift_db', ({ itemId }) => void wanted.add(itemId));
  run.each('item_template_db', ({ id, name, useTypes }, report) => {
    if (useTypes?.includes(EATEN) && !wanted.has(id)) report(`没有人想吃“${name}”`);
  });
}

/** Everything that the player can come by. */
function obtainableItems(run: CheckRun): Set<number> {
  const found = new Set<number>();
  const add = (itemId: unknown) => void found.add(Number(itemId));
  const addAll = (pairs: readonly (readonly unknown[])[] = []) => {
    for (const [itemId] of pairs) add(itemId);
  };

  run.each('item_template_db', ({ id, defaultAmount }) => void (defaultAmount > 0 && add(id)));
  run.each('item_recover_db', ({ id }) => add(id));
  addAll(givenInTalks(run));
  run.each('plot_main_task_db', ({ rewardItems }) => addAll(rewardItems));
  run.each('special_event_db', (event) => givenBy(event).forEach(add));
  run.each(
    'love_accident_sentence_db',
    ({ effName, effContent }) => void (effName === '女生送礼' && add(effContent[0])),
  );

  run.each('supermarket_shop_db', ({ itemIds }) => addAll(itemIds));
  run.each('shop_template_db', ({ items }) => addAll(items));
  run.each('stone_db', ({ id }) => add(id));
  run.each('inertial_click_reward_pool', ({ itemId }) => add(itemId));
  run.each('container_blind_box_db', ({ itemWeight, rareItemWeight }) => addAll([...itemWeight, ...rareItemWeight]));

  run.each('pedestrain_db', ({ throwGarbageItems }) => {
    for (const item of throwGarbageItems) add([item].flat()[0]);
  });
  run.each('fish_random_pool_db', ({ fishId }) => add(fishId));
  run.each('tree_db', ({ dropItems }) => {
    for (const [dropId] of dropItems) add(run.get('tree_drop_db', dropId)?.item[0]);
  });
  run.each('tree_item_db', ({ id }) => add(id));
  run.each('tree_make_item_db', ({ id, partItems }) => void (partItems.every(([part]) => found.has(part)) && add(id)));
  return found;
}

/** what people sell, give and drop, if anybody offers it */
function givenInTalks(run: CheckRun): (readonly unknown[])[] {
  const offered = offeredOptions(run);
  const given: (readonly unknown[])[] = [];
  run.each('fix_NPC_option_db', ({ id, type, param }) => {
    if (!offered.has(id)) return;
    if (type === TRADE) given.push(...param.filter(([, amount]) => Number(amount) < 0));
    if (GIFTS.includes(type)) given.push(...param);
    if (type === DROPS_THING) given.push(param[0] ?? []);
  });
  return given;
}

const givenBy = ({ effect1, effect2 }: SpecialEventRow): string[] =>
  [...`${effect1};${effect2}`.matchAll(/addItem:(\d+)/g)].map(([, itemId]) => itemId);
