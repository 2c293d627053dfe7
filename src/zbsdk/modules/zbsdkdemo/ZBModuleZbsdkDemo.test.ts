/*
 * Plays a game against the demo channel: commands go in through `ask` or `request`, and the
 * results are read back by name. The first group covers plain answers, the second what is drawn
 * over the game. The rest checks the cloud copy, the clock and a command that is only refused.
 * Restarts are played by starting the SDK again on the same fake host, which keeps its storage and
 * its clock.
 */
import { describe, expect, it } from 'vitest';
import { FakeSdkHost } from '../../test/FakeSdkHost';
import { SERVERS, startSdk } from '../../test/startSdk';

/** The demo channel behind an answered channel information, so that its answers come at once. */
async function startDemo(fake?: FakeSdkHost, settings = {}) {
  const started = await startSdk(fake, { s_sdk_cop_game_id: '0', ...settings });
  started.request('/c/setVersion');
  // Clears the results of the start, so that a later `take()` lists only what the test itself has
  // caused.
  started.take();
  // Reads the result right after the request. Where the answer comes later, a test must settle the
  // host and call `last` itself. `result` is for commands whose answer has another name.
  const ask = (cmd: string, data?: unknown, result = `${cmd}Result`) => {
    started.request(cmd, data);
    return started.last(result);
  };
  /** from now on the tester is asked, and says yes or no */
  const say = (bYes: boolean) => {
    started.fake.confirm = () => bYes;
    started.request('/c/setZbsdkdemoDebugMode', { debugMode: 1 });
  };
  return { ...started, ask, say };
}

/** its storage refuses long texts */
function hostWithLittleRoom(): FakeSdkHost {
  const fake = new FakeSdkHost();
  const { storage } = fake.clock;
  const setItem = (key: string, value: string) => {
    // Only the size of a single value counts, so short texts are still stored and a long one
    // throws, as a browser does when its quota is used up.
    if (value.length > 1000) throw new Error('quota');
    storage.setItem(key, value);
  };
  fake.storage = { getItem: (key) => storage.getItem(key), setItem };
  return fake;
}

const USER_DATA = '{"adEventId":"video_free_gold","serialNumber":3}';

describe('the answers of the demo channel', () => {
  it('are yes without a question, until a tester wants to be asked', async () => {
    const { ask, fake, say, take } = await startDemo();
    expect(ask('/c/userIsLogin')).toEqual({ code: 1 });
    expect(ask('/c/userLogin', { userData: 'x' })).toEqual({ code: 1, userData: 'x' });
    expect(take()).toEqual(['/c/userIsLoginResult', '/c/userLoginResult']);
    expect(fake.questions).toEqual([]);
    say(false);
    expect(ask('/c/openShare', {}, '/c/shareResult')).toEqual({ code: 0, msg: '模拟失败', userData: '' });
    expect(fake.questions).toEqual(['模拟分享 确定（成功） 取消（失败）']);
    // In mode 2 chance decides instead of the tester: the draw of 0.48 is answered with no and
    // that of 0.49 with yes.
    fake.clock.nextRandoms.push(0.48, 0.49);
    ask('/c/setZbsdkdemoDebugMode', { debugMode: 2 });
    expect([ask('/c/userIsLogin').code, ask('/c/userIsLogin').code]).toEqual([0, 1]);
  });

  it('say that something was shared only when the browser has done it', async () => {
    const fake = new FakeSdkHost();
    const sent: string[] = [];
    // `push` returns the new length, so the first share gives 1 > 1, a failure, and the second 2 >
    // 1, a success.
    fake.share = async (text) => sent.push(text) > 1;
    const { ask, last } = await startDemo(fake);
    for (const code of [0, 1]) {
      ask('/c/openShare', { content: '来玩' });
      await fake.settle();
      expect(last('/c/shareResult')).toMatchObject({ code });
    }
    expect(sent).toEqual(['来玩', '来玩']);
  });

  it('let a video succeed, with its native data behind it', async () => {
    const { ask, take, last, say } = await startDemo();
    // The `advId` must come back in the type it was sent, here a text and further down a number.
    expect(ask('/c/openAdv', { advId: '4', userData: USER_DATA, tag: 't' })).toEqual({
      code: 1,
      msg: '模拟成功',
      advId: '4',
      userData: USER_DATA,
    });
    expect(last('/c/openNativeAdvResult')).toMatchObject({ code: 1, tag: 't', nativeData: { targetTitle: '安装' } });
    expect(take()).toEqual(['/c/openAdvResult', '/c/openNativeAdvResult']);
    say(false);
    expect(ask('/c/openAdv', { advId: 1 })).toEqual({ code: 0, msg: '模拟失败', advId: 1, userData: '' });
    // A refused video brings no native result after it.
    expect(take()).toEqual(['/c/openAdvResult']);
  });

  it('sell two products, and note each payment', async () => {
    const { ask, say, manager } = await startDemo(undefined, { ...SERVERS, i_sdk_megadata_mode: 1 });
    const pay = (payId: unknown) => ask('/c/openPay', { payId, userData: 'u' }, '/c/payResult');
    // Keeps the payment records only, and of each the three fields that tell payment kind, price
    // and outcome.
    const notes = () =>
      manager.statisManager.cacheItems.filter((item) => item.typeid === '61-2').map((i) => i.updata.slice(4, 7));
    expect(pay(3)).toEqual({ code: '0', msg: '计费点未找到', payId: 3, userData: 'u' });
    // Every plain object inherits a member named constructor; it must not be taken for a product.
    // Like the unknown 3, it leaves no note.
    expect(pay('constructor')).toMatchObject({ code: '0' });
    expect(notes()).toEqual([]);
    expect(pay('1')).toEqual({ code: 1, msg: '模拟成功', payId: '1', userData: 'u' });
    say(false);
    // Success is the number 1 but failure the text '0', and the expectations tell the two apart.
    expect(pay(2)).toMatchObject({ code: '0', msg: '模拟失败' });
    // Each known product leaves two notes, the request and then its outcome. The price is noted
    // for a failed payment as well.
    expect(notes()).toEqual([
      ['', '', 'requestPay'],
      ['模拟', '6.00', 'success'],
      ['', '', 'requestPay'],
      ['模拟', '18.00', 'failed'],
    ]);
  });

  it('copy into the device, and read it where the browser lets them', async () => {
    const { ask, say, fake, last } = await startDemo();
    const copy = (clipboardData: string) => ask('/c/setClipboardData', { clipboardData, userData: 1 }).code;
    const paste = async () => {
      ask('/c/getClipboardData', { userData: 2 });
      // Reading the clipboard is asynchronous, so the result is there only after the host has
      // settled.
      await fake.settle();
      const { code, clipboardData, userData } = last('/c/getClipboardDataResult');
      return [code, clipboardData, userData];
    };
    expect(await paste()).toEqual([0, '', 2]);
    expect([copy('text'), fake.clipboard]).toEqual([1, 'text']);
    // Changed behind the SDK's back: a read must bring what the device holds now, not what the
    // game copied last.
    fake.clipboard = 'from elsewhere';
    expect(await paste()).toEqual([1, 'from elsewhere', 2]);
    say(false);
    expect([copy('other'), fake.clipboard]).toEqual([0, 'from elsewhere']);
    say(true);
    // With no clipboard in the browser the copy reports 0, yet the next read finds the text, so it
    // was kept elsewhere. The array runs from left to right, so the copy comes before the read.
    fake.clipboard = null;
    expect([copy('kept here'), await paste()]).toEqual([0, [1, 'kept here', 2]]);
  });

  it('keep a redeem code and a recorder', async () => {
    const { ask } = await startDemo();
    // This answer carries the name of the command itself, without Result at its end.
    expect(ask('/c/useCdkey', { cdkStr: 'x' }, '/c/useCdkey')).toMatchObject({
      code: 1,
      data: [{ goodsid: 2, count: 100 }],
    });
    // The last action is a name that every object inherits; it has to give 0 like any unknown
    // action.
    const codes = ['start', 'pause', 'resume', 'stop', 'toString'].map(
      (action) => ask('/c/recorderGameVideo', { action }).code,
    );
    expect(codes).toEqual([1, 2, 3, 4, 0]);
    expect(ask('/c/getShortcutState', { userData: 'x' })).toEqual({ state: 1, bHasPrompt: true });
  });

  it('offer other games: one of the first five, some in list order, and a reward a game', async () => {
    const { ask, manager } = await startDemo();
    manager.channelInfo.jumpInfo = Array.from({ length: 10 }, (_, i) => ({
      index: String(i),
      url: `${i}.png`,
      rewards: [[1, 10]],
      bReceived: false,
      appName: '',
    }));
    const indexes = (data: unknown): string[] =>
      ask('/c/openJump', data).jumpInfo.map(({ index }: { index: string }) => index);
    expect(indexes({})).toHaveLength(10);
    // The choice is random, so it is repeated to make a wrong pick likely to show.
    for (let i = 0; i < 20; i++) {
      expect(Number(indexes({ type: 'single' })[0])).toBeLessThan(5);
      const three = indexes({ count: 3 });
      // The set proves that no game comes twice. Sorting as texts is enough for list order,
      // because the indexes have one digit.
      expect([new Set(three).size, three]).toEqual([3, three.toSorted()]);
    }
    const jump = () => ask('/c/jumpOtherGame', { gameIndex: '3', type: 'reward' }, '/c/jumpOtherGameRewardResult');
    // Two separate jumps to the same game: the first brings the reward, the second says that it
    // was already received.
    expect([jump().rewards, jump().msg]).toEqual([[[1, 10]], '已领取']);
    expect(ask('/c/jumpOtherGame', { gameIndex: '99' })).toMatchObject({ code: 0 });
  });

  it('rank players by score, over restarts', async () => {
    const { ask, fake } = await startDemo();
    const report = (uid: string, score: unknown) =>
      ask('/c/reportUserInfoInRank', { rankId: 'r', userInfo: { uid, score } });
    report('a', 10);
    report('b', 20);
    expect(ask('/c/getUserInfoByIdInRank', { rankId: 'r', uid: 'a' }).userInfo.rank).toBe('2');
    expect(report('a', 30).userInfo.rank).toBe('1');
    // The number 0 is refused as a score while the text '0' is accepted. The uid __proto__ must be
    // stored like any other, and it counts in the total below.
    expect([report('c', 0).code, report('c', '0').code, report('__proto__', 5).code]).toEqual([0, 1, 1]);
    // Player a goes from 30 to 30 - 15 = 15, which puts b with 20 first. The uid gone has no entry
    // and must not gain one.
    ask('/c/modifyScoreByArray', { info: { rankid: 'r', uids: ['a', 'gone'], scores: ['-15', 1] } });
    const again = await startDemo(fake);
    const { userInfoList } = again.ask('/c/getUserInfoListByRankId', { rankId: 'r', rangeIds: [1, 2, 9] });
    expect(userInfoList).toMatchObject({ 1: { uid: 'b', score: 20 }, 2: { uid: 'a', score: '15' } });
    // The four are a, b, c and __proto__; a list that does not exist counts 0.
    expect(again.ask('/c/getUserNumInRank', { rankIds: ['r', 'none'] }).info).toEqual({ r: '4', none: '0' });
  });

  it('rank players also where there is no room to keep the lists', async () => {
    const { ask } = await startDemo(hostWithLittleRoom());
    // The long name takes the stored text over the limit of 1000, so saving throws, but the report
    // still has to succeed.
    const userInfo = { uid: 'a', score: 1, name: 'x'.repeat(2000) };
    expect(ask('/c/reportUserInfoInRank', { rankId: 'r', userInfo })).toMatchObject({ code: 1 });
  });
});

describe('what a channel would draw over the game', () => {
  async function startDrawn() {
    const started = await startDemo();
    // The panel is awaited first, so that what the tests ask for is drawn by the time they read
    // the texts.
    await started.manager.moduleCheckerManager.getOrCreatePanel();
    return { ...started, texts: () => started.stage.texts(started.stage.canvas) };
  }

  it('has its place until it is closed', async () => {
    const { ask, texts, stage } = await startDrawn();
    ask('/c/openGridAd', { type: 'single', style: { x: 0.5, y: 0.5 } });
    // A second grid of the same type takes the place of the first, which is why one text is left,
    // at the new position.
    ask('/c/openGridAd', { type: 'single', style: { x: 0.25, y: 0.5 } });
    expect([texts(), stage.centreOf(stage.findText('Gsingle')!)]).toEqual([['Gsingle'], { x: 184, y: 452 }]);
    ask('/c/closeGridAd', { type: 'list' });
    ask('/c/closeGridAd', { type: 'single' });
    // without a place there is nothing to draw
    ask('/c/openRecommendation', { typeId: 1 });
    // The top left corner gives a centre of y 996, because y grows upwards on this stage.
    ask('/c/openRecommendation', { typeId: 2, style: { left: 0, top: 0 } });
    expect([texts(), stage.centreOf(stage.findText('R2')!)]).toEqual([['R2'], { x: 28, y: 996 }]);
    ask('/c/closeRecommendation');
    ask('/c/openUserInfoAccreditButton', {});
    expect(texts()).toEqual(['AccreditButton']);
    ask('/c/closeUserInfoAccreditButton');
    expect(texts()).toEqual([]);
  });

  it('covers the same places however often it is asked', async () => {
    const { request, texts } = await startDrawn();
    request('/c/showChannelMask', { channel: 'kuaishou' });
    request('/c/showChannelMask', { channel: 'kuaishou' });
    // An inherited name is no channel, so it adds no mask to the two already there.
    request('/c/showChannelMask', { channel: 'constructor' });
    expect(texts()).toEqual(['kuaishou0', 'kuaishou1']);
    // Without a channel the masks of all channels are drawn, still without doubling the two from
    // before.
    request('/c/showChannelMask');
    expect(texts()).toHaveLength(9);
    request('/c/closeChannelMask');
    expect(texts()).toEqual([]);
  });

  it('is an advert of our own drawing where the SDK asks for one', async () => {
    const { ask, texts, fake } = await startDrawn();
    // Video 3 succeeds without a drawing, while advert 1 is drawn. The tester is asked in neither
    // case.
    expect(ask('/c/openAdv', { advId: 3, tag: 'sdkApply' })).toMatchObject({ code: 1 });
    expect(texts()).toEqual([]);
    ask('/c/openAdv', { advId: '1', tag: 'sdkApply' });
    expect([texts(), fake.questions]).toEqual([['休闲游戏，轻松愉快，还不快来玩？', '安装'], []]);
  });

  it('names the policies that its settings hold', async () => {
    const { request, texts, stage, config } = await startDrawn();
    request('/c/openAdvancedSetting');
    expect(texts()).toEqual(expect.arrayContaining(['《隐私政策》', '《儿童隐私保护指引》']));
    stage.tapText('返回');
    // Gives the closing panel time to go before the texts are read again.
    stage.run(0.5);
    expect(texts()).toEqual([]);
    // whatever a server sends: there is a way back
    for (const [sent, named] of [
      ['', []],
      [{ name: 'a' }, []],
      [
        [null, 7, { name: '隐私' }, { name: null, url: 3 }],
        ['《隐私》', '《》'],
      ],
    ] as const) {
      // Changes the setting in the running SDK, so each round has to open the page anew. Entries
      // that are no objects are dropped, and a null name leaves empty title marks.
      config.updateValueByCop({ t_sdk_privacyPolicy_dataArray: sent });
      request('/c/openAdvancedSetting');
      expect(texts().filter((text) => text.startsWith('《'))).toEqual(named);
      stage.tapText('返回');
      stage.run(0.5);
      expect(texts()).toEqual([]);
    }
  });
});

describe('the cloud copy', () => {
  it('comes back after a short while, before the channel information', async () => {
    const { fake, request, last } = await startSdk();
    request('/c/setUserCloudStorage', { data: 'save', userData: 'u', immediately: '1' });
    expect(last('/c/setUserCloudStorageResult')).toEqual({ code: 1, msg: '设置成功', userData: 'u' });
    // The same fake host brings its storage along, so the saved copy outlives the restart.
    const again = await startSdk(fake);
    again.request('/c/getUserCloudStorage', { userData: '' });
    // Nothing has arrived after 150 ms; the result comes within the next 1900, although
    // /c/setVersion is never requested here.
    await fake.advance(150);
    expect(again.results).toEqual([]);
    await fake.advance(1900);
    expect(again.last('/c/getUserCloudStorageResult')).toEqual({
      code: 1,
      msg: '获取成功',
      userData: '',
      data: 'save',
    });
  });

  it('is refused, not lost in silence, when there is no room', async () => {
    const { request, last } = await startSdk(hostWithLittleRoom());
    request('/c/setUserCloudStorage', { data: 'x'.repeat(2000), userData: 'u' });
    expect(last('/c/setUserCloudStorageResult')).toMatchObject({ code: 0, userData: 'u' });
  });
});

describe('the check of the clock', () => {
  // The limit itself still counts as unchanged: 300000 behind passes, 300001 ahead does not.
  // `away` is subtracted from the clock, so a server that is ahead has a negative one.
  it.each([
    ['the limit away', (now: number) => String(now - 300000), false, 300000],
    ['further away', (now: number) => String(now + 300001), true, -300001],
  ])('with a server %s', async (_name, reply, bChange, away) => {
    const fake = new FakeSdkHost();
    fake.server = ({ url }) => (url.endsWith('/getservertime') ? reply(fake.clock.time) : null);
    const { request, last } = await startSdk(fake, SERVERS);
    request('/c/checkTimeChange');
    await fake.settle();
    const serverTime = fake.clock.time - away;
    expect(last('/c/checkTimeChangeResult')).toEqual({ bChange, serverTime, timeDeferenceLimit: 300000 });
  });

  it('without a server says nothing of the clock', async () => {
    // Started without `SERVERS`, the game still gets an answer, with 0 in place of the missing
    // server time.
    const { fake, request, last } = await startSdk();
    request('/c/checkTimeChange');
    await fake.advance(50);
    expect(last('/c/checkTimeChangeResult')).toMatchObject({ bChange: false, serverTime: 0 });
  });
});

it('tells of commands that only real channels have', async () => {
  const { ask, fake, results } = await startDemo();
  ask('/c/exitGame');
  // The player sees an alert, and the game gets no result at all.
  expect([fake.alerts, results]).toEqual([['h5 zbsdkv6 暂不支持ExitGame'], []]);
});
