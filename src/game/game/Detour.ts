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
/** whoever is stopped again so near has come back, and would run to and fro */
const BACK = 30;
/** share of a push that still means the way on */
const MEANT = 0.5;

const shareOf = (a: Vec2, b: Vec2) => a.x * b.x + a.y * b.y;
const fits = (x: number, y: number) =>
  BODY.every((part) => mgrGame.findPolygon({ x: x + part.x, y: y + part.y })?.bObstacle === false);
const isOpen = ({ x, y }: Vec2, to: Vec2) => AHEAD.every((far) => fits(x + to.x * far, y + to.y * far));

/** Leads the figure around benches, tables and trees that it is steered straight at, by the nearer end. */
export class Detour {
  private last: Vec2 = { x: 0, y: 0 };
  /** seconds for which it hasn't got on */
  private heldFor = 0;
  /** where it was stopped, on its way up, down, left or right: so stands whatever may be in the way */
  private stop: { at: Vec2; on: Vec2 } | null = null;
  /** the way around, while it takes it */
  private aside: Vec2 | null = null;

  constructor(private readonly role: Role) {}

  begin(): void {
    this.stop = null;
    this.aside = null;
    this.heldFor = 0;
    this.last = { x: this.role.x, y: this.role.y };
  }

  /** the direction in which the figure gets on */
  of(direction: Vec2, dt: number): Vec2 {
    if (this.stop && shareOf(direction, this.stop.on) < MEANT) this.begin();
    if (this.aside && isOpen(this.role, direction)) this.aside = null;
    if (this.isHeld(this.aside ?? direction, dt)) this.aside = this.aside ? null : this.findWay(direction);
    this.last = { x: this.role.x, y: this.role.y };
    return this.aside ?? direction;
  }

  private isHeld(direction: Vec2, dt: number): boolean {
    const { x, y, moveSpeed } = this.role;
    const way = shareOf({ x: x - this.last.x, y: y - this.last.y }, direction);
    this.heldFor = way < moveSpeed * dt * HELD ? this.heldFor + dt : 0;
    if (this.heldFor <= PATIENCE) return false;
    this.heldFor = 0;
    return true;
  }

  private findWay({ x: dx, y: dy }: Vec2): Vec2 | null {
    const { x, y } = this.role;
    if (this.stop && Math.hypot(x - this.stop.at.x, y - this.stop.at.y) < BACK) return null;
    const on = Math.abs(dx) > Math.abs(dy) ? { x: Math.sign(dx), y: 0 } : { x: 0, y: Math.sign(dy) };
    this.stop = { at: { x, y }, on };
    const sides = [1, -1].map((side) => ({ x: -on.y * side, y: on.x * side }));
    for (let far = STEP, seen = 0; seen < LONGEST && sides.length; far += STEP) {
      for (const side of [...sides]) {
        seen += STEP;
        const at = { x: x + side.x * far, y: y + side.y * far };
        if (!fits(at.x, at.y)) sides.splice(sides.indexOf(side), 1);
        else if (isOpen(at, on)) return { x: side.x + on.x * LEAN, y: side.y + on.y * LEAN };
      }
    }
    return null;
  }
}
