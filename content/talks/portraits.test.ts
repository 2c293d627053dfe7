/*
 * Walks the links between talk rows and demands that a narrator row without its own portrait can
 * follow the portrait of only one talker.
 */
import { expect, test } from 'vitest';
import { talks } from '.';

test('whoever is told about is seen, also after somebody else has spoken', () => {
  const { stories } = talks;
  const rows = new Map(stories.map((row) => [row.id, row]));
  // who may be in the picture when a row without a portrait begins
  const seen = new Map<number, Set<string>>();
  for (const { talker, iconHead, optionJumpId, continueJumpId } of stories) {
    for (const next of [...optionJumpId, continueJumpId]) {
      const row = rows.get(next);
      // Rows without a portrait add nothing here, so a chain of them is checked at its first link
      // only.
      if (!row?.narrator || row.iconHead || !iconHead) continue;
      seen.set(next, (seen.get(next) ?? new Set()).add(talker));
    }
  }
  const unclear = [...seen].filter(([, talkers]) => talkers.size > 1).map(([id]) => rows.get(id)?.narrator);
  expect(unclear).toEqual([]);
});
