import { Container, ViewContainer } from 'pixi.js';
import type { Drawable } from '../core/Component';
import type { NodeView, SceneNode } from '../core/SceneNode';
import { paint } from './painters';
import type { AnyShape } from './Shape';

const RAD = Math.PI / 180;

/** the twins of nodes with a lens: the renderer looks after them every frame */
export const lensed = new Set<NodeObject>();

/**
 * The renderer's twin of a scene node. It reads place and looks straight from the node and carries the shapes that
 * the node's drawables asked for. Here y points down.
 */
export class NodeObject extends ViewContainer implements NodeView {
  override readonly renderPipeId = 'shapes';
  override batched = true;
  shapes: AnyShape[] = [];
  /** number, kind or size of the shapes changed: the batches have to be built anew */
  structureChanged = true;
  /** what the node's drawables put behind its children, beside the shapes */
  backdrop: Container[] = [];
  /** holds the children of a node with a lens */
  private lensLayer: Container | null = null;
  private seenLens = { x: 0, y: 0, zoom: 0 };

  constructor(readonly source: SceneNode) {
    super({});
    this.allowChildren = true;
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
    const { components } = this.source;
    let used = 0;
    for (let i = 0; i < components.length; i++) {
      const component = components[i] as Drawable;
      if (component.drawKind !== undefined) used = paint(component, this, used);
    }
    if (used < this.shapes.length) {
      this.shapes.length = used;
      this.structureChanged = true;
    }
    if (this.shapes.length) this.onViewUpdate();
  }

  /** the shape at a place of the list, a new one when another kind stood there */
  shape<T extends AnyShape>(index: number, type: new (...args: any[]) => T, make: () => T): T {
    const known = this.shapes[index];
    if (known instanceof type) return known;
    const shape = make();
    this.shapes[index] = shape;
    this.structureChanged = true;
    return shape;
  }

  /** brings the children into the scene's order; children that were never seen get their twin now */
  arrange(): void {
    const { source } = this;
    const layer = this.childLayer();
    const wanted: Container[] = layer === this ? [...this.backdrop] : [];
    for (const child of source.children) {
      const object = child.view as NodeObject | null;
      if (object) wanted.push(object);
      else if (child.active) wanted.push(build(child));
    }
    reorder(layer, wanted);
    if (layer !== this) reorder(this, [...this.backdrop, layer]);
  }

  get hasLens(): boolean {
    return this.lensLayer !== null;
  }

  /** moves the children to where the lens shows them */
  followLens(): void {
    const { lens } = this.source;
    const { seenLens } = this;
    if (!lens || !this.lensLayer) return;
    if (seenLens.x !== lens.x || seenLens.y !== lens.y || seenLens.zoom !== lens.zoom) {
      Object.assign(seenLens, { x: lens.x, y: lens.y, zoom: lens.zoom });
      this.lensLayer.scale.set(lens.zoom);
      this.lensLayer.position.set(-lens.x * lens.zoom, lens.y * lens.zoom);
    }
  }

  release(): void {
    lensed.delete(this);
    this.removeFromParent();
    for (const container of this.backdrop) container.destroy();
    this.backdrop = [];
    this.shapes = [];
    this.source.view = null;
  }

  protected override updateBounds(): void {
    const { width, height, anchorX, anchorY } = this.source;
    this._bounds.minX = -anchorX * width;
    this._bounds.maxX = this._bounds.minX + width;
    this._bounds.minY = -(1 - anchorY) * height;
    this._bounds.maxY = this._bounds.minY + height;
  }

  private childLayer(): Container {
    if (!this.source.lens) {
      if (this.lensLayer) {
        for (const child of [...this.lensLayer.children]) this.addChild(child);
        this.lensLayer.destroy();
        lensed.delete(this);
        this.lensLayer = null;
      }
      return this;
    }
    lensed.add(this);
    // a group of its own: the camera moves without touching what it shows
    this.lensLayer ??= new Container({ isRenderGroup: true });
    return this.lensLayer;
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
  for (const child of wanted) if (child.parent !== parent) parent.addChild(child);
  for (let i = 0; i < wanted.length; i++) list[i] = wanted[i];
  const group = parent.renderGroup ?? parent.parentRenderGroup;
  if (group) group.structureDidChange = true;
}
