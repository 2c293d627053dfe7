import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Const } from '../Const';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, toNumber } from './storedData';

const KEY = 'mgrChorus';
/** a song takes none of the day, so only so many are paid */
const PAID_SONGS = 3;

/** The choir's pay. */
export class mgrChorus {
  static config: ReturnType<typeof cfg.get_chorus_config_db> = undefined;

  static onLoad(): void {
    this.config = cfg.get_chorus_config_db(1);
    publish('mgrChorus', mgrChorus);
  }

  static saveRecord(): void {}

  /** Pays for every right note of a turn, also of one that has failed, and says how much. */
  static payTurn(type: number, rights: number): number {
    const { type1Score = 0, type2Score = 0 } = this.config ?? {};
    const wages = this.songs < PAID_SONGS ? rights * (type === 1 ? type1Score : type2Score) : 0;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_PLAY_CHORUS, 1);
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, wages, '');
    if (wages) this.countSong();
    else if (rights) mgrTip.showMsgTip('今天的演出费唱完了，这首唱给自己听');
    return wages;
  }

  /** paid today */
  private static get songs(): number {
    const { day, songs } = asRecord(mgrGameTimer.getData(KEY));
    return day === mgrGameTimer.getCurDayIndex() ? toNumber(songs) : 0;
  }

  private static countSong(): void {
    mgrGameTimer.setData(KEY, { day: mgrGameTimer.getCurDayIndex(), songs: this.songs + 1 });
    mgrRecord._requestFlush();
  }
}
