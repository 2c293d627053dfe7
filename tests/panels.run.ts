/*
 * Opens a hub page served from its sources, taps a code of corners and reads the panel's texts
 * back with their heights. Those readings serve both to check the order of the headings and to aim
 * the drag.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Stage } from '../src/engine';
import { Game } from './rig/Game';
import { type Served, serveSources } from './rig/servers';

let sources: Served;

beforeAll(async () => {
  sources = await serveSources();
});
afterAll(() => sources?.close());

/** design units from the upper left, at a window of 576 × 1024 */
const CORNERS: Record<string, [x: number, y: number]> = { l: [40, 120], r: [536, 120] };

/** what the panel shows, from top to bottom, with the heights of its lines */
const rows = (game: Game) =>
  game.withStage((stage: Stage) => {
    const found: [text: string, y: number][] = [];
    stage.canvas.getChildByName('information panel')?.walk((node) => {
      const { text } = (node.components.find((part) => 'text' in part) ?? {}) as { text?: string };
      if (text) found.push([text, Math.round(node.localToScreen(0, 0).y)]);
    });
    return found;
  });

test('a code of taps opens the information panel, which scrolls and answers under a finger', async () => {
  const game = await Game.open({ url: sources.url });
  await game.waitForNode('vHubScene');
  for (const side of 'rrrlrrrl') await game.tap(...CORNERS[side]);
  await game.waitForNode('information panel');
  const texts = (await rows(game)).map(([text]) => text);
  const heads = [
    '小游戏模块调试器',
    '资源加载日志：',
    'Cop模块信息:',
    '当前数据上传模式:正式模式',
    '渠道信息:',
    'cConfig:',
  ];
  // The filter keeps the panel's own order, so a heading that is missing, doubled or out of place
  // fails here.
  expect(texts.filter((text) => heads.includes(text))).toEqual(heads);

  // A text that isn't there counts as height 0, so "greater than 0" below means that it is shown.
  const heightOf = async (text: string) => (await rows(game)).find(([shown]) => shown === text)?.[1] ?? 0;
  const before = await heightOf('开启日志');
  // Heights count from the bottom but the finger's y from the top: a text at 300 is grabbed at 724
  // and pulled up to 574.
  await game.drag(85, 1024 - before, 85, 1024 - before - 150);
  await expect.poll(() => heightOf('开启日志')).toBeGreaterThan(before + 60);
  expect(await heightOf('当前状态：关闭')).toBeGreaterThan(0);

  await game.tapText('开启日志');
  await game.tapText('ok');
  await game.tapText('好的');
  await expect.poll(() => heightOf('当前状态：开启')).toBeGreaterThan(0);
  await game.close();
});
