/** Ten minutes of opening and closing screens, one every half second, without waiting for the clock. */
import { assets, instantiate, type SceneNode, type Spec, type Stage } from '../../src/engine';
import type { Engine } from '../../src/engine/platform/startEngine';
import { nextFrame, report } from './timing';

const OPENINGS = 1200;
const FRAMES = 4;

interface Counts {
  nodes: number;
  textures: number;
  listeners: number;
  megabytes: number;
}

export default async function benchScreens(stage: Stage, { renderer }: Engine): Promise<void> {
  const templates = await loadScreens();
  const count = async (): Promise<Counts> => {
    await nextFrame();
    (globalThis as { gc?: () => void }).gc?.();
    let nodes = 0;
    let listeners = stage.root.listenerCount();
    stage.root.walk((node: SceneNode) => {
      nodes++;
      listeners += node.listenerCount();
    });
    const { memory } = performance as unknown as { memory?: { usedJSHeapSize: number } };
    return {
      nodes,
      listeners,
      // places of those that are gone stay empty for a while
      textures: renderer.pixi.texture.managedTextures.filter(Boolean).length,
      megabytes: (memory?.usedJSHeapSize ?? 0) / 1e6,
    };
  };
  const open = async (from: number, to: number) => {
    for (let i = from; i < to; i++) {
      const screen = instantiate(templates[i % templates.length]);
      stage.canvas.addChild(screen);
      for (let frame = 0; frame < FRAMES; frame++) {
        stage.frame(1 / 60);
        renderer.draw();
      }
      screen.destroy();
      if (i % 20 === 0) await nextFrame();
    }
  };
  // every screen once to ask for its pictures, then again to draw them: caches are warm then
  await open(0, templates.length);
  while (assets.loading) await nextFrame();
  await open(0, Math.max(100, templates.length * 2));
  const before = await count();
  await open(0, OPENINGS);
  report({ screens: templates.length, before, after: await count() });
}

async function loadScreens(): Promise<Spec[]> {
  const paths = assets.templatePaths().filter((path) => path.startsWith('view/'));
  await new Promise<void>((resolve) => {
    assets.loadList(
      paths.map((path) => ({ path, type: 'template' as const })),
      () => resolve(),
    );
  });
  return paths.map((path) => assets.peek<Spec>(path, 'template')).filter((spec) => spec !== undefined);
}
