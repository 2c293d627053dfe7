/*
 * Opens the two dialogs about finding and following the game on a test stage and reads them by
 * their visible text. The follow test replaces the platform call with one that reports success at
 * once, then tries to collect the reward again in two ways. The other test runs once for each
 * channel and compares the advice shown.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { Const } from '../../../Const';
import { mgrChannel } from '../../../manager/host/mgrChannel';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrPlayer } from '../../../manager/mgrPlayer';
import { startTestGame } from '../../../test/startTestGame';
import { vFindMeDialog } from './vFindMeDialog';
import { vFollowDialog } from './vFollowDialog';

let stage: TestStage;

beforeAll(() => loadTemplates('dialog/vFindMeDialog', 'dialog/vFollowDialog'));
beforeEach(() => {
  const item = { name: '', defaultAmount: 0, maxAmount: 0 };
  // The test tables need only these two items; both start at 0, so the gold counted later comes
  // from the reward.
  startTestGame({ item_template_db: { 2: { ...item, id: 2 }, 11: { ...item, id: 11 } } });
  mgrPlayer.loadRecord();
  stage = openTestScreen();
  for (const view of [vFindMeDialog, vFollowDialog]) registerView(view.name, view);
});

it('thanks a follower once', () => {
  const follow = vi.spyOn(mgrSdk, 'followOfficialAccount').mockImplementation(() => {
    // Success is sent from within the call, so the reward is given during the tap.
    MsgHandler.sendMsg('FOLLOW_OFFICIAL_ACCOUNT_SUC', {});
  });
  const before = mgrBag.getItemAmount(Const.ITEM_ID_GOLD);
  mgrDirector.openDialog('vFollowDialog');
  stage.run(0.5);
  stage.tapText('关注领取');
  stage.run(0.5);
  // The button now carries its new caption; tapping it must not call the platform again.
  stage.tapText('已领取');
  // A success message that comes twice must not pay twice: the gain stays 100.
  MsgHandler.sendMsg('FOLLOW_OFFICIAL_ACCOUNT_SUC', {});
  expect([follow.mock.calls.length, mgrBag.getItemAmount(Const.ITEM_ID_GOLD) - before]).toEqual([1, 100]);
});

it.each([
  ['douyin', '搜索“河畔小日子”，点开小游戏'],
  ['toutiao', '在小游戏里点开'],
  ['weixin', '添加到“我的小程序”'],
])('tells the way to the game on %s', (channel, text) => {
  mgrChannel.setChannelName(channel);
  mgrDirector.openDialog('vFindMeDialog');
  stage.run(0.5);
  expect(stage.findText(text)).not.toBeNull();
  // Only the weixin advice contains this word, so a hit elsewhere would mean that the wrong advice
  // is shown as well.
  expect(stage.texts().filter((shown) => shown.includes('小程序'))).toHaveLength(channel === 'weixin' ? 1 : 0);
  // The name is held by mgrChannel and not by the dialog, so it would outlast this case.
  mgrChannel.setChannelName('');
});
