import { type Collider, Component } from '../../../engine';
import type { DrivingTest2Car } from './DrivingTest2Car';

/** Tells the car that its body touches something. */
export class CarPhyCollider extends Component {
  drivingTest2Car: DrivingTest2Car | null = null;

  override onEnable(): void {
    this.node.on('contactbegin', this.begin, this);
    this.node.on('contactend', this.end, this);
  }

  override onDisable(): void {
    this.node.off('contactbegin', this.begin, this);
    this.node.off('contactend', this.end, this);
  }

  private begin(other: Collider): void {
    this.tell(other, true);
  }

  private end(other: Collider): void {
    this.tell(other, false);
  }

  /** the shapes of the car lie side by side and touch each other all the time */
  private tell(other: Collider, isTouching: boolean): void {
    if (this.drivingTest2Car?.isObstacle(other)) this.drivingTest2Car.bCollisionSomething = isTouching;
  }
}
