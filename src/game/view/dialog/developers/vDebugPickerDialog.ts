import { host, Label, SceneNode } from '../../../../engine';
import { LayerColor } from '../../../../zbframework/component/LayerColor';
import { ReuseLayouterVBox } from '../../../../zbframework/component/ReuseLayouters';
import { type ReuseCell, ReuseList } from '../../../../zbframework/component/ReuseList';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

interface Entry {
  text: string;
  value: unknown;
}

const IDLE = 0xffffff;
const PRESSED = 0x00ff00;

const Screen = withNodes(DialogBase, 'dialog/vDebugPickerDialog', { CC_layoutList: SceneNode });

/** A list to choose from, for developers. It ends with a choice. */
export class vDebugPickerDialog extends Screen {
  declare context: ViewContext & { title?: string; conf: Entry[]; callback?: (value: unknown) => void };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const list = new ReuseList()
      .setLayouter(new ReuseLayouterVBox().setCellSize(390, 50).setGap(4).setPending(0))
      .setCreator((cell) => this.createCell(cell))
      .setSetter((cell, entry: Entry) => {
        cell.label.text = entry.text;
      });
    list.setSize(this.layoutList.width, this.layoutList.height);
    this.layoutList.addChild(list);
    list.setDatas(this.context.conf);
  }

  private createCell(cell: ReuseCell): void {
    const layer = new LayerColor({ r: 0, g: 0, b: 0, a: 63 });
    layer.setContentSize(cell.width, cell.height);
    cell.addChild(layer);
    const text = new SceneNode();
    cell.label = text.addComponent(Label, { fontSize: 20 });
    cell.addChild(text);
    Tools.registerTouchHandler(cell, (touch) => {
      if (!touch.bMove) text.color = touch.bBegin ? PRESSED : IDLE;
      if (touch.isClick()) this.choose(cell.data);
    });
  }

  private choose(entry: Entry): void {
    host.log('click', entry);
    if (typeof this.context.callback !== 'function' || this.bClosing) return;
    this.context.callback(entry.value);
    this.closeDialog(true);
  }
}
