/*
 * Holds the chat table to two rules. The first follows letters from their opening message through
 * each chain of answers, to compare them with the tasks that wait for a message; the second
 * searches message texts for words that tie them to a day.
 */
import { expect, test } from 'vitest';
import tasks from '../tables/base_task_db';
import messages from '../tables/plot_chat_db';

type Message = (typeof messages)[string];

/** the conversations of a letter from here on, by each answer */
function ways({ id, nextIds }: Message): number[][] {
  if (!nextIds.length) return [[id]];
  // A fork multiplies the paths: if 1 leads to 2 and 3, and both end, the result is [[1, 2], [1,
  // 3]]. A loop in nextIds would never return.
  return nextIds.flatMap((next) => ways(messages[next]).map((rest) => [id, ...rest]));
}

test('whatever one answers, a letter comes to the message that its task waits for', () => {
  const awaited = Object.values(tasks).filter(({ exeMsg }) => exeMsg === 'MSG_CHAT_WITH_PLOT_NPC');
  const letters = Object.values(messages)
    .filter(({ bFirst }) => bFirst)
    .map(ways);
  expect(awaited.length).toBeGreaterThan(5);
  for (const { id, exeValue } of awaited) {
    const letter = letters.find((all) => all.some((way) => way.includes(exeValue)));
    expect(letter, `task ${id}`).toBeDefined();
    // Lists the paths that miss the message, so a failure shows their ids.
    expect(
      letter?.filter((way) => !way.includes(exeValue)),
      `task ${id}`,
    ).toEqual([]);
  }
});

test('a letter that waits for its turn names no day', () => {
  const waiting = Object.values(messages).filter(({ preTaskId }) => preTaskId);
  // The whole group is gathered, since preTaskId may stand on one message only.
  const letters = new Set(waiting.map(({ mutexGroup }) => mutexGroup));
  const written = Object.values(messages).filter(({ mutexGroup }) => letters.has(mutexGroup));
  expect(letters.size).toBeGreaterThan(20);
  expect(written.filter(({ content }) => /昨晚|昨夜|今早|今晚/.test(content)).map(({ content }) => content)).toEqual(
    [],
  );
});
