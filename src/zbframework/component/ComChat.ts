import { Component, type SceneNode } from '../../engine';

const LOWEST = 60;
const MARGIN = 15;

/** A bubble that is as high as what it says. */
export class ComChat extends Component {
  nodeContent: SceneNode | null = null;

  override update(): void {
    this.node.height = Math.max(LOWEST, (this.nodeContent?.height ?? 0) + MARGIN);
  }
}
