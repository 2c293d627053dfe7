/*
 * Lists the context's entries, hands the value of the tapped one to the callback and closes;
 * without a callback a tap is merely logged and the list stays open.
 */
import { host, SceneNode } from '../../../../engine';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { DebugList } from '../../../component/DebugList';

interface Entry {
  text: string;
  value: unknown;
}

const Screen = withNodes(DialogBase, 'dialog/vDebugPickerDialog', { CC_layoutList: SceneNode });

/** A list to choose from, for developers. It ends with a choice. */
export class vDebugPickerDialog extends Screen {
  declare context: ViewContext & { title?: string; conf: Entry[]; callback?: (value: unknown) => void };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { layoutList } = this;
    // A short list shrinks the frame to its rows, a long one keeps the template's height.
    layoutList.height = Math.min(layoutList.height, DebugList.heightOf(this.context.conf.length));
    new DebugList<Entry>(
      layoutList,
      ({ text }) => text,
      (entry) => this.choose(entry),
    ).setDatas(this.context.conf);
  }

  private choose(entry: Entry): void {
    host.log('click', entry);
    // The check of bClosing keeps a second tap during closing from reporting another choice.
    if (typeof this.context.callback !== 'function' || this.bClosing) return;
    this.context.callback(entry.value);
    this.closeDialog(true);
  }
}
