/*
 * Drives the advert side of the SDK from outside: commands go in over the event bus, and the
 * answers, records and calls on fake adverts are compared. The `channel` helper builds a fresh SDK
 * for each case, so counters and cooldowns start empty. The fakes never report success or failure
 * of a show by themselves; a test calls the life cycle methods or the stored callbacks in the
 * network's place. Time comes from the fake host's clock and moves only when a test moves it.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeSdkHost } from '../../test/FakeSdkHost';

type Data = Record<string, any>;

/** The SDK with a channel that brings adverts of its own and leaves the game's commands to the manager. */
async function channel(settings: Data = {}, showList?: Data) {
  // Managers are singletons held by their modules, so the registry is emptied and they are
  // imported again below. For the same reason tests import further SDK modules only after calling
  // this helper; an earlier import would give them another instance.
  vi.resetModules();
  const fake = new FakeSdkHost();
  const { installZBHost } = await import('../../ZBHost');
  installZBHost(fake.parts());
  const { cConfig } = await import('../../assets/cConfig');
  // The given settings come last and win over the default before them. They are in place before
  // the manager is created.
  Object.assign(cConfig, { i_sdk_megadata_mode: 1 }, settings);
  const { ZBSdkManager } = await import('../ZBSdkManager');
  const { ZBSdkModuleLoader } = await import('../ZBSdkModuleLoader');
  const { ZBModuleBase } = await import('../ZBModuleBase');
  const { ZBEventDispatcher } = await import('../../events/ZBEventDispatcher');
  const { ZBAdvObjectBase, ZBAdvBase } = await import('./ZBAdvObjectBase');
  const { ZBConfig } = await import('../ZBConfig');
  const { ZBAdvExpManager } = await import('./ZBAdvExpManager');

  class FakeAdvert extends ZBAdvObjectBase {
    shows: Data[] = [];
    initStates: boolean[] = [];
    getMainClassName = () => 'FakeMain';
    receiveInitState(state: boolean) {
      this.initStates.push(state);
    }
    loadAdv() {
      this.preLoadState = 1;
    }
    /**
     * Only records the request. The stored object is the one to hand back to advSkip or the life
     * cycle methods, so that the manager can match the report to its request.
     */
    showAdv(data: Data) {
      this.shows.push(data);
    }
    closeAdv(data: Data) {
      this.isOpened = false;
      manager.advManager.onAdvObjectLifeCycleClose(this.advKey, data);
    }
  }
  class FakeMain extends ZBAdvBase {
    onInitModule() {
      this.initState = true;
    }
  }
  class FakeChannel extends ZBModuleBase {
    override getSubAdModuleClassName = () => ['Video', 'Banner'];
    override getAdMainClassName = () => 'FakeMain';
    /**
     * The third argument becomes the key by which tests find the advert: module `Video` with
     * argument `a` gives `Video_a`.
     */
    override createSubAdObj = (name: string, arg: string) =>
      new FakeAdvert(arg, name === 'Video' ? 'video' : 'banner', `${name}_${arg}`);
    override createMainAdObj = () => new FakeMain('FakeMain');
  }
  const manager = ZBSdkManager.getInstance();
  ZBSdkModuleLoader.initAllModules([new FakeChannel('FakeChannel')]);
  const answers: [string, Data][] = [];
  vi.spyOn(manager, 'response').mockImplementation((cmd: string, data: any) => {
    // Cuts the leading `/c/` off the command, so `/c/openAdvResult` is kept as `openAdvResult`.
    // The spy also replaces the real sending.
    answers.push([cmd.slice(3), data]);
  });
  manager.advManager.init();
  manager.statisManager.init();
  const bus = ZBEventDispatcher.getInstance();
  const configure = (cop: Data) => {
    ZBConfig.updateValueByCop(cop);
    // New values alone are not enough: this event tells the managers to read them again, so both
    // steps belong together.
    bus.dispatch('/sdk/onCopChanged', {});
  };
  if (showList) configure({ o_sdk_adv_show_list: JSON.stringify(showList) });
  const adv = manager.advManager;
  const open = (advId: string, more: Data = {}) =>
    bus.dispatch('/c/openAdv', { advId, userData: 'u', tag: 't', ...more });
  // Empties the list while reading it, so each call gives only the answers since the last one. A
  // test that needs the full data has to look at `answers` first.
  const messages = () => answers.splice(0).map(([cmd, { code, msg }]) => `${cmd} ${code} ${msg}`);
  const advert = (key: string) => adv.getAdvObjectByAdvKey(key) as InstanceType<typeof FakeAdvert>;
  const records = () =>
    manager.statisManager.cacheItems.filter(({ typeid }) => typeid === '61-3').map(({ updata }) => updata[5]);
  return { fake, adv, bus, configure, open, answers, messages, advert, records, manager, ZBAdvExpManager };
}

const template = (moduleName: string, args: unknown[], more: Data = {}) => ({
  moduleName,
  args,
  rewardType: 'show',
  rcd: 0,
  ...more,
});
/**
 * Every template gets the weight 100, so `scheme(['1', '2'])` carries `tidWeights` of `[100,
 * 100]`. Fields in `more` replace the defaults.
 */
const scheme = (tids: unknown[], more: Data = {}) => ({ tids, tidWeights: tids.map(() => 100), weight: 100, ...more });
const slot = (schemes: unknown[], more: Data = {}) => ({ schemes, rcd: 0, ...more });

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});

describe('rules', () => {
  // The rows pin down a grammar that differs from JavaScript. Operators of `||` and `&&` group
  // from the left: `1||0&&0` is (1||0)&&0, hence false. Subtraction and division do too: 10-2-3 is
  // 5, and 8/4/2 is 1. A negative number may open the expression, but after an operator it needs
  // brackets, so `5>-3` is false and `5 > (-3)` is true. An unknown word equals nothing, not even
  // itself. Empty text and a lone `0` pass, while `0+0` does not.
  it.each([
    ['', true],
    ['()', true],
    ['0', true],
    ['0+0', false],
    ['dtid1.sc', false],
    ['10-2-3==5', true],
    ['8/4/2==1', true],
    ['2-3*4==-10', false],
    ['2-3*4==(-10)', true],
    ['3>2>1', false],
    ['1||0&&0', false],
    ['1==1&&2>3', false],
    ['abc==abc', false],
    ['abc!=abc', true],
    ['-5<0', true],
    ['5>-3', false],
    ['5 > (-3)', true],
    ['dtid1.sc<3', true],
  ])('%s is %s', async (expression, expected) => {
    const { ZBAdvExpManager } = await channel();
    // Makes the key known with a count of 0, which is why `dtid1.sc<3` holds and the bare key does
    // not.
    ZBAdvExpManager.updateExpKeys(['dtid1.sc']);
    expect(ZBAdvExpManager.calcExp(expression)).toBe(expected);
  });

  it('count by period, and are stored at every tenth count and each pause', async () => {
    const { ZBAdvExpManager, fake, bus } = await channel();
    // `other` is left out on purpose: updates of a key that was not registered are ignored, and
    // its count stays 0.
    ZBAdvExpManager.updateExpKeys(['da.sc', 'wa.sc', 'ma.sc']);
    fake.clock.time = new Date(2026, 10, 1, 22).getTime(); // a Sunday
    const rules = ZBAdvExpManager.getInstance();
    const counts = () => ['da.sc', 'wa.sc', 'ma.sc', 'other'].map((key) => rules.getStoreValue(key));
    for (const key of ['da.sc', 'wa.sc', 'ma.sc', 'other']) ZBAdvExpManager.updateExpValue(key);
    expect(counts()).toEqual([1, 1, 1, 0]);
    // From 22:00 on Sunday to 01:00 on Monday: the day and the week are new and their counts read
    // 0, while the month is the same and keeps its 1.
    fake.clock.time += 3 * 3600 * 1000;
    expect(counts()).toEqual([0, 0, 1, 0]);
    const { ZBStorageManager } = await import('../ZBStorageManager');
    const stored = () => ZBStorageManager.getInstance().getStorage('ZBAdvExpManager_record_1');
    // Three counts so far, short of the ten that trigger a write.
    expect(stored()).toBeUndefined();
    bus.dispatch('/sdk/onGamePause', {});
    expect(stored()).toContain('"exp_value":1');
    // Three counts before and seven now make ten, so the last one writes without a pause, with
    // `ma.sc` at 1 + 7 = 8. The update of `other` does not count towards the ten; otherwise the
    // write would have come one step earlier, with 7.
    for (let i = 0; i < 7; i++) ZBAdvExpManager.updateExpValue('ma.sc');
    expect(JSON.parse(stored() ?? '')['ma.sc'].exp_value).toBe(8);
  });
});

describe('what the player reads', () => {
  const NONE = '暂时无法播放广告，请稍后再试';
  // Columns are channel, switch, error and expected text. With the switch on, the wording depends
  // on the channel's own codes. On qq `errCode` chooses the sentence, yet `code` is the number
  // shown, so 7 stands behind the text for 1004. On oppoqg a `suCode` of 11003 matters only
  // together with code 1004.
  it.each<[string, number, Data | null, string]>([
    ['any', 0, { code: 1004, msg: 'x' }, `${NONE} 1004`],
    ['any', 0, null, 'given'],
    ['any', 1, { code: 5, msg: 'x' }, '广告播放失败了，重新试试看吧！ 5'],
    ['weixin', 1, { code: 1004, msg: '' }, '暂时没有适合您观看的广告，请稍等一会儿再试吧！ 1004'],
    ['qq', 1, { code: 7, errCode: 1004, msg: '' }, '暂时没有适合您观看的广告，请稍等一会儿再试吧！ 7'],
    ['vivo', 1, { code: -3, msg: '' }, '暂时无法播放广告，请稍等一会儿再试吧！ -3'],
    ['oppoqg', 1, { code: 1004, suCode: 11003, msg: '' }, '暂时无法播放广告，请稍等一会儿再试吧！ 1004'],
    ['oppoqg', 1, { code: 9, suCode: 11003, msg: '' }, '广告播放失败了，重新试试看吧！ 9'],
  ])('on %s with the switch at %i', async (channelName, bOn, error, expected) => {
    const { manager } = await channel({ i_sdk_trim_adv_err_switch: bOn });
    const { ZBAdvTrimErrorManager } = await import('./ZBAdvTrimErrorManager');
    manager.channelInfo.channelName = channelName;
    // Without an error object there is nothing to translate, and the given message must come back
    // unchanged.
    expect(ZBAdvTrimErrorManager.trimErrMessage(error ? '' : 'given', error as any)).toBe(expected);
  });

  it('follows a rule only when it can be read', async () => {
    await channel();
    const { ZBErrorRuleItem } = await import('./ZBErrorRuleItem');
    const fits = (rule: string, key: unknown, data?: Data) => new ZBErrorRuleItem(rule).complianceTheRules(key, data);
    // In order: `||` mixed with `&&` needs brackets to match; a pattern is tested against the
    // number as text; a broken pattern gives false instead of throwing. A missing field differs
    // from 3, and the text '4' compares as a number. Anything beyond a plain comparison fails, and
    // an empty rule fits nothing, not even an empty key.
    expect([
      fits('a||b&&c', 'a'),
      fits('(a||b)&&(b||c)', 'b'),
      fits('/^10/', 1004),
      fits('/(/', '('),
      fits('this.code!=3', 'k', {}),
      fits('this.code>=3', 'k', { code: '4' }),
      fits('this.constructor!=3;alert(1)', 'k', {}),
      fits('', ''),
    ]).toEqual([false, true, true, false, true, true, false, false]);
  });
});

describe('a show list', () => {
  it('shares units and places, and a damaged one leaves the former in force', async () => {
    const list = {
      templates: {
        1: template('Video', ['a', 'a', 7], { rcd: 9 }),
        2: template('Video', ['a'], { rcd: 5 }),
        3: template('None', ['x']),
      },
      advSlots: {
        1: slot([scheme(['1', '2', '3'])], { subAids: ['5'] }),
        5: slot([scheme(['2'])]),
        6: slot([{ tids: [] }, 4]),
      },
    };
    const { adv, configure, advert } = await channel({}, list);
    const video = advert('Video_a');
    // The repeated `a` yields one unit and the number 7 becomes part of a key. Template 2 names
    // `a` as well and gets the same object, not a second advert.
    expect(adv.getAdvObjsByTid('1')).toEqual([video, advert('Video_7')]);
    expect([adv.getAdvObjsByTid('2'), adv.getRcdByAdvKey('Video_a'), adv.getAdvObjsByTid('3')]).toEqual([
      [video],
      5,
      undefined,
    ]);
    // Slot 1 names slot 5 as its partner, and the link is entered on the other side too.
    expect(adv.getAdvSlotByAdvId('5')?.subAids).toEqual(['1']);
    // Unusable schemes are dropped one by one; the slot itself stays, with an empty list.
    expect(adv.getAdvSlotByAdvId('6')?.schemes).toEqual([]);
    expect([adv.getRewardTypeByTemplateId('9'), adv.getAdvObjPreloadStateByAdvKey('9')]).toEqual(['show', 3]);

    // Text that can't be parsed, templates given as an array and a value that is no text are each
    // refused as a whole. The units must remain the same objects, not equal new ones.
    for (const text of ['{', '{"templates":[],"advSlots":{}}', 7]) configure({ o_sdk_adv_show_list: text });
    expect(advert('Video_a')).toBe(video);
    // This list is readable as a whole, so it does take effect: only its damaged entries are
    // dropped or emptied, and `Video_a` lives on because a template still uses it.
    const broken = { ...list, advSlots: { 1: slot([scheme(['1'])], { subAids: 4 }), 2: { schemes: 'x' }, 3: null } };
    configure({ o_sdk_adv_show_list: JSON.stringify(broken) });
    expect([advert('Video_a') === video, adv.getAdvSlotByAdvId('1')?.subAids, adv.getAdvSlotByAdvId('2')]).toEqual([
      true,
      [],
      undefined,
    ]);
    configure({
      o_sdk_adv_show_list: JSON.stringify({
        templates: { 4: template('Banner', ['b']) },
        advSlots: { 1: slot([scheme(['4'])]) },
      }),
    });
    // A unit that no template names any more is disposed of. The new one learns the init state
    // exactly once, although the main module was ready long before.
    expect([video.isDispose, advert('Banner_b').initStates]).toEqual([true, [true]]);
  });

  it('draws by weight up to 100, and the last certain scheme first', async () => {
    const templates = { 1: template('Video', ['a']), 2: template('Video', ['b']), 3: template('Video', ['c']) };
    // Weights of 60 fill 0 to 60 and 60 to 120, but a draw ends at 100. The first two schemes
    // share the range, and the third is never reached.
    const even = ['1', '2', '3'].map((tid) => scheme([tid], { weight: 60 }));
    // Three schemes have weight 100. The last of them names template 9, which does not exist, so
    // the choice falls on the one before it, with template 2.
    const certain = [scheme(['1']), scheme(['2']), scheme(['9']), scheme(['3'], { weight: 0 })];
    const { adv } = await channel({}, { templates, advSlots: { 1: slot(even), 2: slot(certain) } });
    const { zbHost } = await import('../../ZBHost');
    const drawn = new Set<unknown>();
    let random = 0;
    // Walks through the range from 0 to 1 in steps of a hundredth, so the result does not hang on
    // chance.
    vi.spyOn(zbHost, 'random').mockImplementation(() => (random = (random + 0.01) % 1));
    for (let i = 0; i < 100; i++) drawn.add(adv.getAdvSlotByAdvId('1')?.getShowScheme()?.tids[0]);
    expect([...drawn].sort()).toEqual(['1', '2']);
    expect(adv.getAdvSlotByAdvId('2')?.getShowScheme()?.tids).toEqual(['2']);
  });
});

describe('a request', () => {
  const LIST = {
    templates: {
      1: template('Video', ['a'], { exp: 'dtid1.sc<2' }),
      2: template('Video', ['b'], { rewardType: 'click' }),
    },
    advSlots: { 4: slot([scheme(['1', '2'])], { rcd: 10000 }), 5: slot([scheme(['2'])]) },
  };

  it('goes from template to template, shows, rewards and closes once', async () => {
    const { open, messages, advert, adv, bus, fake, records, answers } = await channel({}, LIST);
    open('4');
    const first = advert('Video_a');
    expect(first.shows).toHaveLength(1);
    // The network had nothing to show. The request moves on to template 2, and the game hears
    // nothing of the failure.
    first.advSkip(first.shows[0], { code: 12, msg: 'empty' });
    const second = advert('Video_b');
    const [data] = second.shows;
    expect(data).toMatchObject({ type: 'video', rewardType: 'click', userData: 'u' });
    open('4');
    expect(messages()).toEqual(['openAdvResult 0 广告位4已有广告请求中或正在展示']);
    // The fake's `showAdv` opens nothing, so the test sets the flag and then reports the show and
    // the click itself.
    second.isOpened = true;
    adv.onAdvObjectLifeCycleShow('Video_b', 'ok', data);
    adv.onAdvObjectLifeCycleClick('Video_b', 'ok', data);
    expect(answers[0][1]).toMatchObject({ code: 1, advId: '4', type: 'video', rewardType: 'click' });
    // The reward follows the click because template 2 has the reward type `click`; with `show` it
    // would not depend on one.
    expect(messages()).toEqual(['openAdvResult 1 ok', 'clickAdvResult 1 ok', 'rewardAdvResult 1 ok']);
    // Slot 5 is free, but its only template uses `Video_b`, which is still on display for slot 4.
    open('5');
    expect(messages()).toEqual(['openAdvResult 0 广告位[5]无有效模板展示']);
    bus.dispatch('/c/closeAllAdvByType', { type: 'video' });
    expect(messages()).toEqual(['closeAdvResult 1 success', 'closeAllAdvByTypeResult 1 关闭成功']);
    open('4');
    expect(messages()).toEqual(['openAdvResult 0 广告位[4]in cd']);
    // Exactly the slot's 10000 ms: the cooldown is over once its full length has passed.
    fake.clock.time += 10000;
    open('4');
    expect(first.shows).toHaveLength(2);
    // The order is part of the check: the request for the second template is recorded before the
    // failure of the first. Refused commands leave no `branchAdvRequest`, so three stand for the
    // three shows.
    expect(records().filter((result) => result !== 'totalAdvRequest')).toEqual([
      'branchAdvRequest',
      'branchAdvRequest',
      'failed',
      'playCompletion',
      'success',
      'clicked',
      'playStart',
      'branchAdvRequest',
    ]);
  });

  it('ends with the last advert’s own error, and a rule takes a template out of play', async () => {
    const { open, messages, advert, adv } = await channel({}, LIST);
    // Two counts bring `dtid1.sc` to 2, and the rule `dtid1.sc<2` no longer holds.
    for (let shown = 0; shown < 2; shown++) adv.addAdvCountLog('Video_a', 'sc');
    open('5');
    const only = advert('Video_b');
    only.advSkip(only.shows[0], { code: 12, msg: 'empty' });
    expect(messages()).toEqual(['openAdvResult 0 暂时无法播放广告，请稍后再试 12']);
    // Slot 4 now passes over template 1 and goes straight to `Video_b`, whose second show this is
    // after the one for slot 5.
    open('4');
    expect([advert('Video_a').shows.length, only.shows.length]).toEqual([0, 2]);
  });

  it('keeps to launch times and daily limits under either name of a type', async () => {
    const settings = {
      i_sdk_adv_all_launch_cd: 5000,
      i_sdk_adv_type_video_daily_limit: 1,
      i_sdk_adv_type_embedded_cd: 7,
    };
    const { open, messages, advert, adv, fake, bus } = await channel(settings, LIST);
    open('5');
    fake.clock.time += 5000;
    open('5');
    expect(messages()).toEqual(['openAdvResult 0 in all adv launch cd']);
    const [data] = advert('Video_b').shows;
    adv.onAdvObjectLifeCycleShow('Video_b', 'ok', data);
    adv.onAdvObjectLifeCycleClose('Video_b', data);
    // Throws away the answers to the show and the close, so that the next check sees only the
    // refusal.
    messages();
    open('5');
    expect(messages()).toEqual(['openAdvResult 0 广告位[5]无有效模板展示']);
    // The setting is written for `embedded` and must be found under `embed` as well. A type
    // without a setting has a cooldown of 0.
    expect([adv.getAdvTypeCd('embed'), adv.getAdvTypeCd('embedded'), adv.getAdvTypeCd('paste')]).toEqual([7, 7, 0]);
    const lines = bus.dispatchWithReturn('/sdk/collectionModuleCheckerConfig', {});
    expect(lines.map(({ text }: Data) => text)).toContain('video: 日限制1次 今日已触发1次');
  });

  it('comes after the clock was put back, too', async () => {
    const { open, advert, fake } = await channel({ i_sdk_adv_type_video_cd: 60000 }, LIST);
    // One day back. Time elapsed since an earlier reading is then negative and must not pass for a
    // cooldown of 60000 ms that is still running.
    fake.clock.time -= 86400000;
    open('4');
    expect(advert('Video_a').shows).toHaveLength(1);
  });

  it('is refused where nothing is', async () => {
    const { bus, messages, open } = await channel();
    open('1');
    // Every command gets an answer with code 0, even with no show list at all, so a game that
    // waits for one is not left hanging.
    for (const command of ['closeAdv', 'closeNativeAdv', 'clickNativeAdv', 'closeAllAdvByType'])
      bus.dispatch(`/c/${command}`, { advId: '1' });
    expect(messages()).toEqual([
      'openAdvResult 0 广告位1对应的advSlot不存在',
      'closeAdvResult 0 advSlot未找到!',
      'closeNativeAdvResult 0 no advSlot',
      'clickNativeAdvResult 0 no advSlot',
      'closeAllAdvByTypeResult 0 no ad show',
    ]);
  });
});

describe('units of a network', () => {
  async function banner(settings: Data = {}) {
    const world = await channel(settings);
    const { ZBAdvBannerManager } = await import('./ZBAdvBannerManager');
    const calls: string[] = [];
    // Keeps the callbacks of the latest load and show. A test calls them to answer for the
    // network, or saves one before it is replaced to answer late.
    const unit: Data = {};
    class Unit {
      init = (arg: string) => void calls.push(`init ${arg}`);
      load = (cycle: Data) => {
        calls.push('load');
        unit.load = cycle;
      };
      show = (style: Data, cycle: Data) => {
        calls.push(`show ${Object.values(style).join()}`);
        unit.show = cycle;
      };
      close = () => void calls.push('close');
      destroy = () => void calls.push('destroy');
    }
    const handle = () => {
      // The argument is the same each time, so several handles stand over one unit; `init x`
      // appears once for two handles.
      const made = ZBAdvBannerManager.createBannerAd(Unit, { arg: 'x' });
      made.showCycle = {
        onShow: () => void calls.push('shown'),
        onShowFail: ({ msg }) => void calls.push(`failed ${msg}`),
        onRefresh: () => void calls.push('refreshed'),
        onClose: (byUser) => void calls.push(`closed ${byUser}`),
        onClick: () => void calls.push('clicked'),
      };
      return made;
    };
    return { ...world, calls, unit, handle, take: () => calls.splice(0) };
  }

  it('are shared, replaced after their time, and closed when nobody wants them', async () => {
    const { handle, unit, take, fake } = await banner();
    const first = handle();
    first.show({ tag: '102' });
    // The unit is taken as soon as the first show begins, even while it is still loading.
    handle().show({});
    expect(take()).toEqual(['init x', 'load', 'failed 正在播放中']);
    unit.load.onLoad();
    const shown = unit.show.onShow;
    shown();
    expect(take()).toEqual(['show 0.5,0,0.6,1', 'shown']);
    fake.clock.advance(29_000);
    expect(take()).toEqual([]);
    // 31 seconds in all. The replacement is loaded first, and its show is reported as `refreshed`,
    // so the owner does not count a second `shown`.
    fake.clock.advance(2000);
    expect(take()).toEqual(['load']);
    unit.load.onLoad();
    unit.show.onShow();
    expect(take()).toEqual(['show 0.5,0,0.6,1', 'refreshed']);
    first.close();
    expect(take()).toEqual(['close', 'closed false']);
    // A show callback that arrives after the close must not leave a banner on screen: the unit is
    // closed again and the owner hears nothing.
    shown();
    expect(take()).toEqual(['close']);
    first.destroy();
    // A destroyed handle ignores `show` without even reporting a failure. The next handle has to
    // create a new unit, hence the new `init x`.
    first.show({});
    expect(take()).toEqual(['close', 'destroy']);
    handle();
    expect(take()).toEqual(['init x']);
  });

  it('that never answer are given up, and a late answer is nobody’s', async () => {
    const { handle, unit, take, fake } = await banner({ i_sdk_banner_autoRefresh_mode: 0 });
    const ad = handle();
    ad.show({});
    const late = unit.load.onLoad;
    fake.clock.advance(20_000);
    expect(take()).toEqual(['init x', 'load', 'failed 加载超时']);
    // The load was given up at 20 seconds, so this answer may neither show the unit nor mark the
    // handle as showing.
    late();
    expect([take(), ad.isShowing]).toEqual([[], false]);
  });

  it('of native kind are drawn by the game from data that stays, or by the SDK anew', async () => {
    const { fake, answers, manager } = await channel();
    const { ZBAdvNativeManager } = await import('./ZBAdvNativeManager');
    const { ZBAdvNativeAdType } = await import('./ZBAdvNativeAd');
    const panels: string[] = [];
    let panel: any;
    vi.spyOn(manager.moduleCheckerManager, 'showNationBanner').mockImplementation((request: any, style: any) => {
      panel = request;
      panels.push(`${request.nationData.title} ${Object.values(style).join()}`);
    });
    vi.spyOn(manager.moduleCheckerManager, 'closeNationBanner').mockImplementation(() => void panels.push('closed'));
    let loads = 0;
    let seen = 0;
    class Unit {
      init = () => {};
      load = (cycle: Data) => cycle.onLoad({ title: `advert ${++loads}` });
      show = () => void seen++;
      click = () => {};
    }
    const create = (arg: string, showType: number) =>
      ZBAdvNativeManager.createNativeAd(Unit, { arg, type: ZBAdvNativeAdType.banner, showType });
    const game = create('g', 0);
    game.show({ advId: '2', tag: '1' });
    expect(answers.at(-1)).toEqual([
      'openNativeAdvResult',
      expect.objectContaining({ code: 1, nativeType: 'banner', nativeData: { title: 'advert 1' } }),
    ]);
    // With show type 0 the game holds the data it was given, so nothing may be loaded behind its
    // back, however long the advert stays.
    fake.clock.advance(100_000);
    expect([loads, seen, ZBAdvNativeManager.isShowing('g')]).toEqual([1, 1, true]);
    game.destroy();

    const failed: string[] = [];
    const sdkDrawn = create('s', 1);
    sdkDrawn.showCycle.onShowFail = ({ msg }) => void failed.push(msg);
    sdkDrawn.show({ tag: '101' });
    expect(failed).toEqual(['sdk自动刷新不包含此tag']);
    sdkDrawn.show({ tag: '102' });
    // Reports that the panel has appeared, in place of the real one that the spy replaced.
    panel.onShow();
    fake.clock.advance(31_000);
    // `advert 1` went to the game, and the refused tag loaded nothing, so the SDK's first panel
    // shows `advert 2`. After 31 seconds it is closed before `advert 3` is drawn.
    expect(panels).toEqual(['closed', 'closed', 'advert 2 0.5,0,0.6,1', 'closed', 'advert 3 0.5,0,0.6,1']);
  });
});
