/*
 * Opens the game in a real browser and spoils one thing at a time: lost files, blocked storage,
 * missing functions, a hidden page. Most of this is done by a script given as `before`, which
 * changes the page's own functions, or by a server that refuses chosen files. Tests of single
 * features run in an empty scene from the sources, where the stage can be reached directly; tests
 * of loading and of whole pictures use the built game. Both servers are shared by the tests, while
 * each test opens pages of its own.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { Stage } from '../src/engine';
import { Game, type GameOptions } from './rig/Game';
import { Pixels } from './rig/pixels';
import { quietDay } from './rig/records';
import { type Served, serveBuilt, serveSources } from './rig/servers';

/** What the page promises the game: a fitting screen, fingers, keys, hiding, and clear words when something is missing. */
let built: Served;
let sources: Served;

beforeAll(async () => {
  built = await serveBuilt();
  sources = await serveSources();
});
afterAll(async () => {
  // The question marks matter when starting a server has failed: the other one is still closed,
  // and the first error stays the visible one.
  await built?.close();
  await sources?.close();
});

/**
 * The options come last, so a test may override even the address. `run` gets the game only after
 * the page has called itself ready, and the page is closed afterwards.
 */
async function withEmptyScene(run: (game: Game) => Promise<void>, options: Partial<GameOptions> = {}): Promise<void> {
  const game = await Game.open({ url: `${sources.url}preview.html?scene=empty&size=window`, ...options });
  await game.page.waitForSelector('body[data-ready=yes]');
  await run(game);
  await game.close();
}

// The design is 576 wide on narrow windows and grows in height: 844 / 390 * 576 gives 1247. A wide
// window is held at three to four: 900 high allows 675 of width, which stands for 768 by 1024
// units.
test.each([
  ['a small phone', 360, 640, 576, 1024, 360, 640],
  ['a tall phone', 390, 844, 576, 1247, 390, 844],
  ['a wide desktop window', 1440, 900, 768, 1024, 675, 900],
])('the screen fits %s', async (_name, width, height, designWidth, designHeight, canvasWidth, canvasHeight) => {
  await withEmptyScene(
    async (game) => {
      expect(await game.withStage((stage) => [stage.width, stage.height])).toEqual([designWidth, designHeight]);
      const box = await game.page.locator('canvas.game').boundingBox();
      expect(Math.round(box?.width ?? 0)).toBe(canvasWidth);
      expect(Math.round(box?.height ?? 0)).toBe(canvasHeight);
      // What is left over is shared by both sides: (1440 - 675) / 2 is 382.5. On the phones it is
      // 0.
      expect(box?.x).toBeCloseTo((width - canvasWidth) / 2, 0);
    },
    { width, height },
  );
});

test('two fingers are two touches, in design units', async () => {
  await withEmptyScene(async (game) => {
    await game.withStage((stage) => {
      const log: string[] = [];
      // The log hangs on the global object because a later `evaluate` is a separate call into the
      // page and could not reach a local variable.
      Object.assign(globalThis, { log });
      for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel']) {
        stage.canvas.on(type, (touch: any) => {
          log.push(`${type} ${Math.round(touch.location.x)},${Math.round(touch.location.y)}`);
        });
      }
    });
    await game.touch('touchStart', [{ x: 100, y: 24, id: 1 }]);
    // Each call gives all the fingers that are down, not just the new one. Finger 1 has not
    // changed, so only finger 2 may report a start.
    await game.touch('touchStart', [
      { x: 100, y: 24, id: 1 },
      { x: 300, y: 524, id: 2 },
    ]);
    await game.touch('touchMove', [
      { x: 110, y: 24, id: 1 },
      { x: 300, y: 524, id: 2 },
    ]);
    // An empty list means that no finger is left, so both are lifted at once.
    await game.touch('touchEnd', []);
    const log = await game.page.evaluate(() => (globalThis as unknown as { log: string[] }).log);
    // One page pixel is one unit here, and y runs upwards: 24 from the top of 1024 becomes 1000,
    // and 524 becomes 500. Finger 2 stood still during the move and must not appear in it.
    expect(log.slice(0, 3)).toEqual(['touchstart 100,1000', 'touchstart 300,500', 'touchmove 110,1000']);
    // The two ends may come in either order, so they are sorted before the comparison.
    expect(log.slice(3).sort()).toEqual(['touchend 110,1000', 'touchend 300,500']);
  });
});

test('hiding is told once, and a held finger is let go', async () => {
  await withEmptyScene(async (game) => {
    const log = await game.withStage((stage) => {
      const heard: string[] = [];
      for (const type of ['hidden', 'shown']) stage.root.on(type, () => heard.push(type));
      stage.canvas.on('touchcancel', () => heard.push('cancelled'));
      stage.canvas.on('touchstart', () => {});
      stage.touches.start(1, 100, 100);
      let hidden = false;
      // A test cannot really hide the page, so `document.hidden` answers from a local variable
      // that `change` sets before it sends the events.
      Object.defineProperty(document, 'hidden', { get: () => hidden });
      const change = (value: boolean) => {
        hidden = value;
        document.dispatchEvent(new Event('visibilitychange'));
        // Browsers tell of hiding by more than one event. Two calls with `true` send four signals
        // in all, and the game may pass on just one `hidden`.
        window.dispatchEvent(new Event(value ? 'pagehide' : 'pageshow'));
      };
      change(true);
      change(true);
      change(false);
      return heard;
    });
    // The held finger has to be cancelled before the game hears that it is hidden.
    expect(log).toEqual(['cancelled', 'hidden', 'shown']);
  });
});

/** the page stands still between `leave` and `comeBack`, which lets one frame be drawn */
const PAUSES = `{
  const now = performance.now.bind(performance);
  const frame = requestAnimationFrame.bind(window);
  let away = 0;
  let held = null;
  performance.now = () => now() + away;
  window.requestAnimationFrame = (call) => (held ? held.push(call) : frame(call));
  window.leave = () => { held = []; };
  window.comeBack = (milliseconds) => {
    away += milliseconds;
    const calls = held.splice(0);
    return new Promise((done) => frame((time) => { for (const call of calls) call(time); done(); }));
  };
}`;

test('whoever comes back after minutes finds the city as it was, in the first picture', async () => {
  const storage = { record_game518_v2: JSON.stringify(quietDay(20)) };
  // `PAUSES` has to run before the game's code, so that the game finds the replaced clock and
  // frame function from its first call on.
  const game = await Game.open({ url: built.url, storage, before: PAUSES });
  await game.tapNode('CC_buttonContinue');
  await game.arrive('vGameScene');
  // the lamps have come on
  await game.pass(2);
  for (let frame = 0; frame < 3; frame++) await game.page.evaluate(() => new Promise(requestAnimationFrame));
  // From here on, requested frames are collected and not run, so the picture below is the last one
  // before the pause.
  await game.page.evaluate('leave()');
  const before = await Pixels.of(await game.screenshot());
  for (const minutes of [3.5, 10]) {
    // The clock jumps and the collected calls run in a single frame. Their own requests are
    // collected again, so the page stands still for the screenshot. The jumps add up: after the
    // second round the clock is 13.5 minutes ahead.
    await game.page.evaluate(`comeBack(${minutes * 60_000})`);
    const after = await Pixels.of(await game.screenshot());
    let looks = 0;
    let different = 0;
    for (let y = 0; y < before.height; y += 8) {
      // One pixel in eight is compared in each direction, and a small difference in colour, up to
      // 24, is let pass. The inner loop also counts the samples.
      for (let x = 0; x < before.width; x += 8, looks++) if (!after.near(x, y, before.at(x, y), 24)) different++;
    }
    // a few people have moved
    expect(different / looks, `${minutes} minutes`).toBeLessThan(0.1);
  }
  await game.close();
});

/** as browsers do that keep their user from being recognised: no canvas can be read, and no texture is larger than promised */
const HIDES = `{
  CanvasRenderingContext2D.prototype.getImageData = (x, y, width, height) => {
    const image = new ImageData(width, height);
    image.data.fill(150);
    return image;
  };
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext]) {
    const { texImage2D } = prototype;
    prototype.texImage2D = function (...given) {
      if (given.length < 9 || Math.max(given[3], given[4]) <= 2048) texImage2D.apply(this, given);
    };
  }
}`;

test('a browser that hides what it runs on shows the title and its words as others do', async () => {
  // The same page is opened twice side by side, and the one with the empty script is the measure
  // for the other.
  const [usual, hiding] = await Promise.all(
    ['', HIDES].map(async (before) => {
      const game = await Game.open({ url: built.url, before });
      await game.arrive('vHubScene');
      await game.page.evaluate(() => new Promise(requestAnimationFrame));
      const picture = await Pixels.of(await game.screenshot());
      await game.close();
      return picture;
    }),
  );
  // Gives the share of the area that differs, each sample standing for step * step pixels. Over
  // 576 by 1024 with a step of 8 there are 9216 samples: 460 different ones stay under 0.05, 461
  // do not.
  const different = (left: number, top: number, width: number, height: number, step: number) => {
    let count = 0;
    for (let y = top; y < top + height; y += step)
      for (let x = left; x < left + width; x += step) if (!hiding.near(x, y, usual.at(x, y), 40)) count++;
    return (count * step * step) / width / height;
  };
  // The words get a check of their own, pixel by pixel. Their field is less than one hundredth of
  // the scene, so even wholly broken words would not show in the first number.
  const [scene, words] = [different(0, 0, 576, 1024, 8), different(220, 870, 136, 36, 1)];
  // only people move
  expect(Math.max(scene, words), `${scene} of the scene, ${words} of the words`).toBeLessThan(0.05);
});

test('keys have names and do not repeat', async () => {
  await withEmptyScene(async (game) => {
    await game.withStage((stage) => {
      const log: string[] = [];
      Object.assign(globalThis, { log });
      stage.root.on('keydown', (name: string, held: { ctrl: boolean }) =>
        log.push(`${name}${held.ctrl ? '+ctrl' : ''}`),
      );
    });
    await game.page.keyboard.down('a');
    // A second press without a release in between is what the browser sends for a key held down;
    // the log must have it once.
    await game.page.keyboard.down('a');
    await game.page.keyboard.up('a');
    await game.page.keyboard.press('Control+1');
    await game.page.keyboard.press('ArrowLeft');
    const log = await game.page.evaluate(() => (globalThis as unknown as { log: string[] }).log);
    // With Control+1 the modifier goes down first and is reported as a key of its own, already
    // with `ctrl` set.
    expect(log).toEqual(['a', 'control+ctrl', '1+ctrl', 'left']);
  });
});

describe('when something is missing', () => {
  test('without WebGL the page says why there is no game', async () => {
    const game = await Game.open({
      url: built.url,
      before: 'HTMLCanvasElement.prototype.getContext = () => null; delete globalThis.OffscreenCanvas;',
      allowed: [/WebGL/i],
    });
    await game.page.waitForSelector('.failure');
    expect(await game.page.locator('.failure').textContent()).toContain('WebGL');
    await game.close();
  });

  test.each([
    ['once: the page asks for it again', 1, 'canvas.game'],
    ['again and again: the page says so', Infinity, '.failure a'],
  ])('the first code file is lost %s', async (_name, times, seen) => {
    // The count goes down only for files that match, because `&&` stops before it otherwise. With
    // 1 the second request is answered; `Infinity` never runs out, so the file never comes.
    let left = times;
    const server = await serveBuilt('dist', '/', (file) => /index-.*\.js$/.test(file) && left-- > 0);
    const game = await Game.open({ url: server.url, allowed: [/503/] });
    await game.page.waitForSelector(seen);
    await game.close();
    await server.close();
  });

  test.each([
    ['the watchman is lost', /watch\.js/, 1],
    ['the styles are lost again and again', /\.css/, 3],
    ['both are', /watch\.js|\.css/, 4],
  ])('the game lies in the middle of the page though %s', async (_name, lost, times) => {
    // The count is shared by all files that match: in the last row the watchman and the styles use
    // up the four losses together.
    let left = times;
    const server = await serveBuilt('dist', '/', (file) => lost.test(file) && left-- > 0);
    const game = await Game.open({ url: server.url, width: 1000, height: 600, allowed: [/503/] });
    await game.waitForNode('vHubScene');
    // At 600 high the canvas is 450 wide, which leaves (1000 - 450) / 2 = 275 on the left. The
    // place is polled, since the layout may settle after the scene has appeared.
    await expect.poll(() => game.page.locator('canvas.game').boundingBox()).toMatchObject({ x: 275, y: 0 });
    await game.close();
    await server.close();
  });

  test('the game begins though the browser lets nobody read styles that are still on their way', async () => {
    const before = `Object.defineProperty(CSSStyleSheet.prototype, 'cssRules', {
      get() { throw new DOMException('not yet', 'InvalidAccessError'); },
    });`;
    // Reading `cssRules` throws for every sheet and at any time, so the start must not depend on
    // that answer.
    const game = await Game.open({ url: built.url, width: 1000, height: 600, before });
    await game.waitForNode('vHubScene');
    await expect.poll(() => game.page.locator('canvas.game').boundingBox()).toMatchObject({ x: 275, y: 0 });
    await game.close();
  });

  test.each([
    ['the first code file', /index-.*\.js/],
    ['the rest of the code', /main-.*\.js/],
  ])('a browser that is too old for %s is told so', async (_name, file) => {
    // The empty page comes first so that the route is in place before the game asks for its code.
    // The body sent instead is a syntax error in any browser, just as new syntax is in an old one.
    const game = await Game.open({ url: 'about:blank', allowed: [/SyntaxError|too old/] });
    await game.page.route(file, (route) =>
      route.fulfill({ contentType: 'text/javascript', body: 'class { new words }' }),
    );
    await game.page.goto(built.url);
    await game.page.waitForSelector('.failure a');
    // Comparing the whole list also proves that the message appears once and not once for each
    // failed file.
    expect(await game.page.locator('.failure').allTextContents()).toEqual([expect.stringContaining('太旧')]);
    await game.close();
  });

  test('a browser of 2021 can read the code, and gets the functions that it lacks', async () => {
    const folder = 'dist/assets';
    // Looks for syntax that cannot be added at run time: static blocks, `#name in` checks and
    // lookbehind in patterns. `#define` is left out, being a line of shader text. The names of the
    // files are kept, so a failure tells where to look.
    const newer = readdirSync(folder).filter((file) =>
      /\bstatic ?\{|#(?!define)\w+ in |\(\?<[=!]/.test(readFileSync(`${folder}/${file}`, 'utf8')),
    );
    expect(newer).toEqual([]);
    // Missing functions, unlike syntax, can be supplied by the page, so they are deleted before it
    // starts. The shared prototype of the typed arrays has no global name and is reached through
    // `Uint8Array`.
    const before = `for (const type of [Array, String, Object.getPrototypeOf(Uint8Array)]) {
      for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'with']) delete type.prototype[name];
    }
    delete Object.hasOwn; delete Object.groupBy; delete AbortSignal.timeout; delete globalThis.structuredClone;`;
    const game = await Game.open({ url: built.url, before });
    await game.waitForNode('vHubScene');
    await game.close();
  });

  test('a file of the page that never comes leaves no white page', async () => {
    const game = await Game.open({ url: 'about:blank' });
    // The handler neither answers nor refuses, so the requests stay open for good.
    await game.page.route(/watch\.js|\.css/, () => {});
    // Waiting for the usual load event would never end with these requests open; `commit` returns
    // as soon as the document begins to arrive.
    await game.page.goto(built.url, { waitUntil: 'commit' });
    const painted = () => performance.getEntriesByName('first-contentful-paint').length > 0;
    await game.page.waitForFunction(painted, null, { polling: 100 });
    expect(await game.page.locator('.opening').innerText()).toMatch(/下载.*重试/);
    await game.close();
  });

  test('without the list of files the page says so', async () => {
    const game = await Game.open({
      url: built.url,
      before: `const real = fetch; globalThis.fetch = (url, ...rest) =>
        String(url).includes('assets.json') ? Promise.resolve(new Response('', { status: 404 })) : real(url, ...rest);`,
      allowed: [/list of files/, /assets\.json/],
    });
    await game.page.waitForSelector('.failure');
    expect(await game.page.locator('.failure').textContent()).toContain('网络');
    await game.close();
  });

  test('a picture comes a little later when its request was lost and the next answer broke off', async () => {
    // Faults are counted for each address with `pages/` in it: the first request is rejected, the
    // second gets a response whose body fails while it is read, and the third is real. The game
    // must therefore also try again after an answer that looked good at first.
    const game = await Game.open({
      url: `${sources.url}preview.html?view=dialog/vPromptDialog`,
      before: `const real = fetch; const faults = new Map(); globalThis.fetch = (url, ...rest) => {
        const before = faults.get(url) ?? 0;
        if (!String(url).includes('pages/') || before === 2) return real(url, ...rest);
        faults.set(url, before + 1);
        const fault = new TypeError('lost');
        if (before === 0) return Promise.reject(fault);
        return Promise.resolve(new Response(new ReadableStream({ pull: (body) => body.error(fault) })));
      };`,
    });
    // Any value of the mark will do here, not just `yes`: the pictures are judged by the next
    // wait.
    await game.page.waitForSelector('body[data-ready]');
    await game.page.waitForFunction(() => {
      const { stage } = globalThis as unknown as { stage: Stage };
      const pictures = stage.root.getComponentsInChildren(Object as never).filter((part: any) => part.frame);
      // `every` is true for an empty list, so the length is checked too; otherwise a view without
      // any picture parts would pass.
      return pictures.length > 0 && pictures.every((part: any) => part.picture);
    });
    await game.close();
  });

  test('a screen opens also while the network is away', async () => {
    const game = await Game.open({ url: built.url, allowed: [/./] });
    await game.waitForNode('vHubScene');
    // The network goes away only after the title has come up, so the settings have to open from
    // what is loaded by then.
    await game.page.context().setOffline(true);
    await game.tapNode('CC_buttonSetting');
    await game.waitForNode('CC_buttonMusic');
    await game.close();
  });

  test('with blocked storage the game plays on, after one line in the console', async () => {
    await withEmptyScene(
      async (game) => {
        expect(game.complaints).toEqual([]);
        expect(await game.withStage((stage) => stage.frameCount)).toBeGreaterThan(0);
      },
      {
        before: `Object.defineProperty(window, 'localStorage', { get() { throw new Error('blocked'); } });`,
        allowed: [/keeps no data/],
      },
    );
  });

  test('a missing picture, a broken template, an unknown and a failing component cost one line each', async () => {
    // Every line is allowed in the console, because the page collects `lines` itself and they are
    // counted one fault at a time.
    const game = await Game.open({ url: `${sources.url}preview.html?scene=broken`, allowed: [/./] });
    await game.page.waitForSelector('body[data-ready=yes]');
    const lines = await game.page.evaluate(() => (globalThis as unknown as { lines: string[] }).lines);
    expect(lines.filter((line) => line.includes('test/nowhere'))).toHaveLength(1);
    expect(lines.filter((line) => line.includes('view/broken'))).toHaveLength(1);
    expect(lines.filter((line) => line.includes('NoSuchThing'))).toHaveLength(1);
    expect(lines.filter((line) => line.includes('Clumsy.onLoad'))).toHaveLength(1);
    // Frames must go on being counted after the four faults: none of them may stop the loop.
    const before = await game.withStage((stage) => stage.frameCount);
    await game.page.waitForFunction(
      (count) => (globalThis as unknown as { stage: Stage }).stage.frameCount > count,
      before,
    );
    await game.close();
  });
});
