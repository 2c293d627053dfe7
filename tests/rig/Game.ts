import type { BrowserContext, CDPSession, Page } from 'playwright-core';
import type { SceneNode, Stage } from '../../src/engine';
import { sharedBrowser } from './browser';

export interface GameOptions {
  url: string;
  /** the device's clock when the page opens, in milliseconds since 1970 or as a date text */
  time?: number | string;
  /** of every random number that the game draws */
  seed?: number;
  width?: number;
  height?: number;
  /** device pixels for one page pixel */
  density?: number;
  /** local storage before the page loads */
  storage?: Record<string, string>;
  /** runs in the page before anything of the game */
  before?: string;
  /** what the console may say without failing the run */
  allowed?: RegExp[];
  flags?: string[];
  /** waits in the device's own time, as players do: for measurements */
  patient?: boolean;
}

/** the game reports each slow search for a way; a busy machine makes some */
const SLOW_WAY = /寻路耗时/;

/** milliseconds for whatever a run waits for: a busy machine takes its time */
const PATIENCE = 60_000;

/** seconds of the game between two looks, with a rest of some milliseconds for what is still on its way */
const GLANCE = 0.1;
const REST = 5;
/** so many looks are made even where they take longer than the patience lasts */
const GLANCES = 2000;

/**
 * The game in a real browser. Clock and chance are set before the page loads, fingers are real touches, and `close`
 * fails when the console showed an error meanwhile. Nobody waits for the game's clock: while a run waits
 * for something, the game's own time passes as fast as the machine can.
 */
export class Game {
  readonly complaints: string[] = [];
  private finger = 0;

  private constructor(
    readonly page: Page,
    private readonly context: BrowserContext,
    private readonly session: CDPSession,
    private readonly allowed: RegExp[],
    private readonly patient: boolean,
  ) {
    page.on('console', (message) => {
      if (message.type() === 'error') this.complain(message.text());
    });
    page.on('pageerror', (error) => this.complain(error.stack || String(error)));
  }

  static async open(options: GameOptions): Promise<Game> {
    const browser = await sharedBrowser(options.flags);
    const context = await browser.newContext({
      viewport: { width: options.width ?? 576, height: options.height ?? 1024 },
      deviceScaleFactor: options.density ?? 1,
      hasTouch: true,
      locale: 'zh-CN',
      timezoneId: 'Asia/Shanghai',
    });
    context.setDefaultTimeout(PATIENCE);
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    const game = new Game(page, context, session, [SLOW_WAY, ...(options.allowed ?? [])], !!options.patient);
    await page.addInitScript(prepareWorld, {
      time: options.time === undefined ? null : new Date(options.time).getTime(),
      seed: options.seed ?? 1,
      storage: options.storage ?? {},
    });
    if (options.before) await page.addInitScript(options.before);
    await page.goto(options.url);
    return game;
  }

  /** Closes the page; throws when the console showed errors. */
  async close(): Promise<void> {
    await this.context.close();
    if (this.complaints.length) throw new Error(`the page complained:\n${this.complaints.join('\n')}`);
  }

  /** runs a function with the scene, inside the page */
  withStage<T, A>(callback: (stage: Stage, argument: A) => T, argument?: A): Promise<T> {
    return this.page.evaluate(
      ([source, value]) =>
        new Function('stage', 'value', `return (${source})(stage, value)`)(
          (globalThis as { stage?: unknown }).stage,
          value,
        ),
      [callback.toString(), argument] as const,
    ) as Promise<T>;
  }

  /** touches the middle of a node as it is now, if there is one: for whoever can't wait until it stands still */
  async tapAtOnce<A>(find: (stage: Stage, argument: A) => SceneNode | null | undefined, argument?: A): Promise<void> {
    const source = `(stage, value) => {
      const node = (${find})(stage, value);
      return node && onPage(stage, node.localToScreen((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height));
    }`;
    const place = await this.withStage(new Function(`return ${source}`)() as () => { x: number; y: number }, argument);
    if (place) await this.tap(place.x, place.y);
  }

  /** lets the device's clock jump ahead; running timers stay as they are */
  jump(milliseconds: number): Promise<void> {
    return this.page.evaluate((ms) => {
      (globalThis as unknown as { clockOffset: number }).clockOffset += ms;
    }, milliseconds);
  }

  /** lets the game's own seconds pass without drawing them, and waits for files that they ask for */
  async pass(seconds: number): Promise<void> {
    await this.page.evaluate(async (span) => {
      const world = globalThis as unknown as { stage?: Stage; clockOffset: number; runIntervals(ms: number): void };
      const step = 1 / 15;
      for (let left = span; left > 0; left -= step) {
        world.stage?.frame(step);
        world.clockOffset += step * 1000;
        world.runIntervals(step * 1000);
        // what has arrived meanwhile comes in
        if (Math.floor(left) !== Math.floor(left - step)) await new Promise((resolve) => setTimeout(resolve));
      }
    }, seconds);
  }

  /** steps the game until something in the page is so, and says what it was */
  async until<A, T>(look: (argument: A) => T, argument?: A, what = String(look)): Promise<Exclude<T, Nothing>> {
    const end = Date.now() + PATIENCE;
    for (let glances = 0; glances < GLANCES || Date.now() < end; glances++) {
      const found = await this.page.evaluate(look as (argument: unknown) => unknown, argument);
      if (found) return found as Exclude<T, Nothing>;
      if (this.patient) await this.page.evaluate(() => new Promise(requestAnimationFrame));
      else await this.pass(GLANCE);
      await new Promise((resolve) => setTimeout(resolve, REST));
    }
    throw new Error(`waited in vain for ${what}${argument === undefined ? '' : ` with ${JSON.stringify(argument)}`}`);
  }

  /** whether a node is there and not hidden, found by its name, or by names joined with "/", each somewhere below the last */
  isShown(path: string): Promise<boolean> {
    return this.page.evaluate(isSeen, { path, seen: true });
  }

  async waitForNode(path: string): Promise<void> {
    await this.until(isSeen, { path, seen: true }, 'a node');
  }

  async waitUntilGone(path: string): Promise<void> {
    await this.until(isSeen, { path, seen: false }, 'a node to go');
  }

  /** until a scene is there, and takes touches */
  async arrive(scene: string): Promise<void> {
    await this.waitForNode(scene);
    await this.waitUntilGone('warpBlocker');
  }

  /** touches the middle of a node, found by its name, or by names joined with "/", each somewhere below the last */
  tapNode(path: string): Promise<void> {
    return this.tapFound({ path });
  }

  /** touches the node that reads exactly so: a plate over somebody in the city, or an answer */
  tapText(text: string): Promise<void> {
    return this.tapFound({ text });
  }

  /** waits as a player would: until the thing is there, stands still, and nothing lies over it */
  private async tapFound(wanted: Wanted): Promise<void> {
    const { x, y } = await this.until(findPlace, wanted, 'something to tap');
    await this.tap(x, y);
  }

  /** page pixels from the upper left corner */
  async tap(x: number, y: number): Promise<void> {
    await this.touch('touchStart', [{ x, y, id: ++this.finger }]);
    await this.touch('touchEnd', []);
  }

  async drag(fromX: number, fromY: number, toX: number, toY: number, steps = 8): Promise<void> {
    const id = ++this.finger;
    await this.touch('touchStart', [{ x: fromX, y: fromY, id }]);
    for (let i = 1; i <= steps; i++) {
      const share = i / steps;
      await this.touch('touchMove', [{ x: fromX + (toX - fromX) * share, y: fromY + (toY - fromY) * share, id }]);
    }
    await this.touch('touchEnd', []);
  }

  /** one step of any number of fingers; the list holds those that are down */
  async touch(
    type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel',
    touchPoints: { x: number; y: number; id: number }[],
  ): Promise<void> {
    await this.session.send('Input.dispatchTouchEvent', { type, touchPoints });
  }

  screenshot(file?: string): Promise<Buffer> {
    return this.page.screenshot({ path: file });
  }

  private complain(text: string): void {
    if (!this.allowed.some((pattern) => pattern.test(text))) this.complaints.push(text);
  }
}

type Nothing = false | null | undefined | 0 | '';

interface Wanted {
  path?: string;
  text?: string;
}

/** runs in the page */
function isSeen({ path, seen }: { path: string; seen: boolean }): boolean {
  let node: SceneNode | null | undefined = (globalThis as unknown as { stage?: Stage }).stage?.root;
  for (const name of path.split('/')) node = node?.findDeep(name);
  return !!node?.activeInTree === seen;
}

/** runs in the page, at each look: where a finger reaches the node, or false */
function findPlace({ path, text }: Wanted): { x: number; y: number } | false {
  const world = globalThis as unknown as World & { stage?: Stage; lastPlace?: { x: number; y: number; since: number } };
  const { stage, lastPlace } = world;
  const [first, ...rest] = path?.split('/') ?? [];
  let node = path ? stage?.root.findDeep(first) : null;
  for (const name of rest) node = node?.findDeep(name);
  if (text !== undefined) {
    stage?.root.walk((candidate: SceneNode) => {
      if (!candidate.activeInTree) return;
      // the last one lies on top
      if (candidate.components.map((part: any) => part.text ?? '').join('') === text) node = candidate;
    });
  }
  if (!stage || !node?.activeInTree) return false;
  // a screen without its pictures is neither seen nor tapped
  for (let part: SceneNode | null = node; part; part = part.parent) if (!part.drawn) return false;
  const p = node.localToScreen((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
  const still = lastPlace?.x === p.x && lastPlace.y === p.y;
  world.lastPlace = { ...p, since: still ? lastPlace.since : stage.time };
  // a look takes its time
  if (stage.time - world.lastPlace.since < 0.4) return false;
  if (path) {
    const listens = (candidate: SceneNode) => candidate.hasListener('touchstart') || candidate.hasListener('touchend');
    const top = stage.touches.nodeAt(p.x, p.y, listens);
    const lies = (inner: SceneNode | null | undefined, outer: SceneNode | null): boolean =>
      !!inner && (inner === outer || lies(inner.parent, outer));
    if (!lies(top, node) && !lies(node, top)) return false;
  }
  // nothing moves away below the finger, however long it takes to come
  stage.frame = () => {};
  window.addEventListener('pointerup', () => Reflect.deleteProperty(stage, 'frame'), { once: true, capture: true });
  return world.onPage(stage, p);
}

/** what `prepareWorld` brings into the page */
interface World {
  /** from the scene's pixels to those of the page */
  onPage(stage: Stage, place: { x: number; y: number }): { x: number; y: number };
}

/** runs in the page, before the game */
function prepareWorld({
  time,
  seed,
  storage,
}: {
  time: number | null;
  seed: number;
  storage: Record<string, string>;
}): void {
  const world = globalThis as unknown as World & {
    clockOffset: number;
    runIntervals: (ms: number) => void;
    Date: DateConstructor;
  };
  world.onPage = (stage, { x, y }) => {
    const box = (document.querySelector('canvas.game') as HTMLElement).getBoundingClientRect();
    return { x: box.left + (x / stage.width) * box.width, y: box.bottom - (y / stage.height) * box.height };
  };
  const RealDate = Date;
  world.clockOffset = time === null ? 0 : time - RealDate.now();
  const now = () => RealDate.now() + world.clockOffset;
  world.Date = class extends RealDate {
    constructor(...values: [number]) {
      if (values.length) super(...values);
      else super(now());
    }
    static override now(): number {
      return now();
    }
  } as DateConstructor;
  // a finger that comes down after skipped time has paused
  const stamp = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')?.get;
  Object.defineProperty(Event.prototype, 'timeStamp', {
    get(this: Event) {
      return stamp?.call(this) + world.clockOffset;
    },
  });
  // those of the page go on by themselves; time that is skipped counts for them as well
  const intervals = new Map<number, { call: () => void; ms: number; skipped: number }>();
  const { setInterval: begin, clearInterval: end } = window;
  window.setInterval = ((call: () => void, ms: number) => {
    const id = begin(call, ms);
    intervals.set(id, { call, ms, skipped: 0 });
    return id;
  }) as typeof window.setInterval;
  window.clearInterval = (id) => {
    intervals.delete(id as number);
    end(id);
  };
  world.runIntervals = (ms) => {
    for (const [id, interval] of [...intervals]) {
      interval.skipped += ms;
      if (interval.skipped < interval.ms || !intervals.has(id)) continue;
      interval.skipped = 0;
      interval.call();
    }
  };
  let state = seed;
  Math.random = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  try {
    // a reload keeps what the game has written since
    if (sessionStorage.getItem('prepared')) return;
    sessionStorage.setItem('prepared', '1');
    for (const key in storage) localStorage.setItem(key, storage[key]);
  } catch {
    // storage is blocked: so be it
  }
}
