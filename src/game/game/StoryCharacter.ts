/*
 * Sets up a figure of the city and decides what it does from moment to moment. `loadBaseData`
 * gives it size and place, `onDrawn` finds its skeleton and starts listening for bubble texts, and
 * `createAITree` joins the cut-scene branches with those of `living`. Subclasses alter the daily
 * life by overriding `living`, with `waiting` as a building block, or by filling in
 * `noticeFigure`.
 */
import { Skeleton } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrGame } from '../manager/mgrGame';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { type BTList, BTPreconditionFun, BTPrioritySelector, BTSequence } from './_BT';
import { CallbackAction } from './action/CallbackAction';
import { CustomBTAction } from './action/CustomBTAction';
import type { ActorResNode } from './framework/ActorResNode';
import { Performer } from './framework/Performer';
import { Remarks } from './framework/Remarks';

const SPEED = 100;

/** Somebody of the city's stories: stands in their place, says a word to passers-by, and can be talked to. */
export class StoryCharacter extends Performer {
  /**
   * Null until `onDrawn` has run, so a reader of `skeleton` has to allow for a figure that is not
   * drawn yet.
   */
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
    // The list from `living` is not spread, so it becomes the children of the guarded selector
    // before it. When a cut-scene starts, that one guard fails and whatever was running in daily
    // life is cleared.
    this.root.setTree([
      ...this.performing(),
      new BTPrioritySelector(new BTPreconditionFun(() => !mgrPerform.isPerforming())),
      this.living(),
    ]);
  }

  /** what the character does without a cut-scene, the most pressing first */
  protected living(): BTList {
    return [
      ...this.waiting(() => mgrNpc.getNpcTaskPos(this.npcId)),
      new BTSequence(),
      [new CallbackAction(() => this.comeHome())],
    ];
  }

  /** stands at a path point for as long as somebody names one; the hour may name another */
  protected waiting(pointOf: () => string | undefined): BTList {
    let point: string | undefined;
    const go = () => {
      // Remembered so that a change can be noticed: if `pointOf` goes from 'a' to 'b', the action
      // ends, the sequence starts over and this function takes the figure to 'b'. If no point is
      // named any more, the precondition stops the sequence instead.
      point = pointOf();
      this.leaveHome();
      this.standAt(mgrGame.getPathPointData(point ?? ''));
    };
    return [
      new BTSequence(new BTPreconditionFun(() => !!pointOf())),
      [new CustomBTAction(go, () => pointOf() === point)],
    ];
  }

  override updateLazy(): void {
    super.updateLazy();
    if (!this.resNode?.isLoaded()) return;
    this.noticeFigure();
    this.showGenerallInteractiveTitle();
    if (this.active && !mgrPerform.isPerforming()) this.remarks.tryPlay();
  }

  /** for those who have more in mind than a remark */
  protected noticeFigure(): void {}

  onMsgNpcPurpple({ name, tip }: { name: string; tip: string }): void {
    if (name === this.name) this.playBubble(tip);
  }

  override get moveSpeed(): number {
    // An unwritten speed becomes NaN, which is falsy like 0, so both fall back to `SPEED`.
    return (mgrPerform.isPerforming() && Number(this.database.getData('tempMoveSpeed'))) || SPEED;
  }
  override playMoveAnim(): void {
    this.setAnimation('walk');
  }
  override forward(dx: number): void {
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
