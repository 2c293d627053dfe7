/*
 * Lives through starts, evenings and mornings with Cloud in place of the host's storage, and
 * checks which life ends up on the phone and which in the copy. Commands of the game are answered
 * by Cloud according to its line and login, and the results go back to the page as messages. The
 * tests change these fields while the game runs, often right after a start, and then sleep,
 * because the morning is when the game uploads. A connection belongs to one page, so before has to
 * run at each start.
 */
import { describe, expect, test } from 'vitest';
import type { TestStage } from '../src/engine/test/TestStage';
import { type City, type CityOptions, city } from './rig/city';
import { purse, quietDay } from './rig/records';

/** A host keeps a copy of the game. Nobody loses a life to it, whatever becomes of the line, the phone or the account. */

type Line = 'good' | 'down' | 'cut' | 'silent';

/**
 * A decimal hour: 21.8 is 21:48, six minutes before the time to which sleep skips.
 */
const EVENING = 21.8;
const OLD_LIFE = 1;

/** the evening of a day, by its index; nobody is owed anything */
function lifeAt(day: number, { begun = OLD_LIFE, age = day * 1000, gameRestartCount = 0 } = {}) {
  // The record holds one day less than the index that the tests compare. The gold is a hundred
  // times the index, which tells two lives apart on the screen: lifeAt(24) shows 2400 and
  // lifeAt(5) shows 500.
  const record = quietDay(EVENING, { day: day - 1, ...purse(day * 100), gameRestartCount });
  Object.assign(record.mgrGameTimer.curRecord.mgrTask, { taskProgress: 99 });
  // Lives with the same beginning are stages of one life, and another value of begun makes a
  // different one. Unless it is given, the age grows with the day: 5000 for day 5, 24000 for day
  // 24.
  return { __age__: age, player: { beginGameTime: begun }, ...record };
}

/** A channel with a cloud of its own. What the game sends arrives here, and what the line lets through goes back. */
class Cloud {
  /**
   * On a read, "down" answers with code 0, "cut" drops the end of the copy and "silent" sends
   * nothing. Uploads are refused by "down" alone.
   */
  line: Line = 'good';
  /**
   * While this is false a read gives an empty text, though the copy is still kept.
   */
  bLogin = true;
  /** whether answers say what was asked */
  bEchoes = true;
  reads = 0;
  /**
   * Runs before the line is looked at, so a test can still change the line for the very read that
   * is being answered.
   */
  onRead = () => {};
  onLoginAsked = () => {};
  /** tells the page that is open */
  send = (_cmd: string, _data: object): void => {};

  /**
   * With null there is no copy yet. The day below can then not be asked for, as it reads straight
   * from the copy and would throw.
   */
  constructor(public copy: object | null) {}

  get day(): number {
    return (this.copy as ReturnType<typeof lifeAt>).mgrGameTimer.curRecord.day + 1;
  }

  /** connects the page that opens now */
  readonly before = (): void => {
    const sdk = (globalThis as any).ZBSDK;
    // The page's own functions are kept before they are replaced, because the new ones call them.
    const { sendMsgToSdk, sendMsgToGame } = sdk;
    // Uses the function kept above, so what Cloud sends does not pass through the replacement of
    // names further down.
    this.send = (cmd, data) => sendMsgToGame(JSON.stringify({ cmd, data }));
    sdk.sendMsgToSdk = (text: string) => {
      const { cmd, data } = JSON.parse(text);
      const answer = this.answers[cmd];
      // Commands that Cloud has no entry for go on to the page's own channel.
      if (!answer) return sendMsgToSdk(text);
      const result = answer(data);
      // No result means that no message is sent, which is how silence looks to the game. Otherwise
      // the result arrives before the call that asked for it has returned.
      if (result) this.send(`${cmd}Result`, result);
      return '{"ret":true}';
    };
    // the page's own channel keeps its copies in the page
    sdk.sendMsgToGame = (text: string) => sendMsgToGame(text.replaceAll('zbsdkdemo', 'weixin'));
  };

  private readonly answers: Record<string, (data: any) => object | null> = {
    '/c/userIsLogin': () => {
      this.onLoginAsked();
      return { code: Number(this.bLogin) };
    },
    '/c/userLogin': () => ({ code: 1 }),
    '/c/getUserCloudStorage': () => {
      this.reads++;
      this.onRead();
      if (this.line === 'silent') return null;
      if (this.line === 'down') return { code: 0 };
      // Having no copy and not being logged in look the same from outside: the read succeeds with
      // an empty text.
      const data = this.copy && this.bLogin ? JSON.stringify(this.copy) : '';
      // Without its last 30 characters the text is no longer valid JSON.
      return { code: 1, data: this.line === 'cut' ? data.slice(0, -30) : data };
    },
    '/c/setUserCloudStorage': ({ data, userData }) => {
      if (this.line === 'down') return { code: 0, userData };
      // Parsing gives the cloud objects of its own, so the game cannot change the copy by playing
      // on.
      this.copy = JSON.parse(data);
      return this.bEchoes ? { code: 1, userData } : { code: 1 };
    },
  };
}

const open = (cloud: Cloud, record?: object, options: CityOptions = {}) =>
  city({ record, before: cloud.before, frame: 1 / 20, ...options });

/** answers each prompt that comes up on the way to the hub */
const tapping = (answer: string, cloud: Cloud) => (stage: TestStage) => {
  // This is passed instead of cloud.before, as later options replace earlier ones in open, so it
  // has to connect the page itself.
  cloud.before();
  stage.root.on('beforedraw', () => {
    const button = stage.findText(answer);
    if (button) stage.tapNode(button);
  });
};

/**
 * Goes to bed at 21:54 and waits until the day index is one higher and the eyes are open. The last
 * second leaves time for the morning's upload or for the choice to come up.
 */
async function sleep(game: City): Promise<void> {
  const day = game.mgrGameTimer.getCurDayIndex();
  game.skipTo(21.9);
  await game.tap('CC_buttonOk');
  await game.until(() => game.mgrGameTimer.getCurDayIndex() === day + 1, 'the next morning');
  await game.until(() => !game.shown('vOpenEyesDialog'), 'open eyes');
  await game.run(1);
}

const CHOICE = 'vCloudStorageSelectDialog';

async function choose(game: City, button: string): Promise<void> {
  // The first tap picks a life, the second confirms it.
  await game.tapText(button);
  await game.tapText('确定');
}

async function uploadByHand(game: City): Promise<void> {
  await game.tap('CC_buttonCloudStorage');
  await game.tapText('上传');
}

/** what becomes of the line or the account before a life of another phone could be replaced */
const WAYS: [string, (cloud: Cloud) => Promise<City>][] = [
  ['the answer fails at the start', (cloud) => startOn(cloud, 'down')],
  ['the answer is cut off at the start', (cloud) => startOn(cloud, 'cut')],
  ['no answer comes at the start', (cloud) => startOn(cloud, 'silent')],
  [
    'the player logs in only after the start',
    async (cloud) => {
      cloud.bLogin = false;
      const game = await open(cloud, young);
      await logIn(cloud);
      return game;
    },
  ],
  [
    'another account logs in during play',
    async (cloud) => {
      // The start meets an earlier stage of the phone's own life, which raises no question. The
      // copy of day 24 is put back just before the login, as if it belonged to the other account.
      const { copy } = cloud;
      cloud.copy = lifeAt(4, { begun: 7 });
      const game = await open(cloud, young);
      cloud.copy = copy;
      await logIn(cloud);
      return game;
    },
  ],
  [
    'the host logs the player in only after the start',
    (cloud) => {
      cloud.bLogin = false;
      // Runs before the code of the answer is worked out, so the question about the login already
      // hears yes.
      cloud.onLoginAsked = () => {
        cloud.bLogin = true;
      };
      return open(cloud, young);
    },
  ],
  [
    'another device plays on',
    async (cloud) => {
      // Here the copies of day 4 and day 24 and the life on the phone share one beginning. What
      // the start has read is thus outdated, but not foreign.
      const { copy } = cloud;
      cloud.copy = lifeAt(4);
      const game = await open(cloud, lifeAt(5));
      cloud.copy = copy;
      return game;
    },
  ],
];
/**
 * Begun at 7, while lifeAt uses 1 by default, so this is a different life from the copy of day 24.
 * It may stand below the functions that use it because they run later, when the tests do.
 */
const young = lifeAt(5, { begun: 7 });

async function startOn(cloud: Cloud, line: Line): Promise<City> {
  // The line is bad just while the city opens and good again for whatever the game asks
  // afterwards.
  cloud.line = line;
  const game = await open(cloud, young);
  cloud.line = 'good';
  return game;
}

async function logIn(cloud: Cloud): Promise<void> {
  const { mgrSdk } = await import('../src/game/manager/host/mgrSdk');
  // Has to be set before the call, so that whatever the game asks after the login finds the
  // account there.
  cloud.bLogin = true;
  mgrSdk.userLogin();
}

test.each(WAYS)('%s: the next morning the player chooses between two lives', async (_way, begin) => {
  const cloud = new Cloud(lifeAt(24));
  const game = await begin(cloud);
  expect(game.mgrGameTimer.getCurDayIndex()).toBe(5);
  await sleep(game);
  // The copy is still that of day 24, so the morning has sent nothing before the player's answer.
  // The choice shows the gold of both lives.
  expect([cloud.day, game.stage.texts()]).toEqual([24, expect.arrayContaining(['2400', '500', '选择存档'])]);
  await choose(game, '使用云存档');
  await game.until(() => game.mgrGameTimer.getCurDayIndex() === 24, 'the other life');
  await game.until(() => game.shown('vGameScene') && !game.stage.root.findDeep('warpBlocker'), 'the city');
  await game.run(1);
  expect([game.mgrBag.getItemAmount(2), game.shown(CHOICE), game.shown('vPromptDialog')]).toEqual([2400, null, null]);
});

test('a copy that was read is replaced each morning, and nobody is asked', async () => {
  const cloud = new Cloud(lifeAt(4));
  const game = await open(cloud, lifeAt(5));
  await sleep(game);
  // The copy was an earlier stage of the same life, so one night takes it from day 4 to day 6
  // without a question.
  expect([cloud.day, game.shown(CHOICE), game.shown('vPromptDialog')]).toEqual([6, null, null]);
});

test('the cloud button asks too, and what the player has kept is not taken away by the next start', async () => {
  const cloud = new Cloud(lifeAt(24));
  const game = await startOn(cloud, 'down');
  await uploadByHand(game);
  await game.until(() => game.shown(CHOICE), 'the choice');
  expect(cloud.day).toBe(24);
  // The line fails once the choice is up, so the decision for the phone's own life cannot reach
  // the cloud. It has to last over the reload, with the copy still at day 24, until the next
  // morning writes day 6.
  cloud.line = 'down';
  await choose(game, '使用本地存档');
  await game.run(1);
  cloud.line = 'good';
  const back = await game.reload();
  expect([back.mgrGameTimer.getCurDayIndex(), cloud.day]).toEqual([5, 24]);
  await sleep(back);
  expect(cloud.day).toBe(6);
});

test('whoever uploads by hand on a line without an answer learns at once that it is on its way', async () => {
  const cloud = new Cloud(lifeAt(4));
  const game = await open(cloud, lifeAt(5));
  // The start was on a good line and has read the copy, so it is the upload that meets the
  // silence.
  cloud.line = 'silent';
  await uploadByHand(game);
  await game.run(0.5);
  expect(game.stage.texts()).toContain('上传云存档中...');
});

test('while no copy can be read the morning sends none and says so; whoever insists is heard', async () => {
  const cloud = new Cloud(lifeAt(24));
  cloud.line = 'cut';
  const game = await open(cloud, young);
  await sleep(game);
  await game.tapText('确定');
  expect(cloud.day).toBe(24);
  // The line is still "cut", which spoils reads but lets uploads through, so the player's own wish
  // can replace a copy that the morning left alone.
  await uploadByHand(game);
  await game.until(() => cloud.day === 6, 'the upload');
});

test('whoever plays on elsewhere before choosing is asked once more', async () => {
  const cloud = new Cloud(lifeAt(24));
  const game = await startOn(cloud, 'down');
  await sleep(game);
  // The copy changes while the choice for day 24 is on the screen. Day 30 may then not be
  // overwritten by the next morning without another question.
  cloud.copy = lifeAt(30);
  await choose(game, '使用云存档');
  await game.until(() => game.shown('vGameScene') && !game.stage.root.findDeep('warpBlocker'), 'the city');
  await sleep(game);
  // expect.anything() does not match null, so the dialog has to be up.
  expect([cloud.day, game.shown(CHOICE)]).toEqual([30, expect.anything()]);
});

test.each([
  ['at once', false],
  ['after the next start', true],
])('the life of another account is nobody else’s to replace, however short it is: %s', async (_when, bReload) => {
  const cloud = new Cloud(lifeAt(4));
  let game = await open(cloud, lifeAt(5));
  // Day 2 is less than day 5, so comparing days alone would replace this copy. Its different
  // beginning is what has to protect it.
  cloud.copy = lifeAt(2, { begun: 7 });
  await logIn(cloud);
  await game.run(0.1);
  if (bReload) game = await game.reload();
  await sleep(game);
  expect([cloud.day, game.shown(CHOICE)]).toEqual([2, expect.anything()]);
});

describe('a life played without an account, and a later one in the account', () => {
  function playAsGuest(cloud: Cloud): Promise<City> {
    cloud.bLogin = false;
    return open(cloud, young);
  }

  async function logInAndLeave(cloud: Cloud): Promise<City> {
    const game = await playAsGuest(cloud);
    await logIn(cloud);
    await game.run(0.1);
    // Stopping in the hub leaves the choice on the screen for the test to answer.
    return game.reload({ hub: true });
  }

  test.each<[string, (cloud: Cloud, game: City) => Promise<void>]>([
    ['logs in', logIn],
    [
      'logs in and uploads by hand while the line is down',
      async (cloud, game) => {
        await logIn(cloud);
        cloud.line = 'down';
        await uploadByHand(game);
        await game.run(1);
        cloud.line = 'good';
      },
    ],
    [
      'is logged in by the host alone',
      async (cloud) => {
        cloud.bLogin = true;
      },
    ],
  ])('the next start asks whoever %s, until there is an answer', async (_way, enter) => {
    const cloud = new Cloud(lifeAt(24));
    let game = await playAsGuest(cloud);
    await enter(cloud, game);
    await game.run(0.1);
    // The choice of the first start is left unanswered, so the second start has to bring it up
    // again.
    for (let start = 0; start < 2; start++) {
      game = await game.reload({ hub: true });
      await game.until(() => game.stage.findText('选择存档'), 'the choice');
      expect(game.stage.texts()).toEqual(expect.arrayContaining(['2400', '500']));
    }
  });

  test('the other life is there for whoever chooses it', async () => {
    const cloud = new Cloud(lifeAt(24));
    const game = await logInAndLeave(cloud);
    await choose(game, '使用云存档');
    await game.until(() => game.shown('vGameScene') && !game.stage.root.findDeep('warpBlocker'), 'the city');
    // Starts once more after the choice, to show that the answer was kept and the question does
    // not come back.
    const back = await game.reload({ hub: false });
    expect([back.mgrGameTimer.getCurDayIndex(), back.shown(CHOICE), cloud.day]).toEqual([24, null, 24]);
  });

  test('their own stays if they want it, also when the line is down just then', async () => {
    const cloud = new Cloud(lifeAt(24));
    const game = await logInAndLeave(cloud);
    // The decision cannot be sent now. The next start must still respect it and not ask, and the
    // morning after that brings the copy to day 6.
    cloud.line = 'down';
    await choose(game, '使用本地存档');
    await game.run(1);
    cloud.line = 'good';
    const back = await game.reload({ hub: false });
    expect([back.mgrGameTimer.getCurDayIndex(), back.shown(CHOICE), cloud.day]).toEqual([5, null, 24]);
    await sleep(back);
    expect([cloud.day, back.shown(CHOICE)]).toEqual([6, null]);
  });

  test('a day that is damaged leaves its morning to choose', async () => {
    const cloud = new Cloud(lifeAt(24));
    const game = await playAsGuest(cloud);
    await sleep(game);
    const record = game.record();
    // Takes away the day that was being played and leaves the rest of the record. After one night
    // the game can still go on at the morning of day 6, and it has to offer the choice there.
    delete record.mgrGameTimer.curRecord;
    cloud.bLogin = true;
    const allowed = [/it has lost what the morning still has/];
    const back = await open(cloud, record, { hub: true, allowed, before: tapping('确定', cloud) });
    await back.until(() => back.stage.findText('选择存档'), 'the choice');
    expect(back.mgrGameTimer.getCurDayIndex()).toBe(6);
  });

  test('a phone on which no life has begun takes up that of the account', async () => {
    const cloud = new Cloud(lifeAt(24));
    cloud.bLogin = false;
    // Neither a life nor a login is there at the start, so there is nothing to weigh against the
    // copy and no question to ask.
    const game = await open(cloud, undefined, { hub: true });
    await logIn(cloud);
    await game.run(0.1);
    const back = await game.reload({ hub: false });
    expect([back.mgrGameTimer.getCurDayIndex(), back.shown(CHOICE)]).toEqual([24, null]);
  });
});

test('an earlier day that is loaded as text stays, and nobody is asked', async () => {
  const cloud = new Cloud(lifeAt(4));
  const game = await open(cloud, lifeAt(5));
  // The text holds day 5 and is taken before the night brings phone and cloud to day 6. Loading it
  // has to take the cloud back to 5 as well, though that is the lower day.
  const text = game.mgrGameTimer.outputCurRecord();
  await sleep(game);
  game.mgrGameTimer.enterDayRecord(text);
  await game.until(() => game.shown('vGameScene') && !game.stage.root.findDeep('warpBlocker'), 'the city');
  await game.run(1);
  expect([cloud.day, game.shown(CHOICE)]).toEqual([5, null]);
});

test('the same on a phone that has just taken up the copy', async () => {
  const cloud = new Cloud(lifeAt(24));
  // Without a record the phone starts with day 24 from the cloud. The text of day 5 then goes back
  // much further, and the copy has to follow all the same.
  const game = await open(cloud);
  const { writeRecordText } = await import('../src/game/manager/recordText');
  game.mgrGameTimer.enterDayRecord(writeRecordText(lifeAt(5).mgrGameTimer.curRecord));
  await game.until(() => cloud.day === 5, 'the upload');
  expect(game.shown(CHOICE)).toBeNull();
});

test('a life that begins in the hub leaves that of another phone alone until the player has chosen', async () => {
  const cloud = new Cloud(lifeAt(24, { begun: 7 }));
  // The copy cannot be read at the start, so the game does not know of the other life when the new
  // one begins.
  cloud.line = 'down';
  const game = await open(cloud, lifeAt(5), { hub: true, newcomer: true });
  cloud.line = 'good';
  await game.tap('CC_buttonNewGame');
  await game.tapText('是');
  await game.beginLife();
  await game.until(() => game.shown('vGuideView'), 'the first lesson');
  await game.steer(0, 0, 0.1);
  await game.until(() => game.shown(CHOICE), 'the choice');
  expect(cloud.day).toBe(24);
});

test('a phone on which a new game was once begun takes up what another one has played since', async () => {
  // Both lives have the same beginning. One restart on the phone against none in the copy may not
  // outweigh the age, which is 6000 against 24000.
  const game = await open(new Cloud(lifeAt(24)), lifeAt(1, { age: 6000, gameRestartCount: 1 }));
  expect(game.mgrGameTimer.getCurDayIndex()).toBe(24);
});

test.each<[string, (game: City) => void, number]>([
  ['a new game', ({ mgrGameTimer }) => mgrGameTimer.reStart(), 1],
  ['the day begun anew', ({ mgrGameTimer }) => mgrGameTimer.reStartToday(), 5],
])('%s while there is no line survives the next start', async (_what, begin, day) => {
  const cloud = new Cloud(null);
  const game = await open(cloud, { ...lifeAt(5) });
  // This upload puts day 5 into the cloud, while the one after the new beginning is refused. At
  // the next start the cloud thus holds the life from before, and the phone has to keep its own.
  game.mgrRecord.automaticUpload();
  await game.run(0.1);
  cloud.line = 'down';
  begin(game);
  game.mgrRecord.automaticUpload();
  await game.run(0.1);
  cloud.line = 'good';
  const back = await game.reload({ hub: true });
  expect([back.mgrGameTimer.getCurDayIndex(), cloud.day]).toEqual([day, 5]);
});

test('a damaged record waits for the copy that may bring it back', async () => {
  const cloud = new Cloud(lifeAt(24));
  const lines: Line[] = ['silent', 'down', 'good'];
  cloud.onRead = () => {
    // The count was raised just before this call, so the first read finds "silent", the second
    // "down" and the third "good". The record on the phone breaks off in the middle, and "retry"
    // is tapped until the copy arrives.
    cloud.line = lines[cloud.reads - 1];
  };
  const game = await city({ record: '{"mgrGame', before: tapping('重试', cloud) });
  expect([game.mgrGameTimer.getCurDayIndex(), cloud.reads]).toEqual([24, 3]);
});

test('a copy that the host offers while the game loads is chosen in the hub, and the figure stands in the city', async () => {
  const cloud = new Cloud(null);
  const offer = () => cloud.send('/c/coverLocalStorage', { data: JSON.stringify(lifeAt(24)) });
  // The offer is sent while the read is still being answered, so it arrives before the empty
  // answer. Reads find no copy here, and the message alone brings one.
  cloud.onRead = offer;
  // once more on the way to the hub
  cloud.onLoginAsked = offer;
  const game = await open(cloud, young, { hub: true });
  await choose(game, '使用云存档');
  await game.until(() => game.shown('vGameScene') && game.world.role?.resNode, 'the figure');
  expect(game.mgrGameTimer.getCurDayIndex()).toBe(24);
});

test('a host that does not say which upload has succeeded keeps nobody waiting', async () => {
  const cloud = new Cloud(lifeAt(4));
  cloud.bEchoes = false;
  const game = await open(cloud, lifeAt(5));
  await sleep(game);
  // Sixteen seconds give a prompt about a missing answer, or a loading notice that stays, time to
  // show.
  await game.run(16);
  expect([cloud.day, game.shown('vPromptDialog'), game.shown('vLoadingTip')]).toEqual([6, null, null]);
});
