import { Component } from '../../../engine';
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

  private begin(): void {
    if (this.drivingTest2Car) this.drivingTest2Car.bCollisionSomething = true;
  }

  private end(): void {
    if (this.drivingTest2Car) this.drivingTest2Car.bCollisionSomething = false;
  }
}
