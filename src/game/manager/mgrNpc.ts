/** What the story characters think of the player. Nobody knows anybody yet. */
export class mgrNpc {
  static addFavorability(_npcId: number, _amount: number): void {}
}
