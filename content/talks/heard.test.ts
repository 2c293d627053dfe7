/*
 * Checks that the number by which saved games remember a choice depends on the talk's `id` and the
 * number written beside the choice, not on its place in a list. The mock declares one number,
 * 20061, as used up, so it may not be advised again. The first test lengthens a real talk in
 * several places and compares its numbers before and after. The second feeds in numbers that can't
 * be remembered and reads the complaint.
 */
import { expect, test, vi } from 'vitest';
import { compileTalks } from './compile';
import { leisure } from './leisure';
import { townNews } from './news';
import { act, news, say, type Talk, tale } from './Talk';
import { wishes } from './wishes';

// somebody has heard the first news of the first person, which have been deleted since
vi.mock('../released', () => ({ isReleased: (_table: string, id: number) => id === 20061 }));

const innkeeper: Talk = {
  id: 9,
  tag: 'Inn',
  title: '阿树',
  ...leisure.阿树,
  news: townNews.阿树,
  wishes: wishes.阿树,
};
/** the number of the base task by what has been said */
const numbersOf = (talk: Talk) => Object.fromEntries(compileTalks([talk]).heard.map(({ id, desc }) => [desc, id]));

test('one more thing to say, to do and to wish for in the middle moves nothing that saved games remember', () => {
  const before = numbersOf(innkeeper);
  const [first, ...others] = innkeeper.news!;
  const [wish, ...more] = innkeeper.wishes!;
  const longer = {
    ...innkeeper,
    actions: { sing: tale('唱一个', 'song'), ...innkeeper.actions },
    stories: { song: [say('啦。', { answers: [act('再来', '再来。', 'sing')] })], ...innkeeper.stories },
    news: [first, news(50, 'day>=2', '新鲜事', say('没有。')), ...others],
    wishes: [{ ...wish, number: 51, item: 5, title: '给你' }, wish, ...more],
  };
  // 20000 + 9 * 60 + 50 = 20590, and 51 gives 20591. Spreading `before` also demands that no older
  // choice has moved or vanished. `sing` carries no number, so it adds no entry.
  expect(numbersOf(longer)).toEqual({ ...before, '聊过“新鲜事”': 20590, '聊过“给你”': 20591 });
  // Comparing two results of the same formula would miss a shift that moves all of them alike.
  // This pins one to its absolute value: 20540 + 15.
  expect(before['聊过“今天这杯叫什么？”']).toBe(20555);
});

// The advice "Take 2" follows from the mock: 3 is taken, and 1 would be 20000 + 1 * 60 + 1 =
// 20061, which counts as released. In the second case the text is no string, so the complaint
// quotes the condition that stands where the number belongs.
test.each<[string, Partial<Talk>, string]>([
  [
    'twice the same',
    { news: [news(3, '', '早', say('早。')), news(3, '', '晚', say('晚。'))] },
    'belongs to "早". Take 2',
  ],
  // as somebody writes it who doesn't ask for types
  [
    'none',
    { news: [news('day>=2' as never, '早' as never, say('早。') as never)] },
    '"day>=2": a number from 1 to 60 is missing',
  ],
  ['too many', { actions: { last: tale('完了', 'end', { once: 61 }) }, stories: { end: [say('完。')] } }, '"完了"'],
])('a number that saved games can not remember is refused with a free one: %s', (_name, more, complaint) => {
  expect(() => compileTalks([{ id: 1, tag: 'Somebody', title: '某人', ...more }])).toThrow(complaint);
});
