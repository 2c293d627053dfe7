/*
 * Exercises mgrSdk from the start through results, payments and the back key to reports and the
 * player's name. One bridge is started for the whole file: `hear` names the messages to record,
 * `take` returns and empties what was recorded, and `tick` lets waiting host results through. The
 * managers are static and keep their state from test to test, so each test that changes the host
 * or replaces a method for its own purpose has to mind those that follow.
 */
import { beforeAll, describe, expect, it, vi } from 'vitest';
import { cfg } from '../../../cfg';
import { installZBHost } from '../../../zbsdk/ZBHost';
import { connectFramework } from '../../connectFramework';
import { startBridge } from '../../test/startBridge';
import { mgrRecord } from '../mgrRecord';
import { mgrChannel } from './mgrChannel';
import { mgrCop } from './mgrCop';
import { mgrNative } from './mgrNative';
import { mgrSdk } from './mgrSdk';
import { SdkStatistics } from './SdkStatistics';

let bridge: ReturnType<typeof startBridge>;

/** a result as the host sends it */
function receive(cmd: string, data?: unknown): void {
  // This only puts the result into mgrNative's queue; the tick below delivers it to the listeners.
  mgrNative.onNativeCallback({ cmd, data });
  bridge.tick();
}

beforeAll(() => {
  // Filled before the bridge starts, because mgrCop takes its defaults from these tables.
  cfg.setAllDbs({ cop_db: {}, cop_process_db: {}, ad_event_db: {} } as any);
  bridge = startBridge();
});

describe('the start', () => {
  it('waits a second for the permission, then gets the channel, the cloud copy and the features in turn', () => {
    const { stage, tick, take } = bridge;
    bridge.hear(
      'MSG_SDK_BASE_CHANNEL_INFO_CHANGED',
      'MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT',
      'MSG_SDK_CHANNEL_INFO_RESULT',
    );
    expect(mgrNative.isAllowStartGame()).toBe(false);
    stage.host.advance(1000);
    expect(mgrNative.isAllowStartGame()).toBe(true);

    // before the channel is known there is no cloud, and that answer comes at once
    mgrSdk.requestGetCloudStorage();
    expect(take()).toEqual([['MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT', { bSuccess: false, storage: '' }]]);

    mgrSdk.requestBaseChannelInfo();
    // The answer already waits in the queue, but nobody hears of it before the next tick.
    expect(take()).toEqual([]);
    tick();
    // Recorded messages are pairs of name and value, so `[0][1]` is the value of the first.
    expect(take()[0][1].baseChannelInfo).toMatchObject({ channelName: 'zbsdkdemo', isSupportUserCloudStorage: true });
    expect(mgrChannel.isChannelZbsdkdemo()).toBe(true);
    // its copy stays in this browser: players are promised none
    expect([mgrSdk.isSupportCloudStorage(), mgrChannel.isUploadOffered()]).toEqual([true, false]);

    mgrSdk.requestSetCloudStorage('{"day":1}', '1', { bManual: true });
    mgrSdk.requestGetCloudStorage();
    stage.host.advance(2100);
    // The copy comes back as the very text that was stored.
    expect(take()).toEqual([['MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT', { bSuccess: true, storage: '{"day":1}' }]]);

    // Checked before loading completes, to show that the features come only with the later answer.
    expect(mgrChannel._isPayEnabled).toBe(false);
    const values: unknown[] = [];
    // The spy lets the real method run, so the values still take effect while the calls are
    // counted.
    const send = vi.spyOn(mgrCop, 'onReceiveSdkCop');
    mgrSdk.onLoadingComplete();
    stage.host.advance(3100);
    values.push(
      mgrChannel._isPayEnabled,
      mgrChannel._isSupportClipboardData,
      mgrSdk.getCopNumberValueByKey('b_open_sign'),
    );
    expect(values).toEqual([true, true, 1]);
    expect(send).toHaveBeenCalledOnce();
    expect(take().map(([name]) => name)).toEqual(['MSG_SDK_CHANNEL_INFO_RESULT']);
  });
});

describe('results', () => {
  it('come in order, in one tick, and one failing listener holds nobody up', () => {
    bridge.hear('MSG_SDK_CLICK_ADV_RESULT');
    // The error is caught per result in mgrNative.onTimer, so the results behind it still get
    // their turn.
    mgrSdk.registerCmdCallback('/c/broken', () => {
      throw new Error('broken');
    });
    // Adds a result while the queue is being emptied. It lands behind the four that already wait,
    // yet is handled in the same tick.
    mgrSdk.registerCmdCallback('/c/again', () => mgrNative.onNativeCallback({ cmd: '/c/clickAdvResult', data: 3 }));
    for (const cmd of ['/c/broken', '/c/again', '/c/clickAdvResult', '/c/nobody']) {
      mgrNative.onNativeCallback({ cmd, data: { cmd } });
    }
    bridge.tick();
    // The first click result carries its own data, and the one added on the way follows with 3.
    // The command without a listener leaves no trace.
    expect(bridge.take().map(([, value]) => value)).toEqual([{ cmd: '/c/clickAdvResult' }, 3]);
  });

  it('arrive from native hosts as Base64 or as they are', () => {
    const text = JSON.stringify({ cmd: '/c/clickAdvResult', data: { msg: '点击' } });
    const { JAVACALLBACK, OCCALLBACK } = globalThis as any;
    // The Chinese text shows that the bytes are read back as UTF-8.
    JAVACALLBACK(Buffer.from(text).toString('base64'));
    // Plain JSON can't be decoded as Base64, so it is parsed as it came.
    OCCALLBACK(text);
    OCCALLBACK('neither');
    // A text that is neither is wrapped in a record. This has to be looked at before the tick,
    // which empties the queue.
    expect(mgrNative.nativeCallbackPending?.at(-1)).toEqual({ text: 'neither' });
    // Neither of the next two calls may disturb the tick or add a click message.
    JAVACALLBACK('null');
    JAVACALLBACK();
    bridge.tick();
    expect(bridge.take().map(([, value]) => value)).toEqual([{ msg: '点击' }, { msg: '点击' }]);
  });

  it('that say nothing of the channel change nothing', () => {
    bridge.hear('MSG_SDK_BASE_CHANNEL_INFO_CHANGED');
    const before = mgrSdk.baseChannelInfo;
    receive('/c/getBaseChannelInfoResult');
    expect([mgrSdk.baseChannelInfo, bridge.take()]).toEqual([before, []]);
  });

  // A row holds the command, its data, the expected message and its value. Codes may come as text:
  // `'3'` counts as a success for recording, where a missing action is reported as resume. A code
  // that is redeemed without goods yields an empty list, and `goodsid` and `count` turn into
  // `itemId` and `amount`.
  it.each([
    ['/c/loginOutResult', { code: 2 }, 'MSG_SDK_USER_LOGIN_OUT_RESULT', { bSuccessful: false }],
    [
      '/c/recorderGameVideoResult',
      { code: 0, action: 'stop', msg: 'm' },
      'SDK_RECORD_GAME_VIDEO_RESULT',
      { bSuccessful: false, action: 'stop', msg: 'm' },
    ],
    [
      '/c/recorderGameVideoResult',
      { code: '3', msg: 'm' },
      'SDK_RECORD_GAME_VIDEO_RESULT',
      { bSuccessful: true, action: 'resume', msg: 'm' },
    ],
    ['/c/checkTimeChangeResult', { serverTime: 0, bChange: true }, 'SDK_CHECK_TIME_CHANGE_RESULT', undefined],
    ['/c/useCdkey', { code: 1, message: 'ok' }, 'MSG_SDK_USE_CDK_SUCCESSFUL', { items: [] }],
    [
      '/c/useCdkey',
      { code: '1', data: [{ goodsid: 2, count: 5 }] },
      'MSG_SDK_USE_CDK_SUCCESSFUL',
      { items: [{ itemId: 2, amount: 5 }] },
    ],
    ['/c/getUserNumInRankResult', { code: 0 }, 'SDK_GET_RANK_USER_NUM', undefined],
    ['/c/openGridAdResult', { code: 0, type: 't' }, 'MSG_OPEN_GRID_AD_FAIL', { userData: undefined, type: 't' }],
  ])('%s %o becomes %s', (cmd, data, message, value) => {
    // Set so that the row with the failed logout can show the player remains logged in.
    mgrSdk.setUserIsLogin(true);
    bridge.hear(message);
    // Empties what the login or earlier rows may have left behind.
    bridge.take();
    receive(cmd, data);
    expect(bridge.take().at(-1)).toEqual([message, value]);
    expect(mgrSdk.bUserIsLogin).toBe(true);
  });

  it('take late remote values over', () => {
    // `copInfo` is itself JSON text inside the result, and its `"0.5"` is read as the number 0.5.
    receive('/c/copInfoResult', { copInfo: '{"click_speed":"0.5"}' });
    expect(mgrSdk.getCopNumberValueByKey('click_speed')).toBe(0.5);
  });
});

describe('a payment', () => {
  it('is one at a time and ends with its answer', () => {
    bridge.hear('MSG_SDK_PAY_RESULT');
    // Removes tips from earlier tests, since the list is compared as a whole below.
    bridge.tips.take();
    mgrSdk.openPay(1, 'u');
    // The first payment is still unanswered, so this one gets only a tip and the waiting notice
    // stays.
    mgrSdk.openPay(1, 'u');
    expect([bridge.tips.waiting, bridge.tips.take()]).toEqual(['支付中...', ['有商品正在支付中，请稍后再购买']]);
    bridge.tick();
    // Two calls lead to a single result, as the refused one never reached the host.
    expect(bridge.take()).toEqual([
      ['MSG_SDK_PAY_RESULT', { bSuccessful: true, code: 1, msg: '模拟成功', payId: 1, userData: 'u' }],
    ]);
    expect(bridge.tips.waiting).toBeNull();
  });

  it('fails at once where no host takes it', () => {
    // Takes the page's SDK away, which leaves nobody to ask. The failure therefore comes without a
    // tick.
    installZBHost({ isInPage: () => false });
    mgrSdk.openPay(2);
    // Put back before the checks, because the tests below share this host.
    installZBHost({ isInPage: () => true });
    expect(bridge.tips.waiting).toBeNull();
    expect(bridge.take()).toMatchObject([['MSG_SDK_PAY_RESULT', { bSuccessful: false, payId: 2 }]]);
  });
});

it('asks before the back key of a phone ends the game', () => {
  // An empty record stands for a request that the host has taken.
  const send = vi.spyOn(mgrNative, 'callNative').mockReturnValue({});
  const press = () => bridge.stage.key('keyup', 'escape', { ctrl: false, alt: false, shift: false });
  // Inside a page the key brings up no prompt.
  press();
  expect(bridge.tips.prompt).toBeNull();
  installZBHost({ isInPage: () => false });
  press();
  bridge.tips.prompt?.press(1);
  installZBHost({ isInPage: () => true });
  // Exactly one call also proves that the key press inside the page sent nothing.
  expect(send).toHaveBeenCalledExactlyOnceWith('sendMsgToSdk', { cmd: '/c/exitGame', data: undefined });
  send.mockRestore();
});

describe('reports', () => {
  it('are lists of texts in a fixed order', () => {
    const posted: unknown[] = [];
    // Collects the fields in place of posting them, so the test sends no report out.
    const post = vi.spyOn(SdkStatistics, 'postMegadata').mockImplementation((fields) => void posted.push(fields));
    bridge.hear('MSG_STATIS_ITEM');
    // Arguments that are left out still fill their places in the list, as `0` or an empty text.
    mgrSdk.statisCommonEvent(99998, '1');
    // `ad_event_db` is empty, so the name can't be looked up and is reported as `0`.
    mgrSdk.statisVideoPointEvent('nobody', 2);
    // Leaves no report, as the remote switch isn't on yet; the same call after it does.
    mgrSdk.statisOnAddItemAmount(2, -30, 'r');
    mgrCop.onReceiveSdkCop('{"b_open_statics_item":"1"}');
    mgrSdk.statisOnAddItemAmount(2, -30, 'r');
    mgrSdk.statisOnItemBought(5, -2, '');
    post.mockRestore();
    // Amounts are reported without their sign: -30 becomes `30` and -2 becomes `2`.
    expect(posted).toEqual([
      ['commonEvent', '99998', '1', '0', '0', '', '', ''],
      ['videoPointEvent', '0', '2', '0'],
      ['coinChange', '2', '0', '30', 'r', '0'],
      ['itemBuy', '5', '2', '0', '0'],
    ]);
    // The item change is also sent inside the game, with the same list; the purchase after it is
    // not.
    expect(bridge.take()).toEqual([['MSG_STATIS_ITEM', posted[2]]]);
  });
});

it('gives a nameless player a name that stays', () => {
  connectFramework();
  const name = mgrSdk.getPlayerName();
  expect(name).toMatch(/^玩家\d{7}$/);
  // The second call gives the same name, which by then is in the record and so isn't drawn anew.
  expect([mgrSdk.getPlayerName(), mgrRecord.getData('player_name')]).toEqual([name, name]);
});
