/*
 * Tells the player which item was found and how many, and offers a way to the banner while one is
 * showing. The template holds two groups of buttons, of which a host setting picks one, but both
 * are wired and kept up to date alike. The banner's state is asked for once on opening and then
 * followed through messages, both ending in showBannerButtons().
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { SOUND } from '../../../../zbframework/manager/mgrSound';
import { ports } from '../../../../zbframework/ports';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { ADV_ID } from '../../../manager/host/mgrAd';
import { mgrNativeAdSdk } from '../../../manager/host/mgrNativeAdSdk';
import { mgrSdk } from '../../../manager/host/mgrSdk';

const Screen = withNodes(DialogBase, 'dialog/vGarbageGotItemDialog', {
  CC_spriteItem: Sprite,
  CC_labelContent: Label,
  CC_nodeBtns1: SceneNode,
  CC_nodeBtns2: SceneNode,
  CC_buttonSure1: ScleableButton,
  CC_buttonSure2: ScleableButton,
  CC_buttonNative1: ScleableButton,
  CC_buttonNative2: ScleableButton,
  CC_labelNative2: Label,
});

/** Says what was found. Where a banner shows, one button leads to it. */
export class vGarbageGotItemDialog extends Screen {
  declare context: ViewContext & { itemId: number; amount: number };
  override openSound = SOUND.gotItem;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { itemId, amount } = this.context;
    const item = cfg.get_item_template_db(itemId);
    // An item missing from the table leaves the name empty instead of failing.
    this.labelContent.text = `恭喜你获得${amount}个${item?.name ?? ''}`;
    this.spriteItem.frame = item?.icon ?? '';
    // Exactly 2 picks the second group and any other number the first, so one group is active and
    // the other is not.
    const bSecond = mgrSdk.getCopNumberValueByKey('view_ads_mode') === 2;
    this.nodeBtns1.active = !bSecond;
    this.nodeBtns2.active = bSecond;
    for (const button of [this.buttonSure1, this.buttonSure2]) this.onTap(button, () => this.closeDialog());
    for (const button of [this.buttonNative1, this.buttonNative2]) this.onTap(button, () => this.openBanner());
    // The listener hears only of later changes, so a banner that is already up has to be asked for
    // here.
    this.showBannerButtons({ show: ports.banner.isShowing() });
    MsgHandler.registerListeners(this, { MSG_NATIVE_BAR_SHOW: this.showBannerButtons });
  }

  /** without a banner the other button stands in the middle */
  private showBannerButtons({ show }: { show: boolean }): void {
    for (const button of [this.buttonNative1, this.buttonNative2]) button.node.active = show;
    // With a banner the two sure buttons stand on opposite sides, at -108 in the first group and
    // 108 in the second; without one both go to 0.
    this.buttonSure1.node.x = show ? -108 : 0;
    this.buttonSure2.node.x = show ? 108 : 0;
    // The `||` lets an empty title fall back to the fixed text as well, not just a missing one.
    this.labelNative2.text = mgrNativeAdSdk.getNativeDataByNativeType(ADV_ID.banner)?.targetTitle || '查看广告';
  }

  private openBanner(): void {
    // The buttons are hidden before the message goes out, so if a listener reports a new banner
    // state at once, that state is not overwritten here.
    this.showBannerButtons({ show: false });
    MsgHandler.sendMsg('MSG_EXTRA_NATIVE_BANNER_CLICK');
  }
}
