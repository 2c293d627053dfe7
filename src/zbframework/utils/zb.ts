import { host } from '../../engine';

/** Plain functions used all over the game. */
export const zb = {
  /** a deep copy of plain data */
  clone<T>(value: T): T {
    if (value === null || typeof value !== 'object') return value;
    if (Array.isArray(value)) return value.map((item) => zb.clone(item)) as T;
    const copy: Record<string, unknown> = {};
    for (const key of Object.keys(value)) {
      // defined, not assigned: data from outside may hold a key like "__proto__"
      const item = zb.clone((value as Record<string, unknown>)[key]);
      if (key === '__proto__') Object.defineProperty(copy, key, { value: item, enumerable: true, configurable: true });
      else copy[key] = item;
    }
    return copy as T;
  },

  /** "%s", "%d" and "%03d" take the next value each */
  format(pattern: string, ...values: unknown[]): string {
    const list = values.length === 1 && Array.isArray(values[0]) ? values[0] : values;
    let next = 0;
    return pattern.replace(/%(0?)(\d*)([sd%])/g, (_whole, zero: string, width: string, kind: string) => {
      if (kind === '%') return '%';
      const value = list[next++];
      const text = kind === 's' ? String(value) : String(Math.trunc(Number(value)) || 0);
      return text.padStart(Number(width), zero && kind === 'd' ? '0' : ' ');
    });
  },

  /** yyyy, MM, dd, hh, mm and ss of a date, local time */
  formatDate(date: Date, pattern: string): string {
    const fields: Record<string, number> = {
      MM: date.getMonth() + 1,
      dd: date.getDate(),
      hh: date.getHours(),
      mm: date.getMinutes(),
      ss: date.getSeconds(),
    };
    return pattern
      .replace('yyyy', String(date.getFullYear()))
      .replace(/MM|dd|hh|mm|ss/g, (name) => String(fields[name]).padStart(2, '0'));
  },

  dump(value: unknown, label = ''): void {
    host.log(label, JSON.stringify(value, null, 2));
  },

  length(map: object | null | undefined): number {
    return map ? Object.keys(map).length : 0;
  },

  isArray(value: unknown): value is unknown[] {
    return Array.isArray(value);
  },
};
