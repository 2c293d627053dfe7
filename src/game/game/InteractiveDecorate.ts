/*
 * Puts a fixed thing of the scene in its place, shows or hides it by its condition, and lets it
 * speak. Once its picture is loaded, each lazy update sets the opacity, then the title, then tries
 * a remark. Bubbles come separately, by a message that names the one meant.
 */
import { Skeleton } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { Condition } from '../manager/Condition';
import { mgrGame } from '../manager/mgrGame';
import { Actor } from './framework/Actor';
import type { ActorResNode } from './framework/ActorResNode';
import { placeActor } from './framework/placement';
import { playAnimation } from './framework/playAnimation';
import { Remarks } from './framework/Remarks';

/** A shop, a door, a bed, a street musician: stands in its place and can be talked to. */
export class InteractiveDecorate extends Actor {
  /**
   * Null until the picture is drawn, and afterwards too if that has no skeleton.
   */
  skeleton: Skeleton | null = null;
  private readonly remarks = new Remarks(this);

  override loadBaseData(): void {
    placeActor(this, mgrGame.decorateInteractive);
    MsgHandler.registerListeners(this, { MSG_NPC_PURPPLE: this.onMsgNpcPurpple });
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    this.skeleton = renderNode.getComponentInChildren(Skeleton);
  }

  override updateLazy(): void {
    if (!this.resNode?.isLoaded()) return;
    // A closed one is only made invisible: it stays in the scene and reappears when isOpen() holds
    // again.
    if (this.active) this.opacity = this.isOpen() ? 255 : 0;
    this.showGenerallInteractiveTitle();
    if (this.active) this.remarks.tryPlay();
  }

  private isOpen(): boolean {
    const { feedback } = this;
    // Without feedback it counts as closed, whatever else holds.
    return !!feedback && !mgrGame.isPunishing(this.name) && Condition.tryAnalysisCondition(feedback.Condition);
  }

  onMsgNpcPurpple({ name, tip }: { name: string; tip: string }): void {
    // The message reaches every listener, so each picks out its own name.
    if (name === this.name) this.playBubble(tip, 'normal');
  }

  override playAnim(name: string, _dt = 0, bLoop = true, callback?: (() => void) | null): void {
    playAnimation(this.skeleton, name, bLoop, callback);
  }

  override forward(dx: number): void {
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
