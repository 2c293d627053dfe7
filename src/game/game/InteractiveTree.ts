import { sayNotYet } from '../openFeature';
import { BuildingBase } from './framework/BuildingBase';

/** A tree to shake. It holds on to what it bears so far. */
export class InteractiveTree extends BuildingBase {
  override updateLazy(): void {
    this.showSpecialInteractiveTitle('摇晃', 'take', sayNotYet);
  }
}
