/*
 * Passes the context's text, head and payment on to the inherited `write`, once, when the resource
 * has loaded.
 */
import { SceneNode } from '../../../../engine';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { TalkItem } from './TalkItem';

/** What the player writes, or pays. */
export class vTalkRightItem extends withNodes(TalkItem, 'node/vTalkRightItem', { CC_nodeMessage: SceneNode }) {
  declare context: ViewContext & {
    conversation?: string;
    rightHeadIcon?: string;
    /** shows `repaymentNum` on a card instead of the text */
    bTransfer?: boolean;
    repaymentNum?: number;
  };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { conversation, rightHeadIcon, bTransfer, repaymentNum = 0 } = this.context;
    // Undefined means an ordinary message, while 0 is still a payment: `bTransfer` without a
    // `repaymentNum` gives 0, not undefined.
    const payment = bTransfer ? repaymentNum : undefined;
    this.write(this.nodeMessage, { head: rightHeadIcon, text: conversation, payment });
  }
}
