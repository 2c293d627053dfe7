/*
 * Builds actors for named buildings out of a static table, which has to be filled by registration
 * before anything is asked for. A building takes its place from the building data and has a speed
 * of 0.
 */
import { host, type SceneNode } from '../../../engine';
import { mgrGame } from '../../manager/mgrGame';
import { Actor } from './Actor';
import { type ActorClass, ActorRegistry } from './ActorRegistry';
import { placeActor } from './placement';

/** An object from the building placements of the map data. */
export class BuildingBase extends Actor {
  private static readonly kinds = new ActorRegistry();

  static registerNpcLogicEntity(name: string, type: ActorClass): void {
    BuildingBase.kinds.register(name, type);
  }

  static getNpcLogicEntity(name: string, id: number | string, parent: SceneNode): Actor | undefined {
    const actor = BuildingBase.kinds.make(name, id, parent);
    // A name without a class is reported and yields undefined, so callers have to expect that.
    if (!actor) host.error(`getNpcLogicEntity:${name}`);
    return actor;
  }

  override loadBaseData(): void {
    placeActor(this, mgrGame.buildingDatas);
  }

  override get moveSpeed(): number {
    return 0;
  }
}
