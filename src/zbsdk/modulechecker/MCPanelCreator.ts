/*
 * Builds the information panel from a list of entries and keeps each item in step with the node
 * drawn for it. `show` makes the layer and the container first, then the items, and places them at
 * the end. A later size change of a node is copied into its item and starts the layout again.
 * Panel, container and items belong together: `show` fills them and `close` empties them.
 */
import { EditBox, Label, type SceneNode, type SceneTouch } from '../../engine';
import type { IMCPanel, ZBPanelEntry } from './IMCPanel';
import { MCItem } from './MCItem';
import { PanelAdverts } from './PanelAdverts';
import { MAIN_LOOK, type PanelLook } from './panelLooks';

const MARGIN = 10;
const GAP = 4;
const FONT_SIZE = 20;
const BUTTON = { width: 150, height: 40 };
const GREY = 0xc8c8c8;
const PRESSED = 0x00ff00;

/** Draws the SDK's panels on the game's own engine; the information panel is here, the others are in its bases. */
export class MCPanelCreator extends PanelAdverts implements IMCPanel {
  nodePanel: SceneNode | null = null;
  nodeContainer: SceneNode | null = null;
  items: MCItem[] = [];

  constructor(look: PanelLook = MAIN_LOOK) {
    super(look);
  }

  show(entries: ZBPanelEntry[]): void {
    const panel = this.layer('information panel', this.look.levels.panel);
    if (!panel) return;
    this.nodePanel = panel;
    const { width, height } = panel;
    this.fill(panel, 0, 191);
    this.swallow(panel);
    // The container hangs from the panel's upper left corner, so entries go right with x and down
    // with negative y, and added height grows downwards.
    const corner = { x: -width / 2, y: height / 2, anchorX: 0, anchorY: 1 };
    this.nodeContainer = this.box(panel, { ...corner, width, height });
    this.letScroll(panel, this.nodeContainer);
    this.items = [];
    for (const entry of entries) this.items.push(this.createItemByData(entry));
    this.doLayout();
  }

  close(): void {
    this.nodePanel?.destroy();
    this.nodePanel = null;
    this.nodeContainer = null;
    this.items = [];
  }

  /**
   * A hook of its own, because `MCPanelAlt` scrolls in another way.
   */
  protected letScroll(panel: SceneNode, container: SceneNode): void {
    this.scroll(panel, container);
  }

  // ---- entries

  createItemByData(entry: ZBPanelEntry): MCItem {
    const item = new MCItem().initByData(entry);
    const container = this.nodeContainer;
    if (!container) return item;
    const lineWidth = container.width - 2 * MARGIN;
    // Wide enough to wrap on both sides: in a panel 640 wide it measures 620, and 10 + 620 is
    // beyond the limit of 620. It leaves x at 634, so the next entry wraps too.
    if (item.type === 'newLine') Object.assign(item, { width: lineWidth, height: 20 });
    const node = this.drawItem(item, container, lineWidth);
    if (!node) return item;
    item.renderNode = node;
    const follow = () => {
      item.width = node.width;
      item.height = node.height;
    };
    // The node's real size replaces the one the entry asked for, before the first layout reads it.
    follow();
    node.on('sizechanged', () => {
      follow();
      this.onItemNodeResize();
    });
    return item;
  }

  private drawItem(item: MCItem, container: SceneNode, lineWidth: number): SceneNode | null {
    const text = { size: FONT_SIZE, align: 'left' } as const;
    if (item.type === 'label') return this.text(container, item.text, text);
    if (item.type === 'labelArea') {
      return this.text(container, item.text, { ...text, width: lineWidth, height: 20, overflow: 'wrap' });
    }
    if (item.type === 'button') return this.drawButton(item, container);
    // Without a node, as for `newLine` and unknown types, the item keeps its own size and still
    // takes room in the layout.
    return item.type === 'inputBox' ? this.drawInput(item, container) : null;
  }

  private drawButton(item: MCItem, container: SceneNode): SceneNode {
    const { fixedEntries } = this.look;
    const size = fixedEntries ? BUTTON : sizeOf(item);
    const node = this.box(container, size);
    this.fill(node, GREY);
    const overflow = fixedEntries ? 'none' : 'shrink';
    const caption = this.text(node, item.text, { ...size, size: FONT_SIZE, color: 0, overflow });
    this.registerTouchHandler(node, ({ name, isClick }) => {
      if (name !== 'moved') caption.color = name === 'began' ? PRESSED : 0;
      if (isClick) item.triggerOnClick();
    });
    return node;
  }

  private drawInput(item: MCItem, container: SceneNode): SceneNode {
    const node = this.box(container, sizeOf(item));
    // With fixed entries only the grey is drawn at 150 by 40; the node keeps the entry's size.
    this.fill(node, GREY, 255, this.look.fixedEntries ? BUTTON : {});
    // a finger that moved the panel doesn't want to type
    const ignoreDrags = (touch: SceneTouch) => {
      if (!this.isTouchEventClick({ name: 'ended', touch })) touch.stopPropagation();
    };
    node.on('touchend', ignoreDrags, undefined, true);
    node.addComponent(EditBox, {
      ...this.look.input,
      fontSize: FONT_SIZE,
      textColor: 0,
      placeholderColor: 0x7f7f7f,
      padding: 4,
    });
    node.on('textchanged', (box: EditBox) => item.setText(box.text));
    return node;
  }

  getItemByName(name: string): MCItem | null {
    // The first match wins when names repeat, and '' finds the first entry without a name.
    return this.items.find((item) => item.name === name) ?? null;
  }

  getItemText(name: string): string {
    return this.getItemByName(name)?.text ?? '';
  }

  setItemText(name: string, text: string): void {
    const item = this.getItemByName(name);
    if (!item) return;
    item.setText(text);
    const node = item.renderNode;
    if (!node?.isValid) return;
    const box = node.getComponent(EditBox);
    // A button's caption sits on a child node, so looking at the node alone would miss it.
    const label = node.getComponentInChildren(Label);
    if (box) box.text = text;
    else if (label) label.text = text;
  }

  // ---- places

  onItemNodeResize(): void {
    this.doLayout();
  }

  /** From left to right, line by line; each line is as high as its highest entry, and all stand on its middle. */
  doLayout(): void {
    const { nodePanel: panel, nodeContainer: container } = this;
    // A size change can still arrive when the panel is closed or its nodes are destroyed.
    if (!panel?.isValid || !container?.isValid) return;
    const right = panel.width - 2 * MARGIN;
    let x = MARGIN;
    let top = -MARGIN;
    let height = 0;
    let line: MCItem[] = [];
    const finishLine = () => {
      // y has to wait for the end of the line, since a later entry may be higher; x is set at
      // once.
      for (const { renderNode } of line) if (renderNode) renderNode.y = top - height / 2;
    };
    for (const item of this.items) {
      // In a panel 400 wide the limit is 380: buttons of 150 by 40 start at 10 and 164, a third
      // would end at 468 and wraps, with top going from -10 to -54.
      if (x + item.width > right) {
        finishLine();
        x = MARGIN;
        top -= height + GAP;
        height = 0;
        line = [];
      }
      height = Math.max(height, item.height);
      line.push(item);
      if (item.renderNode) item.renderNode.x = x + item.width / 2;
      x += item.width + GAP;
    }
    // No wrap follows the last line, so it is finished here.
    finishLine();
    container.height = Math.max(panel.height, height - top + MARGIN);
  }
}

/**
 * Zero counts as not given, for each side alone: 300 by 0 becomes 300 by 40.
 */
const sizeOf = ({ width, height }: MCItem) => ({ width: width || BUTTON.width, height: height || BUTTON.height });
