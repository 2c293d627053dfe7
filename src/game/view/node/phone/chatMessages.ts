import { Label, type SceneNode, Sprite } from '../../../../engine';
import { showPart, writePart } from '../../parts';

export interface ChatMessage {
  head?: string;
  text?: string;
  /** path of a picture, which is shown instead of the text */
  picture?: string;
  /** width and height of the picture, if not its own */
  pictureSize?: readonly number[];
  /** gold that the player pays, on a card of its own */
  payment?: number;
}

/** longer lines are broken */
const WIDEST = 266;
const LOWEST = 55;
/** from the tip of the bubble's tail to the text, and from the text to the other edge */
const TAIL = 29;
const PADDING = 17;
const TRANSFER_HEIGHT = 86;

/** A new message, made from a copy of a template's `OtherMessage` or `OwnMessage`. Its height is right at once. */
export function chatMessage(template: SceneNode, message: ChatMessage): SceneNode {
  const item = template.clone();
  fillMessage(item, message);
  return item;
}

/** fills an `OtherMessage` or `OwnMessage` that stands by itself */
export function fillMessage(item: SceneNode, message: ChatMessage): void {
  const { head, text = '', picture, pictureSize, payment } = message;
  item.active = true;
  const bText = !picture && payment === undefined;
  showPart(item, 'texture', !!picture);
  showPart(item, 'spriteTalkBg', bText);
  showPart(item, 'labelContent', bText);
  showPart(item, 'nodeTransfer', payment !== undefined);
  if (head) show(item, 'headIcon', head);
  if (payment !== undefined) {
    const card = item.getChildByName('nodeTransfer');
    if (card) writePart(card, 'labelMoneyNum', String(payment));
    item.height = TRANSFER_HEIGHT;
  } else if (picture) item.height = show(item, 'texture', picture, pictureSize) + 10;
  else item.height = writeBubble(item, text);
}

/** the height that the picture takes */
function show(item: SceneNode, name: string, path: string, size?: readonly number[]): number {
  const node = item.getChildByName(name);
  const sprite = node?.getComponent(Sprite);
  if (sprite && size) sprite.fitNode = true;
  if (sprite) sprite.frame = path;
  if (size) node?.setSize(size[0] || 100, size[1] || 100);
  return node?.height ?? 0;
}

function writeBubble(item: SceneNode, text: string): number {
  const label = item.getChildByName('labelContent')?.getComponent(Label);
  const bubble = item.getChildByName('spriteTalkBg');
  if (!label || !bubble) return LOWEST;
  label.text = text;
  if (label.node.width > WIDEST) breakEvenly(label);
  const width = label.textWidth;
  const height = Math.max(LOWEST, label.node.height + 2);
  bubble.setSize(width + TAIL + PADDING, height + 3);
  const left = bubble.anchorX === 0 ? TAIL : -TAIL - width;
  label.node.setPosition(bubble.x + left, (label.node.height - height) / 2);
  return height;
}

/** no last line of a single word, where narrower lines need no more height */
function breakEvenly(label: Label): void {
  const lines = label.node.width / WIDEST;
  const breakAt = (width: number): number => {
    label.node.width = width;
    // breaks the text anew, also of a label that isn't on the stage yet
    label.overflow = 'wrap';
    return label.node.height;
  };
  const even = Math.min(WIDEST, (WIDEST * lines) / Math.ceil(lines) + label.fontSize);
  const height = breakAt(WIDEST);
  if (breakAt(even) > height) breakAt(WIDEST);
}
