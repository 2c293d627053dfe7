import { expect, it } from 'vitest';
import { instantiate, Label, type SceneNode, type Spec } from '../engine';
import type { TestStage } from '../engine/test/TestStage';
import { ScleableButton } from '../zbframework/component/ScleableButton';
import { openTestScreen } from '../zbframework/test/openTestScreen';
import { LEAST_TOUCH } from '../zbframework/utils/TouchTracking';
import { registerComponents } from './registerComponents';

const templates = import.meta.glob<Spec | ((props: object) => Spec)>(
  '../../content/views/{dialog,node,scene,_devtest}/**/*.tsx',
  {
    import: 'default',
    eager: true,
  },
);
/** a unit is lost at each end of a measurement */
const SLACK = 3;
const LEAST_TEXT = 18;

/** how far from its middle a finger still finds the button, in both directions together */
function reach(stage: TestStage, button: SceneNode, dx: number, dy: number): number {
  const { x, y } = stage.centreOf(button);
  const finds = (distance: number) => {
    const touch = stage.touches.start(1, x + dx * distance, y + dy * distance);
    stage.touches.cancel(1);
    let node = touch.target;
    while (node && node !== button) node = node.parent;
    return node === button;
  };
  let found = 0;
  for (const side of [1, -1]) for (let i = 1; i <= LEAST_TOUCH / 2 && finds(side * i); i++) found++;
  return found;
}

/** these are tapped as well; their screens say so */
const TAPPED = /^CC_node(LifeStage|MainTask)\d$/;
/** a remark below a button, in brackets */
const REMARK = /^\(.*\)$/;

/** whether a finger on the middle of the words, or on one of their ends, is on the button */
function answers(button: SceneNode, words: SceneNode): boolean {
  const end = Math.max(0, words.width / 2 - SLACK);
  return [-end, 0, end].every((dx) => {
    const { x, y } = words.localToScreen(
      (0.5 - words.anchorX) * words.width + dx,
      (0.5 - words.anchorY) * words.height,
    );
    const at = button.screenToLocal(x, y);
    return button.containsLocal(at.x, at.y);
  });
}

it.each(Object.entries(templates))('%s has room for thumbs, and words that can be read and tapped', (_path, spec) => {
  const stage = openTestScreen();
  registerComponents();
  const root = instantiate(typeof spec === 'function' ? spec({}) : spec);
  stage.canvas.addChild(root);
  stage.run(0.1);
  const faults: string[] = [];
  root.walk((node) => {
    const size = node.getComponent(Label)?.fontSize ?? LEAST_TEXT;
    if (size < LEAST_TEXT) faults.push(`${node.name}: text of ${size}`);
    if (node.getComponent(ScleableButton) || TAPPED.test(node.name))
      for (const { node: words, text } of node.getComponentsInChildren(Label))
        if (!REMARK.test(text) && !answers(node, words)) faults.push(`${node.name}: a tap on "${text}" is lost`);
    if (!node.getComponent(ScleableButton) || !node.activeInTree) return;
    const [width, height] = [reach(stage, node, 1, 0), reach(stage, node, 0, 1)];
    if (Math.min(width, height) < LEAST_TOUCH - SLACK) faults.push(`${node.name}: ${width} × ${height}`);
  });
  expect(faults).toEqual([]);
});
