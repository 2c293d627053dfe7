/*
 * Checks two things about the memory dialog. The first test plays it on a test stage with a
 * photograph whose arrival the test itself decides, and counts the pile before and after. The
 * second sends the real texts of all memories through inTwoLines and looks at each resulting line.
 */
import { expect, test } from 'vitest';
import { memories } from '../../../../../content/quests/memories';
import { assets } from '../../../../engine';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates } from '../../../../zbframework/test/openTestScreen';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { openTestWorld } from '../../../test/openTestWorld';
import { inTwoLines, vMemoryNormalDialog } from './vMemoryNormalDialog';

const frame = (path: string) => ({ path, texture: null, width: 100, height: 200, entry: null });

test('the next photograph is laid on the pile when it has arrived, however often one taps', async () => {
  await loadTemplates('dialog/vMemoryNormalDialog');
  const pictures = ['one', 'two', 'three'];
  const { stage } = openTestWorld({}, { normal_memory_db: { 1: { id: 1, name: '', content: pictures, pictures } } });
  let arrive = (_picture: ReturnType<typeof frame>) => {};
  // Only 'two' belongs to a page that must be loaded; 'one' and 'three' are put into the store
  // directly below.
  assets.list = {
    pages: [{ url: 'late', scale: 1 }],
    frames: { two: { p: 0, r: [0, 0, 100, 200] } },
    files: {},
  } as never;
  assets.put('one', 'frame', frame('one'));
  assets.put('three', 'frame', frame('three'));
  // Keeping resolve in arrive holds the load open until the test calls it.
  assets.loadPage = () => new Promise((resolve) => (arrive = resolve));
  registerView('vMemoryNormalDialog', vMemoryNormalDialog);
  mgrDirector.openDialog('vMemoryNormalDialog', { memoryId: 1 });
  stage.run(0.5);
  const photos = () => stage.root.findDeep('CC_nodePile')?.childCount;
  // The first tap starts the wait and the other two must be swallowed by it, so the pile still
  // holds one photograph.
  for (let taps = 0; taps < 3; taps++) {
    stage.tap(288, 512);
    stage.run(0.5);
  }
  expect([photos(), !!stage.findText('照片还在路上……')]).toEqual([1, true]);
  arrive(frame('two'));
  // The load passes through a chain of promises, and each turn lets one more link run before the
  // stage moves on.
  for (let i = 0; i < 9; i++) await Promise.resolve();
  stage.run(0.5);
  expect([photos(), !!stage.findText('照片还在路上……')]).toEqual([2, false]);
  stage.tap(288, 512);
  stage.run(0.5);
  expect(photos()).toBe(3);
});

test('what stands on a photograph breaks after a pause, and fits', () => {
  const lines = memories.flatMap(({ content }) => content.flatMap((text) => inTwoLines(text).split('\n')));
  expect(lines).toContain('在清晨六点四十分，听见了河水的声音。');
  for (const line of lines) {
    // A text without a usable pause comes back whole, so an overlong one fails here.
    expect(line.length, line).toBeLessThanOrEqual(18);
    expect(line).toMatch(/[，。：；！？、…]”?$/);
  }
});
