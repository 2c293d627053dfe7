/*
 * Shows the picture and the hint that suit the platform on which the game runs, as mgrChannel
 * reports it.
 */
import { SceneNode, Sprite } from '../../../../engine';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChannel } from '../../../manager/host/mgrChannel';

const Screen = withNodes(DialogBase, 'dialog/vFindMeDialog', {
  CC_spriteBg: Sprite,
  CC_nodeDouyin: SceneNode,
  CC_nodeWeixin: SceneNode,
  CC_nodeToutiao: SceneNode,
});

/** Where the player finds the game again on the platform that it runs on. */
export class vFindMeDialog extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const picture = mgrChannel.getFindMeImage();
    // Without a picture for the channel, the frame from the template stays.
    if (picture) this.spriteBg.frame = picture;
    this.nodeDouyin.active = mgrChannel.isChannelPlatformDouyin();
    this.nodeToutiao.active = mgrChannel.isChannelPlatformToutiao();
    // Weixin is the fallback: a platform that is neither Douyin nor Toutiao gets this hint too.
    this.nodeWeixin.active = !this.nodeDouyin.active && !this.nodeToutiao.active;
  }
}
