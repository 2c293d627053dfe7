import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrRecord } from '../../../manager/mgrRecord';

/**
 * Screens that tell something: talks, calls, narrations, memories and the cards of those whom one meets. Whoever closes
 * the page in the middle finds it ahead of them again, with all that it has cost. Nothing may lie over them.
 */
export class TalkDialog extends DialogBase {
  static isTelling(): boolean {
    return Object.values(DialogBase.CUR_VIEWS).some((view) => view instanceof TalkDialog && view.isValid);
  }

  override onLoad(): void {
    let lasts = () => true;
    // a call follows its ringing at once, and both are one
    this.onPreDestroy(() => {
      lasts = mgrRecord.thisStep();
    });
    mgrRecord.hold(() => lasts());
    super.onLoad();
  }
}
