/**
 * A picture of one template: node tools/run.mjs tools/shot.ts dialog/vPromptDialog out.png [576x1024]
 * of a test scene: node tools/run.mjs tools/shot.ts scene=looks out.png
 * or of the built game, for the README: node tools/run.mjs tools/shot.ts game README.png
 * Errors of the page are printed.
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import sharp from 'sharp';
import { toWorld } from '../content/city/plan';
import { closeBrowsers, launchBrowser } from '../tests/rig/browser';
import { Game } from '../tests/rig/Game';
import { quietDay } from '../tests/rig/records';
import { serveBuilt, serveSources } from '../tests/rig/servers';

const NOON = 11.5;
/** on the promenade, between the market and the river */
const VIEW = toWorld(2440, 1700);

export async function main([view, file, size]: string[]): Promise<number> {
  if (!view || !file) {
    console.error('usage: node tools/run.mjs tools/shot.ts TEMPLATE out.png [WIDTHxHEIGHT]');
    return 2;
  }
  return view === 'game' ? takeGame(file, size) : takeTemplate(view, file, size);
}

/** the city by day, as a phone shows it */
async function takeGame(file: string, size = '390x844'): Promise<number> {
  const server = await serveBuilt();
  try {
    const [width, height] = size.split('x').map(Number);
    const record = quietDay(NOON, { mgrGame: { rolePos: VIEW } });
    const storage = { record_game518_v2: JSON.stringify(record) };
    const game = await Game.open({ url: server.url, width, height, density: 2, storage, time: '2026-06-01T12:00' });
    await game.tapNode('CC_buttonContinue');
    await game.arrive('vGameScene');
    await game.pass(3);
    // the last pictures come in softly
    await game.page.waitForTimeout(1000);
    await sharp(await game.screenshot())
      .png({ palette: true, colours: 128, effort: 10 })
      .toFile(file);
    await game.close();
    return 0;
  } finally {
    await closeBrowsers();
    await server.close();
  }
}

async function takeTemplate(view: string, file: string, size = '576x1024'): Promise<number> {
  if (!existsSync('generated/assets.json')) {
    mkdirSync('generated', { recursive: true });
    writeFileSync('generated/assets.json', '{"pages":[],"frames":{},"files":{}}');
    console.error('no content built yet (npm run content): pictures are missing');
  }
  const server = await serveSources();
  const browser = await launchBrowser();
  try {
    const [width, height] = size.split('x').map(Number);
    const page = await browser.newPage({ viewport: { width, height } });
    page.on('console', (message) => {
      if (message.type() === 'error' || message.type() === 'warning') console.error(message.text());
    });
    page.on('pageerror', (error) => console.error(error.message));
    const wanted = view.startsWith('scene=') ? view : `view=${encodeURIComponent(view)}`;
    await page.goto(`${server.url}preview.html?${wanted}&size=${size}`);
    await page.waitForSelector('body[data-ready]', { timeout: 30_000 });
    await page.screenshot({ path: file });
    return (await page.getAttribute('body', 'data-ready')) === 'yes' ? 0 : 1;
  } finally {
    await browser.close();
    await server.close();
  }
}
