import { ExtensionType, type InstructionSet, type Renderer, type RenderPipe } from 'pixi.js';
import type { ShapeHolder } from './ShapeHolder';

/** Hands the shapes of the nodes to the batcher, which joins neighbours into one draw call. */
export class ShapePipe implements RenderPipe<ShapeHolder> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'shapes' } as const;

  constructor(private readonly renderer: Renderer) {}

  addRenderable(holder: ShapeHolder, instructions: InstructionSet): void {
    const { shapes } = holder;
    const { batch } = this.renderer.renderPipes;
    holder.structureChanged = false;
    for (let i = 0; i < shapes.length; i++) if (shapes[i].indexSize) batch.addToBatch(shapes[i], instructions);
  }

  updateRenderable(holder: ShapeHolder): void {
    const { shapes } = holder;
    for (let i = 0; i < shapes.length; i++) {
      const shape = shapes[i];
      if (shape.indexSize) shape._batcher.updateElement(shape);
    }
  }

  /** true when the batches have to be built anew */
  validateRenderable(holder: ShapeHolder): boolean {
    if (holder.globalDisplayStatus < 7) return false;
    if (holder.structureChanged) return true;
    for (const shape of holder.shapes) {
      if (shape.indexSize && !shape._batcher.checkAndUpdateTexture(shape, shape.texture)) return true;
    }
    return false;
  }

  destroy(): void {}
}
