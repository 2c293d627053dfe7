/** Everything that differs between a page and a test: time, timers, storage, chance and text widths. */

export interface TextStyle {
  fontSize: number;
  bold: boolean;
  spacing: number;
}

export interface KeyValueStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
  /** true for a store that ends with the page */
  temporary?: boolean;
}

export interface Host {
  /** milliseconds since 1970, the device's clock */
  now(): number;
  /** seconds that never jump, for measuring spans */
  uptime(): number;
  /** whether nobody can see the page: another one lies before it, or the phone rings */
  isHidden(): boolean;
  setInterval(callback: () => void, ms: number): number;
  clearInterval(id: number): void;
  setTimeout(callback: () => void, ms: number): number;
  clearTimeout(id: number): void;
  random(): number;
  storage: KeyValueStore;
  measureText(text: string, style: TextStyle): number;
  log(...args: unknown[]): void;
  warn(...args: unknown[]): void;
  error(...args: unknown[]): void;
}

const WIDE = /[\u2e80-\uffff]/;

/** A close guess at the width of a text in the game's font; pages replace it by the font's own measure. */
export function guessTextWidth(text: string, style: TextStyle): number {
  let em = 0;
  let count = 0;
  for (const char of text) {
    count++;
    em += WIDE.test(char) ? 1 : /[ .,:;!|'()]/.test(char) ? 0.3 : /[A-Z%]/.test(char) ? 0.66 : 0.56;
  }
  return em * style.fontSize + count * style.spacing;
}

/** Storage may be blocked by the browser: then the game plays on from memory. */
export class MemoryStore implements KeyValueStore {
  readonly entries = new Map<string, string>();
  getItem(key: string): string | null {
    return this.entries.get(key) ?? null;
  }
  setItem(key: string, value: string): void {
    this.entries.set(key, String(value));
  }
  removeItem(key: string): void {
    this.entries.delete(key);
  }
}

/** The one door to time, storage and chance. Tests and the page install their own functions. */
export const host: Host = {
  now: () => Date.now(),
  uptime: () => performance.now() / 1000,
  isHidden: () => globalThis.document?.hidden === true,
  setInterval: (callback, ms) => setInterval(callback, ms) as unknown as number,
  clearInterval: (id) => clearInterval(id),
  setTimeout: (callback, ms) => setTimeout(callback, ms) as unknown as number,
  clearTimeout: (id) => clearTimeout(id),
  random: () => Math.random(),
  storage: new MemoryStore(),
  measureText: guessTextWidth,
  log: (...args) => console.log(...args),
  warn: (...args) => console.warn(...args),
  error: (...args) => console.error(...args),
};

export function installHost(parts: Partial<Host>): void {
  Object.assign(host, parts);
}
