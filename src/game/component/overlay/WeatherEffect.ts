/*
 * Keeps at most one pooled animation in the world, the one that the table names for the current
 * weather. An update that finds another id wanted takes the old animation out and returns it to
 * the pool before it fetches the new one. Whatever is shown then follows the camera, and is only
 * hidden, not returned, while the figure is indoors.
 */
import { cfg } from '../../../cfg';
import { MAX_Z, type SceneNode, type Vec2 } from '../../../engine';
import type { AnimNode } from '../../../zbframework/component/AnimNode';
import { mgrPool } from '../../../zbframework/manager/mgrPool';
import { mgrGame } from '../../manager/mgrGame';
import { mgrWeather } from '../../manager/mgrWeather';

/** Rain or snow over the streets, wherever the camera looks; rooms keep it out. */
export class WeatherEffect {
  private shown: AnimNode | null = null;

  constructor(private readonly world: SceneNode) {}

  update(figure: Vec2, camera: Vec2): void {
    const { weather } = mgrWeather.getCurWeater() ?? {};
    const wanted = (weather && cfg.get_weather_effect_db(weather)?.effect) || '';
    if (this.shown && this.shown.animId !== wanted) this.end(this.shown);
    if (wanted && !this.shown) this.begin(wanted);
    if (!this.shown) return;
    this.shown.setPosition(camera.x, camera.y);
    this.shown.active = !mgrGame.isIndoor(figure);
  }

  private begin(id: string): void {
    const effect = mgrPool.get('animNode', id);
    // With nothing from the pool, shown stays null, so the next update asks again.
    if (!effect) return;
    this.shown = effect;
    this.world.addChild(effect, MAX_Z - 1);
    effect.play();
  }

  private end(effect: AnimNode): void {
    effect.removeFromParent();
    mgrPool.put(effect);
    this.shown = null;
  }
}
