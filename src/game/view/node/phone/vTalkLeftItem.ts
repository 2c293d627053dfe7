/*
 * Passes the context's text, picture and head on to the inherited `write` when the resource has
 * loaded. That is the only time the context is read here, so a later change to it does not show.
 */
import { SceneNode } from '../../../../engine';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { TalkItem } from './TalkItem';

/** What somebody else writes: a text or a picture. */
export class vTalkLeftItem extends withNodes(TalkItem, 'node/vTalkLeftItem', { CC_nodeMessage: SceneNode }) {
  declare context: ViewContext & { conversation?: string; picture?: string; leftHeadIcon?: string };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { conversation, picture, leftHeadIcon } = this.context;
    this.write(this.nodeMessage, { head: leftHeadIcon, text: conversation, picture });
  }
}
