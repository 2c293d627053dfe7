import { animate, call, delay, ease, fadeTo, Label, SceneNode, sequence, type Vec2 } from '../../engine';
import { ViewBase } from './ViewBase';
import { withNodes } from './withNodes';

const RISE = 70;
/** seconds */
const RISING = 1.4;
const MOVING_UP = 0.25;
const LEAVING = 0.35;
/** a look, and what a slow reader manages in a second */
const LOOK = 1.5;
const LETTERS = 6.5;
/** between two tips, one above the other */
const GAP = 6;
const MOVE = 1;
const FADE = 2;
const MAX_WIDTH = 440;
const MARGIN = 36;

const Screen = withNodes(ViewBase, 'node/vMsgTip', { CC_nodeBg: SceneNode, CC_labelContent: Label });

/** A short text that rises, stays until it has been read, and fades. */
export class vMsgTip extends Screen {
  /** where it comes to rest */
  private restY = 0;

  static {
    this.requireResourceLoaded('setText', 'setColorEx', 'play');
  }

  get text(): string {
    return this.labelContent.text;
  }

  setText(text: string): void {
    const label = this.labelContent;
    label.overflow = 'none';
    label.text = text;
    if (label.textWidth > MAX_WIDTH) {
      label.node.width = MAX_WIDTH;
      label.overflow = 'wrap';
    }
    this.nodeBg.setSize(label.node.width + MARGIN * 2, Math.max(52, label.node.height + 18));
  }

  /** 0xrrggbb */
  setColorEx(color: number, outlineColor?: number | null): void {
    this.labelContent.node.color = color;
    if (outlineColor === undefined || outlineColor === null) return;
    this.labelContent.outline = outlineColor;
    this.labelContent.outlineWidth = 4;
  }

  /** the position counts in the parent's space */
  play(startPosition: Vec2, deltaY?: number | null): void {
    this.setPosition(startPosition.x, startPosition.y);
    this.restY = startPosition.y + (deltaY ?? RISE);
    this.opacity = 0;
    this.run(animate(RISING, { y: this.restY }, ease.sineOut), MOVE);
    const reading = delay(LOOK + this.text.length / LETTERS);
    this.run(
      sequence(
        fadeTo(0.15, 255),
        reading,
        call(() => this.goAway()),
      ),
      FADE,
    );
  }

  goAway(): void {
    this.stopActions(FADE);
    this.run(
      sequence(
        fadeTo(LEAVING, 0),
        call(() => this.destroy()),
      ),
      FADE,
    );
  }

  /** makes room for one that comes later, where both would stand in the same place */
  moveAbove(newer: vMsgTip): boolean {
    const distance = (this.nodeBg.height + newer.nodeBg.height) / 2 + GAP;
    if (Math.abs(this.restY - newer.restY) >= distance) return false;
    this.restY = newer.restY + distance;
    this.stopActions(MOVE);
    this.run(animate(MOVING_UP, { y: this.restY }, ease.sineOut), MOVE);
    return true;
  }
}
