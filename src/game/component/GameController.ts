import { cfg } from '../../cfg';
import { type Camera, Component, MAX_Z, type Rect, SceneNode, type Spec, type Vec2 } from '../../engine';
import { publish } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { Const } from '../Const';
import { LogicNode } from '../game/_logicNodeTree/LogicNode';
import { EffectLifeTime, type EffectType } from '../game/EffectLifeTime';
import { ACTOR_CATEGORY, ACTOR_TYPE, type Actor } from '../game/framework/Actor';
import type { TitleKind } from '../game/framework/interaction';
import { GameProxy } from '../game/GameProxy';
import { GarbageGeneratePoint } from '../game/GarbageGeneratePoint';
import type { Role } from '../game/Role';
import { registerActors } from '../game/registerActors';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import type { Goal } from '../manager/meetingPoint';
import { mgrAccident } from '../manager/mgrAccident';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrRecord } from '../manager/mgrRecord';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { buildWorld, placeGarbage } from './buildWorld';
import { MapLoader } from './MapLoader';
import { ActorBubbles } from './overlay/ActorBubbles';
import { ActorMarks } from './overlay/ActorMarks';
import { ActorTitles } from './overlay/ActorTitles';
import { FigureTips } from './overlay/FigureTips';
import { WeatherEffect } from './overlay/WeatherEffect';
import { QuadTreeActors, type VisibleStates } from './QuadTreeActors';
import { TimeSlices } from './TimeSlices';
import { WorldView, wholeMap } from './WorldView';

/** What the world asks of the scene that shows it. */
export interface WorldScene {
  /** the opening tutorial may start with the next update */
  bCanTryGuide: boolean;
  /** where the joystick takes touches */
  noderockeClickRange: SceneNode | null;
  context: { /** a new life begins here */ bFirst?: boolean };
  /** what lies over the city and takes touches */
  panels?: readonly SceneNode[];
  /** what the thumb needs, and what stands right above it */
  controls?: readonly SceneNode[];
}

type ActorsByNumber = Record<number, Actor>;

/** tiles are loaded around this much above the figure */
const TILE_HEADWAY = 100;
const READY_OVERLAYS = 5;
const FIRST_GUIDE = 101;
const SECOND_GUIDE = 102;
const CLOUD_GUIDE = 114;

/**
 * The city of the running game scene: everybody in it, their updates by nearness, the ground under them and what is
 * drawn over their heads. It lives on the world's node; the scene drives it frame by frame.
 */
export class GameController extends Component {
  static get ins(): GameController | null {
    return live.world;
  }
  static set ins(world: GameController | null) {
    live.world = world;
  }

  // templates of what is drawn over actors
  NpcInteractivePrefab: Spec | null = null;
  NpcDialogPrefab: Spec | null = null;
  npcProblemPrefab: Spec | null = null;
  MoneyTipPrefab: Spec | null = null;
  RoleProgressPrefab: Spec | null = null;

  /** set by the scene before `tryStart` */
  camera: Camera | null = null;
  /** set by the scene before `tryStart` */
  scene: WorldScene | null = null;
  /** false while a dialog covers the whole screen */
  active = true;

  /** the player's figure */
  role: Role | null = null;
  allBuildings: Record<string, Record<string, Actor>> = {};
  allNpcs: Record<string, Record<string, Actor>> = {};
  allWaterPuddles: Record<string, Actor> = {};
  allDecorates: Actor[] = [];
  allInteractiveDecorates: Actor[] = [];
  pedestrains: Actor[] = [];

  // by creation number
  actorsMap: ActorsByNumber = {};
  staticActors: ActorsByNumber = {};
  dynamicActors: ActorsByNumber = {};
  loveRestantActors: ActorsByNumber = {};
  loveFlyerActors: ActorsByNumber = {};

  quadTrees: QuadTreeActors[] = [];
  curVisibleActorStates: VisibleStates = new Map();
  /** how many actors the last frame updated, in view and out of it */
  upCount = 0;
  upLazyCount = 0;

  /** what the camera shows instead of the figure */
  private shot: { at: Vec2; zoom: number } | null = null;
  /** the figure has been taken somewhere else since the last frame */
  bTaken = false;
  private readonly slices = new TimeSlices();
  private readonly view = new WorldView();
  private tipLogicRoot!: LogicNode;
  private titles!: ActorTitles;
  private bubbles!: ActorBubbles;
  private marks!: ActorMarks;
  private tips!: FigureTips;
  private weather!: WeatherEffect;

  // ---- start

  override onLoad(): void {
    GameController.ins = this;
    publish('gameController', this);
  }

  /** whoever stayed on the message bus would act in the next world as well */
  override onDestroy(): void {
    for (const actor of Object.values(this.actorsMap)) actor.destory();
    this.role?.destory();
  }

  tryStart(): void {
    const map = wholeMap();
    this.quadTrees[ACTOR_TYPE.STATIC] = new QuadTreeActors(null, map);
    this.quadTrees[ACTOR_TYPE.DYNAMIC] = new QuadTreeActors(null, map);
    MsgHandler.registerListeners(this, {
      MSG_ITEM_AMOUNT_CHANGED: this.onItemAmountChanged,
      [MESSAGE.MSG_NEW_GARBAGE]: (uuid: number) => placeGarbage(this, uuid),
      [MESSAGE.MSG_END_GUIDE]: this.onEndGuide,
    });
    this.node.setSize(map.width, map.height);
    this.layOverlay();
    registerActors();
    buildWorld(this);
    // the figure is in no tree, so nobody else asks it to load
    this.role?.tryLoadRes();
    MapLoader.clear();
    this.tryUpdate(0);
    this.tipLogicRoot.update();
  }

  private layOverlay(): void {
    const root = new SceneNode('tipRoot');
    this.node.addChild(root, MAX_Z);
    const tree = new LogicNode(root);
    this.tipLogicRoot = tree;
    this.titles = new ActorTitles(tree, this.NpcInteractivePrefab);
    const clearance = (box: Rect) => this.titles.clearanceOf(box);
    this.bubbles = new ActorBubbles(tree, this.NpcDialogPrefab, clearance, this.view.visibleRect);
    this.marks = new ActorMarks(tree, this.npcProblemPrefab);
    this.tips = new FigureTips(tree, this.MoneyTipPrefab, this.RoleProgressPrefab);
    this.weather = new WeatherEffect(this.node);
    for (let i = 0; i < READY_OVERLAYS; i++) {
      this.titles.prepare();
      this.bubbles.prepare();
    }
  }

  // ---- actors

  /** takes an actor into the world; it is shown when it comes into view */
  addActor(actor: Actor): void {
    actor.active = false;
    // a newcomer has not missed all the time before
    actor.lastUpdateTime = this._curTime_;
    this.mapActor(actor);
  }

  /** forgets an actor that has left its tree */
  removeActor(actor: Actor): void {
    this.unmapActor(actor);
  }

  mapActor(actor: Actor): void {
    const { uuid, type, feedback } = actor;
    // the tree goes by the area as it was last worked out
    void actor.runTimeRect;
    this.actorsMap[uuid] = actor;
    (type === ACTOR_TYPE.DYNAMIC ? this.dynamicActors : this.staticActors)[uuid] = actor;
    if (feedback?.category?.includes(ACTOR_CATEGORY.LOVE_FOOD)) this.loveRestantActors[uuid] = actor;
    if (feedback?.bCanLoveFlyer) this.loveFlyerActors[uuid] = actor;
    this.quadTrees[type].insert(actor);
  }

  unmapActor({ uuid }: Actor): void {
    const lists = [this.actorsMap, this.dynamicActors, this.staticActors, this.loveRestantActors, this.loveFlyerActors];
    for (const list of lists) delete list[uuid];
  }

  addEffect(type: EffectType, id: string, duration: number, position: Vec2, order: number): EffectLifeTime {
    const effect = EffectLifeTime.make('effect', 0, this.node, type, id, duration, position, order);
    this.addActor(effect);
    return effect;
  }

  /** a later effect of this kind is then ready at once */
  preloadEffect(type: EffectType, id: string): void {
    const effect = mgrPool.get(type, id);
    if (effect) mgrPool.put(effect);
  }

  // ---- moving the figure

  /** to a path point, at once */
  transmitToFunc(pointName: string, _offset = 0): void {
    const { x, y } = mgrGame.getPathPointData(pointName);
    this.transmitToPos(x, y);
  }

  transmitToPos(x: number, y: number): void {
    if (!this.role) return;
    this.role.position = { x, y };
    this.bTaken = true;
    // known at once to whoever saves the game or looks where the figure is
    mgrGame.setRolePos({ x, y });
  }

  moveToPos(position: Vec2, callback?: () => void): void {
    this.role?.move2Pos(position, callback);
  }

  // ---- every frame

  /** seconds of world time since the start */
  get _curTime_(): number {
    return this.slices.time;
  }
  get visibleRect(): Rect {
    return this.view.visibleRect;
  }

  /** calls back about three times a second, with the seconds since the last call */
  registerCallback(callback: (seconds: number) => void): void {
    this.slices.register(callback);
  }

  tryUpdate(dt: number): void {
    this.slices.advance(dt);
    const { x, y } = mgrGame.getRolePos();
    MapLoader.tryUpdate(x, y + TILE_HEADWAY, this.node, !this.active);
    MapLoader.coverBackground(this.visibleRect);
    for (const tree of this.trees) tree.tryLoadRes(this.view.cacheResRect);
    if (mgrPerform.isPerforming()) this.hideNpcsWhenPerform();
    this.updateVisible();
    this.updateLazily();
    this.tips.update();
    this.slices.run(dt);
    if (this.scene?.bCanTryGuide) {
      this.scene.bCanTryGuide = false;
      this.tryStartGuide();
    }
  }

  /** after everybody has moved, and once more before the frame is drawn */
  tryLateUpdate(): void {
    if (!this.role) return;
    if (this.bTaken) this.arrive(this.role);
    this.placeOverlay(this.role);
    this.tipLogicRoot.update();
    this.updateCamera(this.role);
    this.weather.update(this.role.position, this.view.at);
  }

  /** what stands around the figure is there from the first frame on */
  private arrive(role: Role): void {
    this.bTaken = false;
    this.updateCamera(role);
    this.tryUpdate(0);
  }

  private get trees(): QuadTreeActors[] {
    return [this.quadTrees[ACTOR_TYPE.STATIC], this.quadTrees[ACTOR_TYPE.DYNAMIC]];
  }

  private updateVisible(): void {
    const { curVisibleActorStates: states, slices } = this;
    this.upCount = 0;
    if (DialogBase.isFullScreen()) {
      for (const uuid of states.keys()) this.hideActor(uuid);
      // it makes up for no time that nobody has seen
      if (this.role) this.role.lastUpdateTime = slices.time;
      return;
    }
    this.role?.tryUpdate(slices.time, slices.passed, TimeSlices.COUNT);
    for (const uuid of states.keys()) states.set(uuid, false);
    // a film's camera moves away from lamps whose light still falls into its picture
    const seen = mgrPerform.isPerforming() ? this.view.cacheResRect : this.visibleRect;
    for (const tree of this.trees) {
      this.upCount += tree.tryUpdateDynamic(seen, slices.time, slices.passed, TimeSlices.COUNT, states);
    }
    for (const [uuid, bSeen] of states) if (!bSeen) this.hideActor(uuid);
  }

  private hideActor(uuid: number): void {
    const actor = this.actorsMap[uuid];
    if (actor) actor.active = false;
    this.curVisibleActorStates.delete(uuid);
  }

  private updateLazily(): void {
    const { slices, view } = this;
    this.upLazyCount = 0;
    for (const tree of this.trees) {
      this.upLazyCount += tree.tryUpdateLazy(view.lazyUpdateRect, slices.time, slices.passed, TimeSlices.COUNT);
    }
  }

  /** Lets the camera look at a place from near or far; without one it follows the figure again. */
  watch(at: Vec2 | null, zoom = 1): void {
    this.shot = at && { at, zoom };
    this.bubbles.size = 1 / zoom;
    if (this.camera) this.camera.zoom = zoom;
  }

  /** A photo of the city as it is goes by, without the plates and signs over it. */
  takePhoto(): void {
    const { camera } = this;
    // a dialog may hide the city
    if (!camera?.target?.drawn) return;
    const overlay = this.tipLogicRoot.realNode;
    overlay.drawn = false;
    mgrTip.screenShot(camera);
    overlay.drawn = true;
  }

  private updateCamera(role: Role): void {
    if (this.shot) this.view.lookAt(this.shot.at, this.shot.zoom);
    else this.view.follow(role.position, this.camera?.zoom);
    this.camera?.node.setPosition(this.view.at.x, this.view.at.y);
  }

  /** a cut-scene has the streets to itself */
  hideNpcsWhenPerform(): void {
    for (const name in this.allNpcs) {
      if (mgrPerform.isPerforming(name)) continue;
      for (const npc of Object.values(this.allNpcs[name])) npc.opacity = 0;
    }
    for (const pedestrain of this.pedestrains) pedestrain.opacity = 0;
  }

  // ---- over the actors' heads

  private placeOverlay(role: Role): void {
    let measured: Rect[] | null = null;
    const panels = () => (measured ??= this.measurePanels());
    if (this.areTitlesHidden()) this.titles.hideAll();
    else this.titles.place(panels);
    this.bubbles.place(panels);
    if (mgrPerform.isPerforming()) this.marks.hideAll();
    else this.marks.place();
    this.tips.place(role.position);
  }

  /** the panels of the screen, measured among what is drawn over actors */
  private measurePanels(): Rect[] {
    return (this.scene?.panels ?? [])
      .filter(({ activeInTree }) => activeInTree)
      .map((panel) => {
        const from = this.underneath(panel, 0, 0);
        const to = this.underneath(panel, 1, 1);
        return { ...from, width: to.x - from.x, height: to.y - from.y };
      });
  }

  /** the height in the world up to which the joystick covers it */
  topOfControls(): number {
    const shown = (this.scene?.controls ?? []).filter(({ activeInTree }) => activeInTree);
    return Math.max(...shown.map((control) => this.underneath(control, 0, 1).y));
  }

  /** the point of the world that a point of the panel covers, given as shares of its size */
  private underneath(panel: SceneNode, x: number, y: number): Vec2 {
    const at = panel.localToScreen((x - panel.anchorX) * panel.width, (y - panel.anchorY) * panel.height);
    return this.tipLogicRoot.realNode.screenToLocal(at.x, at.y);
  }

  private areTitlesHidden(): boolean {
    return mgrPerform.isPerforming() || mgrFollow.isInFollow();
  }

  showNpcTitle(
    actor: Actor,
    kind: TitleKind = 'talk',
    text = '',
    offsetX = 0,
    offsetY = 0,
    callback: () => void = () => {},
  ): void {
    if (!this.areTitlesHidden()) this.titles.show(actor, kind, text, offsetX, offsetY, callback);
  }
  hideNpcTitle(actor: Actor): void {
    this.titles.hide(actor);
  }
  /** as if the title of whoever is meant had been tapped; false when it isn't there */
  tapTitleOf(goal: Goal): boolean {
    return this.titles.tap(goal);
  }
  /** somebody is so near that the player can talk to them */
  get bMeeting(): boolean {
    return this.titles.bNaming;
  }
  hideAllTitle(): void {
    this.titles.hideAll();
  }

  /** With `refresh` a bubble that is up takes the new text; it still closes when it was due. */
  showBubble(
    actor: Actor,
    text: string,
    kind: string,
    duration: number,
    offsetX: number,
    offsetY: number,
    refresh = true,
  ): void {
    this.bubbles.show(actor, text, kind, duration, offsetX, offsetY, refresh);
  }
  hideNpcBubble(actor: Actor): void {
    this.bubbles.hide(actor);
  }
  /** somebody's bubble is up, or those in a talk or a film only draw breath */
  get bSpeaking(): boolean {
    const bTalking = mgrPerform.isPerforming() || mgrFollow.isInFollow() || mgrAccident.isInAccident();
    return bTalking || !this.bubbles.isEmpty;
  }

  showProblem(actor: Actor, _text: string, offsetX: number, offsetY: number): void {
    if (!mgrPerform.isPerforming()) this.marks.show(actor, offsetX, offsetY);
  }
  hideNpcProblem(actor: Actor): void {
    this.marks.hide(actor);
  }

  /** lets a gain or loss of an item rise over the figure */
  addItemTip(itemId: number, amount: number): void {
    this.tips.queueChange(itemId, amount);
  }
  /** marks for what has done the figure good: one after the other rises over it, and those of the other list sink */
  get goodTipNodeList(): SceneNode[] {
    return this.tips.goodTipNodeList;
  }
  get badTipNodeList(): SceneNode[] {
    return this.tips.badTipNodeList;
  }
  playUseProgress(): void {
    this.tips.playProgress();
  }

  /** what lies in the streets in view */
  getAllActiveGarbage(): GarbageGeneratePoint[] {
    const isShown = (actor: Actor) => actor instanceof GarbageGeneratePoint && actor.active;
    return Object.values(this.actorsMap).filter((actor): actor is GarbageGeneratePoint => isShown(actor));
  }

  /** places to eat near the figure, the nearest first */
  getNearbyActorsRestaurant(rangeX: number, rangeY: number, filter?: (actor: Actor) => boolean): Actor[] {
    return this.nearest(this.loveRestantActors, rangeX, rangeY, filter);
  }
  getNearbyActorsFlyer(rangeX: number, rangeY: number, filter?: (actor: Actor) => boolean): Actor[] {
    return this.nearest(this.loveFlyerActors, rangeX, rangeY, filter);
  }

  private nearest(
    actors: ActorsByNumber,
    rangeX: number,
    rangeY: number,
    filter: (actor: Actor) => boolean = () => true,
  ): Actor[] {
    const { role } = this;
    if (!role) return [];
    const distance = ({ x, y }: Actor) => Math.hypot(x - role.x, y - role.y);
    return Object.values(actors)
      .filter((actor) => Math.abs(actor.x - role.x) < rangeX && Math.abs(actor.y - role.y) < rangeY && filter(actor))
      .sort((a, b) => distance(a) - distance(b));
  }

  // ---- messages

  /** what a message on the phone brings about */
  useOption(optionId: number): void {
    GameProxy.useOption(cfg.get_fix_NPC_option_db(optionId));
  }

  private onItemAmountChanged({ itemId, amount }: { itemId: number; amount?: number }): void {
    if (itemId === Const.ITEM_ID_GOLD && amount) this.addItemTip(itemId, amount);
  }

  private onEndGuide(guideId: number): void {
    if (guideId === FIRST_GUIDE) mgrRecord._requestFlush();
  }

  // ---- the opening tutorial

  /** whether the first tutorial has begun */
  tryStartGuide(): boolean {
    if (!mgrGuide.isGuideCompleted(FIRST_GUIDE)) {
      this.wakeUp();
      return true;
    }
    if (!mgrGuide.isGuideCompleted(CLOUD_GUIDE) && mgrGuide.isGuideCompleted(SECOND_GUIDE)) {
      MsgHandler.sendMsg('MSG_GUIDE_114_BEGIN');
    }
    return false;
  }

  private wakeUp(): void {
    const { role } = this;
    const joystick = this.scene?.noderockeClickRange;
    // Only who has just been born begins anew: others may have left the tutorial days ago.
    const bNewLife = this.scene?.context.bFirst === true && mgrGameTimer.getCurDayIndex() === 1;
    if (bNewLife) {
      mgrGameTimer.setDayAndTime(1, mgrGameTimer.dayStartTime);
      this.transmitToFunc('role');
    }
    if (joystick) joystick.active = false;
    mgrGuide.startGuide(FIRST_GUIDE, 0);
    if (bNewLife && role) {
      role.y += 50;
      mgrGame.setRolePos(role.position);
      role.playBubble('这...这里是...?');
    }
    if (joystick) joystick.active = true;
    mgrGuide.trySendMsg('roleTalkEnd');
  }
}
