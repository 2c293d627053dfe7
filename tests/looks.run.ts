/*
 * Draws a scene of sample looks in a real page and compares single pixels of its screenshot with
 * known colours. The server, the page and the first picture are made once and shared: most tests
 * only read that picture. The later ones take the WebGL context away and give it back, then expect
 * the same pixels again; the first of these does so to the shared page and compares with the first
 * picture, the others open pages of their own.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Engine } from '../src/engine/platform/startEngine';
import { Game } from './rig/Game';
import { Pixels } from './rig/pixels';
import { type Served, serveSources } from './rig/servers';

/**
 * colours are written without #, as Pixels gives them back
 */
const RED = 'e8604c';
const YELLOW = 'f6c445';
const GREEN = '5fae6b';
const BLUE = '4d8fd1';
const DARK = '4a3528';
const PAPER = 'f3e2c7';

let server: Served;
let game: Game;
let picture: Pixels;

// The order matters: the address comes from the running server, and the picture may be taken only
// after the page has marked itself ready.
beforeAll(async () => {
  server = await serveSources();
  game = await Game.open({ url: `${server.url}preview.html?scene=looks` });
  await game.page.waitForSelector('body[data-ready=yes]');
  picture = await Pixels.of(await game.screenshot('test-results/looks.png'));
});

// `?.` because these are still undefined if the preparation failed before it came to them
afterAll(async () => {
  await game?.close();
  await server?.close();
});

/** points from the middle of a cell; cells stand 140 × 150 apart */
const cells: [title: string, column: number, row: number, points: [x: number, y: number, color: string][]][] = [
  [
    'simple',
    0,
    0,
    [
      [-30, -20, RED],
      [30, -20, YELLOW],
      [-30, 20, GREEN],
      [30, 20, BLUE],
    ],
  ],
  [
    'sliced keeps its corners',
    1,
    0,
    [
      [-58, 0, DARK],
      [-54, -20, RED],
      [54, 20, BLUE],
    ],
  ],
  [
    'tiled repeats',
    2,
    0,
    [
      [-45, -30, RED],
      [20, -30, RED],
      [-45, 30, RED],
    ],
  ],
  [
    'filled from the left',
    3,
    0,
    [
      [-30, -20, RED],
      [30, -20, PAPER],
    ],
  ],
  [
    'filled from below, but for the rim that was cut away',
    0,
    1,
    [
      [-30, -20, PAPER],
      [-30, 5, GREEN],
      [-30, 30, PAPER],
    ],
  ],
  [
    'radial, clockwise from the top',
    1,
    1,
    [
      [30, -20, YELLOW],
      [30, 20, BLUE],
      [-10, 20, GREEN],
      [-30, -20, PAPER],
    ],
  ],
  ['gray', 2, 1, [[-30, -20, '878787']]],
  ['tint', 3, 1, [[-30, -20, 'f6bfb7']]],
  [
    'flash',
    0,
    2,
    [
      [0, 0, 'ffffff'],
      [-50, -20, RED],
    ],
  ],
  [
    'drawing',
    3,
    2,
    [
      [0, 22, YELLOW],
      [45, 25, BLUE],
    ],
  ],
  [
    'rectangular mask',
    0,
    3,
    [
      [-57, -43, RED],
      [-66, 0, PAPER],
    ],
  ],
  [
    'elliptic mask',
    1,
    3,
    [
      [10, -38, YELLOW],
      [-57, -40, PAPER],
    ],
  ],
  [
    'picture mask',
    2,
    3,
    [
      [5, -30, YELLOW],
      [-54, -40, PAPER],
    ],
  ],
  [
    'scratched mask in a window',
    3,
    3,
    [
      [0, -20, PAPER],
      [-40, -30, RED],
      [-66, 0, PAPER],
    ],
  ],
  [
    'skeleton',
    1,
    4,
    [
      [-12, 5, RED],
      [0, -25, 'ffb080'],
    ],
  ],
];

test.each(cells)('%s', (_title, column, row, points) => {
  // The middle of the first cell is at 78, 72. 'drawing' in column 3, row 2 has its middle at 498,
  // 372, so its point 45, 25 is read at 543, 397.
  const x = 78 + column * 140;
  const y = 72 + row * 150;
  for (const [dx, dy, color] of points) {
    // Where the colour is wrong, expect gets a text instead of false, so the failure names the
    // colour found and its offset.
    expect(picture.near(x + dx, y + dy, color) || `${picture.at(x + dx, y + dy)} at ${dx}, ${dy}`).toBe(true);
  }
});

test('the night darkens the world but not what stands near a lamp', () => {
  expect(picture.near(270, 890, RED, 24) || picture.at(270, 890)).toBe(true);
  expect(picture.near(90, 890, '2c1821', 24) || picture.at(90, 890)).toBe(true);
});

test('a captured picture shows one node as it was seen', () => {
  // the lamp of the city, a quarter of its size
  expect(picture.near(486, 870, RED, 24) || picture.at(486, 870)).toBe(true);
});

test('texts are drawn', () => {
  let ink = 0;
  // One row of 116 pixels is searched through the letters; the wide tolerance also counts their
  // softened edges, and five hits are enough.
  for (let x = 20; x < 136; x++) if (picture.near(x, 653, DARK, 60)) ink++;
  expect(ink).toBeGreaterThan(4);
});

/**
 * Takes the WebGL context away, lets the engine draw without it, gives it back and waits for three
 * more frames. It resolves when those are drawn, which does not mean that pictures from files are
 * back already.
 */
async function loseGraphicsMemory(game: Game): Promise<void> {
  await game.page.evaluate(async () => {
    const { canvas, renderer, stage } = (globalThis as unknown as { engine: Engine }).engine;
    // fetched while the context is alive, as a lost one hands out no extensions
    const loss = renderer.pixi.gl.getExtension('WEBGL_lose_context')!;
    // beforedraw comes ahead of the drawing, so the next animation frame is awaited as well: by
    // then the frame is done
    const drawn = () => new Promise((resolve) => stage.root.once('beforedraw', () => requestAnimationFrame(resolve)));
    const heard = (event: string) => new Promise((resolve) => canvas.addEventListener(event, resolve, { once: true }));
    // The listener has to be there before the loss is caused, and restoring is an error until the
    // lost event has been delivered; hence the order of these steps.
    const lost = heard('webglcontextlost');
    loss.loseContext();
    await lost;
    await drawn();
    const restored = heard('webglcontextrestored');
    loss.restoreContext();
    await restored;
    for (let frame = 0; frame < 3; frame++) await drawn();
  });
}

test('after a phone has taken the graphics memory away everything is drawn again', async () => {
  await loseGraphicsMemory(game);
  const again = await Pixels.of(await game.screenshot('test-results/looks-again.png'));
  let different = 0;
  // every third pixel in both directions, which is enough to notice a missing picture
  for (let y = 0; y < again.height; y += 3) {
    // the captured photo is not taken again
    for (let x = 0; x < 410; x += 3) if (!again.near(x, y, picture.at(x, y))) different++;
  }
  expect(different).toBe(0);
  // what is built from now on, too: a new scene has new batches
  const colors = [RED, YELLOW, GREEN, BLUE, DARK, '9b59b6', '16a085', 'ff66aa'];
  await game.page.evaluate(
    async (list) => {
      (globalThis as unknown as { addColors(colors: string[]): void }).addColors(list);
      const { stage } = (globalThis as unknown as { engine: Engine }).engine;
      for (let frame = 0; frame < 3; frame++) {
        // One frame at a time, three in all, so that the new colours have been drawn before the
        // screenshot.
        await new Promise((resolve) => stage.root.once('beforedraw', () => requestAnimationFrame(resolve)));
      }
    },
    colors.map((color) => `#${color}`),
  );
  const row = await Pixels.of(await game.screenshot());
  // eight patches 40 apart, from x = 88 to x = 368, and here the colours must match exactly
  expect(colors.map((_color, i) => row.at(88 + i * 40, 952))).toEqual(colors);
});

test('pictures from files come back as they were, although their pixels are kept nowhere else', async () => {
  const screen = await Game.open({ url: `${server.url}preview.html?view=dialog/vPromptDialog` });
  await screen.page.waitForSelector('body[data-ready=yes]');
  const before = await screen.screenshot();
  await loseGraphicsMemory(screen);
  // Files are unpacked again in their own time, so screenshots are repeated until one equals the
  // first byte for byte.
  await expect.poll(async () => (await screen.screenshot()).equals(before)).toBe(true);
  await screen.close();
});

/** pictures are unpacked while `gate` lets them */
const GATE = `{
  const real = createImageBitmap;
  globalThis.gate = Promise.resolve();
  globalThis.createImageBitmap = (...given) => gate.then(() => real(...given));
}`;

test('lost pictures come back together, or one by one where that takes too long', async () => {
  // The gate starts as a resolved promise, so the first loading passes through it unhindered.
  const screen = await Game.open({ url: `${server.url}preview.html?view=dialog/vPromptDialog`, before: GATE });
  await screen.page.waitForSelector('body[data-ready=yes]');
  const whole = await screen.screenshot();
  const isSeen = () =>
    screen.page.locator('canvas.game').evaluate((canvas) => getComputedStyle(canvas).opacity === '1');
  // From here on unpacking waits until open() is called. The 0 at the end is the value of the
  // script: evaluate would wait for a promise, and this one is still pending.
  await screen.page.evaluate('gate = new Promise((resolve) => { open = resolve; }); 0');
  // The second loss comes while the pictures of the first are still held back; the canvas has to
  // be hidden after either.
  for (let loss = 0; loss < 2; loss++) {
    await loseGraphicsMemory(screen);
    expect(await isSeen()).toBe(false);
  }
  // With the gate still shut the canvas is shown after a while all the same, and the next line
  // proves that pictures are missing then.
  await expect.poll(isSeen).toBe(true);
  expect((await screen.screenshot()).equals(whole)).toBe(false);
  await screen.page.evaluate('open()');
  // once the gate is open the late pictures fill in on the visible canvas
  await expect.poll(async () => (await screen.screenshot()).equals(whole)).toBe(true);
  await loseGraphicsMemory(screen);
  await expect.poll(isSeen).toBe(true);
  // No polling here: with the gate open, the first moment at which the canvas is seen must already
  // show everything.
  expect((await screen.screenshot()).equals(whole)).toBe(true);
  await screen.close();
});
