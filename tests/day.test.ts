/*
 * Leads a player through the start of a life and checks what the managers and the saved record
 * hold afterwards. The first test goes from a fresh life through a paid night to a reload; the
 * second starts over an old record and ends its first day in bed. Both put 100 gold into the purse
 * before the night, since a new life has 60 and the first evening asks for 100. After a tap they
 * wait for what it brings before going on.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';

const GOLD = 2;
const MORNING = 24000;
const MORNING_TUNE = 121;
/** for the phone's settings, which no app opens */
const TUNE = 8101;

/** taps each thing in the open bag, and gives those that can at most be thrown away */
async function uselessInBag({ shown, stage, run }: Awaited<ReturnType<typeof city>>) {
  const { vBagItem } = await import('../src/game/view/node/bag/vBagItem');
  const things: InstanceType<typeof vBagItem>[] = [];
  // Slots without an item id are passed over. The walk is finished before the first tap, so what
  // the taps open can't get among the things gathered.
  shown('vBagDialog')?.walk((node) => void (node instanceof vBagItem && node.item.itemId && things.push(node)));
  // An empty list would make the result look perfect, so it counts as a failure here.
  expect(things).not.toHaveLength(0);
  const useless: unknown[] = [];
  for (const thing of things) {
    stage.tapNode(thing);
    await run(0.1);
    const options = shown('CC_nodeOptions');
    // No options, or none beside the one that throws everything away, leaves this list empty and
    // makes the thing useless.
    const uses = options ? stage.texts(options).filter((text) => text && text !== '扔全部') : [];
    if (!uses.length) useless.push(thing.item.itemId);
  }
  return useless;
}

test('a new life: letter, memory, a walk, a talk, the bag, a night, a reload, and on it goes', async () => {
  const game = await city();
  const { mgrBag, mgrGameTimer } = game;
  const role = game.world.role!;
  expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(GOLD)]).toEqual([1, 60]);
  const { x } = role;
  await game.steer(1, 0, 1);
  expect(role.x).toBeGreaterThan(x + 30);

  game.world.transmitToFunc('posjiuguan');
  await game.tapText('阿树');
  await game.until(() => game.shown('vStoryDialog'));
  (globalThis as any).vStoryDialog.closeDialog();
  await game.until(() => !game.shown('vStoryDialog'));
  await game.tap('CC_LRB_buttonBag');
  await game.until(() => game.shown('vBagDialog'));
  expect(await uselessInBag(game)).toEqual([]);
  await game.tap('CC_buttonClose');
  await game.until(() => !game.shown('vBagDialog'));

  mgrBag.addItemAmount(GOLD, 100, '');
  game.skipTo(21.9);
  await game.payTonight();
  await game.tap('CC_buttonOk');
  await game.until(() => mgrGameTimer.getCurDayIndex() === 2);
  // MORNING is 6:40 in seconds; up to ten minutes may have passed since.
  expect(mgrGameTimer.getTodayTime()).toBeLessThan(MORNING + 600);
  await game.run(4);
  // not the tune of the room: nobody has walked in
  const { mgrSound } = await import('../src/zbframework/manager/mgrSound');
  expect(mgrSound.getPlayingMusicSoundId()).toBe(MORNING_TUNE);
  const { curRecord, dayStartRecord } = game.record().mgrGameTimer;
  // Days are saved counting from 0, so the second day stands in the record as 1.
  expect([curRecord.day, dayStartRecord.day, dayStartRecord.time]).toEqual([1, 1, MORNING]);

  // Day, gold and place are read through the game handed in, so that the old and the reloaded one
  // are measured alike.
  const state = ({ mgrBag, mgrGame, mgrGameTimer }: typeof game) => {
    const { x, y } = mgrGame.getRolePos();
    return [mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(GOLD), x, y];
  };
  expect(state(await game.reload())).toEqual(state(game));
});

test('a new game in place of an old one, and a day that ends early in the bed at home', async () => {
  const things = { [GOLD]: [{ amount: 5000 }], [TUNE]: [{ amount: 1 }] };
  const curRecord = { day: 6, time: 40000, mgrBag: { itemData_general: things } };
  const game = await city({ record: { mgrGameTimer: { curRecord } }, hub: true });
  const { mgrBag, mgrGameTimer } = game;
  const state = () => [mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(GOLD), mgrBag.getItemAmount(TUNE)];
  await game.tap('CC_buttonNewGame');
  await game.tap('CC_button2');
  await game.until(() => !game.shown('vPromptDialog'));
  // Declining leaves the old life as it was: saved day 6 is day 7 for the clock.
  expect(state()).toEqual([7, 5000, 1]);
  await game.tap('CC_buttonNewGame');
  await game.tap('CC_button1');
  await game.beginLife();
  expect(state()).toEqual([1, 60, 0]);

  const { world } = game;
  world.transmitToFunc('posContainerDoor');
  const bed = Object.values(world.staticActors).find(({ name }) => name === 'Bed1')!;
  world.transmitToPos(bed.x, bed.y - 20);
  mgrBag.addItemAmount(GOLD, 100, '');
  for (const text of ['小床', '结束今天', '结束']) await game.tapText(text);
  await game.payTonight();
  await game.until(() => mgrGameTimer.getCurDayIndex() === 2);
  expect(mgrGameTimer.getTodayTime()).toBeLessThan(MORNING + 600);
});
