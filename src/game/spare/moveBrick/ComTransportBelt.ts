import { Component, type SceneNode } from '../../../engine';

const END = 650;

/** A belt that runs to the right without an end: two pictures that overtake each other. */
export class ComTransportBelt extends Component {
  belt1: SceneNode | null = null;
  belt2: SceneNode | null = null;
  panel: { transportSpeed: number } | null = null;

  initSpeed(panel: { transportSpeed: number }): void {
    this.panel = panel;
  }

  tryUpdate(dt: number): void {
    const { belt1, belt2, panel } = this;
    if (!belt1 || !belt2 || !panel) return;
    belt1.x += panel.transportSpeed * dt;
    belt2.x += panel.transportSpeed * dt;
    if (belt1.x >= END) belt1.x = belt2.x - belt1.width;
    if (belt2.x >= END) belt2.x = belt1.x - belt1.width;
  }
}
