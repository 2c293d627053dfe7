/*
 * Turns the `moveDir` of the blackboard into a steering of the role, tick by tick, after Detour
 * has bent it. Both ways through `execute` answer Running, so the action lasts until the tree
 * leaves it.
 */
import type { Vec2 } from '../../../engine';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { BTAction, BTResult } from '../_BT';
import { Detour } from '../Detour';
import type { Role } from '../Role';

/** Steers the figure by the joystick; its body slides along whatever stands in the way. */
export class MoveWithDirection extends BTAction {
  private readonly detour: Detour;

  constructor(private readonly role: Role) {
    super();
    this.detour = new Detour(role);
  }

  override enter(): void {
    this.detour.begin();
  }

  override execute(dt: number): BTResult {
    const { role } = this;
    // An open dialog halts the figure but does not end the action: walking resumes once the dialog
    // is gone.
    if (DialogBase.hasDialogExists()) {
      role.playIdleAnim(dt);
      role.steer(0, 0);
      return BTResult.Running;
    }
    const direction = this.database.getData<Vec2>('moveDir') ?? { x: 0, y: 0 };
    const speed = role.moveSpeed;
    const way = this.detour.of(direction, dt);
    role.playMoveAnim(dt);
    role.steer(way.x * speed, way.y * speed);
    // Faces where the joystick points, not where the detour leads.
    role.forward(direction.x);
    return BTResult.Running;
  }

  /**
   * Takes back the last steering, which no later tick of this action would do.
   */
  override exit(): void {
    this.role.steer(0, 0);
  }
}
