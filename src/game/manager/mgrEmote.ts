import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { asRecord } from './storedData';

/** The emote item that the player has chosen for the figure. */
export class mgrEmote {
  /** 0 for none */
  private static emoteId = 0;

  static onLoad(): void {
    this.loadRecord();
  }

  static loadRecord(): void {
    this.emoteId = asRecord(mgrGameTimer.getData('mgrEmote')).emoteId || 0;
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrEmote', { emoteId: this.emoteId });
  }

  static setEmoteId(id: number): void {
    this.emoteId = id;
    this.saveRecord();
    mgrRecord._requestFlush();
  }

  static getCurEmoteId(): number {
    return this.emoteId;
  }

  /** how the figure looks: entry 1 is the plain face */
  static getCurEmoteData(): Tables['emote_db'] | undefined {
    return cfg.get_emote_db(this.emoteId || 1);
  }
}
