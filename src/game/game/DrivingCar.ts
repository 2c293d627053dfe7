/*
 * Shows a car that is steered through its blackboard: the flags 'bFadeOut' and 'bFadeIn' and the
 * entry 'target' each start one branch of its tree. The driver writes them and reads 'target' back
 * to learn when the drive is over. Where the car stands after loading comes from the driver's
 * record in mgrGame, so it fits the stage the round had reached.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import type { SceneNode } from '../../engine';
import { live } from '../live';
import { mgrGame } from '../manager/mgrGame';
import { BTPreconditionBool, BTPrioritySelector, BTSequence, isSet } from './_BT';
import { FadeInAction } from './action/FadeInAction';
import { FadeOutAction } from './action/FadeOutAction';
import { MoveWithStraight } from './action/MoveWithStraight';
import { RestData } from './action/RestData';
import { ACTOR_TYPE, Actor } from './framework/Actor';
import type { ActorResNode } from './framework/ActorResNode';

const SIZE = { width: 160, height: 110 };

/** A car. It does what its driver writes on its blackboard: comes, goes, and drives straight to a target. */
export class DrivingCar extends Actor {
  carData!: Tables['driven_car_npc_db'];
  private wheels: SceneNode[] = [];
  /** is seen once somebody unfolds it */
  private ticket: SceneNode | undefined;

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.DYNAMIC;
    this.carData = cfg.get_driven_car_npc_db(this.id) as Tables['driven_car_npc_db'];
    this.actorResData.path = this.carData.carPrefab;
    this.setContentSize(SIZE.width, SIZE.height);
    this.setAnchorPoint(0.5, 0);
    const index = mgrGame.getDrivingCarNpcInfo(Number(this.id))?.index ?? 0;
    this.position = this.stopAt(index);
    // The record's index names the stop being driven to or stood at, so the car looks along the
    // leg that leads there. At stop 0 there is no earlier stop to compare with.
    if (index > 0) this.forward(this.x - this.stopAt(index - 1).x);
  }

  stopAt(index: number) {
    return mgrGame.getPathPointData(this.carData.pathPoints[index][0]);
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    this.wheels = renderNode.children.slice(0, 2);
    this.ticket = renderNode.children[2];
  }

  override createAITree(): void {
    this.root = new BTPrioritySelector();
    // Fading out goes before fading in, and both before driving. Each flag is put back after its
    // fade, otherwise the same branch would be chosen again and the car would never get to its
    // target.
    this.root.setTree([
      new BTSequence(new BTPreconditionBool('bFadeOut', true)),
      [new FadeOutAction(this), new RestData('bFadeOut', false)],
      new BTSequence(new BTPreconditionBool('bFadeIn', true)),
      [new FadeInAction(this), new RestData('bFadeIn', false)],
      new BTSequence(isSet('target')),
      [new MoveWithStraight(this)],
    ]);
  }

  override updateLazy(): void {
    // Mirroring the ticket together with the car cancels out: -1 times -1 is 1, so its text reads
    // the right way round.
    live.world?.hideNpcTitle(this);
    // whoever reads it must not need a mirror
    if (this.ticket) this.ticket.scaleX = this.scaleX;
  }

  checkIsInNoParkingArena(): void {
    this.database.setData('bInNoParkingRect', mgrGame.isInNoParkingRect(this.runTimeRect));
  }
  cancleInNoParkingArena(): void {
    this.database.setData('bInNoParkingRect', false);
  }

  override get moveSpeed(): number {
    return 300;
  }

  override playMoveAnim(dt: number): void {
    for (const wheel of this.wheels) {
      // Distance over circumference gives the share of a turn: a wheel 30 wide has a circumference
      // of about 94, so 30 units of way in 0.1 seconds turn it by about 115 degrees.
      wheel.angle = (wheel.angle + ((dt * this.moveSpeed) / (wheel.width * Math.PI)) * 360) % 360;
    }
  }

  override forward(dx: number): void {
    // The unmirrored picture looks left, and a dx of 0 counts as left too.
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
