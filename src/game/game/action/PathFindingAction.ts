import type { Vec2 } from '../../../engine';
import { mgrGame } from '../../manager/mgrGame';
import { BTAction, BTResult, isSet } from '../_BT';
import type { Actor } from '../framework/Actor';

/** a target that moves less keeps the way to it */
const TOLERANCE = 1;
/** beyond this distance the fast mode hurries */
const FAR = 500;
/** who is found this far from the last step was taken elsewhere, and needs another way */
const CARRIED = 100;

/** Walks to the target along the streets. The target may move: it is read anew at every step. */
export class PathFindingAction extends BTAction {
  private readonly target: Vec2 = { x: 0, y: 0 };
  private bPlanned = false;
  private bArrived = false;
  /** from the start to the target */
  private path: Vec2[] = [];
  private curIndex = 0;
  /** where the last step ended */
  private readonly last: Vec2 = { x: 0, y: 0 };

  constructor(
    private readonly actor: Actor,
    private readonly bFastMoveOutScreen = false,
  ) {
    super();
    this.precondition = isSet('target');
  }

  override enter(): void {
    this.bPlanned = false;
    this.bArrived = false;
  }

  override execute(dt: number): BTResult {
    const target = this.database.getData<Vec2>('target');
    if (!target) return BTResult.Ended;
    const { actor, last } = this;
    const { x, y } = actor;
    if (!this.bPlanned || this.isTargetMoved(target) || Math.hypot(x - last.x, y - last.y) > CARRIED) this.plan(target);
    if (this.path.length === 0) return BTResult.Ended;
    actor.playMoveAnim(dt);
    const bOnTheWay = this.walk(dt, target);
    last.x = actor.x;
    last.y = actor.y;
    if (!bOnTheWay) {
      this.arrive();
      return BTResult.Ended;
    }
    actor.forward(actor.x - x);
    return BTResult.Running;
  }

  override exit(): void {
    if (!this.bArrived) this.forgetOrder();
  }

  /** whoever hears of it may send the actor on at once: that order has to stay */
  private arrive(): void {
    const callback = this.database.getData<() => void>('pathFindCallback');
    this.forgetOrder();
    this.bArrived = true;
    callback?.();
  }

  private forgetOrder(): void {
    this.database.setData('pathFindCallback', null);
    this.database.setData('target', null);
  }

  private isTargetMoved({ x, y }: Vec2): boolean {
    return Math.abs(x - this.target.x) > TOLERANCE || Math.abs(y - this.target.y) > TOLERANCE;
  }

  private plan(target: Vec2): void {
    this.bPlanned = true;
    this.target.x = target.x;
    this.target.y = target.y;
    this.path = mgrGame.findPath(this.actor.position, target);
    this.curIndex = 1;
  }

  /** false when time was left at the end of the way */
  private walk(dt: number, target: Vec2): boolean {
    const { actor, path } = this;
    const { moveSpeed } = actor;
    for (let left = dt; left > 0; ) {
      if (this.curIndex >= path.length) return false;
      const { x, y } = actor;
      const next = path[this.curIndex];
      const speed = moveSpeed * this.hurry(x, y, target);
      const step = speed * left;
      const distance = Math.hypot(next.x - x, next.y - y);
      if (distance >= step && distance !== 0) {
        actor.x = x + ((next.x - x) / distance) * step;
        actor.y = y + ((next.y - y) / distance) * step;
        return true;
      }
      actor.position = next;
      left = speed > 0 ? (step - distance) / speed : 0;
      this.curIndex++;
    }
    return true;
  }

  private hurry(x: number, y: number, target: Vec2): number {
    if (!this.bFastMoveOutScreen) return 1;
    const distance = Math.hypot(target.x - x, target.y - y);
    return distance > FAR ? (2 * distance) / FAR : 1;
  }
}
