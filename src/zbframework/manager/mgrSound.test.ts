import { beforeEach, expect, it } from 'vitest';
import { AudioClip, assets, audio } from '../../engine';
import { FakeHost } from '../../engine/test/FakeHost';
import { installPorts } from '../ports';
import { mgrSound } from './mgrSound';

const sounds: Record<string, { type: number; fileName: string }> = {
  1: { type: 1, fileName: 'sound/town' },
  2: { type: 1, fileName: 'sound/night.mp3' },
  101: { type: 2, fileName: 'sound/click.a.b' },
};
let record: Record<string, unknown> = {};
let fake: FakeHost;

beforeEach(() => {
  fake = new FakeHost().install();
  record = {};
  installPorts({
    tableEntry: (_table, id) => sounds[id],
    readRecord: (key) => record[key],
    writeRecord: (key, value) => {
      record[key] = value;
    },
  });
  for (const path of ['sound/town', 'sound/night', 'sound/click.a.b']) {
    const clip = new AudioClip(path, { score: {} });
    clip.seconds = 0.5;
    assets.put(path, 'sound', clip);
  }
  mgrSound.stopAll();
  mgrSound.loadRecord();
});

it('plays one music at a time, and effects side by side', () => {
  mgrSound.play(1);
  mgrSound.play(2);
  expect(mgrSound.getPlayingMusicSoundId()).toBe(2);
  expect(mgrSound.isSoundPlaying(1)).toBe(true);
  mgrSound.play(101);
  fake.advance(300);
  mgrSound.play(101);
  fake.advance(300);
  expect(mgrSound.isSoundPlaying(101)).toBe(true);
  fake.advance(300);
  expect(mgrSound.isSoundPlaying(101)).toBe(false);
  mgrSound.stopAll();
  expect(mgrSound.isSoundPlaying(2)).toBe(false);
  mgrSound.play(2);
  expect(mgrSound.isSoundPlaying(2)).toBe(true);
  mgrSound.play(404);
  expect(mgrSound.isSoundPlaying(404)).toBe(false);
});

it('lets one piece of music fade into the next, and goes on where a piece was left', () => {
  const heard: string[] = [];
  const plain = audio.output;
  audio.output = {
    play: (clip, _loop, _volume, _onEnd, from = 0) => {
      const name = clip.path.slice(6);
      heard.push(`${name} from ${from.toFixed(1)}`);
      return {
        setVolume: (volume, seconds) => void (seconds && heard.push(`${name} to ${volume}`)),
        stop: () => void heard.push(`${name} ends`),
      };
    },
  };
  for (const id of [1, 2]) {
    mgrSound.play(id);
    fake.advance(200);
  }
  mgrSound.play(1);
  fake.advance(3000);
  mgrSound.stopAll();
  audio.output = plain;
  expect(heard).toEqual([
    'town from 0.0',
    'town to 0',
    'night from 0.0',
    'night to 0',
    'town from 0.2',
    'town ends',
    'night ends',
    'town ends',
  ]);
});

it('keeps a music that was switched off switched off', () => {
  mgrSound.setMusicVomue(0);
  mgrSound.musicVolume = 1;
  mgrSound.loadRecord();
  expect([mgrSound.getMusicVolmue(), mgrSound.getEffectVolume()]).toEqual([0, 1]);
  record = { sound: { musicVolume: 'loud', effectVolume: null } };
  mgrSound.loadRecord();
  expect([mgrSound.getMusicVolmue(), mgrSound.getEffectVolume()]).toEqual([1, 1]);
});

it('is silent while anyone wants silence, and forgets no volume over it', () => {
  mgrSound.play(1);
  const source = (mgrSound as any)._musicSource;
  mgrSound.pauseSound('sdk');
  mgrSound.pauseSound('sdk');
  expect([source.volume, mgrSound.getMusicVolmue()]).toEqual([0, 1]);
  mgrSound.setMusicVomue(0.5);
  expect(source.volume).toBe(0);
  mgrSound.resumeSound('sdk');
  expect(source.volume).toBe(0.5);
});

it('takes one ending off a file name', () => {
  expect([1, 2, 101, 404].map(mgrSound.getUrl)).toEqual(['sound/town', 'sound/night', 'sound/click.a.b', '']);
});
