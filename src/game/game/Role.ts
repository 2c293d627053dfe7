import { RigidBody, type Skeleton, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { Condition } from '../manager/Condition';
import { E_BUFF_TYPE, mgrBuff } from '../manager/mgrBuff';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGuide } from '../manager/mgrGuide';
import { mgrPlayerState } from '../manager/mgrPlayerState';
import { E_TASK_MESSEGE, mgrTask } from '../manager/mgrTask';
import { openPlace } from '../manager/openPlace';
import { mgrPerform } from '../manager/plot/mgrPerform';
import type { Order } from '../manager/walkTo';
import { BTPreconditionFun, BTPrioritySelector, BTSequence } from './_BT';
import { Angler } from './Angler';
import { CallbackAction } from './action/CallbackAction';
import { Errand } from './Errand';
import { fishingTree } from './fishingTree';
import type { ActorResNode } from './framework/ActorResNode';
import { fitSteps, playAnimation } from './framework/playAnimation';
import { updateRoleLook } from './roleLook';
import { findRoleParts, type RoleParts, show } from './roleParts';
import { livingTree } from './roleTree';

const SLOW_SPEED = 100;
const speedBuffs = () => (1 << E_BUFF_TYPE.GLOBAL_SPEED_BUFF) | (1 << E_BUFF_TYPE.UMBRELLA_BUFF);
const BUBBLE_HEIGHT = 130;
/** semitones between the two feet */
const LEFT_FOOT = -3;
/** the tutorial after which the figure starts to think aloud */
const FIRST_GUIDE = 101;
/** game seconds between two falls */
const FALL_INTERVAL = 300;
/** share of the missing speed that is left after a second: starts and stops take about a tenth of one */
const SLACK = 1e-11;
/** a difference this small ends the change, so that a standing figure really rests */
const LEAST = 0.5;

const KEYS: Record<string, Vec2> = { a: { x: -1, y: 0 }, d: { x: 1, y: 0 }, w: { x: 0, y: 1 }, s: { x: 0, y: -1 } };

/** something to pick up */
interface Wish {
  thing: object;
  work: () => void;
}

/** a modifier may go down or up while the key is held */
const withoutModifiers = (key: string) => key.replace(/^(ctrl_|alt_|shift_)+/, '');

function ease(speed: number, wanted: number, slack: number): number {
  const missing = (speed - wanted) * slack;
  return Math.abs(missing) < LEAST ? wanted : wanted + missing;
}

/** The figure that the player steers through the city. */
export class Role extends Angler {
  override parts: RoleParts | null = null;
  rigibody: RigidBody | null = null;
  /** seconds until the next remark */
  leftTipDuration = 0;
  tipInterval = 60;
  lastFallTime = 0;
  roleSkinId = 0;
  /** clothes, cloak and emote in which it is drawn */
  outfit = '';
  roleFaceId = 0;
  roleHairId = 0;
  debugSpeedMultiple = 1;
  /** a vehicle is drawn behind the figure */
  bVehicleBehind = false;
  /** direction built from the movement keys */
  readonly moveDir: Vec2 = { x: 0, y: 0 };
  /** the movement keys that are down, the latest last */
  private readonly heldKeys = new Set<string>();
  private readonly wantedVelocity: Vec2 = { x: 0, y: 0 };
  private bFall = false;
  /** what the hands do once they are free */
  private readonly waiting: Wish[] = [];
  /** what the hands are at, or were last */
  private inHand: object | null = null;
  private readonly errand = new Errand(this);
  private bLeftFoot = false;

  // ---- start

  override loadBaseData(): void {
    super.loadBaseData();
    this.actorResData.path = 'game/role';
    MsgHandler.registerListeners(this, {
      MSG_MAIN_ROLE_MOVE: this.OnMsgMainRoleMove,
      MSG_MAIN_ROLE_MOVE_END: this.OnMsgMainRoleMoveEnd,
      MSG_ON_KEY_DOWN: this.onMsgOnKeyDown,
      MSG_ON_KEY_UP: this.onMsgOnKeyUp,
      MSG_DIALOG_ONLOAD: this.onMsgDialogOnload,
      MSG_TIME_AT_9_PM: this.forgetWay,
      [MESSAGE.MSG_EAT_SOMETHING]: () => this.use(),
      [MESSAGE.MSG_MOVE_TO_POS]: this.obey,
      [MESSAGE.MSG_PEDESTRAIN_WARN_FIRST_FAIL]: (text: string) => this.database.setData('dialogue', text),
      [MESSAGE.ROLE_SHOCKED]: this.onMsgRoleShocked,
      [MESSAGE.MSG_ENTER_INDOOR]: this.forgetWay,
    });
    const saved = mgrGame.getRolePos();
    this.position = openPlace(mgrGame.isGround(saved) ? saved : mgrGame.getPathPointData('role'));
  }

  override createAITree(): void {
    this.root = new BTPrioritySelector();
    this.root.setTree([
      ...this.performing(),
      new BTPrioritySelector(new BTPreconditionFun(() => !mgrPerform.isPerforming())),
      [
        new BTSequence(new BTPreconditionFun(() => this.home !== null)),
        [new CallbackAction(() => this.comeHome())],
        ...fishingTree(this),
        ...livingTree(this),
      ],
    ]);
  }

  override onDrawn(node: ActorResNode): void {
    this.rigibody = node.getComponent(RigidBody);
    this.parts = findRoleParts(node.renderNode);
    const body = this.parts.spine?.node;
    body?.off('skeletonevent', this.onBodyEvent, this);
    body?.on('skeletonevent', this.onBodyEvent, this);
  }

  private onBodyEvent(name: string): void {
    if (name !== 'step') return;
    mgrSound.play(SOUND.step, this.bLeftFoot ? LEFT_FOOT : 0);
    this.bLeftFoot = !this.bLeftFoot;
  }

  override get skeleton(): Skeleton | null {
    return this.spine;
  }

  /** the body; its horizontal scale is 1 when the figure faces left and −1 when it faces right */
  get spine(): Skeleton | null {
    return this.parts?.spine ?? null;
  }

  // ---- every frame

  override update(dt: number): void {
    if (!this.spine) return;
    super.update(dt);
    this.easeVelocity(dt);
    this.updateDialog(dt);
    this.updateQuicklyClick(dt);
    this.updateRoleState();
  }

  updateRoleState(): void {
    if (this.parts) updateRoleLook(this, this.parts);
  }

  override updateLazy(): void {
    if (!this.spine) return;
    fitSteps(this.spine, this.moveSpeed);
    this.errand.update();
    // whoever closes the game in a cut-scene goes on from where the figure really was
    mgrGame.setRolePos(this.home?.pos ?? this.position);
  }

  // ---- moving

  override get moveSpeed(): number {
    if (mgrPerform.isPerforming()) return Number(this.database.getData('tempMoveSpeed')) || SLOW_SPEED;
    if (mgrFollow.isInFollow()) return SLOW_SPEED;
    const base = mgrPlayerState.getStateAnimationData().moveSpeed;
    return mgrBuff.calcBuffValue(base * this.debugSpeedMultiple, speedBuffs());
  }

  setDebugSpeedTimes(): void {
    this.debugSpeedMultiple = 7;
  }

  /** the speed that the body takes on, softly */
  steer(x: number, y: number): void {
    this.wantedVelocity.x = x;
    this.wantedVelocity.y = y;
  }

  /** stands still at once */
  halt(): void {
    this.steer(0, 0);
    if (this.rigibody) this.rigibody.linearVelocity = { x: 0, y: 0 };
  }

  private easeVelocity(dt: number): void {
    if (!this.rigibody) return;
    const { linearVelocity: velocity } = this.rigibody;
    const slack = SLACK ** dt;
    velocity.x = ease(velocity.x, this.wantedVelocity.x, slack);
    velocity.y = ease(velocity.y, this.wantedVelocity.y, slack);
  }

  override forward(dx: number): void {
    const scaleX = dx < 0 ? 1 : -1;
    if (this.spine) this.spine.node.scaleX = scaleX;
    const rod = this.parts?.fishRodSp;
    if (rod) rod.node.scaleX = scaleX;
  }

  bLeft(): boolean {
    return !!this.spine && this.spine.node.scaleX > 0;
  }

  /** where joystick or keys push it */
  get pushed(): Vec2 | null {
    return this.database.getData<Vec2>('moveDir') ?? null;
  }

  /** walks by itself to where it was sent */
  get bOnTheWay(): boolean {
    return Boolean(this.database.getData('target')) && !this.pushed;
  }

  /** whether the figure got stuck where nobody can walk */
  isInCollider(): boolean {
    const { position } = this;
    if (mgrGame.isIndoor(position)) return false;
    return !mgrGame.isGround(position) || mgrGame.findPolygon(position)?.bObstacle !== false;
  }

  /** whoever is sent elsewhere forgets what they were sent for */
  override move2Pos(target: Vec2, callback?: (() => void) | null): void {
    this.errand.forget();
    super.move2Pos(target, callback);
  }

  private obey(order: Order): void {
    this.errand.begin(order);
  }

  passDoor(): void {
    this.errand.passDoor();
  }

  OnMsgMainRoleMove(direction: Vec2): void {
    this.errand.forget();
    this.database.setData('moveDir', direction);
  }

  OnMsgMainRoleMoveEnd(): void {
    this.database.setData('moveDir', null);
  }

  onMsgOnKeyDown(key: string): void {
    if (!KEYS[key]) return;
    this.heldKeys.add(key);
    this.moveByKeys();
  }

  onMsgOnKeyUp(key: string): void {
    if (this.heldKeys.delete(withoutModifiers(key))) this.moveByKeys();
  }

  private moveByKeys(): void {
    let x = 0;
    let y = 0;
    // of two opposite keys the later one counts
    for (const key of this.heldKeys) {
      x = KEYS[key].x || x;
      y = KEYS[key].y || y;
    }
    const length = Math.hypot(x, y) || 1;
    this.moveDir.x = x / length;
    this.moveDir.y = y / length;
    if (this.heldKeys.size > 0) this.OnMsgMainRoleMove(this.moveDir);
    else this.OnMsgMainRoleMoveEnd();
  }

  /** a dialog may hide the world, and then nobody would stop the figure; whoever begins a talk stays for it */
  private onMsgDialogOnload({ viewName }: { viewName?: string }): void {
    this.halt();
    if (viewName === 'vStoryDialog') this.forgetWay();
  }

  /** picks something up */
  get bTaking(): boolean {
    return Boolean(this.database.getData('bTake'));
  }

  /** Runs at once, or as soon as what lies on the ground has been picked up. Nothing is wished for twice. */
  whenFree(thing: object, work: () => void): void {
    if (!this.bTaking) this.workOn({ thing, work });
    else if (thing !== this.inHand && !this.waiting.some((wish) => wish.thing === thing))
      this.waiting.push({ thing, work });
  }

  private workOn({ thing, work }: Wish): void {
    this.inHand = thing;
    work();
  }

  /** the hands are free: on to the next thing */
  goOnWorking(): void {
    const next = this.bTaking ? undefined : this.waiting.shift();
    if (next) this.workOn(next);
  }

  /** ends a walk to wherever it was sent, and whatever else was to be done */
  forgetWay(): void {
    this.waiting.length = 0;
    this.errand.forget();
    this.database.setData('pathFindCallback', null);
    this.database.setData('target', null);
  }

  // ---- animations

  override playMoveAnim(dt: number): void {
    this.setAnimation(this.database.getData('tempMoveAnim') || 'run');
    mgrBuff.addMoveDis(this.moveSpeed * dt);
    mgrGame.addYGBCSpeed(dt);
  }
  override playIdleAnim(_dt: number): void {
    this.setAnimation('idle');
    mgrGame.resetYGBCSpeed();
  }
  override playTakeAnim(): void {
    this.setAnimation('baoan_laji');
  }
  playCleanAnim(): void {
    this.setAnimation('idle');
  }
  override playUseAnim(callback?: () => void): void {
    // from the beginning, whatever is left of an earlier meal: the tree waits for this one's end
    this.spine?.play('ty_eat', false, callback, true);
  }

  /** A vehicle is drawn behind and before the figure; an empty name hides its layer. */
  setZaijuAnim(backAnimation: string, frontAnimation: string): void {
    this.bVehicleBehind = backAnimation !== '';
    const layers = [
      [this.parts?.zaijuBackSkeleton, backAnimation],
      [this.parts?.zaijuFrontSkeleton, frontAnimation],
    ] as const;
    for (const [layer, name] of layers) {
      show(layer?.node, name !== '');
      playAnimation(layer ?? null, name, true);
    }
  }

  onMsgRoleShocked(): void {
    const shock = this.parts?.shock;
    if (!shock) return;
    shock.active = true;
    Timer.callLater(2, () => show(shock, false), shock);
  }

  // ---- falling

  fall(): void {
    const now = mgrGameTimer.getCurTime();
    if (this.bFall || now - this.lastFallTime < FALL_INTERVAL) return;
    this.bFall = true;
    this.lastFallTime = now;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_TAKE_OUT_FOOD_FALL_COUNT, 1);
  }

  isFall(): boolean {
    return this.bFall;
  }

  standUp(): void {
    this.bFall = false;
    this.lastFallTime = mgrGameTimer.getCurTime();
  }

  // ---- talking

  /** Bubbles of the figure sit over its head: the last argument is their height. */
  override playBubble(
    text: string,
    kind = 'normal',
    duration = 2,
    callback?: (() => void) | null,
    offsetX = this.feedback?.dialogueOffsetX || 0,
    offsetY = BUBBLE_HEIGHT,
  ): void {
    super.playBubble(text, kind, duration, callback, offsetX, offsetY);
  }

  /** thinks aloud now and then */
  updateDialog(dt: number): void {
    if (!mgrGuide.isGuideCompleted(FIRST_GUIDE) || mgrPerform.isPerforming()) return;
    this.leftTipDuration -= Math.min(dt, 0.032);
    if (this.leftTipDuration > 0 || live.world?.bSpeaking) return;
    const text = this.getTip();
    if (!text) return;
    this.leftTipDuration = this.tipInterval;
    this.playBubble(text);
  }

  /** a remark on something that the figure stands near */
  getTip(): string | undefined {
    const remarks = mgrGame.npcConversionConfigs[''] ?? [];
    const fitting = remarks.filter(
      ({ conversationNpcName, condition }) =>
        mgrGame.isNear('role', conversationNpcName) && Condition.tryAnalysisCondition(condition),
    );
    return Tools.randomOne(fitting)?.content;
  }
}
