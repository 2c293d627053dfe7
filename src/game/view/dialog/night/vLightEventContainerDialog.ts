/*
 * Fills in the shared sleep scene for the container: its place id, its view, and a bed at
 * nodeDoor, where the walk ends too.
 */
import { live_pos } from '../../../Const';
import { SleepScene } from './SleepScene';

/** A night in the container. */
export class vLightEventContainerDialog extends SleepScene {
  protected readonly livePos = live_pos.container;

  override _getResourceName(): string {
    return 'dialog/vLightEventContainerDialog';
  }

  protected lieDown(): void {
    this.nodeRole.position = this.nodeDoor.position;
    this.skeleton?.play('idle', true);
  }
}
