/*
 * Reads the finished tables and checks the wording of whole groups of lines at once, whoever wrote
 * them. Each test first makes sure that it has found plenty to check, then filters out the
 * offenders and expects an empty list, so that a failure prints the very lines to mend.
 */
import { expect, test } from 'vitest';
import calls from '../tables/chat_db';
import options from '../tables/fix_NPC_option_db';
import goals from '../tables/life_target_db';
import letters from '../tables/plot_chat_db';
import stories from '../tables/story_db';

/**
 * Text, title and effect of an answer lie in three lists under the same index. `optionEffects`
 * holds only the key of a row in `options`; where there is no such row, `effect` is undefined.
 */
const answers = Object.values(stories).flatMap(({ textOptions, textOptionTitles, optionEffects }) =>
  textOptions.map((text, i) => ({ text, title: textOptionTitles[i], effect: options[optionEffects[i]] })),
);

test('what the player says ends like a sentence, and what they do isn’t told by somebody else', () => {
  const said = [
    ...answers.map(({ text }) => text),
    ...Object.values(calls).flatMap(({ textOptions }) => textOptions),
    ...Object.values(letters).flatMap(({ bPlayer, content }) => (bPlayer ? [content] : [])),
  ];
  // Without a lower bound, a renamed column or an empty table would leave nothing to filter and
  // the checks below would pass.
  expect(said.length).toBeGreaterThan(1000);
  expect(said.filter((text) => !/[。！？…—”）]$/.test(text))).toEqual([]);
  // Looks for 你 inside a round bracket: what players do is told in their own words, so （举了手。）
  // passes and （你举了手。） doesn't.
  expect(said.filter((text) => /（[^）]*你/.test(text))).toEqual([]);
});

test('a price on a button is the one that is taken, and nothing is taken without one', () => {
  const prices = answers.map(({ title, effect }) => {
    // The price has to end the title after a full-width comma: "奶茶，10 块" gives 10, and a title
    // without one gives 0. An effect that takes coins behind such a title is therefore caught as
    // well, since 0 differs from `needCoin`.
    return { title, price: Number(/，(\d+) 块$/.exec(title)?.[1] ?? 0), taken: effect?.needCoin ?? 0 };
  });
  expect(prices.filter(({ price }) => price).length).toBeGreaterThan(30);
  expect(prices.filter(({ price, taken }) => price !== taken)).toEqual([]);
});

test('a question that is quoted has marks of its own', () => {
  const advices = Object.values(goals).flatMap((goal) => goal.advices.map(([text]) => text));
  expect(advices.filter((text) => text.includes('“')).length).toBeGreaterThan(50);
  // Finds an opening mark that follows another before the first is closed. “甲”，“乙” passes, because
  // the first pair is closed in time; “甲“乙”” is reported.
  expect(advices.filter((text) => /“[^”]*“/.test(text))).toEqual([]);
});
