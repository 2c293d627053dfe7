/*
 * Holds one flag in memory and copies it to and from the current game's record.
 */
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { asRecord } from './storedData';

/** Remembers whether the bulletin board was shown. */
export class mgrBoard {
  private static bShowedBoard = false;

  static onLoad(): void {
    this.loadRecord();
  }

  static loadRecord(): void {
    // The flag is stored under this key, not the class name; renaming it would lose the flag in
    // existing records. A missing entry reads as false.
    this.bShowedBoard = Boolean(asRecord(mgrGameTimer.getData('mgrBulletinBoard')).bShowedBoard);
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrBulletinBoard', { bShowedBoard: this.bShowedBoard });
  }

  static isShowedBoard(): boolean {
    return this.bShowedBoard;
  }

  static showBoard(): void {
    this.bShowedBoard = true;
    this.saveRecord();
    mgrRecord._requestFlush();
  }
}
