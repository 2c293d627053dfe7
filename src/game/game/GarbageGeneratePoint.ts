import { cfg } from '../../cfg';
import { Sprite } from '../../engine';
import { mgrGarbage } from '../manager/mgrGarbage';
import { Actor } from './framework/Actor';
import { ACTOR_RES_TYPE, ActorResNode } from './framework/ActorResNode';

/** Shows one thing that lies in the street, for as long as it lies there. It can't be picked up yet. */
export class GarbageGeneratePoint extends Actor {
  private get info() {
    return mgrGarbage.getGarbageInfo(Number(this.id));
  }

  override loadBaseData(): void {
    if (this.info) this.position = this.info;
  }

  override loadRes(): void {
    const item = this.info && cfg.get_item_template_db(this.info.itemId);
    if (!item) return;
    this.actorResData = { path: '', type: ACTOR_RES_TYPE.node };
    const node = new ActorResNode(this);
    node.addComponent(Sprite, { frame: item.mapIcon || item.icon });
    this.scale = item.scaleForGarbage || 1;
    this.setResNode(node);
  }

  override updateLazy(): void {
    if (!this.info) this.destory();
  }
}
