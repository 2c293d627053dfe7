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
  /** around the node's own origin */
  glows: Partial<LightSpot>[] = [];
  /** shown only while it rains, or while it doesn't */
  weather: 'any' | 'rain' | 'dry' = 'any';
  /** false: somebody has put it out */
  on = true;
  private map: LightMap | null = null;
  private spots: { spot: LightSpot; strength: number }[] = [];

  override onEnable(): void {
    this.map = this.lightAbove() ?? ZB2DLight.ins?.lightMap ?? null;
    this.spots = [];
    this.shine(this.burns() ? 255 : 0);
  }

  override update(dt: number): void {
    const goal = this.burns() ? 255 : 0;
    const { opacity } = this.node;
    if (opacity === goal) return;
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

  private burns(): boolean {
    if (!this.on) return false;
    if (this.weather !== 'any' && mgrWeather.isRain() !== (this.weather === 'rain')) return false;
    const hour = lightHour();
    // hour 0 is that of a clock which has not begun to run: the game starts in the morning
    return hour >= this.startHour || (hour > 0 && hour < this.endHour);
  }
}
