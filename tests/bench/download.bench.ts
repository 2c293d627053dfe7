/*
 * Weighs what a player has to download before the game first moves. The script in `watch` runs in
 * the page and leaves a list of files and a time on globalThis; the bench waits for them on a
 * slowed connection, then adds up the compressed sizes of those files from dist. It needs a
 * finished build there, the same one that is served.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import { Game } from '../rig/Game';
import type { Bench } from './bench';

/** remembers which files had come when something on the screen first moved for a few frames on end */
const watch = `
  let moving = 0;
  const look = () => {
    const stage = globalThis.stage;
    if (stage && !look.heard) {
      look.heard = true;
      stage.root.on('beforedraw', () => {
        moving = stage.dirtyNodes.length > 0 && stage.canvas.childCount > 0 ? moving + 1 : 0;
        if (moving < 4 || globalThis.firstFiles) return;
        globalThis.firstMove = performance.now() / 1000;
        globalThis.firstFiles = performance.getEntriesByType('resource').filter((entry) => entry.responseEnd > 0).map((entry) => entry.name);
      });
    }
    if (!globalThis.firstFiles) requestAnimationFrame(look);
  };
  look();`;

const bench: Bench = async ({ built }) => {
  // starts on a blank page, so that the slow network is in place before the game asks for its
  // first file
  const game = await Game.open({ url: 'about:blank', before: watch });
  // a phone on the move: files that aren't needed yet can't slip in
  const session = await game.page.context().newCDPSession(game.page);
  // throughput is in bytes a second: 250,000 are 2 Mbit/s; latency is in milliseconds
  await session.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 80,
    downloadThroughput: 250_000,
    uploadThroughput: 100_000,
  });
  await game.page.goto(built.url);
  // fails after 30 seconds without movement; firstMove is set just before firstFiles, so it is
  // there once this returns
  const files = (await (
    await game.page.waitForFunction(() => (globalThis as { firstFiles?: string[] }).firstFiles, null, {
      timeout: 30_000,
    })
  ).jsonValue()) as string[];
  const seconds = await game.page.evaluate(() => (globalThis as unknown as { firstMove: number }).firstMove);
  await game.close();
  // the page itself is a navigation and not among the resource entries, so it is added by hand
  let bytes = gzipSync(readFileSync('dist/index.html')).length;
  const names: string[] = [];
  for (const url of new Set(files)) {
    if (!url.startsWith(built.url)) continue;
    // the path below the served root, unescaped: under /game/, /game/a%20b.png becomes "a b.png"
    const file = decodeURIComponent(new URL(url).pathname.slice(new URL(built.url).pathname.length));
    // servers compress texts; pictures and fonts are compressed already
    const content = readFileSync(path.join('dist', file));
    // gzip can make a compressed picture slightly bigger, so the smaller size counts
    const size = Math.min(content.length, gzipSync(content).length);
    bytes += size;
    names.push(`${file} ${(size / 1024).toFixed(0)}`);
  }
  return [
    {
      name: 'first download until something moves',
      value: bytes / 1024,
      unit: 'KB',
      limit: 350,
      note: process.env.VERBOSE ? names.join(', ') : undefined,
    },
    { name: '… on a phone with 2 Mbit/s, uncompressed', value: seconds, unit: 's' },
  ];
};

export default bench;
