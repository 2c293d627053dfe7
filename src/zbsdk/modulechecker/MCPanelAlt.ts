import { EditBox, type SceneNode } from '../../engine';
import { ZBLog } from '../utils/ZBLog';
import { ZBTimer } from '../utils/ZBTimer';
import { zbHost } from '../ZBHost';
import { followPointer } from './followPointer';
import { MCPanelCreator } from './MCPanelCreator';
import type { PanelTouch } from './PanelDrawing';
import { ALT_LOOK } from './panelLooks';
import { findPanelRoot } from './panelRoot';

/**
 * The same panels for hosts whose games run on a second engine. Here it draws on a stage root of its own, for the
 * developers' test scenes.
 */
export class MCPanelAlt extends MCPanelCreator {
  constructor() {
    super(ALT_LOOK);
  }

  getRootNode(): SceneNode | null {
    return findPanelRoot(zbHost.getStageRoot?.());
  }

  override getNodeCanvas(): SceneNode | null {
    return this.getRootNode() ? (zbHost.getStageRoot?.() ?? null) : null;
  }

  protected override getParent(): SceneNode | null {
    return this.getRootNode();
  }

  registerTouchHander(node: SceneNode, callback: (event: PanelTouch) => void): void {
    followPointer(node, callback);
  }

  override registerTouchHandler(node: SceneNode, handler: (event: PanelTouch) => void): void {
    this.registerTouchHander(node, handler);
  }

  /** The entries follow the finger up without an end, and never below their start. */
  protected override letScroll(panel: SceneNode, container: SceneNode): void {
    const top = container.y;
    let from = top;
    this.registerTouchHander(panel, ({ name, touch }) => {
      if (name === 'began') from = container.y;
      if (name === 'moved') container.y = Math.max(top, from + touch.location.y - touch.startLocation.y);
    });
  }

  override getItemText(name: string): string {
    const box = this.getItemByName(name)?.renderNode?.getComponent(EditBox);
    return box?.text || super.getItemText(name);
  }

  protected override rectWithoutScreen(again: () => void): void {
    ZBLog.console.warn('MCPanelAlt.showReferenceRect root not found!');
    ZBTimer.callLater(0.1, again);
  }

  protected override pointOnScreen(x: number, y: number): { x: number; y: number } {
    const { width, height } = this.getCanvasSize();
    return { x: (x - 0.5) * width, y: (y - 0.5) * height };
  }

  /** the stage as large as it is seen on the page */
  protected override screenSize(): { width: number; height: number } {
    const stage = this.getCanvasSize();
    const page = super.screenSize();
    const scale = Math.min(page.width / stage.width, page.height / stage.height);
    return { width: stage.width * scale, height: stage.height * scale };
  }

  protected override scaleBase(): { width: number; height: number } {
    return this.screenSize();
  }
}
