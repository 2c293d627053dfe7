import type { Tables } from '../../../content/schema';
import { Timer } from '../../zbframework/utils/Timer';
import type { ExtraOption } from './framework/interaction';

/** the end of a story: the chosen option from 1 on, the dialog and the last node that was played */
export type StoryEnd = (option: number, dialog?: StoryDialog | null, lastStoryId?: number) => void;

export interface StoryDialog {
  showNewStory(
    storyId: number,
    extraContent: string,
    extraOptions: ExtraOption[],
    callback: StoryEnd,
    bAutoClose: boolean,
    npcTag: string,
  ): void;
}

/** Stories, chats and the effects of their options. There are none yet, so a story is over as it begins. */
export class GameProxy {
  static playStory(
    _storyId: number,
    _extraContent = '',
    _extraOptions: ExtraOption[] = [],
    callback?: StoryEnd,
    _npcTag = '',
  ): StoryDialog | null {
    Timer.callLater(0.1, () => callback?.(1));
    return null;
  }

  static tryUseOption(_option: Tables['fix_NPC_option_db'], _npcTag: string): void {}
}
