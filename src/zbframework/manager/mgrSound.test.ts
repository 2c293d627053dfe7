/*
 * Checks mgrSound against a fake clock, a sound table in memory and clips put straight into the
 * assets. mgrSound keeps its state in static fields, so beforeEach stops what plays and reads the
 * volumes again from an empty record. Some tests run on silent output; others call listen, which
 * logs what would be heard and holds music back until made is called.
 */
import { beforeEach, expect, it } from 'vitest';
import { AudioClip, assets, audio, silence } from '../../engine';
import { FakeHost } from '../../engine/test/FakeHost';
import { installPorts } from '../ports';
import { mgrSound } from './mgrSound';

const EFFECTS = [102, 103, 106, 107, 114, 115, 226, 237];
/**
 * The names cover the endings that getUrl has to deal with: none, one, and two dots. Id 404 is
 * left out on purpose.
 */
const sounds: Record<string, { type: number; fileName: string }> = {
  1: { type: 1, fileName: 'sound/town' },
  2: { type: 1, fileName: 'sound/night.mp3' },
  101: { type: 2, fileName: 'sound/click.a.b' },
  ...Object.fromEntries(EFFECTS.map((id) => [id, { type: 2, fileName: `sound/effect${id}` }])),
};
let record: Record<string, unknown> = {};
let fake: FakeHost;

beforeEach(() => {
  fake = new FakeHost().install();
  audio.output = silence;
  record = {};
  installPorts({
    tableEntry: (_table, id) => sounds[id],
    readRecord: (key) => record[key],
    writeRecord: (key, value) => {
      record[key] = value;
    },
  });
  // getUrl looks into the sound table, so the ports must be installed before this loop.
  for (const path of Object.keys(sounds).map(mgrSound.getUrl)) {
    const clip = new AudioClip(path, { score: {} });
    // Effects last 500 ms; the steps of the clock in the tests are chosen around that.
    clip.seconds = /town|night/.test(path) ? 60 : 0.5;
    assets.put(path, 'sound', clip);
  }
  mgrSound.stopAll();
  mgrSound.loadRecord();
});

it('plays one music at a time, and effects side by side', () => {
  mgrSound.play(1);
  mgrSound.play(2);
  expect(mgrSound.getPlayingMusicSoundId()).toBe(2);
  // For music the answer is whether any music plays, so 1 counts although 2 has replaced it.
  expect(mgrSound.isSoundPlaying(1)).toBe(true);
  mgrSound.play(101);
  fake.advance(300);
  // Asked again at 300 ms, the effect lasts until 800 ms: still heard at 600, over at 900.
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

/** writes down what is heard; music is made only when the test says so */
function listen() {
  const heard: string[] = [];
  const making: (() => void)[] = [];
  audio.output = {
    prepare: (_clip, _loop, ready) => void making.push(ready ?? (() => {})),
    play: (clip, _loop, _volume, _onEnd, from = 0) => {
      const name = clip.path.slice(6);
      heard.push(`${name} from ${from.toFixed(1)}`);
      return {
        // Only changes that take time are logged, so fades show up and plain volume settings
        // don't.
        setVolume: (volume, seconds) => void (seconds && heard.push(`${name} to ${volume}`)),
        setSpeed: () => {},
        stop: () => void heard.push(`${name} ends`),
      };
    },
  };
  const made = () => {
    // Emptying both lists means that each call reports just what was heard since they were last
    // emptied.
    for (const ready of making.splice(0)) ready();
    return heard.splice(0);
  };
  return { heard, made };
}

it('lets music play on until the next piece has been made, crosses over, and goes on where a piece was left', () => {
  const { heard, made } = listen();
  mgrSound.play(1);
  expect(made()).toEqual(['town from 0.0']);
  fake.advance(3000);
  mgrSound.play(2);
  fake.advance(5000);
  expect(heard).toEqual([]);
  expect(made()).toEqual(['town to 0', 'night from 0.0', 'night to 1']);
  fake.advance(3000);
  expect(heard.splice(0)).toEqual(['town ends']);
  // into a door and out again, faster than its music is made
  mgrSound.play(1);
  mgrSound.play(2);
  // The callback for 1 finds that 2 is wanted by now, and the one for 2 finds night still playing,
  // so nothing changes.
  expect(made()).toEqual([]);
  mgrSound.play(1);
  // Town was left after 3 + 5 = 8 seconds.
  expect(made()).toEqual(['night to 0', 'town from 8.0', 'town to 1']);
  mgrSound.play(2);
  mgrSound.stopAll();
  // stopAll cleared the wanted id, so night doesn't start once it is ready.
  expect(made()).toEqual(['town ends']);
});

it('lowers music as long as somebody speaks', () => {
  const { made } = listen();
  mgrSound.play(1);
  mgrSound.speak('phone');
  mgrSound.speak('voice');
  mgrSound.endSpeaking('phone');
  made();
  // One voice is still left, so music starts at 1 × 0.3.
  expect((mgrSound as any)._musicSource.volume).toBe(0.3);
  mgrSound.endSpeaking('voice');
  expect(made()).toEqual(['town to 1']);
});

it('lets one event sound once', () => {
  // By rankOf, close is −2, open −1, an unlisted effect such as 226 or 237 is 0, coins 4 and
  // gotItem 6; a click has no rank and is heard beside the rest.
  const events: [what: string, asked: number[], heard: number[]][] = [
    ['a talk leads to a screen', [115, 114], [114]],
    ['a screen opens before the talk has closed', [114, 115], [114]],
    ['a purchase closes its dialog and tells a tip', [102, 115, 106], [102]],
    ['a dialog has a sound of its own', [226, 114], [226]],
    ['a button is touched as something opens', [101, 114], [101, 114]],
    ['a hit brings coins and a thing', [237, 103, 107], [237, 107]],
  ];
  for (const [what, asked, heard] of events) {
    fake.advance(1000);
    for (const id of asked) mgrSound.play(id);
    expect([what, asked.filter((id) => mgrSound.isSoundPlaying(id))]).toEqual([what, heard]);
  }
});

it('lets a sound go on without a gap while somebody keeps at it', () => {
  const { heard } = listen();
  // 60 frames of 16 ms make 960 ms, longer than the clip, yet it may start only once.
  for (let frame = 0; frame < 60; frame++) {
    mgrSound.keepPlaying(101);
    fake.advance(16);
  }
  expect([heard.splice(0), mgrSound.isSoundPlaying(101)]).toEqual([['click.a.b from 0.0'], true]);
  fake.advance(200);
  expect([heard, mgrSound.isSoundPlaying(101)]).toEqual([['click.a.b ends'], false]);
});

it('keeps a music that was switched off switched off', () => {
  mgrSound.setMusicVomue(0);
  // Changes the field without saving, so loadRecord must bring back the stored 0 and not take it
  // for a missing value.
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
  // Tags are kept in a set, so a single resume undoes both calls.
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
