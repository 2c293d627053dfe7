/** Helpers for data that comes back from storage, the cloud or a pasted text, and may be anything. */

export type StoredRecord = Record<string, any>;

export function isRecord(value: unknown): value is StoredRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** the value if it is a record, else an empty one */
export function asRecord(value: unknown): StoredRecord {
  return isRecord(value) ? value : {};
}

/** what was stored as a number or as its text; 0 for anything else */
export function toNumber(value: unknown): number {
  const number = typeof value === 'object' ? 0 : Number(value);
  return Number.isFinite(number) ? number : 0;
}

/** the entries of a stored list of numbers by key, without those that are none */
export function toNumbers(value: unknown): Record<string, number> {
  const isNumber = ([, entry]: [string, unknown]) => ['number', 'string'].includes(typeof entry) && entry !== '';
  const numbers = Object.entries(asRecord(value)).filter(isNumber);
  return Object.fromEntries(numbers.map(([key, entry]) => [key, toNumber(entry)]));
}

/** the entries of a stored list that hold a finite number under each of these names */
export function keepPlaced<T extends object>(value: unknown, ...names: string[]): Record<string, T> {
  const isPlaced = (entry: unknown) => names.every((name) => Number.isFinite(asRecord(entry)[name]));
  return Object.fromEntries(Object.entries(asRecord(value)).filter(([, entry]) => isPlaced(entry)));
}

/** Puts what was stored in the place of the values of a new game; what is of another kind is left out. */
export function restore<T extends StoredRecord>(fresh: T, stored: unknown): T {
  const found = asRecord(stored);
  for (const key in fresh) {
    const value = typeof fresh[key] === 'number' ? toNumber(found[key]) : found[key];
    if (value && typeof value === typeof fresh[key]) fresh[key] = value;
  }
  return fresh;
}

/** Reads a JSON text that must hold a record; throws otherwise. */
export function parseStoredRecord(text: string): StoredRecord {
  return parse(text, () => {
    throw new SyntaxError('the text is nested too deeply');
  });
}

/** The same for the player's own record, which loses no more than what is nested too deeply. */
export function parseOwnRecord(text: string): StoredRecord {
  return parse(text, (record, key) => {
    delete record[key];
  });
}

type TooDeep = (record: StoredRecord, key: string) => void;

function parse(text: string, tooDeep: TooDeep): StoredRecord {
  const value = JSON.parse(text);
  if (!isRecord(value)) throw new SyntaxError('the text holds no record');
  clean(value, 1, tooDeep);
  return value;
}

/** no record of the game is a tenth as deep, and very deep ones could not be written any more */
const MOST_LEVELS = 100;
/** would change what a record is as soon as it is copied, or keep it from being compared with a number */
const HARMFUL_KEYS = ['__proto__', 'toString', 'valueOf'];

function clean(record: StoredRecord, level: number, tooDeep: TooDeep): void {
  for (const key of HARMFUL_KEYS) if (Object.hasOwn(record, key)) delete record[key];
  for (const key in record) {
    const value = record[key];
    if (typeof value === 'object' && value !== null) {
      if (level < MOST_LEVELS) clean(value, level + 1, tooDeep);
      else tooDeep(record, key);
    }
    // "1e999" is read as endless
    else if (value === Infinity || value === -Infinity) record[key] = 0;
  }
}
