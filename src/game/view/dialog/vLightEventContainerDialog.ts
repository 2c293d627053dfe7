/*
 * Sets a sleep scene in the container, with its own template, living position and quilt, and a
 * figure that idles at the door's position.
 */
import { SceneNode } from '../../../engine';
import type { BindingConfig } from '../../../zbframework/view/ViewBase';
import { live_pos } from '../../Const';
import { SleepScene } from './SleepScene';

/** A night in the container. */
export class vLightEventContainerDialog extends SleepScene {
  protected readonly livePos = live_pos.container;
  nodeQuilt!: SceneNode;

  override _getResourceName(): string {
    return 'dialog/vLightEventContainerDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    // Spreading the inherited bindings keeps the nodes of SleepScene bound beside the quilt.
    return { ...super._getResourceBindingConfig(), CC_nodeQuilt: [SceneNode] };
  }

  protected lieDown(): void {
    this.nodeRole.position = this.nodeDoor.position;
    this.skeleton?.play('idle', true);
  }
}
