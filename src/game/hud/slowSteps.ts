import { cfg } from '../../cfg';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { Const } from '../Const';
import { openBoard } from '../game/boardGames';
import { Condition } from '../manager/Condition';
import { isEngaged } from '../manager/isEngaged';
import { mgrLottery } from '../manager/lottery/mgrLottery';
import { mgrBag } from '../manager/mgrBag';
import { mgrCutStone } from '../manager/mgrCutStone';
import { mgrEvilEye } from '../manager/mgrEvilEye';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrLifeStage } from '../manager/mgrLifeStage';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrPackageCheck } from '../manager/mgrPackageCheck';
import { mgrRecord } from '../manager/mgrRecord';
import { E_TASK_MESSEGE, MAIN_TASK_STATE, MAIN_TASK_TYPE, mgrTask } from '../manager/mgrTask';
import { mgrWinnings } from '../manager/mgrWinnings';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { mgrPlot } from '../manager/plot/mgrPlot';
import { openFeature } from '../openFeature';
import type { vGameScene } from '../view/scene/vGameScene';

/** What the game scene looks after a few times a second and that has no panel of its own. */

const FIRST_STEPS = 101;

/** tells the tasks how the player is doing */
export function commitTask(): void {
  const friends = mgrPlot.getHaveChatNpcIds();
  const liking = (least: number) => friends.filter((id) => mgrNpc.getFavorability(id) >= least).length;
  mgrTask.commitData(E_TASK_MESSEGE.MSG_MONEY_NUM, mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
  mgrTask.commitData(E_TASK_MESSEGE.MSG_CURRENT_GARBAGE_AMOUNT, mgrGarbage.getGarbageAmount());
  mgrTask.commitData(E_TASK_MESSEGE.MSG_WECHAT_CONTACTS_NUM, friends.length);
  mgrTask.commitData(E_TASK_MESSEGE.MSG_FAVORITE_GREATER_30_NUM, liking(30));
  mgrTask.commitData(E_TASK_MESSEGE.MSG_FAVORITE_GREATER_60_NUM, liking(60));
  for (const id of Object.keys(mgrPlot.npcInfos)) {
    mgrTask.commitData(E_TASK_MESSEGE.MSG_PLOT_NPC_FAVORABILITY, mgrNpc.getFavorability(Number(id)), id);
  }
}

/** calls that come by day, and the dreams about the glass eye */
export function updateMainTask({ night }: vGameScene): void {
  // nobody rings while the player is being shown something, or has gone to see somebody
  if (DialogBase.hasDialogExists() || mgrGuide.isGuiding() || isEngaged()) return;
  if (night.bReceivingMainTask || night.bInLight) return;
  if (mgrTask.getMainTaskRuningState() === MAIN_TASK_STATE.DELAY) return;
  const task = Object.values(cfg.get_main_task_db_map()).find(
    ({ id, type, condition }) =>
      type === MAIN_TASK_TYPE.CONDITION && !mgrTask.isMainTaskFinished(id) && Condition.tryAnalysisCondition(condition),
  );
  if (task) {
    night.receiveOneMainTak(task.id);
    return;
  }
  const dream = mgrEvilEye.getWillExcuteTask();
  if (!dream || !Condition.tryAnalysisCondition(dream.condition) || !mgrEvilEye.isItsTurn()) return;
  if (!mgrEvilEye.isFound()) mgrEvilEye.wakeUp();
  night.receiveEvilTask(dream.storyId);
}

/** what waits for whoever comes back, and how it goes on */
const UNFINISHED: [isLeft: () => unknown, told: string, goOn: () => unknown][] = [
  [() => mgrWinnings.getBoard(), '棋盘还摆着，就等你落子', () => openBoard(mgrWinnings.getBoard())],
  [() => mgrCutStone.getSawnStone(), '石头还在锯子底下，正等你回来', () => openFeature('vStoneCutDialog')],
  [() => mgrLottery.isDrawOpen(), '号还没选，三十个球都看着你', () => openFeature('vLotteryShakeBallDialog')],
  [() => mgrPackageCheck.isShiftLeft(), '赵安替你按住了传送带，包裹都在等你', () => openFeature('vPackageCheckDialog')],
];

/**
 * A page may have been closed over a game or over work: what was won is handed over, what had begun goes on. Whatever
 * comes back from its screen as it was has met with a fault there, and waits for the next page.
 */
export function takeUp({ night }: vGameScene, offered: Set<string>): void {
  // the player has to see it
  const bBusy = DialogBase.hasDialogExists() || mgrGuide.isGuiding() || mgrPerform.isPerforming();
  if (bBusy || night.bInLight || mgrDirector.isWarping()) return;
  // a new life begins with its first lesson
  if ((mgrGuide.isGuideCompleted(FIRST_STEPS) && mgrRecord.offerCopy()) || mgrWinnings.handOverAll()) return;
  const [, told, goOn] = UNFINISHED.find(([isLeft, about]) => !offered.has(about) && isLeft()) ?? [];
  if (!told) return;
  offered.add(told);
  mgrTip.showMsgTip(told);
  goOn?.();
}

export function tryGuide({ target, channel }: vGameScene): void {
  if (DialogBase.isDialogExist() || isEngaged()) return;
  const canStart = (guideId: number) => !mgrGuide.isGuideCompleted(guideId) && !mgrGuide.isGuiding();
  if (
    canStart(102) &&
    mgrGuide.isGuideCompleted(FIRST_STEPS) &&
    mgrLifeStage.getCurTarget() &&
    mgrEvilEye.isFound() &&
    mgrLifeStage.getWishOfEye() &&
    mgrEvilEye.isItsTurn()
  ) {
    mgrGuide.startGuide(102, 0);
    if (mgrGuide.isGuiding()) target.teach();
  }
  if (canStart(105) && mgrEvilEye.usingEffCount() > 0 && mgrEvilEye.isFinishEvilEyeTask(3) && mgrEvilEye.isItsTurn())
    mgrGuide.startGuide(105, 0);
  if (mgrGuide.isGuideCompleted(102) && mgrEvilEye.isItsTurn()) channel.onMsgGuide114Begin();
}
