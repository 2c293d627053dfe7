import { SceneNode, type Stage } from '../../engine';
import { RESOLUTION_RANGE } from '../layers';

export interface Size {
  width: number;
  height: number;
}

export interface SizeRange {
  minWidth: number;
  maxWidth: number;
  minHeight: number;
  maxHeight: number;
}

const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value));

/** The running scene's layers and sizes. Everybody else reads them through the view director. */
class Screen {
  stage: Stage | null = null;
  /** the design area, which layouts fill */
  size: Size = { width: RESOLUTION_RANGE.minWidth, height: RESOLUTION_RANGE.minHeight };
  /** everything that is seen; the design area lies in its middle */
  fullSize: Size = { ...this.size };
  private range: SizeRange = RESOLUTION_RANGE;

  /** takes over a stage and makes the layers that it lacks, from back to front */
  open(stage: Stage): void {
    this.stage = stage;
    for (const name of ['sceneRoot', 'UIRoot', 'root']) {
      if (!stage.canvas.getChildByName(name)) stage.canvas.addChild(new SceneNode(name));
    }
    this.refresh();
  }

  /** measures the screen; a range holds until another is given */
  refresh(range: SizeRange = this.range): void {
    this.range = range;
    if (!this.stage) return;
    const { width, height } = this.stage;
    this.size = {
      width: clamp(width, range.minWidth, range.maxWidth),
      height: clamp(height, range.minHeight, range.maxHeight),
    };
    this.fullSize = { width: Math.max(width, this.size.width), height: Math.max(height, this.size.height) };
    for (const name of ['sceneRoot', 'UIRoot', 'root']) {
      this.layer(name).setSize(this.fullSize.width, this.fullSize.height);
    }
  }

  get canvas(): SceneNode {
    if (!this.stage) throw new Error('there is no stage yet: call mgrDirector.openStage first');
    return this.stage.canvas;
  }

  layer(name: string): SceneNode {
    const layer = this.canvas.getChildByName(name);
    if (!layer) throw new Error(`the main scene has no node "${name}"`);
    return layer;
  }
}

export const screen = new Screen();
