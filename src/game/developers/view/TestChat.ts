/*
 * Lists conversations from the config tables and opens the chosen one in its dialog. The context
 * decides between phone chats and stories. Both lists go through the same filter, which keeps only
 * rows that no other row jumps to, so each conversation is offered at its start and not at every
 * line.
 */
import type { ChatRow, StoryRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { Label, SceneNode } from '../../../engine';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import type { ViewContext } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugList } from '../../component/DebugList';

const Screen = withNodes(SceneBase, '_devtest/TestChat', { CC_labelTitle: Label, CC_layoutList: SceneNode });

/** Every conversation from its beginning: those on the phone, or those with people who are there. */
export class TestChat extends Screen {
  declare context: ViewContext & { bChat?: boolean; bStory?: boolean };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Only bStory is looked at; without it the chats are listed, whether bChat is set or not.
    if (this.context.bStory) this.listStories();
    else this.listChats();
  }

  private listChats(): void {
    const rows = Object.values(cfg.get_chat_db_map());
    this.labelTitle.text = '畅聊1.0';
    new DebugList<ChatRow>(
      this.layoutList,
      ({ id, talkName, conversation }) => `${id} ${talkName}: ${conversation}`,
      ({ id }) => mgrDirector.openDialog('vChatDialog', { chatId: id }),
    ).setDatas(beginnings(rows, ({ optionJumpIds }) => optionJumpIds));
  }

  private listStories(): void {
    const rows = Object.values(cfg.get_story_db_map());
    this.labelTitle.text = '对话';
    // A row without conversation text shows its narrator text instead.
    new DebugList<StoryRow>(
      this.layoutList,
      ({ id, talker, conversation, narrator }) => `${id} ${talker}: ${conversation || narrator}`,
      ({ id }) => mgrDirector.openDialog('vStoryDialog', { storyId: id }),
    ).setDatas(beginnings(rows, ({ optionJumpId, continueJumpId }) => [...optionJumpId, continueJumpId]));
  }
}

/** the rows that no other leads to */
function beginnings<Row extends { id: number }>(rows: Row[], nextOf: (row: Row) => number[]): Row[] {
  // Jumps of a row to itself don't count, or such a row would hide itself. With 1 to 2, 2 to 3 and
  // 3 to 3, the set holds 2 and 3, and only 1 is listed. Jump ids that belong to no row have no
  // effect.
  const later = new Set(rows.flatMap((row) => nextOf(row).filter((id) => id !== row.id)));
  return rows.filter(({ id }) => !later.has(id));
}
