/*
 * Shows a colour through a single sprite child, which takes over the node's size and anchor
 * whenever they are set.
 */
import { SceneNode, Sprite } from '../../engine';

export interface LayerTint {
  r: number;
  g: number;
  b: number;
  /** 0 to 255 */
  a?: number;
}

/** A rectangle of one colour. */
export class LayerColor extends SceneNode {
  readonly nodeSprite = new SceneNode('nodeSprite');

  constructor({ r, g, b, a = 255 }: LayerTint) {
    super('LayerColor');
    this.nodeSprite.addComponent(Sprite, { frame: '2d/ui/_common/singleColor' });
    // Packs the channels into one number, each from 0 to 255: 255, 128, 0 become 0xff8000. A
    // larger value would spill into the channel above.
    this.nodeSprite.color = (r << 16) | (g << 8) | b;
    this.nodeSprite.opacity = a;
    this.addChild(this.nodeSprite);
  }

  setContentSize(width: number, height: number): void {
    this.setSize(width, height);
  }

  setAnchorPoint(x: number, y: number): void {
    this.setAnchor(x, y);
  }

  override setSize(width: number, height: number): void {
    super.setSize(width, height);
    this.nodeSprite.setSize(width, height);
  }

  override setAnchor(x: number, y: number): void {
    super.setAnchor(x, y);
    // Without the same anchor the child would cover another area than the node.
    this.nodeSprite.setAnchor(x, y);
  }
}
