/*
 * Draws a box with a closing caption in an advert's place and reports the tap on it. The engine is
 * chosen once, at construction, and createView follows it down one of two paths. Both place a node
 * by the style, draw the same button and send its touches to onButton, which runs the callback and
 * may take the box away. The latest box is kept in placeholder, through which the onAdv methods
 * for closing and destroying remove it.
 */
import type { SceneNode } from '../../engine';
import { ZBLog } from '../utils/ZBLog';
import { zbHost } from '../ZBHost';
import { followPointer } from './followPointer';
import { PanelDrawing, type PanelTouch } from './PanelDrawing';
import { MAIN_LOOK } from './panelLooks';
import { findPanelRoot } from './panelRoot';

/** The middle's distance from the middle of the screen, up and to the right, and the size. */
export interface ZBAdViewStyle {
  left: number;
  /**
   * Used directly as y, so a larger value lies higher.
   */
  top: number;
  width: number;
  height: number;
}

/** A box in an advert's place, for channels in the making: a tap calls back and takes it away. */
export abstract class ZBAdViewBase extends PanelDrawing {
  static readonly ENGINE_MAIN = 'main';
  static readonly ENGINE_ALT = 'alt';
  readonly engine: string | null;
  protected placeholder: SceneNode | null = null;

  constructor(
    readonly name: string,
    private readonly level: number,
  ) {
    super(MAIN_LOOK);
    const { ENGINE_MAIN, ENGINE_ALT } = ZBAdViewBase;
    // The canvas wins if the host offers both. With neither the engine is null, and createView
    // draws nothing.
    this.engine = zbHost.getCanvas ? ENGINE_MAIN : zbHost.getStageRoot ? ENGINE_ALT : null;
  }

  init(): void {}

  getRootNode(): SceneNode | null {
    return findPanelRoot(zbHost.getStageRoot?.());
  }

  createView(style?: ZBAdViewStyle | null, callback?: (() => unknown) | null): void {
    if (!style || !callback) return;
    if (this.engine === ZBAdViewBase.ENGINE_MAIN) this.createViewByMain(style, callback);
    else if (this.engine === ZBAdViewBase.ENGINE_ALT) this.createViewByAlt(style, callback);
  }

  private createViewByMain(style: ZBAdViewStyle, callback: () => unknown): void {
    const canvas = this.getNodeCanvas();
    if (!canvas) return;
    // One box at a time on this path: the earlier one goes before the new one is drawn.
    this.placeholder?.destroy();
    const { left: x, top: y, width, height } = style;
    const top = this.box(canvas, { x, y, width, height });
    top.z = this.level;
    this.placeholder = top;
    const button = this.drawButton(top, style);
    this.registerTouchHandler(button, (event) => this.onButton(event, button, top, callback));
  }

  /** There the box stands on a shade that begins at its middle, and earlier boxes stay. */
  private createViewByAlt(style: ZBAdViewStyle, callback: () => unknown): void {
    const root = this.getRootNode();
    const stage = zbHost.getStageRoot?.();
    if (!root || !stage) {
      ZBLog.console.warn(`${this.name}.createView root not found!`);
      return;
    }
    const top = this.box(root, { x: style.left, y: style.top });
    this.placeholder = top;
    // The node has no size of its own. The shade hangs by its upper left corner and reaches right
    // and down from there, as large as the stage.
    this.fill(top, 0, 128, { anchorX: 0, anchorY: 1, width: stage.width, height: stage.height });
    const button = this.drawButton(top, style);
    followPointer(button, (event) => this.onButton(event, button, top, callback));
  }

  private drawButton(top: SceneNode, { width, height }: ZBAdViewStyle): SceneNode {
    const button = this.box(top, { width, height });
    this.text(button, 'X 关闭', { width, height, size: 25, overflow: 'shrink' });
    return button;
  }

  /**
   * Gets the box as an argument instead of reading the field, so that a tap removes the box it
   * landed on even when a later one has taken over the field.
   */
  private onButton({ name, isClick }: PanelTouch, button: SceneNode, top: SceneNode, callback: () => unknown): void {
    if (name !== 'moved') button.scale = name === 'began' ? 1.1 : 1;
    // Nothing but true itself keeps the box; other truthy results let it go.
    if (isClick && callback() !== true) top.destroy();
  }

  // ---- for the advert that stands behind it

  onAdvShow(): void {
    ZBLog.console.log(`${this.name}.show`);
  }

  onAdvClicked(): void {
    ZBLog.console.log(`${this.name}.click`);
  }

  onAdvClose(): void {
    ZBLog.console.log(`${this.name}.hide`);
    this.placeholder?.destroy();
    this.placeholder = null;
  }

  onAdvDestroy(): void {
    ZBLog.console.log(`${this.name}.destroy`);
    this.placeholder?.destroy();
    this.placeholder = null;
  }
}
