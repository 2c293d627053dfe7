import { ExtensionType, type InstructionSet, type Renderer, type RenderPipe } from 'pixi.js';
import type { NodeObject } from './NodeObject';

/** Hands the shapes of the nodes to the batcher, which joins neighbours into one draw call. */
export class ShapePipe implements RenderPipe<NodeObject> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'shapes' } as const;

  constructor(private readonly renderer: Renderer) {}

  addRenderable(object: NodeObject, instructions: InstructionSet): void {
    const { shapes } = object;
    const { batch } = this.renderer.renderPipes;
    object.structureChanged = false;
    for (let i = 0; i < shapes.length; i++) if (shapes[i].indexSize) batch.addToBatch(shapes[i], instructions);
  }

  updateRenderable(object: NodeObject): void {
    const { shapes } = object;
    for (let i = 0; i < shapes.length; i++) {
      const shape = shapes[i];
      if (shape.indexSize) shape._batcher.updateElement(shape);
    }
  }

  /** true when the batches have to be built anew */
  validateRenderable(object: NodeObject): boolean {
    if (object.globalDisplayStatus < 7) return false;
    if (object.structureChanged) return true;
    for (const shape of object.shapes) {
      if (shape.indexSize && !shape._batcher.checkAndUpdateTexture(shape, shape.texture)) return true;
    }
    return false;
  }

  destroy(): void {}
}
