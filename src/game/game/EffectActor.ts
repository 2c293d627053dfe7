import { MIN_Z } from '../../engine';
import { mgrGame } from '../manager/mgrGame';
import { Actor } from './framework/Actor';
import { placeActor } from './framework/placement';

/** A moving piece of ground, for example the river: it lies under everybody. */
export class EffectActor extends Actor {
  override loadBaseData(): void {
    placeActor(this, mgrGame.effectDatas);
  }

  override update(): void {
    this.zIndex = MIN_Z + 1;
  }

  override tryUpdateZIndex(): void {}
}
