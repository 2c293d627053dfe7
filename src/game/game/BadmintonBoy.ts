import { mgrGame } from '../manager/mgrGame';
import { NPCBase } from './framework/NPCBase';

/** Plays all day and only stops for a talk. */
export class BadmintonBoy extends NPCBase {
  override loadBaseData(): void {
    super.loadBaseData();
    const place = mgrGame.npcDatas[this.name]?.[0];
    if (place) this.position = place;
  }

  override updateLazy(): void {
    this.showGenerallInteractiveTitle();
  }
}
