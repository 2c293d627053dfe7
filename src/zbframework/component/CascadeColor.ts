/*
 * Copies the node's colour to its descendants on load, and again when that colour changes or a
 * child is added.
 */
import { Component } from '../../engine';

/** Gives everything below the node the node's colour. */
export class CascadeColor extends Component {
  override onLoad(): void {
    this.node.on('childadded', this.updateColor, this);
    this.node.on('colorchanged', this.updateColor, this);
    this.updateColor();
  }

  updateColor(): void {
    const { node } = this;
    if (!node.isValid) return;
    node.walk((child) => {
      child.color = node.color;
    });
  }
}
