/*
 * Gives the shared advert box the highest level, MAX_Z, and read-only access to it.
 */
import { MAX_Z, type SceneNode } from '../../engine';
import { ZBAdViewBase } from './ZBAdViewBase';

export class ZBBannerView extends ZBAdViewBase {
  constructor() {
    super('BannerView', MAX_Z);
  }

  get bannerView(): SceneNode | null {
    return this.placeholder;
  }
}
