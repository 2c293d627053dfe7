import { Skeleton } from '../../../engine';
import { ACTOR_RES_TYPE } from './Actor';
import { ActorResNode } from './ActorResNode';
import { NPCBase } from './NPCBase';
import { fitSteps, playAnimation } from './playAnimation';

/** Somebody who goes through the streets on foot, drawn by one skeleton that looks to the left. */
export abstract class Walker extends NPCBase {
  protected skeleton: Skeleton | null = null;

  protected loadSkeleton(path: string): void {
    this.actorResData = { path, type: ACTOR_RES_TYPE.spine };
    const node = new ActorResNode(this);
    node.registerInstallEndCallback(() => {
      this.skeleton = node.renderNode.getComponentInChildren(Skeleton);
    }, 1);
    this.setResNode(node);
  }

  override updateLazy(): void {
    if (this.skeleton) fitSteps(this.skeleton, this.moveSpeed);
  }

  override playMoveAnim(): void {
    playAnimation(this.skeleton, 'walk', true);
  }

  override forward(dx: number): void {
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
