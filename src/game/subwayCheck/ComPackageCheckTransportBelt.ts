import { Component, type SceneNode } from '../../engine';

/** Two pictures one above the other that overtake each other: a belt without an end, running down. */
export class ComPackageCheckTransportBelt extends Component {
  belt1: SceneNode | null = null;
  belt2: SceneNode | null = null;
  /** units a second */
  speed = 50;

  setSpeed(speed: number): void {
    this.speed = speed;
  }

  tryUpdate(dt: number, speed: number): void {
    this.setSpeed(speed);
    const { belt1, belt2 } = this;
    if (!belt1 || !belt2) return;
    belt1.y -= speed * dt;
    belt2.y -= speed * dt;
    const end = -this.node.height;
    if (belt1.y <= end) belt1.y = belt2.y + belt1.height;
    if (belt2.y <= end) belt2.y = belt1.y + belt2.height;
  }
}
