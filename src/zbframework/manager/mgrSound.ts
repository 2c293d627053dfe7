import { type AudioClip, AudioSource, assets, audio, SceneNode } from '../../engine';
import { ports } from '../ports';
import { loadRes } from '../utils/resources';
import { EffectSources } from './EffectSources';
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
  task: 109,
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

/** One event may call for several sounds: these are heard only when nothing else is, the last of them first. */
const PLAIN = [SOUND.words, SOUND.tip, SOUND.close, SOUND.open];
/** and of these only the last */
const NEWS = [SOUND.ok, SOUND.door, SOUND.coin, SOUND.coins, SOUND.wrong, SOUND.gotItem, SOUND.lose, SOUND.task];
/** what goes on beside all events */
const BESIDES = [SOUND.click, SOUND.step];

function rankOf(id: string): number | null {
  const sound = Number(id);
  if (BESIDES.includes(sound)) return null;
  return PLAIN.includes(sound) ? PLAIN.indexOf(sound) - PLAIN.length : NEWS.indexOf(sound) + 1;
}

const RECORD_KEY = 'sound';
/** seconds in which one piece of music gives way to the next */
const CROSS_FADE = 2;
/** how loud music is below a voice, and the seconds in which it makes room */
const BELOW_VOICES = 0.3;
const MAKE_ROOM = 0.4;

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
  /** who speaks over the music */
  private static readonly voices = new Set<unknown>();
  private static readonly _nodeRoot = new SceneNode('sounds');
  private static _musicSource: AudioSource | null = null;
  /** what the music source plays, and where each piece was left */
  private static heardMusicId = '';
  private static readonly musicPositions = new Map<string, number>();
  private static readonly _effectSources = new EffectSources(mgrSound._nodeRoot, rankOf);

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

  /** an effect may sound some semitones higher than it is, or lower, and more softly */
  static play(id: number | string, semitones = 0, strength = 1): void {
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
      if (!bMusic) {
        const volume = mgrSound.heard(mgrSound.effectVolume) * strength;
        mgrSound._effectSources.play(String(id), clip, volume, semitones);
        return;
      }
      audio.output.prepare(clip, true, () => {
        // another music may have been asked for meanwhile
        if (mgrSound.playingMusicSoundId === id && mgrSound.bMusicLoading) mgrSound.playMusic(clip);
      });
    });
  }

  /** for what somebody goes on doing: asked for in every frame it sounds without a gap, and ends when they stop */
  static keepPlaying(id: number | string, semitones = 0): void {
    if (!mgrSound.entry(id)) return;
    mgrSound.withClip(id, (clip) => {
      mgrSound._effectSources.keepPlaying(String(id), clip, mgrSound.heard(mgrSound.effectVolume), semitones);
    });
  }

  /** makes an effect ready, so that it answers at once */
  static prepare(id: number | string): void {
    mgrSound.withClip(id, (clip) => audio.output.prepare(clip, false));
  }

  static stop(id: number | string): void {
    const entry = mgrSound.entry(id);
    if (!entry || !mgrSound.allAudioClips.has(String(id))) return;
    if (entry.type === SOUND_TYPE_MUSIC) mgrSound._stopMusic();
    else mgrSound._effectSources.stop(String(id));
  }

  static stopAll(): void {
    mgrSound._effectSources.stopAll();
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
    return mgrSound._effectSources.isPlaying(String(id));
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

  /** music makes room for whoever speaks or rings, until they are done */
  static speak(voice: unknown): void {
    mgrSound.voices.add(voice);
    mgrSound._musicSource?.fadeTo(mgrSound.loudnessOfMusic(), MAKE_ROOM);
  }
  static endSpeaking(voice: unknown): void {
    if (mgrSound.voices.delete(voice)) mgrSound._musicSource?.fadeTo(mgrSound.loudnessOfMusic(), MAKE_ROOM);
  }

  private static loudnessOfMusic(): number {
    return mgrSound.heard(mgrSound.musicVolume) * (mgrSound.voices.size ? BELOW_VOICES : 1);
  }

  private static heard(volume: number): number {
    return mgrSound.pauseSoundTagDict.size ? 0 : volume;
  }

  private static applyVolumes(): void {
    if (mgrSound._musicSource) mgrSound._musicSource.volume = mgrSound.loudnessOfMusic();
    mgrSound._effectSources.setVolume(mgrSound.heard(mgrSound.effectVolume));
  }

  // ---- sources

  private static entry(id: number | string): SoundEntry | undefined {
    return ports.tableEntry('sound_db', id);
  }

  private static withClip(id: number | string, callback: (clip: AudioClip) => void): void {
    const path = mgrSound.getUrl(id);
    const type = assets.has(path, 'sound') ? 'sound' : 'audio';
    loadRes(path, type, (error, clip: AudioClip) => {
      if (error) return;
      mgrSound.allAudioClips.set(String(id), clip);
      callback(clip);
    });
  }

  private static playMusic(clip: AudioClip): void {
    mgrSound.bMusicLoading = false;
    mgrSound.playingMusicAudioClip = clip;
    const id = String(mgrSound.playingMusicSoundId);
    mgrSound._musicSource ??= mgrSound._nodeRoot.addComponent(AudioSource, { loop: true });
    const source = mgrSound._musicSource;
    const bOther = source.playing;
    // back before the other piece was ready
    if (bOther && mgrSound.heardMusicId === id) return;
    mgrSound.notePosition();
    source.fadeOut(CROSS_FADE);
    mgrSound.heardMusicId = id;
    source.clip = clip;
    source.volume = mgrSound.loudnessOfMusic();
    source.play(mgrSound.musicPositions.get(id), bOther ? CROSS_FADE : 0);
  }

  private static notePosition(): void {
    const source = mgrSound._musicSource;
    if (source?.playing) mgrSound.musicPositions.set(mgrSound.heardMusicId, source.position);
  }
}
