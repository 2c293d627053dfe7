import type { Actor } from '../game/framework/Actor';

/** Cut-scenes. None runs yet. */
export class mgrPerform {
  /** with a name: whether that performer takes part */
  static isPerforming(_name?: string): boolean {
    return false;
  }
  static registerPerform(_actor: Actor): void {}
}
