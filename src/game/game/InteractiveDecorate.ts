import { Skeleton } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { Tools } from '../../zbframework/utils/Tools';
import { GameController } from '../component/GameController';
import { Condition } from '../manager/Condition';
import { mgrGame } from '../manager/mgrGame';
import { Actor } from './framework/Actor';
import { ActorResNode } from './framework/ActorResNode';
import { placeActor } from './framework/placement';
import { playAnimation } from './framework/playAnimation';

/** how near the figure must be for somebody to speak up */
const EARSHOT = 200;

/** A shop, a door, a bed, a street musician: stands in its place and can be talked to. */
export class InteractiveDecorate extends Actor {
  /** seconds of real time between two remarks */
  tipInterval = 10;
  lastTipTime = 0;
  skeleton: Skeleton | null = null;

  override loadBaseData(): void {
    placeActor(this, mgrGame.decorateInteractive);
    MsgHandler.registerListeners(this, { MSG_NPC_PURPPLE: this.onMsgNpcPurpple });
  }

  override loadRes(): void {
    const node = new ActorResNode(this);
    node.registerInstallEndCallback(() => {
      this.skeleton = node.renderNode.getComponentInChildren(Skeleton);
    }, 1);
    this.setResNode(node);
  }

  override updateLazy(): void {
    if (!this.resNode?.isLoaded()) return;
    if (this.active) this.opacity = this.isOpen() ? 255 : 0;
    this.showGenerallInteractiveTitle();
    if (this.active) this.tryPlayTip();
  }

  private isOpen(): boolean {
    const { feedback } = this;
    return !!feedback && !mgrGame.isPunishing(this.name) && Condition.tryAnalysisCondition(feedback.Condition);
  }

  private tryPlayTip(): void {
    const role = GameController.ins?.role;
    if (!role || this.opacity === 0) return;
    if (Math.abs(role.x - this.x) > EARSHOT || Math.abs(role.y - this.y) > EARSHOT) return;
    const now = Tools.time();
    if (now - this.lastTipTime < this.tipInterval) return;
    const remarks = mgrGame.npcConversionConfigs[this.name] ?? [];
    const tip = Tools.randomOne(remarks.filter(({ condition }) => Condition.tryAnalysisCondition(condition)));
    if (!tip) return;
    this.lastTipTime = now;
    this.playBubble(tip.content, 'normal');
  }

  onMsgNpcPurpple({ name, tip }: { name: string; tip: string }): void {
    if (name === this.name) this.playBubble(tip, 'normal');
  }

  override playAnim(name: string, _dt = 0, bLoop = true, callback?: (() => void) | null): void {
    playAnimation(this.skeleton, name, bLoop, callback);
  }

  override forward(dx: number): void {
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
