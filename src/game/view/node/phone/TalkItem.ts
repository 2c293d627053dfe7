import type { SceneNode } from '../../../../engine';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { type ChatMessage, fillMessage } from './chatMessages';

const LOWEST = 55;
/** from the last line to the next message */
const MARGIN = 12;

/** A message of a chat as a view of its own, for lists that are made of views. It is as high as what it shows. */
export abstract class TalkItem extends ViewBase {
  protected write(message: SceneNode, content: ChatMessage): void {
    fillMessage(message, content);
    const text = message.getChildByName('labelContent');
    const height = text?.active ? Math.max(LOWEST, text.height + MARGIN) : message.height;
    this.setSize(message.width, height);
    message.y = height / 2;
  }
}
