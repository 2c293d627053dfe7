import { cfg } from '../../../../cfg';
import { fadeTo, Label, SceneNode, Sprite } from '../../../../engine';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const Screen = withNodes(DialogBase, 'dialog/vMemoryNormalDialog', {
  CC_nodeTouch: SceneNode,
  CC_nodeTip: SceneNode,
  CC_labelTitle: Label,
  CC_labelContent: Label,
  CC_spritePicture: Sprite,
});

/** A memory, page by page. A tap turns the page, the last one closes it. */
export class vMemoryNormalDialog extends Screen {
  declare context: ViewContext & { memoryId: number };
  private page = 0;

  private get pages(): string[] {
    return cfg.get_normal_memory_db(this.context.memoryId)?.content ?? [];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const memory = cfg.get_normal_memory_db(this.context.memoryId);
    this.labelTitle.text = memory?.name ?? '';
    if (memory?.picture) this.spritePicture.frame = memory.picture;
    CustomTween.scaleForever(this.nodeTip);
    this.showPage();
    Tools.registerTouchHandler(this.nodeTouch, (touch) => {
      if (!touch.isClick() || this.bClosing) return;
      this.page++;
      if (this.page < this.pages.length) this.showPage();
      else this.closeDialog();
    });
  }

  private showPage(): void {
    const { node } = this.labelContent;
    this.labelContent.text = this.pages[this.page] ?? '';
    node.stopActions();
    node.opacity = 0;
    node.run(fadeTo(0.5, 255));
  }
}
