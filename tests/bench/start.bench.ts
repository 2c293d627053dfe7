/*
 * Measures how long the built game takes to show its hub and to answer the first touch, how many
 * bytes it loads, and how much script memory ten days of play add. Two separate games are used:
 * the first gives the times and the download, the second lives through the days and is measured
 * after the first and the tenth. Sizes come from the files in dist, not from the traffic, so dist
 * has to hold the same build that the server hands out.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import type { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { Game } from '../rig/Game';
import { quietDay } from '../rig/records';
import type { Served } from '../rig/servers';
import type { Bench } from './bench';

const saved = (record: object) => ({ record_game518_v2: JSON.stringify(record) });
const quiet = quietDay(10);
/** whom nobody asks for money at night */
const { mgrTask } = quiet.mgrGameTimer.curRecord;
/**
 * The spread carries the other fields of mgrTask along, so that taskProgress is the one that
 * differs.
 */
const free = quietDay(10, { day: 3, mgrTask: { ...mgrTask, taskProgress: 99 } });
const MB = 1024 * 1024;
const DAYS = 10;

interface Page {
  mgrGameTimer: typeof mgrGameTimer;
  gameController: { role: { x: number; y: number } };
}

/** bytes that travel when the server compresses texts */
function packed(file: string): number {
  const content = readFileSync(file);
  // Gzip makes content that is already compressed slightly larger, so the smaller of the two
  // counts is taken.
  return Math.min(content.length, gzipSync(content).length);
}

function wholeGame(folder = 'dist'): number {
  // A recursive listing names folders too. They have to be dropped before packed, because reading
  // a folder as a file throws.
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => path.join(folder, name))
    .filter((file) => statSync(file).isFile())
    .reduce((sum, file) => sum + packed(file), 0);
}

async function loadedBytes(game: Game, built: Served): Promise<number> {
  // Resource entries do not include the document itself, which is why the sum below starts with
  // index.html. The set counts a file once however often it was asked for, and addresses that do
  // not begin with the server's own are left out.
  const urls = await game.page.evaluate(() => performance.getEntriesByType('resource').map((entry) => entry.name));
  const files = new Set(urls.filter((url) => url.startsWith(built.url)).map((url) => url.slice(built.url.length)));
  return [...files].reduce(
    (sum, file) => sum + packed(path.join('dist', decodeURIComponent(file))),
    packed('dist/index.html'),
  );
}

/** script memory after everything that can go has gone */
async function heap(game: Game): Promise<number> {
  const session = await game.page.context().newCDPSession(game.page);
  // One collection can release what held other objects until then, so three are made before the
  // size is read.
  for (let i = 0; i < 3; i++) await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize;
}

/** lives a day at high speed: hour by hour, through the night, to the next morning */
async function liveOneDay(game: Game): Promise<void> {
  const today = () => (globalThis as unknown as Page).mgrGameTimer.getCurDayIndex();
  const day = await game.page.evaluate(today);
  // Sixteen steps of 3600 seconds ask for 16 hours in all. The pause after each lets the page run
  // some frames in between.
  for (let hour = 0; hour < 16; hour++) {
    await game.page.evaluate(() => (globalThis as unknown as Page).mgrGameTimer.trySkipTime(3600));
    await game.page.waitForTimeout(60);
  }
  // The day index is read anew before each look, so the loop ends as soon as it changes. With 200
  // ms per look the error comes after a minute or a little more.
  for (let looks = 0; (await game.page.evaluate(today)) === day; looks++) {
    if (looks > 300) throw new Error(`day ${day} has no end`);
    // somebody may still be talking
    await game.page.evaluate(() => (globalThis as any).vStoryDialog?.closeDialog());
    await game.tapAtOnce((stage) => {
      const answer = stage.root.findDeep('CC_buttonOk');
      return answer?.activeInTree ? answer : null;
    });
    await game.page.waitForTimeout(200);
  }
}

const bench: Bench = async ({ built }) => {
  // the first visit warms the server up
  await (await Game.open({ url: built.url })).close();
  // another page of the same server, which has no icon: players have their browser open, and it has long come to rest
  const game = await Game.open({
    url: `${built.url}assets.json`,
    storage: saved(quiet),
    allowed: [/404/],
    patient: true,
  });
  await game.page.waitForTimeout(1500);
  await game.page.goto(built.url);
  await game.waitForNode('vHubScene');
  // The page's clock starts anew with the navigation, so neither the earlier page nor the pause of
  // 1500 ms is in this time.
  const hub = await game.page.evaluate(() => performance.now());
  const download = await loadedBytes(game, built);

  await game.arrive('CC_buttonContinue');
  await game.page.evaluate(() => Object.assign(globalThis, { tapped: performance.now() }));
  await game.tapNode('CC_buttonContinue');
  await game.arrive('CC_LB_noderockeClickRange');
  // The wait starts before the finger goes down, so the first movement cannot slip by. The first
  // poll notes where the role stands; later ones give false until x or y differs, and then the
  // milliseconds since the tap, which end the wait. Both times are taken in the page, on one
  // clock.
  const step = game.page.waitForFunction(
    () => {
      const world = globalThis as any;
      const { x, y } = world.gameController.role;
      world.stood ??= { x, y };
      return (x !== world.stood.x || y !== world.stood.y) && performance.now() - world.tapped;
    },
    null,
    { polling: 'raf' },
  );
  await game.drag(288, 892, 348, 892, 3);
  await game.touch('touchStart', [{ x: 288, y: 892, id: 99 }]);
  // No touchEnd follows, so the finger stays held 60 pixels to the right of its start while the
  // step is awaited.
  await game.touch('touchMove', [{ x: 348, y: 892, id: 99 }]);
  const firstStep = (await (await step).jsonValue()) as number;
  await game.close();

  const life = await Game.open({ url: built.url, storage: saved(free), patient: true });
  await life.tapNode('CC_buttonContinue');
  await life.arrive('CC_LB_noderockeClickRange');
  await liveOneDay(life);
  const afterOne = await heap(life);
  // One day has been lived already, so counting from 1 adds nine and makes ten.
  for (let day = 1; day < DAYS; day++) await liveOneDay(life);
  const afterTen = await heap(life);
  await life.close();
  return [
    { name: 'from the page to the hub', value: hub / 1000, unit: 's', limit: 4 },
    { name: 'from "continue" to the first step', value: firstStep / 1000, unit: 's', limit: 2.5 },
    { name: 'download until the hub', value: download / MB, unit: 'MB', limit: 2.5 },
    { name: 'the whole game', value: wholeGame() / MB, unit: 'MB', limit: 15 },
    { name: 'script memory after one day', value: afterOne / MB, unit: 'MB' },
    { name: 'more of it after ten days', value: (afterTen - afterOne) / MB, unit: 'MB', limit: 20 },
  ];
};

export default bench;
