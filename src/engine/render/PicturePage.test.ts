/*
 * Checks how pages are cut into portions and when they count as complete, without a real graphics
 * chip. The send helper fakes the clock, the picture and the gl calls, gives each upload a chosen
 * cost, and plays frames until PicturePage.open comes back.
 */
import type { WebGLRenderer } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { arePagesWaiting, PicturePage, sendPages } from './PicturePage';

// PixiJS looks at the browser's name while it loads
vi.hoisted(() => {
  vi.stubGlobal('navigator', { userAgent: '' });
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** draws frames until the page is there; returns the rows of each portion, by frame */
async function send(page: { width: number; height: number }, cost: (rows: number) => number): Promise<number[][]> {
  let now = 0;
  let rows: number[] = [];
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  vi.stubGlobal('createImageBitmap', async () => ({ ...page, close: () => {} }));
  // The sixth argument is the number of rows. Only these uploads and the 16 ms between frames move
  // the clock.
  const texSubImage2D = (...[, , , , , count]: number[]) => {
    rows.push(count);
    now += cost(count);
  };
  const gl = { activeTexture() {}, bindTexture() {}, pixelStorei() {}, texSubImage2D };
  const texture = { getGlSource: () => ({}), resetState() {} };
  const renderer = { gl, texture, context: { webGLVersion: 2 } } as unknown as WebGLRenderer;
  let open = true;
  PicturePage.open(new Blob()).then(() => {
    open = false;
  });
  const frames: number[][] = [];
  for (let frame = 0; frame < 100; frame++) {
    // Opening goes on in microtasks: they need a few turns to queue the page, and again to report
    // that it is done.
    await Promise.resolve();
    await Promise.resolve();
    await Promise.resolve();
    if (!open) return frames;
    rows = [];
    sendPages(renderer);
    if (rows.length) frames.push(rows);
    now += 16;
  }
  throw new Error('the picture never came');
}

test('a picture goes to the graphics chip in portions that no frame notices', async () => {
  const frames = await send({ width: 1000, height: 1050 }, (rows) => rows / 100);
  expect(frames.flat().reduce((sum, rows) => sum + rows)).toBe(1050);
  // A row has 4000 bytes, so a portion is 100 rows and costs 1 ms. Three use up the 3 ms of a
  // frame; the last frame sends 100 and 50.
  expect(frames.map((rows) => rows.length)).toEqual([3, 3, 3, 2]);
});

test('where every portion costs as much as the whole, there are two', async () => {
  // 30 ms for the first 100 rows mark the page as costly, so the next portion takes all 950 that
  // are left.
  expect(await send({ width: 1000, height: 1050 }, () => 30)).toEqual([[100], [950]]);
});

test('what the chip has given up is missed before anybody draws it again', async () => {
  vi.stubGlobal('createImageBitmap', async () => ({ width: 10, height: 10, close: () => {} }));
  const gl = { activeTexture() {}, bindTexture() {}, pixelStorei() {}, texSubImage2D() {} };
  const texture = { getGlSource: () => ({}), resetState() {} };
  const renderer = { gl, texture, context: { webGLVersion: 2 } } as unknown as WebGLRenderer;
  const opening = [PicturePage.open(new Blob()), PicturePage.open(new Blob(), true)];
  await new Promise((resolve) => setTimeout(resolve));
  expect(arePagesWaiting()).toBe(true);
  sendPages(renderer);
  const [page, rough] = await Promise.all(opening);
  expect([arePagesWaiting(), page.complete, page.autoGarbageCollect]).toEqual([false, true, true]);
  expect(rough.autoGarbageCollect).toBe(false);
  // Unloading sets the page's count of rows back to zero.
  page.unload();
  expect(page.complete).toBe(false);
});
