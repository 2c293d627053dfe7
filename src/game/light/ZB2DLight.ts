import { Component, LightMap, type LightSpot, MAX_Z, SceneNode } from '../../engine';
import { live } from '../live';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrWeather } from '../manager/mgrWeather';
import { holds } from '../rects';
import { ambientAt, type Colour, darkenByRain, tintOf } from './daylight';
import { lightHour } from './lightHour';
import type { ZBLight } from './ZBLight';
import { ZBPointLight } from './ZBPointLight';
import { ZBSpotLight } from './ZBSpotLight';

/** the hour of a game that has not begun yet */
const FIRST_HOUR = 6.6;
/** lamps this far outside the view still shine into it */
const MARGIN = 500;
/** a lamp's glow is drawn to where this share of its light is left */
const LAST_SHARE = 1 / 3;
const BRIGHTEST = 1000;
/** over everybody in the city, under the weather and all texts */
const LIGHT_Z = MAX_Z - 2;
const BEAM = 'game/city/_lit/beam';

/**
 * Day and night over the world's node: tints the city by the hour and the weather, and hands the lamps that matter most
 * to the light map.
 */
export class ZB2DLight extends Component {
  static ins: ZB2DLight | null = null;
  /** the ambient light of this moment */
  albedoColor: Colour = { r: 255, g: 255, b: 255, a: 255 };
  /** the key colours of the day, and the hour of each */
  colors: Colour[] = [];
  time: number[] = [];
  /** more lamps than this never shine at once */
  runableLightCount = 10;
  lightMap!: LightMap;
  private lamps: LightSpot[] = [];
  private torch!: LightSpot;

  override onLoad(): void {
    ZB2DLight.ins = this;
    const layer = new SceneNode('light');
    // as large as the world, so that the camera never loses sight of it
    layer.setSize(1e6, 1e6);
    this.lightMap = layer.addComponent(LightMap);
    this.node.addChild(layer, LIGHT_Z);
    this.lamps = Array.from({ length: this.runableLightCount }, () => this.lightMap.addSpot({ strength: 0 }));
    this.torch = this.lightMap.addSpot({ strength: 0, frame: BEAM });
  }

  /** after everybody who may turn the clock: the first look of the morning is not the night's */
  override lateUpdate(): void {
    const hour = mgrGameTimer.isNewGame() ? FIRST_HOUR : lightHour();
    ambientAt(hour, this.time, this.colors, this.albedoColor);
    if (mgrWeather.isRain()) darkenByRain(this.albedoColor);
    this.lightMap.tint = tintOf(this.albedoColor, hour);
    this.lightTorch();
    this.lightLamps();
  }

  private lightTorch(): void {
    const light = ZBSpotLight.ins;
    const { torch } = this;
    torch.strength = light?.node.activeInTree ? light.identity : 0;
    if (!light || torch.strength === 0) return;
    const { x, y } = light.dir;
    const length = reachOf(light);
    Object.assign(torch, {
      follow: light.node,
      color: light.color,
      radius: length / 2,
      angle: Math.atan2(y, x) * (180 / Math.PI),
    });
    torch.x = (x * length) / 2;
    torch.y = (y * length) / 2;
  }

  private lightLamps(): void {
    const { pointLights } = ZBPointLight;
    for (const light of pointLights) light.order = this.orderOf(light);
    pointLights.sort((a, b) => a.order - b.order);
    this.lamps.forEach((lamp, i) => {
      const light = pointLights[i];
      lamp.strength = light?.node.activeInTree ? light.identity : 0;
      if (lamp.strength === 0) return;
      lamp.follow = light.node;
      lamp.color = light.color;
      lamp.radius = reachOf(light);
    });
  }

  /** the nearest first, those in view before the others */
  private orderOf({ node }: ZBPointLight): number {
    const world = live.world;
    if (!node.activeInTree || !world?.camera) return Number.MAX_SAFE_INTEGER;
    const at = node.toWorld(0, 0, scratch);
    this.node.toLocal(at.x, at.y, at);
    const { x, y } = world.camera.node;
    const distance = (at.x - x) ** 2 + (at.y - y) ** 2;
    return holds(world.visibleRect, at, MARGIN) ? distance / 10 : distance;
  }
}

const scratch = { x: 0, y: 0 };

/** the distance at which attenuation leaves the last share: 1 / (kc + kl·d + kq·d²) */
function reachOf({ kc, kl, kq }: ZBLight): number {
  const missing = 1 / LAST_SHARE - kc;
  const distance = kq > 0 ? (Math.sqrt(kl * kl + 4 * kq * missing) - kl) / (2 * kq) : missing / kl;
  return Math.min(distance, BRIGHTEST);
}
