/*
 * Gives the shared advert box the level MAX_Z - 1 and read-only access to it.
 */
import { MAX_Z, type SceneNode } from '../../engine';
import { ZBAdViewBase } from './ZBAdViewBase';

/** lies below a banner */
export class ZBInterView extends ZBAdViewBase {
  constructor() {
    super('ZBInterView', MAX_Z - 1);
  }

  get interView(): SceneNode | null {
    return this.placeholder;
  }
}
