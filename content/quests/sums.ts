import type { Condition } from '../schema';

/** What 钱有财 asks for on which evening of the main line. Whoever names a sum takes it from here. */

/** debts until the twentieth evening, then loans */
export const SUMS = {
  1: 100,
  2: 300,
  3: 1000,
  5: 2500,
  7: 3000,
  10: 5000,
  14: 7000,
  20: 10000,
  26: 10000,
  33: 13000,
  41: 15000,
  50: 16000,
  60: 18000,
};
export type Evening = keyof typeof SUMS;
const LAST_DEBT = 20;

/** of the flat by the river */
export const RENT = 1500;

const debts = Object.entries(SUMS)
  .map(([evening, sum]) => ({ evening: Number(evening), sum }))
  .filter(({ evening }) => evening <= LAST_DEBT);

/** the purse is too light for what he will ask for within some days */
export const IN_NEED: Condition = `[mainTaskProgress<=10&&mo<${SUMS[10]}||mainTaskProgress>10&&mo<${SUMS[60]}]`;
/** nothing is lost by going to bed early */
export const OWES_NOTHING: Condition = `[mainTaskProgress>${LAST_DEBT}||mo>=${SUMS[LAST_DEBT]}]`;

/** 钱有财 calls one of them in tonight */
export const DUE_TONIGHT: Condition = `[${debts.map(({ evening }) => `mainTaskProgress==${evening}`).join('||')}]`;

/** whoever pays that much still has what is due tonight, or tomorrow night */
export const canSpare = (price: number): Condition =>
  [
    `mo>=${price}`,
    ...debts.map(
      ({ evening, sum }) => `[mainTaskProgress<${evening - 1}||mainTaskProgress>${evening}||mo>=${price + sum}]`,
    ),
  ].join('&&');

const DIGITS = '零一二三四五六七八九';
const UNITS: [value: number, unit: string][] = [
  [10000, '万'],
  [1000, '千'],
  [100, '百'],
];

/** as people say it: 一万三, 两万, 八千四 */
export function inWords(amount: number): string {
  const digits = UNITS.map(([value]) => Math.floor(amount / value) % 10);
  const first = digits.findIndex(Boolean);
  const last = digits.findLastIndex(Boolean);
  const words = UNITS.map(([, unit], i) => {
    if (!digits[i]) return '';
    const digit = digits[i] === 2 && i === first ? '两' : DIGITS[digits[i]];
    // after the unit above it, the last one goes without saying
    return i === last && digits[i - 1] ? digit : digit + unit;
  });
  return words.join('');
}

export const sumOf = (evening: Evening): string => inWords(SUMS[evening]);

/** everything that has been paid back by this evening */
export const paidBy = (evening: number): string =>
  inWords(
    Object.entries(SUMS)
      .filter(([due]) => Number(due) <= Math.min(evening, LAST_DEBT))
      .reduce((sum, [, amount]) => sum + amount, 0),
  );
export const ALL_DEBTS = paidBy(LAST_DEBT);
