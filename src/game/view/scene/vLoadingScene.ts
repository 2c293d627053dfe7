/*
 * Runs the start of the game as several waits side by side. The host's permission, the channel
 * info followed by the cloud record, and the data files must be there before loadGame starts the
 * managers and then fetches the assets around the player. Separately, tryBegin counts the full
 * bar, those assets and the host's channel message; with the third it waits for open dialogs to
 * close and enters the hub, in an installed app after a tap. Answers from the host come as
 * messages and count only while a matching callback is stored. Failures stop in a prompt that
 * offers another try.
 */
import {
  assets,
  call,
  delay,
  ease,
  fadeTo,
  host,
  Label,
  moveTo,
  ProgressBar,
  repeatForever,
  SceneNode,
  sequence,
  tween,
} from '../../../engine';
import type { SceneTouch } from '../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../zbframework/component/ScleableButton';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { UpdaterScript } from '../../../zbframework/updater/UpdaterScript';
import { isNativeApp } from '../../../zbframework/updater/updaterHost';
import { downloadText } from '../../../zbframework/utils/downloadText';
import type { PreloadEntry } from '../../../zbframework/utils/resources';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import { TouchTracking } from '../../../zbframework/utils/TouchTracking';
import { DIALOG_CLOSE_CLIP, DIALOG_OPEN_CLIP, DialogBase } from '../../../zbframework/view/DialogBase';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import type { ViewContext } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { playCommonSounds } from '../../commonSounds';
import { MapLoader } from '../../component/MapLoader';
import { frameworkManagers } from '../../manager/frameworkManagers';
import { mgrNative } from '../../manager/host/mgrNative';
import { mgrSdk } from '../../manager/host/mgrSdk';
import { mgrBuff } from '../../manager/mgrBuff';
import { mgrGame } from '../../manager/mgrGame';
import { mgrGameTimer } from '../../manager/mgrGameTimer';
import { mgrGuide } from '../../manager/mgrGuide';
import { mgrPhone } from '../../manager/mgrPhone';
import { mgrRecord } from '../../manager/mgrRecord';
import { renameLottery } from '../../start/renameLottery';
import { TABLES_FILE, unpackTables } from '../../start/unpackTables';

const BAR_SECONDS = 1.5;
/** the end of the bar, the assets, and the host's word on its channel */
const SIGNALS = 3;
const FIRST_GUIDE = 101;
const ALPHA_BUFF = 999;
/**
 * The overlay is shown and hidden under the same name, so both calls have to use this constant.
 */
const OVERLAY = 'vloadingScene';

/**
 * The tables among these have to be unpacked before a manager starts, so loadGame waits for this
 * list, unlike the list of the next scenes.
 */
const DATA_FILES = [
  { path: 'cfg/navigationMeshData', type: 'json' },
  { path: 'cfg/buildingAndNpcData', type: 'json' },
  { path: TABLES_FILE, type: 'text' },
] as const;

/** what the next scenes would have to wait for */
const NEXT_SCENES: PreloadEntry[] = [
  { path: DIALOG_OPEN_CLIP, assetType: 'clip' },
  { path: DIALOG_CLOSE_CLIP, assetType: 'clip' },
  { path: '2d/anim_node/streak', assetType: 'template' },
  { path: 'view/scene/vHubScene', assetType: 'template' },
  { path: 'view/scene/vGameScene', assetType: 'template' },
  { path: 'game/role', assetType: 'template' },
  { path: 'game/_mapBg/mapSmall/map', assetType: 'frame' },
  { path: '2d/ui/_common/singleColor', assetType: 'frame' },
  { path: '2d/ui/hub/bg', assetType: 'frame' },
  { path: 'zhujue_lifa', assetType: 'skeleton' },
  { path: 'zhujue_maozi', assetType: 'skeleton' },
  { path: 'yanjing', assetType: 'skeleton' },
];

const Screen = withNodes(SceneBase, 'scene/vLoadingScene', {
  CC_buttonAge: ScleableButton,
  CC_labelProgress: Label,
  CC_nodeBackGround: SceneNode,
  CC_nodeInformation: Label,
  CC_nodeMask: SceneNode,
  CC_nodeWordTip: SceneNode,
  CC_progressBar: ProgressBar,
  CC_spriteLogo: SceneNode,
});

/** Takes the game from nothing to the hub: host, record, tables, managers, and the assets of the next scenes. */
export class vLoadingScene extends Screen {
  /**
   * With declare only the type is narrowed and no field is made that could overwrite the context.
   * beginTime is set in loadGame and read in loadFinish, so it has no value before that.
   */
  declare context: ViewContext & { beginTime: number };
  updaterScript: UpdaterScript | null = null;
  /** no updater before the start, and no tap after it */
  _bH5 = false;
  _bStartedGame = false;
  _bEnteredGame = false;
  /**
   * Goes on counting after the start; what matters is the moment when it equals SIGNALS.
   */
  _bFinishCount = 0;
  /**
   * Not null only while a question to the host is open. The handlers clear it before they go on,
   * so an answer that comes early or twice is dropped.
   */
  private waitBaseChannelInfoCallback: (() => void) | null = null;
  private waitGetCloudStorageCallback: (() => void) | null = null;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeInformation.node.active = false;
    this.onTap(this.buttonAge, () => mgrDirector.openDialog('vAgeTipDialog'));
    MsgHandler.registerListeners(this, {
      MSG_SDK_BASE_CHANNEL_INFO_CHANGED: this.onMsgSdkBaseChannelInfoChanged,
      MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT: this.onMsgGetUserCloudStorageResult,
      MSG_SDK_CHANNEL_INFO_RESULT: this.onMsgChannelInfoResult,
    });
    this.nodeMask.active = false;
    this.progressBar.progress = 0;
    this.labelProgress.text = '0%';
    // An installed app goes through the updater first, and loading begins when its message arrives
    // in onUiMsg. Elsewhere _bH5 is set and loading begins at once; the flag later decides whether
    // a tap is asked for.
    if (isNativeApp()) {
      this.labelProgress.text = '';
      this.updaterScript = new UpdaterScript(this, (name, value) => this.onUiMsg(name, value));
      this.updaterScript.startUpdate();
    } else {
      this._bH5 = true;
      this.beginLoading();
    }
    const showProgress = () => {
      this.labelProgress.text = progressText(this.progressBar.progress);
    };
    Timer.callLoop(0.1, showProgress, this);
    this.initUiByBaseChannelInfo();
  }

  /**
   * Hides the scene's template while the updater plays its logo and shows it again afterwards; the
   * message for the next scene is what starts the loading. Other names are ignored.
   */
  onUiMsg(name: string, _value?: unknown): void {
    if (name === 'UPDATER_UI_MSG_ENTER_NEXT_SCENE') this.beginLoading();
    else if (name === 'UPDATER_UI_MSG_PLAY_LOGO_BEGIN') this.showTemplate(false);
    else if (name === 'UPDATER_UI_MSG_PLAY_LOGO_END') this.showTemplate(true);
  }

  private showTemplate(bShown: boolean): void {
    if (this.nodeResource) this.nodeResource.active = bShown;
  }

  // ---- the host

  /** The host's answers, the files and the bar take their time side by side: nobody likes to wait in a queue. */
  beginLoading(): void {
    host.log('开始加载游戏');
    const clips = [DIALOG_OPEN_CLIP, DIALOG_CLOSE_CLIP].map((path): PreloadEntry => ({ path, assetType: 'clip' }));
    // The clips of the dialogs come before askHost, because from there on a failure can open a
    // prompt.
    mgrDirector.preloadRess(clips, () => this.askHost(), false, this);
  }

  private askHost(): void {
    // One for the host's permission, one for channel info and record together, one for the data
    // files. Each must call goOn once: a second call from one of them would start the managers
    // while another is still missing, and a lost call would leave the game waiting.
    let missing = 3;
    const goOn = () => {
      missing--;
      if (missing === 0) this.loadGame();
    };
    mgrNative.init();
    this.waitSdkStart(goOn);
    // The cloud record is asked for only after the channel info has come, so these two run in a
    // row and share one goOn.
    this.getBaskChannelInfo(() => this.getCloudStorage(goOn));
    this.loadData(goOn);
    this.fillBar();
  }

  private fillBar(): void {
    const barIsFull = () => {
      host.log('进度条走完');
      this.tryBegin();
    };
    // The bar runs by time alone and doesn't measure the loading. It can be full long before the
    // rest is ready, and then it gives just one of the signals.
    this.run(sequence(tween(this.progressBar, BAR_SECONDS, { progress: 1 }), call(barIsFull)));
  }

  waitSdkStart(next: () => void): void {
    host.log('初始化sdk');
    mgrSdk.init();
    // Asks again at steps of 0.05 seconds until the host allows the start. The timer stops before
    // next runs, otherwise a later tick would count this wait twice.
    const poll = (timer: Timer) => {
      if (!mgrNative.isAllowStartGame()) return;
      timer.stop();
      next();
    };
    Timer.callLoop(0.05, poll, this);
  }

  getBaskChannelInfo(next: () => void): void {
    host.log('获取BaskChannelInfo');
    // Stored before the request goes out, since an answer given within the call would otherwise be
    // dropped.
    this.waitBaseChannelInfoCallback = next;
    mgrSdk.requestBaseChannelInfo();
  }

  private onMsgSdkBaseChannelInfoChanged(): void {
    const next = this.waitBaseChannelInfoCallback;
    if (!next) return;
    this.waitBaseChannelInfoCallback = null;
    this.initUiByBaseChannelInfo();
    const { spriteLogo: logo } = this;
    const { x, y } = logo;
    // The logo starts one full screen height from its place and moves back to it in 0.3 seconds,
    // so its position has to be read before it is shifted.
    logo.y = y + mgrDirector.fullHeight;
    logo.run(moveTo(0.3, x, y, ease.backOut));
    next();
  }

  initUiByBaseChannelInfo(): void {
    const { isShowAgeLevelInfo, isShowLicenceInfo, licenceInfo } = mgrSdk.getBaseChannelInfo();
    this.buttonAge.node.active = isShowAgeLevelInfo;
    this.nodeInformation.node.active = isShowLicenceInfo;
    this.nodeInformation.text = licenceInfo || '';
  }

  /**
   * Prepares the record and marks the start as running; onDestroy takes the mark away. The timer
   * for writing begins only once the question of the cloud copy is settled, and a retry goes
   * through askForCopy alone, so none of this is repeated.
   */
  getCloudStorage(next: () => void): void {
    host.log('获取云存档');
    mgrRecord.init();
    mgrRecord.bStarting = true;
    this.askForCopy(() => {
      mgrRecord.beginRecordWriteTimer();
      next();
    });
  }

  private askForCopy(next: () => void): void {
    this.waitGetCloudStorageCallback = next;
    mgrSdk.requestGetCloudStorage();
  }

  private onMsgGetUserCloudStorageResult({ bSuccess, storage }: { bSuccess: boolean; storage: string }): void {
    const next = this.waitGetCloudStorageCallback;
    if (!next) return;
    this.waitGetCloudStorageCallback = null;
    // a damaged record could still come back, if only the copy could be read
    const bMissed = () => (!bSuccess || storage) && mgrSdk.isSupportCloudStorage() && mgrRecord.isReplaced();
    // bMissed is a function because it has to be asked after receiveCloudRecord has dealt with the
    // copy. A successful answer with empty storage goes straight on, as there is no copy to read.
    // A failed one, or one with content, leads to the prompt if the local record is still
    // replaced.
    const goOn = () => (bMissed() ? this.offerAnotherCopy(next) : next());
    if (bSuccess) mgrRecord.receiveCloudRecord(storage, goOn);
    else {
      mgrSdk.statisCommonEvent(99998, '1');
      goOn();
    }
  }

  /**
   * Nothing goes on until the player chooses. Beginning anew accepts the replacement first and
   * then continues; trying again sends a new request and keeps the same continuation.
   */
  private offerAnotherCopy(next: () => void): void {
    const beginAnew = () => {
      mgrRecord.acceptReplacement();
      next();
    };
    const text = '本地存档已损坏，云存档暂时也读不到。\n请检查网络后重试';
    mgrTip.alertPrompt2('提示', text, '开始新游戏', '重试', beginAnew, () => this.askForCopy(next));
  }

  override onDestroy(): void {
    mgrRecord.bStarting = false;
    super.onDestroy();
  }

  // ---- the game's data

  private loadData(next: () => void): void {
    assets.loadList([...DATA_FILES], (error) => {
      // The files may arrive after the scene has been taken away; then neither a prompt nor the
      // next step may follow.
      if (!this.isValid) return;
      try {
        // Thrown on so that a failed download and tables that can't be unpacked end in the same
        // prompt.
        if (error) throw error;
        unpackTables();
      } catch (failure) {
        this.offerAnotherTry(failure, next);
        return;
      }
      // Starts the next scenes' assets early and waits for nothing, hence the empty callback;
      // loadOthers asks for the same list again and does wait. Both lines stand outside the try,
      // so a failure in what follows is not reported as damaged data.
      mgrDirector.preloadRess(NEXT_SCENES, () => {}, true, this);
      next();
    });
  }

  private offerAnotherTry(failure: unknown, next: () => void): void {
    host.error('the game data could not be loaded:', failure);
    // The wait in askHost has not been counted down yet, so the second try can pass on the same
    // next.
    mgrTip.alertPrompt('提示', '游戏数据加载失败，请检查网络后重试', '重试', () => this.loadData(next));
  }

  loadGame(): void {
    host.log('进入游戏加载流程');
    this.context.beginTime = Tools.time();
    try {
      this.initAllManager();
    } catch (failure) {
      host.error('the game could not be started with this record:', failure);
      mgrTip.alertPrompt('提示', '游戏启动失败，存档仍然保留。\n请稍后重试', '重试', () => location.reload());
      // Leaving here skips loadOthers, so its signal doesn't come, and the player is left with a
      // prompt that reloads the page.
      return;
    }
    mgrSdk.onLoadingComplete();
    this.loadOthers();
  }

  initAllManager(): void {
    for (const manager of frameworkManagers()) manager.init();
    Manager.loadAllManagers();
  }

  // ---- the next scenes

  loadOthers(): void {
    // The map's size has to be known before tiles can be picked, and it comes from a manager,
    // which is why this runs after initAllManager.
    MapLoader.init(mgrGame.mapWidth, mgrGame.mapHeight);
    const { x, y } = startPoint();
    // Tiles are picked around a point 100 above the start. For a new game whose role point lies at
    // y = 200, startPoint gives 250 and the tiles are chosen around 350.
    const tiles = MapLoader.getPreloadPaths(x, y + 100).map((path): PreloadEntry => ({ path, assetType: 'frame' }));
    const needed = [...NEXT_SCENES, ...tiles];
    host.log('loadOthers len ', needed.length);
    mgrTip.showLoadingTip(OVERLAY, null, 0);
    mgrDirector.preloadRess(needed, () => this.loadFinish(), true, this);
  }

  loadFinish(): void {
    mgrTip.hideLoadingTip(OVERLAY);
    ScleableButton.setSoundPlayHandler(() => mgrSound.play(SOUND.click));
    mgrSound.prepare(SOUND.click);
    playCommonSounds();
    host.log(`loading finish, 用时 ${Math.round(1000 * (Tools.time() - this.context.beginTime))} ms`);
    this.tryBegin();
  }

  private onMsgChannelInfoResult(): void {
    host.log('onMsgChannelInfoResult');
    this.tryBegin();
  }

  // ---- the start

  tryBegin(): void {
    this._bFinishCount++;
    // Equality, not "at least": a fourth signal, such as a repeated channel message, must not
    // start the game again.
    if (this._bFinishCount === SIGNALS) this.startWhenRead();
  }

  /** The next scene takes open dialogs away with this one, and some say what became of the player's record. */
  private startWhenRead(): void {
    const poll = (timer: Timer) => {
      if (DialogBase.hasDialogExists()) return;
      timer.stop();
      this.startGame();
    };
    // Without an open dialog the game starts within this call; otherwise the poll looks again at
    // steps of 0.05 seconds until none is left.
    if (DialogBase.hasDialogExists()) Timer.callLoop(0.05, poll, this);
    else this.startGame();
  }

  startGame(): void {
    if (this._bStartedGame) return;
    this._bStartedGame = true;
    this.startSplash();
  }

  startSplash(): void {
    if (this._bH5) {
      this.splashEnterGame();
      return;
    }
    this.nodeMask.active = true;
    // One round takes four seconds: one of rest, half a second to fade out, half a second to come
    // back, and two more of rest.
    this.nodeWordTip.run(repeatForever(sequence(delay(1), fadeTo(0.5, 0), fadeTo(0.5, 255), delay(2))));
    const tracking = new TouchTracking(this.nodeMask, (touch) => this.onTouchHandler(touch, tracking), true);
  }

  private onTouchHandler(touch: SceneTouch, tracking: TouchTracking): void {
    // Only the lifted finger counts. Tracking ends and the mask goes before the game is entered,
    // so the same tap isn't handled further.
    if (touch.name !== 'ended') return;
    tracking.end();
    this.nodeMask.active = false;
    this.splashEnterGame();
  }

  splashEnterGame(): void {
    if (this._bEnteredGame) return;
    this._bEnteredGame = true;
    mgrSdk.getShortcutState();
    mgrSdk.getJoinGroupNum();
    mgrPhone.playCurMusic();
    this.handleAboutLottey();
    // The buff follows the present build: a record that brings it along loses it when this is no
    // alpha test.
    if (mgrGame.isAlphaTest()) mgrBuff.addBuff(ALPHA_BUFF);
    else mgrBuff.removeBuff(ALPHA_BUFF);
    mgrDirector.warpSceneWithEffect('vHubScene', { bFromLoadingScene: true });
  }

  handleAboutLottey(): void {
    renameLottery();
  }
}

/** a full bar that stands still says what the game is waiting for */
function progressText(progress: number): string {
  // Rounded down, so 0.999 still reads 99% and 100% appears only with a full bar. The download
  // text is used just when the bar is full and the text isn't empty.
  return (progress === 1 && downloadText()) || `${Math.floor(100 * progress)}%`;
}

/** around which the ground will be seen first */
function startPoint(): { x: number; y: number } {
  // The role's saved position counts once the first guide is done or a day has been saved.
  // Otherwise the path point of the role is taken, moved by 50.
  if (mgrGuide.isGuideCompleted(FIRST_GUIDE) || !mgrGameTimer.isNewGame()) return mgrGame.getRolePos();
  const { x, y } = mgrGame.getPathPointData('role');
  return { x, y: y + 50 };
}
