/*
 * Gives street walkers their look and gait. The skeleton stays null until the node is drawn, so
 * the steps are fitted only from then on.
 */
import { Skeleton } from '../../../engine';
import type { ActorResNode } from './ActorResNode';
import { ACTOR_RES_TYPE } from './ActorResNode';
import { NPCBase } from './NPCBase';
import { fitSteps, playAnimation } from './playAnimation';

/** Somebody who goes through the streets on foot, drawn by one skeleton that looks to the left. */
export abstract class Walker extends NPCBase {
  protected skeleton: Skeleton | null = null;

  override loadBaseData(): void {
    super.loadBaseData();
    // The node copies this record in its constructor, so it has to be set before one is made.
    this.actorResData = { path: this.name, type: ACTOR_RES_TYPE.spine };
    this.setContentSize(72, 115);
    this.setAnchorPoint(0.5, 0);
  }

  override onDrawn({ renderNode }: ActorResNode): void {
    this.skeleton = renderNode.getComponentInChildren(Skeleton);
  }

  /**
   * Replaces the inherited check, which sets opacity by condition and cut-scene.
   */
  override updateLazy(): void {
    if (this.skeleton) fitSteps(this.skeleton, this.moveSpeed);
  }

  override playMoveAnim(): void {
    playAnimation(this.skeleton, 'walk', true);
  }

  override forward(dx: number): void {
    // The picture looks left, so 1 keeps it and -1 mirrors it; dx = 0 also faces left.
    this.scaleX = dx <= 0 ? 1 : -1;
  }
}
