/** Helpers for data that comes back from storage, the cloud or a pasted text, and may be anything. */

export type StoredRecord = Record<string, any>;

export function isRecord(value: unknown): value is StoredRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** the value if it is a record, else an empty one */
export function asRecord(value: unknown): StoredRecord {
  return isRecord(value) ? value : {};
}

/** Puts what was stored in the place of the values of a new game; what is of another kind is left out. */
export function restore<T extends StoredRecord>(fresh: T, stored: unknown): T {
  const found = asRecord(stored);
  for (const key in fresh) if (found[key] && typeof found[key] === typeof fresh[key]) fresh[key] = found[key];
  return fresh;
}

/** Reads a JSON text that must hold a record; throws otherwise. */
export function parseStoredRecord(text: string): StoredRecord {
  // such a key would change what the record is as soon as someone copies it key by key
  const dropPrototype = (key: string, value: unknown) => (key === '__proto__' ? undefined : value);
  const value = JSON.parse(text, /__proto__|\\u/.test(text) ? dropPrototype : undefined);
  if (!isRecord(value)) throw new SyntaxError('the text holds no record');
  return value;
}
