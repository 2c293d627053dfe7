/*
 * Checks two tools for those who build the game: a menu that opens screens one by one, and the
 * readouts of statistics and spending. The first test goes round from menu to screen and back,
 * telling them apart by the name of the first child under the scene root; the second listens to
 * messages and reads the texts on the stage.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';
import { chain, quietDay } from './rig/records';

test('the developers’ menu opens each screen by itself and comes back', async () => {
  const game = await city({ hub: true, record: { mgrGameTimer: { curRecord: { day: 3, time: 40000 } } } });
  const { mgrDirector } = await import('../src/zbframework/manager/mgrDirector');
  const { ScrollView } = await import('../src/engine');
  const { DEV_TEST_ENTRIES } = await import('../src/game/view/scene/devTestEntries');
  // otherwise they come with the first row that needs them, and the steps below don't wait for that
  await import('../src/game/developers');
  const shown = () => mgrDirector.getSceneRoot().children[0]?.name;
  const openMenu = () => game.until(() => shown() === 'vDevTestScene');

  mgrDirector.warpSceneWithEffect('vDevTestScene');
  await openMenu();
  await game.run(2);
  for (const [i, [label, view]] of DEV_TEST_ENTRIES.entries()) {
    // Entries whose view is no string have no name to wait for and are passed over, yet they still
    // count in i, which the scroll position is worked out from.
    if (typeof view !== 'string') continue;
    const list = mgrDirector.getSceneRoot().findDeep('CC_scrollViewList')!.getComponent(ScrollView)!;
    // With 76 to a row, the wanted one comes to lie 300 below the top edge: row 10 begins at 760,
    // so the list scrolls to 460.
    list.scrollTo(0, i * 76 - 300);
    await game.run(0.1);
    await game.tapText(label);
    await game.until(() => shown() === view);
    await game.run(2);
    await game.tapText('Back');
    await openMenu();
    await game.run(2);
  }
});

test('the statistics name the task that was looked up, and testers read what gold was spent on', async () => {
  const task = 702;
  const game = await city({ record: quietDay(10, { mgrPlot: { taskInfos: { 701: chain(task) } } }) });
  const { MsgHandler } = await import('../src/zbframework/manager/MsgHandler');
  const stages: string[][] = [];
  MsgHandler.registerListeners(game.stage.root, { MSG_STATIS_STAGE_START: (stage: string[]) => stages.push(stage) });
  // nobody can be asked about it: the list of all tasks opens
  await game.tap('CC_nodeMainTask1');
  await game.until(() => game.shown('vTaskDialog'));
  // Exactly one message may have come; its first field is left out of the comparison.
  expect(stages.map(([, stage, about]) => [stage, about])).toEqual([['71003', `1_${task}`]]);

  MsgHandler.sendMsg('MSG_SHOW_POINT_DEBUG_INFO', { state: 1 });
  await game.until(() => game.shown('vStatisticsInfo'));
  const { mgrCop } = await import('../src/game/manager/host/mgrCop');
  mgrCop.onReceiveSdkCop('{"b_open_statics_item":"1"}');
  game.mgrBag.addItemAmount(2, -10, '253');
  expect(game.stage.texts()).toContain('1-2 -10 调试减少');
});
