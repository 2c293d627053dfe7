import { BuildingBase } from './framework/BuildingBase';

/** A dustbin without a place of its own on the map. */
export class BuildingGarbageCan extends BuildingBase {
  override loadBaseData(): void {}
}
