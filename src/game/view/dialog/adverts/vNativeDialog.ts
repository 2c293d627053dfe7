/*
 * Fills a dialog with the native advert that belongs to context.adEventId and passes taps on it to
 * mgrAdNative. The same id is used to fetch the data, to report the click and to clean up on
 * destruction, so it must stay the same as long as the dialog lives.
 */
import { Label, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrAdNative } from '../../../manager/host/mgrAdNative';
import type { StoredRecord } from '../../../manager/storedData';

const Screen = withNodes(DialogBase, 'dialog/vNativeDialog', {
  CC_spriteIcon: Sprite,
  CC_labelTitle: Label,
  CC_labelDesc: Label,
  CC_labelAdSource: Label,
  CC_labelTargetTitle: Label,
  CC_buttonGo: ScleableButton,
  CC_buttonContentSmall: ScleableButton,
  CC_buttonContent: ScleableButton,
  CC_buttonClose: ScleableButton,
  CC_spriteButtonClose: Sprite,
});

/** An advert between two screens. Only its own button closes it. */
export class vNativeDialog extends Screen {
  declare context: ViewContext & { adEventId: string; userData?: StoredRecord; globalDialogzIndex?: number };

  /**
   * Returning false keeps a tap beside the dialog from closing it.
   */
  override isClickShadowClose(): boolean {
    return false;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { adEventId } = this.context;
    const data = mgrAdNative.getNativeDataByAdEventId(adEventId);
    this.labelTitle.text = data?.title ?? '';
    this.labelDesc.text = data?.desc ?? '';
    this.labelAdSource.text = data?.adSource ?? '';
    // A missing or empty title still needs a caption on the button, hence `||`, while the other
    // labels may stay empty.
    this.labelTargetTitle.text = data?.targetTitle || '点击下载';
    if (data?.url) this.spriteIcon.loadSpriteFrameAdaptDouble(data.url);
    // All three areas count as the same click on the advert.
    for (const button of [this.buttonGo, this.buttonContentSmall, this.buttonContent])
      this.onTap(button, () => mgrAdNative.clickNative(adEventId));
  }

  override onDestroy(): void {
    super.onDestroy();
    // Cleaning up here rather than in a tap handler covers every way in which the dialog is
    // destroyed.
    mgrAdNative.onNativeAdViewClenup(this.context.adEventId, true, true);
  }
}
