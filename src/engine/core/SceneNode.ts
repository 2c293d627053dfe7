import { host } from '../host';
import type { Action } from './actions';
import type { Component, ComponentClass } from './Component';
import { EventEmitter } from './EventEmitter';
import type { Stage } from './Stage';
import type { Rect, Vec2 } from './Vec2';

/** What changed since the renderer last looked at a node. */
export const Dirty = { transform: 1, look: 2, children: 4, content: 8, size: 16, all: 31 } as const;

export const MAX_Z = 32767;
export const MIN_Z = -32768;

const RAD = Math.PI / 180;
let nextId = 0;
let nextOrder = 0;

/** Shows the children of a node from another place: they are drawn and touched through it, their positions stay. */
export interface Lens {
  /** the point of the node's own space that stands in its middle */
  x: number;
  y: number;
  zoom: number;
}

/** Keeps the children of a node in order, see Layout. */
export interface Arranger {
  /** children came, went or changed their size */
  invalidate(): void;
  /** brings a pending order about at once */
  settle(): void;
}

/** What the renderer keeps for a node. */
export interface NodeView {
  release(): void;
}

/**
 * A node of the scene: x right, y up, design units, angles in degrees counter-clockwise. Its position is measured
 * from the parent's anchor point. Subclass it freely; override accessors and methods, never fields.
 */
export class SceneNode extends EventEmitter {
  name: string;
  readonly id: string;
  /** layer name for cameras and collisions */
  group = 'default';
  /** the renderer's own record */
  view: NodeView | null = null;
  /** moves and scales what the children show; set it with `setLens` */
  lens: Lens | null = null;
  /** smaller nodes take touches beside them too, as if they were this wide and high */
  leastTouch = 0;
  /** also takes touches in this box, measured from the anchor point, that nobody nearer takes */
  farTouch: Rect | null = null;
  /** seconds until a finger that goes on tapping one place has seen what this is and does; 0: it counts at once */
  seenAfter = 0;
  /** told of every change among the children */
  arranger: Arranger | null = null;

  private _parent: SceneNode | null = null;
  private _children: SceneNode[] = [];
  private _components: Component[] = [];
  private _stage: Stage | null = null;
  private _valid = true;
  private _active = true;
  private _live = false;
  private _x = 0;
  private _y = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private _skewX = 0;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _opacity = 255;
  private _color = 0xffffff;
  private _drawn = true;
  /** hears the right and the middle button of a mouse, too; for developers' tools */
  readonly anyButton: boolean = false;
  private _z = 0;
  private _order = 0;
  private _unsorted = false;
  private _preDestroy: (() => void)[] | null = null;
  /** bits of Dirty; the stage lists every node whose bits are not 0 */
  _dirty = 0;
  /** running actions; the action runner steps them */
  _actions: Action[] = [];

  constructor(name = '') {
    super();
    this.name = name;
    this.id = `n${++nextId}`;
  }

  // ---- place in the tree

  get parent(): SceneNode | null {
    return this._parent;
  }
  set parent(parent: SceneNode | null) {
    if (parent) parent.addChild(this);
    else this.removeFromParent();
  }

  /** children in drawing order; don't change the list itself */
  get children(): readonly SceneNode[] {
    if (this._unsorted) this.sortChildren();
    return this._children;
  }

  get childCount(): number {
    return this._children.length;
  }

  /** false from the moment `destroy` is called */
  get isValid(): boolean {
    return this._valid;
  }

  get stage(): Stage | null {
    return this._stage;
  }

  addChild(child: SceneNode, z?: number): void {
    if (!this._valid || !child._valid) return;
    if (z !== undefined) child.z = z;
    if (child._parent === this) return;
    for (let node: SceneNode | null = this; node; node = node._parent) {
      if (node === child) {
        host.error(`"${child.name}" can't become a child of its own descendant "${this.name}"`);
        return;
      }
    }
    child.removeFromParent();
    child._parent = this;
    child._order = ++nextOrder;
    this._children.push(child);
    this._unsorted = true;
    this._markDirty(Dirty.children);
    child.joinStage(this._stage);
    child.refreshLive();
    this.arranger?.invalidate();
    this.emit('childadded', child);
  }

  /** Takes a node over from elsewhere in the scene, without moving it on the screen. */
  adoptInPlace(child: SceneNode, z?: number): void {
    const at = child.localToScreen(0, 0);
    this.addChild(child, z);
    if (child._parent !== this) return;
    this.screenToLocal(at.x, at.y, at);
    this.throughLens(at);
    child.setPosition(at.x, at.y);
  }

  /** Takes the node out of the tree and keeps it alive. */
  removeFromParent(): void {
    const parent = this._parent;
    if (!parent) return;
    // a new list, so that a walk over the old one meets everybody
    parent._children = parent._children.filter((child) => child !== this);
    this._parent = null;
    this.refreshLive();
    this.joinStage(null);
    parent._markDirty(Dirty.children);
    parent.arranger?.invalidate();
    parent.emit('childremoved', this);
  }

  removeAllChildren(destroy = true): void {
    for (const child of this._children.slice()) {
      if (destroy) child.destroy();
      else child.removeFromParent();
    }
  }

  getChildByName(name: string): SceneNode | null {
    for (const child of this._children) if (child.name === name) return child;
    return null;
  }

  /** a descendant by the names on the way to it, joined by "/" */
  find(path: string): SceneNode | null {
    let node: SceneNode | null = this;
    for (const name of path.split('/')) {
      node = node.getChildByName(name);
      if (!node) return null;
    }
    return node;
  }

  /** the first node of this name at any depth, this one included */
  findDeep(name: string): SceneNode | null {
    if (this.name === name) return this;
    for (const child of this._children) {
      const found = child.findDeep(name);
      if (found) return found;
    }
    return null;
  }

  /** calls back for every node below this one, parents first */
  walk(callback: (node: SceneNode) => void): void {
    for (const child of this._children.slice()) {
      callback(child);
      child.walk(callback);
    }
  }

  get siblingIndex(): number {
    return this._parent ? this._parent.children.indexOf(this) : -1;
  }
  set siblingIndex(index: number) {
    const parent = this._parent;
    if (!parent) return;
    const list = parent.children.filter((child) => child !== this);
    list.splice(Math.max(0, Math.min(index, list.length)), 0, this);
    for (const child of list) child._order = ++nextOrder;
    parent.childOrderChanged();
  }

  // ---- life

  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (this._active === value) return;
    this._active = value;
    this._markDirty(Dirty.look);
    this._parent?._markDirty(Dirty.size);
    this._parent?.arranger?.invalidate();
    this.refreshLive();
  }

  /** in the running scene, and it and all its ancestors are active */
  get activeInTree(): boolean {
    return this._live;
  }

  /** Something here has failed, and been reported. Whoever looks after this part of the tree hears it as "fault". */
  override tellFault(): void {
    for (let node: SceneNode | null = this; node; node = node.parent) node.emit('fault');
  }

  /** runs once inside `destroy`, before anything is torn down */
  onPreDestroy(callback: () => void): void {
    this._preDestroy ??= [];
    this._preDestroy.push(callback);
  }

  destroy(): void {
    if (!this._valid) return;
    this._valid = false;
    for (const callback of this._preDestroy ?? []) {
      try {
        callback();
      } catch (error) {
        host.error(`closing "${this.name}" failed:`, error);
      }
    }
    for (const child of this._children.slice()) child.destroy();
    this.removeFromParent();
    this.refreshLive();
    for (const component of this._components.slice()) if (component._loaded) component._call('onDestroy');
    this._stage = null;
    this._actions = [];
    this.offAll();
    this.view?.release();
    this.view = null;
  }

  // ---- components

  get components(): readonly Component[] {
    return this._components;
  }

  /** the first component of the class or of a subclass */
  getComponent<T extends Component>(type: abstract new () => T): T | null {
    for (const component of this._components) if (component instanceof type) return component as T;
    return null;
  }

  getComponentInChildren<T extends Component>(type: abstract new () => T): T | null {
    const own = this.getComponent(type);
    if (own) return own;
    for (const child of this._children) {
      const found = child.getComponentInChildren(type);
      if (found) return found;
    }
    return null;
  }

  getComponentsInChildren<T extends Component>(type: abstract new () => T, found: T[] = []): T[] {
    for (const component of this._components) if (component instanceof type) found.push(component as T);
    for (const child of this._children) child.getComponentsInChildren(type, found);
    return found;
  }

  /** Makes and adds a component; `fields` are set before it loads. */
  addComponent<T extends Component>(type: ComponentClass<T>, fields?: Partial<T>): T {
    const component = new type();
    component.node = this;
    if (fields) Object.assign(component, fields);
    this._components.push(component);
    this._markDirty(Dirty.content);
    if (this._live) this.wake(component);
    return component;
  }

  removeComponent(component: Component): void {
    if (!this._components.includes(component)) return;
    this._components = this._components.filter((other) => other !== component);
    this.rest(component);
    if (component._loaded) component._call('onDestroy');
    this._markDirty(Dirty.content);
  }

  _componentSwitched(component: Component): void {
    if (!this._live) return;
    if (component.enabled) this.wake(component);
    else this.rest(component);
    this._markDirty(Dirty.content);
  }

  // ---- looks and place

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    if (this._x === value) return;
    this._x = value;
    this._markDirty(Dirty.transform);
  }
  get y(): number {
    return this._y;
  }
  set y(value: number) {
    if (this._y === value) return;
    this._y = value;
    this._markDirty(Dirty.transform);
  }
  get position(): Vec2 {
    return { x: this.x, y: this.y };
  }
  set position(value: Vec2) {
    this.setPosition(value.x, value.y);
  }
  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    if (this._scaleX === value) return;
    this._scaleX = value;
    this._markDirty(Dirty.transform);
  }
  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    if (this._scaleY === value) return;
    this._scaleY = value;
    this._markDirty(Dirty.transform);
  }
  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    this.scaleX = value;
    this.scaleY = value;
  }

  get angle(): number {
    return this._angle;
  }
  set angle(value: number) {
    if (this._angle === value) return;
    this._angle = value;
    this._markDirty(Dirty.transform);
  }

  /** degrees by which the vertical leans to the right */
  get skewX(): number {
    return this._skewX;
  }
  set skewX(value: number) {
    if (this._skewX === value) return;
    this._skewX = value;
    this._markDirty(Dirty.transform);
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setSize(value, this._height);
  }
  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setSize(this._width, value);
  }
  setSize(width: number, height: number): void {
    if (this._width === width && this._height === height) return;
    this._width = width;
    this._height = height;
    this._markDirty(Dirty.size);
    this._parent?.arranger?.invalidate();
    this.emit('sizechanged', this);
  }

  get anchorX(): number {
    return this._anchorX;
  }
  set anchorX(value: number) {
    this.setAnchor(value, this._anchorY);
  }
  get anchorY(): number {
    return this._anchorY;
  }
  set anchorY(value: number) {
    this.setAnchor(this._anchorX, value);
  }
  setAnchor(x: number, y: number): void {
    if (this._anchorX === x && this._anchorY === y) return;
    this._anchorX = x;
    this._anchorY = y;
    this._markDirty(Dirty.size);
    this.emit('anchorchanged', this);
  }

  /** 0 to 255, multiplied down the tree */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(value: number) {
    const opacity = value < 0 ? 0 : value > 255 ? 255 : value;
    if (this._opacity === opacity) return;
    this._opacity = opacity;
    this._markDirty(Dirty.look);
  }

  /** 0xrrggbb, for this node's own drawing only */
  get color(): number {
    return this._color;
  }
  set color(value: number) {
    if (this._color === value) return;
    this._color = value;
    this._markDirty(Dirty.look | Dirty.content);
    this.emit('colorchanged', this);
  }

  /** false skips the drawing of the node and its children; it stays active and can be touched */
  get drawn(): boolean {
    return this._drawn;
  }
  set drawn(value: boolean) {
    if (this._drawn === value) return;
    this._drawn = value;
    this._markDirty(Dirty.look);
  }

  /** order among the siblings, any real number; equal ones keep the order in which they came */
  get z(): number {
    return this._z;
  }
  set z(value: number) {
    if (this._z === value) return;
    this._z = value;
    this._parent?.childOrderChanged();
  }
  get zIndex(): number {
    return this.z;
  }
  set zIndex(value: number) {
    this.z = value;
  }

  // ---- spaces

  /** a point measured from this node's anchor point, in the space of the scene */
  toWorld(x: number, y: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    out.x = x;
    out.y = y;
    for (let node: SceneNode | null = this; node; node = node._parent) node.leave(out);
    return out;
  }

  /** a point of the scene, measured from this node's anchor point */
  toLocal(x: number, y: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    if (this._parent) this._parent.toLocal(x, y, out);
    else {
      out.x = x;
      out.y = y;
    }
    return this.enter(out);
  }

  /** as toLocal, for a point of the screen: goes back through the lenses on the way */
  screenToLocal(x: number, y: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    const parent = this._parent;
    if (parent) {
      parent.screenToLocal(x, y, out);
      parent.throughLens(out);
    } else {
      out.x = x;
      out.y = y;
    }
    return this.enter(out);
  }

  /** where a point of this node is seen on the screen */
  localToScreen(x: number, y: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    out.x = x;
    out.y = y;
    for (let node: SceneNode | null = this; node; node = node._parent) {
      node.leave(out);
      const lens = node._parent?.lens;
      if (lens) {
        out.x = (out.x - lens.x) * lens.zoom;
        out.y = (out.y - lens.y) * lens.zoom;
      }
    }
    return out;
  }

  /** the upright box around this node in the space of the scene */
  worldBox(): Rect {
    const left = -this.anchorX * this.width;
    const bottom = -this.anchorY * this.height;
    const p: Vec2 = { x: 0, y: 0 };
    let minX = Infinity;
    let minY = Infinity;
    let maxX = -Infinity;
    let maxY = -Infinity;
    for (let corner = 0; corner < 4; corner++) {
      this.toWorld(left + (corner & 1 ? this.width : 0), bottom + (corner & 2 ? this.height : 0), p);
      minX = Math.min(minX, p.x);
      maxX = Math.max(maxX, p.x);
      minY = Math.min(minY, p.y);
      maxY = Math.max(maxY, p.y);
    }
    return { x: minX, y: minY, width: maxX - minX, height: maxY - minY };
  }

  /** whether a point, measured from the anchor point, lies in the node's box */
  containsLocal(x: number, y: number): boolean {
    const left = -this.anchorX * this.width;
    const bottom = -this.anchorY * this.height;
    return x >= left && x <= left + this.width && y >= bottom && y <= bottom + this.height;
  }

  /** Whether a touch at this point is the node's; override it to let touches through holes. */
  acceptsTouch(x: number, y: number): boolean {
    return this.containsLocal(x, y);
  }

  /** how far a point lies beside the node, 0 inside; Infinity when it is beyond reach */
  touchGap(x: number, y: number): number {
    if (this.acceptsTouch(x, y)) return 0;
    if (!this.leastTouch) return Infinity;
    const across = Math.abs(x - (0.5 - this.anchorX) * this.width);
    const along = Math.abs(y - (0.5 - this.anchorY) * this.height);
    if (across > Math.max(this.width, this.leastTouch) / 2 || along > Math.max(this.height, this.leastTouch) / 2) {
      return this.farTouchGap(x, y);
    }
    return Math.max(across - this.width / 2, along - this.height / 2);
  }

  /** of two such boxes the one whose middle is nearer counts, and before both whatever lies right beside the point */
  private farTouchGap(x: number, y: number): number {
    if (!this.farTouch) return Infinity;
    const { width, height } = this.farTouch;
    const across = Math.abs(x - this.farTouch.x - width / 2);
    const along = Math.abs(y - this.farTouch.y - height / 2);
    return across > width / 2 || along > height / 2 ? Infinity : this.leastTouch + Math.hypot(across, along);
  }

  /** from the parent's space into this node's */
  enter(p: Vec2): Vec2 {
    let x = p.x - this._x;
    let y = p.y - this._y;
    if (this._angle !== 0) {
      const cos = Math.cos(this._angle * RAD);
      const sin = Math.sin(this._angle * RAD);
      const turned = x * cos + y * sin;
      y = y * cos - x * sin;
      x = turned;
    }
    if (this._skewX !== 0) x -= y * Math.tan(this._skewX * RAD);
    p.x = this._scaleX === 0 ? 0 : x / this._scaleX;
    p.y = this._scaleY === 0 ? 0 : y / this._scaleY;
    return p;
  }

  /** from this node's space into the parent's */
  leave(p: Vec2): Vec2 {
    let x = p.x * this._scaleX;
    let y = p.y * this._scaleY;
    if (this._skewX !== 0) x += y * Math.tan(this._skewX * RAD);
    if (this._angle !== 0) {
      const cos = Math.cos(this._angle * RAD);
      const sin = Math.sin(this._angle * RAD);
      const turned = x * cos - y * sin;
      y = x * sin + y * cos;
      x = turned;
    }
    p.x = x + this._x;
    p.y = y + this._y;
    return p;
  }

  /** from this node's space into the one its children are seen in */
  throughLens(p: Vec2): Vec2 {
    const lens = this.lens;
    if (lens) {
      p.x = p.x / lens.zoom + lens.x;
      p.y = p.y / lens.zoom + lens.y;
    }
    return p;
  }

  /** Shows the children around a point of this node's space; null shows them in their places again. */
  setLens(x: number | null, y = 0, zoom = 1): void {
    const { lens } = this;
    if (x === null) {
      if (!lens) return;
      this.lens = null;
    } else if (!lens) this.lens = { x, y, zoom };
    else {
      if (lens.x === x && lens.y === y && lens.zoom === zoom) return;
      lens.x = x;
      lens.y = y;
      lens.zoom = zoom;
    }
    this._markDirty(Dirty.transform);
  }

  // ---- actions

  /** Starts an action on this node; it runs while the node is in the active tree. */
  run(action: Action, tag = 0): Action {
    if (!this._valid) return action;
    action.tag = tag;
    action.begin(this);
    this._actions.push(action);
    if (this._live) this._stage?.actions.add(this);
    return action;
  }

  /** Stops the actions with the tag, all of them without one. */
  stopActions(tag?: number): void {
    this._actions = tag === undefined ? [] : this._actions.filter((action) => action.tag !== tag);
  }

  /** Stops one action. */
  stopAction(action: Action): void {
    this._actions = this._actions.filter((other) => other !== action);
  }

  /** A copy of the node and everything below it: same state, no actions, no listeners, no parent. */
  clone(): SceneNode {
    const map = new Map<SceneNode, SceneNode>();
    const copy = this.copyTree(map);
    for (const [from, to] of map) {
      for (const component of from._components) {
        const twin = new (component.constructor as ComponentClass)();
        twin.node = to;
        to._components.push(twin);
      }
    }
    for (const [from, to] of map) {
      from._components.forEach((component, i) => {
        to._components[i].copyFrom(component, map);
      });
    }
    return copy;
  }

  /** the empty node of a copy; subclasses that copies need make their own */
  protected newCopy(): SceneNode {
    return new SceneNode();
  }

  private copyTree(map: Map<SceneNode, SceneNode>): SceneNode {
    const copy = this.newCopy();
    copy.name = this.name;
    map.set(this, copy);
    copy.group = this.group;
    copy.lens = this.lens && { ...this.lens };
    copy._active = this._active;
    copy._x = this._x;
    copy._y = this._y;
    copy._scaleX = this._scaleX;
    copy._scaleY = this._scaleY;
    copy._angle = this._angle;
    copy._skewX = this._skewX;
    copy._width = this._width;
    copy._height = this._height;
    copy._anchorX = this._anchorX;
    copy._anchorY = this._anchorY;
    copy._opacity = this._opacity;
    copy._color = this._color;
    copy._drawn = this._drawn;
    copy._z = this._z;
    for (const child of this.children) copy.addChild(child.copyTree(map));
    return copy;
  }

  // ---- inner workings

  _markDirty(bits: number): void {
    if (this._dirty === 0 && this._stage) this._stage.dirtyNodes.push(this);
    this._dirty |= bits;
  }

  private childOrderChanged(): void {
    this._unsorted = true;
    this._markDirty(Dirty.children);
    this.arranger?.invalidate();
  }

  /** Insertion sort: from frame to frame only few neighbours change places. */
  private sortChildren(): void {
    this._unsorted = false;
    const list = this._children.slice();
    this._children = list;
    for (let i = 1; i < list.length; i++) {
      const node = list[i];
      let k = i - 1;
      while (k >= 0 && (list[k]._z > node._z || (list[k]._z === node._z && list[k]._order > node._order))) {
        list[k + 1] = list[k];
        k--;
      }
      list[k + 1] = node;
    }
  }

  private joinStage(stage: Stage | null): void {
    if (this._stage === stage) return;
    this._stage = stage;
    if (stage) {
      this._dirty = Dirty.all;
      stage.dirtyNodes.push(this);
    } else this._dirty = 0;
    for (const child of this._children) child.joinStage(stage);
  }

  /** Brings the running state of the subtree in line with the tree. */
  private refreshLive(): void {
    const parent = this._parent;
    const live = this._valid && this._active && (parent ? parent._live : this._stage?.root === this);
    if (live === this._live) return;
    this._live = live;
    if (live) {
      if (this._actions.length) this._stage?.actions.add(this);
      this.emit('activechanged', this);
      for (const component of this._components.slice()) if (this._live) this.wake(component);
      for (const child of this._children.slice()) if (this._live && child._parent === this) child.refreshLive();
    } else {
      this._stage?.nodeLeft(this);
      for (const child of this._children.slice()) child.refreshLive();
      for (const component of this._components.slice()) this.rest(component);
      this.emit('activechanged', this);
    }
  }

  private wake(component: Component): void {
    if (component.node !== this || component._live) return;
    if (!component._loaded) {
      component._loaded = true;
      component._call('onLoad');
    }
    if (!this._live || !component.enabled || component._live) return;
    component._live = true;
    this._stage?.scheduleComponent(component);
    component._call('onEnable');
  }

  private rest(component: Component): void {
    if (!component._live) return;
    component._live = false;
    component._call('onDisable');
  }

  /** the stage makes its root run with this */
  _becomeRoot(stage: Stage): void {
    this.joinStage(stage);
    this.refreshLive();
  }
}
