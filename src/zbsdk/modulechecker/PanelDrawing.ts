import { Label, type Overflow, SceneNode, type SceneTouch, ScrollView, Sprite } from '../../engine';
import { ZBLog } from '../utils/ZBLog';
import { zbHost } from '../ZBHost';
import type { PanelLook } from './panelLooks';

export interface PanelBox {
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  anchorX?: number;
  anchorY?: number;
}

export interface PanelText extends PanelBox {
  size?: number;
  color?: number;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  overflow?: Overflow;
  lineHeight?: number;
  /** whether a mark may stand beyond the end of a wrapped line */
  hanging?: boolean;
  /** colour of a thin outline */
  outline?: number;
}

export interface PanelTouch {
  name: 'began' | 'moved' | 'ended' | 'cancelled';
  touch: SceneTouch;
  /** the finger has left close to where it came down */
  isClick: boolean;
}

export const TOUCH_NAMES = {
  touchstart: 'began',
  touchmove: 'moved',
  touchend: 'ended',
  touchcancel: 'cancelled',
} as const;
/** farther is a drag */
const CLICK_RANGE = 20;

/** The few things that all of the SDK's panels are made of: fills, pictures, texts, lists and taps, all in code. */
export class PanelDrawing {
  constructor(protected readonly look: PanelLook) {}

  /** the node that covers the screen; nothing while there is no scene */
  getNodeCanvas(): SceneNode | null {
    const canvas = zbHost.getCanvas?.() ?? null;
    if (!canvas) ZBLog.console.warn('MCPanelCreator.getNodeCanvas nodeCanvas not found!');
    return canvas;
  }

  getCanvasSize(): { width: number; height: number } {
    const canvas = this.getNodeCanvas();
    return { width: canvas?.width ?? 0, height: canvas?.height ?? 0 };
  }

  /** what panels hang under, its origin in the middle of the screen */
  protected getParent(): SceneNode | null {
    return this.getNodeCanvas();
  }

  protected box(parent: SceneNode, { x = 0, y = 0, width = 0, height = 0, anchorX = 0.5, anchorY = 0.5 }: PanelBox) {
    const node = new SceneNode();
    node.setAnchor(anchorX, anchorY);
    node.setSize(width, height);
    node.setPosition(x, y);
    parent.addChild(node);
    return node;
  }

  /** a node as large as the screen; nothing without a scene */
  protected layer(name: string, z: number): SceneNode | null {
    const parent = this.getParent();
    if (!parent) return null;
    const node = this.box(parent, this.getCanvasSize());
    node.name = name;
    node.z = z;
    return node;
  }

  /** the same for covers that must not leave a gap when the window grows */
  protected cover(name: string, z: number): SceneNode | null {
    const node = this.layer(name, z);
    const { coverSize } = this.look;
    if (coverSize) node?.setSize(coverSize, coverSize);
    return node;
  }

  /** makes the node a flat area */
  addFillerSprite(node: SceneNode, color: number, alpha = 255): void {
    node.color = color;
    node.opacity = alpha;
    node.addComponent(Sprite, { frame: '_zbsdk_ui/white_dot' });
  }

  /** a flat area behind the node's other children */
  protected fill(parent: SceneNode, color: number, alpha = 255, box: PanelBox = {}): SceneNode {
    const middle = { x: (0.5 - parent.anchorX) * parent.width, y: (0.5 - parent.anchorY) * parent.height };
    const node = this.box(parent, { ...middle, width: parent.width, height: parent.height, ...box });
    this.addFillerSprite(node, color, alpha);
    return node;
  }

  /** stretches a picture to the node; the corners keep their size */
  protected background(node: SceneNode, frame: string): void {
    node.addComponent(Sprite, { frame, mode: 'sliced' });
  }

  protected picture(parent: SceneNode, frame: string, box: PanelBox): SceneNode {
    const node = this.box(parent, box);
    node.addComponent(Sprite, { frame });
    return node;
  }

  protected text(parent: SceneNode, text: string, options: PanelText): SceneNode {
    const { size = 20, color = 0xffffff, align = 'center', valign = 'middle', overflow = 'none' } = options;
    const { lineHeight = 0, hanging = true, outline = -1, ...box } = options;
    const node = this.box(parent, box);
    node.color = color;
    const outlineWidth = outline < 0 ? 0 : 2;
    // the overflow first: without one a text takes over the node's size
    const look = { fontSize: size, lineHeight, align, valign, outline, outlineWidth };
    node.addComponent(Label, { overflow, hanging, ...look, text });
    return node;
  }

  /** lets the finger move a content up and down inside the node; buttons in it keep their touches */
  protected scroll(view: SceneNode, content: SceneNode): void {
    view.addComponent(ScrollView, { content, cancelChildren: false });
  }

  /** Follows one finger at a time, unless told otherwise, and keeps it from what lies around the node. */
  registerTouchHandler(
    node: SceneNode,
    handler: (event: PanelTouch) => void,
    allowMultiTouch = false,
    stopPropagation = true,
    capture = false,
  ): void {
    let followed: number | null = null;
    const listener = (touch: SceneTouch) => {
      const name = TOUCH_NAMES[touch.type];
      if (!allowMultiTouch && (name !== 'began' || followed !== null) && followed !== touch.id) return;
      if (name === 'began') {
        if (stopPropagation) touch.stopPropagation();
        followed = touch.id;
      } else if (name !== 'moved') followed = null;
      // a finger on a panel that has just gone taps nothing
      handler({ name, touch, isClick: node.isValid && this.isTouchEventClick({ name, touch }) });
    };
    for (const type of Object.keys(TOUCH_NAMES)) node.on(type, listener, undefined, capture);
  }

  isTouchEventClick({ name, touch }: Pick<PanelTouch, 'name' | 'touch'>): boolean {
    return (name === 'ended' || name === 'cancelled') && wayOf(touch) <= CLICK_RANGE;
  }

  protected onClick(node: SceneNode, callback: () => void): void {
    this.registerTouchHandler(node, ({ isClick }) => {
      if (isClick) callback();
    });
  }

  /** keeps touches from what lies below */
  protected swallow(node: SceneNode): void {
    this.registerTouchHandler(node, () => {}, true);
  }
}

export function wayOf({ startLocation, location }: SceneTouch): number {
  return Math.hypot(location.x - startLocation.x, location.y - startLocation.y);
}
