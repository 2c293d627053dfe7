import { Component } from '../../engine';
import { mgrGameTimer } from '../manager/mgrGameTimer';

/** seconds from dark to bright */
const FADE = 0.5;

/** Shows its node at night only: lit windows, lanterns. */
export class LitAtNight extends Component {
  startHour = 19;
  endHour = 6;

  override onEnable(): void {
    this.node.opacity = this.isNight() ? 255 : 0;
  }

  override update(dt: number): void {
    const goal = this.isNight() ? 255 : 0;
    const { opacity } = this.node;
    if (opacity === goal) return;
    const step = (255 * dt) / FADE;
    this.node.opacity = goal > opacity ? Math.min(goal, opacity + step) : Math.max(goal, opacity - step);
  }

  private isNight(): boolean {
    const hour = mgrGameTimer.getHour();
    return hour >= this.startHour || hour < this.endHour;
  }
}
