import { Component, type Material, type SceneNode, Sprite } from '../../engine';

/** Draws everything that is shown below its node with one material, as soon as it has one. */
export class ZB2DLightMatGenerate extends Component {
  mat: Material | null = null;
  private bDone = false;

  override start(): void {
    this.update();
  }

  override update(): void {
    if (this.bDone || !this.mat) return;
    this.bDone = true;
    this.spread(this.node, this.mat);
  }

  private spread({ children }: SceneNode, mat: Material): void {
    for (const child of children) {
      if (!child.active) continue;
      this.spread(child, mat);
      const sprite = child.getComponent(Sprite);
      if (sprite) sprite.material = mat;
    }
  }
}
