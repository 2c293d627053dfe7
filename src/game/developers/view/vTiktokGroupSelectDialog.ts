import { SceneNode } from '../../../engine';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugList } from '../../component/DebugList';
import { mgrSdk } from '../../manager/mgrSdk';

const Screen = withNodes(DialogBase, 'dialog/vDebugPickerDialog', { CC_layoutList: SceneNode });

/** The groups of players that the channel offers; a tap joins one. */
export class vTiktokGroupSelectDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const groups = Array.from({ length: mgrSdk.tiktokGroupNum }, (_, i) => i + 1);
    const list = new DebugList<number>(
      this.layoutList,
      (group) => (group ? `${group}群` : '这个渠道没有群'),
      (group) => group && mgrSdk.joinGroup(group),
    );
    list.setDatas(groups.length ? groups : [0]);
  }
}
