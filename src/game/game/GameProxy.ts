/** Stories, chats and the effects of their options. There are none yet, so a story is over as it begins. */
export class GameProxy {
  static playStory(
    _storyId: number,
    _extraContent = '',
    _extraOptions: object[] = [],
    callback?: (option: number) => void,
    _npcId = '',
  ): void {
    callback?.(1);
  }
}
