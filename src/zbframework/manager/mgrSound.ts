import { type AudioClip, AudioSource, assets, host, SceneNode } from '../../engine';
import { ports } from '../ports';
import { loadRes } from '../utils/resources';
import { Manager, publish } from './Manager';

export const SOUND_TYPE_MUSIC = 1;
export const SOUND_TYPE_EFFECT = 2;

/** what is heard all over the game, by the ids of the sound table */
export const SOUND = {
  none: 0,
  click: 101,
  coin: 102,
  coins: 103,
  ok: 104,
  wrong: 105,
  tip: 106,
  gotItem: 107,
  lose: 111,
  message: 112,
  ring: 113,
  open: 114,
  close: 115,
  take: 131,
  eat: 132,
  door: 133,
  step: 135,
  leaves: 136,
  cat: 139,
  box: 140,
  words: 142,
  hit: 237,
};

const RECORD_KEY = 'sound';
/** seconds: the same effect twice in one moment would only be louder */
const ONE_MOMENT = 0.03;
/** seconds in which one piece of music gives way to the next */
const CROSS_FADE = 2;

interface SoundEntry {
  type: number;
  fileName: string;
}

const readVolume = (value: unknown) => (typeof value === 'number' && value >= 0 && value <= 1 ? value : 1);

/** Plays the sounds of the game by their table ids: one music at a time and any number of effects. */
export class mgrSound extends Manager {
  static playingMusicSoundId: number | string | null = null;
  static playingMusicAudioClip: AudioClip | null = null;
  static bMusicLoading = false;
  static musicVolume = 1;
  static effectVolume = 1;
  static readonly allAudioClips = new Map<string, AudioClip>();
  /** who holds all sound silent; the volumes stay what the player has chosen */
  static readonly pauseSoundTagDict = new Set<string>();
  private static readonly _nodeRoot = new SceneNode('sounds');
  private static _musicSource: AudioSource | null = null;
  /** what the music source plays, and where each piece was left */
  private static heardMusicId = '';
  private static readonly musicPositions = new Map<string, number>();
  private static readonly _effectSources = new Map<string, AudioSource[]>();
  private static readonly effectTimes = new Map<string, number>();

  static override onLoad(): void {
    super.onLoad();
    publish('mgrSound', mgrSound);
    mgrSound.loadRecord();
  }

  static override loadRecord(): void {
    const record = ports.readRecord(RECORD_KEY);
    mgrSound.musicVolume = readVolume(record?.musicVolume);
    mgrSound.effectVolume = readVolume(record?.effectVolume);
    mgrSound.applyVolumes();
  }

  static override saveRecord(): void {
    const { musicVolume, effectVolume } = mgrSound;
    ports.writeRecord(RECORD_KEY, { musicVolume, effectVolume });
  }

  // ---- playing

  /** an effect may sound some semitones higher than it is, or lower */
  static play(id: number | string, semitones = 0): void {
    const entry = mgrSound.entry(id);
    if (!entry) return;
    const bMusic = entry.type === SOUND_TYPE_MUSIC;
    if (bMusic) {
      // tables and records may give the same id as a number and as a text
      if (
        String(mgrSound.playingMusicSoundId) === String(id) &&
        (mgrSound.bMusicLoading || mgrSound._musicSource?.playing)
      )
        return;
      // the old piece goes on until the new one is ready
      mgrSound.playingMusicSoundId = id;
      mgrSound.bMusicLoading = true;
    }
    mgrSound.withClip(id, (clip) => {
      if (!bMusic) mgrSound.playEffect(id, clip, semitones);
      // another music may have been asked for meanwhile
      else if (mgrSound.playingMusicSoundId === id && mgrSound.bMusicLoading) mgrSound.playMusic(clip);
    });
  }

  static stop(id: number | string): void {
    const entry = mgrSound.entry(id);
    if (!entry || !mgrSound.allAudioClips.has(String(id))) return;
    if (entry.type === SOUND_TYPE_MUSIC) mgrSound._stopMusic();
    else for (const source of mgrSound._effectSources.get(String(id)) ?? []) source.stop();
  }

  static stopAll(): void {
    for (const sources of mgrSound._effectSources.values()) for (const source of sources) source.stop();
    mgrSound._stopMusic();
  }

  static _stopMusic(_flag?: boolean): void {
    mgrSound.notePosition();
    mgrSound._musicSource?.stop();
    mgrSound.playingMusicSoundId = null;
    mgrSound.playingMusicAudioClip = null;
    mgrSound.bMusicLoading = false;
  }

  /** for music: whether any music plays */
  static isSoundPlaying(id: number | string): boolean {
    const entry = mgrSound.entry(id);
    if (!entry) return false;
    if (entry.type === SOUND_TYPE_MUSIC) return mgrSound._musicSource?.playing === true;
    return (mgrSound._effectSources.get(String(id)) ?? []).some((source) => source.playing);
  }

  static getPlayingMusicSoundId(): number | string | null {
    return mgrSound.playingMusicSoundId;
  }

  /** path of the clip, without the ending that some entries give */
  static getUrl(id: number | string): string {
    const fileName = mgrSound.entry(id)?.fileName ?? '';
    const parts = fileName.split('.');
    return parts.length === 2 ? parts[0] : fileName;
  }

  // ---- volumes

  static getMusicVolmue(): number {
    return mgrSound.musicVolume;
  }
  static setMusicVomue(volume: number): void {
    mgrSound.musicVolume = readVolume(volume);
    mgrSound.applyVolumes();
    mgrSound.saveRecord();
  }
  static getEffectVolume(): number {
    return mgrSound.effectVolume;
  }
  static setEffectVolume(volume: number): void {
    mgrSound.effectVolume = readVolume(volume);
    mgrSound.applyVolumes();
    mgrSound.saveRecord();
  }

  /** silence until everyone who asked for it has let go of it */
  static pauseSound(tag: string): void {
    mgrSound.pauseSoundTagDict.add(tag);
    mgrSound.applyVolumes();
  }
  static resumeSound(tag: string): void {
    mgrSound.pauseSoundTagDict.delete(tag);
    mgrSound.applyVolumes();
  }

  private static heard(volume: number): number {
    return mgrSound.pauseSoundTagDict.size ? 0 : volume;
  }

  private static applyVolumes(): void {
    if (mgrSound._musicSource) mgrSound._musicSource.volume = mgrSound.heard(mgrSound.musicVolume);
    for (const sources of mgrSound._effectSources.values()) {
      for (const source of sources) source.volume = mgrSound.heard(mgrSound.effectVolume);
    }
  }

  // ---- sources

  private static entry(id: number | string): SoundEntry | undefined {
    return ports.tableEntry('sound_db', id);
  }

  private static withClip(id: number | string, callback: (clip: AudioClip) => void): void {
    const path = mgrSound.getUrl(id);
    const type = assets.has(path, 'audio') ? 'audio' : 'sound';
    loadRes(path, type, (error, clip: AudioClip) => {
      if (error) return;
      mgrSound.allAudioClips.set(String(id), clip);
      callback(clip);
    });
  }

  private static playMusic(clip: AudioClip): void {
    mgrSound.bMusicLoading = false;
    mgrSound.playingMusicAudioClip = clip;
    mgrSound._musicSource ??= mgrSound._nodeRoot.addComponent(AudioSource, { loop: true });
    mgrSound.notePosition();
    mgrSound._musicSource.fadeOut(CROSS_FADE);
    mgrSound.heardMusicId = String(mgrSound.playingMusicSoundId);
    mgrSound._musicSource.clip = clip;
    mgrSound._musicSource.volume = mgrSound.heard(mgrSound.musicVolume);
    mgrSound._musicSource.play(mgrSound.musicPositions.get(mgrSound.heardMusicId));
  }

  private static notePosition(): void {
    const source = mgrSound._musicSource;
    if (source?.playing) mgrSound.musicPositions.set(mgrSound.heardMusicId, source.position);
  }

  /** on a source of this effect that is free, so that the same effect may sound several times at once */
  private static playEffect(id: number | string, clip: AudioClip, semitones: number): void {
    const now = host.uptime();
    const since = now - (mgrSound.effectTimes.get(String(id)) ?? -1);
    if (since >= 0 && since < ONE_MOMENT) return;
    mgrSound.effectTimes.set(String(id), now);
    const sources = mgrSound._effectSources.get(String(id)) ?? [];
    mgrSound._effectSources.set(String(id), sources);
    let source = sources.find((candidate) => !candidate.playing);
    if (!source) {
      source = mgrSound._nodeRoot.addComponent(AudioSource, { clip });
      sources.push(source);
    }
    source.volume = mgrSound.heard(mgrSound.effectVolume);
    source.speed = 2 ** (semitones / 12);
    source.play();
  }
}
