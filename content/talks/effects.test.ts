/*
 * Checks that answers, offers and phone replies lead to the right option rows. Most tests compile
 * one small talk and follow the numbers from its story rows to its options, or expect an error
 * that quotes the talk's words; the last one builds a phone conversation and looks in chatOptions.
 */
import { expect, test } from 'vitest';
import { chatOptions } from '../phone/Letter';
import { callerNamed, conversation } from '../quests/phoneCall';
import { compileTalks } from './compile';
import { begins, gives, tells } from './effects';
import { act, ask, sale, say, type Talk, tale } from './Talk';

test('an answer does what it names, be it an action of the talk or an effect, and the talk goes on', () => {
  const { stories, options: rows } = compileTalks([
    {
      id: 900,
      tag: 'Stall',
      title: '罗大姐',
      actions: { pay: { does: gives(2, 5), when: 'day>1' } },
      stories: {
        deal: [
          ask(
            '要吗？',
            act('买', '买。', 'pay'),
            act('帮忙', '我帮你。', begins(351)),
            act('问问', '问问。', tells('deal')),
          ),
          say('好。'),
        ],
      },
    },
  ]);
  const [question, end] = stories;
  // Looked up by number because the order differs: "pay" counts up from 54001, while the two
  // effects without a name get 54060 and 54059.
  const done = question.optionEffects.map((id) => rows.find((row) => row.id === id));
  expect(done).toMatchObject([
    { type: 18, param: [[2, 5]], Condition: 'day>1' },
    { type: 187, param: [[351]] },
    { type: 97, param: [[question.id]] },
  ]);
  expect(question.optionJumpId).toEqual([end.id, end.id, end.id]);
});

test('an answer that buys something waits for the money, an offer with a price says so itself', () => {
  const { options } = compileTalks([
    {
      id: 900,
      tag: 'Stall',
      title: '罗大姐',
      actions: { honey: sale(1041, 25), hat: sale(9510, 120, { text: '买一顶帽子', when: 'day>1' }) },
    },
  ]);
  // Honey has no text and so is an answer, which gets the price as a condition. The hat has a
  // button text and keeps only its own condition.
  expect(options.map(({ Condition }) => Condition)).toEqual(['mo>=25', 'day>1']);
});

test.each<[string, Partial<Talk>, string]>([
  ['an action that nobody knows', { stories: { deal: [ask('要吗？', act('买', '买。', 'pay'))] } }, '"买": nothing'],
  ['a story that nobody tells', { actions: { talk: tale('问问', 'deal') } }, '"问问": no story is called "deal"'],
  [
    'an offer without words',
    { actions: { honey: sale(1041, 25) }, ...offering('honey') },
    '"来啦！": "honey" is offered',
  ],
])('%s is named beside the words where it stands', (_name, more, complaint) => {
  // toThrow looks for a part of the message, so the start of each complaint is enough.
  expect(() => compileTalks([{ id: 900, tag: 'Stall', title: '罗大姐', ...more }])).toThrow(`罗大姐, ${complaint}`);
});

/**
 * The greeting matters: a sale tells no story, so the complaint quotes this line.
 */
function offering(...offers: string[]): Partial<Talk> {
  return { meetings: [{ beats: [say('来啦！')], offers }] };
}

test('a reply on the phone does what it names, and the call goes on', () => {
  const [asked, thanks] = conversation(callerNamed('阿飞'), 990000, [
    '帮个忙？',
    [
      ['好', '好。', begins(351), '谢了！'],
      ['没空', '没空。'],
    ],
  ]);
  // The second reply has no words after it, so it jumps to 0; it has no effect either, and no
  // option row is found for it.
  expect(asked.optionJumpIds).toEqual([thanks.id, 0]);
  const done = asked.optionEffects.map((id) => chatOptions.find((row) => row.id === id)?.type);
  expect(done).toEqual([187, undefined]);
});
