import { sayNotYet } from '../openFeature';
import { BuildingBase } from './framework/BuildingBase';

/** A place by the water. Nobody fishes there yet. */
export class FishingPos extends BuildingBase {
  override updateLazy(): void {
    this.showSpecialInteractiveTitle('钓鱼', 'talk', sayNotYet);
  }
}
