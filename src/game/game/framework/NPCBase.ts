import { host, type SceneNode } from '../../../engine';
import { Condition } from '../../manager/Condition';
import { mgrPerform } from '../../manager/plot/mgrPerform';
import { ACTOR_TYPE, Actor } from './Actor';
import { type ActorClass, ActorRegistry } from './ActorRegistry';

/** Somebody who lives in the city. Kinds run `loadBaseData` first and then place themselves. */
export class NPCBase extends Actor {
  private static readonly kinds = new ActorRegistry();

  static registerNpcLogicEntity(name: string, type: ActorClass): void {
    NPCBase.kinds.register(name, type);
  }

  static getNpcLogicEntity(name: string, id: number | string, parent: SceneNode): Actor | undefined {
    const actor = NPCBase.kinds.make(name, id, parent);
    if (!actor) host.error(`nobody plays "${name}"`);
    return actor;
  }

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.DYNAMIC;
  }

  /** Those who have nothing to do here at this hour, or no part in the running cut-scene, are not seen. */
  override updateLazy(): void {
    if (!this.active || !this.resNode?.isLoaded()) return;
    if (mgrPerform.isPerforming()) {
      if (!mgrPerform.isPerforming(this.name)) this.opacity = 0;
      return;
    }
    const { feedback } = this;
    this.opacity = feedback && Condition.tryAnalysisCondition(feedback.Condition) ? 255 : 0;
  }
}
