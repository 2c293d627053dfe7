import { DialogBase } from '../../../zbframework/view/DialogBase';
import { BTAction, BTResult } from '../_BT';
import type { Role } from '../Role';

/** Steers the figure by the joystick; its body slides along whatever stands in the way. */
export class MoveWithDirection extends BTAction {
  constructor(private readonly role: Role) {
    super();
  }

  override execute(dt: number): BTResult {
    const { role } = this;
    if (DialogBase.hasDialogExists()) {
      role.playIdleAnim(dt);
      role.steer(0, 0);
      return BTResult.Running;
    }
    const direction = this.database.getData<{ x: number; y: number }>('moveDir');
    const speed = role.moveSpeed;
    const x = direction?.x ?? 0;
    role.playMoveAnim(dt);
    role.steer(x * speed, (direction?.y ?? 0) * speed);
    role.forward(x);
    return BTResult.Running;
  }

  override exit(): void {
    this.role.steer(0, 0);
  }
}
