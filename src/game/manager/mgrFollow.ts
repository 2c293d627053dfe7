import type { Actor } from '../game/framework/Actor';

/** Walks together. Nobody goes for one yet. */
export class mgrFollow {
  static onLoad(): void {}
  static isInFollow(): boolean {
    return false;
  }
  static registerFollowConversation(_actor: Actor): void {}
  static updateFollow(_seconds: number): void {}
}
