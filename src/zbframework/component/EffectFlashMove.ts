import { Component, flashMaterial, type Material, Sprite } from '../../engine';

/** A bright band that runs across a picture again and again. */
export class EffectFlashMove extends Component {
  /** seconds from one flash to the next */
  period = 2;
  private material: Material | null = null;
  private time = 0;

  override start(): void {
    const sprite = this.node.getComponent(Sprite);
    if (!sprite) return;
    this.material = flashMaterial();
    sprite.material = this.material;
  }

  override update(dt: number): void {
    this.time = (this.time + dt) % this.period;
    // the band is gone for the second half
    this.material?.set('position', (this.time / this.period) * 2);
  }
}
