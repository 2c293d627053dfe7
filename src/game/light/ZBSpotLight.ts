import { ZBLight } from './ZBLight';

/** A torch: a beam in one direction. */
export class ZBSpotLight extends ZBLight {
  static ins: ZBSpotLight | null = null;
  /** degrees to either side of the beam's middle */
  cutoff = 20;
  dir = { x: 1, y: 0 };
  override startHour = 19;

  override start(): void {
    super.start();
    ZBSpotLight.ins = this;
  }

  override onDestroy(): void {
    if (ZBSpotLight.ins === this) ZBSpotLight.ins = null;
  }
}
