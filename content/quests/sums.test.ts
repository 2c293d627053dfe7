/*
 * Pins down how `inWords` speaks: 两 for a leading two, and no last unit after the one directly
 * above it.
 */
import { expect, test } from 'vitest';
import { inWords } from './sums';

test('sums are said as people say them', () => {
  // 1200 ends in a bare 二, since 千 stands right before it; 2000 has nothing before it and keeps
  // its unit.
  const said = { 100: '一百', 1000: '一千', 1200: '一千二', 2000: '两千', 8400: '八千四', 10000: '一万' };
  const more = { 12000: '一万二', 13000: '一万三', 20000: '两万', 34400: '三万四千四' };
  for (const [amount, words] of Object.entries({ ...said, ...more })) expect(inWords(Number(amount))).toBe(words);
});
