/**
 * Calls back with key and value: whole-number keys first, ascending, then the others in the order in which they were
 * added. A callback that returns true ends the walk.
 */
export function forEachMap<T>(
  map: Record<string, T> | readonly T[] | null | undefined,
  callback: (key: string, value: T) => unknown,
): void {
  if (!map) return;
  const source = map as Record<string, T>;
  for (const key of Object.keys(source)) {
    // the callback may have removed a later entry
    if (Object.hasOwn(source, key) && callback(key, source[key]) === true) return;
  }
}

export function getObjSize(map: object | null | undefined): number {
  return map ? Object.keys(map).length : 0;
}

export function getTableCount(value: object | null | undefined): number {
  return getObjSize(value);
}

/** A new list, sorted by number fields; "-name" sorts downwards, equal elements keep their order. */
export function sortArrayByField<T>(list: readonly T[], keys: string | readonly string[]): T[] {
  const fields = (typeof keys === 'string' ? [keys] : keys).map((key) =>
    key.startsWith('-') ? { name: key.slice(1), sign: -1 } : { name: key, sign: 1 },
  );
  return list.slice().sort((a, b) => {
    for (const { name, sign } of fields) {
      const difference = Number((a as any)[name]) - Number((b as any)[name]);
      if (difference) return sign * difference;
    }
    return 0;
  });
}

/** how many elements of the second list are in the first */
export function getArrSameCount<T>(a: readonly T[], b: readonly T[]): number {
  return b.filter((element) => a.includes(element)).length;
}

export function isArrSame<T>(a: readonly T[], b: readonly T[]): boolean {
  return getArrSameCount(a, b) === b.length && getArrSameCount(b, a) === a.length;
}

export function bubbleSort<T>(list: T[], compare: (a: T, b: T) => number): T[] {
  for (let end = list.length - 1; end > 0; end--) {
    for (let i = 0; i < end; i++) {
      if (compare(list[i], list[i + 1]) > 0) [list[i], list[i + 1]] = [list[i + 1], list[i]];
    }
  }
  return list;
}

export function isZero(value: unknown): boolean {
  return value === 0;
}

export function clamp(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

export const clampf = clamp;

/** holds the value between a and b, in either order, then maps that range onto c to d */
export function scaleInRange(value: number, a: number, b: number, c: number, d: number): number {
  if (a === b) return c;
  return c + ((clamp(value, Math.min(a, b), Math.max(a, b)) - a) / (b - a)) * (d - c);
}
