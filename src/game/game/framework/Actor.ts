import { host, MAX_Z, type SceneNode, type Vec2 } from '../../../engine';
import { live } from '../../live';
import { mgrGame } from '../../manager/mgrGame';
import { mgrNpc } from '../../manager/mgrNpc';
import { Database } from '../_BT';
import { ActorBody } from './ActorBody';
import { ACTOR_RES_TYPE, ActorResNode } from './ActorResNode';
import * as interaction from './interaction';

/** the world keeps one quad tree for each */
export enum ACTOR_TYPE {
  STATIC = 1,
  DYNAMIC = 2,
}

/** marks in the `category` of a feedback entry */
export enum ACTOR_CATEGORY {
  NONE = 'NONE',
  LOVE_FOOD = 'LOVE_FOOD',
}

/** an order of the running cut-scene */
export interface ExecutingBehavior {
  behaviorData: any;
  /** the actor sets it when it has obeyed */
  executed: boolean;
}

type FeedbackEntry = ReturnType<typeof mgrGame.getNpcFeedbackConfig>;

/**
 * Whatever stands, walks or shines in the city. An actor is a behaviour tree with a blackboard; a node draws it while
 * it is near the screen. Make actors with `make`: constructors only store what they are given, since the fields of a
 * subclass are set after the base has been constructed.
 */
export class Actor extends ActorBody {
  /** the next creation number */
  static uuid = 0;
  /** one blackboard for everybody */
  static sharedDataBase: Database | null = null;

  /** is updated wherever it is on the map */
  bGlobalUpdate = false;
  bLoadingRes = false;
  /** the world's time of the last update */
  lastUpdateTime = 0;
  /** creation number; says in which time slice the actor does its slow work */
  readonly uuid = Actor.uuid++;
  type = ACTOR_TYPE.STATIC;
  executingBehavior: ExecutingBehavior | null = null;
  actorResData: { path: string; type: ACTOR_RES_TYPE };
  /** key of everything that the player can do with this actor */
  interactiveName: string;

  constructor(
    readonly name: string,
    readonly id: number | string,
    readonly parent: SceneNode,
  ) {
    super();
    Actor.sharedDataBase ??= new Database();
    this.actorResData = { path: `game/prefabs/${name}`, type: ACTOR_RES_TYPE.prefab };
    this.interactiveName = id ? `${name}_${id}` : name;
  }

  /** Makes an actor of the class it is called on and starts it: `Decorate.make(name, id, parent)`. */
  static make<Args extends unknown[], T extends Actor>(this: new (...args: Args) => T, ...args: Args): T {
    const actor = new this(...args);
    actor.begin();
    return actor;
  }

  /** the start steps, once all fields are set */
  begin(): void {
    this.init();
    this.initDatabase();
  }

  override init(): void {
    this.position = { x: 0, y: 0 };
    this.setContentSize(10, 10);
    this.setAnchorPoint(0.5, 0.5);
    this.type = ACTOR_TYPE.STATIC;
    this.database = new Database();
    this.loadBaseData();
    this.createAITree();
  }

  // ---- what the kinds supply

  /** reads place and size from the map data */
  loadBaseData(): void {}
  /** sets `root` for those that act by themselves */
  createAITree(): void {}
  /** makes the node that draws the actor */
  loadRes(): void {
    const node = new ActorResNode(this);
    node.registerInstallEndCallback(() => this.onDrawn(node), 1);
    this.setResNode(node);
  }
  /** the picture is there for the first time, and its parts can be found */
  onDrawn(_node: ActorResNode): void {}
  /** slow work: titles, tips, visibility */
  updateLazy(): void {}

  get moveSpeed(): number {
    this.reportMissing('');
    return 0;
  }
  playMoveAnim(_dt: number): void {
    this.reportMissing('playMoveAnim');
  }
  playIdleAnim(_dt: number): void {
    this.reportMissing('playIdleAnim');
  }
  playTakeAnim(callback?: () => void): void {
    this.reportMissing('playTakeAnim');
    callback?.();
  }
  playUseAnim(callback?: () => void): void {
    this.reportMissing('playUseAnim');
    callback?.();
  }
  /** turns the actor the way it goes */
  forward(_dx: number): void {
    this.reportMissing('forward');
  }
  playAnim(_name: string, _dt = 0, _bLoop = true, _callback?: (() => void) | null): void {
    this.reportMissing('playAnim');
  }

  private reportMissing(operation: string): void {
    host.error(`${this.constructor.name} 未实现!${operation}`);
  }

  // ---- life

  get npcTag(): string {
    return this.feedback?.npcTag ?? '';
  }
  /** the story character behind this actor, 0 for none */
  get npcId(): number {
    return mgrNpc.getNpcIdByNpcTag(this.interactiveName) ?? 0;
  }
  get feedback(): FeedbackEntry {
    return mgrGame.getNpcFeedbackConfig(this.interactiveName);
  }

  tryLoadRes(): void {
    if (this.bLoadingRes) return;
    this.bLoadingRes = true;
    this.loadRes();
  }

  /** who stands lower on the screen is drawn in front */
  tryUpdateZIndex(): void {
    this.zIndex = MAX_Z / 2 - this.y;
  }

  /**
   * The update of an actor in view, every frame. `slices` has one bit for each time slice that has come since the last
   * frame: after a slow frame there are several, so that nobody's slow work is left out.
   */
  tryUpdate(time: number, slices: number, sliceCount: number): boolean {
    if (time === this.lastUpdateTime) return false;
    this.step(time);
    if (this.isInSlice(slices, sliceCount)) this.updateLazy();
    this.tryUpdateZIndex();
    return true;
  }

  /** the update of an actor out of view, once in a round of slices */
  tryUpdateLazy(time: number, slices: number, sliceCount: number): boolean {
    if (time === this.lastUpdateTime || !this.isInSlice(slices, sliceCount)) return false;
    this.step(time);
    this.updateLazy();
    this.tryUpdateZIndex();
    return true;
  }

  private step(time: number): void {
    const dt = time - this.lastUpdateTime;
    this.lastUpdateTime = time;
    this.update(dt);
  }

  private isInSlice(slices: number, sliceCount: number): boolean {
    return ((slices >> (this.uuid % sliceCount)) & 1) === 1;
  }

  override update(dt: number): void {
    super.update(dt);
    this.updateNpcParams(dt);
  }

  destory(): void {
    this.destroyed = true;
    this.setResNode(null);
  }

  isVailed(): boolean {
    return !this.destroyed && this.parent.isValid;
  }

  // ---- orders, carried out by the tree

  move2Pos(target: Vec2, callback?: (() => void) | null): void {
    this.database.setData('target', target);
    this.database.setData('pathFindCallback', callback ?? null);
  }
  take(callback?: (() => void) | null): void {
    this.database.setData('bTake', true);
    this.database.setData('takeCallback', callback ?? null);
  }
  clean(callback?: (() => void) | null): void {
    this.database.setData('bClean', true);
    this.database.setData('cleanCallback', callback ?? null);
  }
  use(callback?: (() => void) | null): void {
    this.database.setData('bUse', true);
    this.database.setData('useCallback', callback ?? null);
  }

  // ---- talking with the player

  /** the name over an actor that the figure stands near; a tap begins the talk */
  showGenerallInteractiveTitle(bIgnoreOpacity = false): boolean {
    return interaction.showGeneralTitle(this, bIgnoreOpacity);
  }
  showSpecialInteractiveTitle(
    title: string,
    kind: interaction.TitleKind,
    callback: () => void,
    feedback: FeedbackEntry = this.feedback,
  ): void {
    interaction.showSpecialTitle(this, title, kind, callback, feedback);
  }
  startInteractive(): void {
    interaction.start(this);
  }
  getCondition(npcTag: string): interaction.ConditionEntry | undefined {
    return interaction.pickCondition(npcTag);
  }
  getOptions(optionIds: readonly number[], list: interaction.ExtraOption[]): void {
    interaction.addOptions(this.interactiveName, optionIds, list);
  }
  isHaveTask(): boolean {
    return interaction.isTaskWaiting(this.interactiveName);
  }
  /** the question mark over those for whom a plot step waits */
  updateNpcParams(_dt: number): void {
    interaction.updateProblemMark(this);
  }

  playBubble(
    text: string,
    kind = 'normal',
    duration = 2,
    callback?: (() => void) | null,
    offsetX?: number,
    offsetY?: number,
  ): void {
    const { feedback } = this;
    const x = offsetX || feedback?.dialogueOffsetX || 0;
    const y = offsetY || feedback?.dialogueOffsetY || 0;
    live.world?.showBubble(this, text, kind, duration, x, y, true);
    callback?.();
  }
}
