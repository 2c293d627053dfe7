import { expect, test } from 'vitest';
import { memories } from '../../../../../content/quests/memories';
import { inTwoLines } from './vMemoryNormalDialog';

test('what stands on a photograph breaks after a pause, and fits', () => {
  const lines = memories.flatMap(({ content }) => content.flatMap((text) => inTwoLines(text).split('\n')));
  expect(lines).toContain('在清晨六点四十分，听见了河水的声音。');
  for (const line of lines) {
    expect(line.length, line).toBeLessThanOrEqual(18);
    expect(line).toMatch(/[，。：；！？、…]”?$/);
  }
});
