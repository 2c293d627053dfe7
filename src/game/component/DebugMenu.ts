import { Label, SceneNode } from '../../engine';
import { LayerColor } from '../../zbframework/component/LayerColor';
import { Tools } from '../../zbframework/utils/Tools';

export type DebugItem = [text: string, action: () => void];

const IDLE = 0x5b3320;
const PRESSED = 0xff9430;
const GAP = 4;
/** four of these fill the width of a phone, each as high as a thumb needs */
const CELL = { width: 140, height: 65, columns: 4 };

/** A plain grid of buttons for developers, filled line by line; the node stands at its upper left corner. */
export class DebugMenu extends LayerColor {
  constructor(items: readonly DebugItem[], cellWidth = CELL.width, cellHeight = CELL.height, columns = CELL.columns) {
    super({ r: 0, g: 0, b: 0, a: 60 });
    this.setAnchorPoint(0, 1);
    this.setContentSize(cellWidth * columns, cellHeight * Math.ceil(items.length / columns));
    items.forEach(([text, action], i) => {
      const cell = new LayerColor({ r: 255, g: 247, b: 230 });
      cell.setContentSize(cellWidth - GAP, cellHeight - GAP);
      const column = i % columns;
      cell.setPosition((column + 0.5) * cellWidth, -(Math.floor(i / columns) + 0.5) * cellHeight);
      const label = new SceneNode('text');
      label.setSize(cellWidth - 3 * GAP, cellHeight - GAP);
      label.color = IDLE;
      label.addComponent(Label, { overflow: 'shrink', text, fontSize: 18 });
      cell.addChild(label);
      Tools.registerTouchHandler(cell, (touch) => {
        if (!touch.bMove) label.color = touch.bBegin ? PRESSED : IDLE;
        if (touch.isClick()) action();
      });
      this.addChild(cell);
    });
  }
}
