/*
 * Runs the city and the HUD over it. Loading creates the HUD helpers, starts the GameController on
 * the city's root and, for a new life, plays the opening before the HUD appears. From then on
 * update hands a limited time step to the clock, the world and the night, and to the little map,
 * the curtain and the film as long as no dialog fills the screen. The helpers get the scene itself
 * and share its nodes, so they must exist before the first call that reaches them. Messages from
 * elsewhere are passed on to the helper or manager concerned.
 */
import { cfg } from '../../../cfg';
import { assets, Camera, repeatForever, type SceneNode, scaleTo, sequence } from '../../../engine';
import { publish } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { CustomTween } from '../../../zbframework/utils/CustomTween';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { picturesOf } from '../../../zbframework/view/showComplete';
import type { BindingConfig, ViewContext } from '../../../zbframework/view/ViewBase';
import { GameController } from '../../component/GameController';
import { ComEvilEyeBtn } from '../../evilEye/ComEvilEyeBtn';
import { DeliveryPerson } from '../../game/DeliveryPerson';
import { FirstAidDoctor } from '../../game/FirstAidDoctor';
import { GameProxy } from '../../game/GameProxy';
import { BuffStrip } from '../../hud/BuffStrip';
import { ButtonBar } from '../../hud/ButtonBar';
import { ChannelButtons } from '../../hud/ChannelButtons';
import { ClockPlate } from '../../hud/ClockPlate';
import { Curtain } from '../../hud/Curtain';
import { HidePanel } from '../../hud/HidePanel';
import { HudModes } from '../../hud/HudModes';
import { HUD_BUTTONS, type HudButtonName } from '../../hud/hudButtons';
import { HudScene, hudBindings } from '../../hud/hudNodes';
import { NightFlow } from '../../hud/NightFlow';
import { periodicWork } from '../../hud/periodicWork';
import { SeriesTip } from '../../hud/SeriesTip';
import { SmallMap } from '../../hud/SmallMap';
import { TargetPanel } from '../../hud/TargetPanel';
import { TaskBar } from '../../hud/TaskBar';
import { ZB2DLight } from '../../light/ZB2DLight';
import { MESSAGE } from '../../MESSAGE';
import { mgrGame } from '../../manager/mgrGame';
import { mgrGameTimer } from '../../manager/mgrGameTimer';
import { mgrGuide } from '../../manager/mgrGuide';
import { mgrRecord } from '../../manager/mgrRecord';
import { mgrPerform } from '../../manager/plot/mgrPerform';
import { vGridAd } from '../node/adverts/vGridAd';

/** whatever the device takes for a frame, the game moves on by no more than this */
const LONGEST_STEP = 0.1;
/** game seconds for one real second */
const TIME_FACTOR = 60;
const OPENING_SCRIPT = 1;
const OPENING_MEMORY = 10;
const GRID_AD = { x: 0.52, y: 1, id: 'vGameScene', type: 'single', copStr: 'gridAdRadio1', advId: '10001' };

/** The city with everything over it. Its frame loop is the heartbeat of the game. */
export class vGameScene extends HudScene {
  declare context: ViewContext & { bFirst?: boolean };
  /**
   * Null until a scene has loaded its resources.
   */
  static ins: vGameScene | null = null;

  /**
   * Set in loadMap, so it is undefined until then; lateUpdate allows for that.
   */
  gameController!: GameController;
  camera!: Camera;
  /** the opening tutorial may start with the world's next update */
  bCanTryGuide = false;
  gridAd: vGridAd | null = null;

  buttons!: ButtonBar;
  clock!: ClockPlate;
  hidePanel!: HidePanel;
  channel!: ChannelButtons;
  seriesTip!: SeriesTip;
  buffs!: BuffStrip;
  tasks!: TaskBar;
  target!: TargetPanel;
  night!: NightFlow;
  private modes!: HudModes;
  private curtain!: Curtain;
  private smallMap!: SmallMap;

  override _getResourceName(): string {
    return 'scene/vGameScene';
  }
  override _getResourceBindingConfig(): BindingConfig {
    // The bindings follow the keys of HUD_BUTTONS, so a button added there is bound without a
    // change here.
    return hudBindings(Object.keys(HUD_BUTTONS) as HudButtonName[]);
  }

  /** what nothing over actors may lie under */
  get panels(): SceneNode[] {
    const { nodeClock, nodePurse, nodeSmallMap, nodeTargetContent, buttonEvilEff, buttonEndtFish } = this;
    const tasks = [this.nodeMainTask1, this.nodeMainTask2, this.nodeMainTask3];
    const buttons = [buttonEvilEff.node, this.buttonTask.node, buttonEndtFish.node];
    return [nodePurse, nodeClock, nodeSmallMap, nodeTargetContent, ...tasks, ...buttons];
  }

  /** what covers the middle of the screen's lower part */
  get controls(): SceneNode[] {
    const joystick = this.noderockeClickRange.getChildByName('rest');
    // Without the joystick's rest node the list is empty and leaves out the series tip too.
    return joystick ? [joystick, this.nodeSeriesTaskTip] : [];
  }

  // ---- start

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // These helpers come before playOpening and listen, whose callbacks reach for the night, the
    // curtain, the channel buttons and the tasks.
    this.night = new NightFlow(this);
    this.curtain = new Curtain(this.nodeMask);
    this.channel = new ChannelButtons(this);
    this.tasks = new TaskBar(this);
    this.clock = new ClockPlate(this);
    // May run before buildUi although beginLife uses the target panel, because two dialogs have to
    // close before that is reached.
    this.playOpening();
    this.listen();
    this.stage?.root.on('beforedraw', this.onEventBeforeDraw, this);
    vGameScene.ins = this;
    publish('vGameScene', this);
    this.buildUi();
    this.loadMap();
    this.tasks.registerTouch();
    // Needs the buttons, target and modes from buildUi. With a step of 0 it puts the HUD in order
    // before the first frame without moving anything on.
    this.updateUIBTre(0);
    // Has to follow loadMap, which sets the controller that the callbacks are registered with.
    this.registerPanelInfoUpdate();
    this.night.startMorning();
    this.pulseBreakAway();
    this.addGridAd();
  }

  /** A new life begins with an arrival, a memory and waking up; the HUD and the tutorial wait for that. */
  private playOpening(): void {
    // A life that goes on starts here at once; a new one gets here through beginLife, at the end
    // of the opening.
    const begin = () => {
      this.nodeUI.opacity = 255;
      this.bCanTryGuide = true;
    };
    if (!this.context.bFirst) {
      begin();
      return;
    }
    this.nodeUI.opacity = 0;
    let bOver = false;
    // whoever doesn't see it to its end arrives once more
    mgrRecord.hold(() => !bOver && this.isValid);
    const beginLife = () => {
      bOver = true;
      // also when the eyes have never opened
      this.curtain.rise();
      begin();
      this.target.showTarget();
    };
    const wakeUp = () => {
      // The curtain goes up when the eyes dialog has loaded and can cover the city itself. Life
      // begins when it closes.
      const context = { fOnLoadFinished: () => this.curtain.rise(), fOnDialogClose: beginLife };
      mgrDirector.openDialog('vOpenEyesDialog', context);
    };
    const remember = () => {
      // the eyes open on the city: nobody may see it before
      this.curtain.stay();
      mgrDirector.openDialog('vMemoryNormalDialog', { memoryId: OPENING_MEMORY, fOnDialogClose: wakeUp });
    };
    // Read the callbacks from here upwards: script, remember, memory, wakeUp, eyes, beginLife.
    // Each step starts the next when it ends.
    mgrPerform.playScript(OPENING_SCRIPT, remember);
  }

  private listen(): void {
    // Handlers given as bare methods use this, so they depend on being called with the scene, the
    // first argument. The arrow functions look up their helper when the message arrives.
    MsgHandler.registerListeners(this, {
      MSG_TIME_AT_9_PM: () => this.night.onMsgTimeAt9PM(),
      MSG_AD_EVENT_SUCCESSD: this.onMsgAdEventSuccessd,
      MSG_INCOMING_CALL: ({ storyId, chatId }: { storyId?: number; chatId?: number }) =>
        GameProxy.openMobileDialog(() => (chatId ? GameProxy.playChat(chatId) : GameProxy.playStory(storyId ?? 0))),
      MSG_SDK_SET_USER_CLOUD_STORAGE_REAULT: (result) => this.night.automaticUploadResult(result),
      MSG_SHOW_MAIN_TASK: () => this.tasks.onMsgShowMainTask(),
      MSG_GUIDE_114_BEGIN: () => this.channel.onMsgGuide114Begin(),
      MSG_WARP_SCENE_COMPLETED: this.bringPictures,
      MSG_DIALOG_ONLOAD: this.refreshGridAd,
      MSG_DIALOG_CLOSE: this.refreshGridAd,
      MSG_START_FIRST_AD: this.sendDoctor,
      MSG_BUY_SOMETHING_AT_MEITUAN: this.sendCourier,
      [MESSAGE.MSG_GAME_SCENE_SHOW_MASK]: () => this.curtain.fall(),
      [MESSAGE.VIDEO_RECORDER_STATUS_CHANGED]: () => this.channel.refreshVideoShareBtns(),
    });
  }

  buildUi(): void {
    this.node4399.active = false;
    for (const light of [this.spriteWarOrderLight.node, this.spritelLoyaltyLight.node, this.nodeLoveLight]) {
      CustomTween.rotateForever(light, 10);
    }
    this.buttonBeginSalvage.node.active = false;
    this.buttonCloseSalvage.node.active = false;
    this.nodeSeriesTaskTip.active = false;
    // From here on the helpers exist that updateUIBTre calls every frame: target, buttons and
    // modes.
    this.seriesTip = new SeriesTip(this);
    this.target = new TargetPanel(this);
    this.hidePanel = new HidePanel(this);
    this.buffs = new BuffStrip(this);
    this.buttons = new ButtonBar(this);
    this.modes = new HudModes(this);
  }

  loadMap(): void {
    const rocker = this.noderockeClickRange.getChildByName('bg');
    if (rocker) mgrGuide.registerGuideNode('vGameScene.nodeRocker', rocker);
    for (const name of ['buttonCloudStorage', 'buttonTargetAdvice2', 'buttonEvilEff'] as const) {
      // The tutorial finds the nodes it points at by these names, so they must match the ones its
      // steps use.
      mgrGuide.registerGuideNode(`vGameScene.${name}`, this[name].node);
    }
    const light = this.nodeRoot.addComponent(ZB2DLight);
    const { lightSyParam } = mgrGame;
    if (lightSyParam) {
      // The stored colours are vectors: x, y, z, w become r, g, b, a, so (1, 0.5, 0, 1) turns into
      // r 1, g 0.5, b 0, a 1. The times are copied, so the light has a list of its own. Without
      // stored values the component keeps what it has.
      light.colors = lightSyParam.colors.map(({ x, y, z, w }) => ({ r: x, g: y, b: z, a: w }));
      light.time = [...lightSyParam.time];
    }
    this.gameController = this.nodeRoot.getComponent(GameController) as GameController;
    this.camera = this.nodeCammera.getComponent(Camera) as Camera;
    this.camera.target = this.nodeRoot;
    // The controller gets its camera and its scene before tryStart, so that both are there from
    // its first step on.
    this.gameController.camera = this.camera;
    this.gameController.scene = this;
    this.gameController.tryStart();
    this.smallMap = new SmallMap(this);
  }

  registerPanelInfoUpdate(): void {
    for (const work of periodicWork(this)) this.gameController.registerCallback(work);
    // Once right away, without waiting for the periodic work.
    this.channel.updateChanelButton();
  }

  private pulseBreakAway(): void {
    // Half a second up to 1.05 and half a second down to 0.95, without end. If the button has no
    // child, nothing pulses.
    this.buttonBreakAway.node.children[0]?.run(repeatForever(sequence(scaleTo(0.5, 1.05), scaleTo(0.5, 0.95))));
  }

  private addGridAd(): void {
    // The node gets a copy, so the constant stays as it is for the next scene.
    this.gridAd = new vGridAd({ ...GRID_AD });
    this.addChild(this.gridAd);
  }

  override onDestroy(): void {
    // Same event, function and target as in onResourceLoaded, or the listener would stay on the
    // root.
    this.stage?.root.off('beforedraw', this.onEventBeforeDraw, this);
    super.onDestroy();
  }

  /** once the city stands still: faces, the plan and the night must not be waited for */
  private bringPictures(): void {
    if (this.context.bFirst) assets.fetchAhead('2d/ui/album');
    assets.fetchAhead('2d/painting');
    for (const view of ['vStoryDialog', 'vSmallMapDialog']) assets.fetchAhead(...picturesOf(`view/dialog/${view}`));
    this.night.preload();
  }

  // ---- every frame

  override update(frameTime: number): void {
    // A frame of half a second counts as 0.1, which makes 6 game seconds. What is above the limit
    // is dropped, not made up for later.
    const dt = Math.min(frameTime, LONGEST_STEP);
    mgrGameTimer.addServerTime(dt);
    super.update(dt);
    if (!this.isResourceLoaded()) return;
    this.updateUIBTre(dt);
    // neither clock nor film run on while the player still waits for the first picture
    const bArriving = mgrDirector.isWarping() && !assets.complete;
    mgrGameTimer.updateTimerLazy(bArriving ? 0 : TIME_FACTOR * dt, true);
    // the night may have begun a new scene
    if (!this.isValid) return;
    // The world moves after the clock, so it sees this frame's time.
    this.gameController.tryUpdate(dt);
    this.night.update(dt);
    // Asked after the world and the night have had their turn, so a dialog that either has opened
    // already counts in this frame.
    const bCovered = DialogBase.isFullScreen();
    this.showWorld(!bCovered);
    // Under a full-screen dialog the clock, the controller and the night are still called above;
    // the little map, the curtain and the film wait.
    if (bCovered) return;
    this.smallMap.updateSmallMap();
    // The curtain is asked first and so gets its step in each uncovered frame. The film moves on
    // only when the curtain returns false and the scene has arrived.
    if (!this.curtain.update(dt) && !bArriving) mgrPerform.updatePerforming(dt);
    this.channel.refreshVideoShareBtns();
  }

  private showWorld(bShown: boolean): void {
    this.gameController.active = bShown;
    this.nodeUI.active = bShown;
    // The root is merely not drawn. It stays active, unlike the HUD and the controller.
    this.nodeRoot.drawn = bShown;
  }

  updateUIBTre(dt: number): void {
    // A dt of 0 brings the HUD up to date without any time passing for it.
    this.buttons.update(dt);
    this.target.refreshTarget();
    this.modes.update(dt);
  }

  updateEvilEyeInfo(): void {
    this.nodeEvilEye.getComponent(ComEvilEyeBtn)?.updateEvilEyeInfo();
  }

  override lateUpdate(): void {
    // whoever wakes up in a room must not see the street's HUD
    if (this.gameController?.bTaken) {
      // The figure has been moved after update had already set the HUD, so both are done again
      // before this frame is drawn.
      this.updateUIBTre(0);
      this.smallMap.updateSmallMap();
    }
    this.onEventBeforeDraw();
  }

  /** once more after everybody else has moved, so that the camera never lags behind */
  private onEventBeforeDraw(): void {
    // Runs twice in a frame, from lateUpdate and again before drawing, so tryLateUpdate must bear
    // being repeated.
    if (this.isResourceLoaded()) this.gameController.tryLateUpdate();
  }

  // ---- messages

  private onMsgAdEventSuccessd({ userData }: { userData?: { optionId?: number } }): void {
    // Adverts without an option id, or with 0, have no effect here.
    if (userData?.optionId) GameProxy.useOption(cfg.get_fix_NPC_option_db(userData.optionId));
  }

  private sendDoctor(): void {
    this.gameController.addActor(FirstAidDoctor.make('急救医生', 0, this.nodeRoot, () => {}));
  }

  private sendCourier({ menuIds }: { menuIds: number[] }): void {
    this.gameController.addActor(DeliveryPerson.make('外卖小哥', 0, this.nodeRoot, menuIds, () => {}));
  }

  refreshGridAd(): void {
    // Called whenever a dialog loads or closes. Any open dialog hides the advert, and it returns
    // when none is left.
    if (DialogBase.hasDialogExists()) this.gridAd?.hide();
    else this.gridAd?.show();
  }
}
