import { cfg } from '../../cfg';
import { Sprite } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { Const } from '../Const';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrAd } from '../manager/host/mgrAd';
import { mgrBag } from '../manager/mgrBag';
import { type GarbageInfo, mgrGarbage, STREET_TICKET } from '../manager/mgrGarbage';
import { E_TASK_MESSEGE, mgrTask } from '../manager/mgrTask';
import { finds } from '../manager/plot/finds';
import { openFeature } from '../openFeature';
import { Actor } from './framework/Actor';
import { ACTOR_RES_TYPE, ActorResNode } from './framework/ActorResNode';

/** finds that are offers: their dialogs take them off the street */
const OFFERS: Record<number, string> = {
  2100: 'vAdLuckyEvent2Dialog',
  2101: 'vAdLuckyEvent1Dialog',
  [STREET_TICKET]: 'vAdLuckyEvent3Dialog',
};
const REACH = { x: 100, y: 25 };
const TITLE_HEIGHT = 35;
const REASON = '34';

/** Shows one thing that lies in the street, for as long as it lies there, and lets the figure pick it up. */
export class GarbageGeneratePoint extends Actor {
  private get info(): GarbageInfo | undefined {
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
    node.addComponent(Sprite, { fitNode: false, frame: item.mapIcon || item.icon });
    this.scale = item.scaleForGarbage || 1;
    this.setResNode(node);
  }

  override updateLazy(): void {
    const { info } = this;
    if (!info) {
      this.vanish();
      return;
    }
    if (!this.active) return;
    const bUseful = mgrGarbage.isUseful(info.itemId);
    this.opacity = bUseful ? 255 : 0;
    // what a task wants is seen from afar
    if (bUseful && (finds.wanted.has(info.itemId) || this.isInReach(info))) this.showTitle(info);
    else live.world?.hideNpcTitle(this);
  }

  /** also when the figure hides or touches it, though its feet are lower */
  private isInReach({ bTemp }: GarbageInfo): boolean {
    const role = live.world?.role;
    if (!role) return false;
    const [aside, above] = [Math.abs(role.x - this.x), this.y - role.y];
    const bTouched = aside < (role.width + this.width * this.scale) / 2 && above > 0 && above < role.height;
    return bTemp || bTouched || (aside < REACH.x && Math.abs(above) < REACH.y);
  }

  private showTitle(info: GarbageInfo): void {
    const name = cfg.get_item_template_db(info.itemId)?.name ?? '';
    live.world?.showNpcTitle(this, 'take', name, 0, TITLE_HEIGHT, () => this.pickUp(info));
  }

  private pickUp(info: GarbageInfo): void {
    if (this.isInReach(info)) this.bendDown();
    else live.world?.role?.move2Pos({ x: this.x, y: this.y }, () => this.bendDown());
  }

  /** one thing after the other, and each once, however quickly they are tapped */
  private bendDown(): void {
    const role = live.world?.role;
    role?.whenFree(this, () => {
      live.world?.playUseProgress();
      role.take(() => this.onTaken());
    });
  }

  /** a take may wait for long: by now the thing may be gone */
  private onTaken(): void {
    const { info } = this;
    if (!info) this.vanish();
    else if (OFFERS[info.itemId]) openFeature(OFFERS[info.itemId], { garbageId: info.uuid });
    else this.pocket(info);
  }

  private pocket(info: GarbageInfo): void {
    const { uuid, itemId, amount } = info;
    mgrGarbage.collect(uuid);
    // gold has a tip of its own
    if (itemId !== Const.ITEM_ID_GOLD) live.world?.addItemTip(itemId, amount);
    mgrBag.addItemAmount(itemId, amount, REASON);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_TAKE_GARBAGE, 1);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_TAKE_APPOINT_GARBAGE, amount, String(itemId));
    // last: it may lead to something else, and has happened by then
    MsgHandler.announce(MESSAGE.MSG_TAKE_GARBAGE, info);
    mgrAd.triggerAdEvent(cfg.AD_EVENT_DB_ID.kint_TakeGarbage);
    this.vanish();
  }

  private vanish(): void {
    live.world?.hideNpcTitle(this);
    this.destory();
  }
}
