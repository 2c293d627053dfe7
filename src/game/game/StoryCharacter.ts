import { Skeleton, type Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrGame } from '../manager/mgrGame';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrPerform } from '../manager/mgrPerform';
import { BTPreconditionFun, BTPrioritySelector, BTSequence } from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { PauseAction } from './action/PauseAction';
import type { ActorResNode } from './framework/ActorResNode';
import { Performer } from './framework/Performer';
import { Remarks } from './framework/Remarks';

const SPEED = 100;

/** Somebody of the city's stories: stands in their place, says a word to passers-by, and can be talked to. */
export class StoryCharacter extends Performer {
  /** where the character stood before a task called them elsewhere */
  nonTaskPos: Vec2 | null = null;
  private body: Skeleton | null = null;
  private readonly remarks = new Remarks(this);

  override get skeleton(): Skeleton | null {
    return this.body;
  }

  override loadBaseData(): void {
    super.loadBaseData();
    this.bGlobalUpdate = true;
    this.setContentSize(72, 115);
    this.setAnchorPoint(0.5, 0);
    const place = mgrGame.getNpcPos(this.name, Number(this.id));
    if (place) this.position = place;
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    this.body = renderNode.getComponentInChildren(Skeleton);
    MsgHandler.registerListeners(this, { MSG_NPC_PURPPLE: this.onMsgNpcPurpple });
  }

  override createAITree(): void {
    this.root = new BTPrioritySelector();
    this.root.setTree([
      ...this.performing(),
      new BTPrioritySelector(new BTPreconditionFun(() => !mgrPerform.isPerforming())),
      [
        new BTSequence(new BTPreconditionFun(() => this.taskPoint !== undefined)),
        [new CallbackAction(() => this.goToTask()), new PauseAction(this)],
        new BTSequence(),
        [new CallbackAction(() => this.comeBack())],
      ],
    ]);
  }

  private get taskPoint(): string | undefined {
    return mgrNpc.getNpcTaskPos(this.npcId);
  }

  private goToTask(): void {
    const { x, y } = this.position;
    this.nonTaskPos = { x, y };
    this.position = mgrGame.getPathPointData(this.taskPoint ?? '');
  }

  private comeBack(): void {
    if (this.nonTaskPos) this.position = this.nonTaskPos;
    this.nonTaskPos = null;
    this.restoreAfterPerform();
  }

  override updateLazy(): void {
    super.updateLazy();
    if (!this.resNode?.isLoaded()) return;
    this.showGenerallInteractiveTitle();
    if (this.active && !mgrPerform.isPerforming()) this.remarks.tryPlay();
  }

  onMsgNpcPurpple({ name, tip }: { name: string; tip: string }): void {
    if (name === this.name) this.playBubble(tip);
  }

  override get moveSpeed(): number {
    return (mgrPerform.isPerforming() && Number(this.database.getData('tempMoveSpeed'))) || SPEED;
  }
  override playMoveAnim(): void {
    this.setAnimation('walk');
  }
  override forward(dx: number): void {
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
