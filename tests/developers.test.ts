import { test } from 'vitest';
import { city } from './rig/city';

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
    if (typeof view !== 'string') continue;
    const list = mgrDirector.getSceneRoot().findDeep('CC_scrollViewList')!.getComponent(ScrollView)!;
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
