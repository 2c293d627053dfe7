import { mgrSdk } from '../../manager/host/mgrSdk';
import { vDebugPickerDialog } from '../../view/dialog/developers/vDebugPickerDialog';

/** The groups of players that the channel offers; a tap joins one. */
export class vTiktokGroupSelectDialog extends vDebugPickerDialog {
  override onResourceLoaded(): void {
    const groups = Array.from({ length: mgrSdk.tiktokGroupNum }, (_, i) => ({ text: `${i + 1}群`, value: i + 1 }));
    this.context.conf = groups.length ? groups : [{ text: '这个渠道没有群', value: 0 }];
    this.context.callback = (group) => {
      if (group) mgrSdk.joinGroup(Number(group));
    };
    super.onResourceLoaded();
  }
}
