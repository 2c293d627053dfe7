import type { Tables } from '../../../content/schema';

/** Hide-and-seek. Nobody plays it yet. */
export class mgrHideAndSeek {
  static onLoad(): void {}
  static isInHideGame(): boolean {
    return false;
  }
  /** seconds until the game is lost */
  static getRestTime(): number {
    return 0;
  }
  static getNpcId(): number {
    return 0;
  }
  /** the hiding place of the running game */
  static getHidePos(): Tables['hide_and_seek_pos_db'] | undefined {
    return undefined;
  }
  static tryOverGame(_seconds: number): void {}
}
