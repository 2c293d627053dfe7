import type { SceneNode } from '../../../engine';
import type { Actor } from './Actor';

export type ActorClass<T extends Actor = Actor> = new (name: string, id: number | string, parent: SceneNode) => T;

/** Which class serves a name of the map data. One class may serve several names. */
export class ActorRegistry {
  private readonly classes = new Map<string, ActorClass>();

  register(name: string, type: ActorClass): void {
    this.classes.set(name, type);
  }

  /** a started actor, none for a name without a class */
  make(name: string, id: number | string, parent: SceneNode): Actor | undefined {
    const type = this.classes.get(name);
    if (!type) return undefined;
    const actor = new type(name, id, parent);
    actor.begin();
    return actor;
  }
}
