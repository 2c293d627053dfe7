import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrRecord } from '../../../manager/mgrRecord';

/** Whoever closes the page in the middle of a talk finds it ahead of them again, with all that it has cost. */
export class TalkDialog extends DialogBase {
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
