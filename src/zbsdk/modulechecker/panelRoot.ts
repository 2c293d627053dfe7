import { SceneNode } from '../../engine';

const NAME = '__zbsdk_ui_node_root__';
const LEVEL = 40000;

/** what a second engine's panels hang under, in the middle of its stage */
export function findPanelRoot(stage: SceneNode | null | undefined): SceneNode | null {
  return stage?.getChildByName(NAME) ?? null;
}

export function makePanelRoot(stage: SceneNode): SceneNode {
  const known = findPanelRoot(stage);
  if (known) return known;
  const root = new SceneNode(NAME);
  stage.addChild(root, LEVEL);
  return root;
}
