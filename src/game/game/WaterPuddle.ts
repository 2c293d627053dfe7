/*
 * Lays a puddle at the place stored under its id and lets the weather decide, at each lazy update,
 * whether it shows fully or not at all.
 */
import { mgrGame } from '../manager/mgrGame';
import { mgrWeather } from '../manager/mgrWeather';
import { Actor } from './framework/Actor';

/** A puddle that the rain leaves. */
export class WaterPuddle extends Actor {
  override loadBaseData(): void {
    const place = mgrGame.waterPuddleDatas[this.id];
    if (place) this.position = place;
  }

  override updateLazy(): void {
    this.opacity = mgrWeather.isWaterPuddles(Number(this.id)) ? 255 : 0;
  }
}
