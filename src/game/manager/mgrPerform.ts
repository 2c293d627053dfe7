import type { Actor } from '../game/framework/Actor';

/** Cut-scenes. None runs yet. */
export class mgrPerform {
  static onLoad(): void {}
  /** with a name: whether that performer takes part */
  static isPerforming(_name?: string): boolean {
    return false;
  }
  static registerPerform(_actor: Actor): void {}
  /** a second script waits for nobody: it is refused while one plays */
  static playScript(_scriptId: number, callback?: () => void): void {
    callback?.();
  }
  /** called with every frame of the game scene */
  static updatePerforming(_seconds: number): void {}
}
