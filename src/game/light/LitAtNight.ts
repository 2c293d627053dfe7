import { Component, LightMap, type LightSpot, type SceneNode } from '../../engine';
import { mgrWeather } from '../manager/mgrWeather';
import { lightHour } from './lightHour';
import { ZB2DLight } from './ZB2DLight';

/** seconds from dark to bright */
const FADE = 0.5;

/** Shows its node at night only, with the warm light that it throws: lit windows, doors, signs. */
export class LitAtNight extends Component {
  startHour = 19;
  endHour = 6;
  /** hours in which it comes, and in which it goes again; 0 for what is switched on */
  dusk = 0;
  /** around the node's own origin */
  glows: Partial<LightSpot>[] = [];
  /** shown only while it rains, or while it doesn't */
  weather: 'any' | 'rain' | 'dry' = 'any';
  /** false: somebody has put it out */
  on = true;
  private map: LightMap | null = null;
  private spots: { spot: LightSpot; strength: number }[] = [];
  /** of the last look */
  private hour = 0;

  override onEnable(): void {
    this.map = this.lightAbove() ?? ZB2DLight.ins?.lightMap ?? null;
    this.spots = [];
    this.shine(255 * this.strength());
  }

  /** after everybody who may turn the clock */
  override lateUpdate(dt: number): void {
    const goal = 255 * this.strength();
    const hour = lightHour();
    const bNewDay = hour < this.hour;
    this.hour = hour;
    const { opacity } = this.node;
    if (opacity === goal) return;
    // nobody has seen the night go by
    if (bNewDay) {
      this.shine(goal);
      return;
    }
    const step = (255 * dt) / FADE;
    this.shine(goal > opacity ? Math.min(goal, opacity + step) : Math.max(goal, opacity - step));
  }

  override onDisable(): void {
    for (const { spot } of this.spots) this.map?.removeSpot(spot);
    this.spots = [];
  }

  /** the light map carries the glows only while they burn */
  private shine(opacity: number): void {
    const { map, node } = this;
    node.opacity = opacity;
    if (opacity === 0) {
      this.onDisable();
      return;
    }
    if (map && !this.spots.length)
      this.spots = this.glows.map((glow) => ({
        spot: map.addSpot({ ...glow, follow: node }),
        strength: glow.strength ?? 1,
      }));
    for (const { spot, strength } of this.spots) spot.strength = (strength * opacity) / 255;
  }

  /** screens that show a piece of the city have a light of their own */
  private lightAbove(): LightMap | null {
    let node: SceneNode | null = this.node;
    while (node && !node.getComponent(LightMap)) node = node.parent;
    return node?.getComponent(LightMap) ?? null;
  }

  /** from 0 to 1 */
  private strength(): number {
    if (!this.on) return 0;
    if (this.weather !== 'any' && mgrWeather.isRain() !== (this.weather === 'rain')) return 0;
    const hour = lightHour();
    const { startHour, endHour, dusk } = this;
    if (hour >= startHour) return dusk ? Math.min(1, (hour - startHour) / dusk) : 1;
    // hour 0 is that of a clock which has not begun to run: the game starts in the morning
    if (hour <= 0 || hour >= endHour) return 0;
    return dusk ? Math.min(1, (endHour - hour) / dusk) : 1;
  }
}
