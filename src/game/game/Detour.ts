import type { Vec2 } from '../../engine';
import { mgrGame } from '../manager/mgrGame';
import type { Role } from './Role';

/** where the body needs free ground, around the feet: a little less than it takes, since the net rounds its corners */
const BODY = [-16, 0, 16].flatMap((x) => [-2, 4, 10].map((y) => ({ x, y })));
const AHEAD = [12, 24];
/** Longer things are walls: they stop whoever walks straight at them. Both ends are looked for, until so much is seen. */
const LONGEST = 150;
const STEP = 6;
/** share of the way that has to be left, else something is in the way */
const HELD = 0.2;
const PATIENCE = 0.1;
/** the figure leans on what it goes around, and doesn't take a step back for a way on */
const LEAN = 0.3;
/** whoever is stopped again so near has come back */
const BACK = 30;
/** share of a push that still means the way on */
const MEANT = 0.5;
/** a smaller part of a push is only a thumb that errs */
const LEAST = 0.25;

const shareOf = (a: Vec2, b: Vec2) => a.x * b.x + a.y * b.y;
const fits = (x: number, y: number) =>
  BODY.every((part) => mgrGame.findPolygon({ x: x + part.x, y: y + part.y })?.bObstacle === false);
const isOpen = ({ x, y }: Vec2, to: Vec2) => AHEAD.every((far) => fits(x + to.x * far, y + to.y * far));

/** A push along each axis, the larger part first: whatever may be in the way stands so. */
const partsOf = ({ x, y }: Vec2) =>
  [
    { on: { x: 0, y: Math.sign(y) }, share: Math.abs(y) },
    { on: { x: Math.sign(x), y: 0 }, share: Math.abs(x) },
  ].sort((a, b) => b.share - a.share);

/** Leads the figure around benches, tables and trees that it is steered at, by the nearer end. */
export class Detour {
  private last: Vec2 = { x: 0, y: 0 };
  /** the way of the last frame, as a share of what it would have been on open ground */
  private moved: Vec2 = { x: 0, y: 0 };
  /** seconds for which it hasn't got on */
  private heldFor = 0;
  /** where the thumb pushed at first: it trembles, and still means the same push */
  private push: Vec2 = { x: 0, y: 0 };
  /** to which sides this push has led the figure, and from where: it would run in circles if it took one again */
  private turns: { at: Vec2; side: Vec2 }[] = [];
  /** the way around, while it takes it, and the part of the push for which it does */
  private aside: { way: Vec2; on: Vec2 } | null = null;

  constructor(private readonly role: Role) {}

  begin({ x, y }: Vec2 = { x: 0, y: 0 }): void {
    this.push = { x, y };
    this.turns = [];
    this.aside = null;
    this.heldFor = 0;
    this.last = { x: this.role.x, y: this.role.y };
  }

  /** the direction in which the figure gets on */
  of(direction: Vec2, dt: number): Vec2 {
    if (shareOf(direction, this.push) < MEANT) this.begin(direction);
    this.measure(dt);
    this.goAround(direction);
    this.heldFor = this.isHeld(this.aside?.way ?? direction) ? this.heldFor + dt : 0;
    if (this.heldFor > PATIENCE) {
      this.heldFor = 0;
      this.aside = this.aside ? null : this.findWay(direction);
    }
    return this.aside?.way ?? direction;
  }

  private measure(dt: number): void {
    const { x, y, moveSpeed } = this.role;
    const free = moveSpeed * dt;
    this.moved = { x: (x - this.last.x) / free, y: (y - this.last.y) / free };
    this.last = { x, y };
  }

  private isHeld(way: Vec2): boolean {
    return shareOf(this.moved, way) < HELD * shareOf(way, way);
  }

  private goAround(direction: Vec2): void {
    if (!this.aside) return;
    const { on } = this.aside;
    const share = shareOf(direction, on);
    if (share <= 0 || isOpen(this.role, direction)) this.aside = null;
    // past the end it slides on as along a wall: the whole push would take it back into its corner
    else if (isOpen(this.role, on)) this.aside.way = { x: on.x * share, y: on.y * share };
  }

  private findWay(direction: Vec2): { way: Vec2; on: Vec2 } | null {
    for (const { on, share } of partsOf(direction)) {
      // where it slides along, nothing is in the way
      if (share < LEAST || !this.isHeld(on)) return null;
      // a slight lean isn't worth a long way
      const side = this.findSide(on, LONGEST * Math.min(1, share * Math.SQRT2));
      if (!side) continue;
      this.turns.push({ at: this.last, side });
      return { way: { x: side.x + on.x * LEAN, y: side.y + on.y * LEAN }, on };
    }
    return null;
  }

  private findSide(on: Vec2, longest: number): Vec2 | undefined {
    const { x, y } = this.last;
    const near = this.turns.filter(({ at }) => Math.hypot(x - at.x, y - at.y) < BACK);
    const sides = [1, -1]
      .map((side) => ({ x: -on.y * side, y: on.x * side }))
      .filter((side) => near.every((turn) => shareOf(turn.side, side) <= 0));
    for (let far = STEP, seen = 0; seen < longest && sides.length; far += STEP) {
      for (const side of [...sides]) {
        seen += STEP;
        const at = { x: x + side.x * far, y: y + side.y * far };
        if (!fits(at.x, at.y)) sides.splice(sides.indexOf(side), 1);
        else if (isOpen(at, on)) return side;
      }
    }
    return undefined;
  }
}
