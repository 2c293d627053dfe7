import { sayNotYet } from '../openFeature';
import { ActorResNode } from './framework/ActorResNode';
import { BuildingBase } from './framework/BuildingBase';

/** A place by the water. Nobody fishes there yet. */
export class FishingPos extends BuildingBase {
  override loadRes(): void {
    this.setResNode(new ActorResNode(this));
  }

  override updateLazy(): void {
    this.showSpecialInteractiveTitle('钓鱼', 'talk', sayNotYet);
  }
}
