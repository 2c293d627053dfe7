import { DialogBase } from '../../../zbframework/view/DialogBase';
import { BTAction, BTResult } from '../_BT';
import type { Role } from '../Role';

/** Steers the figure by the joystick; its body slides along whatever stands in the way. */
export class MoveWithDirection extends BTAction {
  private readonly velocity = { x: 0, y: 0 };

  constructor(private readonly role: Role) {
    super();
  }

  override execute(dt: number): BTResult {
    const { role } = this;
    if (DialogBase.hasDialogExists()) {
      role.playIdleAnim(dt);
      this.setVelocity(0, 0);
      return BTResult.Running;
    }
    const direction = this.database.getData<{ x: number; y: number }>('moveDir');
    const speed = role.moveSpeed;
    const x = direction?.x ?? 0;
    role.playMoveAnim(dt);
    this.setVelocity(x * speed, (direction?.y ?? 0) * speed);
    role.forward(x);
    return BTResult.Running;
  }

  override exit(): void {
    this.setVelocity(0, 0);
  }

  private setVelocity(x: number, y: number): void {
    this.velocity.x = x;
    this.velocity.y = y;
    const body = this.role.rigibody;
    if (body) body.linearVelocity = this.velocity;
  }
}
