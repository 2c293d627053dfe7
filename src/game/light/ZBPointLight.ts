import { ZBLight } from './ZBLight';

/** A lamp that shines all round. */
export class ZBPointLight extends ZBLight {
  static pointLights: ZBPointLight[] = [];
  /** the nearest lamps come first */
  order = 1;

  override start(): void {
    super.start();
    ZBPointLight.pointLights.push(this);
  }

  override onDestroy(): void {
    ZBPointLight.pointLights = ZBPointLight.pointLights.filter((light) => light !== this);
  }
}
