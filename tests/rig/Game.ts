import type { Browser, BrowserContext, CDPSession, Page } from 'playwright-core';
import type { SceneNode, Stage } from '../../src/engine';
import { launchBrowser } from './browser';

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
  /** while it waits for something to show up, the game's own time passes as fast as the machine can */
  hurry?: boolean;
}

/** the game reports each slow search for a way; a busy machine makes some */
const SLOW_WAY = /寻路耗时/;

/** milliseconds for whatever a run waits for: a busy machine takes its time */
const PATIENCE = 60_000;

/** seconds of the game between two looks */
const STEP = 0.5;
/** the same for whoever is in a hurry, with a rest of some milliseconds for what is still on its way */
const GLANCE = 0.1;
const REST = 5;
const GLANCES = 2000;

/**
 * The game in a real browser. Clock and chance are set before the page loads, fingers are real touches, and `close`
 * fails when the console showed an error meanwhile.
 */
export class Game {
  readonly complaints: string[] = [];
  private finger = 0;

  private constructor(
    readonly page: Page,
    private readonly browser: Browser,
    private readonly context: BrowserContext,
    private readonly session: CDPSession,
    private readonly allowed: RegExp[],
    private readonly hurry: boolean,
  ) {
    page.on('console', (message) => {
      if (message.type() === 'error') this.complain(message.text());
    });
    page.on('pageerror', (error) => this.complain(error.stack || String(error)));
  }

  static async open(options: GameOptions): Promise<Game> {
    const browser = await launchBrowser(options.flags);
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
    const game = new Game(page, browser, context, session, [SLOW_WAY, ...(options.allowed ?? [])], !!options.hurry);
    await page.addInitScript(prepareWorld, {
      time: options.time === undefined ? null : new Date(options.time).getTime(),
      seed: options.seed ?? 1,
      storage: options.storage ?? {},
    });
    if (options.before) await page.addInitScript(options.before);
    await page.goto(options.url);
    return game;
  }

  /** Closes the browser; throws when the console showed errors. */
  async close(): Promise<void> {
    await this.context.close();
    await this.browser.close();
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
      const at = node?.localToScreen((0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height);
      return at && { x: at.x, y: stage.height - at.y };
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

  /** steps the game until something in the page is so */
  async until<A>(look: (argument: A) => unknown, argument?: A): Promise<void> {
    for (let left = 180; left > 0; left -= STEP) {
      if (await this.page.evaluate(look as (argument: unknown) => unknown, argument)) return;
      await this.pass(STEP);
    }
    throw new Error(`waited in vain for ${look}${argument === undefined ? '' : ` with ${JSON.stringify(argument)}`}`);
  }

  async waitForNode(path: string, timeout = PATIENCE): Promise<void> {
    await this.find(
      (wanted) => {
        let node: SceneNode | null | undefined = (globalThis as unknown as { stage?: Stage }).stage?.root;
        for (const name of wanted.split('/')) node = node?.findDeep(name);
        return node?.activeInTree === true;
      },
      path,
      timeout,
    );
  }

  /** looks into the page until there is something */
  private async find<A, T>(look: (argument: A) => T, argument: A, timeout = PATIENCE): Promise<Exclude<T, false>> {
    const inPage = look as (argument: unknown) => T;
    if (!this.hurry) {
      const found = await this.page.waitForFunction(inPage, argument as unknown, { timeout });
      return (await found.jsonValue()) as Exclude<T, false>;
    }
    // counted, not timed: on a busy machine each glance takes longer
    for (let glances = 0; glances < GLANCES; glances++) {
      const found = await this.page.evaluate(inPage, argument as unknown);
      if (found) return found as Exclude<T, false>;
      await this.pass(GLANCE);
      await new Promise((resolve) => setTimeout(resolve, REST));
    }
    throw new Error(`there is no ${JSON.stringify(argument)}`);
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
    const { x, y } = await this.find(findPlace, wanted).catch(() =>
      Promise.reject(new Error(`nothing to tap for ${JSON.stringify(wanted)}`)),
    );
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

interface Wanted {
  path?: string;
  text?: string;
}

/** runs in the page, once a frame: where a finger reaches the node, or false */
function findPlace({ path, text }: Wanted): { x: number; y: number } | false {
  const world = globalThis as unknown as { stage?: Stage; lastPlace?: { x: number; y: number; frames: number } };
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
  world.lastPlace = { ...p, frames: still ? lastPlace.frames + 1 : 0 };
  if (world.lastPlace.frames < 3) return false;
  if (path) {
    const listens = (candidate: SceneNode) => candidate.hasListener('touchstart') || candidate.hasListener('touchend');
    const top = stage.touches.nodeAt(p.x, p.y, listens);
    const lies = (inner: SceneNode | null | undefined, outer: SceneNode | null): boolean =>
      !!inner && (inner === outer || lies(inner.parent, outer));
    if (!lies(top, node) && !lies(node, top)) return false;
  }
  const box = (document.querySelector('canvas.game') as HTMLElement).getBoundingClientRect();
  return { x: box.left + (p.x / stage.width) * box.width, y: box.bottom - (p.y / stage.height) * box.height };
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
  const world = globalThis as unknown as {
    clockOffset: number;
    runIntervals: (ms: number) => void;
    Date: DateConstructor;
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
