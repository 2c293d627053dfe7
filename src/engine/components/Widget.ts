/*
 * Works out a node's size and position from its parent's box and the distances that are set. While
 * enabled it listens to the parent and to the node itself, so a change of either runs the same
 * placement again. Each axis is solved alone: first as a start and a length from the parent's left
 * or bottom edge, then as a position that allows for both anchors.
 */
import { Component } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';

/** Keeps the node at distances from the edges of its parent. Opposite edges together stretch it. */
export class Widget extends Component {
  left: number | undefined = undefined;
  right: number | undefined = undefined;
  top: number | undefined = undefined;
  bottom: number | undefined = undefined;
  /** distance of the middles, instead of edges */
  centerX: number | undefined = undefined;
  centerY: number | undefined = undefined;
  /** fills the parent */
  stretch = false;
  /**
   * Kept so that disabling unsubscribes from the node that was subscribed to, even if the parent
   * is another by then.
   */
  private followed: SceneNode | null = null;

  override onEnable(): void {
    this.followed = this.node.parent;
    this.followed?.on('sizechanged', this.place, this);
    this.followed?.on('anchorchanged', this.place, this);
    this.node.on('sizechanged', this.place, this);
    this.place();
  }

  override onDisable(): void {
    this.followed?.off('sizechanged', undefined, this);
    this.followed?.off('anchorchanged', undefined, this);
    this.node.off('sizechanged', undefined, this);
    this.followed = null;
  }

  /** takes its place now */
  place(): void {
    const { node } = this;
    const { parent } = node;
    if (!parent) return;
    const side = (distance: number | undefined) => distance ?? (this.stretch ? 0 : undefined);
    // Lengths are compared in the parent's units, so the scale goes in here and out again in
    // setSize. A scale of 0 counts as 1 to keep that division finite.
    const scaleX = Math.abs(node.scaleX) || 1;
    const scaleY = Math.abs(node.scaleY) || 1;
    const x = span(parent.width, node.width * scaleX, side(this.left), side(this.right), this.centerX);
    const y = span(parent.height, node.height * scaleY, side(this.bottom), side(this.top), this.centerY);
    node.setSize(x ? x.length / scaleX : node.width, y ? y.length / scaleY : node.height);
    if (x) node.x = x.start - parent.anchorX * parent.width + node.anchorX * x.length;
    if (y) node.y = y.start - parent.anchorY * parent.height + node.anchorY * y.length;
  }
}

/**
 * Two edges decide the length, one edge keeps it, and edges win over the middle. With room 300,
 * length 20 and only `after` = 5, the start is 300 − 5 − 20 = 275. Null leaves the axis as it is.
 */
function span(
  room: number,
  length: number,
  before: number | undefined,
  after: number | undefined,
  middle: number | undefined,
): { start: number; length: number } | null {
  if (before !== undefined && after !== undefined) return { start: before, length: Math.max(0, room - before - after) };
  if (before !== undefined) return { start: before, length };
  if (after !== undefined) return { start: room - after - length, length };
  if (middle !== undefined) return { start: (room - length) / 2 + middle, length };
  return null;
}
