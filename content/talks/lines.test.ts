import { expect, test } from 'vitest';
import calls from '../tables/chat_db';
import options from '../tables/fix_NPC_option_db';
import letters from '../tables/plot_chat_db';
import stories from '../tables/story_db';

const answers = Object.values(stories).flatMap(({ textOptions, textOptionTitles, optionEffects }) =>
  textOptions.map((text, i) => ({ text, title: textOptionTitles[i], effect: options[optionEffects[i]] })),
);

test('what the player says ends like a sentence, and what they do isn’t told by somebody else', () => {
  const said = [
    ...answers.map(({ text }) => text),
    ...Object.values(calls).flatMap(({ textOptions }) => textOptions),
    ...Object.values(letters).flatMap(({ bPlayer, content }) => (bPlayer ? [content] : [])),
  ];
  expect(said.length).toBeGreaterThan(1000);
  expect(said.filter((text) => !/[。！？…—”）]$/.test(text))).toEqual([]);
  expect(said.filter((text) => /（[^）]*你/.test(text))).toEqual([]);
});

test('a price on a button is the one that is taken', () => {
  const priced = answers.flatMap(({ title, effect }) => {
    const price = /，(\d+) 块$/.exec(title)?.[1];
    return price ? [[title, Number(price), effect?.needCoin]] : [];
  });
  expect(priced.length).toBeGreaterThan(30);
  expect(priced.filter(([, price, taken]) => price !== taken)).toEqual([]);
});
