/*
 * Breaks one screen or step at a time by making a method throw, and checks that the player gets
 * on: can walk, sees the light, reaches the morning, or has what was to follow called. The
 * patterns in allowed name the console lines expected from the break. Mocks have to be in place
 * before the broken method is needed, so two tests wait in the hub while they are set.
 */
import { expect, test, vi } from 'vitest';
import { type City, city } from './rig/city';
import { choose, type Person, visit } from './rig/people';
import { purse, quietDay } from './rig/records';

/** One fault costs what it happens in, and a line in the console: nobody sits before a screen that never ends. */

const MOTHERS_CALL = 1001;
const FOREMAN: Person = ['NPCTingGongZi', '刘工头'];

test('a screen that fails whenever it opens keeps nobody from the street', async () => {
  // A sawn stone left in the record makes the saw's dialog open on entering the city.
  const sawnStone = { itemId: 501, price: 900, cuts: [{ materialId: 1, price: 900 }] };
  const record = quietDay(10, { day: 4, ...purse(60), mgrCutStone: { sawnStone } });
  const game = await city({ record, allowed: [/could not be filled/], hub: true });
  const { vStoneCutDialog } = await import('../src/game/view/dialog/stones/vStoneCutDialog');
  const fill = vi.spyOn(vStoneCutDialog.prototype, 'onResourceLoaded').mockImplementation(() => {
    throw new Error('broken');
  });
  await game.enterCity();
  await game.until(() => fill.mock.calls.length, 'the saw');
  await game.run(2);
  const { x } = game.world.role!;
  await game.steer(1, 0, 1);
  // One call and no more means the broken dialog isn't opened over and over; steering must still
  // move the role.
  expect([fill.mock.calls.length, game.world.role!.x > x]).toEqual([1, true]);
});

test('a first morning on which the eyes fail to open is seen all the same', async () => {
  const game = await city({ allowed: [/could not be filled/], hub: true });
  const { vOpenEyesDialog } = await import('../src/game/view/dialog/story/vOpenEyesDialog');
  vi.spyOn(vOpenEyesDialog.prototype, 'onResourceLoaded').mockImplementation(() => {
    throw new Error('broken');
  });
  await game.tap('CC_buttonNewGame');
  await game.tap('CC_buttonStart');
  await game.until(() => game.shown('vMemoryNormalDialog'), 'the first memory');
  const { vGameScene: scene, vMemoryNormalDialog: memory } = globalThis as any;
  const isDark = () => scene.nodeMask.active;
  // Darkness is right as long as the memory is open, and has to lift once it closes.
  expect(isDark()).toBe(true);
  memory.closeDialog(true);
  await game.run(1);
  expect([isDark(), scene.nodeUI.opacity]).toEqual([false, 255]);
});

test('a night whose call fails ends in the morning all the same, and waits for no screen that never comes', async () => {
  const game = await city({ record: quietDay(21.8, purse(400)), allowed: [/a step of the night failed/] });
  const { registerView } = await import('../src/zbframework/view/viewClasses');
  const { DialogBase } = await import('../src/zbframework/view/DialogBase');
  registerView(
    'vLostDialog',
    class extends DialogBase {
      /**
       * Loads nothing and reports nothing, so this dialog is still on its way when the night
       * begins.
       */
      override _loadResource() {}
    },
  );
  game.mgrDirector.openDialog('vLostDialog');
  const { GameProxy } = await import('../src/game/game/GameProxy');
  vi.spyOn(GameProxy, 'openMobileDialog').mockImplementation(() => {
    throw new Error('broken');
  });
  game.skipTo(21.9);
  await game.until(() => game.mgrGameTimer.getCurDayIndex() === 3, 'the next morning', 20);
});

async function openBroken(): Promise<City> {
  const game = await city({ record: quietDay(10, { day: 4, ...purse(60) }), allowed: [/failed|could not be filled/] });
  const { GameProxy } = await import('../src/game/game/GameProxy');
  // Set once the city stands, so that its start isn't touched by the error.
  vi.spyOn(GameProxy, 'useOption').mockImplementation(() => {
    throw new Error('broken');
  });
  return game;
}

test('a talk or a call in which an answer fails closes, and what follows it goes on', async () => {
  const game = await openBroken();
  const { cfg } = await import('../src/cfg');
  const { GameProxy } = await import('../src/game/game/GameProxy');
  const isOver = (view: string) => game.until(() => !game.shown(view), `the end of ${view}`, 10);
  // what somebody is asked for, after the talk
  await visit(game, FOREMAN);
  await choose(game, '有活干吗？');
  await isOver('vStoryDialog');

  const followed: string[] = [];
  // Wants a story whose first option has an effect, which can then fail, and no condition that
  // might hide it.
  const story = Object.values(cfg.get_story_db_map()).find(
    ({ optionEffects: [id] }) => id && cfg.get_fix_NPC_option_db(id)?.Condition === '',
  )!;
  GameProxy.playStory(story.id, '', [], () => void followed.push('the story'));
  await choose(game, story.textOptionTitles[0] || story.textOptions[0]);
  await isOver('vStoryDialog');

  // The task's storyId serves as the id of a chat here.
  const chat = cfg.get_chat_db(cfg.get_main_task_db(MOTHERS_CALL)!.storyId)!;
  GameProxy.playChat(chat.id, () => void followed.push('the call'));
  await game.tapText('吃得很好');
  await isOver('vChatDialog');
  // Closing after the error must still run what follows, once for each and in order.
  expect(followed).toEqual(['the story', 'the call']);

  // no button leads out of a duel
  const fOnDialogClose = () => void followed.push('the duel');
  // The method is replaced on this one duel after it has been opened, so the failure comes in its
  // course.
  const duel: any = game.mgrDirector.openDialog('vQuarrelDialog', { stageId: 1, fOnDialogClose });
  duel.showDialogue = () => {
    throw new Error('broken');
  };
  await isOver('vQuarrelDialog');
  expect(followed).toContain('the duel');

  // the day goes on, and is kept
  game.mgrBag.addItemAmount(2, 40, '');
  const back = await game.reload();
  // 60 from the record and the 40 just added: saving still works after three failures, and no dead
  // dialog comes back with the reload.
  expect([back.mgrBag.getItemAmount(2), back.shown('vStoryDialog'), back.shown('vChatDialog')]).toEqual([
    100,
    null,
    null,
  ]);
});
