/*
 * Runs the advert manager against a simulated host and checks which outcome messages, tips,
 * rewards and cool-downs follow. A small table of ad events is loaded once, and the amounts of
 * items and tickets are replaced by plain variables. A test triggers an event, lets the bridge
 * tick so that the host's answer arrives, and reads what was heard. The manager keeps its state in
 * static fields, so daily counts, cool-downs and item amounts carry over from test to test. Tests
 * that change a shared switch therefore set it back.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { cfg } from '../../../cfg';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { ZBEventDispatcher } from '../../../zbsdk/events/ZBEventDispatcher';
import { ZBConsts } from '../../../zbsdk/ZBConsts';
import { installZBHost } from '../../../zbsdk/ZBHost';
import { Const } from '../../Const';
import { startBridge } from '../../test/startBridge';
import { mgrBag } from '../mgrBag';
import { mgrPlayer } from '../mgrPlayer';
import { mgrRecord } from '../mgrRecord';
import { mgrAd } from './mgrAd';
import { mgrCop } from './mgrCop';
import { mgrSdk } from './mgrSdk';

/**
 * Defaults that each row below starts from: a video without cool-down, daily limit or removing
 * item, whose chance of 100 lets it pass every draw.
 */
const EVENT = {
  ...{ advId: '4', adTag: '', param: {}, cd: 0, cdFromCopKey: '', cdGroup: '', bRecordCdWhenTrigger: false },
  ...{ ratio: 100, ratioFromCopKey: '', remainCountCopKey: '', remainCountItemId: 0, wipeItemId: 0, successCode: 1 },
};
/**
 * A row names just the fields that matter to its test. The two grouped events share the group `g`,
 * so one finishing must hold back the other. The three rewards of `paying` cover a range, a lone
 * minimum and a lone maximum.
 */
const EVENTS: Record<string, object> = {
  video: { rewards: [] },
  limited: { remainCountCopKey: 'plays' },
  grouped1: { cd: 60, cdGroup: 'g' },
  grouped2: { cd: 60, cdGroup: 'g' },
  never: { ratio: 0 },
  wiped: { wipeItemId: 77 },
  int_view: { advId: '1', cd: 60 },
  banner_view: { advId: '2' },
  paying: {
    param: {
      rewards: [
        [2, 100, 200, 0, 0],
        [2, 50, 0],
        [2, 0, 70, 1],
      ],
      optionId: 'table',
    },
  },
};

let bridge: ReturnType<typeof startBridge>;
const amounts: Record<number, number> = {};
let tickets = 0;
/**
 * Taking the messages also empties the list, so a second call in the same test sees just what came
 * after the first.
 */
const messages = () => bridge.take().map(([name, value]) => [name.replace('MSG_AD_EVENT_', ''), value.adEventId]);

beforeAll(() => {
  const rows = Object.entries(EVENTS).map(([id, row]) => [id, { ...EVENT, id, ...row }]);
  // The row is spread last, so its fields win over the defaults. The `cop` tables stay empty, and
  // the daily limit comes from the remote value set further down.
  cfg.setAllDbs({ ad_event_db: Object.fromEntries(rows), cop_db: {}, cop_process_db: {} } as any);
  bridge = startBridge();
  mgrAd.onLoad();
  mgrSdk.onLoadingComplete();
  bridge.stage.host.advance(3100);
  mgrCop.onReceiveSdkCop('{"plays":"2"}');
  bridge.hear('MSG_AD_EVENT_SUCCESSD', 'MSG_AD_EVENT_FAILED');
  vi.spyOn(mgrPlayer, 'getItemAmount').mockImplementation((id) => amounts[id] ?? 0);
  // Adds up in `amounts`, which is not cleared between tests. The reward test can compare totals
  // because no earlier test pays item 2.
  vi.spyOn(mgrPlayer, 'addItemAmount').mockImplementation((id, delta) => {
    amounts[id] = (amounts[id] ?? 0) + delta;
  });
  vi.spyOn(mgrBag, 'getItemAmount').mockImplementation((id) => (id === Const.ITEM_ID_FREE_AD_TICKET ? tickets : 0));
  vi.spyOn(mgrBag, 'addItemAmount').mockImplementation((_id, delta) => {
    tickets += delta;
  });
});

beforeEach(() => {
  // Drops messages and tips left by the previous test, since several tests compare the whole list.
  bridge.take();
  bridge.tips.take();
  tickets = 0;
});

describe('a rewarded video', () => {
  it('stops the clock until its result, and is announced', () => {
    // Before the tick the request is under way: the clock stands, the loading tip shows and no
    // outcome has been announced. The tick delivers the answer.
    mgrAd.triggerAdEvent('video', { optionId: 5 });
    expect([mgrAd.bInVideo, bridge.tips.loading, messages()]).toEqual([true, true, []]);
    bridge.tick();
    expect([mgrAd.bInVideo, bridge.tips.loading]).toEqual([false, false]);
    const [[, { userData }]] = bridge.take();
    expect(userData).toMatchObject({ optionId: 5, adEventId: 'video' });
  });

  it('pays the rewards of its request once, however often the result comes', () => {
    const showGroup = vi.spyOn(mgrTip, 'addGotItemTipGroup').mockImplementation(() => {});
    const open = vi.spyOn(mgrSdk, 'openAdv');
    mgrAd.triggerAdEvent('paying', { optionId: 'caller' });
    bridge.tick();
    const userData = open.mock.calls[0][1] ?? '';
    // The table's `param` says `table` and the caller says `caller`. The caller's data is spread
    // later, so it wins.
    expect(JSON.parse(userData).optionId).toBe('caller');
    const paid = amounts[2];
    // The sum is 100 to 200 for the range, plus 50, plus 70: at least 220 and below 320.
    expect(paid).toBeGreaterThanOrEqual(100 + 50 + 70);
    expect(paid).toBeLessThan(200 + 50 + 70);
    // Three rewards are paid but two are shown, because the third sets `bNoTip`.
    expect(showGroup.mock.calls[0][0]).toHaveLength(2);
    // The same answer again, with the same serial number inside `userData`, must change neither
    // the amount nor the number of messages.
    mgrAd.onMsgSdkOpenAdvResult({ code: 1, userData });
    expect([amounts[2], messages()]).toEqual([paid, [['SUCCESSD', 'paying']]]);
  });

  it.each([
    [0, ['广告播放失败!'], [['FAILED', 'video']]],
    [2, [], []],
  ])('that ends with code %s lets the clock go on', (code, tips, heard) => {
    // The replaced call claims that the request was sent but never answers, so the test can
    // deliver a code of its own.
    const open = vi.spyOn(mgrSdk, 'openAdv').mockReturnValue(true);
    mgrAd.triggerAdEvent('video');
    // The last call is read because the spy may still hold calls of an earlier test.
    const userData = open.mock.calls.at(-1)?.[1];
    open.mockRestore();
    expect(mgrAd.bInVideo).toBe(true);
    // Code 0 gives a tip and a failure message. Code 2 is neither failure nor success, yet it
    // still ends the video and must release the clock.
    mgrAd.onMsgSdkOpenAdvResult({ code, msg: 'why', userData });
    expect([mgrAd.bInVideo, bridge.tips.take(), messages()]).toEqual([false, tips, heard]);
  });

  it('that no host takes fails at once', () => {
    installZBHost({ isInPage: () => false });
    mgrAd.triggerAdEvent('video');
    installZBHost({ isInPage: () => true });
    expect([mgrAd.bInVideo, messages()]).toEqual([false, [['FAILED', 'video']]]);
  });

  it('that breaks on its way to the channel fails at once', () => {
    // The listener is there for one event only, so later tests reach the channel again.
    ZBEventDispatcher.getInstance().once(ZBConsts.CMD_OPEN_ADV, 3, (event) => {
      event.stopImmediatePropagation();
      throw new Error('broken');
    });
    mgrAd.triggerAdEvent('video');
    expect([mgrAd.bInVideo, messages()]).toEqual([false, [['FAILED', 'video']]]);
  });

  it('can be replaced by a ticket, one for one tap or two', () => {
    tickets = 2;
    mgrAd.triggerAdEvent('video', { optionId: 5 });
    expect(bridge.tips.prompt).toMatchObject({ text: '是否使用广告券，剩余2张', buttons: ['用券', '看广告'] });
    // Three presses on one prompt: the first uses a ticket, and the second and third must do
    // nothing. Tickets go from 2 to 1 and no video starts.
    bridge.tips.prompt?.press(0);
    bridge.tips.prompt?.press(0);
    bridge.tips.prompt?.press(1);
    expect([tickets, mgrAd.bInVideo, bridge.tips.take()]).toEqual([1, false, ['成功使用一张免广告券,还剩1张']]);
    // The list is compared in full: one success, and no serial number in `userData`, because no
    // request went to the host.
    expect(bridge.take()).toEqual([
      ['MSG_AD_EVENT_SUCCESSD', { adEventId: 'video', userData: { optionId: 5, adEventId: 'video' } }],
    ]);
  });
});

describe('an ad event may run', () => {
  it('as often a day as the remote value says', () => {
    const play = () => {
      mgrAd.triggerAdEvent('limited');
      bridge.tick();
    };
    // The limit is 2. One play leaves 1, a second leaves 0, and the third is refused, so two
    // successes are heard.
    play();
    expect([mgrAd.getAdEventRemainCount('limited'), mgrAd.preCheckCanTriggerAdEvent('limited')]).toEqual([1, true]);
    play();
    expect(mgrAd.preCheckCanTriggerAdEvent('limited')).toBe(false);
    play();
    expect(messages()).toHaveLength(2);
    // Loading again on the same day keeps the count. A day later (86400000 ms) the next load
    // starts it anew at 2.
    mgrAd.onLoad();
    expect(mgrAd.getAdEventRemainCount('limited')).toBe(0);
    bridge.stage.host.time += 86400000;
    mgrAd.onLoad();
    expect(mgrAd.getAdEventRemainCount('limited')).toBe(2);
  });

  it('when its group has cooled down, also with a clock set back', () => {
    const { host } = bridge.stage;
    mgrAd.markFinished('grouped1');
    // `preCheckAdNoCd` leaves the cool-down out, so it still says yes while 60 seconds remain.
    expect([mgrAd.getAdEventRemainCd('grouped2'), mgrAd.preCheckAdNoCd('grouped2')]).toEqual([60, true]);
    mgrAd.triggerAdEvent('grouped2', undefined, true);
    expect(bridge.tips.take()).toEqual(['冷却中,请稍后再试']);
    // With the clock a day back, the last finish lies in the future. A plain difference would give
    // 60 + 86400 = 86460 seconds of waiting; 0 is expected.
    host.time -= 86400000;
    expect(mgrAd.getAdEventRemainCd('grouped2')).toBe(0);
    // The clock returns and goes 61 seconds past the finish, one more than the cool-down of 60.
    host.time += 86400000 + 61000;
    expect(mgrAd.preCheckCanTriggerAdEvent('grouped2')).toBe(true);
  });

  it('by chance, without the item that removes it, and while the host has videos', () => {
    // Fifty draws show that a chance of 0 never passes and one of 100 does not fail, which a
    // single draw could not show.
    const may = (id: string) => Array.from({ length: 50 }, () => mgrAd.preCheckCanTriggerAdEvent(id));
    expect([new Set(may('never')), new Set(may('video')), may('unknown')[0]]).toEqual([
      new Set([false]),
      new Set([true]),
      false,
    ]);
    amounts[77] = 1;
    expect(mgrAd.preCheckAdNoCd('wiped')).toBe(false);
    // With no videos left, the video is refused while the interstitial still passes. The count is
    // put back to 1 for the tests that follow.
    mgrAd.onMsgSdkAdvValidCount({ video: 0 });
    expect([mgrAd.preCheckAdNoCd('video'), mgrAd.preCheckAdNoCd('int_view')]).toEqual([false, true]);
    mgrAd.onMsgSdkAdvValidCount({ video: 1 });
  });
});

it('an interstitial cools down in silence', () => {
  mgrAd.triggerAdEvent('int_view');
  bridge.tick();
  // Forced, so that the cool-down itself stops the event and not the check before it. An
  // interstitial shows no cool-down tip, and its success sends no message.
  mgrAd.triggerAdEvent('int_view', undefined, true);
  expect([mgrAd.getAdEventRemainCd('int_view') > 0, bridge.tips.take(), messages()]).toEqual([true, [], []]);
});

it('no banner comes while the figure fishes', () => {
  mgrAd._bBannerTemp = true;
  mgrAd.triggerAdEvent('banner_view', undefined, true);
  // The remaining second is no real time but a fixed value above 0, enough to stop even a forced
  // banner.
  expect([mgrAd.getAdEventRemainCd('banner_view'), bridge.tips.take()]).toEqual([1, []]);
  mgrAd._bBannerTemp = false;
});

it('keeps cool-downs in the saved record', () => {
  mgrAd.markFinished('video');
  // The host's clock counts milliseconds, the record seconds.
  expect(mgrRecord.getData('ad').lastFinishedTimes.video).toBe(bridge.stage.host.time / 1000);
});
