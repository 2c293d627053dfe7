/** A list screen of 100 labels and 100 pictures: from `addChild` to the drawn frame, everything cached. */
import { Label, SceneNode, Sprite, type Stage } from '../../src/engine';
import type { Engine } from '../../src/engine/platform/startEngine';
import { makeAtlas } from './pictures';
import { median, nextFrame, report } from './timing';

const TEXT = '今天的天气真好适合去河边钓鱼买菜回家做饭金币体力心情健康魅力';

function list(): SceneNode {
  const screen = new SceneNode('list');
  for (let i = 0; i < 100; i++) {
    const cell = new SceneNode('cell');
    cell.setPosition((i % 4) * 140 - 210, 480 - Math.floor(i / 4) * 38);
    const icon = new SceneNode('icon');
    icon.setSize(32, 32);
    icon.x = -50;
    icon.addComponent(Sprite, { frame: `item${i}` });
    const name = new SceneNode('name');
    name.x = 20;
    name.addComponent(Label, { text: `${TEXT.slice(i % 20, (i % 20) + 4)} ${i}`, fontSize: 20 });
    cell.addChild(icon);
    cell.addChild(name);
    screen.addChild(cell);
  }
  return screen;
}

export const engineOnly = true;

export default async function benchList(stage: Stage, { renderer }: Engine): Promise<void> {
  makeAtlas('item', 100);
  // the renderer is ready for everything by then
  while (stage.frameCount < 60) await nextFrame();
  const times: number[] = [];
  for (let round = 0; round < 60; round++) {
    await nextFrame();
    await nextFrame();
    const before = performance.now();
    const screen = list();
    stage.canvas.addChild(screen);
    stage.frame(1 / 60);
    renderer.draw();
    times.push(performance.now() - before);
    await nextFrame();
    screen.destroy();
  }
  // the first time the characters themselves have to be drawn
  report({ first: times[0], later: median(times.slice(10)) });
}
