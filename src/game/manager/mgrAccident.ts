import type { Actor } from '../game/framework/Actor';

/** Chance meetings. Nobody meets anybody yet. */
export class mgrAccident {
  static onLoad(): void {}
  static registerAccidentConversation(_actor: Actor): void {}
  static updateAccident(_seconds: number): void {}
}
