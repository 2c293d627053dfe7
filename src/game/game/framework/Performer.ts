import type { Skeleton, Vec2 } from '../../../engine';
import { mgrGame } from '../../manager/mgrGame';
import { mgrPerform } from '../../manager/plot/mgrPerform';
import { type BTList, BTParallelFlexible, BTPreconditionBool, BTPreconditionFun, BTSequence, isSet } from '../_BT';
import { CallbackAction } from '../action/CallbackAction';
import { FadeOutAction } from '../action/FadeOutAction';
import { PathFindingAction } from '../action/PathFindingAction';
import { RestData } from '../action/RestData';
import { NPCBase } from './NPCBase';
import { playAnimation } from './playAnimation';

/** Somebody who can play a part in cut-scenes, and stands afterwards where they stood before. */
export abstract class Performer extends NPCBase {
  /**
   * Place and looks before something called them away: a cut-scene, a task, a game. There is only one such place,
   * however many calls follow each other; it is given back when nothing holds them any more.
   */
  home: { pos: Vec2; opacity: number; anim: string } | null = null;

  abstract get skeleton(): Skeleton | null;

  setAnimation(name: string, bLoop = true, callback?: (() => void) | null): void {
    playAnimation(this.skeleton, name, bLoop, callback);
  }
  override playAnim(name: string, _dt = 0, bLoop = true, callback?: (() => void) | null): void {
    this.setAnimation(name, bLoop, callback);
  }

  /** the branch of the tree that carries out the orders of a cut-scene */
  protected performing(): BTList {
    const { database } = this;
    return [
      new BTParallelFlexible(new BTPreconditionFun(() => mgrPerform.isPerforming(this.name))),
      [
        new CallbackAction(() => this.leaveHome()),
        new BTSequence(isSet('appearPoint')),
        [
          new CallbackAction(() => {
            this.position = mgrGame.getPathPointData(database.getData('appearPoint') ?? '');
            database.setData('appearPoint', null);
            this.finishBehavior();
          }),
        ],
        new BTSequence(isSet('targetPoint')),
        [
          new CallbackAction(() => {
            const { x, y } = mgrGame.getPathPointData(database.getData('targetPoint') ?? '');
            database.setData('target', { x, y });
          }),
          new PathFindingAction(this),
          new CallbackAction(() => this.arrive()),
        ],
        new BTSequence(new BTPreconditionBool('bFadeOut', true)),
        [new FadeOutAction(this), new RestData('bFadeOut', false)],
      ],
    ];
  }

  protected leaveHome(): void {
    if (this.home) return;
    const { x, y } = this.position;
    this.home = { pos: { x, y }, opacity: this.opacity, anim: this.skeleton?.animation || 'idle' };
  }

  protected comeHome(): void {
    if (!this.home) return;
    const { pos, opacity } = this.home;
    this.opacity = opacity;
    this.standAt(pos);
    this.home = null;
  }

  /** as calm as at home; a cut-scene may have left tears and orders behind */
  protected standAt(place: Vec2): void {
    this.position = place;
    this.setAnimation(this.home?.anim ?? 'idle');
    this.clearOrders();
    this.database.setData('appearPoint', null);
    this.database.setData('bFadeOut', false);
  }

  private arrive(): void {
    this.setAnimation(this.database.getData('tempIdleAnim') || 'idle');
    this.clearOrders();
    this.finishBehavior();
  }

  private clearOrders(): void {
    for (const key of ['tempIdleAnim', 'tempMoveAnim', 'targetPoint', 'tempMoveSpeed'])
      this.database.setData(key, null);
  }

  private finishBehavior(): void {
    if (this.executingBehavior) this.executingBehavior.executed = true;
  }
}
