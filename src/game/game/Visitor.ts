/*
 * Takes a visitor through three stages, running to the figure, handing over and leaving, each a
 * sequence guarded by its own flag in the database. A stage finishes by raising the next flag and
 * lowering its own, and the last one ends with the visitor destroying itself. Subclasses supply
 * looks, starting point and animations through `visit`, while `update` fades the visitor in until
 * the way back begins.
 */
import type { SceneNode } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { mgrGame } from '../manager/mgrGame';
import { BTParallel, BTPreconditionBool, BTPrioritySelector, BTSequence, ParallelFunction } from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import { DestorySelfAction } from './action/DestorySelfAction';
import { FadeOutAction } from './action/FadeOutAction';
import { PathFindingAction } from './action/PathFindingAction';
import { PlayAnimationAction } from './action/PlayAnimationAction';
import { RestData } from './action/RestData';
import { playAnimation } from './framework/playAnimation';
import { Walker } from './framework/Walker';

export interface Visit {
  spineId: string;
  /** path point at which the visitor appears */
  from: string;
  /** seconds */
  fadeIn: number;
  moveAnim: string;
  sendAnim: string;
}

const SEND_TIME = 1;
/** whoever hands something over stands beside the figure, not on its feet */
const BESIDE = 60;
const LEAVES_TO = 'role';

/** Somebody who runs to the figure, hands something over and goes away again, for good. */
export abstract class Visitor extends Walker {
  private sendUseTime = 0;

  /**
   * `outCallback` is called when the leaving stage begins, before the walk and the fade-out, so
   * the visitor still exists at that moment.
   */
  constructor(
    name: string,
    id: number | string,
    parent: SceneNode,
    private readonly outCallback: () => void,
  ) {
    super(name, id, parent);
  }

  /**
   * Read as early as `loadBaseData` and again on updates, so it has to be answerable by then and
   * cheap to ask.
   */
  protected abstract get visit(): Visit;

  override loadBaseData(): void {
    super.loadBaseData();
    this.actorResData.path = this.visit.spineId;
    // whoever is out of sight has to arrive as well
    this.bGlobalUpdate = true;
    this.scale = 0.9;
    this.opacity = 0;
    this.position = mgrGame.getPathPointData(this.visit.from);
  }

  override createAITree(): void {
    const { database } = this;
    const stage = (key: string) => new BTSequence(new BTPreconditionBool(key, true));
    // Has to be written for the visit to begin: an unwritten key does not equal true, and no stage
    // would pass.
    database.setData('bRun', true);
    this.root = new BTPrioritySelector();
    // In each stage the next flag is raised before the own one is lowered. A sequence moves on by
    // one child per tick and its guard is checked again in between, so lowering first would stop
    // the stage before it could raise the next. The way out uses a copy of the path point, so
    // writing to the target cannot alter the point itself.
    this.root.setTree([
      stage('bRun'),
      [
        // the figure's own place: it may walk on
        new CallbackAction(() => database.setData('target', live.world?.role?.position)),
        new BTParallel(ParallelFunction.Or),
        [new CustomBTAction(null, () => !this.isBesideFigure()), new PathFindingAction(this)],
        new RestData('bSend', true),
        new RestData('bRun', false),
      ],
      stage('bSend'),
      [
        new BTParallel(ParallelFunction.Or),
        [
          new PlayAnimationAction(this, this.visit.sendAnim),
          new CustomBTAction(
            () => this.inSend(),
            (dt) => this.exeSend(dt),
          ),
        ],
        new RestData('bBack', true),
        new RestData('bSend', false),
      ],
      stage('bBack'),
      [
        new CallbackAction(() => this.outCallback()),
        new CallbackAction(() => database.setData('target', { ...mgrGame.getPathPointData(LEAVES_TO) })),
        new PathFindingAction(this),
        new FadeOutAction(this),
        new DestorySelfAction(this),
      ],
    ]);
  }

  override update(dt: number): void {
    // Adds 255 spread over `fadeIn` seconds: with 0.5 seconds and a `dt` of 0.1 that is 51 per
    // update. It stops at `bBack`, or it would work against the fade-out.
    if (!this.database.getData('bBack')) this.opacity += (255 / this.visit.fadeIn) * dt;
    super.update(dt);
  }

  private isBesideFigure(): boolean {
    const role = live.world?.role;
    // The limit itself does not count: offsets of 30 and 40 give 50 and pass, 36 and 48 give
    // exactly 60 and don't. Without a figure the answer is false, which leaves the end of the run
    // to the path finding.
    return !!role && Math.hypot(role.x - this.x, role.y - this.y) < BESIDE;
  }

  protected inSend(): void {
    this.sendUseTime = 0;
    MsgHandler.announce(MESSAGE.MSG_EAT_SOMETHING);
  }

  private exeSend(dt: number): boolean {
    this.sendUseTime += dt;
    // True means go on. With a `dt` of 0.25 the fourth call reaches 1 and ends the hand-over,
    // unless the animation beside it has ended first.
    return this.sendUseTime < SEND_TIME;
  }

  override get moveSpeed(): number {
    return 500;
  }
  override playMoveAnim(): void {
    this.playAnim(this.visit.moveAnim);
  }
  override playAnim(name: string): void {
    playAnimation(this.skeleton, name, true);
  }
  override forward(dx: number): void {
    // Changes the sign and keeps the size: 0.9 becomes -0.9 for a move to the right.
    this.scaleX = (dx < 0 ? 1 : -1) * Math.abs(this.scaleX);
  }
}
