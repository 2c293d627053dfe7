/*
 * Exercises how conditions are read, in three steps that also work alone: drawing the random
 * terms, parsing and evaluating the text, and resolving an operand to an attribute call. The tests
 * share no state. Evaluation gets its values from a lookup callback, so no game has to run.
 */
import { expect, test } from 'vitest';
import { findAttribute } from './conditionAttributes';
import { drawRandomTerms, parseCondition, type Value } from './conditionParser';

/**
 * A name missing from values reads as -1, while one listed as undefined stays undefined; the rows
 * rely on that difference.
 */
function holds(text: string, values: Record<string, Value> = {}): boolean {
  return parseCondition(text).holds((name) => (name in values ? values[name] : -1));
}

// A side is split at one operator only, minus first: 2*3-1 becomes "2*3" and "1", parseFloat reads
// 2, and the result is 1, not 5. Spaces belong to names, so "day " isn't found and gives -1.
test.each([
  ['a>1||b>2&&c>3', { a: 2, b: 0, c: 0 }, true],
  ['a>1||b>2&&c>3', { a: 0, b: 3, c: 0 }, false],
  ['a>1&&b>2||c>3', { a: 0, b: 0, c: 4 }, true],
  ['[a>1||b>2]&&c>3', { a: 2, b: 0, c: 0 }, false],
  ['[a>1||b>2]&&c>3', { a: 2, b: 0, c: 4 }, true],
  ['c>3&&[a>1||b>2]', { a: 0, b: 3, c: 4 }, true],
  ['[a>1||b>2]', { a: 0, b: 3 }, true],
  ['2*3-1==5', {}, false],
  ['2*3-1==1', {}, true],
  ['1+2==3', {}, true],
  ['6/2==3', {}, true],
  ['5>-1', {}, true],
  ['a-1>=2', { a: 3 }, true],
  ['3=3', {}, false],
  ['!isRain', { isRain: 0 }, false],
  ['xyz==-1', {}, true],
  ['day >3', { day: 9 }, false],
  ['stage>=0', { stage: undefined }, false],
  ['stage==0', { stage: undefined }, false],
  ['stage!=0', { stage: undefined }, true],
  ['stage==other', { stage: undefined, other: undefined }, true],
  ['weather!=1', { weather: 'SUNNY' }, true],
  ['weather==weather', { weather: 'SUNNY' }, true],
  ['rewarded==1', { rewarded: true }, true],
])('%s with %o is %s', (text, values, expected) => {
  expect(holds(text, values)).toBe(expected);
});

test('both parts are read, the left one first, whatever the left one gives', () => {
  const seen: string[] = [];
  parseCondition('a>0||b>0&&c>d').holds((name) => {
    seen.push(name);
    return 1;
  });
  expect(seen).toEqual(['a', 'b', 'c', 'd']);
});

test('random terms are drawn one after the other and may stand inside arguments', () => {
  const numbers = [3, 8];
  const next = () => numbers.shift() as number;
  expect(drawRandomTerms('GETITEMAMOUNT(RANDOM(1,6))>RANDOM(7,9)', next)).toBe('GETITEMAMOUNT(3)>8');
  // Each malformed term throws before next is called, so the emptied list doesn't matter.
  for (const wrong of ['RANDOM(4)==4', 'RANDOM (1,2)>0', 'RANDOM(a,2)>0'])
    expect(() => drawRandomTerms(wrong, next)).toThrow(`${wrong} 条件配置错误: 随机数格式错误`);
});

test('attributes are found by their whole name or by keyword and arguments', () => {
  expect(findAttribute('mo')).toEqual({ name: 'mo', args: [] });
  // NPCSTAGE is also contained in this operand; the longer name must be searched first.
  expect(findAttribute('NPCSTAGEPASSDAY(7,2)')).toEqual({ name: 'NPCSTAGEPASSDAY', args: [7, 2] });
  expect(findAttribute('NPCSTAGE(7)')).toEqual({ name: 'NPCSTAGE', args: [7] });
  expect(findAttribute('TODAYEVENT(MSG_GOT_ITEM)')).toEqual({ name: 'TODAYEVENT', args: ['MSG_GOT_ITEM'] });
  expect(findAttribute('random(1,2)')).toBeNull();
  expect(findAttribute('isHaveBuffId')).toBeNull();
});
