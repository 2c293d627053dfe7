/** Keys and values that come from a server, a host or storage. */
export type ZBRecord = Record<string, any>;

/**
 * Copies the own members of a plain object. The copy has no prototype, so that an outside key such as `__proto__` is a
 * key like any other; whatever is no plain object counts as empty.
 */
export function toRecord(value: unknown): ZBRecord {
  const record: ZBRecord = Object.create(null);
  if (!value || typeof value !== 'object' || Array.isArray(value)) return record;
  for (const [key, entry] of Object.entries(value)) record[key] = entry;
  return record;
}

/** The records of a list; whatever else it holds is left out, and what is no list is empty. */
export function toRecords(value: unknown): ZBRecord[] {
  return Array.isArray(value) ? value.filter((entry) => entry && typeof entry === 'object').map(toRecord) : [];
}

/** an independent copy of lists, records and plain values */
export function copyOf<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyOf) as T;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, copyOf(entry)])) as T;
}

/** The parsed text as a record; an unreadable text counts as empty. */
export function parseRecord(text: string | null | undefined): ZBRecord {
  try {
    return toRecord(JSON.parse(text || '{}'));
  } catch {
    return toRecord(null);
  }
}

/** Hosts and servers write codes and switches as numbers or as texts. */
export function isOne(value: unknown): boolean {
  return value === true || (value !== '' && typeof value !== 'object' && Number(value) === 1);
}
