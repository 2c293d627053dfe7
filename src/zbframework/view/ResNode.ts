/*
 * Plays pooled content as a skeleton or a clip, whichever kind the node is; calls made before
 * `finishLoading` are queued and run in order.
 */
import type { SceneNode } from '../../engine';
import { AnimNode } from '../component/AnimNode';
import { Spine } from '../component/Spine';
import { mgrPool } from '../manager/mgrPool';
import { ViewBase } from './ViewBase';

/** A view whose content comes from the pools: take it in `_loadResource` and hand it to `finishLoading`. */
export class ResNode extends ViewBase {
  bPremultiplyAlphaMode = false;

  /**
   * An override in a subclass replaces the waiting wrapper, so it must be listed again there.
   */
  static {
    this.requireResourceLoaded('tryPlaySpineMov', 'tryPlayAnimClip');
  }

  /**
   * Empty on purpose: the base, given no template name, would at once finish loading with the view
   * itself as content.
   */
  override _loadResource(): void {}

  _getFromPool(kind: Parameters<typeof mgrPool.get>[0], id: string): SceneNode {
    return mgrPool.get(kind, id);
  }
  _putToPool(node: SceneNode): void {
    mgrPool.put(node);
  }

  setPremultiplyAlphaModeEnabled(flag: boolean): void {
    this.bPremultiplyAlphaMode = flag;
  }

  tryPlaySpineMov(name: string, loop = true): void {
    if (this.nodeResource instanceof Spine) this.nodeResource.play(name, loop);
  }
  tryPlayAnimClip(): void {
    if (this.nodeResource instanceof AnimNode) this.nodeResource.play();
  }
}
