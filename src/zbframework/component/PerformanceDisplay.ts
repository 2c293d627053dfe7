/*
 * Counts frames and their times in `update` and writes a summary into the label of its own node
 * about twice a second. `toggle` finds a shown display by its name, so it needs no state of its
 * own.
 */
import { Component, Label, SceneNode } from '../../engine';
import { layers } from '../layers';
import { screen } from '../view/screen';

const NAME = 'performanceDisplay';

/** Frames a second, and how many nodes there are, in the lower left corner. */
export class PerformanceDisplay extends Component {
  private seconds = 0;
  private frames = 0;
  private longest = 0;

  /** switches the display on or off */
  static toggle(): void {
    const root = screen.layer('root');
    const shown = root.getChildByName(NAME);
    if (shown) {
      shown.destroy();
      return;
    }
    const node = new SceneNode(NAME);
    node.addComponent(Label, { fontSize: 18, align: 'left', outline: 0x000000, outlineWidth: 4 });
    node.addComponent(PerformanceDisplay);
    node.setAnchor(0, 0);
    node.setPosition(8 - screen.fullSize.width / 2, 8 - screen.fullSize.height / 2);
    root.addChild(node, layers.GLOBAL_ORDER_MASK);
  }

  override update(dt: number): void {
    this.seconds += dt;
    this.frames++;
    this.longest = Math.max(this.longest, dt);
    // Averages over at least half a second: 30 frames in 0.5 s give 60 fps. The longest frame is
    // shown beside it, since a single hitch hardly moves the average.
    if (this.seconds < 0.5) return;
    const label = this.node.getComponent(Label);
    let nodes = 0;
    // Walks the whole tree, which is why it waits for the summary and isn't done in each frame.
    screen.canvas.walk(() => nodes++);
    const rate = Math.round(this.frames / this.seconds);
    if (label) label.text = `${rate} fps, longest ${Math.round(this.longest * 1000)} ms\n${nodes} nodes`;
    this.seconds = 0;
    this.frames = 0;
    this.longest = 0;
  }
}
