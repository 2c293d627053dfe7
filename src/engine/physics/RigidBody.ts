import { Component } from '../core/Component';
import type { Vec2 } from '../core/Vec2';
import { PhysicsWorld } from './PhysicsWorld';

export type BodyType = 'static' | 'dynamic' | 'kinematic';

/**
 * Moves its node by velocity. Dynamic bodies are stopped by others, kinematic ones push them, static ones stand.
 * The node's place is the body's: whoever writes it moves the body. Out of the scene there is no body.
 */
export class RigidBody extends Component {
  type: BodyType = 'dynamic';
  /** units a second, in the space of the scene */
  linearVelocity: Vec2 = { x: 0, y: 0 };
  /** degrees a second, counter-clockwise */
  angularVelocity = 0;
  fixedRotation = false;
  gravityScale = 1;
  linearDamping = 0;
  angularDamping = 0;
  /** hears "contactbegin" and "contactend" */
  listensToContacts = true;
  /** What other worlds need for fast and for resting bodies. Here none jumps through walls or costs much at rest. */
  bullet = false;
  allowSleep = true;
  awakeOnLoad = true;

  override onEnable(): void {
    if (this.node.stage) PhysicsWorld.of(this.node.stage).addBody(this);
  }

  override onDisable(): void {
    if (this.node.stage) PhysicsWorld.of(this.node.stage).removeBody(this);
  }
}
