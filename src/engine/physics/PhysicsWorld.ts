/*
 * Moves bodies, resolves their overlaps and reports contacts for one stage. A step first reads the
 * places of the nodes into the colliders, then works on the colliders alone, while each mover adds
 * up how far it has come. At the end that sum is written back to the nodes, and after that the
 * contacts are told, so listeners find everybody in the final place. Rays use the same grid and
 * read the nodes again first. Search results and overlaps live in shared scratch objects, which
 * the next search or test overwrites.
 */
import SAT from 'sat';
import type { SceneNode } from '../core/SceneNode';
import type { Stage, StageSystem } from '../core/Stage';
import type { Vec2 } from '../core/Vec2';
import type { BodyShape, Collider } from './Collider';
import { ColliderGrid } from './ColliderGrid';
import type { RigidBody } from './RigidBody';

const STEP = 1 / 60;
/** more would only make a slow frame slower */
const MOST_STEPS = 6;
/** bodies stay this deep in what they lean on, so that the contact lasts */
const SKIN = 0.02;
/**
 * Corners and stacks may need several corrections; the limit ends cases that can't be solved, such
 * as a body in too narrow a gap.
 */
const ROUNDS = 6;

export interface RayHit extends Vec2 {
  collider: Collider;
  /** share of the way */
  fraction: number;
}

type Pair = [a: Collider, b: Collider];

/**
 * Bodies seen from above: moved by their velocity and pushed out of what stands in their way. Frames are cut into
 * equal steps of about 1/60 s, so that movement is even on every screen.
 */
export class PhysicsWorld implements StageSystem {
  enabled = true;
  gravity: Vec2 = { x: 0, y: 0 };
  private readonly bodies = new Map<SceneNode, Mover>();
  private readonly colliders = new Set<Collider>();
  private readonly grid = new ColliderGrid();
  /**
   * pairs touching after the last step, by `keyOf`; compared with `present` to tell new, lasting
   * and ended contacts apart
   */
  private contacts = new Map<number, Pair>();
  private present = new Map<number, Pair>();
  private readonly strangers = new Set<string>();
  /**
   * Each search refills this one list, so a loop over its result must not start another search.
   */
  private readonly near: Collider[] = [];

  /** the world of a stage, made when it is first asked for */
  static of(stage: Stage): PhysicsWorld {
    for (const system of stage.systems) if (system instanceof PhysicsWorld) return system;
    const world = new PhysicsWorld();
    stage.systems.push(world);
    return world;
  }

  get colliderCount(): number {
    return this.colliders.size;
  }

  /** nodes of these groups don't notice each other */
  separate(groupA: string, groupB: string): void {
    // Both orders are kept because `know` asks with just one.
    this.strangers.add(`${groupA} ${groupB}`).add(`${groupB} ${groupA}`);
  }

  addBody(body: RigidBody): void {
    this.bodies.set(body.node, new Mover(body));
  }
  removeBody(body: RigidBody): void {
    // Another body may have taken over the node in the meantime; that one has to stay.
    if (this.bodies.get(body.node)?.body === body) this.bodies.delete(body.node);
  }
  addCollider(collider: Collider): void {
    this.colliders.add(collider);
    // The grid files by position and box, so these have to be read from the node first.
    collider.follow();
    this.grid.place(collider);
  }
  removeCollider(collider: Collider): void {
    this.colliders.delete(collider);
    this.grid.remove(collider);
    // Goes over a copy, since listeners may remove further colliders and so change the map.
    for (const [key, pair] of [...this.contacts]) {
      if (!pair.includes(collider)) continue;
      this.contacts.delete(key);
      this.tell('contactend', pair);
    }
  }

  step(dt: number): void {
    if (!this.enabled || dt <= 0 || this.colliders.size + this.bodies.size === 0) return;
    this.followNodes();
    // 1/30 s becomes 2 steps and 1/144 s a single short one. 0.2 s would be 12, but is done in 6
    // longer ones, so no time is lost.
    const steps = Math.min(MOST_STEPS, Math.max(1, Math.round(dt / STEP)));
    // Has to be empty before the bodies move, because `pushOut` already notes whom they run into.
    this.present.clear();
    for (let i = 0; i < steps; i++) for (const mover of this.bodies.values()) this.move(mover, dt / steps);
    this.collide();
    for (const mover of this.bodies.values()) mover.writeNode();
    this.tellContacts();
  }

  /** The closest collider on the way, sensors not counted. A way without length meets nothing. */
  ray(from: Vec2, to: Vec2, accept?: (collider: Collider) => boolean): RayHit | null {
    if (from.x === to.x && from.y === to.y) return null;
    this.followNodes();
    let best = Infinity;
    let hit: Collider | null = null;
    const box = [Math.min(from.x, to.x), Math.min(from.y, to.y), Math.max(from.x, to.x), Math.max(from.y, to.y)];
    // The grid is asked for the whole box around the way, so many of these may lie far from the
    // line; `meet` decides.
    for (const collider of this.grid.find(box[0], box[1], box[2], box[3], this.near)) {
      if (collider.sensor || (accept && !accept(collider))) continue;
      for (const shape of collider.shapes) {
        const fraction = meet(shape, from, to);
        // A miss is Infinity, and so is `best` at first, so a miss never counts as a hit.
        if (fraction >= best) continue;
        best = fraction;
        hit = collider;
      }
    }
    if (!hit) return null;
    return {
      collider: hit,
      fraction: best,
      x: from.x + (to.x - from.x) * best,
      y: from.y + (to.y - from.y) * best,
    };
  }

  // ---- a frame

  /** nodes may have been moved by anyone since the last step */
  private followNodes(): void {
    // The lists are filled anew each time, as colliders come and go independently of their bodies.
    for (const mover of this.bodies.values()) mover.colliders.length = 0;
    for (const collider of this.colliders) {
      if (collider.follow()) this.grid.place(collider);
      this.bodies.get(collider.node)?.colliders.push(collider);
    }
  }

  /**
   * Static bodies stay, dynamic ones feel gravity and damping and are pushed out, and other types
   * simply follow their velocity through everything.
   */
  private move(mover: Mover, dt: number): void {
    const { body } = mover;
    if (body.type === 'static') return;
    const velocity = body.linearVelocity;
    if (body.type === 'dynamic') {
      // Dividing slows a body without ever turning it round, however large the damping: 1 over
      // 1/60 s keeps 60/61 of the speed.
      const damping = 1 / (1 + body.linearDamping * dt);
      velocity.x = (velocity.x + this.gravity.x * body.gravityScale * dt) * damping;
      velocity.y = (velocity.y + this.gravity.y * body.gravityScale * dt) * damping;
      body.angularVelocity /= 1 + body.angularDamping * dt;
    }
    // The turn is only added up here; the shapes keep their angle until the node has been written
    // and is read again.
    if (!body.fixedRotation) mover.turn += body.angularVelocity * dt;
    const dx = velocity.x * dt;
    const dy = velocity.y * dt;
    if (dx === 0 && dy === 0) return;
    // no piece of the way is long enough to jump through a wall
    const pieces = Math.min(16, Math.ceil(Math.hypot(dx, dy) / mover.reach()));
    // A way of 50 with a reach of 16 is cut into 4 pieces of 12.5, and a dynamic body is pushed
    // out after each.
    for (let i = 0; i < pieces; i++) {
      this.shift(mover, dx / pieces, dy / pieces);
      if (body.type === 'dynamic') this.pushOut(mover);
    }
  }

  /**
   * Keeps three things in step: the way to be written to the node, the shapes, and their cells in
   * the grid. Moving a collider without the others would let them drift apart.
   */
  private shift(mover: Mover, dx: number, dy: number): void {
    mover.dx += dx;
    mover.dy += dy;
    for (const collider of mover.colliders) {
      collider.moveTo(collider.x + dx, collider.y + dy);
      this.grid.place(collider);
    }
  }

  /** Out of walls and other bodies, the deepest first: at the joint of two walls the nearer edge may be an inner one. */
  private pushOut(mover: Mover, wallsOnly = false): void {
    for (let round = 0; round < ROUNDS; round++) {
      // Overlaps up to 0.03 are left alone and deeper ones are reduced to 0.02, so a corrected
      // pair doesn't qualify again in the next round.
      let depth = SKIN * 1.5;
      let pair: Pair | null = null;
      for (const collider of mover.colliders) {
        if (collider.sensor) continue;
        for (const other of this.around(collider)) {
          if (other.sensor || !this.know(collider, other) || !overlap(collider, other)) continue;
          // Noted before the depth is looked at, so that a light touch is a contact too.
          this.note(collider, other);
          if (response.overlap <= depth || (wallsOnly && this.partnerOf(other))) continue;
          depth = response.overlap;
          // The next overlap found overwrites `response`, so the normal of the deepest one is kept
          // apart. Separating waits until the loops are over, since it searches the grid again.
          normal.x = response.overlapN.x;
          normal.y = response.overlapN.y;
          pair = [collider, other];
        }
      }
      if (!pair) return;
      this.separatePair(mover, pair[0], pair[1], depth - SKIN);
    }
  }

  private separatePair(mover: Mover, collider: Collider, other: Collider, depth: number): void {
    const { x, y } = normal;
    const gives = this.partnerOf(other);
    const weight = collider.density * collider.area;
    const otherWeight = other.density * other.area;
    // The heavier one moves less: with weights 1 and 3 this body takes 3/4 of the way and the
    // other 1/4. A partner that doesn't give way leaves all of it to this one.
    const share = gives ? otherWeight / (weight + otherWeight || 1) : 1;
    this.shift(mover, -x * depth * share, -y * depth * share);
    const bounce = 1 + Math.max(collider.restitution, other.restitution);
    const velocity = mover.body.linearVelocity;
    // A body that doesn't give way still counts with its velocity, so a moving platform can pass
    // on its speed.
    const otherVelocity = this.bodies.get(other.node)?.body.linearVelocity ?? still;
    // The normal points from this collider to the other, so a positive value means that they
    // approach. Pairs already parting keep their velocities.
    const closing = (velocity.x - otherVelocity.x) * x + (velocity.y - otherVelocity.y) * y;
    if (closing > 0) {
      // Against a wall with a restitution of 0.5, a speed of 10 becomes 10 - 10 * 1.5 = -5. With
      // no restitution and equal weights, 10 against a resting body leaves both at 5.
      velocity.x -= x * closing * bounce * share;
      velocity.y -= y * closing * bounce * share;
    }
    if (!gives) return;
    if (closing > 0) {
      gives.body.linearVelocity.x += x * closing * bounce * (1 - share);
      gives.body.linearVelocity.y += y * closing * bounce * (1 - share);
    }
    this.shift(gives, x * depth * (1 - share), y * depth * (1 - share));
    // nobody may be pushed into a wall
    this.pushOut(gives, true);
  }

  /** the body behind a collider, if it gives way */
  private partnerOf(collider: Collider): Mover | null {
    const mover = this.bodies.get(collider.node);
    return mover?.body.type === 'dynamic' ? mover : null;
  }

  /** who touches whom now, sensors included */
  private collide(): void {
    for (const collider of this.colliders) {
      const mover = this.bodies.get(collider.node);
      const moves = mover !== undefined && mover.body.type !== 'static';
      if (!moves && !collider.watched) continue;
      for (const other of this.around(collider)) {
        // The cheap lookup comes before the overlap test; pairs met on the way stay noted even if
        // they have been separated since.
        if (this.know(collider, other) && !this.present.has(keyOf(collider, other)) && overlap(collider, other)) {
          this.note(collider, other);
        }
      }
    }
  }

  private around(collider: Collider): Collider[] {
    const { x, y, minX, minY, maxX, maxY } = collider;
    return this.grid.find(x + minX, y + minY, x + maxX, y + maxY, this.near);
  }

  private know(a: Collider, b: Collider): boolean {
    // Colliders of one node never notice each other, whatever their groups.
    return a.node !== b.node && !this.strangers.has(`${a.node.group} ${b.node.group}`);
  }

  private note(a: Collider, b: Collider): void {
    const key = keyOf(a, b);
    if (!this.present.has(key)) this.present.set(key, [a, b]);
  }

  private tellContacts(): void {
    const before = this.contacts;
    // Replaced before anybody is told: a collider removed by a listener then ends those contacts
    // already entered here, while its older ones remain in `before` and end below.
    this.contacts = new Map();
    for (const [key, pair] of this.present) {
      // whoever heard of an earlier contact may have taken this one away
      if (!this.colliders.has(pair[0]) || !this.colliders.has(pair[1])) continue;
      this.contacts.set(key, pair);
      // `delete` says whether the pair was there before and takes it out, so what is left in
      // `before` at the end has ended.
      this.tell(before.delete(key) ? 'contactstay' : 'contactbegin', pair);
    }
    for (const pair of before.values()) this.tell('contactend', pair);
  }

  private tell(type: string, [a, b]: Pair): void {
    if (this.hears(a)) a.node.emit(type, b, a);
    // Asked after the first node was told, as its listener may have destroyed the second.
    if (this.hears(b)) b.node.emit(type, a, b);
  }

  /**
   * A collider without a body hears its contacts; a body has to refuse them expressly.
   */
  private hears(collider: Collider): boolean {
    return collider.node.isValid && this.bodies.get(collider.node)?.body.listensToContacts !== false;
  }
}

/** A body, its colliders, and how far it has come in this frame. */
class Mover {
  readonly colliders: Collider[] = [];
  dx = 0;
  dy = 0;
  turn = 0;

  constructor(readonly body: RigidBody) {}

  /** half the thickness of the thinnest shape */
  reach(): number {
    // Goes by the boxes: one of 40 by 10 gives 5. The result stays between 1 and 32, which also
    // covers a body without colliders.
    let least = 64;
    for (const { minX, minY, maxX, maxY } of this.colliders) least = Math.min(least, maxX - minX, maxY - minY);
    return Math.max(1, least / 2);
  }

  writeNode(): void {
    const { node } = this.body;
    if (this.turn !== 0) node.angle += this.turn;
    const { dx, dy } = this;
    // Starts the next frame at zero; otherwise the same way would be added again.
    this.turn = this.dx = this.dy = 0;
    if (dx === 0 && dy === 0) return;
    // The way was added up in the space of the scene, while the node's position is in that of its
    // parent, so it is added to the world position and then converted.
    const at = node.toWorld(0, 0);
    at.x += dx;
    at.y += dy;
    if (node.parent) node.parent.toLocal(at.x, at.y, at);
    node.setPosition(at.x, at.y);
  }
}

const still: Vec2 = { x: 0, y: 0 };
const normal: Vec2 = { x: 0, y: 0 };
/**
 * `part` takes the result for two single shapes, `response` the deepest of those for two whole
 * colliders.
 */
const response = new SAT.Response();
const part = new SAT.Response();

function keyOf(a: Collider, b: Collider): number {
  // The smaller number goes first, so both orders give the same key: 2 and 5 make 2 * 2^26 + 5.
  // Keys are distinct and exact while the numbers stay below 2^26.
  return a.number < b.number ? a.number * 0x4000000 + b.number : b.number * 0x4000000 + a.number;
}

/** the deepest overlap of two colliders, in `response`: a leaves b against `overlapN` */
function overlap(a: Collider, b: Collider): boolean {
  // Comparing boxes is far cheaper than testing shapes, and the grid also returns neighbours that
  // are nowhere near.
  if (
    a.x + a.maxX < b.x + b.minX ||
    b.x + b.maxX < a.x + a.minX ||
    a.y + a.maxY < b.y + b.minY ||
    b.y + b.maxY < a.y + a.minY
  ) {
    return false;
  }
  let found = false;
  for (const one of a.shapes) {
    for (const two of b.shapes) {
      // SAT keeps the smallest overlap found so far in its response, so an old value would spoil
      // the next test.
      part.clear();
      if (!test(one, two) || (found && part.overlap <= response.overlap)) continue;
      found = true;
      response.overlap = part.overlap;
      response.overlapN.x = part.overlapN.x;
      response.overlapN.y = part.overlapN.y;
    }
  }
  return found;
}

function test(a: BodyShape, b: BodyShape): boolean {
  if (a instanceof SAT.Circle) {
    return b instanceof SAT.Circle ? SAT.testCircleCircle(a, b, part) : SAT.testCirclePolygon(a, b, part);
  }
  return b instanceof SAT.Circle ? SAT.testPolygonCircle(a, b, part) : SAT.testPolygonPolygon(a, b, part);
}

/** share of the way at which it enters the shape; Infinity when it doesn't, or begins inside */
function meet(shape: BodyShape, from: Vec2, to: Vec2): number {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const x = from.x - shape.pos.x;
  const y = from.y - shape.pos.y;
  if (shape instanceof SAT.Circle) {
    const cx = x - shape.offset.x;
    const cy = y - shape.offset.y;
    const a = dx * dx + dy * dy;
    const b = cx * dx + cy * dy;
    // From x = -10 to 10 through the middle of a circle of radius 2 at 0: a is 400, b is -200,
    // this is 1600, and t = (200 - 40) / 400 = 0.4, at x = -2. Below zero the line misses the
    // circle.
    const root = b * b - a * (cx * cx + cy * cy - shape.r * shape.r);
    if (root < 0) return Infinity;
    const t = (-b - Math.sqrt(root)) / a;
    return t >= 0 && t <= 1 ? t : Infinity;
  }
  // Each edge cuts the way into a part outside and a part inside. It is in the shape between the
  // last entering and the first leaving; a start inside makes `enter` negative and counts as a
  // miss.
  let enter = -Infinity;
  let leave = Infinity;
  const { calcPoints } = shape;
  for (let i = 0; i < calcPoints.length; i++) {
    const p = calcPoints[i];
    const q = calcPoints[(i + 1) % calcPoints.length];
    // the outward normal of a counter-clockwise edge
    const nx = q.y - p.y;
    const ny = p.x - q.x;
    const outside = (x - p.x) * nx + (y - p.y) * ny;
    const speed = dx * nx + dy * ny;
    // Parallel to the edge: beyond it the way can't meet the shape, otherwise this edge sets no
    // limit.
    if (speed === 0) {
      if (outside > 0) return Infinity;
    } else if (speed < 0) enter = Math.max(enter, -outside / speed);
    else leave = Math.min(leave, -outside / speed);
  }
  return enter >= 0 && enter <= 1 && enter <= leave ? enter : Infinity;
}
