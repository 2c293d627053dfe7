/*
 * Plays rainy days through the city rig and checks the ways to an umbrella: lent by the grocer,
 * rented from a dialog that comes up on a walk, or asked for at her counter. Each test builds a
 * city from a record, talks to her by choosing texts, and then reads the umbrella's state from the
 * role in the world. The order of the visits matters, since what she says depends on what she was
 * answered before.
 */
import { expect, test } from 'vitest';
import { type City, city } from './rig/city';
import { answer, choose, type Person, visit } from './rig/people';
import { chain, purse, quietDay } from './rig/records';

/** The fifth day, on which it rains until six in the evening: whoever has no umbrella can borrow or rent one. */

const GROCER: Person = ['NPCJiangJiang', '罗大姐'];
const CALLS = 160;
const ASK = '我来借伞';
const RENT = 'vAdUmbrellaDialog';

/**
 * Undefined while the role or its umbrella part is missing, so toBe(false) below also demands that
 * the part exists.
 */
const umbrellaOf = (game: City) => game.world.role?.parts?.umbrella?.active;

/** far enough for the offer to rent one, if it is to come */
async function walkInTheRain(game: City): Promise<void> {
  // The dialog is looked for before each leg, so the walk ends once it is up; the legs go to and
  // fro and stay near the start.
  for (const way of [1, -1, 1, -1]) if (!game.shown(RENT)) await game.steer(way, 0, 2);
}

test('罗大姐 lends an umbrella to whoever is wet: it is seen until the rain is over, and nobody offers another', async () => {
  let game = await city({ record: quietDay(12, { day: 4, ...purse(60) }, CALLS) });
  const { x, y } = await game.until(() => Object.values(game.world.actorsMap).find(({ name }) => name === GROCER[0]));
  game.world.transmitToPos(x - 40, y - 30);
  await game.tapText('不用送');
  await game.tapText('确定');
  expect(umbrellaOf(game)).toBe(false);
  await visit(game, GROCER);
  await choose(game, ASK);
  // whoever leaves before she has finished has borrowed nothing, and can still do so
  game = await game.reload();
  expect(umbrellaOf(game)).toBe(false);
  await visit(game, GROCER);
  await answer(game, ASK, '下次再聊');
  expect(umbrellaOf(game)).toBe(true);
  game = await game.reload();
  await walkInTheRain(game);
  expect([umbrellaOf(game), game.shown(RENT)]).toEqual([true, null]);
  await visit(game, GROCER);
  // Her menu has to be up first: without this wait, not finding the question would prove nothing.
  await game.until(() => game.stage.findText('买点东西'), 'her offers');
  expect(game.stage.findText(ASK)).toBeNull();
  await answer(game, '下次再聊');
  game.skipTo(18);
  await game.run(1);
  expect(umbrellaOf(game)).toBe(false);
});

test('whoever would rather get wet is offered one to rent, and then needs none of hers', async () => {
  // two errands lead to her, too
  const mgrPlot = { taskInfos: { 2711: chain(2711) } };
  const game = await city({ record: quietDay(12, { day: 4, ...purse(60), mgrPlot }) });
  await visit(game, GROCER);
  await choose(game, '淋着凉快');
  await game.until(() => game.stage.findText('七叔要根葱') && game.stage.findText('苹果怎么了？'), 'the errands');
  const business = ['买点东西', '卖点东西', '柜台边的小东西'];
  // Keeps the texts that can't be found, so a failure names them.
  expect(business.filter((text) => !game.stage.findText(text))).toEqual([]);
  await answer(game, '下次再聊');
  expect(umbrellaOf(game)).toBe(false);
  await walkInTheRain(game);
  await game.tapText('获 取');
  await game.until(() => umbrellaOf(game), 'the umbrella');
  await visit(game, GROCER);
  await game.until(() => game.stage.findText('买点东西'), 'her offers');
  expect(game.stage.findText(ASK)).toBeNull();
});

test('罗大姐 asks once a day: whoever has said no finds her umbrellas at the counter', async () => {
  const game = await city({ record: quietDay(12, { day: 4, ...purse(60) }) });
  // Both days pass in one game: a refusal on day 5 must not silence the question on day 15.
  for (const rainyDay of [5, 15]) {
    game.mgrGameTimer.setDayAndTime(rainyDay, 11 * 3600);
    await game.run(1);
    await visit(game, GROCER);
    await answer(game, '淋着凉快', '下次再聊');
    await visit(game, GROCER);
    await game.until(() => game.stage.findText('买点东西'), 'her offers without a question');
    await answer(game, '下次再聊');
  }
  expect(umbrellaOf(game)).toBe(false);
  await visit(game, GROCER);
  await answer(game, '柜台边的小东西', ASK);
  expect(umbrellaOf(game)).toBe(true);
});
