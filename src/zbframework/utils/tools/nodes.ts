import type { SceneNode, Vec2 } from '../../../engine';

/** An upright box with its lower left corner at x, y. */
class Rect2 {
  constructor(
    public x: number,
    public y: number,
    public width: number,
    public height: number,
  ) {}

  get center(): { x: number; y: number } {
    return { x: this.x + this.width / 2, y: this.y + this.height / 2 };
  }

  contains(point: { x: number; y: number }): boolean {
    const { x, y } = point;
    return x >= this.x && x <= this.x + this.width && y >= this.y && y <= this.y + this.height;
  }
}

/** Follows names joined by "/". Works on anything that knows its children by name. */
export function findChild<T extends { getChildByName(name: string): T | null | undefined }>(
  node: T | null | undefined,
  path: string,
): T | null {
  let found: T | null | undefined = node;
  for (const name of path.split('/')) {
    found = found?.getChildByName(name);
    if (!found) return null;
  }
  return found ?? null;
}

/** where the node's anchor point is in the scene */
export function getNodeWorldPosAR(node: SceneNode): Vec2 {
  return node.toWorld(0, 0);
}

export interface Extension {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
}

/** the node's box in the scene, made larger by a margin or by one for each side */
export function calcNodeBoundingBoxToWorld(node: SceneNode, extension?: Extension | number | null): Rect2 {
  const { x, y, width, height } = node.worldBox();
  const more = typeof extension === 'number' ? all(extension) : { ...all(0), ...extension };
  return new Rect2(x - more.left, y - more.bottom, width + more.left + more.right, height + more.top + more.bottom);
}

const all = (margin: number) => ({ left: margin, right: margin, top: margin, bottom: margin });

export function convertRectToNodeSpace(
  node: SceneNode,
  rect: { x: number; y: number; width: number; height: number },
): Rect2 {
  const a = node.toLocal(rect.x, rect.y);
  const b = node.toLocal(rect.x + rect.width, rect.y + rect.height);
  return new Rect2(Math.min(a.x, b.x), Math.min(a.y, b.y), Math.abs(b.x - a.x), Math.abs(b.y - a.y));
}

/** every node below the given one, parents before their children */
export function recursionChildren(node: SceneNode, callback: (child: SceneNode) => void): void {
  node.walk(callback);
}

/** the screen point at which a camera shows a node's anchor point */
export function convertNodeToScreenPos(
  node: SceneNode,
  camera: { toScreen(x: number, y: number, out?: Vec2): Vec2 },
  out: Vec2 = { x: 0, y: 0 },
): Vec2 {
  const world = node.toWorld(0, 0);
  return camera.toScreen(world.x, world.y, out);
}

/** from the anchor point to a share of the node's width */
export function getNodeXByAnchorX(node: SceneNode, anchorX: number): number {
  return (anchorX - node.anchorX) * node.width;
}

export function getNodeYByAnchorY(node: SceneNode, anchorY: number): number {
  return (anchorY - node.anchorY) * node.height;
}

/** whether a point, measured from the node's anchor or in its parent's space, lies in its box or near to it */
export function isLocalPosInNode(pos: Vec2, node: SceneNode, inParent = false, dx = 0, dy = 0): boolean {
  const x = getNodeXByAnchorX(node, 0) + (inParent ? node.x : 0);
  const y = getNodeYByAnchorY(node, 0) + (inParent ? node.y : 0);
  return pos.x >= x - dx && pos.x <= x + node.width + dx && pos.y >= y - dy && pos.y <= y + node.height + dy;
}

/** whether a point of the scene lies in a box of the node's size around its anchor */
export function isWorldLocaInNodeAR(node: SceneNode, worldPos: Vec2, margin = 0): boolean {
  const { x, y } = node.toLocal(worldPos.x, worldPos.y);
  return Math.abs(x) <= node.width / 2 + margin && Math.abs(y) <= node.height / 2 + margin;
}

export function calcRecursiveScale(node: SceneNode): number {
  let scale = 1;
  for (let at: SceneNode | null = node; at; at = at.parent) scale *= at.scale;
  return scale;
}

/** whether a node and its children are drawn; they stay active */
export function setNodeVisible(node: SceneNode, visible: boolean): void {
  node.drawn = visible;
}
