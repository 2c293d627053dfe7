import { Container } from 'pixi.js';
import type { Drawable } from '../core/Component';
import type { NodeView, SceneNode } from '../core/SceneNode';
import { paint } from './painters';
import { ShapeHolder } from './ShapeHolder';

const RAD = Math.PI / 180;

/** the twins of nodes with a lens: the renderer looks after them every frame */
export const lensed = new Set<NodeObject>();

/** Something that a drawable keeps with the renderer, beside shapes; goes with its node. */
export interface Belonging {
  destroy(): void;
}

/**
 * The renderer's twin of a scene node. It reads place and looks straight from the node and carries the shapes that
 * the node's drawables asked for. Here y points down.
 */
export class NodeObject extends ShapeHolder implements NodeView {
  /** containers that drawables put behind and in front of the node's children */
  behind: Container[] = [];
  before: Container[] = [];
  /** changed while it was out of view */
  stale = false;
  /** what it covers with everything below it; null when that has to be measured, see culling */
  reach: { minX: number; minY: number; maxX: number; maxY: number } | null = null;
  reachLooks = 0;
  /** so large that its children are judged one by one */
  spacious = false;
  private belongings: Map<string, Belonging> | null = null;
  private lensLayer: Container | null = null;
  private readonly seenLens = { x: 0, y: 0, zoom: 0 };

  constructor(readonly source: SceneNode) {
    super();
    source.view = this;
  }

  override updateLocalTransform(): void {
    const { source: node, localTransform: m } = this;
    const { angle, skewX, scaleX, scaleY } = node;
    if (angle === 0 && skewX === 0) {
      m.a = scaleX;
      m.b = 0;
      m.c = 0;
      m.d = scaleY;
    } else {
      const cos = Math.cos(angle * RAD);
      const sin = Math.sin(angle * RAD);
      const lean = skewX === 0 ? 0 : Math.tan(skewX * RAD);
      m.a = cos * scaleX;
      m.b = -sin * scaleX;
      m.c = (sin - lean * cos) * scaleY;
      m.d = (cos + lean * sin) * scaleY;
    }
    m.tx = node.x;
    m.ty = -node.y;
  }

  moved(): void {
    this._onUpdate();
  }

  looksChanged(): void {
    const { opacity, active, drawn } = this.source;
    this.alpha = opacity / 255;
    this.visible = active && drawn && opacity > 0;
  }

  /** asks the node's drawables for their shapes again */
  repaint(): void {
    this.stale = false;
    const { components } = this.source;
    let used = 0;
    for (let i = 0; i < components.length; i++) {
      const component = components[i] as Drawable;
      if (component.drawKind !== undefined && component.enabled) used = paint(component, this, used);
    }
    this.finishShapes(used);
    if (this.belongings) this.dropUnused();
  }

  /** what a kind of drawable keeps here, made when it isn't there yet */
  belonging<T extends Belonging>(drawKind: string, make: () => T): T {
    this.belongings ??= new Map();
    let known = this.belongings.get(drawKind) as T | undefined;
    if (!known) {
      known = make();
      this.belongings.set(drawKind, known);
    }
    return known;
  }

  private dropUnused(): void {
    const { components } = this.source;
    for (const [kind, belonging] of this.belongings ?? []) {
      if (components.some((component) => component.enabled && (component as Drawable).drawKind === kind)) continue;
      belonging.destroy();
      this.belongings?.delete(kind);
    }
  }

  /** brings the children into the scene's order; children that were never seen get their twin now */
  arrange(): void {
    const layer = this.childLayer();
    const wanted: Container[] = layer === this ? this.behind.slice() : [];
    for (const child of this.source.children) {
      const object = child.view as NodeObject | null;
      if (object) wanted.push(object);
      else if (child.active) wanted.push(build(child));
    }
    if (layer === this) wanted.push(...this.before);
    else reorder(this, [...this.behind, layer, ...this.before]);
    reorder(layer, wanted);
  }

  get lensed(): Container | null {
    return this.lensLayer;
  }

  /** moves the children to where the lens shows them */
  followLens(): void {
    const { lens } = this.source;
    const { seenLens } = this;
    if (!lens || !this.lensLayer) return;
    if (seenLens.x === lens.x && seenLens.y === lens.y && seenLens.zoom === lens.zoom) return;
    seenLens.x = lens.x;
    seenLens.y = lens.y;
    seenLens.zoom = lens.zoom;
    this.lensLayer.scale.set(lens.zoom);
    this.lensLayer.position.set(-lens.x * lens.zoom, lens.y * lens.zoom);
  }

  /** its size or its children changed: it and those above it have to be measured again */
  forgetReach(): void {
    let object = this as NodeObject | null;
    while (object?.reach) {
      object.reach = null;
      object = object.source.parent?.view as NodeObject | null;
    }
  }

  /** whether a camera has taken it, or something above it, out of the drawing */
  get outOfView(): boolean {
    let object = this as NodeObject | null | undefined;
    while (object) {
      if (object.culled) return true;
      object = object.source.parent?.view as NodeObject | null | undefined;
    }
    return false;
  }

  /** repaints what changed while nobody saw it, here and below */
  freshen(): void {
    if (this.stale) this.repaint();
    for (const child of this.children) if (child instanceof NodeObject) child.freshen();
  }

  /** it has a new place: seen until a camera judges it there */
  reveal(): void {
    if (this.culled) {
      this.culled = false;
      this.freshen();
    }
    if (!this.spacious) return;
    this.spacious = false;
    for (const child of this.children) if (child instanceof NodeObject) child.reveal();
  }

  release(): void {
    this.dropLens();
    this.removeFromParent();
    for (const belonging of this.belongings?.values() ?? []) belonging.destroy();
    this.belongings = null;
    this.behind = [];
    this.before = [];
    this.shapes = [];
    this.source.view = null;
  }

  private childLayer(): Container {
    if (!this.source.lens) {
      this.dropLens();
      return this;
    }
    if (!this.lensLayer) {
      // a group of its own: the camera moves without touching what it shows
      this.lensLayer = new Container({ isRenderGroup: true });
      this.seenLens.zoom = 0;
      lensed.add(this);
    }
    return this.lensLayer;
  }

  /** the renderer keeps buffers for every group until it is destroyed */
  private dropLens(): void {
    lensed.delete(this);
    this.lensLayer?.destroy();
    this.lensLayer = null;
  }
}

/** the twin of a node and of everything below it that is active */
export function build(node: SceneNode): NodeObject {
  const object = new NodeObject(node);
  node._dirty = 0;
  object.looksChanged();
  object.repaint();
  if (node.childCount) object.arrange();
  return object;
}

/** Makes the list of children the wanted one with as few changes as possible. */
function reorder(parent: Container, wanted: Container[]): void {
  const list = parent.children;
  if (list.length === wanted.length) {
    let same = true;
    for (let i = 0; same && i < wanted.length; i++) same = list[i] === wanted[i];
    if (same) return;
  }
  if (list.length) {
    const keep = new Set(wanted);
    for (let i = list.length - 1; i >= 0; i--) if (!keep.has(list[i])) parent.removeChild(list[i]);
  }
  for (const child of wanted) {
    if (child.parent === parent) continue;
    parent.addChild(child);
    if (child instanceof NodeObject) child.reveal();
  }
  for (let i = 0; i < wanted.length; i++) list[i] = wanted[i];
  const group = parent.renderGroup ?? parent.parentRenderGroup;
  if (group) group.structureDidChange = true;
}
