/*
 * Builds the list of small jobs that keep the game scene up to date, from clock and panels to
 * plot, weather of events and leftovers. Building it runs none of them; the caller works through
 * the functions, handing each a number of seconds that only the time-keeping ones use. Task
 * entries are refreshed before updateTask2 may start to exchange one.
 */
import { mgrLottery } from '../manager/lottery/mgrLottery';
import { mgrAccident } from '../manager/mgrAccident';
import { mgrContainerAuction } from '../manager/mgrContainerAuction';
import { mgrCutStone } from '../manager/mgrCutStone';
import { mgrEvilEye } from '../manager/mgrEvilEye';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import { mgrPlot } from '../manager/plot/mgrPlot';
import type { vGameScene } from '../view/scene/vGameScene';
import { commitTask, takeUp, tryGuide, updateMainTask } from './slowSteps';

type Work = (seconds: number) => void;

/** Everything that is looked after about three times a second. The order gives each its slice of the time. */
export function periodicWork(scene: vGameScene): Work[] {
  // Read once, here: the panels must exist before this call, and one replaced later would not be
  // noticed.
  const { buttons, clock, hidePanel, channel, seriesTip, buffs, tasks } = scene;
  // Lives as long as the list, so takeUp offers each unfinished thing once and not on every round.
  const offered = new Set<string>();
  return [
    () => clock.updateTime(),
    () => hidePanel.updateHideAndSeekInfo(),
    () => clock.fillData(),
    () => channel.updateChanelButton(),
    () => buttons.updateMarks(),
    () => seriesTip.update(),
    commitTask,
    () => buffs.updateBuff(),
    () => tasks.updateSideQuest(),
    () => updateMainTask(scene),
    () => tasks.updateTask2(),
    () => scene.updateEvilEyeInfo(),
    () => tryGuide(scene),
    (seconds) => mgrPlot.tryUpdate(seconds),
    () => mgrCutStone.updateStoneInfo(),
    () => mgrContainerAuction.refreshCount(),
    (seconds) => mgrHideAndSeek.tryOverGame(seconds),
    () => mgrGame.updateAreaBgm(),
    (seconds) => mgrFollow.updateFollow(seconds),
    (seconds) => mgrAccident.updateAccident(seconds),
    (seconds) => mgrEvilEye.updateEvilEye(seconds),
    () => mgrLottery.updateLotteryInfo(),
    () => mgrGarbage.clearSpentNotes(),
    () => takeUp(scene, offered),
  ];
}
