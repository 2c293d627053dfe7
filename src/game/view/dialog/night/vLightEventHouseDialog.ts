import { SceneNode } from '../../../../engine';
import type { BindingConfig } from '../../../../zbframework/view/ViewBase';
import { live_pos } from '../../../Const';
import { SleepScene } from './SleepScene';

/** A night in a real bed. */
export class vLightEventHouseDialog extends SleepScene {
  protected readonly livePos = live_pos.house;
  nodeSleepPos!: SceneNode;

  override _getResourceName(): string {
    return 'dialog/vLightEventHouseDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { ...super._getResourceBindingConfig(), CC_nodeSleepPos: [SceneNode] };
  }

  protected lieDown(): void {
    this.nodeRole.position = this.nodeSleepPos.position;
    this.nodeRole.angle = -90;
  }
}
