/*
 * Drives the loading scene on a test stage, with the host silenced and its answers sent by hand as
 * messages. Before each case the data files are put into the assets and preloading is made to
 * finish at once, so time passes only through stage.run. The cases follow the start from the first
 * question to the host up to the change of scene, which is recorded by a spy and not carried out.
 * They count signals in _bFinishCount and look at open dialogs to tell how far the scene has come.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cfg } from '../../../cfg';
import { assets } from '../../../engine';
import type { TestStage } from '../../../engine/test/TestStage';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../zbframework/test/openTestScreen';
import { installUpdaterHost } from '../../../zbframework/updater/updaterHost';
import { Tools } from '../../../zbframework/utils/Tools';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { Const } from '../../Const';
import { connectFramework } from '../../connectFramework';
import { mgrNative } from '../../manager/host/mgrNative';
import { mgrSdk } from '../../manager/host/mgrSdk';
import { mgrBag } from '../../manager/mgrBag';
import { mgrGameTimer } from '../../manager/mgrGameTimer';
import { mgrRecord } from '../../manager/mgrRecord';
import { registerComponents } from '../../registerComponents';
import type { vLoadingScene } from './vLoadingScene';

/**
 * Id 8 stands in both tables and id 7 only among the stones. The first case expects 7 to turn up
 * as an item named 河石 while 8 keeps its item name 旧物. The default amount 60 of item 2 is what the
 * bag is expected to hold later.
 */
const TABLES = {
  stone_db: { 7: { id: 7, name: '河石', icon: 'a' }, 8: { id: 8, name: '怪石', icon: 'b' } },
  item_template_db: { 2: { id: 2, name: '金币', defaultAmount: 60 }, 8: { id: 8, name: '旧物' } },
};
const PACKED = Tools.compress(JSON.stringify(TABLES));

let stage: TestStage;
let warp: ReturnType<typeof vi.spyOn>;
/** the host's answers, each given when the test wants it */
const host = { allowed: false };

beforeAll(() => loadTemplates('scene/vLoadingScene', 'scene/vHubScene', 'scene/vGameScene'));

// The shared host object and the spies are set again for each case, so an answer allowed in one
// doesn't leak into the next.
beforeEach(() => {
  stage = openTestScreen();
  registerComponents();
  connectFramework();
  host.allowed = false;
  vi.spyOn(mgrNative, 'init').mockImplementation(() => {});
  vi.spyOn(mgrNative, 'isAllowStartGame').mockImplementation(() => host.allowed);
  // Muted requests leave the scene waiting until a case calls answerInfo or answerCloud, which
  // makes the order of answers a matter of the case alone.
  for (const request of ['requestBaseChannelInfo', 'requestGetCloudStorage', 'onLoadingComplete'] as const) {
    vi.spyOn(mgrSdk, request).mockImplementation(() => {});
  }
  warp = vi.spyOn(mgrDirector, 'warpSceneWithEffect').mockImplementation(() => {});
  // Calling done within the same call means that open() already runs through askHost, so its
  // callbacks are waiting when open returns.
  vi.spyOn(mgrDirector, 'preloadRess').mockImplementation((_list, done) => done());
  assets.put('cfg/navigationMeshData', 'json', null);
  assets.put('cfg/buildingAndNpcData', 'json', { mapWidth: 2000, mapHeight: 2000 });
  assets.put('cfg/cfg', 'text', PACKED);
});
afterEach(() => {
  mgrDirector.removeCurScene();
  // This host is installed by a plain call and not by a spy, so restoreAllMocks would leave the
  // native one of the last case in place.
  installUpdaterHost({ isNativeApp: () => false });
  vi.restoreAllMocks();
});

function open(): vLoadingScene {
  mgrDirector.enterScene('vLoadingScene');
  return mgrDirector.getSceneRoot().children[0] as vLoadingScene;
}

const answerInfo = () => MsgHandler.sendMsg('MSG_SDK_BASE_CHANNEL_INFO_CHANGED', {});
const answerCloud = (answer: object) => MsgHandler.sendMsg('MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT', answer);
/**
 * The smallest record that the cases need: a single manager with its day and time, written as JSON
 * like the storage in a cloud answer.
 */
const recordAt = (day: number) => JSON.stringify({ mgrGameTimer: { curRecord: { day, time: 30000 } } });

it('waits for the host, takes the newer record, and enters the hub once, with the last of three signals', () => {
  const scene = open();
  // answers that nobody has asked for yet
  answerCloud({ bSuccess: true, storage: recordAt(90) });
  // Only this answer makes the scene ask for the cloud record. The copy of day 90 came before that
  // and found no waiting callback, so the copy of day 4 is the one that counts.
  answerInfo();
  answerCloud({ bSuccess: true, storage: recordAt(4) });
  // Three seconds outlast the bar of 1.5, which gives the first signal. The managers still wait,
  // since the host has not allowed the start.
  stage.run(3);
  expect([scene._bFinishCount, scene.labelProgress.text]).toEqual([1, '100%']);
  host.allowed = true;
  stage.run(0.1);
  // The 0.1 seconds cover the next poll for permission; then managers and assets finish and give
  // the second signal. Day 4 in the record is read as day index 5.
  expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(2), scene._bFinishCount]).toEqual([5, 60, 2]);
  const names = [7, 8].map((id) => cfg.get_item_template_db(id)?.name);
  expect([names, cfg.get_item_template_db(7)?.useTypes]).toEqual([['河石', '旧物'], [1]]);
  expect(warp).not.toHaveBeenCalled();
  // The first message is signal three and starts the game. The second raises the count to four,
  // which no longer matches, so one change of scene is recorded.
  for (let i = 0; i < 2; i++) MsgHandler.sendMsg('MSG_SDK_CHANNEL_INFO_RESULT', {});
  expect(warp.mock.calls).toEqual([['vHubScene', { bFromLoadingScene: true }]]);
});

it('says what is still on its way when the bar is full', () => {
  const scene = open();
  const bytes = vi.spyOn(assets, 'progress').mockReturnValue({ received: 1.5 * 1024 * 1024, total: 3 * 1024 * 1024 });
  // After one second the bar of 1.5 is not full and shows a percentage; after two it is full and
  // the download text takes over.
  stage.run(1);
  expect(scene.labelProgress.text).toMatch(/^\d+%$/);
  stage.run(1);
  expect(scene.labelProgress.text).toBe('正在下载数据 1.5 / 3.0 MB');
  // With an unknown total of 0 the text names only what has been received. The 0.2 seconds give
  // the label's loop of 0.1 time to write it.
  bytes.mockReturnValue({ received: 1024 * 1024, total: 0 });
  stage.run(0.2);
  expect(scene.labelProgress.text).toBe('正在下载数据 1.0 MB');
});

it('tells of a failed cloud and of a damaged copy, and goes on with what is there', () => {
  const told = vi.spyOn(mgrSdk, 'statisCommonEvent').mockImplementation(() => {});
  const load = vi.fn();
  // A failed request is told with '1', the text 'null' with '2', and an empty storage with
  // nothing, as it just means that there is no copy. All three still reach loadGame.
  for (const answer of [
    { bSuccess: false, storage: '' },
    { bSuccess: true, storage: 'null' },
    { bSuccess: true, storage: '' },
  ]) {
    assets.put('cfg/cfg', 'text', PACKED);
    const scene = open();
    // Replacing the method after open() works, because the scene looks loadGame up at the moment
    // when the last of its waits ends.
    scene.loadGame = load;
    host.allowed = true;
    answerInfo();
    answerCloud(answer);
    stage.run(0.1);
  }
  expect(load).toHaveBeenCalledTimes(3);
  expect(told.mock.calls).toEqual([
    [99998, '1'],
    [99998, '2'],
  ]);
  expect(mgrRecord.getData('mgrGameTimer')).toBeUndefined();
});

it('offers another try when the data have not arrived whole', () => {
  assets.put('cfg/cfg', 'text', 'damaged');
  const scene = open();
  scene.initAllManager = vi.fn();
  host.allowed = true;
  answerInfo();
  answerCloud({ bSuccess: false });
  stage.run(0.5);
  // Half a second is too short for the bar, and the failed data keep the managers from starting,
  // so no signal has been counted.
  expect([Object.keys(DialogBase.CUR_VIEWS), scene._bFinishCount]).toEqual([['vPromptDialog'], 0]);
  assets.put('cfg/cfg', 'text', Tools.compress(JSON.stringify(TABLES)));
  // The prompt's button runs loadData again with the same continuation. If the button were not
  // found, the last expectation would fail.
  const again = stage.root.findDeep('CC_button2');
  if (again) stage.tapNode(again);
  stage.run(0.5);
  expect(scene.initAllManager).toHaveBeenCalledOnce();
});

it('does not start before the player has read what is open', () => {
  const scene = open();
  const prompt = mgrTip.alertPrompt('提示', '本地存档已损坏', '确定');
  // Three signals at once complete the count while the prompt is open. When the bar ends during
  // the five seconds it adds a fourth, which starts nothing; what starts the game is the poll for
  // closed dialogs.
  for (let i = 0; i < 3; i++) scene.tryBegin();
  stage.run(5);
  expect(warp).not.toHaveBeenCalled();
  prompt.closeDialog(true);
  stage.run(0.1);
  expect(warp).toHaveBeenCalledTimes(1);
});

it('keeps the record when a manager fails on it, and says so', () => {
  const scene = open();
  scene.initAllManager = () => {
    throw new Error('broken');
  };
  host.allowed = true;
  answerInfo();
  answerCloud({ bSuccess: true, storage: recordAt(4) });
  stage.run(3);
  // The one signal is the bar's. The failure ends loadGame before the assets of the next scenes
  // are asked for, so their signal is missing.
  expect([Object.keys(DialogBase.CUR_VIEWS), scene._bFinishCount]).toEqual([['vPromptDialog'], 1]);
  expect(mgrRecord.getData('mgrGameTimer').curRecord.day).toBe(4);
});

it('knows the version of an installed app, which asks for a tap before it starts', () => {
  installUpdaterHost({ isNativeApp: () => true, readPatchInfo: () => ({ VERSION: '003' }) });
  const scene = open();
  expect(Const.GAME_VERSION).toBe('003');
  // For an installed app the third signal only raises the mask; the change of scene has to wait
  // for the tap on it.
  for (let i = 0; i < 3; i++) scene.tryBegin();
  expect([scene.nodeMask.active, warp.mock.calls.length]).toEqual([true, 0]);
  stage.tapNode(scene.nodeMask);
  expect([scene.nodeMask.active, warp.mock.calls.length]).toEqual([false, 1]);
});
