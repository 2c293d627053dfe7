/*
 * Builds a scrolling list out of reused cells: the creator dresses a cell once, the setter fills
 * it anew for each datum it shows. A click stores the datum in `chosen`, has the active cells
 * refreshed and then tells the owner through `choose`.
 */
import { Label, SceneNode } from '../../engine';
import { LayerColor } from '../../zbframework/component/LayerColor';
import { ReuseLayouterVBox } from '../../zbframework/component/ReuseLayouters';
import { type ReuseCell, ReuseList } from '../../zbframework/component/ReuseList';
import { Tools } from '../../zbframework/utils/Tools';

const IDLE = 0xffffff;
const LIT = 0x00ff00;
const HEIGHT = 61;
const GAP = 4;

/** Lines of text for developers to choose from; it fills its holder. The chosen line and the touched one are lit. */
export class DebugList<Datum = string> extends ReuseList<Datum> {
  chosen: Datum | null = null;

  constructor(
    holder: SceneNode,
    private readonly textOf: (datum: Datum) => string,
    private readonly choose: (datum: Datum) => void,
  ) {
    super();
    this.setLayouter(new ReuseLayouterVBox().setCellSize(holder.width, HEIGHT).setGap(GAP));
    this.setCreator((cell) => this.fillCell(cell));
    this.setSetter((cell, datum) => {
      cell.label.text = this.textOf(datum);
      // A reused cell still has the colour of its former line, so the colour is set along with the
      // text.
      this.light(cell, false);
    });
    this.setSize(holder.width, holder.height);
    holder.addChild(this);
  }

  /** of so many lines */
  static heightOf(count: number): number {
    // The last line has no gap below it: three lines take 3 * 65 - 4 = 191.
    return count * (HEIGHT + GAP) - GAP;
  }

  private light(cell: ReuseCell, bTouched: boolean): void {
    // Compared by identity, so equal strings light up together, but two objects with the same
    // content don't.
    cell.label.node.color = bTouched || cell.data === this.chosen ? LIT : IDLE;
  }

  private fillCell(cell: ReuseCell): void {
    const layer = new LayerColor({ r: 0, g: 0, b: 0, a: 63 });
    layer.setContentSize(cell.width, cell.height);
    cell.addChild(layer);
    const text = new SceneNode('text');
    text.setSize(cell.width - 16, cell.height);
    cell.label = text.addComponent(Label, { overflow: 'shrink', fontSize: 20 });
    cell.addChild(text);
    Tools.registerTouchHandler(cell, (touch) => {
      // Moves leave the colour alone; the end of a touch takes the light away unless the line is
      // the chosen one.
      if (!touch.bMove) this.light(cell, touch.bBegin);
      if (!touch.isClick()) return;
      // Has to be set before the refresh, because `light` compares each cell with it.
      this.chosen = cell.data;
      this.refreshActiveCells();
      this.choose(cell.data);
    });
  }
}
