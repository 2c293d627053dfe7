import { ZBConfig } from '../core/ZBConfig';
import { zbHost } from '../ZBHost';
import { copyOf, toRecord, type ZBRecord } from './values';
import { ZBLog } from './ZBLog';
import { ZBTimer } from './ZBTimer';

export interface ZBRequestOptions<T = string> {
  url: string;
  timeoutMillisecond: number;
  success?: (reply: T) => void;
  fail?: (reason: string) => void;
}

const ID_DIGITS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz';
const ID_LENGTH = 22;
const DEFAULT_TIMEOUT = 5000;

/** Time, texts, maps, chance and web requests for the SDK layer. */
export class ZBTools {
  // ---- time and numbers

  /** seconds since 1970, with fraction */
  static time(): number {
    return zbHost.now() / 1000;
  }

  /** since a time of `time()`; one to come is left over from a clock that was ahead, and counts as none */
  static secondsSince(stamp: number): number {
    const passed = ZBTools.time() - stamp;
    return passed < 0 ? Infinity : passed;
  }

  /** the last local midnight, in seconds since 1970 */
  static timeDay(): number {
    return new Date(zbHost.now()).setHours(0, 0, 0, 0) / 1000;
  }

  static timeInDay(): number {
    return ZBTools.time() - ZBTools.timeDay();
  }

  static isOneDay(time1: number, time2: number): boolean {
    return new Date(time1 * 1000).toDateString() === new Date(time2 * 1000).toDateString();
  }

  static formatDate(date: Date, pattern: string): string {
    const two = (value: number) => String(value).padStart(2, '0');
    const fields: Record<string, string> = {
      yyyy: String(date.getFullYear()),
      MM: two(date.getMonth() + 1),
      dd: two(date.getDate()),
      HH: two(date.getHours()),
      mm: two(date.getMinutes()),
      ss: two(date.getSeconds()),
    };
    return pattern.replace(/yyyy|MM|dd|HH|mm|ss/g, (name) => fields[name]);
  }

  /** a whole number from 1 to `a`, or from `a` to `b` */
  static random(a: number, b?: number): number {
    const [low, high] = b === undefined ? [1, a] : [a, b];
    return low + Math.floor(zbHost.random() * (high - low + 1));
  }

  static clampf(value: number, low: number, high: number): number {
    return Math.min(Math.max(value, low), high);
  }

  /** maps the range from a to b onto c to d; values outside count as the nearer end */
  static scaleInRange(value: number, a: number, b: number, c: number, d: number): number {
    if (a === b) return c;
    return c + ((ZBTools.clampf(value, Math.min(a, b), Math.max(a, b)) - a) / (b - a)) * (d - c);
  }

  // ---- texts and maps

  /** fills "%s", "%d" (whole number) and "%.2f" in their order */
  static format(pattern: string, ...values: unknown[]): string {
    let next = 0;
    return pattern.replace(/%s|%d|%\.2f/g, (placeholder) => {
      const value = values[next++];
      if (placeholder === '%s') return String(value);
      const number = Number.parseFloat(String(value)) || 0;
      return placeholder === '%d' ? String(Math.trunc(number)) : number.toFixed(2);
    });
  }

  /** a callback that returns true ends the walk */
  static forEachMap<T>(map: Record<string, T>, callback: (key: string, value: T) => unknown): void {
    for (const key of Object.keys(map)) if (callback(key, map[key]) === true) return;
  }

  static clone<T>(value: T): T {
    return copyOf(value);
  }

  static getObjSize(map: object): number {
    return Object.keys(map).length;
  }

  static sortArrayByField<T extends ZBRecord>(list: T[], field: string): T[] {
    return list.sort((a, b) => a[field] - b[field]);
  }

  static bubbleSort<T>(list: T[], compare: (a: T, b: T) => number): T[] {
    return list.sort(compare);
  }

  static toArray<T>(value: T[] | unknown): T[] {
    return Array.isArray(value) ? value : [];
  }

  /** the same map with every value as text; tables become their JSON text */
  static jsonValToStr(map: ZBRecord): ZBRecord {
    const texts = toRecord(map);
    for (const [key, value] of Object.entries(texts)) {
      texts[key] = value && typeof value === 'object' ? JSON.stringify(value) : String(value);
    }
    return texts;
  }

  /** as many leading characters as fit into the bytes */
  static substrFromByte(text: string, bytes: number): { remainStr: string; cutStr: string } {
    let used = 0;
    let cutStr = '';
    for (const char of text) {
      used += new TextEncoder().encode(char).length;
      if (used > bytes) break;
      cutStr += char;
    }
    return { remainStr: text.slice(cutStr.length), cutStr };
  }

  /** 128 random bits as 22 letters and digits, the only form that the servers take */
  static createRandomUserId(): string {
    let bits = 0n;
    for (let i = 0; i < 8; i++) bits = (bits << 16n) | BigInt(Math.floor(zbHost.random() * 65536));
    let id = '';
    for (let i = 0; i < ID_LENGTH; i++, bits /= 62n) id = ID_DIGITS[Number(bits % 62n)] + id;
    return id;
  }

  // ---- web requests: exactly one of `success` and `fail` runs, once, and never inside the call

  static httpGet(options: ZBRequestOptions): void {
    ZBTools.request(options);
  }

  /** sends a form text unchanged */
  static httpPost(options: ZBRequestOptions & { postData: string }): void {
    ZBTools.request(options, options.postData);
  }

  /** No cipher is agreed with any server, and what was meant to be encrypted must not leave in the clear. */
  static httpPostEncryption(options: ZBRequestOptions & { postString: string }): void {
    ZBTimer.callLater(0, () => options.fail?.('encryption not supported'));
  }

  /**
   * Asks a server that answers only to script elements: its script calls a function of this page with the reply. It
   * runs in the page like the game's own, so ask nobody whom you wouldn't let write the game.
   */
  static httpJsonp(options: ZBRequestOptions<any> & { data?: ZBRecord }): void {
    if (!options?.url) {
      ZBLog.console.error('ZBTools.httpJsonp 参数不合法');
      ZBTimer.callLater(0, () => options?.fail?.('参数不合法'));
      return;
    }
    const page = globalThis as unknown as Record<string, unknown>;
    const name = ZBTools.format('jsonp_%d', ZBTools.random(1000000));
    let removeScript = () => {};
    const [succeed, fail] = ZBTools.oneEnd(options, () => {
      removeScript();
      // a script that comes too late still calls
      page[name] = () => delete page[name];
    });
    page[name] = (reply: unknown) => {
      succeed(reply);
      delete page[name];
    };
    const query = Object.entries({ ...options.data, callback: name }).map(([key, value]) =>
      ZBTools.format('%s=%s', encodeURIComponent(key), encodeURIComponent(String(value))),
    );
    try {
      removeScript = zbHost.loadScript(`${options.url}?${query.join('&')}`, () => {}, false);
    } catch (error) {
      ZBTimer.callLater(0, () => fail(error instanceof Error ? error.message : String(error)));
    }
  }

  /** Adds a script of the web to the page: whoever wrote it can do all that the game can. */
  static loadJs(address: string, onLoad?: () => void, bAnonymous = false): void {
    try {
      zbHost.loadScript(address, () => onLoad?.(), bAnonymous);
    } catch (error) {
      ZBLog.console.error('ZBTools.loadJs', address, error);
    }
  }

  /** Two ways to end a request, of which the first one taken counts; after the time-out it has failed. */
  private static oneEnd<T>(options: ZBRequestOptions<T>, cleanUp: () => void) {
    let bEnded = false;
    const end = <V>(callback: ((value: V) => void) | undefined, value: V) => {
      if (bEnded) return;
      bEnded = true;
      timeout.stop();
      cleanUp();
      try {
        callback?.(value);
      } catch (error) {
        ZBLog.console.error('ZBTools.request callback has error', options.url, error);
      }
    };
    const fail = (reason: string) => end(options.fail, reason);
    const seconds = (Number(options.timeoutMillisecond) || DEFAULT_TIMEOUT) / 1000;
    const timeout = new ZBTimer(seconds, 1, () => fail('timeout')).start();
    return [(reply: T) => end(options.success, reply), fail] as const;
  }

  private static request(options: ZBRequestOptions, body?: string): void {
    const abort = new AbortController();
    const [succeed, fail] = ZBTools.oneEnd(options, () => abort.abort());
    // a service without an address would turn into a request for the page itself
    const reply = /^(https?:)?\//i.test(options.url)
      ? Promise.resolve().then(() => zbHost.fetchText({ url: options.url, body, signal: abort.signal }))
      : Promise.reject(new Error('no address'));
    reply.then(succeed, (error) => fail(error instanceof Error ? error.message : String(error)));
  }

  // ---- choices and limits

  /** a record drawn by the weight in its field; null when a weight is no number or all are 0 */
  static calcWheelTarget<T extends ZBRecord>(list: T[], field: string): T | null {
    const weights = list.map((record) => Number.parseInt(record[field], 10));
    if (weights.some(Number.isNaN)) {
      ZBLog.console.warn(`Tools.calcWheelTarget weight field not found! key=[${field}]`);
      return null;
    }
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    if (total <= 0) return null;
    const draw = ZBTools.random(total);
    let running = 0;
    return list.find((_, index) => (running += weights[index]) >= draw) ?? null;
  }

  /** an index drawn by weight; weights beyond a running sum of `cap` are out of reach unless `cap` is 0 */
  static calcWheelTargetByArray(weights: number[], cap = 0): number | null {
    const sum = weights.reduce((total, weight) => total + weight, 0);
    const draw = zbHost.random() * (cap ? Math.min(sum, cap) : sum);
    let running = 0;
    const index = weights.findIndex((weight) => (running += weight) > draw);
    return index < 0 ? null : index;
  }

  /** whether a screen recording of that kind may have that length */
  static recordVideoTimeLimit(type: string | number, seconds: number): { isConform: boolean; msg: string } {
    const limits = toRecord(ZBConfig.get('t_sdk_record_duration_limit_object'));
    const { min = 0, max = 10000 } = limits[String(type)] ?? limits['*'] ?? {};
    if (seconds < min) return { isConform: false, msg: `录屏时间少于${min}秒` };
    if (seconds > max) return { isConform: false, msg: `录屏时间大于${max}秒` };
    return { isConform: true, msg: '' };
  }
}
