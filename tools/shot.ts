/**
 * A picture of one template: node tools/run.mjs tools/shot.ts dialog/vPromptDialog out.png [576x1024]
 * or of a test scene: node tools/run.mjs tools/shot.ts scene=looks out.png
 * Errors of the page are printed.
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { launchBrowser } from '../tests/rig/browser';
import { serveSources } from '../tests/rig/servers';

export async function main([view, file, size = '576x1024']: string[]): Promise<number> {
  if (!view || !file) {
    console.error('usage: node tools/run.mjs tools/shot.ts TEMPLATE out.png [WIDTHxHEIGHT]');
    return 2;
  }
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
