/*
 * Writes a count into a badge and lets it pop at each change; an unchanged number does nothing.
 */
import { Label, SceneNode, scaleTo, sequence } from '../../engine';
import { ViewBase } from './ViewBase';
import { withNodes } from './withNodes';

const MOST = 99;

const Screen = withNodes(ViewBase, 'node/vMark', { CC_nodeRedPoint: SceneNode, CC_labelCount: Label });

/** The red count on a button. */
export class vMark extends Screen {
  private count = 0;

  static {
    this.requireResourceLoaded('setCount');
  }

  setCount(count: number): void {
    if (count === this.count) return;
    this.count = count;
    this.labelCount.text = count > MOST ? `${MOST}+` : String(count);
    const { nodeRedPoint } = this;
    // Never narrower than high: at height 40, a text of 20 gives 40, one of 50 gives 66.
    nodeRedPoint.width = Math.max(nodeRedPoint.height, this.labelCount.textWidth + 16);
    nodeRedPoint.stopActions();
    nodeRedPoint.scale = 0;
    nodeRedPoint.run(sequence(scaleTo(0.16, 1.25), scaleTo(0.09, 1)));
  }
}
