import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrGame } from '../manager/mgrGame';
import { InteractiveDecorate } from './InteractiveDecorate';

/** Sits there like a piece of furniture, but has a place among the people. */
export class OldLandlord extends InteractiveDecorate {
  override loadBaseData(): void {
    const place = mgrGame.npcDatas[this.name]?.[0];
    if (place) this.position = place;
    MsgHandler.registerListeners(this, { MSG_NPC_PURPPLE: this.onMsgNpcPurpple });
  }
}
