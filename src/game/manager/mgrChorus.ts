import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { Const } from '../Const';
import { mgrBag } from './mgrBag';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';

/** The choir's pay. Nothing about it is kept. */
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
    return wages;
  }
}
