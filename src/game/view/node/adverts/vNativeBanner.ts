/*
 * Shows a native advert as a banner at the bottom of the screen and reports its clicks and its
 * closing. show stores the event id and the view name, and the other methods read them from there:
 * the id finds the advert's data and decides whether the banner is parked out of sight, the view
 * name finds the row with its extra height. Loading the template must come first, as it works out
 * the resting place.
 */
import { fadeTo, Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrAdNative } from '../../../manager/host/mgrAdNative';
import { mgrBannerInt, type NativeBannerView } from '../../../manager/host/mgrBannerInt';
import { mgrSdk } from '../../../manager/host/mgrSdk';

const OUT_OF_SIGHT = -2000;

const Screen = withNodes(ViewBase, 'node/vNativeBanner', {
  CC_nodeParent: SceneNode,
  CC_spriteIcon: Sprite,
  CC_labelTitle: Label,
  CC_labelDesc: Label,
  CC_labelTargetTitle: Label,
  CC_labelAdSource: Label,
  CC_buttonGo: ScleableButton,
  CC_buttonClose: ScleableButton,
});

/** An advert along the lower edge. It is seen once it has something to show. */
export class vNativeBanner extends Screen implements NativeBannerView {
  bInited = false;
  originPos = { x: 0, y: 0 };
  nativeAdEventId = '';
  targetViewName = '';

  static {
    this.requireResourceLoaded('show');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeParent.scale = mgrSdk.getCopNumberValueByKey('nativeBannerScale');
    this.width = mgrDirector.width;
    this.originPos = { x: 0, y: -mgrDirector.height / 2 - mgrDirector.getBottomSurplusHeight(true) };
    // bInited is still false here, so the empty event id does not park the banner and it takes its
    // resting place, unseen at opacity 0.
    this.adaptBanner(0);
    this.opacity = 0;
    this.bInited = true;
    this.onTap(this.buttonGo, () => this.click());
    this.onTap(this.buttonClose, () => {
      // The id is read at the tap, so the close counts for the advert shown last.
      mgrAdNative.markManualCloseNative(this.nativeAdEventId);
      MsgHandler.sendMsg('MSG_USER_CLOSE_NATIVE_BANNER');
    });
    MsgHandler.registerListeners(this, { MSG_EXTRA_NATIVE_BANNER_CLICK: this.onMsgExtraNativeBannerClick });
  }

  show(eventId: string, viewName: string): void {
    // Both fields must be set before adaptBanner and refreshBanner, which take their values from
    // them.
    this.targetViewName = viewName;
    this.nativeAdEventId = eventId;
    if (eventId) mgrAd.triggerAdEvent(eventId, undefined, true);
    this.adaptBanner(0);
    this.refreshBanner();
  }

  adaptBanner(x: number): void {
    const { originPos, nativeAdEventId, bInited } = this;
    // Once loaded, an empty event id means that there is no advert, and y becomes -2000 whatever
    // the offset.
    const bHidden = bInited && !nativeAdEventId;
    this.setPosition(originPos.x + x, bHidden ? OUT_OF_SIGHT : originPos.y + this.getNativeExtraBtnOffsetY());
  }

  getNativeExtraBtnOffsetY(): number {
    const { nativeExtraBtnCop, nativeExtraBtnOffsetY = 0 } = mgrBannerInt.rowOf(this.targetViewName) ?? {};
    // The row's offset counts only when its remote value is exactly 1: an offset of 90 then lifts
    // the banner by 90, while any other value or a missing row gives 0.
    const bRaised = nativeExtraBtnCop && mgrSdk.getCopNumberValueByKey(nativeExtraBtnCop) === 1;
    return bRaised ? nativeExtraBtnOffsetY : 0;
  }

  refreshBanner(): void {
    const data = mgrAdNative.getNativeDataByAdEventId(this.nativeAdEventId);
    // Without data the texts, the picture and the opacity stay as they were, so a new banner
    // remains invisible.
    if (!data) return;
    this.labelTitle.text = data.title ?? '';
    this.labelDesc.text = data.desc ?? '';
    this.labelTargetTitle.text = data.targetTitle || '查看广告';
    this.labelAdSource.text = data.adSource ?? '';
    const picture = data.icon || data.url;
    if (picture) this.spriteIcon.loadSpriteFrameAdaptDouble(picture);
    // Only a fully transparent banner fades in; refreshing a visible one does not start the fade
    // again.
    if (this.opacity === 0) this.run(fadeTo(0.2, 255));
  }

  private onMsgExtraNativeBannerClick(): void {
    this.click();
  }

  private click(): void {
    mgrAdNative.clickNative(this.nativeAdEventId);
  }
}
