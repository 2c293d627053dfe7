/*
 * Shows a picture of the game and shares the recorded video at a tap. Sharing gives no result here
 * directly: the dialog stays open until the success message arrives, so a share that is broken off
 * can be tried again.
 */
import { type Frame, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSdk } from '../../../manager/host/mgrSdk';

const Screen = withNodes(DialogBase, 'dialog/vShareDialog', {
  CC_spriteGame: Sprite,
  CC_buttonShare: ScleableButton,
  CC_buttonClose: ScleableButton,
});

/** A picture of the game, and the button that shares what was recorded. */
export class vShareDialog extends Screen {
  /** `renderTexture` is a picture as `stage.capture` takes it */
  declare context: ViewContext & { renderTexture?: Frame | null };

  override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, { MSG_SHARE_VIDEO_SUCCESS: () => this.closeDialog() });
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { renderTexture } = this.context;
    // Without a picture the sprite stays as the template has it.
    if (renderTexture) {
      // The size is read before the picture is set and put back afterwards, so the picture fills
      // the template's frame whatever its own size is.
      const { width, height } = this.spriteGame.node;
      this.spriteGame.picture = renderTexture;
      this.spriteGame.node.setSize(width, height);
    }
    this.onTap(this.buttonShare, () => mgrSdk.shareGameVideo());
  }
}
