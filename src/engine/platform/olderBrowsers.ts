/** Gives browsers of 2021 (Chrome 89, Safari 15) the functions that they lack. Imported before anything of the game. */

type Test = (value: unknown, index: number, list: ArrayLike<unknown>) => unknown;

function at(this: ArrayLike<unknown>, index: number): unknown {
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? this.length + place : place];
}

function findLastIndex(this: ArrayLike<unknown>, test: Test, self?: unknown): number {
  for (let i = this.length - 1; i >= 0; i--) if (test.call(self, this[i], i, this)) return i;
  return -1;
}

function findLast(this: ArrayLike<unknown>, test: Test, self?: unknown): unknown {
  return this[findLastIndex.call(this, test, self)];
}

function hasOwn(object: object, key: PropertyKey): boolean {
  return Object.getOwnPropertyDescriptor(object, key) !== undefined;
}

function timeout(milliseconds: number): AbortSignal {
  const breaker = new AbortController();
  setTimeout(() => breaker.abort(), milliseconds);
  return breaker.signal;
}

type World = Pick<typeof globalThis, 'Object' | 'Array' | 'Uint8Array' | 'String' | 'AbortSignal'>;

/** what a browser has of its own stays */
export function addMissing({
  Object: Objects,
  Array: Lists,
  Uint8Array: Bytes,
  String: Texts,
  AbortSignal,
}: World): void {
  const search = { at, findLast, findLastIndex };
  const needed: [owner: object, functions: Record<string, unknown>][] = [
    [Objects, { hasOwn }],
    [Lists.prototype, search],
    // what all lists of numbers have in common
    [Object.getPrototypeOf(Bytes.prototype), search],
    [Texts.prototype, { at }],
    [AbortSignal, { timeout }],
  ];
  for (const [owner, functions] of needed) {
    for (const [name, value] of Object.entries(functions)) {
      // they show up in no loop
      if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
    }
  }
}

addMissing(globalThis);
