import type { SceneNode } from '../../engine';
import { RESOLUTION_RANGE } from '../layers';
import { screen } from '../view/screen';

/** where each node stood before it was moved for the first time */
const origins = new WeakMap<SceneNode, { x: number; y: number }>();

function move(node: SceneNode, alongX: -1 | 0 | 1, alongY: -1 | 0 | 1): void {
  let origin = origins.get(node);
  if (!origin) {
    origin = { x: node.x, y: node.y };
    origins.set(node, origin);
  }
  const { width, height } = screen.size;
  if (alongX) node.x = origin.x + (alongX * (width - RESOLUTION_RANGE.minWidth)) / 2;
  // higher screens show more of the world, not more room between the controls
  if (alongY) {
    node.y = origin.y + (alongY * (Math.min(height, RESOLUTION_RANGE.maxHeight) - RESOLUTION_RANGE.minHeight)) / 2;
  }
}

/** Keeps nodes at the edges of screens that are larger than the smallest one. Moving a node again changes nothing. */
export const UITools = {
  widgetLeftTopMC: (node: SceneNode, keepX = false, keepY = false) => move(node, keepX ? 0 : -1, keepY ? 0 : 1),
  widgetLeftBottomMC: (node: SceneNode, keepX = false, keepY = false) => move(node, keepX ? 0 : -1, keepY ? 0 : -1),
  widgetRightTopMC: (node: SceneNode, keepX = false, keepY = false) => move(node, keepX ? 0 : 1, keepY ? 0 : 1),
  widgetRightBottomMC: (node: SceneNode, keepX = false, keepY = false) => move(node, keepX ? 0 : 1, keepY ? 0 : -1),
  widgetLeftMC: (node: SceneNode) => UITools.widgetLeftTopMC(node, false, true),
  widgetRightMC: (node: SceneNode) => UITools.widgetRightTopMC(node, false, true),
  widgetTopMC: (node: SceneNode) => UITools.widgetLeftTopMC(node, true, false),
  widgetBottomMC: (node: SceneNode) => UITools.widgetLeftBottomMC(node, true, false),
};

/** prefixes of names in templates, in the order in which they are tried */
export const EDGES: readonly [prefix: string, move: (node: SceneNode) => void][] = [
  ['LLT_', UITools.widgetLeftTopMC],
  ['LL_', UITools.widgetLeftMC],
  ['LLB_', UITools.widgetLeftBottomMC],
  ['LRT_', UITools.widgetRightTopMC],
  ['LR_', UITools.widgetRightMC],
  ['LRB_', UITools.widgetRightBottomMC],
  ['LT_', UITools.widgetTopMC],
  ['LB_', UITools.widgetBottomMC],
];
