/*
 * Fills in the callbacks through which lower managers reach higher ones, so that no lower module
 * has to import upwards. The host's result handlers are registered at once; the other functions
 * look up their managers only when they are called, so connecting reads no game state. Through the
 * day hooks the clock asks whether it is interrupted and what the bag holds, and passes a new day
 * on to tasks, buffs, trees and statistics.
 */
import { Const } from '../Const';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { sdkResultHandlers } from './host/sdkResults';
import { mgrBag } from './mgrBag';
import { mgrBuff } from './mgrBuff';
import { mgrFollow } from './mgrFollow';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGarbage } from './mgrGarbage';
import { mgrGuide } from './mgrGuide';
import { mgrHideAndSeek } from './mgrHideAndSeek';
import { mgrLoadOrder } from './mgrLoadOrder';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { mgrTrees } from './mgrTrees';
import { mgrPerform } from './plot/mgrPerform';
import { mgrPlot } from './plot/mgrPlot';

const MORNING = 64000;

/**
 * Every manager knows only those below it. What a lower one still asks of those above is answered here. Call it before
 * the first of them starts.
 */
export function connectManagers(): void {
  for (const [path, handler] of sdkResultHandlers()) mgrSdk.registerCmdCallback(path, handler);
  mgrRecord.reloadDay = () => mgrGameTimer.sdkCoverLocalStorage();
  mgrPlot.isTogether = () => mgrFollow.isInFollow() || mgrHideAndSeek.isInHideGame();
  mgrGameTimer.day = {
    load: () => mgrLoadOrder.onLoad(),
    // A performance does not count as an interruption in a new game; a guide or an advert video
    // does in either case.
    isInterrupted: () =>
      (mgrPerform.isPerforming() && !mgrGameTimer.isNewGame()) || mgrGuide.isGuiding() || mgrAd.bInVideo,
    getGold: () => mgrBag.getItemAmount(Const.ITEM_ID_GOLD),
    hasBag: (record) => mgrBag.isBag(record.mgrBag),
    begin() {
      mgrTask.tryAddMainTaskProgress();
      mgrBuff.enterNextDay();
      mgrGame.enterNextDay();
      mgrGarbage.clearOverdue();
      mgrGarbage.clearTemp();
      // The day is part of the event's number: day 3 goes out as 64003.
      mgrSdk.statisCommonEvent(MORNING + mgrGameTimer.getCurDayIndex(), String(mgrGameTimer.getTotalAssets()));
      mgrTrees.generateDailyTreeInfos();
    },
    report() {
      const dayIndex = mgrGameTimer.getCurDayIndex();
      mgrTask.commitData(E_TASK_MESSEGE.MSG_SURVIVAL_DAYS, dayIndex - 1);
      mgrTask.commitData(E_TASK_MESSEGE.MSG_ALIVE_TO_DAYINDEX, dayIndex);
      mgrTask.commitData(E_TASK_MESSEGE.MSG_START_NEW_DAY, 1);
    },
  };
}
