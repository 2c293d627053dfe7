import { host } from '../../../engine';

/** Without bounds a real number below 1; with n a whole number from 1 to n; with a and b one from a to b. */
export function random(a?: number, b?: number): number {
  if (a === undefined) return host.random();
  const from = b === undefined ? 1 : a;
  const to = b === undefined ? a : b;
  return from + Math.floor(host.random() * (to - from + 1));
}

export function randomFloat(a = 0, b = 0): number {
  const r = host.random();
  return a * r + b * (1 - r);
}

/** between a and b, bell-shaped around their middle */
export function randomFloatNormal(a: number, b: number): number {
  let z: number;
  do z = randomFloat(-3, 3);
  while (host.random() >= Math.exp((-z * z) / 2) / Math.sqrt(2 * Math.PI));
  const p = (z + 3) / 6;
  return a * (1 - p) + b * p;
}

export function randomOne<T>(list: readonly T[] | null | undefined): T | undefined {
  return list?.length ? list[random(0, list.length - 1)] : undefined;
}

export const randomArr = randomOne;

/** takes one element out of the list */
export function extractOne<T>(list: T[] | null | undefined): T | undefined {
  return list?.length ? list.splice(random(0, list.length - 1), 1)[0] : undefined;
}

/** in place */
export function shuffle<T>(list: T[]): T[] {
  for (let i = list.length - 1; i > 0; i--) {
    const j = random(0, i);
    [list[i], list[j]] = [list[j], list[i]];
  }
  return list;
}

/** n elements from different places of the list, in random order; all of them when it holds fewer */
export function randomGotArrayDatas<T>(list: readonly T[], n: number): T[] {
  return shuffle(list.slice()).slice(0, Math.max(0, n));
}

/** one record, each as likely as its weight in the named field */
export function RoundTableProbability<T extends object>(
  collection: readonly T[] | Record<string, T> | null | undefined,
  field: string,
): T | undefined {
  const records: T[] = collection ? Object.values(collection) : [];
  const weight = (record: T) => Number((record as Record<string, unknown>)[field]) || 0;
  const total = records.reduce((sum, record) => sum + weight(record), 0);
  if (!total) return undefined;
  let left = host.random() * total;
  for (const record of records) {
    left -= weight(record);
    if (left < 0) return record;
  }
  // rounding may leave a crumb at the very end
  return records.findLast((record) => weight(record) > 0);
}
