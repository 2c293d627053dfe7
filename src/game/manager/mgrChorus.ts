import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Const } from '../Const';
import { Condition } from './Condition';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, toNumber } from './storedData';

const KEY = 'mgrChorus';
/** a song takes none of the day, so only so many are asked for */
const SONGS = 3;
/** type of the option that lets one sing along */
const SINGING = 312;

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
    const wages = rights * (type === 1 ? type1Score : type2Score);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_PLAY_CHORUS, 1);
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, wages, '');
    if (wages) this.countSong();
    return wages;
  }

  /** whether the choir still asks for a song: who offers it knows until when */
  static isSongWanted(): boolean {
    const offer = Object.values(cfg.get_fix_NPC_option_db_map()).find(({ type }) => type === SINGING);
    return !offer || Condition.tryAnalysisCondition(offer.Condition);
  }

  /** today */
  private static get songs(): number {
    const { day, songs } = asRecord(mgrGameTimer.getData(KEY));
    return day === mgrGameTimer.getCurDayIndex() ? toNumber(songs) : 0;
  }

  private static countSong(): void {
    mgrGameTimer.setData(KEY, { day: mgrGameTimer.getCurDayIndex(), songs: this.songs + 1 });
    if (this.songs >= SONGS) mgrTask.commitData(E_TASK_MESSEGE.MSG_SONGS_SUNG, 1);
    if (!this.isSongWanted()) mgrTip.tellAfterwards('今天唱够了，嗓子也要下班');
    mgrRecord._requestFlush();
  }
}
