/*
 * Drives a whole fishing trip through the interface and then checks the name plates of the piers.
 * The gold in the bag is the thread of the trip: 1000 at first, 900 once the place is paid, 900
 * plus the price after the sale, and the same after a reload.
 */
import { expect, test } from 'vitest';
import { PIER, PIERS, toWorld } from '../content/city/plan';
import { city } from './rig/city';
import { quietDay } from './rig/records';

const GOLD = 2;
const ROD = 6001;
const WORM = 6012;
const FISH = 5;
/** half the height of a plate */
const PLATE = 27;
const lot = (amount: number, more = {}) => [{ amount, ...more }];

test('a day at the river: pay, cast, read the rings, pull, hold it up, sell it, and all is still there after a reload', async () => {
  // The bag keeps a list of lots for each item id, and lot makes a list of one.
  const itemData_general = { [GOLD]: lot(1000), [ROD]: lot(1, { durability: 300 }), [WORM]: lot(9) };
  const game = await city({ record: quietDay(8.33, { day: 0, mgrBag: { itemData_general } }) });
  const { mgrBag, world } = game;
  const { mgrFishing } = await import('../src/game/manager/mgrFishing');
  const { isEngaged } = await import('../src/game/manager/isEngaged');
  const role = world.role!;
  const walkTo = async ({ x, y }: { x: number; y: number }) => {
    world.transmitToPos(x - 30, y);
    await game.run(2);
    // a task may begin here
    if (game.shown('vSeriesTaskReceiveDialog')) await game.tap('CC_button2');
    await game.until(() => !game.shown('vSeriesTaskReceiveDialog'));
  };

  await walkTo(Object.values(world.allBuildings.FishingPosUpper)[0]);
  await game.tapText('上游钓台');
  await game.tapText('开始钓鱼[100块]');
  await game.tap('CC_LRB_buttonFishBait');
  const fish = Object.values(world.dynamicActors).find(({ name }) => name === 'Fish')!;
  const held = () => mgrBag.getAllItems([FISH]);
  // A cast without a catch goes round again, up to 12 times. Should all fail, caught is undefined
  // and the check after the loop throws.
  for (let cast = 0; cast < 12 && !held().length; cast++) {
    const { x, y } = game.stage.centreOf(game.shown('CC_LRB_buttonTossRod')!);
    await game.tap('CC_LRB_buttonTossRod');
    // a finger that goes on tapping doesn't pull the line in again
    await game.until(() => {
      game.stage.tap(x, y);
      return role.canRetractRod();
    });
    // The next tap lands where the toss button was, a quarter of a second after the line can be
    // retracted, and must still have no effect.
    await game.run(0.25);
    game.stage.tap(x, y);
    await game.run(0.25);
    expect(role.canRetractRod()).toBe(true);
    // nobody asks anything while the line is out
    expect(isEngaged()).toBe(true);
    // Ends on a real bite or when the line is in already, so the next step has to ask again
    // whether there is anything to pull.
    await game.until(() => fish.database.getData('eatStyle') === 'real' || !role.canRetractRod(), 'a bite', 200);
    if (role.canRetractRod()) await game.tap('CC_LRB_buttonRetractRod');
    // a heavy one wants to be pulled and pulled
    while (!role.canTossRod()) {
      if (role.canRetractRodQuickly()) await game.tap('CC_LRB_buttonRetractRod');
      else await game.run(0.25);
    }
    if (!game.shown('vFishSuccessfulDialog')) continue;
    await game.tapText('确 定');
    await game.until(() => !game.shown('vFishSuccessfulDialog'));
  }
  const [caught] = held();
  expect([mgrBag.getItemAmount(GOLD), mgrFishing.isFishUnlocked(caught.itemId)]).toEqual([900, true]);
  await game.tap('CC_LRT_buttonEndtFish');
  await game.until(() => !role.isFishing());

  // The first of the two shops that gives a price counts, and the menu entry below is chosen to
  // match. The price is rounded up, as the gold after the sale is compared exactly.
  const price = Math.ceil(mgrFishing.getFishPrice(1, caught) || mgrFishing.getFishPrice(2, caught));
  const shopId = mgrFishing.getFishPrice(1, caught) ? 1 : 2;
  const seller = Object.values(world.allNpcs).flatMap((people) => Object.values(people));
  await walkTo(seller.find(({ feedback }) => feedback?.npcName === '周大海')!);
  await game.tapText('周大海');
  await game.tapText(shopId === 1 ? '卖鱼，看看行情' : '稀罕河鲜的行情');
  await game.tapText(`${caught.weight!.toFixed(2)} kg`);
  await game.tap('CC_buttonRent');
  expect([mgrBag.getItemAmount(GOLD), held()]).toEqual([900 + price, []]);
  await game.run(1);

  const later = await game.reload();
  expect([later.mgrBag.getItemAmount(GOLD), later.mgrBag.getItemAmount(caught.itemId)]).toEqual([900 + price, 0]);
});

test('the plate of a pier hides nobody who stands on it', async () => {
  const game = await city({ record: quietDay(10) });
  const { stage, world } = game;
  const role = world.role!;
  for (const { name, y } of PIERS) {
    // Three places in coordinates of the plan: 8 inside one end of the planks, the middle, and 12
    // inside the other end.
    for (const onPlanks of [y - PIER.above + 8, y, y + PIER.below - 12]) {
      const place = toWorld(PIER.seat, onPlanks);
      world.transmitToPos(place.x, place.y);
      await game.run(1);
      const head = role.resNode!.localToScreen(0, role.height).y;
      const plate = await game.until(() => stage.findText(name), name);
      // centreOf gives the middle, so taking off half the height leaves the plate's lower edge,
      // which has to lie above the head.
      expect(stage.centreOf(plate).y - PLATE, `${name}, ${onPlanks - y} from its middle`).toBeGreaterThan(head);
    }
  }
});
