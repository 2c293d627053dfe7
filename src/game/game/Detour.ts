import type { Vec2 } from '../../engine';
import { mgrGame } from '../manager/mgrGame';
import type { Role } from './Role';

/** what the figure would run into, and half of its own width */
const AHEAD = 24;
const HALF = 18;
/** longer things are walls: they stop whoever walks straight at them */
const FARTHEST = 80;
const STEP = 10;
/** share of the way that has to be left, else something is in the way */
const HELD = 0.2;
const PATIENCE = 0.1;

const isFree = (x: number, y: number) => mgrGame.findPolygon({ x, y })?.bObstacle === false;

/** Leads the figure around benches, tables and trees that it is steered straight at, by the nearer end. */
export class Detour {
  private last: Vec2 = { x: 0, y: 0 };
  /** seconds for which it hasn't got on */
  private heldFor = 0;
  /** −1 or 1 while it goes sideways */
  private side = 0;

  constructor(private readonly role: Role) {}

  begin(): void {
    this.side = 0;
    this.heldFor = 0;
    this.last = { x: this.role.x, y: this.role.y };
  }

  /** the direction in which the figure gets on */
  of(direction: Vec2, dt: number): Vec2 {
    const { x, y } = this.role;
    if (this.side && this.isOpen(x, y, direction)) this.side = 0;
    else if (!this.side && this.isHeld(direction, dt)) this.side = this.findSide(direction);
    this.last = { x, y };
    return this.side ? { x: -direction.y * this.side, y: direction.x * this.side } : direction;
  }

  private isHeld(direction: Vec2, dt: number): boolean {
    const { x, y, moveSpeed } = this.role;
    const way = (x - this.last.x) * direction.x + (y - this.last.y) * direction.y;
    this.heldFor = way < moveSpeed * dt * HELD ? this.heldFor + dt : 0;
    return this.heldFor > PATIENCE;
  }

  /** whether the whole width of the figure passes */
  private isOpen(x: number, y: number, { x: dx, y: dy }: Vec2): boolean {
    return [-HALF, 0, HALF].every((aside) => isFree(x + dx * AHEAD - dy * aside, y + dy * AHEAD + dx * aside));
  }

  private findSide(direction: Vec2): number {
    const { x, y } = this.role;
    const sides = [1, -1];
    for (let far = STEP; far <= FARTHEST && sides.length; far += STEP) {
      for (const side of [...sides]) {
        const at = { x: x - direction.y * side * far, y: y + direction.x * side * far };
        if (!isFree(at.x, at.y)) sides.splice(sides.indexOf(side), 1);
        else if (this.isOpen(at.x, at.y, direction)) return side;
      }
    }
    return 0;
  }
}
