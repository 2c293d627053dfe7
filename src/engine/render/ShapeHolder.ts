import { type Texture, ViewContainer } from 'pixi.js';
import { type AnyShape, Mesh, Quad } from './Shape';

/** An object of the renderer's tree that draws a list of shapes, in their order. */
export class ShapeHolder extends ViewContainer {
  override readonly renderPipeId = 'shapes';
  override batched = true;
  shapes: AnyShape[] = [];
  /** number, kind or size of the shapes changed: the batches have to be built anew */
  structureChanged = true;

  constructor() {
    super({});
    this.allowChildren = true;
  }

  quadAt(index: number, texture: Texture): Quad {
    const known = this.shapes[index];
    return known instanceof Quad ? known : this.put(index, new Quad(this, texture));
  }

  meshAt(index: number, texture: Texture): Mesh {
    const known = this.shapes[index];
    return known instanceof Mesh ? known : this.put(index, new Mesh(this, texture));
  }

  /** drops the shapes from this place on and lets the changes be seen */
  finishShapes(count: number): void {
    if (count < this.shapes.length) {
      this.shapes.length = count;
      this.structureChanged = true;
    }
    if (count || this.structureChanged) this.onViewUpdate();
  }

  /** nobody asks the renderer for sizes: the scene knows them */
  protected override updateBounds(): void {}

  private put<T extends AnyShape>(index: number, shape: T): T {
    this.shapes[index] = shape;
    this.structureChanged = true;
    return shape;
  }
}
