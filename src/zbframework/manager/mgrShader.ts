import { type Drawable, Label, type SceneNode, Sprite, tintMaterial } from '../../engine';
import { Manager } from './Manager';

const grey = (color: number) => {
  const level = Math.trunc(0.2126 * (color >> 16) + 0.7152 * ((color >> 8) & 255) + 0.0722 * (color & 255));
  return (level << 16) | (level << 8) | level;
};

/** Greys what can't be used now, and gives it its colours back. Works without being started. */
export class mgrShader extends Manager {
  /** colours of labels before they were greyed for the first time; `outline` −1 for none */
  private static readonly textColorCache = new WeakMap<object, { color: number; outline: number }>();

  static setGray(target: Drawable): void {
    if (!(target instanceof Label)) {
      if (target instanceof Sprite) target.gray = true;
      return;
    }
    let first = mgrShader.textColorCache.get(target.node);
    if (!first) {
      first = { color: target.node.color, outline: target.outline };
      mgrShader.textColorCache.set(target.node, first);
    }
    target.node.color = grey(first.color);
    if (target.outline >= 0) target.outline = grey(Math.max(0, first.outline));
  }

  static setNormal(target: Drawable): void {
    if (!(target instanceof Label)) {
      if (target instanceof Sprite) target.material = null;
      return;
    }
    const first = mgrShader.textColorCache.get(target.node);
    if (!first) return;
    target.node.color = first.color;
    if (first.outline >= 0) target.outline = first.outline;
  }

  /** a button with its text and marks, or whatever else is used as a whole */
  static setEnabled(node: SceneNode, bEnabled: boolean): void {
    for (const part of [...node.getComponentsInChildren(Sprite), ...node.getComponentsInChildren(Label)]) {
      if (bEnabled) mgrShader.setNormal(part);
      else mgrShader.setGray(part);
    }
  }

  /** draws a picture in one colour, 0xrrggbb */
  static setSprToColor(sprite: Sprite, color: number): void {
    sprite.material = tintMaterial(color);
  }
}
