/*
 * Shows the card and title of a memory and marks it while unread. `fillData` stores the id that a
 * tap reports. The mark is worked out there too, so it stays until the cell is filled again after
 * reading.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrLove } from '../../../manager/mgrLove';

const CARDS = 3;

const Screen = withNodes(ViewBase, 'node/vLoveMemoryItem', {
  CC_buttonMemory: ScleableButton,
  CC_spriteCard: Sprite,
  CC_labelMemoryTitle: Label,
  CC_nodeUnread: SceneNode,
});

/** A memory in the love book, with a dot until it has been read. */
export class vLoveMemoryItem extends Screen {
  declare context: ViewContext & { fOnClick?: (memoryId: number) => void };
  private memoryId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonMemory, () => this.context.fOnClick?.(this.memoryId));
  }

  fillData(memoryId: number): void {
    this.memoryId = memoryId;
    // Cards take turns by id, and the remainder is raised by one because the pictures count from
    // 1: id 7 gives card 2, id 9 gives card 1.
    this.spriteCard.frame = `2d/love/memory${(memoryId % CARDS) + 1}`;
    this.labelMemoryTitle.text = cfg.get_love_memory_db(memoryId)?.title ?? '';
    this.nodeUnread.active = !mgrLove.isReadMemory(memoryId);
  }
}
