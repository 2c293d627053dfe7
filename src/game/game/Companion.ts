/*
 * Runs the behaviour of a story character as a tree that is tried from the top: a task place or
 * hiding place comes first, then a walk behind the figure, then the end of a chance meeting, then
 * the way home. The walk alternates between staying and following, with curPetState passing the
 * turn from one to the other. bOnFoot is shared by the walk, the hiding and the return: it decides
 * whether she walks home in sight or is simply put back there. Targets travel through the
 * blackboard entry 'target', which is set before the path finding starts.
 */
import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrAccident } from '../manager/mgrAccident';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import { mgrLove } from '../manager/mgrLove';
import { mgrNpc } from '../manager/mgrNpc';
import { type BTList, BTParallel, BTPreconditionFun, BTPrioritySelector, BTSequence, ParallelFunction } from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { PathFindingAction } from './action/PathFindingAction';
import { StoryCharacter } from './StoryCharacter';

/** on each axis */
const MEETING_BEGINS = 200;
/**
 * Larger than the distance at which a meeting begins, so that one at the edge doesn't flicker:
 * with the figure 240 away on one axis no meeting starts, but one already running isn't reset
 * either.
 */
const MEETING_ENDS = 280;
const BESIDE = 100;
const BEHIND = 50;
/** nobody sees her so far away: the figure has gone through a door, or taken a rickshaw */
const LEFT_BEHIND = 900;
/** a figure that has moved less needs no other way */
const SAME_PLACE = 6;

enum PET_STATE {
  st_stay = 1,
  st_follow = 6,
}

/**
 * Takes a closure, so the test reads the state at the moment the tree asks and not when the tree
 * is built.
 */
const when = (test: () => boolean) => new BTPreconditionFun(test);

/** One of the four whom the player can fall in love with: meets the figure by chance, walks along, and hides. */
export class Companion extends StoryCharacter {
  private curPetState = PET_STATE.st_follow;
  /** somebody sees her leave: she goes home on foot */
  private bOnFoot = false;
  /** where the figure could last be walked after */
  private trace: Vec2 | null = null;

  override loadBaseData(): void {
    super.loadBaseData();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_NPC_PLAY_ANIM]: this.onMsgNpcPlayAnim });
  }

  /**
   * Order is priority here. The last sequence has no condition and catches whatever the others
   * leave, for example a walk that ended more than LEFT_BEHIND away: then she is put home without
   * walking.
   */
  protected override living(): BTList {
    const { npcId } = this;
    return [
      ...this.waiting(() => mgrNpc.getNpcTaskPos(npcId)),
      ...this.waiting(() => this.hidingPlace()),
      new BTPrioritySelector(when(() => mgrFollow.isNpcInFollow(npcId))),
      this.following(),
      new BTSequence(when(() => mgrAccident.isNpcInAccident(npcId) && !this.isFigureWithin(MEETING_ENDS))),
      [new CallbackAction(() => mgrLove.resetAccidentEvent())],
      new BTSequence(when(() => this.bOnFoot && this.home !== null && this.distance < LEFT_BEHIND)),
      [
        // not in the middle of what she says
        new CustomBTAction(null, () => DialogBase.hasDialogExists()),
        new CallbackAction(() => this.goHome()),
        new PathFindingAction(this),
        new CallbackAction(() => this.comeHome()),
      ],
      new BTSequence(),
      [new CallbackAction(() => this.comeHome())],
    ];
  }

  private hidingPlace(): string | undefined {
    if (!mgrHideAndSeek.isNpcInHide(this.npcId)) return undefined;
    // Noted each time the place is asked for while she hides, so the last answer decides how she
    // leaves: on foot if the figure was near, otherwise straight home.
    this.bOnFoot = this.isFigureWithin(MEETING_ENDS);
    return mgrHideAndSeek.getHidePos()?.pathPoint;
  }

  /** out of a room only the door leads home */
  private goHome(): void {
    if (this.home) this.database.setData('target', { ...mgrGame.getRealTargetPos(this.position, this.home.pos) });
  }

  protected override comeHome(): void {
    this.bOnFoot = false;
    super.comeHome();
  }

  // ---- a walk together

  private following(): BTList {
    // The first sequence runs once per walk, since it sets bOnFoot itself. Catching up after a
    // long gap stands before staying and following, so neither of them has to bridge it.
    return [
      new BTSequence(when(() => !this.bOnFoot)),
      [
        new CallbackAction(() => {
          this.leaveHome();
          this.bOnFoot = true;
        }),
      ],
      new BTSequence(when(() => this.distance > LEFT_BEHIND)),
      [
        new CallbackAction(() => {
          // Beyond LEFT_BEHIND she is set down at the goal at once instead of walking there.
          this.position = this.goal;
        }),
      ],
      new BTSequence(when(() => this.curPetState === PET_STATE.st_stay)),
      [
        new CustomBTAction(
          () => this.setAnimation('idle'),
          () => this.distance < BESIDE,
        ),
        new CallbackAction(() => {
          this.curPetState = PET_STATE.st_follow;
        }),
      ],
      new BTSequence(when(() => this.curPetState === PET_STATE.st_follow)),
      [
        new CallbackAction(() => this.aim()),
        new BTParallel(ParallelFunction.Or),
        [
          new CustomBTAction(null, () => {
            // Returning true keeps this half running, so that under Or only the end of the path
            // finding finishes the pair; meanwhile the target moves along with the figure.
            this.keepAiming();
            return true;
          }),
          new PathFindingAction(this, true),
        ],
        new CallbackAction(() => {
          this.curPetState = PET_STATE.st_stay;
        }),
      ],
    ];
  }

  private get distance(): number {
    const role = live.world?.role;
    // Without a figure this is 0, which counts as beside it: she neither jumps nor sets off.
    return role ? Math.hypot(role.x - this.x, role.y - this.y) : 0;
  }

  /** nobody can run away from her */
  override get moveSpeed(): number {
    // Speed grows with the gap: at 250 she walks 2.5 times as fast, and within 100 the factor
    // stays 1.
    const hurry = mgrFollow.isNpcInFollow(this.npcId) ? Math.max(1, this.distance / BESIDE) : 1;
    return super.moveSpeed * hurry;
  }

  /** at the figure's back, or as near as one can walk */
  private get goal(): Vec2 {
    const role = live.world?.role;
    if (!role) return { ...this.position };
    const behind = { x: role.x + (role.bLeft() ? BEHIND : -BEHIND), y: role.y };
    const here = { x: role.x, y: role.y };
    // A place outside the net yields undefined, not false, and is refused like an obstacle. If
    // both places fail, the last good one stays the goal.
    this.trace = [behind, here].find((place) => mgrGame.findPolygon(place)?.bObstacle === false) ?? this.trace;
    return this.trace ?? here;
  }

  private aim(): void {
    this.database.setData('target', this.goal);
  }

  private keepAiming(): void {
    const target = this.database.getData<Vec2>('target');
    const { goal } = this;
    // Writing the target only after a real move spares a new path for each tiny shift of the
    // figure.
    if (target && Math.hypot(goal.x - target.x, goal.y - target.y) > SAME_PLACE) this.database.setData('target', goal);
  }

  // ---- chance meetings

  private isFigureWithin(range: number): boolean {
    const role = live.world?.role;
    // A missing figure counts as near, so a meeting isn't reset merely because there is nobody to
    // measure against.
    return !role || (Math.abs(role.x - this.x) <= range && Math.abs(role.y - this.y) <= range);
  }

  protected override noticeFigure(): void {
    const role = live.world?.role;
    if (!role || !this.active || this.opacity === 0) return;
    const bNear = Math.abs(role.x - this.x) < MEETING_BEGINS && Math.abs(role.y - this.y) < MEETING_BEGINS;
    if (bNear && mgrLove.isCanNpcTriggerAccidentEvent(this.npcId)) mgrLove.triggerAccidentEvent(this.npcId);
  }

  // ---- looks

  private onMsgNpcPlayAnim({ npcId, anim }: { npcId: number; anim: string }): void {
    if (npcId === this.npcId) this.setAnimation(anim, false, () => this.setAnimation('idle'));
  }

  override playIdleAnim(): void {
    this.setAnimation('idle');
  }
}
