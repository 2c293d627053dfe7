/*
 * Hands the framework a set of callbacks through which it reaches the game's tables, records,
 * reports, guide, bag and banners without importing them. Calls run from the framework through
 * these ports into the managers, and the answers come back the same way.
 */
import type { TableName } from '../../content/schema';
import { cfg } from '../cfg';
import { mgrTip } from '../zbframework/manager/mgrTip';
import { installPorts } from '../zbframework/ports';
import { installUpdaterHost } from '../zbframework/updater/updaterHost';
import { Const } from './Const';
import { loadTools } from './loadTools';
import { connectManagers } from './manager/connectManagers';
import { mgrBannerInt } from './manager/host/mgrBannerInt';
import { mgrChannel } from './manager/host/mgrChannel';
import { mgrCop } from './manager/host/mgrCop';
import { mgrSdk } from './manager/host/mgrSdk';
import { mgrBag } from './manager/mgrBag';
import { mgrDebug } from './manager/mgrDebug';
import { mgrGame } from './manager/mgrGame';
import { mgrGuide } from './manager/mgrGuide';
import { mgrRecord } from './manager/mgrRecord';
import { mgrPerform } from './manager/plot/mgrPerform';
import { asRecord } from './manager/storedData';
import { TalkDialog } from './view/dialog/story/TalkDialog';

const HOME = 'vHubScene';

/** Gives the framework the game's tables, values and reports. Call it before the first view is made. */
export function connectFramework(): void {
  connectManagers();
  // Only the function is handed over; nothing is loaded until it is called.
  mgrDebug.loadTools = loadTools;
  installUpdaterHost({
    setVersion: (version) => {
      Const.GAME_VERSION = version;
    },
    setProduct: (pid) => {
      Const.GAME_PID = pid;
    },
  });
  // Nearly all entries are functions that look up their answer when asked. compressedSkeletons is
  // a plain value read once here, so a later change of the constant does not reach the ports.
  installPorts({
    tableEntry: (table, id) => cfg.getRow(table as TableName, id),
    remoteNumber: (key) => mgrCop.getNumberValue(key),
    readRecord: (key) => mgrRecord.getData(key),
    writeRecord: (key, value) => {
      // Set before the flush is requested, so that the flush finds the new value.
      mgrRecord.setData(key, value);
      mgrRecord._requestFlush();
    },
    stageStart: (stage, parameter) => mgrSdk.statisOnStageStart(stage, parameter),
    stageEnd: (stage, result, parameter) => mgrSdk.statisOnStageEnd(stage, result, parameter),
    guidePoint: (id) => {
      // Points reached while no guide is running are dropped, not kept for later.
      if (mgrGuide.isGuiding()) mgrGuide.trySendMsg(id);
    },
    itemAmount: (itemId) => mgrBag.getItemAmount(Number(itemId)),
    worldStartTime: () => mgrGame.inercialClickStartTime,
    sceneInsteadOf: (name) => {
      // HOME cannot stand in for itself, so it gets no substitute and no notice. For other names
      // the player is told, and HOME is returned.
      if (name === HOME) return '';
      mgrTip.alertPrompt0('提示', '这里暂时去不了，先回到首页吧。\n你的进度不会丢。');
      return HOME;
    },
    isTelling: () => mgrPerform.isPerforming() || TalkDialog.isTelling(),
    compressedSkeletons: Const.isCompressedSpineJson,
    banner: {
      isShowing: () => mgrBannerInt.isNativeBannerShowing(),
      // The options are untyped here. Without the fallback a missing viewName would become the
      // text 'undefined'.
      show: (bannerEventId, options) =>
        mgrBannerInt.showBanner(bannerEventId, String(asRecord(options).viewName ?? '')),
      forbid: (viewName) => mgrBannerInt.addCustomDisableBannerViewName(viewName),
      allow: (viewName) => mgrBannerInt.removeCustomDisableBannerViewName(viewName),
      lastRevertTime: () => mgrBannerInt.getLastRevertBannerTime(),
      setLastRevertTime: () => mgrBannerInt.setLastRevertBannerTime(),
      canPromote: (bVertical) => (bVertical ? mgrChannel.canGameInterPush4() : mgrChannel.canGameInterPush3()),
    },
  });
}
