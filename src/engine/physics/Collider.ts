import SAT from 'sat';
import { Component } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';
import type { Rect, Vec2 } from '../core/Vec2';
import { convexParts } from './convexParts';
import { PhysicsWorld } from './PhysicsWorld';

export type BodyShape = InstanceType<typeof SAT.Polygon> | InstanceType<typeof SAT.Circle>;

let nextId = 0;

/**
 * The shape of a node for others to run into; without a body it stands still. Events on both nodes, with the other
 * collider and the own one: "contactbegin", "contactstay", "contactend".
 */
export abstract class Collider extends Component {
  tag = 0;
  density = 1;
  /** tells of contacts and stops nobody */
  sensor = false;
  /** hears of overlaps with standing colliders too, for shapes that are moved without a body */
  watched = false;
  friction = 0.2;
  /** how much of the speed comes back from a wall, 0 to 1 */
  restitution = 0;
  offset: Vec2 = { x: 0, y: 0 };

  readonly number = ++nextId;
  /** the present shapes, around `x`, `y` */
  shapes: BodyShape[] = [];
  x = 0;
  y = 0;
  /** reach of the shapes from `x`, `y` */
  minX = 0;
  minY = 0;
  maxX = 0;
  maxY = 0;
  area = 0;
  private basis = [Number.NaN, 0, 0, 0];

  /** outlines in the node's space; a circle says its radius instead */
  protected abstract outline(): Vec2[] | number;

  override onEnable(): void {
    this.apply();
    if (this.node.stage) PhysicsWorld.of(this.node.stage).addCollider(this);
  }

  override onDisable(): void {
    if (this.node.stage) PhysicsWorld.of(this.node.stage).removeCollider(this);
  }

  /** a copy is another collider: its shapes and its number are its own */
  override copyFrom(source: Collider, map: Map<SceneNode, SceneNode>): void {
    const { number } = this;
    super.copyFrom(source, map);
    Object.assign(this, { number, shapes: [], basis: [Number.NaN, 0, 0, 0] });
  }

  /** takes over changed sizes, points and offsets */
  apply(): void {
    this.basis[0] = Number.NaN;
  }

  /** the upright box around the shapes, in the space of the scene */
  get worldBox(): Rect {
    this.follow();
    return {
      x: this.x + this.minX,
      y: this.y + this.minY,
      width: this.maxX - this.minX,
      height: this.maxY - this.minY,
    };
  }

  /** reads the node's place; true when it has changed */
  follow(): boolean {
    const { node, basis } = this;
    node.toWorld(0, 0, origin);
    node.toWorld(1, 0, right);
    node.toWorld(0, 1, up);
    const a = right.x - origin.x;
    const b = right.y - origin.y;
    const c = up.x - origin.x;
    const d = up.y - origin.y;
    const same = near(a, basis[0]) && near(b, basis[1]) && near(c, basis[2]) && near(d, basis[3]);
    const moved = !same || origin.x !== this.x || origin.y !== this.y;
    if (!same) {
      this.basis = [a, b, c, d];
      this.build();
    }
    if (moved) this.moveTo(origin.x, origin.y);
    return moved;
  }

  moveTo(x: number, y: number): void {
    this.x = x;
    this.y = y;
    for (const shape of this.shapes) {
      shape.pos.x = x;
      shape.pos.y = y;
    }
  }

  private build(): void {
    const [a, b, c, d] = this.basis;
    const place = (p: Vec2): Vec2 => {
      const x = p.x + this.offset.x;
      const y = p.y + this.offset.y;
      return { x: a * x + c * y, y: b * x + d * y };
    };
    const outline = this.outline();
    this.minX = this.minY = Infinity;
    this.maxX = this.maxY = -Infinity;
    if (typeof outline === 'number') {
      const middle = place({ x: 0, y: 0 });
      const radius = outline * Math.max(Math.hypot(a, b), Math.hypot(c, d));
      const circle = new SAT.Circle(new SAT.Vector(), radius);
      circle.offset = new SAT.Vector(middle.x, middle.y);
      this.shapes = [circle];
      this.area = Math.PI * radius * radius;
      this.stretch(middle.x - radius, middle.y - radius);
      this.stretch(middle.x + radius, middle.y + radius);
      return;
    }
    const parts = convexParts(outline.map(place));
    this.area = 0;
    this.shapes = parts.map((points) => {
      for (const p of points) this.stretch(p.x, p.y);
      for (let i = 2; i < points.length; i++) this.area += triangleArea(points[0], points[i - 1], points[i]);
      return new SAT.Polygon(
        new SAT.Vector(),
        points.map((p) => new SAT.Vector(p.x, p.y)),
      );
    });
    if (!parts.length) this.minX = this.minY = this.maxX = this.maxY = 0;
  }

  private stretch(x: number, y: number): void {
    this.minX = Math.min(this.minX, x);
    this.minY = Math.min(this.minY, y);
    this.maxX = Math.max(this.maxX, x);
    this.maxY = Math.max(this.maxY, y);
  }
}

const origin: Vec2 = { x: 0, y: 0 };
const right: Vec2 = { x: 0, y: 0 };
const up: Vec2 = { x: 0, y: 0 };

/** far from the origin the differences lose digits */
const near = (a: number, b: number) => Math.abs(a - b) < 1e-6;

const triangleArea = (a: Vec2, b: Vec2, c: Vec2) => Math.abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;

/** A box around the node's anchor point plus `offset`. */
export class BoxCollider extends Collider {
  /** the node's own size and place when left out */
  size: { width: number; height: number } | null = null;

  override onLoad(): void {
    this.node.on('sizechanged', this.apply, this);
    this.node.on('anchorchanged', this.apply, this);
  }

  protected outline(): Vec2[] {
    const { node, size } = this;
    const width = size?.width ?? node.width;
    const height = size?.height ?? node.height;
    const x = size ? -width / 2 : -node.anchorX * width;
    const y = size ? -height / 2 : -node.anchorY * height;
    return [
      { x, y },
      { x: x + width, y },
      { x: x + width, y: y + height },
      { x, y: y + height },
    ];
  }
}

/** Any outline, convex or not. */
export class PolygonCollider extends Collider {
  points: Vec2[] = [];

  protected outline(): Vec2[] {
    return this.points;
  }
}

export class CircleCollider extends Collider {
  radius = 50;

  protected outline(): number {
    return this.radius;
  }
}
