import {
  type Component,
  type ComponentClass,
  host,
  Label,
  Layout,
  RichText,
  type SceneNode,
  Sprite,
} from '../../../engine';
import { Transform } from './Transform';

const RAD = Math.PI / 180;
const GAP = 5;

/** A kind of drawing for each value; what draws alike is drawn together. */
export const LogicNodeType = { empty: 0, sprite: 0, label: 1, rich: 2 } as const;

/**
 * A tree over nodes that all hang directly under one root. The scene sees a flat list, in which pictures and texts of
 * many titles and bubbles lie together and are drawn at one go; this tree keeps who belongs to whom and puts the nodes
 * in their places once a frame.
 */
export class LogicNode {
  readonly realNode: SceneNode;
  readonly root: SceneNode;
  children: LogicNode[] = [];
  /** degrees, clockwise */
  rotation = 0;
  opacity = 255;
  active = true;
  layout: 'hor' | 'none' = 'none';
  type: number = LogicNodeType.empty;
  readonly name: string;

  private _parent: LogicNode | null = null;
  private _layer = 0;
  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private dirty = true;
  private readonly local = new Transform();
  private readonly composed = new Transform();

  /** Without a root and a parent the node becomes the root of a new tree; its present children are left alone. */
  constructor(realNode: SceneNode, root: SceneNode | null = null, parent: LogicNode | null = null) {
    this.realNode = realNode;
    this.root = root ?? realNode;
    this.name = realNode.name;
    if (!parent) {
      if (root) host.error('逻辑父节点为空, root节点必须为空');
      return;
    }
    this.parent = parent;
    this.takeOver();
  }

  private takeOver(): void {
    const { realNode, root } = this;
    const layout = realNode.getComponent(Layout);
    if (layout) {
      this.layout = 'hor';
      // its children leave it: the logic tree arranges them from now on
      layout.enabled = false;
    }
    for (const child of [...realNode.children]) new LogicNode(child, root, this);
    this._x = realNode.x;
    this._y = realNode.y;
    this._scaleX = realNode.scaleX;
    this._scaleY = realNode.scaleY;
    this.rotation = -realNode.angle;
    this.opacity = realNode.opacity;
    this.active = realNode.active;
    this.type = typeOf(realNode);
    root.addChild(realNode);
  }

  // ---- place in the tree

  get parent(): LogicNode | null {
    return this._parent;
  }
  set parent(parent: LogicNode | null) {
    this.removeFromParent();
    this._parent = parent;
    parent?.children.push(this);
  }

  removeFromParent(): boolean {
    const siblings = this._parent?.children;
    const index = siblings?.indexOf(this) ?? -1;
    if (index < 0) return false;
    siblings?.splice(index, 1);
    return true;
  }

  getChildByName(name: string): LogicNode | null {
    return this.children.find((child) => child.realNode.name === name) ?? null;
  }

  getComponent<T extends Component>(type: ComponentClass<T>): T | null {
    return this.realNode.getComponent(type);
  }

  destroy(): void {
    if (this.root === this.realNode) {
      this.realNode.removeAllChildren();
      this.children = [];
      return;
    }
    for (const child of this.children.slice().reverse()) child.destroy();
    this.removeFromParent();
    this.realNode.destroy();
  }

  // ---- looks and place

  get layer(): number {
    return this._layer;
  }
  set layer(layer: number) {
    this._layer = layer;
    for (const child of this.children) child.layer = layer;
  }

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    if (this._x === value) return;
    this._x = value;
    this.dirty = true;
  }
  get y(): number {
    return this._y;
  }
  set y(value: number) {
    if (this._y === value) return;
    this._y = value;
    this.dirty = true;
  }
  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this._scaleX = value;
    this.dirty = true;
  }
  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this._scaleY = value;
    this.dirty = true;
  }
  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    this.scaleX = value;
    this.scaleY = value;
  }

  // ---- every frame

  /** Puts all nodes below in their places; call it on the root without arguments. Returns how many were counted. */
  update(parent?: Transform, counter = 0, parentOpacity = 255, parentActive = true): number {
    const opacity = (this.opacity * parentOpacity) / 255;
    const active = this.active && parentActive;
    let count = counter;
    if (parent) {
      this.realNode.opacity = opacity;
      this.realNode.active = active;
      count++;
      if (active && opacity > 0) this.place(parent, count);
    }
    if (this.layout === 'hor') this.arrange();
    for (const child of this.children) count = child.update(this.composed, count, opacity, active);
    return count;
  }

  private place(parent: Transform, count: number): void {
    const { realNode, composed } = this;
    if (this.dirty) {
      this.dirty = false;
      this.local.set(this._x, this._y, this._scaleX, this._scaleY, -this.rotation * RAD);
    }
    composed.compose(parent, this.local);
    realNode.setPosition(composed.x, composed.y);
    realNode.scaleX = composed.scaleX;
    realNode.scaleY = composed.scaleY;
    realNode.angle = composed.angle / RAD;
    realNode.zIndex = 1000 * this._layer + 100 * this.type + count;
  }

  /** side by side, centred */
  private arrange(): void {
    let width = -GAP;
    for (const { realNode } of this.children) if (realNode.active) width += realNode.width + GAP;
    let left = -width / 2;
    for (const child of this.children) {
      const { realNode } = child;
      if (!realNode.active) continue;
      child.x = left + realNode.width * realNode.anchorX;
      left += realNode.width + GAP;
    }
  }
}

function typeOf(node: SceneNode): number {
  if (node.getComponent(Sprite)) return LogicNodeType.sprite;
  if (node.getComponent(Label)) return LogicNodeType.label;
  return node.getComponent(RichText) ? LogicNodeType.rich : LogicNodeType.empty;
}
