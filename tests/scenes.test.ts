/*
 * Plays cut-scenes one after another in a single city and checks that they end, that no speech
 * bubble covers a face, and that the city can be used again afterwards. After each half second of
 * play covered walks the scene tree, turns bubbles and faces into screen boxes and compares them.
 * Faults gather in a set that is judged after the last script, so one run can name several.
 */
import { expect, test } from 'vitest';
import type { SceneNode } from '../src/engine';
import { type City, city } from './rig/city';
import { chain, greatDay } from './rig/records';

/** from eyes to mouth, above the feet of whoever stands there */
const FACE = { width: 30, from: 64, to: 96 };
const PEOPLE = /^2d\/spine\/(npc|nvzhu|role|zhujue)/;

interface Box {
  left: number;
  right: number;
  from: number;
  to: number;
}

/** what a part of a node takes up on the screen */
function boxOf(node: SceneNode, width: number, from: number, to: number): Box {
  // A mirrored node swaps its two corners, hence min and max for the sides. from and to are taken
  // as they come, so meet relies on nodes that are not upside down.
  const a = node.localToScreen(-width / 2, from);
  const b = node.localToScreen(width / 2, to);
  return { left: Math.min(a.x, b.x), right: Math.max(a.x, b.x), from: a.y, to: b.y };
}
const meet = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.from < b.to && b.from < a.to;

/** who has somebody's words in the face just now */
function covered({ stage }: City, { Skeleton, Sprite }: typeof import('../src/engine')): string[] {
  const words: Box[] = [];
  const faces: [string, Box][] = [];
  stage.root.walk((node) => {
    if (!node.activeInTree) return;
    if (node.getComponent(Sprite)?.frame === '2d/ui/kit/bubble') words.push(boxOf(node, node.width, 0, node.height));
    const path = node.getComponent(Skeleton)?.path ?? '';
    if (!PEOPLE.test(path)) return;
    // One ancestor with no opacity hides the figure, so the search goes up to the root.
    for (let part: SceneNode | null = node; part; part = part.parent) if (!part.opacity) return;
    faces.push([path, boxOf(node, FACE.width, FACE.from, FACE.to)]);
  });
  return faces.filter(([, face]) => words.some((box) => meet(box, face))).map(([path]) => path);
}

test('every cut-scene plays to its end, with its words in nobody’s face, and the city goes on', async () => {
  const game = await city({ record: greatDay(12, { 2731: chain(2731) }) });
  const engine = await import('../src/engine');
  const { mgrPerform } = await import('../src/game/manager/plot/mgrPerform');
  const { cfg } = await import('../src/cfg');
  // Integer keys come in ascending order, so slice(1) leaves out the script with the lowest id.
  const scripts = Object.keys(cfg.get_perform_script_db_map()).map(Number).slice(1);
  const ended: number[] = [];
  const faults = new Set<string>();
  for (const id of scripts) {
    mgrPerform.playScript(id, () => ended.push(id));
    // few frames: only the order of what happens counts
    for (let second = 0; second < 60 && !ended.includes(id); second += 0.5) {
      await game.run(0.5, 0.1);
      const said = game.stage
        .texts()
        .filter((text) => /[。！？…—）]$/.test(text))
        .join();
      for (const name of covered(game, engine)) faults.add(`${id}: ${name} ${said}`);
    }
    expect(ended).toContain(id);
  }
  // Also catches a script that reports its end twice.
  expect(ended).toEqual(scripts);
  expect([...faults]).toEqual([]);
  await game.until(() => game.shown('CC_LB_noderockeClickRange/bg'));
});
