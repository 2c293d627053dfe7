/*
 * Fills in the shared sleep scene for the house, with a bed apart from the door and moonlight on
 * dry nights.
 */
import { SceneNode } from '../../../../engine';
import type { BindingConfig } from '../../../../zbframework/view/ViewBase';
import { live_pos } from '../../../Const';
import { SleepScene } from './SleepScene';

/** A night in a real bed. */
export class vLightEventHouseDialog extends SleepScene {
  protected readonly livePos = live_pos.house;
  nodeMoonlight!: SceneNode;
  nodeSleepPos!: SceneNode;

  override _getResourceName(): string {
    return 'dialog/vLightEventHouseDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { ...super._getResourceBindingConfig(), CC_nodeMoonlight: [SceneNode], CC_nodeSleepPos: [SceneNode] };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Relies on super having set nodeRain from the weather just before.
    this.nodeMoonlight.active = !this.nodeRain.active;
  }

  protected lieDown(): void {
    this.nodeRole.position = this.nodeSleepPos.position;
    // The skeleton is a child of nodeRole, so -90 here and 90 there cancel out for the figure,
    // while its siblings keep the turn.
    this.nodeRole.angle = -90;
    // he lies by himself
    if (this.skeleton) this.skeleton.node.angle = 90;
  }
}
