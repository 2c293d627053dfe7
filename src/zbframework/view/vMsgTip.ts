import { animate, call, delay, ease, fadeTo, Label, parallel, SceneNode, sequence, type Vec2 } from '../../engine';
import { ViewBase } from './ViewBase';
import { withNodes } from './withNodes';

const RISE = 70;
const MAX_WIDTH = 440;
const MARGIN = 36;

const Screen = withNodes(ViewBase, 'node/vMsgTip', { CC_nodeBg: SceneNode, CC_labelContent: Label });

/** A short text that rises and fades. */
export class vMsgTip extends Screen {
  static {
    this.requireResourceLoaded('setText', 'setColorEx', 'play');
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
    this.opacity = 0;
    this.run(
      sequence(
        parallel(
          animate(1.4, { y: startPosition.y + (deltaY ?? RISE) }, ease.sineOut),
          sequence(fadeTo(0.15, 255), delay(0.9), fadeTo(0.35, 0)),
        ),
        call(() => this.destroy()),
      ),
    );
  }
}
