import { cfg } from '../../cfg';
import { mgrSound } from '../../zbframework/manager/mgrSound';

/** The tune that every phone comes with. */
const FIRST_MUSIC = 8101;

/** The player's phone. So far it only knows its tune, which is the game's music. */
export class mgrPhone {
  static onLoad(): void {}
  static getCurMusicSoundId(): number | undefined {
    return cfg.get_phone_music_db(FIRST_MUSIC)?.musicId;
  }
  static playCurMusic(): void {
    const soundId = this.getCurMusicSoundId();
    if (soundId) mgrSound.play(soundId);
  }
  /** whether somebody has written */
  static isHaveChatTip(): boolean {
    return false;
  }
}
