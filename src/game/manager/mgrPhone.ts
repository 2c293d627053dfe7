import { cfg } from '../../cfg';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { plotChats } from './plot/plotChats';
import { asRecord, toNumber } from './storedData';

const firstIn = (table: Record<string, { id: number }>) => Object.values(table)[0]?.id ?? 0;

/** The player's phone: how it looks, its tune, which is the game's music, and whether somebody has written. */
export class mgrPhone {
  /** messages that wait for the player beside the chats */
  private static chatTipIds: number[] = [];
  private static themeId = 0;
  private static musicId = 0;

  static onLoad(): void {
    this.loadRecord();
  }

  /** a phone comes with the first theme and the first tune; so does one whose own have left the tables */
  static loadRecord(): void {
    const { chatTipIds, themeId, musicId } = asRecord(mgrGameTimer.getData('mgrPhone'));
    const themes = cfg.get_phone_theme_db_map();
    const tunes = cfg.get_phone_music_db_map();
    this.chatTipIds = Array.isArray(chatTipIds) ? chatTipIds.map(toNumber) : [];
    this.themeId = themes[toNumber(themeId)]?.id ?? firstIn(themes);
    this.musicId = tunes[toNumber(musicId)]?.id ?? firstIn(tunes);
  }

  static saveRecord(): void {
    const { chatTipIds, themeId, musicId } = this;
    mgrGameTimer.setData('mgrPhone', { chatTipIds, themeId, musicId });
  }

  // ---- theme and tune

  static getCurThemeId(): number {
    return this.themeId;
  }
  static setCurThemeId(themeId: number): void {
    this.themeId = themeId;
    this.saveRecord();
    mgrRecord._requestFlush();
  }

  static getCurMusicId(): number {
    return this.musicId;
  }
  static setCurMusicId(musicId: number): void {
    this.musicId = musicId;
    this.saveRecord();
    mgrRecord._requestFlush();
  }
  static getCurMusicSoundId(): number | undefined {
    return cfg.get_phone_music_db(this.musicId)?.musicId;
  }
  static playCurMusic(): void {
    const soundId = this.getCurMusicSoundId();
    if (soundId) mgrSound.play(soundId);
  }

  /** the picture of an app in the present theme */
  static getAppIcon(appId: number): string {
    const app = cfg.get_phone_app_db(appId);
    const idx = cfg.get_phone_theme_db(this.themeId)?.idx ?? 1;
    return app?.[`appBtnIcon${idx}` as 'appBtnIcon1'] ?? '';
  }

  // ---- news

  /** whether somebody has written */
  static isHaveChatTip(): boolean {
    return plotChats.getMessageAmount() > 0;
  }
  static addChatTip(chatId: number): void {
    this.chatTipIds.push(chatId);
    this.saveRecord();
  }
  static getTipChatId(): number | undefined {
    const chatId = this.chatTipIds.shift();
    this.saveRecord();
    return chatId;
  }
  static isUseNewPhone(): boolean {
    return false;
  }
}
