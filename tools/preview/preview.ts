/**
 * Shows one template in the middle of the screen: preview.html?view=dialog/vPromptDialog&size=576x1024
 * or a test scene: preview.html?scene=looks
 * For looking at screens while they are made; not part of the built game.
 */
import { assets, installHost, instantiate, type SceneNode, type Spec, type Stage } from '../../src/engine';
import { type Engine, startEngine } from '../../src/engine/platform/startEngine';
import { templates } from '../../src/templates';

const registers = import.meta.glob('../../src/{zbframework,game}/registerComponents.ts') as Record<
  string,
  () => Promise<{ registerComponents(): void }>
>;

interface TestScene {
  default(stage: Stage, engine: Engine): void | Promise<void>;
  /** true: nothing of the game is loaded for it */
  engineOnly?: boolean;
}

const scenes = import.meta.glob('../../tests/scenes/*.ts') as Record<string, () => Promise<TestScene>>;

async function main(): Promise<void> {
  const query = new URLSearchParams(location.search);
  const wanted = query.get('size') ?? '576x1024';
  const [width, height] = wanted.split('x').map(Number);
  const size = wanted === 'window' ? undefined : { width, height };
  const engine = await startEngine({ base: import.meta.env.BASE_URL, templates, size });
  await engine.ready;
  const { stage } = engine;
  stage.loadFonts();
  const name = query.get('scene');
  const scene = name ? await scenes[`../../tests/scenes/${name}.ts`]() : null;
  if (!scene?.engineOnly) for (const load of Object.values(registers)) (await load()).registerComponents();
  // the game keeps its warnings to itself; here they help
  installHost({ warn: (...args) => console.warn(...args) });
  Object.assign(globalThis, { stage, engine });
  if (scene) await scene.default(stage, engine);
  else await showTemplate(stage, query.get('view') ?? '');
  await settled(stage.canvas);
}

async function showTemplate(stage: Stage, name: string): Promise<void> {
  const path = [name, `view/${name}`].find((candidate) => assets.has(candidate, 'template'));
  if (!path) throw new Error(`no template "${name}"; there are: ${Object.keys(templates).join(', ')}`);
  await new Promise<void>((resolve, reject) => {
    assets.load(path, 'template', (error, template: Spec) => {
      if (error) return reject(error);
      const node = instantiate(template);
      Object.assign(globalThis, { view: node });
      stage.canvas.addChild(node);
      resolve();
    });
  });
}

/** waits until every picture of the template is there */
function settled(root: SceneNode): Promise<void> {
  return new Promise((resolve) => {
    let quiet = 0;
    const look = () => {
      quiet = assets.loading === 0 ? quiet + 1 : 0;
      if (quiet > 3 && root.isValid) resolve();
      else requestAnimationFrame(look);
    };
    look();
  });
}

main().then(
  () => document.body.setAttribute('data-ready', 'yes'),
  (error) => {
    console.error(error);
    document.body.setAttribute('data-ready', 'failed');
  },
);
