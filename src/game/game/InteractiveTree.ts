import { sayNotYet } from '../openFeature';
import { ActorResNode } from './framework/ActorResNode';
import { BuildingBase } from './framework/BuildingBase';

/** A tree to shake. It holds on to what it bears so far. */
export class InteractiveTree extends BuildingBase {
  override loadRes(): void {
    this.setResNode(new ActorResNode(this));
  }

  override updateLazy(): void {
    this.showSpecialInteractiveTitle('摇晃', 'take', sayNotYet);
  }
}
