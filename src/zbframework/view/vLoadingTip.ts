/*
 * Builds a cover whose darkness, tip and delay come from the context, all of them optional.
 */
import { fadeTo, Label, repeatForever, rotateBy, SceneNode } from '../../engine';
import { Timer } from '../utils/Timer';
import { ViewBase, type ViewContext } from './ViewBase';
import { withNodes } from './withNodes';

const Screen = withNodes(ViewBase, 'node/vLoadingTip', {
  CC_nodeBg: SceneNode,
  CC_nodeMid: SceneNode,
  CC_labelText: Label,
  CC_labelTip: Label,
});

/** Covers the screen and turns a wheel while something takes its time. */
export class vLoadingTip extends Screen {
  declare context: ViewContext & { delay?: number; opacity?: number; tip?: string };

  override onLoad(): void {
    const { delay = 0 } = this.context;
    // With a delay the view is there at once but fully transparent, and fades in over 0.2 seconds
    // when the time is up. Without one it is seen immediately.
    if (delay) {
      this.opacity = 0;
      Timer.callLater(delay, () => this.run(fadeTo(0.2, 255)), this);
    }
    super.onLoad();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { opacity = 150, tip } = this.context;
    this.nodeBg.opacity = opacity;
    // One turn in three seconds, against the direction of positive angles.
    this.nodeMid.run(repeatForever(rotateBy(3, -360)));
    this.labelText.text = '';
    this.labelTip.text = tip ?? '';
    this.labelTip.node.active = !!tip;
  }

  setText(_text: string): void {}
}
