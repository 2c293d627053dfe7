import { cfg } from '../../cfg';
import { assets, host } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { GameProxy } from '../game/GameProxy';
import { Condition } from '../manager/Condition';
import { homeAt } from '../manager/homeAt';
import { mgrAd } from '../manager/host/mgrAd';
import { mgrChannel } from '../manager/host/mgrChannel';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrBag } from '../manager/mgrBag';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrRecord } from '../manager/mgrRecord';
import { mgrTask } from '../manager/mgrTask';
import { SLEEP_SCENES } from '../view/dialog/night/SleepScene';
import type { vGameScene } from '../view/scene/vGameScene';
import { MorningUpload } from './MorningUpload';

type Step = () => void;

const CHOICE = 'vLightEventDialog';
const CHAT = 1;
const STORY = 2;
/** seconds without any dialog after which whoever was waited for will not answer any more */
const PATIENCE = 1;
const LONGEST_LOAD = 10;
/** dialogs that open others when they are closed must come to an end */
const MOST_ROUNDS = 20;

/**
 * From 21:50 to the next morning: a call that may be due, a place to sleep, the new day. Dialogs carry the player from
 * step to step; should one vanish without an answer, the night goes on all the same.
 */
export class NightFlow {
  /** from the end of one day to the start of the next */
  bInLight = false;
  /** somebody calls: the next call has to wait */
  bReceivingMainTask = false;
  private readonly upload = new MorningUpload();
  /** what follows the dialogs that are open now */
  private next: Step | null = null;
  private idle = 0;
  /** the day is over, and the player still looks at what its last minutes have brought */
  private bDue = false;
  /** seconds since then */
  private waited = 0;

  constructor(private readonly scene: vGameScene) {}

  /** a phone without a connection must not keep its player awake */
  preload(): void {
    assets.fetchAhead('2d/ui/mobile', '2d/ui/sleep');
    const views = ['vMobileDialog', 'vChatDialog', 'vEndingDialog', 'vOpenEyesDialog'];
    const templates = views.map((view) => ({ path: `view/dialog/${view}`, assetType: 'template' as const }));
    mgrDirector.preloadRess(templates, () => {});
  }

  // ---- steps that follow dialogs

  /** the step may be asked for by its dialog, or by the clock when that is gone; it runs once */
  private follow(step: Step): Step {
    this.next = step;
    this.idle = 0;
    return () => this.goOn(step);
  }

  private goOn(step: Step): void {
    if (this.next !== step || !this.scene.isValid) return;
    this.next = null;
    this.take(step);
  }

  /** a night that has lost its thread ends in the morning all the same */
  private take(step: Step): void {
    try {
      step();
    } catch (error) {
      host.error('a step of the night failed:', error);
      if (this.bInLight) this.follow(() => this.openNewDay());
    }
  }

  update(dt: number): void {
    this.waited = this.bDue ? this.waited + dt : 0;
    if (this.bDue && mgrGameTimer.getTodayTime() >= mgrGameTimer.dayEndTime) this.onMsgTimeAt9PM();
    if (!this.next || DialogBase.isDialogExist() || mgrAd.bInVideo) {
      this.idle = 0;
      return;
    }
    this.idle += dt;
    if (this.idle > PATIENCE) this.goOn(this.next);
  }

  // ---- the evening

  onMsgTimeAt9PM(): void {
    // whoever is talking is heard to the end; the clock stands and sends for the night again
    if (this.bInLight || mgrRecord.isHeld()) return;
    this.bDue = this.isAnyToBeRead();
    if (this.bDue) return;
    this.bInLight = true;
    mgrRecord.hold(() => this.bInLight && this.scene.isValid);
    this.next = null;
    closeAllDialogs();
    // the end of a dialog may be the beginning of another scene
    if (!this.scene.isValid) return;
    // a call by day has ended with its dialog
    this.next = null;
    this.bReceivingMainTask = false;
    this.take(() => this.triggerMainLineTask());
  }

  /** a screen that is still on its way may be a result; one that doesn't arrive is none */
  private isAnyToBeRead(): boolean {
    if (this.waited < LONGEST_LOAD) return DialogBase.isAnyToBeRead();
    return DialogBase.openDialogs.some((dialog) => dialog.bToBeRead && dialog.isResourceLoaded());
  }

  triggerMainLineTask(): void {
    const task = mgrTask.getCallOfTonight();
    if (task) this.receiveOneMainTak(task.id, () => this.showInLightDialog());
    else this.showInLightDialog();
  }

  receiveOneMainTak(taskId: number, callback?: Step): void {
    mgrTask.unlockMainTaskId(taskId);
    this.bReceivingMainTask = true;
    const finish = () => {
      callback?.();
      this.bReceivingMainTask = false;
    };
    const task = cfg.get_main_task_db(taskId);
    const play = () => {
      const done = this.follow(finish);
      if (task?.chatType === CHAT) GameProxy.playChat(task.storyId, done);
      else GameProxy.playStory(task?.storyId ?? 0, '', [], done);
    };
    if (task?.chatType === CHAT) GameProxy.openMobileDialog(this.follow(play), { chatId: task.storyId });
    else if (task?.chatType === STORY) GameProxy.openMobileDialog(this.follow(play), { storyId: task.storyId });
    else finish();
  }

  receiveEvilTask(storyId: number): void {
    this.bReceivingMainTask = true;
    const finish = () => {
      this.bReceivingMainTask = false;
    };
    GameProxy.playStory(storyId, '', [], this.follow(finish));
  }

  // ---- the night

  /** what must not be missed comes to mind on the way to bed */
  showInLightDialog(): void {
    const narrations = Object.values(cfg.get_black_screen_content_db_map());
    const due = narrations.find(({ atNight }) => atNight && Condition.tryAnalysisCondition(atNight));
    if (!due) this.inLight();
    else
      mgrDirector.openDialog('vBlackDescDialog', {
        blackId: due.id,
        fOnDialogClose: this.follow(() => this.inLight()),
      });
  }

  inLight(): void {
    mgrSdk.statisOnStageEnd(mgrGameTimer.getTodaysStage(), 1, '');
    mgrSound.play(122);
    this.scene.gameController.takePhoto();
    mgrTip.showMsgTip('进入夜晚....');
    this.sceneFadeInDark(() => this.goToBed());
  }

  private goToBed(): void {
    const home = homeAt(mgrGame.getRolePos());
    if (!home) {
      const fOnFinished = this.follow(() => this.openNewDay());
      mgrDirector.openDialog(CHOICE, { fOnFinished }, true);
      return;
    }
    const wakeUp = () => {
      this.openNewDay();
      this.scene.gameController.transmitToFunc(home.wayPoint);
    };
    const context = { bQuickSleep: true, fOnDialogClose: this.follow(wakeUp) };
    mgrDirector.openDialog(SLEEP_SCENES[home.id], context, true);
  }

  sceneFadeInDark(next: Step): void {
    next();
  }
  sceneFadeOutDark(next: Step): void {
    next();
  }

  // ---- the morning

  private openNewDay(): void {
    this.bInLight = false;
    this.sceneFadeOutDark(() => {
      // on a slow phone the night is over before its words are
      mgrTip.clearMsgTips();
      mgrDirector.openDialog('vOpenEyesDialog', { bMorning: true });
      mgrSound.play(121);
      mgrGameTimer.tryOpenNewDay();
      // the first look of the day must not find the last one's evening
      this.scene.clock.fillData();
      this.startMorning();
      const bTold = mgrChannel.isUploadOffered();
      if (mgrRecord.automaticUpload(bTold) && bTold) this.upload.wait();
    });
  }

  startMorning(): void {
    mgrBag.clearOverdueItem();
    const begin = () => mgrSdk.statisOnStageStart(mgrGameTimer.getTodaysStage(), '');
    if (mgrGameTimer.getCurDayIndex() === 2) mgrChannel.tryShowShortCut(begin);
    else begin();
  }

  automaticUploadResult(result: { bSuccess: boolean; userData?: string }): void {
    this.upload.onResult(result);
  }
}

/** closing one dialog may open another */
function closeAllDialogs(): void {
  for (let round = 0; round < MOST_ROUNDS && DialogBase.hasDialogExists(); round++) {
    for (const dialog of DialogBase.openDialogs) dialog.closeDialog(true);
  }
}
